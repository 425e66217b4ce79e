using System.Diagnostics;
using System.Runtime;

namespace Bench;

/// <summary>Comes into the game as a player does, then plays one step scene and times its frames.</summary>
internal sealed class ScreenVisit
{
    public const string Option = "--screen";

    private const double FewestFramesASecond = 30;
    private const double MostCode = 4;
    private const double LongestFrame = 100;

    /// <summary>Of frames in which little happens only every so many is drawn, or all screens would take half an hour.</summary>
    private const int DrawnEvery = 5;
    private const double LittleMilliseconds = 2;
    private const int DrawnASecond = 60 / DrawnEvery;

    /// <summary>The health advice and the signing in hold even the quickest player for so long.</summary>
    private const float SecondsAtLogin = 5;

    private readonly Headless game;
    private readonly Display display;
    private readonly List<MeasuredFrame> frames = [];

    private ScreenVisit(Headless game, Display display)
    {
        this.game = game;
        this.display = display;
    }

    public static string Heading =>
        Row("", "frames/s", "code, ms", "longest, ms", "") + Environment.NewLine
        + Row("budget", $"{FewestFramesASecond}", $"{MostCode}", $"{LongestFrame}", "");

    /// <summary>Prints the long frames, and the screen's row as the last line.</summary>
    public static void Print(string name)
    {
        using Headless game = Benchmark.NewGame();
        using var display = new Display(game);
        StepScene scene = StepScenes.Create(name) ?? throw new ArgumentException($"There is no step scene \"{name}\".");
        var visit = new ScreenVisit(game, display);
        if (scene is not WayInScene)
            visit.ComeIn(entersRun: scene is not TownScene);
        visit.Play(scene);
        visit.Report(name);
    }

    private void ComeIn(bool entersRun)
    {
        PrivacyConsentManager.AcceptCurrentVersion();
        game.Load(GameSetup.FirstScene);
        PlayUntil(() => game.App.Scenes.Active.Name != GameSetup.FirstScene);
        float leaving = Time.UnscaledNow + SecondsAtLogin;
        PlayUntil(() => Time.UnscaledNow > leaving);
        if (!entersRun)
            return;
        Task loading = Rehearsal.CatchUpAsync(() => { });
        PlayUntil(() => loading.IsCompleted);
    }

    // In real time: what is prepared in the background gets as long as a player gives it.
    private void PlayUntil(Func<bool> isOver)
    {
        for (float seconds = Headless.FrameTime; !isOver();)
        {
            long start = Stopwatch.GetTimestamp();
            display.Step(seconds);
            seconds = (float)Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }

    // A step that loads a scene only sets the stage: in the game that happens behind a cover. The way in races its own preparations,
    // so none of its frames is left out.
    private void Play(StepScene scene)
    {
        var player = new StepPlayer(scene, game.Finger, _ => { });
        HashSet<string> settingTheStage = [""];
        game.App.Scenes.SceneLoaded += _ => settingTheStage.Add(player.Position);
        while (!player.IsOver)
        {
            string before = player.Position;
            MeasuredFrame frame = Measure(player, mustDraw: scene is WayInScene || settingTheStage.Contains(before));
            // The first sight of the new scene belongs to its loading.
            frames.Add(settingTheStage.Contains(before) ? frame with { Step = before } : frame);
        }
        frames.RemoveAll(frame => settingTheStage.Contains(frame.Step));
    }

    private MeasuredFrame Measure(StepPlayer player, bool mustDraw)
    {
        TimeSpan compiled = JitInfo.GetCompilationTime(currentThread: true);
        TimeSpan collected = GC.GetTotalPauseDuration();
        bool isSample = frames.Count % DrawnEvery == 0;
        long start = Stopwatch.GetTimestamp();
        display.ShouldDraw = () => isSample || mustDraw || Elapsed() > LittleMilliseconds;
        player.Advance();
        double stepping = Elapsed();
        // No part of a frame: in a window nobody waits for work in the background, whether it began just now or before.
        long waiting = Stopwatch.GetTimestamp();
        game.WaitForBackground();
        start += Stopwatch.GetTimestamp() - waiting;
        display.Step();
        return new MeasuredFrame(player.Position, isSample, Elapsed(), stepping + display.CodeMilliseconds,
            (JitInfo.GetCompilationTime(currentThread: true) - compiled).TotalMilliseconds,
            (GC.GetTotalPauseDuration() - collected).TotalMilliseconds);

        double Elapsed() => Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private void Report(string name)
    {
        foreach (MeasuredFrame frame in frames.Where(frame => frame.Whole > LongestFrame * 2 / 3))
            Console.WriteLine(frame);
        MeasuredFrame slow = SlowestSecond(frame => frame.Whole);
        MeasuredFrame busy = SlowestSecond(frame => frame.Code);
        MeasuredFrame longest = frames.MaxBy(frame => frame.Whole)!;
        string?[] misses =
        [
            1000 / slow.Whole < FewestFramesASecond ? $"slow at {slow.Step}" : null,
            busy.Code > MostCode ? $"busy at {busy.Step}" : null,
            longest.Whole > LongestFrame ? $"stalls at {longest.Step}" : null,
            game.App.Log.ErrorCount > 0 ? "ended with errors" : null,
        ];
        Console.WriteLine(
            Row(name, $"{1000 / slow.Whole:0}", $"{busy.Code:0.0}", $"{longest.Whole:0}", string.Join("; ", misses.OfType<string>())));
    }

    /// <summary>The middle frame of the second in which that is highest: a single stall is not a low rate.</summary>
    private MeasuredFrame SlowestSecond(Func<MeasuredFrame, double> cost) =>
        frames.Where(frame => frame.IsSample).Chunk(DrawnASecond).Where(second => second.Length == DrawnASecond)
            .Select(second => second.OrderBy(cost).ElementAt(DrawnASecond / 2)).MaxBy(cost)!;

    private static string Row(string screen, string rate, string code, string longest, string misses) =>
        $"  {screen,-18}{rate,10}{code,10}{longest,13}   {misses}";
}
