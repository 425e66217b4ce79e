/*
 * Runs the panel registry through opening, focusing, closing, scene changes and memory release,
 * and checks what is left behind. A test creates a game, puts templates under names, opens panels
 * through Panels and steps the game so that delayed work can finish. It then compares three
 * things: the entries in panelDic, the live scene objects, and the holds on an address as counted
 * by Held. A load that has to stay pending is stalled before the opening that needs it and
 * finished by hand later.
 */
using static Game.Tests.Fixtures.ScreenGame;

namespace Game.Tests.Ui;

public sealed class PanelTests
{
    /// <summary>
    /// Has to be a constant because it also appears in InlineData, whose arguments must be known at
    /// compile time. NewGame puts a template under this name.
    /// </summary>
    private const string Plain = "Plain";

    [Fact]
    public void A_name_that_is_opening_or_open_is_refused_and_loaded_once()
    {
        using ScreenGame game = NewGame();
        // The stall comes before the opening; otherwise the load could finish at once and the
        // pending state would not be reached.
        TaskCompletionSource load = Stall(Plain);
        Task<BasePanel?> first = Panels.OpenPanelWithOverlayCanvas(Plain);
        // Refusals are expected to be complete on return. Reading Result on a pending task would
        // block the test.
        Assert.Null(Panels.OpenPanelWithCameraCanvas(Plain).Result);
        Assert.Null(Panels.OpenOrFocusPanelWithCameraCanvas(Plain).Result);
        // Released in the middle of the load, the template must still reach the panel that waits
        // for it: Held is 1 further down.
        Panels.ReleasePanelPrefab(Plain);

        load.SetResult();
        game.Await(first);

        Assert.Null(Panels.OpenPanelWithHighestCanvas(Plain).Result);
        Assert.Same(first.Result, Assert.Single(All<BasePanel>()));
        Assert.Equal(1, Held(Plain));
        // The refused opening on the highest canvas must not leave a canvas without a panel.
        Assert.Empty(All<CanvasWrapper>());
        game.AssertLoggedError("Panel:Plain is already open");
    }

    [Fact]
    public void Focusing_brings_the_open_panel_to_the_front_of_the_other_canvas()
    {
        using ScreenGame game = NewGame();
        BasePanel panel = Open(Plain);
        panel.SetActive(false);
        // The panel was opened on the overlay canvas and is asked for on the camera canvas, so
        // focusing has to move it there. The layer "Other" is added first, which makes being the
        // last child a real change of order.
        SceneObject canvas = Panels.CanvasCamera!;
        canvas.Layer("Other");

        Assert.Same(panel, Panels.OpenOrFocusPanelWithCameraCanvas(Plain).Result);
        Assert.Same(panel.Object, canvas.Children[^1]);
        // The panel was switched off above, so focusing also has to switch it on again.
        Assert.True(panel.IsRunning);
    }

    [Fact]
    public void A_panel_reopened_at_once_keeps_its_entry_and_its_template()
    {
        using ScreenGame game = NewGame();
        int closings = 0;
        BasePanel old = Open(Plain);
        old.OnPanelClosed += () => closings++;
        Panels.ClosePanel(Plain);
        // Reopens the name before any step has run, while the old panel may still be on its way
        // out. The late cleanup of the old one must not remove the entry or the hold that now
        // belong to its successor.
        BasePanel successor = Open(Plain);
        game.Step(3);

        Assert.Same(successor, Panels.panelDic[Plain]);
        Assert.Equal((1, 1), (closings, Held(Plain)));

        // The successor closes itself, while the old panel was closed by name through Panels. Both
        // ways end in the same release, and the count falls from 1 to 0.
        successor.ClosePanel();
        game.Step(3);
        Assert.Equal(0, Held(Plain));
    }

    /// <summary>
    /// Covers three stages of failure: no template under the name, a template whose root carries a
    /// DialogBase instead of a panel, and a panel that throws while it opens. The first two give
    /// null, the third a faulted task.
    /// </summary>
    [Theory]
    [InlineData("missing")]
    [InlineData("no panel")]
    [InlineData("throws")]
    public void A_failed_opening_leaves_nothing_behind_and_can_be_tried_again(string fault)
    {
        using ScreenGame game = NewGame();
        game.ExpectsErrors = true;
        if (fault == "no panel")
            Offer<DialogBase>("Faulty");
        else if (fault == "throws")
            Offer<ThrowingPanel>("Faulty");

        // Both openers need a canvas of their own, which has to be cleaned up after the failure.
        // The second round also shows that the first left no entry that would refuse the name.
        foreach (Func<string, Task<BasePanel?>> open in new[] { Panels.OpenPanelWithSettlementCanvas, Panels.OpenPanelWithHighestCanvas })
        {
            Task<BasePanel?> opening = open("Faulty");
            // Result is not read in the throwing case, as it would rethrow the exception.
            Assert.True(fault == "throws" ? opening.IsFaulted : opening.Result == null);
        }

        game.Step();
        Assert.Empty(Panels.panelDic);
        Assert.Empty(All<CanvasWrapper>());
        Assert.Empty(Panels.UIRoot!.Children);
        Assert.Equal(0, Held("SettlementCanvas") + Held("HighestCanvas"));

        // Lets go of the faulty template before a working one is put under the same name.
        Panels.ReleasePanelPrefab("Faulty");
        Offer<BasePanel>("Faulty");
        Assert.NotNull(Open("Faulty"));
    }

    [Theory]
    [InlineData("HighestCanvas", Plain)]
    [InlineData("HighestCanvas", UniversalUIPanels.errorPanel)]
    [InlineData("SettlementCanvas", Plain)]
    public void A_canvas_made_for_a_panel_goes_with_it(string canvas, string name)
    {
        using ScreenGame game = NewGame();
        BasePanel panel =
            (canvas == "HighestCanvas" ? Panels.OpenPanelWithHighestCanvas(name) : Panels.OpenPanelWithSettlementCanvas(name)).Result!;
        game.Step(2);
        // The parent's name proves that the panel sits on the canvas that was asked for, so the
        // empty list after closing means that this canvas went too.
        Assert.Equal(canvas, panel.Object.Parent!.Name);

        panel.ClosePanel();
        game.Step(3);

        Assert.Empty(All<CanvasWrapper>());
        Assert.Equal(0, Held(canvas));
        Assert.DoesNotContain(game.Lines, line => line.Level == LogLevel.Warning);
    }

    [Fact]
    public void A_scene_change_takes_all_panels_but_a_story_and_defers_while_the_town_loads()
    {
        using ScreenGame game = NewGame();
        Offer<BasePanel>("Story");
        Panels.OpenPanelWithNarrativeCanvas("Story");
        Panels.OpenDialogWithHighestCanvas(BossRelatedDialog.SkillDialog);
        BasePanel panel = Open(Plain);
        // A scene change removes the panel without raising its closed event, so listeners can't
        // rely on that event for cleanup.
        panel.OnPanelClosed += () => Assert.Fail("It was never closed.");

        // Switched on before the scene goes, so that releases caused by the change are held back.
        // The highest canvas therefore still counts 1 after the load, and falls to 0 with Flush.
        DeferredAddressablesRelease.IsDeferring = true;
        game.Load(ScreenScene.EmptyScreen);

        Assert.Equal(["Story"], Panels.panelDic.Keys);
        Assert.Equal((1, 0, 1), (Held("HighestCanvas"), Held(BossRelatedDialog.SkillDialog), Held(ShowInfoPanelCtrl.Address)));
        DeferredAddressablesRelease.Flush("test");
        Assert.Equal(0, Held("HighestCanvas"));
    }

    [Fact]
    public void What_is_still_loading_when_its_scene_goes_never_appears()
    {
        using ScreenGame game = NewGame();
        (TaskCompletionSource panelLoad, TaskCompletionSource dialogLoad) = (Stall(Plain), Stall(BossRelatedDialog.SkillDialog));
        Task<BasePanel?> panel = Panels.OpenPanelWithOverlayCanvas(Plain);
        Task<SceneObject?> dialog = Panels.OpenDialogWithLowestCanvas(BossRelatedDialog.SkillDialog);
        // The scene changes while both loads are pending. Finished afterwards, they have to give
        // null and drop their holds instead of appearing in the new scene.
        game.Load(ScreenScene.EmptyScreen);

        panelLoad.SetResult();
        dialogLoad.SetResult();
        game.Await(Task.WhenAll(panel, dialog));

        Assert.Null(panel.Result);
        Assert.Null(dialog.Result);
        Assert.Equal(0, Held(BossRelatedDialog.SkillDialog) + Held("LowestCanvas"));
    }

    [Fact]
    public void The_unload_waits_for_quiet_and_for_the_end_of_a_transition()
    {
        using ScreenGame game = NewGame();
        RuntimeMemoryProbe.Enabled = true;
        int Unloads() => game.Lines.Count(line => line.Text.Contains("debounced unload"));
        Open(Plain).ClosePanel();
        game.Pass(0.5f);
        // A second request half a second after the closing starts the wait anew, so another half
        // second later nothing has been unloaded.
        UIMemoryRunner.Instance.RequestUnload();
        game.Pass(0.5f);
        Assert.Equal(0, Unloads());

        Task transition = UITransitionManager.Instance.SwitchInSceneAsync(UITransitionType.Fade, () => Time.After(1000));
        // By now 1.5 seconds have passed since the transition began, longer than the quiet needs,
        // yet the unload is still held back. Once the transition ends, the two requests result in
        // a single unload.
        game.Pass(1.5f);
        Assert.Equal(0, Unloads());

        game.Await(transition);
        game.Pass(2);
        Assert.Equal(1, Unloads());
    }

    [Fact]
    public void A_preloaded_label_serves_its_panels_until_it_is_cleared()
    {
        const string Shop = "Shop";
        // Built without NewGame, because this template has to be put under a label as well, which
        // Offer does not do.
        using var game = new ScreenGame();
        Assets.Put(Shop, new Template(Shop, root => root.AsPage().Add<BasePanel>()), "Panels");
        Panels.LoadAllAsync("Panels")!.ReleaseBy("test");

        Open(Shop).ClosePanel();
        game.Step(3);
        Open(Shop);
        // The panel was opened twice without a record for its own address, so its template came
        // from the label's hold.
        Assert.DoesNotContain(ResourceLifetimeRegistry.Records, record => record.Address == Shop);
        Assert.Equal(1, Held("Panels"));

        Panels.ClosePanel(Shop);
        // Clearing drops the label's hold once the panel is closed. The next opening has to load
        // the template by its own address, and the counts change places.
        Panels.ClearUnusedAssets();
        Open(Shop);
        Assert.Equal((0, 1), (Held("Panels"), Held(Shop)));
    }

    [Fact]
    public void Each_scene_has_one_layer_for_gains_above_its_panels()
    {
        using ScreenGame game = NewGame();
        SceneObject first = Panels.RewardFxRoot!;
        SceneObject gain = first.Layer("Gain").Add<Image>().Object;
        // Added to the camera canvas after the gain, and still the gain receives the tap at its
        // place: the layer stays above later panels.
        Panels.CanvasCamera!.Layer("Later panel").Add<Image>();
        Panels.ClearCanvasCache();
        game.Step();

        Assert.Same(first, Panels.RewardFxRoot);
        Assert.Same(gain, App.Current.Interface.TapTarget(gain.ToScreen()));
        game.Load(ScreenScene.EmptyScreen);
        // The variable was used above and not reassigned, so the comparison with null is true
        // because the object was destroyed with its scene.
        Assert.True(first == null && Panels.RewardFxRoot != null);
    }

    [Fact]
    public void A_cleared_registry_forgets_its_panels_without_closing_them()
    {
        using ScreenGame game = NewGame();
        BasePanel forgotten = Open(Plain);

        // Forgetting removes the entry while the panel lives on, so the same name can be opened
        // again and gives a second panel.
        Panels.ClearPanelDic();
        game.Step();

        Assert.Empty(Panels.panelDic);
        Assert.True(forgotten != null);
        Assert.NotSame(forgotten, Assert.IsType<BasePanel>(Open(Plain)));
    }

    /// <summary>
    /// The caller owns the returned game and has to dispose of it, hence the using in the tests.
    /// </summary>
    private static ScreenGame NewGame()
    {
        var game = new ScreenGame();
        Offer<BasePanel>(Plain);
        return game;
    }

    private static void Offer<T>(string name) where T : Component, new() =>
        Assets.Put(name, new Template(name, root => root.AsPage().Add<T>()));

    /// <summary>
    /// Reads Result without stepping the game, so it suits templates whose load is not stalled.
    /// </summary>
    private static BasePanel Open(string name) => Panels.OpenPanelWithOverlayCanvas(name).Result!;

    /// <summary>
    /// Fails after the template has been loaded and built, so the opening has an object, a canvas
    /// and an entry to take back.
    /// </summary>
    private sealed class ThrowingPanel : BasePanel
    {
        public override void OpenPanel(string name) => throw new InvalidOperationException("broken");
    }
}
