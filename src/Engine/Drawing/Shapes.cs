/*
 * Builds one sprite per Shape and draws its picture with code instead of loading it. Of fetches
 * the sprite from a shared array; its picture is made when first asked for, through Draw, on a
 * canvas of 256 pixels. Draw paints the soft shapes with gradients and leaves those with an
 * outline to DrawFigure. Both use Turns to repeat a part around the middle.
 */
namespace Engine;

/// <summary>The sprite of each <see cref="Shape"/>: one unit square, drawn when it is first seen.</summary>
public static class Shapes
{
    private const int Pixels = 256;
    /// <summary>
    /// The array is indexed by the enum's number. That holds because GetValues sorts by value and
    /// Shape counts from 0 without gaps.
    /// </summary>
    private static readonly GameLocal<Sprite[]> sprites = new(() =>
        [.. Enum.GetValues<Shape>().Select(shape => new Sprite(shape.ToString(), Pixels, Pixels, canvas => Draw(shape, canvas), Pixels))]);

    public static Sprite Of(Shape shape) => sprites.Value[(int)shape];

    // The canvas runs from -100 to 100 both ways. Shapes keep clear of its border, as triangles have hard edges.
    private static void Draw(Shape shape, SKCanvas canvas)
    {
        canvas.Translate(Pixels / 2f, Pixels / 2f);
        canvas.Scale(Pixels / 200f);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeCap = SKStrokeCap.Round };
        switch (shape)
        {
            case Shape.Glow:
                Light(canvas, paint, 98, 1, 0.62f, 0.3f, 0.1f, 0);
                break;
            case Shape.Dot:
                Light(canvas, paint, 98, 1, 1, 1, 0.35f, 0.1f, 0);
                break;
            case Shape.Smoke:
                // Five puffs, 72 degrees apart. Each is moved outwards by as much as its radius
                // shrinks, so all reach 94 units from the middle: 24 + 70 for the first, 36 + 58
                // for the last.
                foreach (int turn in Turns(canvas, 5))
                {
                    canvas.Translate(24 + turn * 3, 0);
                    Light(canvas, paint, 70 - turn * 3, 0.6f, 0.5f, 0.22f, 0);
                }
                break;
            case Shape.Rays:
                paint.Shader = Fading(98, 1, 0.7f, 0.25f, 0);
                foreach (int turn in Turns(canvas, 12))
                    Path(canvas, paint, turn % 2 == 0 ? "M0 0L98-11V11Z" : "M0 0L72-5V5Z");
                break;
            case Shape.Beam:
                Across(canvas, paint, 0, 0.3f, 1, 0.3f, 0);
                canvas.RotateDegrees(90);
                // DstIn multiplies what is there by the new alpha, so the turned gradient fades
                // the ends of the band. It has to be set after the first pass, which needs normal
                // blending.
                paint.BlendMode = SKBlendMode.DstIn;
                Across(canvas, paint, 0, 0.8f, 1, 0.8f, 0);
                break;
            case Shape.Stripe:
                // Eight even stops over 198 units: about 28 units of fade at the top and bottom,
                // solid between.
                Across(canvas, paint, 0, 1, 1, 1, 1, 1, 1, 0);
                break;
            case Shape.Ribbon:
                Across(canvas, paint, 0, 0.45f, 1, 0.45f, 0);
                break;
            default:
                DrawFigure(shape, canvas, paint);
                break;
        }
    }

    /// <summary>
    /// An outline is filled when its stroke is 0, otherwise drawn as a line of that width, and
    /// repeated in even turns. A shape without an arm of its own, such as Disc, becomes a full
    /// circle.
    /// </summary>
    private static void DrawFigure(Shape shape, SKCanvas canvas, SKPaint paint)
    {
        (string outline, int copies, float stroke) = shape switch
        {
            Shape.Ring => ("M-88 0A88 88 0 1 0 88 0A88 88 0 1 0-88 0Z", 1, 4),
            Shape.Glint => ("M0 0L0-22Q8-6 94 0Q8 6 0 22Z", 4, 0),
            Shape.Shard => ("M92 0L-20-46L-84-8L-44 38Z", 1, 0),
            Shape.Drop => ("M-92 0Q-10-14 36-46A46 46 0 1 1 36 46Q-10 14-92 0Z", 1, 0),
            Shape.Plus => ("M-66 0H66M0-66V66", 1, 42),
            Shape.Hexagon => ("M88 0L44 76H-44L-88 0L-44-76H44Z", 1, 2.5f),
            Shape.Crescent => ("M-92 34Q0-110 92 34Q0-52-92 34Z", 1, 0),
            Shape.Crack => ("M0 0L24-9L43 3L66-11L93-3L66-6L43 10L24 0Z", 5, 0),
            Shape.Splat => ("M0 0L44-20Q52-5 72-11A11 11 0 1 1 72 11Q52 5 44 20Z", 11, 0),
            Shape.Sigil => ("M76-44A88 88 0 0 1 76 44M26-15A30 30 0 0 1 26 15M30 0H94M52-13L66 0L52 13", 6, 3.5f),
            Shape.Rune => ("M-18-76V76M-18-76L42-38L-18 0L42 62M-52-16L-18 0", 1, 15),
            _ => ("M-92 0A92 92 0 1 0 92 0A92 92 0 1 0-92 0Z", 1, 0f),
        };
        paint.IsStroke = stroke > 0;
        paint.StrokeWidth = stroke;
        paint.StrokeJoin = SKStrokeJoin.Round;
        using SKMaskFilter halo = SKMaskFilter.CreateBlur(SKBlurStyle.Solid, 3);
        // The solid blur keeps the figure opaque and adds a soft rim outside it, so outlines need
        // room before the border.
        paint.MaskFilter = halo;
        foreach (int turn in Turns(canvas, copies))
        {
            // Varies the length of the arms: turns 0 to 4 give 1, 0.86, 0.72, 0.93 and 0.79, then
            // it repeats. Restore in Turns undoes the scale.
            if (shape is Shape.Crack or Shape.Splat)
                canvas.Scale(1 - turn * 7 % 5 * 0.07f);
            Path(canvas, paint, outline);
        }
    }

    /// <summary>Turns the canvas once round in even steps.</summary>
    private static IEnumerable<int> Turns(SKCanvas canvas, int count)
    {
        for (int turn = 0; turn < count; turn++)
        {
            canvas.Save();
            canvas.RotateDegrees(360f * turn / count);
            // The caller draws while the iterator waits here, and Restore runs when the next turn
            // is asked for. Leaving the loop early would skip it, and collecting the turns first
            // would draw them unturned.
            yield return turn;
            canvas.Restore();
        }
    }

    private static void Path(SKCanvas canvas, SKPaint paint, string outline)
    {
        using SKPath path = SKPath.ParseSvgPathData(outline);
        canvas.DrawPath(path, paint);
    }

    private static void Light(SKCanvas canvas, SKPaint paint, float radius, params float[] alphas)
    {
        paint.Shader = Fading(radius, alphas);
        canvas.DrawCircle(0, 0, radius, paint);
    }

    private static void Across(SKCanvas canvas, SKPaint paint, params float[] alphas)
    {
        paint.Shader = SKShader.CreateLinearGradient(new SKPoint(0, -99), new SKPoint(0, 99), Whites(alphas), SKShaderTileMode.Clamp);
        canvas.DrawPaint(paint);
    }

    private static SKShader Fading(float radius, params float[] alphas) =>
        SKShader.CreateRadialGradient(SKPoint.Empty, radius, Whites(alphas), SKShaderTileMode.Clamp);

    private static SKColor[] Whites(float[] alphas) => [.. alphas.Select(alpha => Color.White.WithAlpha(alpha).ToSkia())];
}
