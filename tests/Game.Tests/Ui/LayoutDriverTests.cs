/*
 * Checks the components that size and place things on a canvas. The tests build a small scene in
 * code, change a width, a parent or a text, and read the resulting rectangles. Where a component
 * does its work during a step, the game has to be stepped between the change and the check.
 */
namespace Game.Tests.Ui;

public sealed class LayoutDriverTests
{
    /// <summary>
    /// Four cells and three gaps fill the width, a cell being twelve gaps wide, which makes 51
    /// gaps: 1080 / 51 = 21.176, and the cell is 254.118. At 1400 the cell stops at 320, and half
    /// of the 37.6 left over becomes padding, 19. With a threshold, widths just above 1020 keep 240
    /// and 20; the rest is halved and rounded to even, so 1021 gives 0 and 1023 gives 2. The
    /// narrower 1003 still shrinks.
    /// </summary>
    [Theory]
    [InlineData(1080, 0, 254.118f, 21.176f, 0)]
    [InlineData(1400, 0, 320, 27.451f, 19)]
    [InlineData(510, 0, 120, 10, 0)]
    [InlineData(1040, 0.05f, 240, 20, 10)]
    [InlineData(1021, 0.05f, 240, 20, 0)]
    [InlineData(1023, 0.05f, 240, 20, 2)]
    [InlineData(1003, 0.05f, 236, 19.667f, 0)]
    public void A_grid_fills_its_parent_as_soon_as_that_has_a_width(float width, float threshold, float cell, float gap, int padding)
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        // The parent has no width during the first steps, so the grid must not settle on what it
        // finds then.
        SceneObject parent = canvas.Box("parent", 0, 0, 0, 500);
        GridLayout grid = parent.Box("grid", 0, 0, 100, 100).Add<GridLayout>(one =>
            (one.Constraint, one.ConstraintCount) = (GridConstraint.FixedColumnCount, 4));
        grid.Object.Add<ResponsiveGridLayoutDriver>(driver => driver.nearDesignScaleThreshold = threshold);
        game.Step(2);
        parent.Rect!.Width = width;
        game.Step();
        Assert.Equal(cell, grid.CellSize.Y, 0.01f);
        Assert.Equal(gap, grid.Spacing.X, 0.01f);
        Assert.Equal(new Padding(padding, padding, 0, 0), grid.Padding);
    }

    /// <summary>
    /// The first two rows hit the upper and the lower bound, the latter even wider than the parent.
    /// In the third, min is above max, and 1120 lies between them, so the bounds work in either
    /// order.
    /// </summary>
    [Theory]
    [InlineData(1400, 1060, 1180, 1180)]
    [InlineData(1000, 1060, 1180, 1060)]
    [InlineData(1240, 1200, 1000, 1120)]
    public void A_clamped_width_follows_a_new_parent(float parentWidth, float min, float max, float expected)
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        SceneObject box = canvas.Box("box", 0, 0, 10, 10);
        box.Add<ClampWidthToParent>(clamp =>
        {
            clamp.minWidth = min;
            clamp.maxWidth = max;
        });
        // Lets the component start under the canvas, so that the new parent comes as a change.
        game.Step();
        box.SetParent(canvas.Box("parent", 0, 0, parentWidth, 10));
        game.Step();
        Assert.Equal(expected, box.Rect!.Width);
    }

    /// <summary>
    /// Cells are 80 wide with gaps of 8: five take 5 * 80 + 4 * 8 = 432. A second row adds 80 and a
    /// gap of 4, which gives 164.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 432, 80)]
    [InlineData(6, 4, 344, 164)]
    [InlineData(7, 4, 344, 164)]
    [InlineData(10, 6, 520, 164)]
    public void A_staggered_grid_has_the_longer_row_on_top(int count, int inFirstRow, float width, float height)
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        SceneObject grid = canvas.Box("grid", 0, 0, 600, 300).Add<StaggeredGridLayout>().Object;
        RectNode[] cells = [.. Enumerable.Range(0, count).Select(_ => grid.Layer("cell").Rect!)];
        game.Step();
        Assert.Equal(inFirstRow, cells.Count(cell => cell.AnchoredPosition.Y == -40));
        Assert.Equal(
            (width, height), (grid.Rect!.GetLayoutSize(Axis.Horizontal).Preferred, grid.Rect.GetLayoutSize(Axis.Vertical).Preferred));
        // The lower row starts half a step of 44 further right, at 40 + 44 = 84. With five cells
        // there is no second row, and nothing is checked.
        Assert.All(cells.Skip(inFirstRow).Take(1), cell => Assert.Equal(new Vector2(84, -124), cell.AnchoredPosition));
    }

    [Fact]
    public void A_capped_label_grows_again_after_a_short_text()
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        Label label = canvas.Box("label", 0, 0, 0, 0).Add<Label>(one => one.Text = "短");
        label.Object.Add<LayoutElement>();
        label.Object.Add<TMPMaxSizePreferredDriver>();
        Assert.Equal(36, label.Rect.Width, 1f);
        // In one line, forty signs of 36 would need 1440; the label must grow from its short
        // width, but only to its cap.
        label.Text = new string('长', 40);
        game.Step(3);
        Assert.Equal(new Vector2(180, 112), label.Rect.Size);
    }

    /// <summary>
    /// The small box is centred on x and y. Row one puts the popup above it: 1000 - 50 - 20 - 150 =
    /// 780. In row two that would leave the screen, so it goes below, 100 + 50 + 20 + 150 = 320,
    /// and moves right until its left edge is at 0. Row three fits on neither side and goes below,
    /// where there is more room.
    /// </summary>
    [Theory]
    [InlineData(600, 1000, 400, 300, 600, 780)]
    [InlineData(20, 100, 400, 300, 200, 320)]
    [InlineData(600, 1000, 1400, 2400, 500, 2270)]
    public void A_popup_goes_where_most_of_it_is_seen_on_a_camera_canvas_too(
        float x, float y, float width, float height, float atX, float atY)
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        new SceneObject("camera") { Tag = Camera.MainTag }.Add<Camera>();
        canvas.Add<GetMainCamera>();
        game.Step();
        RectNode large = canvas.Box("large", 0, 0, width, height).Rect!;
        RectNode small = canvas.Box("small", x - 50, y - 50, 100, 100).Rect!;
        canvas.Add<AdaptiveUIPosition>(one =>
        {
            one.smallUI = small;
            one.largeUI = large;
            one.verticalDistancePadding = 20;
        }).InitPosition();
        Assert.InRange(Vector2.Distance(new Vector2(atX, -atY), large.AnchoredPosition), 0, 0.1f);
    }

    [Fact]
    public void A_canvas_finds_a_camera_that_comes_late()
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        canvas.Add<GetMainCamera>();
        game.Step(180);
        Camera camera = new SceneObject("untagged").Add<Camera>();
        // The camera has no main tag and comes after 180 steps, so the search must go on and must
        // not depend on the tag.
        game.Until(() => canvas.Get<Canvas>()!.Camera == camera, 0.6f);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(6, true)]
    public void A_list_scrolls_only_while_its_content_does_not_fit(float excess, bool scrolls)
    {
        using var game = new TestGame();
        SceneObject canvas = NewCanvas();
        ScrollView list = ScrollView.Build(canvas.Box("list", 0, 0, 500, 500));
        LayoutElement room = list.Content.Object.Add<LayoutElement>(one => one.PreferredHeight = 2000);
        list.Object.Add<ScrollRectController>(one => one.isVertical = true);
        // The list is moved while its content is 2000 high. When that shrinks to 503 or 506 in a
        // window of 500, the old offset has to come back to the excess at most; an excess of 3 is
        // still too small to scroll.
        list.VerticalPosition = 0;
        room.PreferredHeight = 500 + excess;
        Layout.RebuildAll();
        game.Step(60);
        Assert.Equal(scrolls, list.Vertical);
        Assert.InRange(list.Content.AnchoredPosition.Y, -0.1f, excess + 0.1f);
    }

    private static SceneObject NewCanvas() => new SceneObject("canvas").Add<Canvas>().Object;
}
