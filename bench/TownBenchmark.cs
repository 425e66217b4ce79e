/*
 * Walks ten laps to warm up, notes the held scenes and the memory, walks fifty more and prints
 * what was gained.
 */
namespace Bench;

/// <summary>What fifty ways into a run and back leave behind.</summary>
internal sealed class TownBenchmark : Benchmark
{
    private const int WarmingLaps = 10;
    private const int Laps = 50;

    public override void Run()
    {
        using Headless game = NewGame();
        var laps = new TownLaps(game);
        for (int lap = 0; lap < WarmingLaps; lap++)
            laps.Walk();
        // Taken after the warming laps, so that what is loaded once and kept does not pass for a
        // leak.
        int held = laps.CountHeldScenes();
        long memory = GC.GetTotalMemory(forceFullCollection: true);
        for (int lap = 0; lap < Laps; lap++)
            laps.Walk();
        Print($"past scenes held, gained in {Laps} runs", laps.CountHeldScenes() - held, "scenes", "at most 2");
        // A gain of 5,120,000 bytes over 50 laps prints as 100 KB.
        Print("memory gained with each run", (GC.GetTotalMemory(forceFullCollection: true) - memory) / 1024.0 / Laps, "KB");
    }
}
