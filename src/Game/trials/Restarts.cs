using Engine.Testing;

namespace Game;

/// <summary>One player's data folder, on which the game is started again and again and never gets to say goodbye.</summary>
/// <param name="seed">Also decides how far the town has come at the first start.</param>
public sealed class Restarts(ulong seed)
{
    public const float FrameSeconds = 0.05f;

    private static readonly DateTime firstDay = new(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly List<string> errors = [];
    private FolderCopy? left;

    public int Starts { get; private set; }

    /// <summary>Of all starts so far.</summary>
    public IReadOnlyList<string> Errors => errors;

    /// <summary>Starts the game on what the last <see cref="Cut"/> has left, and takes it down when it has been played.</summary>
    public void Play(Action<Headless> play)
    {
        Starts++;
        var options = new AppOptions { Seed = seed * 100_000 + (ulong)Starts, StartUtc = firstDay.AddDays(Starts) };
        using var host = new Headless(GameSetup.Complete(options));
        host.App.Log.Written += Note;
        if (left is null)
            SampleTown.SaveFor(Enum.GetValues<TownProgress>()[seed / 2 % 3]);
        else
            left.WriteInto(host.App.Data.Path);
        host.App.Scenes.Load(GameSetup.FirstScene);
        play(host);
    }

    /// <summary>The next start finds the files as they are now, whatever the game goes on to write.</summary>
    public void Cut()
    {
        left = FolderCopy.Of(App.Current.Data.Path);
        // How far the statistics' own thread has come with its folder depends on the machine, and a seed must replay.
        foreach (string file in left.Files.Keys.Where(file => Path.GetDirectoryName(file) != "").ToList())
            left.Files.Remove(file);
    }

    private void Note(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
            errors.Add($"Start {Starts}: {entry.Text}");
    }
}
