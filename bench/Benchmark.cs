using System.Diagnostics;

namespace Bench;

/// <summary>Measures one thing and prints its figures beside their budgets.</summary>
public abstract class Benchmark
{
    public abstract void Run();

    /// <summary>The game with all its content, before any scene is loaded.</summary>
    internal static Headless NewGame(ulong seed = 1)
    {
        var game = new Headless(GameSetup.Complete(new AppOptions { Seed = seed }));
        game.App.Log.Written += PrintError;
        return game;
    }

    /// <summary>The real program with its window, on a screen that nobody sees.</summary>
    protected static Process StartProgram(params string[] arguments) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(Desktop.GameWindow).Assembly.Location, .. arguments])
        {
            RedirectStandardOutput = true,
            Environment = { ["SDL_VIDEODRIVER"] = "offscreen", ["SDL_AUDIODRIVER"] = "dummy" },
        })!;

    /// <summary>How long one run takes.</summary>
    protected static double Milliseconds(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>The median of many runs, after as many again to warm up.</summary>
    protected static double Milliseconds(Action work, int runs)
    {
        for (int i = 0; i < runs; i++)
            work();
        return Enumerable.Range(0, runs).Select(_ => Milliseconds(work)).Order().ElementAt(runs / 2);
    }

    protected static void Print(string what, double value, string unit, string budget = "") =>
        Console.WriteLine($"  {what,-52}{value,10:0.###} {unit,-10}{budget}");

    protected static void PrintError(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
            Console.Error.WriteLine(entry.Text);
    }
}
