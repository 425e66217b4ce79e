/*
 * Plays eight careers of 40 runs and looks at what still changes late in them: news before each
 * run, gold left over and the heat of won runs. The careers are played once, and every figure is
 * drawn from the same records.
 */
namespace Bench;

/// <summary>Whether there is a reason for the next run long after the first win.</summary>
internal sealed class LongCareersBenchmark : BalanceBenchmark
{
    private const int Careers = 8;
    private const int Runs = 40;

    public override void Run()
    {
        List<IReadOnlyList<RunRecord>> careers = PlayAll(Careers, seed => new Career(seed, Runs));
        Console.WriteLine("  how much was new before each run:");
        foreach (IReadOnlyList<RunRecord> career in careers)
            Console.WriteLine($"  {string.Concat(career.Select(run => $"{run.News.Count,3}"))}");

        Print("longest stretch without anything new", careers.Max(LongestStretchWithoutNews), "runs", "at most 3");
        // The gold of each career's last run; with eight careers the median is the mean of the
        // fourth and fifth.
        Print("gold unspent in the end", Median(careers.Select(career => (double)career[^1].Gold)), "gold", "under 5000");
        Print("the highest heat that was won", careers.SelectMany(runs => runs).Where(run => run.Report.IsWon).Max(run => run.Heat), "heat");
    }

    /// <summary>
    /// Counts runs in a row without news. The first run is skipped, as nothing was played before
    /// it: news of 3, 0, 0, 1, 0 gives stretches of 1, 2, 0, 1 and so a longest of 2.
    /// </summary>
    private static int LongestStretchWithoutNews(IReadOnlyList<RunRecord> career)
    {
        (int stretch, int longest) = (0, 0);
        foreach (RunRecord run in career.Skip(1))
        {
            stretch = run.News.Count == 0 ? stretch + 1 : 0;
            longest = Math.Max(longest, stretch);
        }
        return longest;
    }
}
