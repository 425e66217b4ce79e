/*
 * Checks where layout groups, fitters and nested rectangles put their children, and when a change
 * takes effect. Most tests build a canvas, a box and children with wished sizes, step one frame so
 * that the layout runs, and compare the resulting rectangles; a forced rebuild does the same
 * without a frame. Child supplies elements whose real and preferred sizes agree at first. Top and
 * Place turn engine positions, where y grows upwards, into distances from the parent's upper left
 * corner, which the expected numbers use.
 */
namespace Engine.Tests.Interface;

/// <summary>
/// In the padded row of Boxes the children and the gap take 100 + 10 + 60 = 170. The right padding
/// of 40 puts their end at 360 and so their start at 190. Between the paddings of 6 and 10 the
/// middle lies at 98, which gives the tops 98 - 25 = 73 and 98 - 40 = 58.
/// </summary>
public sealed class LayoutTests
{
    /// <summary>
    /// Where a box of 400 x 200 puts children that ask for 100 x 50 and 60 x 80: x, y, width and height from its upper left corner.
    /// </summary>
    public static TheoryData<string, Action<SceneObject>, string> Boxes => new()
    {
        { "a row only places", box => box.Add<HorizontalLayout>(), "0,0,100,50 100,0,60,80" },
        {
            "spacing, padding and alignment",
            box => box.Add<HorizontalLayout>(
                row => (row.Spacing, row.Padding, row.ChildAlignment) = (10, new Padding(20, 40, 6, 10), Alignment.MiddleRight)),
            "190,73,100,50 300,58,60,80"
        },
        {
            "a controlled row gives the asked sizes",
            box => box.Add<HorizontalLayout>(row => row.ControlsWidth = row.ControlsHeight = true),
            "0,0,100,50 100,0,60,80"
        },
        {
            "expansion shares what is left over",
            box => box.Add<HorizontalLayout>(row => row.ControlsWidth = row.ExpandsWidth = row.ControlsHeight = row.ExpandsHeight = true),
            "0,0,220,200 220,0,180,200"
        },
        {
            "expansion without control aligns within the cells",
            box => box.Add<HorizontalLayout>(row => (row.ExpandsWidth, row.ChildAlignment) = (true, Alignment.LowerCenter)),
            "60,150,100,50 280,120,60,80"
        },
        { "a column", box => box.Add<VerticalLayout>(column => column.Spacing = 7), "0,0,100,50 0,57,60,80" },
        {
            "a grid of two columns",
            box => box.Add<GridLayout>(
                grid => (grid.CellSize, grid.Spacing, grid.ChildAlignment) = (new Vector2(90, 40), new Vector2(10), Alignment.UpperCenter)),
            "105,0,90,40 205,0,90,40"
        },
        {
            "a grid of one column",
            box => box.Add<GridLayout>(
                grid => (grid.CellSize, grid.Constraint, grid.ConstraintCount) = (new Vector2(90, 40), GridConstraint.FixedColumnCount, 1)),
            "0,0,90,40 0,40,90,40"
        },
    };

    /// <summary>
    /// Expansion splits the 400 - 160 = 240 left over into 120 for each child, making cells of 220
    /// and 180. With control the children fill these cells; without it they keep their size and are
    /// centred in them, at (220 - 100) / 2 = 60 and 220 + (180 - 60) / 2 = 280.
    /// </summary>
    [Theory]
    [MemberData(nameof(Boxes))]
    public void Groups_place_their_children(string what, Action<SceneObject> add, string places)
    {
        using var game = new TestGame();
        SceneObject box = Canvas().Box(what, 0, 0, 400, 200);
        SceneObject first = Child(box, 100, 50);
        SceneObject second = Child(box, 60, 80);
        add(box);
        game.Step();
        // The grids ignore the wished sizes and use the cell size. Two cells of 90 with a gap of
        // 10 take 190, so centring starts them at (400 - 190) / 2 = 105.
        Assert.Equal(places, $"{Place(first)} {Place(second)}");
    }

    /// <summary>
    /// At 400 the 140 beyond the preferred 260 are shared by flexibility 1 : 0.4, as 100 and 40. At
    /// 170 there are 90 above the minimum sum of 80, half of the 180 between minimum and preferred,
    /// so each child gets half its own span: 60 + 50 and 20 + 40. At 60 both stay at their minimum
    /// and overflow the box.
    /// </summary>
    [Theory]
    [InlineData(400, 260, 140)]
    [InlineData(260, 160, 100)]
    [InlineData(170, 110, 60)]
    [InlineData(60, 60, 20)]
    public void Children_shrink_together_down_to_their_minimum(float width, float first, float second)
    {
        using var game = new TestGame();
        SceneObject box = Canvas().Box("box", 0, 0, width, 100);
        // The width of 100 given here is replaced by the preferred 160 below, because Child runs
        // this callback after its own settings.
        SceneObject a = Child(box, 100, 50, element =>
        {
            element.MinWidth = 60;
            element.PreferredWidth = 160;
            element.FlexibleWidth = 1;
        });
        SceneObject b = Child(box, 100, 50, element =>
        {
            element.MinWidth = 20;
            element.PreferredWidth = 100;
            element.FlexibleWidth = 0.4f;
        });
        box.Add<HorizontalLayout>().ControlsWidth = true;
        game.Step();
        Assert.Equal((first, second), (a.Rect!.Width, b.Rect!.Width));
    }

    /// <summary>
    /// The cases build on one another, so their order matters. A hidden or ignored child takes no
    /// room and keeps its last place: the second stays at 15 until it comes back. Once the first
    /// child has gone to the end, it follows the 30 and 40 of the others and starts at 70.
    /// </summary>
    [Fact]
    public void Whatever_changes_is_laid_out_before_the_next_frame_is_drawn()
    {
        using var game = new TestGame();
        SceneObject box = Canvas().Box("box", 0, 0, 400, 200);
        box.Add<VerticalLayout>();
        SceneObject[] children = [Child(box, 10, 10), Child(box, 10, 20), Child(box, 10, 30), Child(box, 10, 40)];
        (string What, Action Change, string Tops)[] cases =
        [
            ("at first", () => { }, "0 10 30 60"),
            ("a child grows", () => children[0].Rect!.Height = 15, "0 15 35 65"),
            ("a child hides", () => children[1].Active = false, "0 15 15 45"),
            ("a child goes to the end", () => children[0].SiblingIndex = 3, "70 15 0 30"),
            ("a child is ignored", () => children[2].Get<LayoutElement>()!.Ignored = true, "40 15 0 0"),
            ("a child is destroyed", () => children[3].Destroy(), "0 15 0 0"),
            ("a child comes back", () => children[1].Active = true, "20 0 0 0"),
        ];
        foreach ((string what, Action change, string tops) in cases)
        {
            change();
            game.Step();
            // The name of the case is part of both strings, so a failure tells which change went
            // wrong.
            Assert.Equal($"{what}: {tops}", $"{what}: {string.Join(' ', children.Select(child => Top(child)))}");
        }
    }

    [Fact]
    public void A_forced_layout_is_complete_at_once()
    {
        using var game = new TestGame();
        SceneObject popup = Canvas().Box("popup", 0, 0, 10, 10);
        popup.Add<VerticalLayout>(column =>
        {
            column.ControlsWidth = true;
            column.ControlsHeight = true;
            column.Padding = 5;
        });
        popup.Add<SizeFitter>(fitter => fitter.Horizontal = fitter.Vertical = FitMode.PreferredSize);
        SceneObject row = popup.Layer("row");
        row.Add<HorizontalLayout>(one =>
        {
            one.ControlsWidth = true;
            one.ControlsHeight = true;
            one.Spacing = 4;
        });
        Child(row, 100, 50);
        SceneObject last = Child(row, 60, 80);
        // No frame is stepped in this test, so one call has to measure the inner row, fit the
        // popup to it and place the children.
        Layout.Rebuild(popup.Rect!);
        // The row needs 100 + 4 + 60 = 164 by 80, the height of its tallest child; the padding of
        // 5 on each side makes that 174 by 90. With the last child at 10 the width becomes 124.
        Assert.Equal(new Vector2(174, 90), popup.Rect!.Size);
        Assert.Equal("104,0,60,80", Place(last));
        last.Get<LayoutElement>()!.PreferredWidth = 10;
        Layout.Rebuild(popup.Rect!);
        Assert.Equal(new Vector2(124, 90), popup.Rect!.Size);
    }

    [Fact]
    public void Layouts_inside_plain_rectangles_follow_their_size()
    {
        using var game = new TestGame();
        SceneObject outer = Canvas().Box("outer", 0, 0, 300, 100);
        // Neither layer gets a size or a layout of its own here, so a new outer width has to pass
        // through both to reach the row.
        SceneObject inner = outer.Layer("plain").Layer("inner");
        inner.Add<HorizontalLayout>(row => row.ControlsWidth = row.ExpandsWidth = true);
        SceneObject child = Child(inner, 10, 10);
        int calls = 0;
        child.Rect!.Resized += () => calls++;
        game.Step();
        Assert.Equal(300, child.Rect!.Width);
        outer.Rect!.Width = 500;
        game.Step(3);
        // The two calls are 10 to 300 and 300 to 500. The extra frames show that a settled layout
        // does not resize the child again.
        Assert.Equal((500, 2), (child.Rect!.Width, calls));
    }

    /// <summary>
    /// The parent is 300 x 400 and the child starts at 300 x 100. Fitting is limited by the width,
    /// giving 300 x 150; covering must reach the height of 400, which takes a width of 800.
    /// </summary>
    [Theory]
    [InlineData(AspectMode.WidthControlsHeight, 300, 150)]
    [InlineData(AspectMode.HeightControlsWidth, 200, 100)]
    [InlineData(AspectMode.FitInParent, 300, 150)]
    [InlineData(AspectMode.CoverParent, 800, 400)]
    public void An_aspect_fitter_keeps_the_shape(AspectMode mode, float width, float height)
    {
        using var game = new TestGame();
        SceneObject child = Canvas().Box("parent", 0, 0, 300, 400).Box("child", 0, 0, 300, 100);
        child.Add<AspectFitter>(fitter =>
        {
            fitter.Ratio = 2;
            fitter.Mode = mode;
        });
        game.Step();
        Assert.Equal(new Vector2(width, height), child.Rect!.Size);
    }

    [Fact]
    public void What_a_listener_changes_before_drawing_is_laid_out_in_the_same_frame()
    {
        using var game = new TestGame();
        SceneObject box = Canvas().Box("box", 0, 0, 400, 200);
        VerticalLayout column = box.Add<VerticalLayout>();
        SceneObject child = Child(box, 10, 10);
        Layout.BeforeDrawing += Once;
        game.Step();
        Assert.Equal(30, Top(child));

        void Once()
        {
            // Layout.BeforeDrawing belongs to no instance, so the listener removes itself to run
            // just once and not linger beyond this test.
            Layout.BeforeDrawing -= Once;
            column.Padding = 30;
        }
    }

    private static SceneObject Canvas()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        return canvas;
    }

    private static SceneObject Child(SceneObject parent, float width, float height, Action<LayoutElement>? set = null)
    {
        SceneObject child = parent.Box("child", 0, 0, width, height);
        child.Add<LayoutElement>(element =>
        {
            element.PreferredWidth = width;
            element.PreferredHeight = height;
            // Runs last, so that a caller can override the preferred sizes set above.
            set?.Invoke(element);
        });
        return child;
    }

    /// <summary>
    /// Measures downwards from the parent's top edge to the child's. Without a parent that has a
    /// rectangle it yields 0, so a destroyed child can still be asked.
    /// </summary>
    private static float Top(SceneObject child) =>
        child.Parent?.Rect is { } parent ? parent.Local.Top - child.LocalPosition.Y - child.Rect!.Local.Top : 0;

    private static string Place(SceneObject child)
    {
        float left = child.LocalPosition.X + child.Rect!.Local.X - child.Parent!.Rect!.Local.X;
        return $"{left},{Top(child)},{child.Rect.Width},{child.Rect.Height}";
    }
}
