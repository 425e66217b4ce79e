using System.Text;

namespace Engine;

/// <summary>A text without its tags: each character with the format that they give it.</summary>
internal sealed class RichText
{
    /// <summary>Stands for a picture among the characters.</summary>
    public const int PictureSign = 0xFFFC;

    private static readonly string[] names = ["b", "i", "color", "size", "align", "link", "nobr", "voffset", "line-height", "sprite", "br"];

    private readonly List<TextFormat> formats = [];
    private readonly List<(int Sign, int Format)> characters = [];
    private readonly List<TextTag> open = [];
    private float size;
    private IReadOnlyList<Sprite> sprites = [];

    public IReadOnlyList<TextFormat> Formats => formats;

    /// <summary>Unicode signs with the number of their format.</summary>
    public IReadOnlyList<(int Sign, int Format)> Characters => characters;

    /// <summary>The first tag that was dropped because it means nothing; null when all do.</summary>
    public string? FirstFault { get; private set; }

    /// <param name="size">The label's size, in which tags may give lengths.</param>
    /// <param name="sprites">The pictures that tags may name.</param>
    public void Read(string text, bool hasTags, float size, IReadOnlyList<Sprite> sprites)
    {
        this.size = size;
        this.sprites = sprites;
        formats.Clear();
        characters.Clear();
        open.Clear();
        FirstFault = null;
        formats.Add(new TextFormat());
        for (int at = 0; at < text.Length;)
        {
            if (hasTags && text[at] == '<' && TagLength(text.AsSpan(at)) is var length and > 0)
            {
                ReadTag(text.Substring(at, length));
                at += length;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(at), out Rune sign, out int units);
            at += units;
            if (sign.Value != '\r')
                characters.Add((sign.Value, formats.Count - 1));
        }
    }

    /// <summary>0 where "&lt;" is only a sign. A known tag that was never closed ends with its last Latin character.</summary>
    private static int TagLength(ReadOnlySpan<char> text)
    {
        int name = text.Length > 1 && text[1] == '/' ? 2 : 1;
        if (text.Length <= name || !char.IsAsciiLetter(text[name]))
            return 0;
        int end = text[1..].IndexOfAny('<', '>', '\n') + 1;
        if (end > 0 && text[end] == '>')
            return end + 1;
        int broken = name;
        while (broken < text.Length && text[broken] is > ' ' and < (char)127 and not '<')
            broken++;
        return names.Contains(NameOf(text[name..broken])) ? broken : 0;
    }

    private static string NameOf(ReadOnlySpan<char> tag)
    {
        int length = 0;
        while (length < tag.Length && (char.IsAsciiLetter(tag[length]) || tag[length] == '-'))
            length++;
        return tag[..length].ToString().ToLowerInvariant();
    }

    private void ReadTag(string tag)
    {
        bool isUnderstood = tag.EndsWith('>') && (tag[1] == '/' ? Close(NameOf(tag.AsSpan(2))) : Open(tag));
        if (!isUnderstood)
            FirstFault ??= tag;
    }

    private bool Open(string tag)
    {
        int equals = tag.IndexOf('=');
        var read = new TextTag(NameOf(tag.AsSpan(1)), equals < 0 ? "" : tag[(equals + 1)..^1].Trim(' ', '"', '\''));
        switch (read.Name)
        {
            case "br":
                characters.Add(('\n', formats.Count - 1));
                return true;
            case "sprite":
                return AddPicture(read.Value);
            default:
                if (read.Apply(formats[^1], size) is not { } format)
                    return false;
                open.Add(read);
                formats.Add(format);
                return true;
        }
    }

    // Tags may overlap: the others that are open stay in force.
    private bool Close(string name)
    {
        int last = open.FindLastIndex(tag => tag.Name == name);
        if (last < 0)
            return false;
        open.RemoveAt(last);
        formats.Add(open.Aggregate(new TextFormat(), (format, tag) => tag.Apply(format, size) ?? format));
        return true;
    }

    private bool AddPicture(string value)
    {
        Sprite? sprite = int.TryParse(value, out int index)
            ? sprites.ElementAtOrDefault(index)
            : sprites.FirstOrDefault(one => one.Name == value);
        if (sprite is null)
            return false;
        TextFormat around = formats[^1];
        formats.Add(around with { Sprite = sprite });
        characters.Add((PictureSign, formats.Count - 1));
        formats.Add(around);
        return true;
    }
}
