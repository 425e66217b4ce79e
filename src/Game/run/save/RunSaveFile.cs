using System.Security.Cryptography;
using System.Text;

namespace KelmoroScript.Model;

/// <summary>The file in which one user's run is kept.</summary>
public sealed class RunSaveFile(string folder, string? userId)
{
    public const string NameEnding = "-gamesave.json";
    public const string WrittenNotice = "Game saved to: ";

    // What has been found damaged since the last read.
    private readonly List<string> damagedTexts = [];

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
        damagedTexts.Clear();
        bool isMissing = !File.Exists(FilePath);
        SaveDataDTO? run = ReadOrQuarantine();
        if (run is null && isMissing)
            run = ReadLeftover(DataFolder.BackupEnding) ?? ReadLeftover(DataFolder.UnfinishedEnding) ?? ReadLegacy();
        return run ?? ReadDamaged() ?? new SaveDataDTO();
    }

    // Nothing sound is left. A run with a few wrong numbers is still worth more to the player than none.
    private SaveDataDTO? ReadDamaged()
    {
        if (damagedTexts.Count == 0)
            return null;
        SaveDataDTO? run = RunSaveJson.ReadSoundest(damagedTexts);
        DamageNotice.Tell(run is null ? DamageNotice.RunLost : DamageNotice.RunMended);
        if (run is not null)
            Guard.Run(Write, run);
        return run;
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
        aside => Log.Error($"[GameSaveData] Corrupt save moved to: {aside}"));

    private SaveDataDTO? TryRead(string path) => App.Current.Data.Read(path) is { } contents ? Parse(contents, path) : null;

    private SaveDataDTO? Parse(byte[] contents, string path)
    {
        try
        {
            if (RunSaveJson.Read(TextOf(JsonChecksum.TakeFrom(contents))) is { } document)
                return document;
            Log.Warning($"[GameSaveData] Save file was empty or invalid: {path}");
        }
        catch (Exception failure)
        {
            Log.Error($"[GameSaveData] Failed to load save file, falling back to a fresh save: {path}\n{failure}");
        }
        damagedTexts.Add(TextOf(contents));
        return null;
    }

    private static string TextOf(byte[] contents)
    {
        using var text = new StreamReader(new MemoryStream(contents));
        return text.ReadToEnd();
    }
}
