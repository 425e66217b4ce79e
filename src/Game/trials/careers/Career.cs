using Engine.Testing;

namespace Game;

/// <summary>Some runs of one simulated player in a game of its own, with its stays in the town between them.</summary>
public sealed record Career(ulong Seed, int Runs)
{
    /// <summary>Long frames at the highest speed: the same game, sooner over.</summary>
    public float FrameSeconds { get; init; } = 0.1f;

    public float Speed { get; init; } = 3;

    /// <summary>Begins with everything unlocked, and not with an empty save.</summary>
    public bool IsVeteran { get; init; }

    public Habits Habits { get; init; } = new();

    /// <returns>Fewer runs than asked for if the player got stuck, which is an error in the log.</returns>
    public IReadOnlyList<RunRecord> Play(Action<LogEntry> log)
    {
        using var host = new Headless(GameSetup.Complete(new AppOptions { Seed = Seed, StartUtc = DateTime.UnixEpoch }).WithoutMusic());
        host.App.Log.Written += log;
        Preferences.SetFloat(SettingsUIPanelCtrl.PREF_ANIM_SPEED, Speed);
        if (IsVeteran)
            host.Await(SampleTown.EnterAsync(TownProgress.Everything));
        else
            host.App.Scenes.Load(GameSetup.FirstScene);

        var player = new AutoPlayer(host.Finger, runs: Runs) { Habits = Habits };
        var chronicle = new Chronicle(player.Tally);
        while (!player.IsOver)
        {
            player.Step();
            chronicle.Watch();
            host.Step(seconds: FrameSeconds);
        }
        return chronicle.Runs;
    }
}
