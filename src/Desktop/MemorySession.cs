using System.Diagnostics;
using Engine.Testing;
using Game;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Plays a <see cref="MemoryTrial"/> with or without a window, and prints a line for each run and a last one.</summary>
internal static class MemorySession
{
    public static bool Play(int runs, Arguments arguments)
    {
        if (runs < MemoryGrowth.FewestRuns)
            throw new FormatException($"--memory takes at least {MemoryGrowth.FewestRuns} runs.");
        using GameWindow? window = arguments.IsHeadless ? null : new GameWindow(GameSetup.Title, arguments.Size);
        (int width, int height) = arguments.Size ?? (120, 267);
        using var unseen = new UnseenScreen(width, height);
        using var game = new Headless(GameSetup.Complete(new AppOptions { Seed = arguments.Seed }));
        game.App.Log.Written += PrintError;
        // It collects the garbage at the moments at which the player's game does.
        game.App.Device = new DesktopDevice();
        var trial = new MemoryTrial(game, (Screen?)window?.Screen ?? unseen, arguments.Autoplay);
        for (int run = 1; run <= runs; run++)
        {
            Console.WriteLine($"run={run} {trial.PlayRun(window is null ? null : SDL_PumpEvents)}");
            if (game.App.Log.ErrorCount > 0)
                return false;
        }

        MemoryGrowth growth = MemoryGrowth.Of(trial.Readings);
        long peak = Process.GetCurrentProcess().PeakWorkingSet64 >> 20;
        Console.WriteLine($"runs={runs} peak={peak}MB early: {growth.Early} late: {growth.Late} {(growth.IsFlat ? "flat" : "GROWING")}");
        return growth.IsFlat;
    }

    private static void PrintError(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
            Console.Error.WriteLine(entry.Text);
    }
}
