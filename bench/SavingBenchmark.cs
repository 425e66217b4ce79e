namespace Bench;

/// <summary>What a write of the save costs the main thread when the player owns very much.</summary>
internal sealed class SavingBenchmark : Benchmark
{
    public override void Run()
    {
        using Headless game = NewGame();
        StartUp.LoadAll();
        for (int i = 0; i < 2000; i++)
            UserItemService.AddUserItem(100001 + i % 6, 1);

        BaseSaveWrapper.ActiveWrapper = new WithoutDisk();
        Print("2,000 items, first write, without the disk", Milliseconds(Save), "ms", "under 50");
        Print("2,000 items, without the disk", Milliseconds(Save, runs: 21), "ms", "under 50");
        BaseSaveWrapper.ActiveWrapper = new DefaultSaveWrapper();
        Print("2,000 items, flushed to the device", Milliseconds(Save, runs: 21), "ms");
    }

    private static void Save() => SaveController.Save(forceSave: true);

    private sealed class WithoutDisk : BaseSaveWrapper
    {
        public override GlobalSave Load(string fileName) => new();

        public override bool TrySave(GlobalSave root, string fileName) => SaveStreamWriter.Write(root).Length > 0;

        public override void Delete(string fileName) { }
    }
}
