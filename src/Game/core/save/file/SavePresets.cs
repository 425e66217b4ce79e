namespace Persistence.Save;

/// <summary>Named copies of the save, by tab and name. Each has its id in a file beside it.</summary>
public static class SavePresets
{
    private const string Folder = "SavePresets";
    private const string IdEnding = ".meta";

    /// <summary>The name within the data folder, as <see cref="SaveController.PresetsSave"/> takes it.</summary>
    public static string FileNameOf(string tab, string preset) => Path.Combine(Folder, Path.GetFileName(tab), Path.GetFileName(preset));

    public static void SetId(string tab, string preset, string id) =>
        File.WriteAllText(App.Current.Data.PathOf(FileNameOf(tab, preset) + IdEnding), id);

    /// <returns>The path of the copy, or nothing.</returns>
    public static string? Find(string id)
    {
        string folder = App.Current.Data.PathOf(Folder);
        string[] idFiles = Directory.Exists(folder) ? Directory.GetFiles(folder, $"*{IdEnding}", SearchOption.AllDirectories) : [];
        if (idFiles.FirstOrDefault(file => File.ReadAllText(file) == id) is { } found)
            return found[..^IdEnding.Length];
        Log.Error($"[Save Presets]: Preset with id {id} doesn’t  exist!");
        return null;
    }
}
