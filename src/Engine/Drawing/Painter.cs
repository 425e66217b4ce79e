namespace Engine;

/// <summary>Draws for one visual: its space has y upwards; group opacity is already counted in.</summary>
public sealed class Painter
{
    private readonly SKPaint paint = new() { IsAntialias = true };

    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>Opacity of the groups above the visual.</summary>
    public float Alpha { get; internal set; } = 1;

    public void Fill(Rect area, Color color)
    {
        paint.Color = Tint(color).ToSkia();
        Canvas.DrawRect(area.X, area.Y, area.Width, area.Height, paint);
    }

    public void Fill(SKPath path, Color color)
    {
        paint.Color = Tint(color).ToSkia();
        Canvas.DrawPath(path, paint);
    }

    /// <summary>Draws a picture upright into an area.</summary>
    public void Draw(SKImage image, Rect area, Color color)
    {
        paint.Color = Tint(Color.White).ToSkia();
        paint.ColorFilter = color == Color.White ? null : SKColorFilter.CreateBlendMode(color.ToSkia(), SKBlendMode.Modulate);
        Canvas.Save();
        Canvas.Translate(area.X, area.Top);
        Canvas.Scale(1, -1);
        Canvas.DrawImage(image, new SKRect(0, 0, area.Width, area.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        Canvas.Restore();
        paint.ColorFilter = null;
    }

    private Color Tint(Color color) => color with { A = color.A * Alpha };
}
