using Engine.Testing;

namespace Game;

/// <summary>
/// Starts the game on a damaged data folder and lets the <see cref="AutoPlayer"/> fight; then starts it again, and has them
/// end the run; a damaged save also goes through the town into the next. The game may complain of the file, and of nothing else.
/// </summary>
public sealed class DamageTrial
{
    internal const float FrameSeconds = 0.1f;

    /// <summary>Wrong numbers may have made a fight that nobody can win or lose; the menu still leads out of it.</summary>
    private const int EnoughTurns = 3;

    private static readonly TimeSpan longestTrial = TimeSpan.FromMinutes(5);

    private static readonly string[] complaints =
    [
        "Failed to deserialize save file", "can be read only in part", "[GameSaveData] Failed to load save file",
        "[GameSaveData] Corrupt save moved", "[Preferences] The settings could not be read",
    ];

    private readonly ulong seed;
    private readonly FolderDamage damage;
    private readonly List<string> faults = [];
    private FolderCopy folder;
    private int starts;

    private DamageTrial(FolderSamples samples, ulong seed)
    {
        this.seed = seed;
        var whims = new RandomSource(~seed);
        folder = samples.Pick(whims);
        damage = new FolderDamage(folder, whims);
    }

    public static DamageResult Play(FolderSamples samples, ulong seed)
    {
        var trial = new DamageTrial(samples, seed);
        // On a thread that can be left behind: a wrong number may send the game into an endless loop.
        bool hasEnded = Task.Factory.StartNew(trial.PlayBothStarts, TaskCreationOptions.LongRunning).Wait(longestTrial);
        string[] faults = hasEnded ? [.. trial.faults.Distinct()] : ["The game hangs."];
        return new DamageResult(seed, trial.damage.Target, $"{trial.damage}", faults);
    }

    private void PlayBothStarts()
    {
        Start(game =>
        {
            PlayUntil(game, player => player.Tally.Fights > 0 || player.Tally.TurnsOfFight >= EnoughTurns);
            if (damage.SparesProgress && UnlockConditions.TotalKillCount < SampleTown.MidwayKills)
                faults.Add("The progress is lost, though a whole file held it.");
        });
        Start(game =>
        {
            PlayUntil(game, player => player.IsAskedForTurn);
            if (faults.Count > 0 || TutorialManager.Instance.IsTutorialBattleActive)
                return;
            GameManager.Instance.SettleCurrentGame(SettlementTriggerType.Death);
            PlayUntil(game, _ => RingRotationManager.IsAlive);
            if (damage.Target != DataFile.Save)
                return;
            PlayUntil(game, player => player.IsAskedForTurn);
            if (faults.Count == 0 && !(BattleArena.Player is { healthPoints: >= 1, attackMultiplier: > 0 } && BattleArena.Hand.Count > 0))
                faults.Add("A new run can't be won.");
        });
        if (!damage.Unreadable.TrueForAll(folder.Holds))
            faults.Add("The damaged file was not kept.");
    }

    private void Start(Action<Headless> play)
    {
        using var scratch = new ScratchFolder();
        try
        {
            folder.WriteInto(scratch.Path);
            var options = new AppOptions { Seed = seed, DataFolder = scratch.Path, StartUtc = FolderSamples.Day.AddDays(++starts) };
            using (var game = new Headless(GameSetup.Complete(options).WithoutMusic()))
            {
                game.App.Log.Written += Note;
                game.App.Scenes.Load(GameSetup.FirstScene);
                play(game);
            }
            folder = FolderCopy.Of(scratch.Path);
        }
        catch (Exception crash)
        {
            faults.Add($"The game crashed: {crash}");
        }
    }

    private void PlayUntil(Headless game, Func<AutoPlayer, bool> hasArrived)
    {
        var player = new AutoPlayer(game.Finger, isStrong: seed % 2 == 0);
        while (faults.Count == 0 && !hasArrived(player))
        {
            player.Step();
            game.Step(seconds: FrameSeconds);
        }
    }

    private void Note(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error && !complaints.Any(entry.Text.Contains))
            faults.Add(entry.Text);
    }
}
