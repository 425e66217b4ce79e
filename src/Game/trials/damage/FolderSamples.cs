using Engine.Testing;

namespace Game;

/// <summary>The data folder of a player with a grown town, as it stood at each checkpoint of a run that they won.</summary>
public sealed class FolderSamples
{
    private readonly List<(RunCheckpointReason Place, FolderCopy Files)> samples = [];
    private readonly List<string> faults = [];

    private FolderSamples() { }

    /// <summary>When they were played.</summary>
    public static DateTime Day { get; } = DateTime.UnixEpoch.AddYears(55);

    /// <summary>Errors of that run, and whatever the repair of a run save would change in these sound ones.</summary>
    public IEnumerable<string> Faults => faults.Distinct();

    /// <summary>The last one from which the run goes on.</summary>
    public FolderCopy Latest => samples.FindLast(sample => sample.Place < RunCheckpointReason.FinalSettlementPending).Files;

    public static FolderSamples Collect(ulong seed)
    {
        var collected = new FolderSamples();
        using var game = new Headless(GameSetup.Complete(new AppOptions { Seed = seed, StartUtc = Day }).WithoutMusic());
        SampleTown.SaveFor(seed % 2 == 0 ? TownProgress.Everything : TownProgress.Midway);
        SettingsUIPanelCtrl.SaveAnimSpeed(SettingsUIPanelCtrl.ANIM_SPEED_LEVELS[^1]);
        bool isWritten = false;
        game.App.Log.Written += entry => isWritten |= entry.Text.StartsWith(RunSaveFile.WrittenNotice);
        game.App.Log.Written += collected.Note;
        game.App.Scenes.Load(GameSetup.FirstScene);
        for (var player = new AutoPlayer(game.Finger, isStrong: true, runs: 1); !player.IsOver; isWritten = false)
        {
            player.Step();
            game.Step(seconds: DamageTrial.FrameSeconds);
            if (isWritten)
                collected.Take(GamePlayInfo.Current.GameSaveData.CheckpointReason);
        }
        return collected;
    }

    /// <summary>Every kind of checkpoint is as likely as any other, however seldom a run passes it.</summary>
    public FolderCopy Pick(RandomSource whims) =>
        whims.Pick(whims.Pick(samples.GroupBy(sample => sample.Place).ToList()).ToList()).Files.Clone();

    private void Take(RunCheckpointReason place)
    {
        samples.Add((place, FolderCopy.Of(App.Current.Data.Path)));
        RunSaveRepair.Apply(GamePlayInfo.Current.GameSaveData.LoadFromDisk());
    }

    private void Note(LogEntry entry)
    {
        bool isRepair = entry.Level == LogLevel.Warning
            && (entry.Text.StartsWith("[GameSaveData]") || entry.Text.StartsWith("[JsonMisfits]"));
        if (entry.Level == LogLevel.Error || isRepair)
            faults.Add(entry.Text);
    }
}
