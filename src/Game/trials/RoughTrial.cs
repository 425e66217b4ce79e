using Engine.Testing;

namespace Game;

/// <summary>
/// A <see cref="Monkey"/> and the <see cref="AutoPlayer"/> take turns at one save, and now and then the game ends without
/// warning and is started again. Nothing may be logged as an error, and the player must always find a way on.
/// </summary>
public sealed class RoughTrial
{
    private const float FrameSeconds = 0.05f;
    private const float SuddenEndChance = 0.25f;
    private const float SecondsUntilLost = 4;

    private readonly ulong seed;
    private readonly RandomSource whims;
    private readonly List<string> errors = [];
    private readonly bool isStrong;
    private float secondsLeft;
    private int starts;
    private int furthestRoom;

    private RoughTrial(ulong seed, float seconds)
    {
        this.seed = seed;
        whims = new RandomSource(~seed);
        isStrong = seed % 2 == 1;
        secondsLeft = seconds;
    }

    /// <summary>The seed also decides the save that it begins with, and whether the player is strong enough to get far.</summary>
    public static RoughResult Play(ulong seed, float seconds)
    {
        var trial = new RoughTrial(seed, seconds);
        DirectoryInfo scratch = Directory.CreateTempSubdirectory("bottle-maze-");
        try
        {
            while (trial.secondsLeft > 0 && trial.errors.Count == 0)
                trial.PlayUntilSuddenEnd(scratch);
        }
        finally
        {
            scratch.Delete(recursive: true);
        }
        return new RoughResult(seed, trial.starts - 1, trial.furthestRoom, trial.errors);
    }

    // A game that is taken down still saves, so the next one starts on a copy from before that.
    private void PlayUntilSuddenEnd(DirectoryInfo scratch)
    {
        DirectoryInfo folder = scratch.CreateSubdirectory($"{starts++}");
        DateTime start = DateTime.UnixEpoch.AddYears(55).AddHours(starts);
        var options = new AppOptions { Seed = seed * 1000 + (ulong)starts, DataFolder = folder.FullName, StartUtc = start };
        using var host = new Headless(GameSetup.Complete(options));
        host.App.Log.Written += Note;
        if (starts == 1)
            FillSave();
        host.App.Scenes.Load(GameSetup.FirstScene);
        do
        {
            LetPlayerPlay(host, whims.Range(1f, 120f));
            if (whims.Chance(SuddenEndChance / 2))
                break;
            PlayFor(host, whims.Range(0.5f, 15f), new Monkey(host.Finger, whims).Step);
        }
        while (CanGoOn(host) && !whims.Chance(SuddenEndChance / 2));
        Copy(folder, scratch.CreateSubdirectory($"{starts}"));
    }

    private void FillSave()
    {
        SaveController.Load();
        StartUp.LoadAll();
        GameLoadManager.EnsureRunModel();
        SampleTown.Reach(Enum.GetValues<TownProgress>()[seed / 2 % 3]);
        App.Current.LoseFocus();
        App.Current.GainFocus();
    }

    private void LetPlayerPlay(Headless host, float seconds)
    {
        var player = new AutoPlayer(host.Finger, isStrong: isStrong);
        float idleSeconds = 0;
        PlayFor(host, seconds, () =>
        {
            player.Step();
            idleSeconds = host.Finger.IsBusy ? 0 : idleSeconds + FrameSeconds;
            if (idleSeconds > SecondsUntilLost)
                WayBack.Try(player);
        });
    }

    private void PlayFor(Headless host, float seconds, Action act)
    {
        for (; seconds > 0 && CanGoOn(host); seconds -= FrameSeconds)
        {
            Guard.Run(act);
            host.Step(seconds: FrameSeconds);
            secondsLeft -= FrameSeconds;
            if (GameManager.InstanceOrNull != null)
                furthestRoom = Math.Max(furthestRoom, GamePlayInfo.Current.GameSaveData?.RoomIndex ?? 0);
        }
        host.Finger.Withdraw();
    }

    private bool CanGoOn(Headless host) => secondsLeft > 0 && errors.Count == 0 && !host.App.IsQuitting;

    private void Note(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
            errors.Add(entry.Text);
    }

    private static void Copy(DirectoryInfo from, DirectoryInfo to)
    {
        foreach (FileInfo file in from.GetFiles())
        {
            try
            {
                file.CopyTo(Path.Combine(to.FullName, file.Name));
            }
            catch (IOException)
            {
                // The statistics' own thread is writing it or has just moved it; a real end would cut that short too.
            }
        }
        foreach (DirectoryInfo inner in from.GetDirectories())
            Copy(inner, to.CreateSubdirectory(inner.Name));
    }
}
