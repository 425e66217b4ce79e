/*
 * Starts the real program three times on one temporary data folder and prints the middle time
 * until its log names the destroyed loading manager. A headless game first stores the consent in
 * that folder, and the folder is deleted at the end.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>The real program, from its start until the login scene stands, for a player who has consented before.</summary>
internal sealed class StartToLoginBenchmark : Benchmark
{
    public override void Run()
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("bench-");
        // This game is disposed before the program opens the same folder.
        using (new Headless(GameSetup.Complete(new AppOptions { DataFolder = data.FullName })))
            PrivacyConsentManager.AcceptCurrentVersion();
        // Of 2.9, 2.1 and 2.4 seconds, index 1 of the sorted times gives 2.4.
        Print("from the start to the login scene", Enumerable.Range(0, 3).Select(_ => Seconds(data.FullName)).Order().ElementAt(1), "s",
            "at most 3");
        data.Delete(recursive: true);
    }

    private static double Seconds(string data)
    {
        long start = Stopwatch.GetTimestamp();
        using Process game = StartProgram("--verbose", "--frames", "3600", "--data", data);
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (!line.Contains("LoadingManager.OnDestroyed"))
                continue;
            double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            game.Kill();
            game.WaitForExit();
            return seconds;
        }
        // The output ended without the awaited line, so there is no time to report.
        return double.NaN;
    }
}
