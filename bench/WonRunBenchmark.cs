namespace Bench;

/// <summary>How long a won run lasts for a player who never stops to think.</summary>
internal sealed class WonRunBenchmark : BalanceBenchmark
{
    public override void Run()
    {
        List<double> minutes =
        [
            .. PlayAll(8, seed => new Career(seed, Runs: 2) { IsVeteran = true, Speed = 2, FrameSeconds = Headless.FrameTime })
                .SelectMany(runs => runs).Where(run => run.Report.IsWon).Select(run => run.Report.Seconds / 60.0),
        ];
        Print($"a won run at speed 2, median of {minutes.Count}", Median(minutes), "minutes", "at most 45");
        Print("the longest of them", minutes.DefaultIfEmpty().Max(), "minutes");
    }
}
