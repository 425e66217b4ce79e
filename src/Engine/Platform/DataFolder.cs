namespace Engine;

/// <summary>The folder in which the game keeps what must last: saves, preferences, logs.</summary>
public sealed class DataFolder : IDisposable
{
    private const string BackupEnding = ".bak";

    private readonly bool isTemporary;

    /// <summary>Takes the wished folder, or a temporary one if there is no wish or nothing can be written there.</summary>
    internal DataFolder(string wished)
    {
        Path = wished;
        if (wished != "" && CanWrite(wished))
            return;
        isTemporary = true;
        Path = Directory.CreateTempSubdirectory("game-").FullName;
        if (wished != "")
            Log.Error($"[DataFolder] \"{wished}\" can't be written: what is played now is lost at the end");
    }

    public string Path { get; }

    /// <summary>The full path of a file in the folder.</summary>
    public string PathOf(string file) => System.IO.Path.Combine(Path, file);

    /// <summary>
    /// Puts new contents in place of a file as one step: whatever happens, the old or the new file stands there whole.
    /// The old one is kept with the ending ".bak" on request. Can be called from any thread.
    /// </summary>
    public static void Replace(string path, ReadOnlySpan<byte> contents, bool keepBackup = false)
    {
        string next = path + ".tmp";
        using (var stream = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            stream.Write(contents);
            stream.Flush(flushToDisk: true);
        }
        if (keepBackup && File.Exists(path))
            File.Replace(next, path, path + BackupEnding);
        else
            File.Move(next, path, overwrite: true);
    }

    public void Dispose()
    {
        if (isTemporary && Directory.Exists(Path))
            Directory.Delete(Path, recursive: true);
    }

    private static bool CanWrite(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            string probe = System.IO.Path.Combine(folder, $".{Guid.NewGuid():N}");
            File.WriteAllBytes(probe, []);
            File.Delete(probe);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            return false;
        }
    }
}
