namespace Art;

/// <summary>
/// A picture being drawn, in design pixels. Everything that can be drawn hangs on it.
/// What holds pixels is freed with using; paths and shaders are small and left to the garbage collector.
/// </summary>
internal sealed partial class Stage : IDisposable
{
    /// <summary>Device pixels for one design pixel.</summary>
    public float Density { get; }

    /// <summary>Height of a whole screen. Skies keep this measure in smaller pictures too.</summary>
    public const float Screen = 2670;

    private readonly SKSurface surface;

    public float W { get; }
    public float H { get; }
    public SKCanvas C => surface.Canvas;

    public Stage(float w, float h, float density = 1)
    {
        (W, H, Density) = (w, h, density);
        surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(w * Density), (int)MathF.Round(h * Density), SKColorType.Rgba8888,
            SKAlphaType.Premul));
        C.Scale(Density);
    }

    /// <summary>The whole picture.</summary>
    public Box All => new(0, 0, W, H);

    /// <summary>What has been drawn so far.</summary>
    public SKImage Snapshot() => surface.Snapshot();

    public void Dispose() => surface.Dispose();

    /// <summary>Draws inside a saved state that is always given back.</summary>
    public void With(Action draw, SKPaint? layer = null)
    {
        if (layer == null) C.Save(); else C.SaveLayer(layer);
        try { draw(); } finally { C.Restore(); }
    }

    /// <summary>Draws everything inside as one, with an opacity and, if wanted, a blend or filter.</summary>
    public void Layer(float alpha, Action draw, SKBlendMode blend = SKBlendMode.SrcOver, SKImageFilter? filter = null)
    {
        using var paint = new SKPaint { Color = Palette.White.Alpha(alpha), BlendMode = blend, ImageFilter = filter };
        With(draw, paint);
    }

    /// <summary>Inside a layer: keeps what lies under the opaque parts of a shader, the rest fades away.</summary>
    public void Keep(SKShader shader)
    {
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        C.DrawPaint(paint);
    }

    /// <summary>A filter that makes new red, green and blue, each of the old red, green and blue and a fixed share.</summary>
    public static SKImageFilter Recoloured((float R, float G, float B, float More) red, (float R, float G, float B, float More) green,
        (float R, float G, float B, float More) blue) =>
        SKImageFilter.CreateColorFilter(SKColorFilter.CreateColorMatrix([
            red.R, red.G, red.B, 0, red.More, green.R, green.G, green.B, 0, green.More, blue.R, blue.G, blue.B, 0, blue.More, 0, 0, 0, 1,
            0]));

    public void Clip(SKPath path, Action draw) => With(() => { C.ClipPath(path, SKClipOperation.Intersect, true); draw(); });

    /// <summary>Draws everywhere but in a shape.</summary>
    public void Outside(SKPath path, Action draw) => With(() => { C.ClipPath(path, SKClipOperation.Difference, true); draw(); });

    public void Moved(float dx, float dy, Action draw) => With(() => { C.Translate(dx, dy); draw(); });

    /// <summary>Turns what is drawn inside about a point.</summary>
    public void Turned(float degrees, float x, float y, Action draw) => With(() => { C.RotateDegrees(degrees, x, y); draw(); });

    public void Image(SKImage image, Box box, float alpha = 1, float blur = 0)
    {
        using var paint = new SKPaint
        {
            Color = Palette.White.Alpha(alpha),
            ImageFilter = blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null
        };
        C.DrawImage(image, (SKRect)box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }

    public void Fill(SKPath path, Tint colour, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver) =>
        Paint(path, blur, blend, p => p.Color = colour);

    public void Fill(SKPath path, SKShader shader, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver) =>
        Paint(path, blur, blend, p => p.Shader = shader);

    public void Line(SKPath path, Tint colour, float width, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver) =>
        Paint(path, blur, blend, p => { Stroke(p, width); p.Color = colour; });

    public void Line(SKPath path, SKShader shader, float width, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver) =>
        Paint(path, blur, blend, p => { Stroke(p, width); p.Shader = shader; });

    /// <summary>A soft shadow of a shape.</summary>
    public void Shadow(SKPath path, float dy = 12, float blur = 24, float alpha = .45f, float dx = 0) =>
        Moved(dx, dy, () => Fill(path, Palette.Black.Alpha(alpha), blur / 2));

    private void Paint(SKPath path, float blur, SKBlendMode blend, Action<SKPaint> look)
    {
        using var paint = new SKPaint { IsAntialias = true, BlendMode = blend };
        if (blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        look(paint);
        C.DrawPath(path, paint);
    }

    private static void Stroke(SKPaint paint, float width)
    {
        (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, width);
        (paint.StrokeJoin, paint.StrokeCap) = (SKStrokeJoin.Round, SKStrokeCap.Round);
    }
}
