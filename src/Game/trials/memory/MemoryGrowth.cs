namespace Game;

/// <summary>
/// How the memory changed from the second quarter of some runs to the last. In the first, code is compiled and caches fill;
/// and each quarter counts by its median, since a single reading hangs on what the run before it happened to show.
/// </summary>
public sealed record MemoryGrowth(MemoryReading Early, MemoryReading Late, int Runs)
{
    public const int FewestRuns = 4;

    private const long MostHeapBytes = 2 << 20;
    private const int MostSkiaObjects = 150;
    private const long MostResidentBytes = 40 << 20;

    /// <summary>The system's allocator takes longer than the heap to settle.</summary>
    private const int FewestRunsToJudgeResident = 24;

    public bool IsFlat => Late.HeapBytes - Early.HeapBytes <= MostHeapBytes && Late.SkiaObjects - Early.SkiaObjects <= MostSkiaObjects
        && (Runs < FewestRunsToJudgeResident || Late.ResidentBytes - Early.ResidentBytes <= MostResidentBytes);

    public static MemoryGrowth Of(IReadOnlyList<MemoryReading> readings)
    {
        int quarter = readings.Count / 4;
        return new(MedianOf([.. readings.Skip(quarter).Take(quarter)]), MedianOf([.. readings.TakeLast(quarter)]), readings.Count);
    }

    private static MemoryReading MedianOf(MemoryReading[] readings)
    {
        return new(Median(one => one.HeapBytes), Median(one => one.SkiaObjects), Median(one => one.ResidentBytes));

        T Median<T>(Func<MemoryReading, T> figure) => readings.Select(figure).Order().ElementAt(readings.Length / 2);
    }
}
