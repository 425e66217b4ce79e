/*
 * Plays the animations that bring in panels, dialogs and new entries, and interrupts them to see
 * that nobody is left waiting and nothing stays half shown. Two further tests cover the object
 * pool and the trail, which have to keep their counts within bounds. The tests hang their objects
 * under a panel made by NewPanel and move time on with Step, Until or Await. Hiding the panel is
 * the usual interruption, since it stops a reveal without destroying it.
 */
namespace Game.Tests.Ui;

public sealed class RevealTests
{
    private const string Scope = NewEntryScopes.CatalogDiscovered;

    [Fact]
    public void A_hub_panel_hidden_in_mid_reveal_frees_its_waiters_and_later_arrives_where_it_belongs()
    {
        using var game = new TestGame();
        SceneObject panel = NewPanel();
        RectNode content = panel.Box("content", 0, 0, 100, 100).Rect!;
        CanvasGroup group = content.Object.Add<CanvasGroup>();
        PanelOpenInRevealAnimator reveal = panel.Add<PanelOpenInRevealAnimator>(one =>
            (one.stage2FadeGroups, one.stage2SlideContents) = ([group], [content]));
        Assert.Equal(0.9f, reveal.RemainingOpenDuration, 0.001f);
        // Taken before the panel is hidden: the task has to complete through the hiding, or its
        // waiter would hang for ever.
        Task waiting = reveal.WaitForOpenCompleteAsync();
        game.Step(30);
        panel.Active = false;
        Assert.True(waiting.IsCompleted && !group.Interactable);
        panel.Active = true;
        // With an argument of 2 the opening lasts 1.9 seconds, one more than the 0.9 read at the
        // start.
        Assert.Equal(1.9f, reveal.PlayOpen(2).Duration, 0.001f);
        game.Await(reveal.WaitForOpenCompleteAsync());
        // The interrupted slide must not shift the content for good. A box of 100 by 100 at the
        // corner has its centre at (50, -50), and that is where it ends.
        Assert.Equal((new Vector2(50, -50), 1f, true, 0f),
            (content.AnchoredPosition, group.Alpha, group.Interactable, reveal.RemainingOpenDuration));
    }

    [Fact]
    public void A_dialog_opened_step_by_step_leaves_out_what_it_is_told_to()
    {
        using var game = new TestGame();
        SceneObject panel = NewPanel();
        SceneObject frame = panel.Layer("Panel");
        // Starts flat and doubled in width. Expanding has to bring y to 1 and keep the x of 2,
        // which would be lost if the scale were simply set to one.
        frame.LocalScale = new Vector2(2, 0);
        (SceneObject shown, SceneObject left) = (frame.Layer("shown"), frame.Layer("left"));
        PanelOpenPresentationAnimator opener = panel.Add<PanelOpenPresentationAnimator>();
        game.Await(opener.PlayPanelExpandAsync());
        game.Await(opener.FadeContentInAsync(left));
        Assert.Equal(new Vector2(2, 1), frame.LocalScale);
        // The test adds no groups itself, so the opener supplies them. The layer passed as an
        // exception stays at alpha 0, for its caller to show.
        Assert.Equal(
            (1f, false, 0f), (shown.Get<CanvasGroup>()!.Alpha, shown.Get<CanvasGroup>()!.BlocksPointer, left.Get<CanvasGroup>()!.Alpha));
        Task again = opener.FadeContentInAsync();
        panel.Active = false;
        Assert.True(again.IsCompleted);
    }

    [Fact]
    public void New_entries_wait_for_the_panel_and_for_their_turn()
    {
        using var game = new TestGame();
        SceneObject panel = NewPanel();
        panel.Add<PanelOpenInRevealAnimator>();
        // The list also holds a null and an entry with an empty id, which the cascade has to
        // accept without failing.
        NewEntryReveal.PlayCascade(Scope,
            [null, NewEntryReveal.PrepareMaterialize("", Slot(panel)), NewEntryReveal.PrepareMaterialize("7", Slot(panel))]);
        game.Until(() => CommonMapDataApi.HasKey("NewEntryRevealV2_CatalogDisc_7_Seen"));
        // The entry is marked as seen after 0.95 + 0.24 + 0.28 = 1.47 seconds, so the mark is set
        // neither at the start nor while the panel is still opening.
        Assert.Equal(0.95f + 0.24f + 0.28f, Time.UnscaledNow, 0.03f);
    }

    [Theory]
    [InlineData("hidden", true)]
    [InlineData("prepared again", true)]
    [InlineData("destroyed", false)]
    public void An_entry_is_seen_only_when_its_reveal_has_played_to_the_end(string interruption, bool isSeen)
    {
        using var game = new TestGame();
        SceneObject panel = NewPanel();
        RectNode slot = Slot(panel);
        bool isLocked = false;
        Reveal();
        game.Step(20);
        switch (interruption)
        {
            case "hidden":
                panel.Active = false;
                // As many steps as the final wait, which is enough to finish a reveal. The entry
                // is still unseen afterwards, so a hidden panel does not play on.
                game.Step(60);
                panel.Active = true;
                break;
            case "prepared again": Reveal(); break;
            case "destroyed": panel.DestroyNow(); break;
        }
        Assert.True(NewEntrySeenStore.IsUnseen(Scope, "7"));
        // Where the reveal can still go on, the lock is held; once the panel is destroyed it is
        // open, so nothing stays locked by a reveal that can't finish.
        Assert.Equal(isSeen, isLocked);
        game.Step(60);
        Assert.Equal((isSeen, false), (!NewEntrySeenStore.IsUnseen(Scope, "7"), isLocked));
        // The slot is not looked at after its panel was destroyed. In the other cases it is back
        // at full scale with one badge as its only child, so preparing twice leaves no remains.
        Assert.True(!isSeen || slot.Object is { LocalScale.X: 1, Children: [{ Name: NewEntryBadge.BadgeName }] });

        // The two callbacks set and clear the flag, which makes the time between them visible to
        // the test.
        void Reveal() =>
            NewEntryReveal.PlayCascade(Scope, [NewEntryReveal.PrepareSealBreak("7", slot, () => isLocked = true, () => isLocked = false)]);
    }

    [Fact]
    public void A_pool_grows_by_five_and_hands_each_object_out_once()
    {
        using var game = new TestGame();
        SceneObject panel = NewPanel();
        UIObjectPool pool = panel.Add<UIObjectPool>(one =>
            one.pools = [new(PoolTag.DropItemGold, new Template("coin", root => root.Add<RectNode>()), 1)]);
        SceneObject first = Spawn();
        pool.ReturnToPool(PoolTag.DropItemGold, first);
        // The second return has to be ignored. If the object were queued twice, the two spawns
        // below would both hand it out.
        pool.ReturnToPool(PoolTag.DropItemGold, first);
        Assert.Same(first, Spawn());
        Assert.NotSame(first, Spawn());
        // One object at the start and five more when the pool ran dry make six.
        Assert.Equal(6, panel.Children.Count);
        Assert.Null(pool.SpawnFromPool(PoolTag.None, Vector3.Zero));

        SceneObject Spawn() => pool.SpawnFromPool(PoolTag.DropItemGold, Vector3.Zero)!;
    }

    [Fact]
    public void A_trail_does_not_grow_for_ever()
    {
        using var game = new TestGame();
        SceneObject panel = NewPanel();
        UITrailDrawer trail = Slot(panel).Object.Add<UITrailDrawer>();
        // Moves twice as often as there may be segments, so old ones have to be dropped to stay at
        // the limit.
        for (int i = 0; i < 2 * UITrailDrawer.MostSegments; i++)
        {
            trail.Object.Position2 += new Vector2(10, 0);
            game.Step();
        }
        Assert.Equal(UITrailDrawer.MostSegments, trail.SegmentCount);
    }

    private static RectNode Slot(SceneObject panel) => panel.Box("slot", 0, 0, 100, 100).Rect!;

    /// <summary>
    /// The panel is a layer below the canvas, so a test can hide or destroy it and leave the canvas
    /// in place.
    /// </summary>
    private static SceneObject NewPanel() => new SceneObject("canvas").Add<Canvas>().Object.Layer("panel");
}
