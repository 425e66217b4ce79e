/*
 * Starts this same program once for each step scene and gathers the rows into one table. RowOf
 * runs the child with the screen option, which leads through Program to ScreenVisit, and keeps the
 * last line of its output. Before that, DrawnWhileMinimised checks in this process that a paused
 * game draws nothing.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>Every screen of the game, led by its step scene, in a process of its own that has shown nothing before.</summary>
internal sealed class ScreensBenchmark : Benchmark
{
    private const int MinimisedFrames = 120;

    private static readonly string[] scenes =
    [
        "WayIn", "Hub", "TownWalk", "TownTalk", "Workshop", "TownShop", "FittingRoom", "Cellar", "Collection", "SpiritNest", "Hatch",
        "Settings", "OpeningStory", "Speeches", "RunningPanel", "EnemyInfo", "MarkList", "Bag", "CombatMap", "Rewards", "BlessingChoice",
        "MarkChoice", "MarkPanels", "RoomCards", "EventRoom", "Shop", "RunningMenu", "Codex", "Settlement",
    ];

    public override void Run()
    {
        Print($"drawn of {MinimisedFrames} frames in a minimised window", DrawnWhileMinimised(), "frames", "none");
        Console.WriteLine($"  Through OpenGL at {Display.Width} x {Display.Height}; rate and code are those of the slowest second.");
        Console.WriteLine($"  {ScreenVisit.Option} NAME lists the long frames of one.");
        Console.WriteLine(ScreenVisit.Heading);
        foreach (string scene in scenes)
            Console.WriteLine(RowOf(scene));
    }

    private static string RowOf(string scene)
    {
        // The dotnet host takes the assembly path for itself, so Main receives the option and the
        // scene: exactly the two arguments it looks for.
        string[] arguments = [typeof(ScreenVisit).Assembly.Location, ScreenVisit.Option, scene];
        using Process visit = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // Reading to the end comes before waiting, or a child with much output would block on a
        // full pipe. Trimming drops the final line break, which would otherwise leave an empty
        // last line.
        string[] lines = visit.StandardOutput.ReadToEnd().TrimEnd().Split('\n');
        visit.WaitForExit();
        // A scene that fails gets a row saying so, and the rest are still measured.
        return visit.ExitCode == 0 ? lines[^1] : $"  {scene} could not be measured";
    }

    private static int DrawnWhileMinimised()
    {
        using Headless game = NewGame();
        using var display = new Display(game);
        // Pausing comes before loading, so that frames drawn while the first scene loads would
        // count too.
        game.App.Pause(true);
        game.Load(GameSetup.FirstScene);
        game.Step(MinimisedFrames);
        return display.DrawnFrames;
    }
}
