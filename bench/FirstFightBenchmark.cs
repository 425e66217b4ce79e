/*
 * Starts the program as a separate process, lets it play by itself and reads the slow frames that
 * it reports on its standard output. The reports are split into those while loading and all
 * others, and only the others have a budget.
 */
using System.Diagnostics;
using System.Globalization;
using Desktop;

namespace Bench;

/// <summary>
/// The real program in real time, played by taps from a new player's start to the end of the first fight: its longest frames.
/// </summary>
internal sealed class FirstFightBenchmark : Benchmark
{
    public override void Run()
    {
        // A fresh, empty folder for the saved data makes each run begin as a new player.
        DirectoryInfo data = Directory.CreateTempSubdirectory("bench-");
        using Process game = StartProgram(
            "--autoplay", "1", "--seed", "1", "--hitches", "--size", $"{Display.Width}x{Display.Height}", "--data", data.FullName);
        // Read to the end before waiting for the exit, or a full pipe could block both sides. A
        // line is cut into at most four words, so that the place keeps its own spaces; other
        // output is dropped by its first word before the rest is indexed.
        ILookup<bool, (double Milliseconds, string Place)> byLoading = game.StandardOutput.ReadToEnd().Split('\n')
            .Select(line => line.TrimEnd().Split(' ', 4))
            .Where(words => words[0] == Hitches.Prefix)
            .Select(words => (Milliseconds: double.Parse(words[1], CultureInfo.InvariantCulture), Place: words[3]))
            .ToLookup(hitch => hitch.Place.StartsWith(Hitches.WhileLoading));
        game.WaitForExit();
        data.Delete(recursive: true);
        if (game.ExitCode != 0)
            Console.Error.WriteLine("The fight was not played without an error.");

        Print($"frames over {Hitches.Milliseconds} ms in login and fight", byLoading[false].Count(), "", "none");
        // Pairs compare by their milliseconds first, so these are the five longest.
        foreach ((double milliseconds, string place) in byLoading[false].OrderDescending().Take(5))
            Print($"  {place}", milliseconds, "ms", "under 100");
        Print("such frames while loading, together", byLoading[true].Sum(hitch => hitch.Milliseconds) / 1000, "s");
    }
}
