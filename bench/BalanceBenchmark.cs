/*
 * Plays careers in parallel from seeds 1 to count, returned in the order of their seeds, and takes
 * medians of their figures.
 */
using System.Collections.Concurrent;

namespace Bench;

/// <summary>Measures the game's difficulty by letting the simulated player play many careers.</summary>
public abstract class BalanceBenchmark : Benchmark
{
    protected static List<IReadOnlyList<RunRecord>> PlayAll(int count, Func<ulong, Career> careerOf) =>
    [
        .. Partitioner.Create(Enumerable.Range(1, count).ToList(), loadBalance: true).AsParallel().AsOrdered()
            .Select(seed => careerOf((ulong)seed).Play(PrintError)),
    ];

    /// <summary>
    /// An even count averages the middle two, so 1, 2, 4, 9 gives 3; no values give NaN.
    /// </summary>
    protected static double Median(IEnumerable<double> values) =>
        values.Order().ToList() is { Count: > 0 } sorted ? (sorted[(sorted.Count - 1) / 2] + sorted[sorted.Count / 2]) / 2 : double.NaN;
}
