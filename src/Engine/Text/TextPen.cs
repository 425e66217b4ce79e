/*
 * Gathers letters into runs of one font, builds them into a blob and draws blobs with a single
 * paint. Callers add their letters and then call Join, which empties the pen; letters of two texts
 * must not be added in turns, or they end up in one piece. The private Draw sets filter and colour
 * for itself, while shader and stroke style are put back by the methods that change them.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Joins letters into pieces that can be drawn again and again, and draws them. One pen serves all labels.</summary>
internal sealed class TextPen
{
    private static readonly GameLocal<TextPen> current = new(() => new TextPen());

    private readonly SKPaint paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    private readonly Dictionary<float, SKMaskFilter> blurs = [];
    private readonly SKTextBlobBuilder builder = new();
    private readonly List<ushort> glyphs = [];
    private readonly List<SKPoint> points = [];
    private SKFont? font;

    public static TextPen Current => current.Value;

    /// <summary>Adds a letter to the piece that <see cref="Join"/> gives.</summary>
    public void Add(ushort glyph, SKFont ofFont, SKPoint at)
    {
        // A run has a single font, so a new one closes the run. This must come before font
        // changes, because EndRun still needs the old one.
        if (ofFont != font)
            EndRun();
        font = ofFont;
        glyphs.Add(glyph);
        points.Add(at);
    }

    /// <summary>All letters since the last call in one piece; null when there were none.</summary>
    public SKTextBlob? Join()
    {
        // The font doubles as the sign that letters were added, which is why it is cleared before
        // the piece is built.
        if (font is null)
            return null;
        EndRun();
        font = null;
        return builder.Build();
    }

    public void Draw(SKCanvas canvas, SKTextBlob letters, Color color, float alpha, SKShader? shader = null)
    {
        paint.Shader = shader;
        Draw(canvas, letters, color, alpha, fall: 0);
        // Left in place, the shader would also colour the next glow or outline.
        paint.Shader = null;
    }

    /// <summary>Draws what lies behind the letters: light, shadow and outline.</summary>
    public void DrawBacking(SKCanvas canvas, SKTextBlob letters, TextStyle style, float alpha)
    {
        if (style.Glow is { } glow)
        {
            // Without a reach of its own the glow follows the size: 50 gives 14 for the wide pass
            // and about 5 for the narrow one.
            float reach = style.GlowReach > 0 ? style.GlowReach : style.Size * 0.28f;
            Draw(canvas, letters, glow, alpha * 0.55f, fall: 0, reach);
            Draw(canvas, letters, glow, alpha * 0.6f, fall: 0, reach * 0.36f);
        }
        if (style.Shadow > 0)
            Draw(canvas, letters, style.ShadowColor, alpha, style.Shadow, style.Shadow * style.ShadowSoftness);
        if (style.Outline > 0)
        {
            paint.Style = SKPaintStyle.Stroke;
            // A stroke is centred on the edge of the letter, so an outline of 3 needs a line of 6
            // to show 3 outside.
            paint.StrokeWidth = style.Outline * 2;
            Draw(canvas, letters, style.OutlineColor, alpha, fall: 0);
            paint.Style = SKPaintStyle.Fill;
        }
    }

    private void Draw(SKCanvas canvas, SKTextBlob letters, Color color, float alpha, float fall, float blur = 0)
    {
        paint.MaskFilter = blur > 0 ? Blur(blur) : null;
        // The alpha is multiplied with the colour's own: 0.5 with 0.6 gives 0.3.
        paint.Color = color.WithAlpha(color.A * alpha).ToSkia();
        canvas.DrawText(letters, 0, fall, paint);
    }

    private SKMaskFilter Blur(float sigma)
    {
        // Filters are made once for each exact sigma and used again.
        if (!blurs.TryGetValue(sigma, out SKMaskFilter? blur))
            blurs[sigma] = blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma);
        return blur;
    }

    private void EndRun()
    {
        if (glyphs.Count > 0)
            builder.AddPositionedRun(CollectionsMarshal.AsSpan(glyphs), font!, CollectionsMarshal.AsSpan(points));
        glyphs.Clear();
        points.Clear();
    }
}
