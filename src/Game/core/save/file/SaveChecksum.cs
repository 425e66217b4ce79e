using System.Security.Cryptography;

namespace Persistence.Save;

/// <summary>A digest behind the last record of the save. A reader of the records stops before it, and older files have none.</summary>
internal static class SaveChecksum
{
    public static byte[] AppendedTo(byte[] records) => [.. records, .. SHA256.HashData(records)];

    /// <param name="end">Where the records have ended.</param>
    public static void Verify(ReadOnlySpan<byte> file, int end)
    {
        if (end < file.Length && !file[end..].SequenceEqual(SHA256.HashData(file[..end])))
            throw new InvalidDataException("The checksum does not fit.");
    }
}
