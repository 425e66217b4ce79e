namespace Game.Tests.Fixtures;

/// <summary>A data folder that outlasts a game, so that the next one finds what it left.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("game-test-").FullName;

    public AppOptions Options => new() { DataFolder = Path };

    public IEnumerable<string> Files => Directory.EnumerateFiles(Path).Select(file => System.IO.Path.GetFileName(file)).Order();

    public string PathOf(string file) => System.IO.Path.Combine(Path, file);

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
