using System.Diagnostics.CodeAnalysis;

namespace Persistence.Save;

/// <summary>
/// The save's files, by names within the data folder. A write is all or nothing and keeps the file before it as the backup.
/// </summary>
public static class Serializer
{
    public static string GetPersistentDataPath() => App.Current.Data.Path;

    public static string GetBackupPath(string path) => path + DataFolder.BackupEnding;

    public static bool FileExistsAtPDP(string fileName) => FileExistsAtPath(PathOf(fileName));

    public static bool FileExistsAtPath(string path, string fileName = "") => File.Exists(Path.Combine(path, fileName));

    public static void DeleteFileAtPath(string path, string fileName = "") => File.Delete(Path.Combine(path, fileName));

    /// <summary>
    /// The file, else its backup, else a fresh root. The backup is read in any case, so that damage to it does not wait unnoticed for
    /// the day when it is needed.
    /// </summary>
    public static GlobalSave Deserialize(string fileName, bool logIfFileNotExists = false)
    {
        string path = PathOf(fileName);
        if (logIfFileNotExists && !File.Exists(path))
            Log.Warning($"There is no file at '{path}'");
        bool isLost = false;
        GlobalSave? root = ReadSound(path, lost: () => isLost = true);
        GlobalSave? backup = ReadSound(GetBackupPath(path));
        if (isLost)
            DamageNotice.Tell(backup is null ? DamageNotice.TownLost : DamageNotice.TownOutOfDate);
        if (root is null && backup is not null)
            Log.Warning($"Loaded backup save after primary save failed: {GetBackupPath(path)}");
        return root ?? backup ?? new GlobalSave();
    }

    public static bool TryDeserializeFromPath(string path, [NotNullWhen(true)] out GlobalSave? root)
    {
        root = App.Current.Data.Read(path) is { } contents ? Parse(contents, path) : null;
        return root is not null;
    }

    public static bool TrySerialize(GlobalSave root, string fileName)
    {
        string path = PathOf(fileName);
        try
        {
            App.Current.Data.Write(path, SaveStreamWriter.Write(root), keepBackup: true);
            return true;
        }
        catch (Exception failure)
        {
            Log.Error($"Failed to serialize save file '{path}': {failure.Message}");
            Try(() => File.Delete(TempPath(path)), $"Failed to delete temp save file '{TempPath(path)}'");
            return false;
        }
    }

    /// <summary>Deletes the file with its copy, its backup and what an interrupted write left.</summary>
    public static void DeleteFileAtPDP(string fileName)
    {
        string path = PathOf(fileName);
        foreach (string file in new[] { path, path + DataFolder.CopyEnding, GetBackupPath(path), TempPath(path) }.Where(File.Exists))
            DeleteFileAtPath(file);
    }

    /// <summary>Keeps a text that could not be read, for whoever wants to mend it.</summary>
    internal static void KeepAside(string fileName, string text) =>
        Try(() => File.WriteAllText(DataFolder.AsideOf(PathOf(fileName)), text), $"Failed to keep '{fileName}' aside");

    private static GlobalSave? ReadSound(string path, Action? lost = null) =>
        App.Current.Data.ReadSound(path, contents => Parse(contents, path), lost: lost);

    private static GlobalSave? Parse(byte[] contents, string path)
    {
        try
        {
            return SaveStreamReader.Read(contents);
        }
        catch (Exception failure)
        {
            Log.Error($"Failed to deserialize save file '{path}': {failure.Message}");
            return null;
        }
    }

    private static string PathOf(string fileName) => App.Current.Data.PathOf(fileName);

    private static string TempPath(string path) => path + DataFolder.UnfinishedEnding;

    private static void Try(Action fileWork, string complaint)
    {
        try
        {
            fileWork();
        }
        catch (Exception failure) when (DataFolder.IsFileTrouble(failure))
        {
            Log.Warning($"{complaint}: {failure.Message}");
        }
    }
}
