/*
 * Feeds MemoryGrowth fifty made-up readings that rise evenly with each run, and expects growth in
 * a single one of the three measures to be enough for a verdict of not flat.
 */
namespace Game.Tests.Trials;

public sealed class MemoryGrowthTests
{
    private const int Megabyte = 1 << 20;

    [Theory]
    [InlineData(0, 0, 0, true)]
    [InlineData(Megabyte / 8, 0, 0, false)]
    [InlineData(0, 8, 0, false)]
    [InlineData(0, 0, 4 * Megabyte, false)]
    public void A_steady_leak_fails_but_neither_the_start_nor_one_high_reading_does(int heap, int objects, int resident, bool isFlat)
    {
        MemoryReading[] readings = [.. Enumerable.Range(0, 50).Select(run => new MemoryReading(run * heap, run * objects, run * resident))];
        // In the flat case only these two extremes differ from zero.
        readings[0] = new MemoryReading(-99 * Megabyte, -999, -999 * Megabyte);
        readings[^1] = new MemoryReading(99 * Megabyte, 999, 999 * Megabyte);

        Assert.Equal(isFlat, MemoryGrowth.Of(readings).IsFlat);
    }
}
