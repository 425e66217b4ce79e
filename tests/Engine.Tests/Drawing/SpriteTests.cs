/*
 * Checks how sprites are shaped, tinted, faded, measured and drawn again after a release. Most
 * tests set up a TestGame and Shot.Stage, draw a sprite at the centre and compare colours at
 * chosen points, with black where nothing was drawn. Framed gives the test picture, whose parts
 * have different colours so that a point tells which part landed there. Shape turns the name of a
 * form into settings of the renderer, and Name turns a pixel into a colour word.
 */
using SkiaSharp;

namespace Engine.Tests.Drawing;

public sealed class SpriteTests
{
    /// <summary>
    /// 30 pixels square: a red frame of 5 around a left half in green and a right half in blue, its upper left corner white.
    /// </summary>
    private static Sprite Framed() => new("framed", 30, 30, canvas =>
    {
        using var paint = new SKPaint();
        canvas.Clear(SKColors.Red);
        canvas.DrawRect(5, 5, 10, 20, Fill(paint, new SKColor(0, 255, 0)));
        // One paint serves all three rectangles, since a drawing call uses the colour that the
        // paint has at that moment. The white corner comes last, over the red frame.
        canvas.DrawRect(15, 5, 10, 20, Fill(paint, SKColors.Blue));
        canvas.DrawRect(0, 0, 5, 5, Fill(paint, SKColors.White));
    }, pixelsPerUnit: 10)
    {
        Border = new Edges(5),
    };

    /// <summary>
    /// The three points follow from the picture, which is 30 pixels at 10 to a unit and so reaches
    /// from -1.5 to 1.5. Point (-1.25, 1.25) is pixel 2.5 from the left and the top, in the white
    /// corner. Sliced to 8 x 8 the corner keeps its half unit, so (-3.75, 3.75) is white again.
    /// Tiled over 6 x 3 a second whole picture starts at x 0, which makes (0.25, 1.25) white too.
    /// </summary>
    [Theory]
    [InlineData("as it is", "white green red", -1.25, 1.25, -0.5, 0, 1.25, 0)]
    [InlineData("flipped sideways", "white green red", 1.25, 1.25, 0.5, 0, -1.25, 0)]
    [InlineData("flipped upright", "white green red", -1.25, -1.25, -0.5, 0, 1.25, 0)]
    [InlineData("sliced to 8 x 8", "white green red", -3.75, 3.75, -1, 0, 3.75, 0)]
    [InlineData("tiled over 6 x 3", "white white blue", -2.75, 1.25, 0.25, 1.25, 2, 0)]
    [InlineData("left half", "green black black", -0.5, 0, 0.5, 0, 1.25, 0)]
    [InlineData("lower half", "green black red", -0.5, -0.5, -0.5, 0.5, 1.25, -0.5)]
    [InlineData("first quarter clockwise", "blue black black", 0.5, 0.5, -0.5, 0.5, 0.5, -0.5)]
    [InlineData("last quarter", "green black black", -0.5, 0.5, 0.5, 0.5, 0.5, -0.5)]
    public void A_sprite_fits_its_rectangle(string form, string colours, float x1, float y1, float x2, float y2, float x3, float y3)
    {
        using var game = new TestGame();
        Shot.Stage();
        SpriteRenderer sprite = new SceneObject("sprite").Add<SpriteRenderer>(one => one.Sprite = Framed());
        Shape(sprite, form);
        using Shot shot = Shot.Take();
        string[] seen = [Name(shot.At(x1, y1)), Name(shot.At(x2, y2)), Name(shot.At(x3, y3))];
        Assert.Equal(colours, string.Join(' ', seen));
    }

    [Fact]
    public void Colour_tints_and_groups_fade()
    {
        using var game = new TestGame();
        Shot.Stage();
        var parent = new SceneObject("parent");
        CanvasGroup outer = parent.Add<CanvasGroup>(group => group.Alpha = 0.5f);
        var child = new SceneObject("child", parent);
        child.Add<SpriteRenderer>(one =>
        {
            one.Sprite = Sprite.White;
            one.Color = new Color(1, 0.5f, 0);
        });
        CanvasGroup inner = child.Add<CanvasGroup>(group => group.Alpha = 0.5f);
        // The alphas multiply to 0.25, so the tint gives 255 * 0.25 = 64 for red and half of that
        // for green, or 40 and 20 in hex.
        Assert.Equal("#402000", Middle());
        inner.IgnoresParents = true;
        Assert.Equal("#804000", Middle());
        // Without effect while the inner group ignores its parents; once it heeds them again, the
        // product is 0 and the sprite is gone.
        outer.Alpha = 0;
        Assert.Equal("#804000", Middle());
        inner.IgnoresParents = false;
        Assert.Equal("#000000", Middle());
    }

    [Fact]
    public void A_grain_shows_what_is_meant_and_nothing_else_however_far_away_and_hidden_it_is()
    {
        using var game = new TestGame();
        Shot.Stage();
        // Far outside the stage, which ends at 5, turned and faded to nothing: a normal shot would
        // not show this sprite.
        var group = new SceneObject("group") { LocalPosition = new Vector3(70, 20, 0), LocalRotation = 30 };
        group.Add<CanvasGroup>(hidden => hidden.Alpha = 0);
        SpriteRenderer meant = group.Add<SpriteRenderer>(one => one.Sprite = Framed());
        new SceneObject("other", group).Add<SpriteRenderer>(one => one.Sprite = Sprite.White).Order = 1;

        using SKPicture grain = App.Current.Drawing.RecordGrains(new HashSet<Visual> { meant });
        using var pixels = new SKBitmap(2, 2);
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(SKColors.Black);
        canvas.DrawPicture(grain);
        // Red must be 0, because the frame and the white neighbour would both bring red with them.
        Assert.Equal(0, pixels.GetPixel(0, 0).Red);
        // Green and blue are added up, so either half of the picture or a mix of both will do, at
        // about half of the full 255.
        Assert.InRange(pixels.GetPixel(0, 0).Green + pixels.GetPixel(0, 0).Blue, 120, 136);
    }

    [Fact]
    public void Bounds_follow_the_object()
    {
        using var game = new TestGame();
        SpriteRenderer sprite =
            new SceneObject("sprite") { LocalPosition = new Vector3(2, 1, 0), LocalRotation = 90, LocalScale = new Vector2(2, 1) }
            .Add<SpriteRenderer>(one => one.Sprite = new Sprite("bar", 20, 10, _ => { }, 10) { Pivot = new Vector2(0, 0.5f) });
        // The bar is 2 by 1 units, and 4 by 1 when scaled. Turned by 90 degrees about its left end
        // at (2, 1) it stands upright from y 1 to 5, which gives the centre (2, 3) and the size
        // (1, 4).
        Assert.Equal(new Vector2(2, 3), Round(sprite.Bounds.Center));
        Assert.Equal(new Vector2(1, 4), Round(sprite.Bounds.Size));
    }

    [Fact]
    public void A_released_drawing_is_drawn_again_when_it_is_seen()
    {
        using var game = new TestGame();
        Shot.Stage();
        int drawn = 0;
        var sprite = new Sprite("drawing", 4, 4, canvas =>
        {
            drawn++;
            canvas.Clear(SKColors.Red);
        }, 1);
        // Making the sprite draws nothing yet. The first shot draws it, the second uses the same
        // result, and the third draws again after the release, which makes 2.
        Assert.Equal(0, drawn);
        new SceneObject("sprite").Add<SpriteRenderer>(one => one.Sprite = sprite);
        Assert.Equal("#FF0000", Middle());
        Assert.Equal("#FF0000", Middle());
        sprite.Release();
        Assert.Equal("#FF0000", Middle());
        Assert.Equal(2, drawn);
    }

    private static void Shape(SpriteRenderer sprite, string form)
    {
        // A form without a case, such as "as it is", leaves the sprite unchanged. Both quarter
        // forms start at the top, so clockwise fills the upper right and counterclockwise the
        // upper left.
        switch (form)
        {
            case "flipped sideways":
                sprite.FlipX = true;
                break;
            case "flipped upright":
                sprite.FlipY = true;
                break;
            case "sliced to 8 x 8":
                (sprite.Mode, sprite.Size) = (SpriteMode.Sliced, new Vector2(8, 8));
                break;
            case "tiled over 6 x 3":
                (sprite.Mode, sprite.Size) = (SpriteMode.Tiled, new Vector2(6, 3));
                break;
            case "left half":
                (sprite.Mode, sprite.Fill, sprite.FillAmount) = (SpriteMode.Filled, FillMethod.FromLeft, 0.5f);
                break;
            case "lower half":
                (sprite.Mode, sprite.Fill, sprite.FillAmount) = (SpriteMode.Filled, FillMethod.FromBottom, 0.5f);
                break;
            case "first quarter clockwise":
                (sprite.Mode, sprite.Fill, sprite.FillAmount) = (SpriteMode.Filled, FillMethod.Clockwise, 0.25f);
                break;
            case "last quarter":
                (sprite.Mode, sprite.Fill, sprite.FillAmount) = (SpriteMode.Filled, FillMethod.CounterClockwise, 0.25f);
                break;
        }
    }

    private static string Middle()
    {
        using Shot shot = Shot.Take();
        return shot.At(0.1f, 0.1f);
    }

    /// <summary>
    /// Turning by an angle leaves small float errors, which would break an exact comparison.
    /// </summary>
    private static Vector2 Round(Vector2 value) => new(MathF.Round(value.X, 3), MathF.Round(value.Y, 3));

    private static SKPaint Fill(SKPaint paint, SKColor color)
    {
        paint.Color = color;
        return paint;
    }

    /// <summary>
    /// A colour outside the table comes back as its hex code, so a failed test shows what was
    /// really drawn.
    /// </summary>
    private static string Name(string color) => color switch
    {
        "#FF0000" => "red",
        "#00FF00" => "green",
        "#0000FF" => "blue",
        "#FFFFFF" => "white",
        "#000000" => "black",
        _ => color,
    };
}
