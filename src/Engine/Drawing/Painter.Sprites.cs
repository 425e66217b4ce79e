/*
 * Draws a sprite into a rectangle in the visual's space. Draw first moves the canvas to a page
 * with y downwards, then clips it for a partial fill, then picks one routine: a working shader
 * goes first, then the plain white sprite, then the shape's mode. The routines work in page
 * coordinates and share the painter's one paint and one mesh, so each must finish with them before
 * the next asks. The canvas is put back at the end.
 */
namespace Engine;

/// <summary>Pictures in rectangles: the one routine behind sprites of the world and images of the interface.</summary>
public sealed partial class Painter
{
    /// <summary>Down to this scale a picture looks the same without its smaller copies, which are slow to make and to read.</summary>
    private const float LeastScaleWithoutCopies = 0.55f;

    private static readonly SKSamplingOptions Plain = new(SKFilterMode.Linear);

    private readonly SKPathBuilder wedge = new();

    /// <summary>Draws a picture upright into an area, through the visual's material.</summary>
    public void Draw(Sprite sprite, Rect area, Color color, in SpriteShape shape = default)
    {
        bool isFilled = shape.Mode == SpriteMode.Filled;
        if (color.A * Alpha <= 0 || area.Width <= 0 || area.Height <= 0 || isFilled && shape.FillAmount <= 0)
            return;
        // With a material it goes on, since a shader may paint something of its own.
        if (ReferenceEquals(sprite, Sprite.Nothing) && visual.Material is null)
            return;
        area = sprite.Covered(area, shape);
        // Matrix and clip both change below, so nothing may return between here and the restore.
        // If drawing throws, DrawingSystem restores the count.
        int saved = Canvas.Save();
        // From here on the area is a page: its upper left corner is the origin and y grows downwards.
        Canvas.Concat(new SKMatrix(
            shape.FlipX ? -1 : 1, 0, shape.FlipX ? area.Right : area.X,
            0, shape.FlipY ? 1 : -1, shape.FlipY ? area.Y : area.Top,
            0, 0, 1));
        // The clip lies in page space, so flips turn it too: with FlipX, a fill from the left
        // grows from the right.
        if (isFilled && shape.FillAmount < 1)
            ClipFilled(area.Size, shape);
        // The shader path gets no mode, so a sliced or tiled shape is stretched whole. Without a
        // usable shader the plain routines take over.
        if (visual.Material is { Shader: not null } material && visual.ShaderFor(material, sprite) is not null)
            DrawShaded(sprite, area.Size, color);
        else if (ReferenceEquals(sprite, Sprite.White))
            Canvas.DrawRect(0, 0, area.Width, area.Height, Brush(color));
        else if (shape.Mode == SpriteMode.Sliced)
            DrawSliced(sprite, area.Size, color, shape.PixelSize);
        else if (shape.Mode == SpriteMode.Tiled)
            DrawTiled(sprite, area.Size, color, shape.PixelSize);
        else
            DrawWhole(sprite, new SKRect(0, 0, area.Width, area.Height), color);
        Canvas.RestoreToCount(saved);
    }

    internal static SKSamplingOptions SamplingAt(float scale) => scale >= LeastScaleWithoutCopies ? Plain : Smooth;

    private void DrawWhole(Sprite sprite, SKRect area, Color color)
    {
        SKMatrix view = Canvas.TotalMatrix;
        // A matrix column's length is the surface size of one unit, also when turned. A picture
        // 200 pixels wide over 2 units at 50 surface pixels each gives 50 * 2 / 200 = 0.5, which
        // is below 0.55 and takes the smaller copies.
        float scaleX = new Vector2(view.ScaleX, view.SkewY).Length() * area.Width / sprite.Width;
        float scaleY = new Vector2(view.SkewX, view.ScaleY).Length() * area.Height / sprite.Height;
        // The direction that shrinks more decides.
        SKSamplingOptions sampling = SamplingAt(MathF.Min(scaleX, scaleY));
        bool fillsTheScreen = scaleX * sprite.Width * scaleY * sprite.Height > App.Current.Screen.Width * App.Current.Screen.Height * 0.7f;
        if (sprite.Bleed > 0 || fillsTheScreen)
            DrawWithoutEdge(sprite.Image, area, sampling, BrushFor(sprite, color));
        else
            Canvas.DrawImage(sprite.Image, area, sampling, BrushFor(sprite, color));
    }

    // For a picture whose border is not seen. Smoothed edges take one shader upright, another turned, a third on whole pixels.
    private void DrawWithoutEdge(SKImage image, SKRect area, SKSamplingOptions sampling, SKPaint brush)
    {
        // Brush does not reset this flag on the shared paint, so it must be turned on again below.
        brush.IsAntialias = false;
        Canvas.DrawImage(image, area, sampling, brush);
        brush.IsAntialias = true;
    }

    private SKPaint BrushFor(Sprite sprite, Color color)
    {
        SKPaint brush = TintBrush(color);
        // A material's blend rule, already set by Brush, wins over the sprite's own.
        if (visual.Material is null)
            brush.BlendMode = ModeOf(sprite.Blend);
        return brush;
    }

    // As triangles a material takes one shader, however it is turned, tinted or faded.
    private void DrawShaded(Sprite sprite, Vector2 size, Color color)
    {
        Mesh quad = NewMesh();
        // The upward arm is negative because y grows downwards here. The corners stay white
        // because Draw tints them with the colour and opacity, which would otherwise count twice.
        quad.Quad(size / 2, new Vector2(size.X / 2, 0), new Vector2(0, -size.Y / 2), Color.White);
        Draw(quad, sprite, color);
    }

    private void DrawSliced(Sprite sprite, Vector2 size, Color color, float pixelSize)
    {
        Edges border = sprite.Border;
        // One unit becomes one picture pixel, so the borders keep their size: 4 units at a pixel
        // size of 0.02 make 200 pixels. The size is divided by pixelSize, which must be above
        // zero.
        Canvas.Scale(pixelSize, pixelSize);
        Canvas.DrawImageNinePatch(
            sprite.Image,
            new SKRectI((int)border.Left, (int)border.Top, sprite.Width - (int)border.Right, sprite.Height - (int)border.Bottom),
            new SKRect(0, 0, size.X / pixelSize, size.Y / pixelSize),
            SKFilterMode.Linear,
            BrushFor(sprite, color));
    }

    // The first tile lies in the lower left corner.
    private void DrawTiled(Sprite sprite, Vector2 size, Color color, float pixelSize)
    {
        // Tiles start at the origin, so it moves to the lower left and the rectangle reaches up
        // into negative y.
        Canvas.Translate(0, size.Y);
        Canvas.Scale(pixelSize, pixelSize);
        SKPaint brush = BrushFor(sprite, color);
        brush.Shader = sprite.Tiles;
        Canvas.DrawRect(0, -size.Y / pixelSize, size.X / pixelSize, size.Y / pixelSize, brush);
        brush.Shader = null;
    }

    private void ClipFilled(Vector2 size, in SpriteShape shape)
    {
        // At 0.25 of a width of 8, FromLeft keeps 0 to 2 and FromRight 6 to 8.
        Vector2 part = size * shape.FillAmount;
        switch (shape.Fill)
        {
            case FillMethod.FromLeft:
                Canvas.ClipRect(new SKRect(0, 0, part.X, size.Y));
                break;
            case FillMethod.FromRight:
                Canvas.ClipRect(new SKRect(size.X - part.X, 0, size.X, size.Y));
                break;
            case FillMethod.FromTop:
                Canvas.ClipRect(new SKRect(0, 0, size.X, part.Y));
                break;
            case FillMethod.FromBottom:
                Canvas.ClipRect(new SKRect(0, size.Y - part.Y, size.X, size.Y));
                break;
            default:
                // Positive angles run clockwise on the page, so 0.25 sweeps 90 degrees, or -90 for
                // the other direction.
                ClipWedge(size, shape.Fill == FillMethod.Clockwise ? 360 * shape.FillAmount : -360 * shape.FillAmount);
                break;
        }
    }

    private void ClipWedge(Vector2 size, float angle)
    {
        Vector2 middle = size / 2;
        // Half the diagonal, so that the circle reaches the corners: a 6 by 8 area gives 5.
        float radius = middle.Length();
        wedge.Reset();
        wedge.MoveTo(middle.X, middle.Y);
        // Starts at the top, at -90 degrees. Only amounts below 1 come here, so the sweep stays
        // short of a full turn.
        wedge.ArcTo(new SKRect(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius), -90, angle, false);
        wedge.Close();
        using SKPath path = wedge.Snapshot();
        Canvas.ClipPath(path, antialias: true);
    }
}
