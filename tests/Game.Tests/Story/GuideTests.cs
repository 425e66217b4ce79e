/*
 * Checks what guides a player through a lesson: where the card is placed, which GuideTarget an id
 * leads to, which renderer frames it, what the highlight mask shows, and how the narrative panel
 * passes from line to line. The card placement is plain arithmetic and needs no game. The other
 * tests first create a TestGame or ScreenGame and step it wherever a result takes frames to
 * appear.
 */
namespace Game.Tests.Story;

public sealed class GuideTests
{
    /// <summary>
    /// The card is 300 high and the gap 24. With no placement it goes above the focus, 500 + 200 +
    /// 24 = 724, unless it would leave the screen: 1700 + 200 + 24 + 300 passes 2000, so it goes
    /// below, 1700 - 24 - 300 = 1376. A named side is kept and only clamped: " TOP" gives 2000 -
    /// 300 = 1700. The centre is (2000 - 300) / 2 = 850.
    /// </summary>
    [Theory]
    [InlineData(null, 500, 200, 724)]
    [InlineData(null, 1700, 200, 1376)]
    [InlineData(null, 250, 1300, 1574)]
    [InlineData(" TOP", 1700, 200, 1700)]
    [InlineData("bottom", 500, 200, 176)]
    [InlineData("center", 500, 200, 850)]
    public void The_card_keeps_clear_of_its_focus_and_inside_the_screen(string? placement, float focusY, float focusHeight, float cardY)
    {
        var focus = new Rect(800, focusY, 100, focusHeight);
        var screen = new Rect(0, 0, 1000, 2000);

        Rect card = GuideCardPlacement.Place(GuideCardPlacement.Parse(placement), focus, new Vector2(900, 300), screen, gap: 24);

        // The x of 50 centres the 900 wide card on the 1000 wide screen, although the focus lies
        // far to the right.
        Assert.Equal(new Rect(50, cardY, 900, 300), card);
    }

    [Fact]
    public void An_id_leads_to_the_first_target_that_is_still_shown()
    {
        using var game = new TestGame();
        SceneObject[] hosts = [new("hidden"), new("gone"), new("shown"), new("later")];
        GuideTarget?[] targets = [.. hosts.Select(host => GuideTarget.Attach(host, "Thing"))];

        // The targets are attached while all hosts are shown, so an inactive host and a destroyed
        // one both have to be passed over at the time of the search.
        hosts[0].Active = false;
        hosts[1].Destroy();

        Assert.Same(targets[2], GuideTarget.Find("Thing"));
        // AttachOnly gives back the target that the host already has and takes the id from the
        // others, so FindAll no longer lists the third host, which is still shown.
        Assert.Same(targets[3], GuideTarget.AttachOnly(hosts[3], "Thing"));
        Assert.Same(targets[3], Assert.Single(GuideTarget.FindAll("Thing")));
    }

    /// <summary>
    /// The pictures are nested as small/large/deep beneath the host, beside a point of scale 0 that
    /// comes first but does not count as valid. A bare name is found at any depth, while a path
    /// starts at the host's own children: "large/deep" fails because large lies under small, and
    /// the star stands for that level.
    /// </summary>
    [Theory]
    [InlineData("", MultiMatchStrategy.FirstValid, "small")]
    [InlineData("", MultiMatchStrategy.Largest, "large")]
    [InlineData("deep", MultiMatchStrategy.Largest, "deep")]
    [InlineData("large/deep", MultiMatchStrategy.FirstValid, null)]
    [InlineData("*/large/deep", MultiMatchStrategy.FirstValid, "deep")]
    public void A_target_is_framed_by_the_renderer_that_it_asks_for(string child, MultiMatchStrategy strategy, string? expected)
    {
        using var game = new TestGame();
        var host = new SceneObject("host");
        Picture(host, "point", 0);
        Picture(Picture(Picture(host, "small", 1), "large", 5), "deep", 0.5f);
        GuideTarget target = GuideTarget.Attach(host, "Thing", strategy: strategy)!;
        target.boundsChildName = child;

        Assert.Equal(expected, target.GetRenderer() is { } found ? found.Name : null);
    }

    [Fact]
    public void A_delayed_search_finds_the_picture_that_came_meanwhile()
    {
        using var game = new TestGame();
        var host = new SceneObject("host");
        Picture(host, "small", 1);
        GuideTarget target = GuideTarget.Attach(host, "Thing", strategy: MultiMatchStrategy.Largest)!;
        Assert.Equal("small", target.GetRenderer()!.Name);
        string? found = null;

        // The first picture has already been looked up above, so an answer that was kept, or one
        // taken at the start of the wait, would still be "small". The large picture must arrive
        // before the half second is over.
        Routine search = target.StartRoutine(target.GetRendererDelayed(0.5f, renderer => found = renderer!.Name));
        game.Step(10);
        Picture(host, "large", 5);
        game.Await(search.Completion);

        Assert.Equal("large", found);
    }

    [Fact]
    public void A_hole_given_in_screen_points_has_no_margin_and_outlasts_the_second_hole()
    {
        using var game = new ScreenGame();
        GuideHighlightMask mask = GuideHighlightMask.AddTo(ScreenGame.Page);
        // The rectangle is given by its centre: 300 - 200 / 2 = 200 and 500 - 100 / 2 = 450, with
        // the size unchanged.
        mask.SetTargetScreenRect(new Vector2(300, 500), new Vector2(200, 100), GuideHighlightShape.Circle);
        mask.SetSecondTarget(ScreenGame.Page.Box("Other", (0, 0, 50, 50)).Rect, GuideHighlightShape.Circle, 0);
        Assert.NotNull(mask.SecondHole);

        mask.ClearSecondHighlight();
        game.Step();

        Assert.Equal(new Rect(200, 450, 200, 100), mask.FirstHole);
        Assert.Null(mask.SecondHole);
    }

    [Theory]
    [InlineData("能量见底，就歇一回合：槽里什么都别放，直接出手，让手里的刻印把能量攒回来。")]
    [InlineData("捡到一件道具。背包只有3格：点一下它会滑开，再点就能使用。按住看说明。")]
    public void A_line_without_a_stranded_end_has_no_stump_in_its_middle(string line)
    {
        using var game = new ScreenGame();
        Label label = GuideCard.AddTo(ScreenGame.Page).text;

        label.Text = SpeechPanel.WithoutStrandedEnd(label, line);

        Assert.Equal(3, label.Lines.Length);
        // Counts characters per line. The lower bound of 7 applies to each of the three lines, so
        // mending the last one must not leave a short one before it.
        Assert.All(label.Lines.ToArray(), part => Assert.InRange(part.End - part.Start, 7, 18));
    }

    [Fact]
    public void Plain_texts_are_told_in_turn_and_an_empty_one_is_not_passed_over()
    {
        using var game = new ScreenGame();
        game.Await(ScreenGame.Panels.OpenPanelWithOverlayCanvas(UniversalUIPanels.narrativeDetailPanel));
        NarrativeDetailPanel panel = NarrativeDetailPanel.Instance!;
        panel.PlayText("很久以前");
        panel.PlayText("");

        game.Until(() => Tells("很久以前"));
        // Stops as soon as the first text is gone, so that no further tap can carry the panel past
        // the empty one, which is shown as "(empty dialogue)".
        for (int tap = 0; tap < 4 && Tells("很久以前"); tap++)
        {
            game.Pass(1);
            game.Tap(panel);
        }
        game.Until(() => Tells("(empty dialogue)"));

        static bool Tells(string text) => ScreenGame.All<NarrationPage>().Exists(page => page.text.Text == text);
    }

    /// <summary>
    /// A way of 300 is a drag and leaves the line waiting; a way of 20 still counts as a tap and
    /// moves on. The panel may be destroyed once its only line is over, so the check accepts that
    /// as no longer waiting.
    /// </summary>
    [Theory]
    [InlineData(300, true)]
    [InlineData(20, false)]
    public void A_drag_passes_no_line_by_but_a_tap_may_slip(float way, bool staysWaiting)
    {
        using var game = new ScreenGame();
        game.Await(ScreenGame.Panels.OpenPanelWithOverlayCanvas(UniversalUIPanels.narrativeDetailPanel));
        NarrativeDetailPanel panel = NarrativeDetailPanel.Instance!;
        panel.PlayText("很久以前");
        game.Until(() => panel.IsWaitingForTap);

        game.Finger.Drag(new Vector2(300, 300), new Vector2(300 + way, 300));
        game.Until(() => !game.Finger.IsBusy);
        game.Step(3);

        Assert.Equal(staysWaiting, panel is { IsDestroyed: false, IsWaitingForTap: true });
    }

    [Fact]
    public void The_veil_takes_the_colour_that_it_is_given()
    {
        using var game = new ScreenGame();
        GuideHighlightMask mask = GuideHighlightMask.AddTo(ScreenGame.Page);

        mask.SetMaskColor(Palette.Gold);
        game.Step();

        Assert.Equal(Palette.Gold, mask.Object.Get<HollowMask>()!.Color);
    }

    /// <summary>
    /// Returns the new object, so that calls can be nested to build a chain of parents. The scale
    /// sets how large the picture counts, and 0 makes one without any extent.
    /// </summary>
    private static SceneObject Picture(SceneObject parent, string name, float scale) =>
        new SceneObject(name, parent) { LocalScale = new Vector2(scale) }.Show(Sprite.White, order: 0).Object;
}
