namespace Game;

/// <summary>The files of a folder, held in memory by their paths within it.</summary>
public sealed class FolderCopy
{
    public SortedDictionary<string, byte[]> Files { get; private init; } = new(StringComparer.Ordinal);

    /// <summary>Taken from a running game, it is what a sudden end would leave.</summary>
    public static FolderCopy Of(string folder)
    {
        var copy = new FolderCopy();
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            try
            {
                copy.Files[Path.GetRelativePath(folder, file)] = File.ReadAllBytes(file);
            }
            catch (IOException)
            {
                // The statistics' own thread is writing it or has just moved it; a real end would cut that short too.
            }
        }
        return copy;
    }

    public FolderCopy Clone() => new() { Files = new(Files, StringComparer.Ordinal) };

    public bool Holds(byte[] contents) => Files.Values.Any(file => file.AsSpan().SequenceEqual(contents));

    public void WriteInto(string folder)
    {
        foreach ((string name, byte[] contents) in Files)
        {
            string path = Path.Combine(folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, contents);
        }
    }
}
