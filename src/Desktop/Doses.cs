using System.Collections.Concurrent;

namespace Desktop;

/// <summary>A large dose of a trial is many small ones, each with a seed of its own that replays it alone.</summary>
internal static class Doses
{
    /// <param name="play">Gets a seed and its share of the total.</param>
    public static T[] Play<T>(int total, int largestShare, ulong firstSeed, Func<ulong, int, T> play) =>
    [
        .. Partitioner.Create(Enumerable.Range(0, total).Chunk(largestShare).Index(), EnumerablePartitionerOptions.NoBuffering)
            .AsParallel().AsOrdered().Select(share => play(firstSeed + (ulong)share.Index, share.Item.Length)),
    ];

    public static void PrintErrors(IReadOnlyList<string> errors, string replay)
    {
        if (errors.Count > 0)
            Console.Error.WriteLine($"{string.Join('\n', errors.Distinct())}\nReplay: {replay}");
    }

    /// <summary>Adds up the counts of each name; the smallest come last.</summary>
    public static void PrintCounts(IEnumerable<KeyValuePair<string, int>> counts)
    {
        IEnumerable<KeyValuePair<string, int>> sums = counts.AggregateBy(count => count.Key, 0, (sum, count) => sum + count.Value);
        foreach ((string name, int sum) in sums.OrderByDescending(sum => sum.Value))
            Console.WriteLine($"{sum,9} {name}");
    }
}
