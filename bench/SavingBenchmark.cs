/*
 * Measures a forced save after 2,000 items were added, once with a wrapper that merely serialises
 * and once with DefaultSaveWrapper. Run times a first write by hand in a game of its own, before
 * repetition has warmed anything up, and then leaves the repeated measurements to the base class.
 * Both ways meet in SaveThrough.
 */
using BenchmarkDotNet.Attributes;

namespace Bench;

/// <summary>What a write of the save costs the main thread when the player owns very much.</summary>
public class SavingBenchmark() : MicroBenchmark("under 50")
{
    public override void Run()
    {
        // BenchmarkDotNet calls the set-up just for its own measurements, so the first write needs
        // it called here.
        StartGame();
        Print("2,000 items, first write, without the disk", Milliseconds(SaveWithoutDisk), "ms", "under 50");
        EndGame();
        base.Run();
    }

    [Benchmark(Description = "2,000 items, without the disk")]
    public void SaveWithoutDisk() => SaveThrough(new WithoutDisk());

    [Benchmark(Description = "2,000 items, flushed to the device")]
    public void SaveToDisk() => SaveThrough(new DefaultSaveWrapper());

    protected override void Prepare()
    {
        StartUp.LoadAll();
        // The remainder spreads the items over six ids, 100001 to 100006, with 333 or 334 calls
        // for each.
        for (int i = 0; i < 2000; i++)
            UserItemService.AddUserItem(100001 + i % 6, 1);
    }

    private static void SaveThrough(BaseSaveWrapper wrapper)
    {
        // The active wrapper is static, so it is set before every save and not left to the
        // previous benchmark.
        BaseSaveWrapper.ActiveWrapper = wrapper;
        SaveController.Save(forceSave: true);
    }

    private sealed class WithoutDisk : BaseSaveWrapper
    {
        public override GlobalSave Load(string fileName) => new();

        /// <summary>
        /// The save is still turned into bytes in full; they just go nowhere.
        /// </summary>
        public override bool TrySave(GlobalSave root, string fileName) => SaveStreamWriter.Write(root).Length > 0;

        public override void Delete(string fileName) { }
    }
}
