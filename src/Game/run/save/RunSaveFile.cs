using System.Security.Cryptography;
using System.Text;

namespace KelmoroScript.Model;

/// <summary>The file in which one user's run is kept.</summary>
public sealed class RunSaveFile(string folder, string? userId)
{
    public const string NameEnding = "-gamesave.json";
    public const string WrittenNotice = "Game saved to: ";

    public string FilePath { get; } = Path.Combine(folder, BuildSaveFileName(userId));

    /// <summary>Whether this user has ever saved a run.</summary>
    public bool Exists => File.Exists(FilePath) || File.Exists(FilePath + DataFolder.CopyEnding) || File.Exists(LegacyPath);

    // The old name holds the user id as it is, which must not lead out of the folder.
    public string? LegacyPath =>
        GetLegacySaveFileName(userId) is var name && name.AsSpan().IndexOfAny("/\\:\0") < 0 ? Path.Combine(folder, name) : null;

    public static RunSaveFile OfSignedInUser()
    {
        if (App.Current.Scenes.FindTagged("UserInfo") is { } holder && holder.Get<UserInformation>() is { } user)
            return new RunSaveFile(App.Current.Data.Path, user.UserId);
        throw new InvalidOperationException("Can not find user info object");
    }

    public static string BuildSaveFileName(string? userId) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(userId ?? ""))) + NameEnding;

    public static string GetLegacySaveFileName(string? userId) => userId + NameEnding;

    /// <summary>Whatever happens meanwhile, the old or the new run stands in the file whole.</summary>
    public void Write(SaveDataDTO document)
    {
        App.Current.Data.Write(FilePath, [.. Encoding.UTF8.Preamble, .. RunSaveJson.Write(document)]);
        File.Delete(FilePath + DataFolder.BackupEnding);
        Log.Info(WrittenNotice + FilePath);
    }

    /// <summary>The saved run, or a new document when nothing can be read.</summary>
    public SaveDataDTO Read()
    {
        bool isMissing = !File.Exists(FilePath);
        SaveDataDTO? run = ReadOrQuarantine();
        if (run is null && isMissing)
            run = ReadLeftover(DataFolder.BackupEnding) ?? ReadLeftover(DataFolder.UnfinishedEnding) ?? ReadLegacy();
        return run ?? new SaveDataDTO();
    }

    // A write that was stopped between its steps leaves the run under a work name only.
    private SaveDataDTO? ReadLeftover(string ending) => File.Exists(FilePath + ending) ? TryRead(FilePath + ending) : null;

    private SaveDataDTO? ReadLegacy()
    {
        if (LegacyPath is not { } legacy || !File.Exists(legacy))
            return null;
        return (Migrate(legacy) ? ReadOrQuarantine() : null) ?? TryRead(legacy);
    }

    private bool Migrate(string legacy)
    {
        try
        {
            string copy = FilePath + ".migration.tmp";
            File.Copy(legacy, copy, overwrite: true);
            File.Move(copy, FilePath, overwrite: true);
            Log.Info($"[GameSaveData] Migrated legacy save: {legacy} -> {FilePath}");
            return true;
        }
        catch (Exception failure) when (DataFolder.IsFileTrouble(failure))
        {
            Log.Error($"[GameSaveData] Legacy save migration failed: {failure.Message}");
            return false;
        }
    }

    private SaveDataDTO? ReadOrQuarantine() => App.Current.Data.ReadSound(
        FilePath,
        contents => Parse(contents, FilePath),
        aside => Log.Error($"[GameSaveData] Corrupt save moved to: {aside}"),
        lost: () => DamageNotice.Tell(DamageNotice.RunLost));

    private static SaveDataDTO? TryRead(string path) => App.Current.Data.Read(path) is { } contents ? Parse(contents, path) : null;

    private static SaveDataDTO? Parse(byte[] contents, string path)
    {
        try
        {
            using var text = new StreamReader(new MemoryStream(JsonChecksum.TakeFrom(contents)));
            SaveDataDTO? document = RunSaveJson.Read(text.ReadToEnd());
            if (document is null)
                Log.Warning($"[GameSaveData] Save file was empty or invalid: {path}");
            return document;
        }
        catch (Exception failure)
        {
            Log.Error($"[GameSaveData] Failed to load save file, falling back to a fresh save: {path}\n{failure}");
            return null;
        }
    }
}
