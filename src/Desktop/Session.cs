using Engine.Testing;
using Game;

namespace Desktop;

/// <summary>Does with a game what the command line asks for: a scene, steps, taps, an end, a picture and a last line.</summary>
internal sealed class Session
{
    private const int DefaultHeadlessFrames = 300;

    /// <summary>A run is over while the town is still behind its cover, and the last picture should show something.</summary>
    private const int FramesToSettle = 120;

    private readonly App app;
    private readonly Finger finger;
    private readonly Arguments arguments;
    private readonly StepPlayer? steps;
    private readonly AutoPlayer? autoPlayer;
    private readonly Hitches? hitches;
    private string scene = "";
    private int frames;
    private int framesAfterPlay;
    private int runsPrinted;
    private RunReport? lessonPrinted;

    public Session(App app, Finger finger, Arguments arguments)
    {
        this.app = app;
        this.finger = finger;
        this.arguments = arguments;
        RuntimeMemoryProbe.Enabled = arguments.IsVerbose;
        hitches = arguments.WantsHitches ? new Hitches(app) : null;
        string start = arguments.Steps ?? arguments.Scene ?? GameSetup.FirstScene;
        if (StepScenes.Create(start) is { } stepScene)
            steps = Play(stepScene);
        else
            app.Scenes.Load(start);
        foreach (string name in arguments.Taps)
            finger.Tap(name);
        if (arguments.Speed is { } speed)
            Preferences.SetFloat(SettingsUIPanelCtrl.PREF_ANIM_SPEED, speed);
        if (arguments is { Autoplay: not null } or { Runs: not null })
            autoPlayer = new AutoPlayer(finger, arguments.Autoplay ?? int.MaxValue, arguments.IsStrong, arguments.Runs ?? int.MaxValue);
    }

    public bool IsOver => app.IsQuitting || frames >= arguments.Frames || HasPlayed;

    private bool HasPlayed => autoPlayer is not null
        ? framesAfterPlay > FramesToSettle
        : arguments is { IsHeadless: true, Frames: null } && (steps?.IsOver ?? frames >= DefaultHeadlessFrames);

    /// <summary>To be called before each frame of the game.</summary>
    public void BeginFrame()
    {
        frames++;
        hitches?.BeginFrame();
        steps?.Advance();
        if (autoPlayer is { IsOver: true })
            framesAfterPlay++;
        else
            autoPlayer?.Step();
        if (autoPlayer?.Tally.Lesson is { } lesson && lesson != lessonPrinted)
            Console.WriteLine(lessonPrinted = lesson);
        if (autoPlayer?.Tally.Runs.Count > runsPrinted)
            Console.WriteLine(autoPlayer.Tally.Runs[runsPrinted++]);
    }

    /// <summary>To be called while the game still stands.</summary>
    public void Finish()
    {
        scene = app.Scenes.Active.Name;
        if (finger.IsBusy)
            Log.Error($"[Session] {finger.WaitsFor} was not possible");
        if (autoPlayer is { IsStrong: true } && autoPlayer.Tally.Runs.Any(run => !run.IsWon))
            Log.Error("[Session] The strong player has lost a run");
        if (arguments.Picture is not null)
            Save(arguments.Picture);
    }

    /// <summary>Prints the last line; to be called when the game has ended, since that may fail too.</summary>
    public bool Report()
    {
        string figures = autoPlayer?.Tally switch
        {
            null => $"scene={scene} frames={frames}",
            { } tally when arguments.Runs is not null => $"runs={tally.Runs.Count} wins={tally.Runs.Count(run => run.IsWon)}",
            { } tally => $"scene={scene} frames={frames} won={tally.FightsWon} lost={tally.FightsLost} fights={tally.Fights}",
        };
        Console.WriteLine($"{figures} errors={app.Log.ErrorCount}");
        return app.Log.ErrorCount == 0;
    }

    private StepPlayer Play(StepScene stepScene)
    {
        bool isWatched = arguments is { IsHeadless: false, Steps: not null };
        var player = new StepPlayer(stepScene, finger, SaveStepPicture) { IsManual = isWatched };
        if (isWatched)
            StepBar.Show(player);
        return player;
    }

    // Beside the last picture if there is one, so that nothing appears where nobody looks.
    private void SaveStepPicture(string name)
    {
        if (arguments.Picture is not null)
            Save(Path.Combine(Path.GetDirectoryName(arguments.Picture) ?? "", $"{name}.png"));
    }

    private void Save(string file)
    {
        using SKImage picture = app.Screen.TakePicture();
        try
        {
            picture.SavePng(file);
        }
        catch (Exception failure) when (DataFolder.IsFileTrouble(failure) || failure is ArgumentException)
        {
            Log.Error($"[Session] The picture \"{file}\" can't be written: {failure.Message}");
        }
        if (picture.IsBlank())
            Log.Error($"[Session] The picture \"{file}\" is blank");
    }
}
