namespace Art;

/// <summary>Where the art finds what it draws with, and where it leaves what it has drawn.</summary>
public static class Sources
{
    /// <summary>The baked pictures and typefaces: beside the program in a published game, among the build's output in a clone.</summary>
    public static readonly string Baked = Beside("art") is var published && Directory.Exists(published)
        ? published
        : Beside("../../../art");

    /// <summary>The sources of a clone.</summary>
    internal static string Repository => repository.Value;

    /// <summary>The game has its content files beside it; the build reads them where they are written.</summary>
    internal static string Content => Beside("content") is var copied && Directory.Exists(copied) ? copied
        : Path.Combine(Repository, "src/Game/content");

    internal static string Packages => Path.Combine(Repository, "node_modules");

    private static readonly Lazy<string> repository = new(() =>
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "package.json"))) return folder.FullName;
        throw new DirectoryNotFoundException("pictures can be drawn only inside a clone of the game");
    });

    private static string Beside(string path) => Path.GetFullPath(path, AppContext.BaseDirectory);
}
