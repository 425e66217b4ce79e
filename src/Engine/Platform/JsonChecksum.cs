using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// A checksum as the first member of a JSON object. Readers that don't know it pass over it. A text without one counts as whole: it
/// comes from an older version, or from somebody who has taken the checksum out to edit the rest.
/// </summary>
public static class JsonChecksum
{
    private const int Digits = 16;

    private static ReadOnlySpan<byte> Name => "{\"checksum\":\""u8;

    private static ReadOnlySpan<byte> End => "\","u8;

    private static int HeadLength => Name.Length + Digits + End.Length;

    /// <param name="json">An object in UTF-8. One without members stays as it is.</param>
    public static byte[] AddTo(ReadOnlySpan<byte> json) => json.Contains((byte)'"') ? [.. HeadOf(json[1..]), .. json[1..]] : json.ToArray();

    /// <summary>The text as it was before <see cref="AddTo"/>, and without a byte-order mark.</summary>
    /// <exception cref="InvalidDataException">Something has been changed since.</exception>
    public static byte[] TakeFrom(ReadOnlySpan<byte> contents)
    {
        ReadOnlySpan<byte> byteOrderMark = Encoding.UTF8.Preamble;
        ReadOnlySpan<byte> text = contents.StartsWith(byteOrderMark) ? contents[byteOrderMark.Length..] : contents;
        if (text.Length <= HeadLength)
            return text.ToArray();
        ReadOnlySpan<byte> head = text[..HeadLength], rest = text[HeadLength..], sound = HeadOf(rest);
        if (head.SequenceEqual(sound))
            return [(byte)'{', .. rest];
        // Damage may have hit the checksum itself: what is left of it still tells that there was one.
        var digits = new Range(Name.Length, Name.Length + Digits);
        return head.StartsWith(Name) || head[digits].SequenceEqual(sound[digits])
            ? throw new InvalidDataException("The checksum does not fit.")
            : text.ToArray();
    }

    private static byte[] HeadOf(ReadOnlySpan<byte> rest)
    {
        string digest = Convert.ToHexStringLower(SHA256.HashData(rest))[..Digits];
        return [.. Name, .. Encoding.ASCII.GetBytes(digest), .. End];
    }
}
