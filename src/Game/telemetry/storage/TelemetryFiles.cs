namespace Tevrane.Telemetry;

/// <summary>
/// How telemetry's files are written. Each write opens, flushes and closes its file, so that a kill loses only the line at hand.
/// </summary>
internal static class TelemetryFiles
{
    public const byte LineEnd = (byte)'\n';

    public static void ReplaceAtomically(string path, ReadOnlySpan<byte> contents)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        DataFolder.Replace(path, contents);
    }

    /// <summary>A line that an earlier write left torn is ended first, or it would take the new one with it.</summary>
    public static void AppendDurably(string path, IEnumerable<byte[]> lines)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read, bufferSize: 0);
        file.Position = Math.Max(0, file.Length - 1);
        bool isTorn = file.ReadByte() is not (-1 or LineEnd);
        file.Write(Join(isTorn ? lines.Prepend([]) : lines));
        file.Flush(flushToDisk: true);
    }

    public static byte[] Join(IEnumerable<byte[]> lines)
    {
        var all = new MemoryStream();
        foreach (byte[] line in lines)
        {
            all.Write(line);
            all.WriteByte(LineEnd);
        }
        return all.ToArray();
    }

    /// <summary>0 for a file that is missing or can't be looked at.</summary>
    public static long GetFileLength(string path)
    {
        try
        {
            return new FileInfo(path) is { Exists: true } file ? file.Length : 0;
        }
        catch (Exception failure) when (DataFolder.IsFileTrouble(failure))
        {
            return 0;
        }
    }
}
