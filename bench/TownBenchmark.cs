namespace Bench;

/// <summary>The town and the hatch at rest, and what fifty ways into a run and back leave behind.</summary>
internal sealed class TownBenchmark : Benchmark
{
    private const int DrawnFrames = 100;
    private const int WarmingLaps = 10;
    private const int Laps = 50;

    public override void Run()
    {
        MeasureFrames();
        MeasureLaps();
    }

    private static void MeasureFrames()
    {
        using Headless game = NewGame();
        game.App.Screen.Resize(Display.Width, Display.Height);
        game.Await(SampleTown.EnterAsync(TownProgress.Everything));
        using var display = new Display(game);
        Print("the town at rest", 1000 / Milliseconds(() => display.Step(), DrawnFrames), "frames/s", "at least 30");
        MeasureLongestList(game, display);
        game.Await(GlobalUIManager.Instance.OpenPanelWithCameraCanvas(PlayerRoomUIPanels.mirrorUIPanel));
        Print("the hatch at rest", 1000 / Milliseconds(() => display.Step(), DrawnFrames), "frames/s", "at least 30");
    }

    private static void MeasureLongestList(Headless game, Display display)
    {
        NewEntrySeenStore.MarkSeenBatch(NewEntryScopes.Alchemy, TownTables.Current.Recipes.Keys);
        double opening =
            Milliseconds(() => game.Await(GlobalUIManager.Instance.OpenPanelWithOverlayCanvas(TownUIPanels.alchemyWorkshopPanel)));
        Print("building the workshop with every recipe", opening, "ms");
        AlchemyWSUIPanelCtrl workshop = game.App.Scenes.Find<AlchemyWSUIPanelCtrl>()!;
        ScrollView list = workshop.ShownPage.list;
        Print("its list, scrolling", 1000 / Milliseconds(Scroll, DrawnFrames), "frames/s", "at least 30");
        workshop.ClosePanel();

        void Scroll()
        {
            list.Velocity = Vector2.UnitY * 3000;
            display.Step();
        }
    }

    private static void MeasureLaps()
    {
        using Headless game = NewGame();
        var laps = new TownLaps(game);
        for (int lap = 0; lap < WarmingLaps; lap++)
            laps.Walk();
        int held = laps.CountHeldScenes();
        long memory = GC.GetTotalMemory(forceFullCollection: true);
        for (int lap = 0; lap < Laps; lap++)
            laps.Walk();
        Print($"past scenes held, gained in {Laps} runs", laps.CountHeldScenes() - held, "scenes", "at most 2");
        Print("memory gained with each run", (GC.GetTotalMemory(forceFullCollection: true) - memory) / 1024.0 / Laps, "KB");
    }
}
