/*
 * Checks the messages that UiPresentTool lays over the screen: toasts, banners, floating texts,
 * popups, achievements and the progress sign. A test shows some of them, lets time pass and looks
 * at what is left in the scene, mostly through All and Strips. Places, canvases and templates are
 * shared between messages, so several tests also check that these are given back. Stall holds a
 * template's loading open, to test requests that arrive meanwhile.
 */
using static Game.Tests.Fixtures.ScreenGame;

namespace Game.Tests.Ui;

public sealed class MessageTests
{
    private static readonly List<DialogContent> warning = [new() { dialogContent = "小心" }];

    /// <summary>
    /// Gives the text of each strip and its distance from the top, which holds only on a screen
    /// 2670 high, as screen Y grows upwards. It is evaluated afresh on each use, so it shows the
    /// present state.
    /// </summary>
    private static IEnumerable<(string Text, float Y)> Strips =>
        All<BossDialogPanelCtrl>().Select(strip => (strip.dialog.Text, MathF.Round(2670 - strip.Object.ToScreen().Y)));

    [Fact]
    public void Toasts_stack_merge_and_take_a_freed_place_again()
    {
        using var game = new ScreenGame();
        UiPresentTool.showSystemToast("甲", 1);
        UiPresentTool.showSystemToast("乙");
        UiPresentTool.showSystemToast("乙");
        UiPresentTool.showSystemToast("  ");
        UiPresentTool.showIntentBanner("乙", 1, 0);
        // The second toast stands 86 above the first, its repetition merges with it and the blank
        // one is dropped. The banner with the same text stays separate, since it is no toast.
        Assert.Equal([("甲", 622), ("乙", 536), ("乙", 1180)], Strips);

        game.Pass(1.2f);
        // The first toast lasted one second, so its place at 622 is free again, while the second
        // still stands.
        UiPresentTool.showSystemToast("丙");
        Assert.Contains(("丙", 622), Strips);
        Assert.Equal(2, All<CanvasWrapper>().Count);
    }

    [Fact]
    public void A_repeated_message_is_seen_for_as_long_as_a_new_one()
    {
        using var game = new ScreenGame();
        // Each repetition starts the second anew: the strip is still there after 2.1 seconds, and
        // gone 1.1 seconds after the last tap.
        for (int tap = 0; tap < 3; tap++)
        {
            UiPresentTool.showSystemToast("甲", 1);
            game.Pass(0.7f);
            Assert.Equal(["甲"], Strips.Select(strip => strip.Text));
        }

        game.Pass(0.4f);
        Assert.Empty(Strips);

        UiPresentTool.showSystemToast("甲", 1);
        // Takes the strip away behind the tool's back; the next toast must neither merge with the
        // dead one nor avoid its place.
        All<CanvasWrapper>().ForEach(canvas => canvas.Object.DestroyNow());
        UiPresentTool.showSystemToast("甲", 1);
        Assert.Equal([("甲", 622)], Strips);
    }

    [Fact]
    public void A_toast_can_be_read_at_the_highest_speed()
    {
        using var game = new ScreenGame();
        Time.Scale = SettingsUIPanelCtrl.ANIM_SPEED_LEVELS[^1];
        UiPresentTool.showSystemToast("甲");
        game.Pass(1.4f);
        Assert.Equal(["甲"], Strips.Select(strip => strip.Text));
        game.Pass(0.4f);
        Assert.Empty(Strips);
    }

    [Fact]
    public void Messages_do_not_hang_over_a_panel_that_halts_play_and_can_come_again()
    {
        using var game = new ScreenGame();
        UiPresentTool.showSystemToast("甲", 1);
        UiPresentTool.showFloatingPopup(Page, "乙", topMost: true);
        UiPresentTool.showAchievementToast("丙", "", duration: 0.2f);
        // With game time halted, the messages can only end if they run on real time.
        Time.Scale = 0;

        game.Pass(1.5f);
        Assert.Empty(All<CanvasWrapper>());
        UiPresentTool.showSystemToast("甲", 1);
        Assert.Equal([("甲", 622)], Strips);
    }

    [Fact]
    public void Lines_shown_together_read_from_the_top()
    {
        using var game = new ScreenGame();
        UiPresentTool.showStatementBanners(["a", " ", "b", null, "c"], 1, 0, verticalSpacing: 40);

        // Blank and null lines take up no place. The last line stands at 1180 and the others are
        // stacked upwards from it, 40 apart.
        Assert.Equal([("a", 1100), ("b", 1140), ("c", 1180)], Strips);
    }

    [Theory]
    [InlineData(0, 0.4f)]
    [InlineData(1.2f, 0)]
    public void What_an_enemy_foretells_covers_no_line_above_or_below_it(float after, float before)
    {
        using var game = new ScreenGame();
        UiPresentTool.showStatementBanner("挣破一层锁链", 3, 0);
        game.Pass(after);
        UiPresentTool.showIntentBanner(EnemyDialogStaticConfig.GetTemplateWithPrediction("双重攻击", EnemyDialogImageType.Attack, 12), 3);
        game.Pass(before);
        UiPresentTool.showIntentBanner("双重攻击", 3, 0);
        // The overlap is checked again and again until the foretelling is gone, so strips that
        // move or come later are covered too.
        game.Until(() =>
        {
            Assert.DoesNotContain(All<BossDialogPanelCtrl>(), line => line.Object.Rect!.ScreenRect().Overlaps(Foretold()));
            return All<OneLineMixDialogCtrl>().Count == 0;
        });

        static Rect Foretold() => All<OneLineMixDialogCtrl>().Select(strip => strip.Object.Rect!.ScreenRect()).FirstOrDefault();
    }

    /// <summary>
    /// Half a second against two gives 500 whichever comes first. Negative, endless and undefined
    /// times give 0, and so does 0.0004 seconds, which is less than a millisecond.
    /// </summary>
    [Theory]
    [InlineData(2, 0.5f, 500)]
    [InlineData(0.5f, 2, 500)]
    [InlineData(-1, 5, 0)]
    [InlineData(0.0004f, 5, 0)]
    [InlineData(float.PositiveInfinity, float.PositiveInfinity, 0)]
    [InlineData(float.NaN, 1, 0)]
    public void The_caller_is_held_for_the_shorter_time(float second, float awaitSecond, int milliseconds) =>
        Assert.Equal(milliseconds, UiPresentTool.ResolveAwaitMillis(second, awaitSecond));

    [Fact]
    public void Without_a_screen_nothing_fails_and_the_waits_are_kept()
    {
        using var game = new TestGame();
        Task banner = UiPresentTool.showIntentBanner("甲", 2, 0.5f);
        UiPresentTool.showError("错误", "1");
        UiPresentTool.showFloatingPopup(new SceneObject(), "甲");
        game.Step(24);
        // The shorter time, 0.5 seconds, holds the caller even though nothing is shown: still
        // waiting after 24 steps, done at most 0.2 seconds later.
        Assert.False(banner.IsCompleted);

        game.Await(banner, seconds: 0.2f);
    }

    [Fact]
    public void Achievements_come_one_after_the_other()
    {
        using var game = new ScreenGame();
        // A negative duration must not block the queue or upset its timing: the second message is
        // up at 2.4 seconds and the third at 2.9.
        UiPresentTool.showAchievementToast("零", "", duration: -5);
        UiPresentTool.showAchievementToast("一", "");
        UiPresentTool.showAchievementToast("二", "");

        game.Pass(2.4f);
        Assert.Equal(["一"], All<AchievementToast>().Select(toast => toast._titleText.Text));
        game.Pass(0.5f);
        Assert.Equal(["二"], All<AchievementToast>().Select(toast => toast._titleText.Text));
    }

    [Theory]
    [InlineData(3, 0)]
    [InlineData(1, 3)]
    public void An_achievement_waits_for_the_last_also_when_the_speed_changes(float before, float after)
    {
        using var game = new ScreenGame();
        Time.Scale = before;
        UiPresentTool.showAchievementToast("一", "");
        UiPresentTool.showAchievementToast("二", "");
        game.Pass(0.1f);

        Time.Scale = after;
        game.Until(() =>
        {
            // A waiting toast may already exist, so only those with some alpha count as seen.
            Assert.InRange(All<AchievementToast>().Count(toast => toast._fadeGroup.Alpha > 0), 0, 1);
            return All<AchievementToast>() is [{ _titleText.Text: "二" }];
        });
    }

    [Fact]
    public void A_banner_of_plain_values_keeps_words_and_pictures_in_their_order()
    {
        using var game = new ScreenGame();
        OneLineMixDialogCtrl banner = Templates.Create(UniversalUIPanels.oneLineMixDialog, Page)!.Get<OneLineMixDialogCtrl>()!;
        banner.SetDialog(["小心", Sprites.Get("intent/attack"), 7, null, "来了"]);
        // The number and the null leave no part behind, and the picture stays between the words.
        Assert.Equal(
            ["小心", "picture", "来了"], banner.Object.Children.Select(part => part.Get<Label>() is { } words ? words.Text : "picture"));
    }

    [Fact]
    public void A_lettering_copied_from_a_label_is_the_one_it_was_set_in()
    {
        using var game = new ScreenGame();
        Lettering lettering = Lettering.Title.Right.FromTop.OnOneLine;
        Assert.Equal(lettering, Lettering.CopyFrom(Page.Label("Title", Zone.Whole, lettering)));
    }

    [Fact]
    public void A_banner_that_fails_does_not_hold_up_the_next()
    {
        using var game = new ScreenGame();
        // The cast picks the overload that takes a list; the null then makes this banner fail
        // inside the tool, which logs it.
        UiPresentTool.showIntentBanner((List<DialogContent>)null!, 1);
        UiPresentTool.showIntentBanner(warning, 1);
        UiPresentTool.showIntentBanner(warning, 1);

        game.Pass(1.2f);
        // The two good banners are equal and still come one after the other: the second is missing
        // at 1.2 seconds and there at 1.35.
        Assert.Single(All<OneLineMixDialogCtrl>());
        game.Pass(0.15f);
        Assert.Equal(2, All<OneLineMixDialogCtrl>().Count);
        game.Pass(2);
        Assert.Empty(All<CanvasWrapper>());
        game.AssertLoggedError("Failed to show banner");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Of_popups_that_are_still_loading_only_the_last_wanted_appears(bool isClosedMeanwhile)
    {
        using var game = new ScreenGame();
        TaskCompletionSource load = ReplacePopupTemplate(Assets.Get<Template>(ShowInfoPanelCtrl.Address)!);
        UiPresentTool.showInformationDialog(Info("一"));
        UiPresentTool.showInformationDialog(Info("二"));
        Assert.Empty(All<ShowInfoPanelCtrl>());
        if (isClosedMeanwhile)
            UiPresentTool.closeInformationDialog();

        // Both requests wait on this one load. When it ends, the first must see that it is
        // outdated, and after a close the second must too.
        load.SetResult();
        game.Step(2);

        Assert.Equal(isClosedMeanwhile ? [] : ["二"], All<InfoPanelElementCtrl>().Select(card => card.nameText.Text));
    }

    [Fact]
    public void A_popup_that_cannot_be_filled_does_not_stay()
    {
        using var game = new ScreenGame();
        // This template lacks the component that the popup needs. The load is released at once, so
        // the failure comes while filling, and the page must be left empty.
        ReplacePopupTemplate(new Template(ShowInfoPanelCtrl.Address, root => root.AsPage())).SetResult();
        UiPresentTool.showInformationDialog(Info("一"));
        game.Step(2);

        Assert.Empty(Page.Children);
        game.AssertLoggedError("ShowInfoPanelCtrl component not found on ShowInfoPanel!");
    }

    [Theory]
    [InlineData(1200, 2670)]
    [InlineData(1600, 900)]
    public void A_floating_text_keeps_between_the_bars_and_outlives_its_target(int width, int height)
    {
        using var game = new ScreenGame();
        App.Current.Screen.Resize(width, height);
        game.Step();
        SceneObject target = Page.Box("Target", Zone.Around(1190, 1000, 20, 20));
        // Read before the target is destroyed, as the popup has to keep its place without it.
        float y = target.ToScreen().Y;
        UiPresentTool.showFloatingPopup(target, "一句很长很长的话");
        target.Destroy();

        Rect popup = Assert.Single(All<FloatingPopupCtrl>()).Object.Rect!.ScreenRect();
        // Uses 0.6 of the width where half would reach the edge, so a tenth of the width is kept
        // as a margin.
        Assert.InRange(popup.Center.X + popup.Width * 0.6f, width / 2f, GameScreen.ViewportPixels.Right);
        // Turns pixels into units of a screen 2670 high, so that one range fits both sizes.
        Assert.InRange((popup.Center.Y - y) * 2670 / height, 50, 56);
        game.Pass(1.3f);
        Assert.Equal(0, Held("LowestCanvas"));
    }

    [Fact]
    public void Thousands_of_floating_texts_leave_no_line_in_the_log_and_no_growing_ledger()
    {
        using var game = new ScreenGame();
        // Opened before the lines are counted, and left open: it is the one hold on the highest
        // canvas that remains at the end.
        Panels.OpenDialogWithHighestCanvas(FloatingPopupCtrl.Address);
        game.Pass(0.5f);
        int lines = game.Lines.Count;

        for (int turn = 0; turn < 100; turn++)
        {
            for (int i = 0; i < 50; i++)
                UiPresentTool.showFloatingPopup(Page, "+1", duration: 0.1f);
            game.Step(6, seconds: 0.1f);
        }

        Assert.Equal(lines, game.Lines.Count);
        // 5000 texts were shown, more than the 4096 records allowed, so old records must have been
        // dropped.
        Assert.InRange(ResourceLifetimeRegistry.Records.Count, 1, 4096);
        Assert.Equal((1, 0), (Held("HighestCanvas"), Held("LowestCanvas")));
    }

    [Fact]
    public void There_is_one_progress_sign_which_begins_again()
    {
        using var game = new ScreenGame();
        TaskCompletionSource load = Stall(UniversalUIPanels.dungeonProgressRecorder);
        // Both calls come while the template is loading and must end in one sign with the later
        // text.
        DungeonProgressRecorderCtrl.ShowOrRefreshAsync("", "一");
        DungeonProgressRecorderCtrl.ShowOrRefreshAsync("", "二");
        load.SetResult();
        Time.Scale = 0;
        game.Pass(2.1f);
        Assert.Equal("二", Assert.Single(All<DungeonProgressRecorderCtrl>()).progressText.Text);

        // The sign is already 2.1 seconds old. It is still there 2.1 seconds later, so the new
        // text has started its time again; after 2.5 it is gone.
        DungeonProgressRecorderCtrl.ShowOrRefreshAsync("", "三");
        game.Pass(2.1f);
        Assert.Equal("三", Assert.Single(All<DungeonProgressRecorderCtrl>()).progressText.Text);
        game.Pass(0.4f);
        Assert.Empty(All<DungeonProgressRecorderCtrl>());
        Assert.Equal(0, Held(UniversalUIPanels.dungeonProgressRecorder));
    }

    private static ObjectInfoData Info(string name) => new(name, null, "说明", new Vector2(600, 600), 100);

    /// <summary>
    /// Puts the template in place and holds its loading open; no popup appears until the caller
    /// completes the returned source.
    /// </summary>
    private static TaskCompletionSource ReplacePopupTemplate(Template template)
    {
        Assets.Put(ShowInfoPanelCtrl.Address, template);
        return Stall(ShowInfoPanelCtrl.Address);
    }
}
