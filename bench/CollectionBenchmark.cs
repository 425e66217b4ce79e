/*
 * Enters a town where everything is unlocked and times the collection panel as a player would feel
 * it. The panel and its pictures are requested first and given 30 frames to arrive, then it is
 * opened, closed and opened again, and its pages are turned. The last page turned to, that of the
 * blessings, is the one that scrolls, so the order of the steps decides what is measured.
 */
namespace Bench;

/// <summary>The wall of names with everything on it: how soon it opens and turns a page, and how its longest page scrolls.</summary>
internal sealed class CollectionBenchmark : Benchmark
{
    private const int DrawnFrames = 100;

    /// <summary>As long as the ring turns before a house opens; its panel is fetched meanwhile.</summary>
    private const int TurnFrames = 30;

    public override void Run()
    {
        using Headless game = NewGame();
        game.App.Screen.Resize(Display.Width, Display.Height);
        game.Await(SampleTown.EnterAsync(TownProgress.Everything));
        // Marks every catalog entry as seen, so that none counts as new when the wall opens.
        NewEntrySeenStore.MarkSeenBatch(NewEntryScopes.Catalog, DataMgr.CatalogEntry.All.Select(card => $"{card.oid}"));
        using var display = new Display(game);
        GlobalUIManager.Instance.PreloadPanel(PlayerRoomUIPanels.collectionUIPanel).Forget();
        CollectionUIPanelCtrl.PreloadPictures();
        for (int frame = 0; frame < TurnFrames; frame++)
            display.Step();

        Print("opening it for the first time", Milliseconds(Open), "ms", "at most 200");
        Wall().ClosePanel();
        // Gives the closing half of the cycle 30 frames to play out before the panel is opened
        // again.
        game.Step(TurnFrames);
        Print("opening it again", Milliseconds(Open), "ms", "at most 200");
        game.Step(TurnFrames);
        Print("the page of the items", UntilDrawn(() => Wall().SwitchTab(CollectionUIPanelCtrl.TabType.Catalog)), "ms", "at most 200");
        CatalogSubPanelCtrl catalog = Wall().catalogCtrl;
        Print("the page of the enemies", UntilDrawn(() => catalog.LoadCatalog(CatalogTypeEnum.Monster)), "ms", "at most 200");
        Print("the page of the blessings", UntilDrawn(() => catalog.LoadCatalog(CatalogTypeEnum.Blessing)), "ms", "at most 200");
        Print("that page, scrolling", 1000 / Milliseconds(Scroll, DrawnFrames), "frames/s", "at least 30");
        // The code's share of the last scrolled frame only, not a mean over them.
        Print("its code a frame", display.CodeMilliseconds, "ms", "at most 4");

        // Looked up anew at each call, because the panel is closed and opened in between.
        CollectionUIPanelCtrl Wall() => game.App.Scenes.Find<CollectionUIPanelCtrl>()!;

        void Open()
        {
            game.Await(GlobalUIManager.Instance.OpenPanelWithOverlayCanvas(PlayerRoomUIPanels.collectionUIPanel));
            display.Step();
        }

        // The two actions are joined into one delegate that runs them in order, so the time
        // includes the first frame that shows the page. It is run once, as a warm-up would hide
        // the cost of a first visit.
        double UntilDrawn(Action turn) => Milliseconds(turn + (() => display.Step()));

        void Scroll()
        {
            // Set again before each frame, so that the scrolling never slows down while it is
            // measured.
            catalog.cardScrollRect.Velocity = Vector2.UnitY * 3000;
            display.Step();
        }
    }
}
