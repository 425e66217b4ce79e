/*
 * Checks what ends on top when the engine draws, and what it can leave undrawn. A test starts a
 * TestGame and then calls Shot.Stage, which gives the running game a screen of 100 by 100 pixels
 * and a main camera. Order is read from pixels: things of different colours overlap, and Top tells
 * the colour seen after a change. Savings are read from Counted, which paints nothing and counts
 * its Draw calls. Square makes things in the world, Panel makes them on a canvas.
 */
namespace Engine.Tests.Drawing;

public sealed class DrawOrderTests
{
    private static readonly AppOptions layers = new() { SortingLayers = [SortingLayers.Default, "Front"] };

    [Fact]
    public void World_things_sort_by_layer_then_order_then_depth_then_tree()
    {
        using var game = new TestGame(layers);
        Shot.Stage();
        SpriteRenderer first = Square("#FF0000");
        SpriteRenderer second = Square("#00FF00");
        // Each step lets a stronger rule overturn the one before. With all else equal the later
        // object wins, z -1 beats that, order 1 beats depth, and the layer "Front" beats order 1.
        Assert.Equal("#00FF00", Top());
        first.Object.LocalPosition = new Vector3(0, 0, -1);
        Assert.Equal("#FF0000", Top());
        second.Order = 1;
        Assert.Equal("#00FF00", Top());
        first.SortingLayer = "Front";
        Assert.Equal("#FF0000", Top());
        first.Enabled = false;
        Assert.Equal("#00FF00", Top());
    }

    [Theory]
    [InlineData(1, 1, false)]
    [InlineData(0.5f, 1, true)]
    [InlineData(1, 0.5f, true)]
    public void A_blur_that_has_its_picture_spares_only_what_it_hides_wholly(float alpha, float scale, bool isStillDrawn)
    {
        using var game = new TestGame(layers);
        Shot.Stage();
        Counted behind = new SceneObject("behind").Add<Counted>();
        Canvas panel = new SceneObject("panel").Add<Canvas>(canvas => canvas.Mode = CanvasMode.Camera);
        panel.Order = 1;
        BlurBehind blur = panel.Object.Layer("blur").Add<BlurBehind>();
        blur.Object.Add<CanvasGroup>().Alpha = alpha;
        blur.Object.LocalScale = new Vector2(scale);
        game.Step();

        App.Current.Screen.TakePicture().Dispose();
        // The first picture has to draw what lies behind, so that the blur can take it. In the
        // second, a blur of full alpha and size hides the thing and spares it, which leaves 1
        // draw; a faded or shrunken blur lets it show, which makes 2.
        App.Current.Screen.TakePicture().Dispose();
        Assert.Equal(isStillDrawn ? 2 : 1, behind.Draws);

        behind.Draws = 0;
        // After Retake the blur needs a new picture, so even the fully hidden thing is drawn
        // again, and just once in all three cases.
        blur.Retake();
        App.Current.Screen.TakePicture().Dispose();
        Assert.Equal(1, behind.Draws);
    }

    /// <summary>
    /// Alpha 0.99 already lets a little of the world through, so the camera has to draw it.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(0.99f, 1)]
    public void A_solid_overlay_spares_the_cameras_their_drawing(float alpha, int draws)
    {
        using var game = new TestGame(layers);
        Shot.Stage();
        Counted behind = new SceneObject("behind").Add<Counted>();
        Canvas overlay = new SceneObject("overlay").Add<Canvas>(canvas => canvas.Mode = CanvasMode.Overlay);
        overlay.Object.Layer("cover").Add<Image>().Color = Color.Black.WithAlpha(alpha);
        game.Step();

        App.Current.Screen.TakePicture().Dispose();

        Assert.Equal(draws, behind.Draws);
    }

    [Fact]
    public void An_overlay_that_is_solid_between_the_bars_spares_what_lies_there_and_leaves_the_bars()
    {
        using var game = new TestGame(layers);
        // The main camera covers the screen from 0.3 to 0.7 of its width. The red stripe ends at
        // 0.5 and the green one begins at 0.25, so neither hides this part alone, but together
        // they do.
        Shot.Stage().Viewport = new Rect(0.3f, 0, 0.4f, 1);
        new SceneObject("bars").Add<Camera>(bars =>
        {
            bars.Depth = -1;
            // A mask of 0 shows no layer, so this camera paints its background and nothing else.
            bars.CullingMask = 0;
            bars.Background = "#0000FF";
        });
        Counted behind = new SceneObject("behind").Add<Counted>();
        Canvas overlay = new SceneObject("overlay").Add<Canvas>(canvas => canvas.Mode = CanvasMode.Overlay);
        AddStripe(0, 0.5f, "#FF0000");
        AddStripe(0.25f, 0.75f, "#00FF00");
        game.Step();

        using Shot shot = Shot.Take();

        Assert.Equal(0, behind.Draws);
        // With ten pixels to a unit, x -4 is pixel 10 under the red stripe, x -1 is pixel 40 where
        // the later green lies over the red, and x 4 is pixel 90, beyond both stripes, where the
        // bars must remain.
        Assert.Equal(["#FF0000", "#00FF00", "#0000FF"], [shot.At(-4, 0), shot.At(-1, 0), shot.At(4, 0)]);

        void AddStripe(float left, float right, Color color)
        {
            // The anchors are shares of the overlay's width, so 0.25 to 0.75 is its middle half.
            Image stripe = overlay.Object.Layer("stripe").Add<Image>(image => image.Color = color);
            stripe.Rect.AnchorMin = new Vector2(left, 0);
            stripe.Rect.AnchorMax = new Vector2(right, 1);
        }
    }

    [Fact]
    public void A_minimised_game_draws_nothing_until_it_is_seen_again()
    {
        using var game = new TestGame(layers);
        Shot.Stage();
        // Takes the place of the screen from Stage. No picture is taken by hand here: the draws
        // counted below come from game.Step.
        game.App.Screen = new RecordingScreen(100, 100, frame => frame.Dispose());
        Counted thing = new SceneObject("thing").Add<Counted>();

        game.App.Pause(true);
        game.Step(3);
        Assert.Equal(0, thing.Draws);

        game.App.Pause(false);
        game.Step();
        Assert.Equal(1, thing.Draws);
    }

    [Fact]
    public void A_sorting_group_is_one_thing_to_its_neighbours()
    {
        using var game = new TestGame(layers);
        Shot.Stage();
        var mark = new SceneObject("mark");
        SortingGroup group = mark.Add<SortingGroup>();
        SpriteRenderer face = Square("#FF0000", mark);
        face.Order = 50;
        SpriteRenderer digits = Square("#0000FF", mark);
        digits.Order = 45;
        Square("#00FF00").Order = 1;
        // The orders 50 and 45 count inside the group alone. To the green square of order 1 the
        // group is one thing of order 0, and so lies below it until its own order is 2.
        Assert.Equal("#00FF00", Top());
        group.Order = 2;
        Assert.Equal("#FF0000", Top());
        face.Enabled = false;
        Assert.Equal("#0000FF", Top());
    }

    [Fact]
    public void Canvases_sort_against_the_world_and_by_their_tree_within()
    {
        using var game = new TestGame(layers);
        Shot.Stage();
        Canvas panel = new SceneObject("panel").Add<Canvas>(canvas => canvas.Mode = CanvasMode.Camera);
        Panel("#FF0000", panel.Object);
        // The order -5 has no effect within the canvas: once the panel is lifted over the green
        // square, blue lies over red because it comes later in the tree.
        Panel("#0000FF", panel.Object).Order = -5;
        SpriteRenderer mark = Square("#00FF00");
        mark.Order = 1;
        Assert.Equal("#00FF00", Top());
        panel.Order = 2;
        Assert.Equal("#0000FF", Top());
        Canvas lifted = panel.Object.Layer("lifted").Add<Canvas>(canvas => canvas.OverrideSorting = true);
        // Placed first in the tree, and with its own sorting still at order 0, the lifted canvas
        // stays below the panel of order 2. The layer "Front" then brings it up.
        lifted.Object.SiblingIndex = 0;
        Panel("#FFFF00", lifted.Object);
        Assert.Equal("#0000FF", Top());
        lifted.SortingLayer = "Front";
        Assert.Equal("#FFFF00", Top());
        Canvas overlay = new SceneObject("overlay").Add<Canvas>();
        Panel("#FFFFFF", overlay.Object);
        Assert.Equal("#FFFFFF", Top());
        overlay.Enabled = false;
        Assert.Equal("#FFFF00", Top());
    }

    [Fact]
    public void Cameras_draw_by_depth_what_their_mask_shows_into_their_part_of_the_screen()
    {
        using var game = new TestGame(layers);
        Camera main = Shot.Stage();
        main.Viewport = new Rect(0, 0, 0.5f, 1);
        Camera bars = new SceneObject("bars", main.Object).Add<Camera>(camera =>
        {
            camera.Background = "#112233";
            camera.CullingMask = 0;
        });
        // The lower depth is drawn first, so the background of the bars fills the screen before
        // the main camera paints its left half.
        bars.Depth = main.Depth - 1;
        Square("#FF0000", size: 20);
        SpriteRenderer hidden = Square("#00FF00", size: 20);
        hidden.Object.Layer = 3;
        // Clears bit 3, so that things on layer 3 are left out. Otherwise the green square, later
        // in the tree, would cover the red one.
        main.CullingMask = ~(1 << 3);
        using Shot shot = Shot.Take();
        Assert.Equal("#FF0000", shot.At(-2, 0));
        Assert.Equal("#112233", shot.At(2, 0));
    }

    [Fact]
    public void A_mask_limits_what_lies_below_it_wherever_that_is_sorted()
    {
        using var game = new TestGame(layers);
        Shot.Stage();
        var window = new SceneObject("window");
        window.Add<LeftHalf>();
        // Order 7 puts red over green, and both reach from -2 to 2. Green can show at x 1 just
        // because the clip of the parent cuts red off at 0.
        Square("#FF0000", window, size: 4).Order = 7;
        Square("#00FF00", size: 4);
        using Shot shot = Shot.Take();
        Assert.Equal("#FF0000", shot.At(-1, 0));
        Assert.Equal("#00FF00", shot.At(1, 0));
    }

    private static string Top()
    {
        // Called by hand because the tests that use Top take their shots without a game.Step.
        App.Current.Interface.Prepare();
        using Shot shot = Shot.Take();
        return shot.At(0.5f, 0.5f);
    }

    private static SpriteRenderer Square(Color color, SceneObject? parent = null, float size = 2) =>
        new SceneObject("square", parent) { LocalScale = new Vector2(size, size) }
            .Add<SpriteRenderer>(square =>
            {
                square.Sprite = Sprite.White;
                square.Color = color;
            });

    private static Block Panel(Color color, SceneObject canvas) => canvas.Layer("panel").Add<Block>(block => block.Color = color);

    private sealed class Block : Visual
    {
        internal override bool FollowsCanvas => true;

        public override void Draw(Painter painter) => painter.Fill(Object.Rect!.Local, Color);
    }

    private sealed class LeftHalf : Component, IClip
    {
        public void Begin(SkiaSharp.SKCanvas canvas) => canvas.ClipRect(new SkiaSharp.SKRect(-100, -100, 0, 100));
    }

    private sealed class Counted : Visual
    {
        public int Draws { get; set; }

        public override void Draw(Painter painter) => Draws++;
    }
}
