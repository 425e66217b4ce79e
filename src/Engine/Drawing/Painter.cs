namespace Engine;

/// <summary>Draws for one visual: its space has y upwards; group opacity is already counted in.</summary>
public sealed partial class Painter
{
    internal static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly SKPaint paint = new() { IsAntialias = true };
    private readonly TintFilters tints = new();
    private Visual visual = null!;

    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>Opacity of the groups above the visual.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>A paint with the colour, the groups' opacity and the visual's blend rule; it holds until the next call.</summary>
    public SKPaint Brush(Color color)
    {
        paint.Color = (color with { A = color.A * Alpha }).ToSkia();
        paint.ColorFilter = null;
        paint.Shader = null;
        paint.BlendMode = visual.Material is { } material ? ModeOf(material.Blend) : SKBlendMode.SrcOver;
        return paint;
    }

    public void Fill(Rect area, Color color)
    {
        if (visual.Material is { Shader: not null })
            Draw(Sprite.White, area, color);
        else
            Canvas.DrawRect(area.X, area.Y, area.Width, area.Height, Brush(color));
    }

    public void Fill(SKPath path, Color color) => Canvas.DrawPath(path, Brush(color));

    internal void Begin(Visual next, float alpha)
    {
        visual = next;
        Alpha = alpha;
    }

    /// <summary>As <see cref="Brush"/>, for a picture that the colour tints.</summary>
    private SKPaint TintBrush(Color color)
    {
        SKPaint brush = Brush(Color.White with { A = color.A });
        brush.ColorFilter = tints.For(color);
        return brush;
    }

    private static SKBlendMode ModeOf(Blend blend) => blend switch
    {
        Blend.Add => SKBlendMode.Plus,
        Blend.Multiply => SKBlendMode.Multiply,
        Blend.Screen => SKBlendMode.Screen,
        _ => SKBlendMode.SrcOver,
    };
}
