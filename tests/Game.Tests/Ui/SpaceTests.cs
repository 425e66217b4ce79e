/*
 * Checks how screen pixels, world units and canvas units map onto one another, together with the
 * movement and random placement of things in that space. Each test starts its own ScreenGame,
 * resizes the screen or adds objects, advances time by hand and reads the result. AssertNear takes
 * its tolerance in the unit of the points compared, so 1 may mean a pixel or a canvas unit.
 */
using static Game.Tests.Fixtures.ScreenGame;

namespace Game.Tests.Ui;

public sealed class SpaceTests
{
    /// <summary>
    /// The last row expects a zoom of 1200 / 2670 / 0.44, about 1.021. The pinned object takes that
    /// as its scale, while the one that began at 2 shrinks to about 1.958, so the zoom cancels out
    /// on it.
    /// </summary>
    [Theory]
    [InlineData(1200, 2670, 1)]
    [InlineData(1600, 900, 1)]
    [InlineData(1080, 2880, 1200 / 2670f / 0.44f)]
    public void Things_of_the_world_keep_to_the_bars_and_undo_the_zoom(int width, int height, float zoom)
    {
        using var game = new ScreenGame();
        SceneObject pinned = new SceneObject("Pinned").Add<ScreenEdgeAnchor>(pin =>
            (pin.edge, pin.horizontalOffsetWorld) = (ScreenEdgeAnchor.Edge.Right, 1)).Object;
        SceneObject scaled = new SceneObject("Scaled") { LocalScale = new Vector2(2) }.Add<WorldObjectInCanvasScaler>().Object;

        App.Current.Screen.Resize(width, height);
        game.Step(2);

        // The anchor holds its object one world unit inside the right edge, so the point one unit
        // further right must land on the edge itself.
        AssertNear(GameScreen.ViewportPixels.At(new Vector2(1, 0.5f)), Camera.Main!.WorldToScreen(pinned.Position2 + Vector2.UnitX), 1);
        Assert.Equal(zoom, pinned.LocalScale.X, tolerance: 0.001f);
        Assert.Equal(2 / zoom, scaled.LocalScale.X, tolerance: 0.001f);
    }

    [Theory]
    [InlineData(true, 1200, 2670)]
    [InlineData(true, 1600, 900)]
    [InlineData(false, 1600, 900)]
    public void An_element_and_the_world_behind_it_are_found_from_each_other(bool onOverlay, int width, int height)
    {
        using var game = new ScreenGame();
        App.Current.Screen.Resize(width, height);
        game.Step(2);
        SceneObject page = onOverlay ? Page : Panels.CanvasCamera!;
        RectNode element = page.Box("Element", Zone.Around(900, 335, 200, 100)).Rect!;

        Vector3 world = SimpleTransformConverter.UICenterToWorldPosition(element);
        Vector2 seenAt = SimpleTransformConverter.WorldPointToScreenPoint(world);
        Vector2 back = SimpleTransformConverter.ScreenPointToUILocalPoint(page.Rect!, seenAt);

        // Measured from the centre of a 1200 by 2670 page with y up, (900, 335) is (300, 1000); at
        // 100 canvas units to a world unit that is (3, 10).
        AssertNear(new Vector2(3, 10), world.AsVector2(), 0.03f);
        AssertNear(new Vector2(300, 1000), back, 1);
    }

    /// <summary>
    /// The share on the left follows the free lengths. With the bounds reversed, radius 1 and the
    /// hole at 3, the left has -5 to 2 and the right 4 to 5, hence 7 / 8. A hole at 20 lies outside
    /// the range, so every draw falls below it.
    /// </summary>
    [Theory]
    [InlineData(-5, 5, 1, 0, 0.5)]
    [InlineData(5, -5, 1, 3, 7 / 8.0)]
    [InlineData(-5, 5, 1, 20, 1)]
    public void Offsets_keep_clear_of_the_hole_and_favour_the_longer_side(float min, float max, float radius, float hole, double leftShare)
    {
        using var game = new ScreenGame();

        float[] drawn =
            [.. Enumerable.Range(0, 4000).Select(_ => SimpleTransformConverter.GetRandomOffsetWithHole(min, max, radius, hole))];

        Assert.DoesNotContain(drawn, offset => MathF.Abs(offset) > 5 || MathF.Abs(offset - hole) < radius - 0.001f);
        Assert.Equal(leftShare, drawn.Count(offset => offset < hole) / 4000.0, tolerance: 0.05);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 5)]
    public void Points_without_room_are_left_out_or_overlap(bool mayOverlap, int expected)
    {
        using var game = new ScreenGame();

        List<Vector2> points =
            RandomPositionGenerator.GenerateNonOverlappingPointsAsymmetric(1, 1, 1, 1, 5, 10, 20, allowOverlapFallback: mayOverlap);

        Assert.Equal(expected, points.Count);
    }

    [Fact]
    public void A_move_whose_object_goes_ends_without_its_callback_and_shakes_leave_no_offset()
    {
        using var game = new ScreenGame();
        Component host = Page.Add<SimpleUIEffectCollection>();
        SceneObject moved = new("Moved"), shaken = new("Shaken");
        Routine move = host.StartRoutine(
            SimpleCoroutineCollection.SimpleMoveToPositionCoroutine(moved, Vector3.One, 1, () => Assert.Fail("It never arrived.")));
        host.StartRoutine(SimpleCoroutineCollection.SimpleShakeCoroutine(shaken, 0.5f, 1, 25));
        game.Pass(0.25f);
        // This shake starts while the first still displaces the object; had it taken the displaced
        // spot as its rest, an offset would remain at the end.
        host.StartRoutine(SimpleCoroutineCollection.SimpleShakeCoroutine(shaken, 0.5f, 1, 25));

        // Only 0.85 s pass in total, too little for the one-second move to finish by itself, so a
        // stopped routine shows that losing the object ended it.
        moved.Destroy();
        game.Pass(0.6f);

        Assert.False(move.IsRunning);
        AssertNear(Vector2.Zero, shaken.Position2, 0.001f);
    }

    private static void AssertNear(Vector2 expected, Vector2 actual, float tolerance) =>
        Assert.True(Vector2.Distance(expected, actual) <= tolerance, $"{actual} is not {expected}");

    [Fact]
    public void A_page_keeps_the_size_of_the_designs_when_its_canvas_changes()
    {
        using var game = new ScreenGame();
        var canvas = new SceneObject("Canvas");
        GameScreen.AddCanvas(canvas, CanvasMode.Overlay, CanvasOrder.Overlay);
        SceneObject page = canvas.Layer("Page").AsPage();
        App.Current.Screen.Resize(1600, 900);
        game.Step(2);
        Assert.Equal(GameScreen.Size, page.Rect!.Size);
    }

    [Fact]
    public void A_mirrored_element_keeps_a_positive_size_and_its_pivot_is_not_its_centre()
    {
        using var game = new ScreenGame();
        game.Step(2);
        RectNode element = Panels.CanvasCamera!.Box("Element", Zone.Around(900, 335, 200, 100)).Rect!;
        element.Pivot = Vector2.Zero;

        Vector3 pivot = SimpleTransformConverter.UIToWorldPosition(element, zDepth: 4);
        Vector3 centre = SimpleTransformConverter.GetRectTransformCenter(element);
        // From a pivot in the corner to the centre is half of 200 by 100 canvas units, or (1, 0.5)
        // in the world.
        AssertNear(new Vector2(1, 0.5f), (centre - pivot).AsVector2(), 0.03f);
        Assert.Equal(4, pivot.Z);
        Assert.True(DrawTool.IsFacingRight(element.Object));

        element.Object.LocalScale = new Vector2(-2, 1);
        // Twice 200 units is 400, or 4 in the world; the minus sign turns the facing but must not
        // reach the size.
        AssertNear(new Vector2(4, 1), Page.Add<AdaptiveUIPosition>(popup => popup.smallUI = element).GetSmallUISize(), 0.03f);
        Assert.False(DrawTool.IsFacingRight(element.Object));
    }
}
