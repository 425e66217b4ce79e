/*
 * Draws joined letters and what lies behind them on the painter's canvas. DrawBacking layers glow,
 * shadow and outline in that order, so that a later layer covers an earlier one. DrawBlurred takes
 * a ready halo picture where Halos.Suit accepts the blur, and otherwise draws the letters through
 * a mask filter kept in blurs.
 */
namespace Engine;

/// <summary>Letters with all that a style lays around them.</summary>
public sealed partial class Painter
{
    private readonly Dictionary<float, SKMaskFilter> blurs = [];
    private readonly Halos halos = new();

    internal void DrawLetters(SKTextBlob letters, Color color, SKShader? shader = null)
    {
        SKPaint brush = Brush(color);
        brush.Shader = shader;
        Canvas.DrawText(letters, 0, 0, brush);
    }

    /// <summary>Draws what lies behind the letters: light, shadow and outline.</summary>
    internal void DrawBacking(SKTextBlob letters, TextStyle style, float alpha)
    {
        if (style.Glow is { } glow)
        {
            // A wide pass and a narrower one add up to a light that is denser near the letters: a
            // GlowWidth of 10 gives blurs of 10 and 3.6.
            DrawBlurred(letters, glow, alpha * 0.55f, style.GlowWidth, fall: 0);
            DrawBlurred(letters, glow, alpha * 0.6f, style.GlowWidth * 0.36f, fall: 0);
        }
        if (style.Shadow > 0)
            DrawBlurred(letters, style.ShadowColor, alpha, style.Shadow * style.ShadowSoftness, style.Shadow);
        if (style.Outline > 0)
            DrawOutline(letters, style.OutlineColor, alpha, style.Outline);
    }

    private void DrawBlurred(SKTextBlob letters, Color color, float alpha, float blur, float fall)
    {
        SKPaint brush = Brush(color.WithAlpha(color.A * alpha));
        if (Halos.Suit(blur))
        {
            (SKImage halo, SKRect area) = halos.Of(letters, blur);
            area.Offset(0, fall);
            DrawWithoutEdge(halo, area, Plain, brush);
            return;
        }
        // A blur of 0, as from a ShadowSoftness of 0, gives a shadow with hard edges.
        brush.MaskFilter = blur > 0 ? Blur(blur) : null;
        Canvas.DrawText(letters, 0, fall, brush);
        brush.MaskFilter = null;
    }

    private void DrawOutline(SKTextBlob letters, Color color, float alpha, float width)
    {
        SKPaint brush = Brush(color.WithAlpha(color.A * alpha));
        brush.Style = SKPaintStyle.Stroke;
        brush.StrokeJoin = SKStrokeJoin.Round;
        // Half of the line lies under the letter.
        brush.StrokeWidth = width * 2;
        Canvas.DrawText(letters, 0, 0, brush);
        brush.Style = SKPaintStyle.Fill;
    }

    private SKMaskFilter Blur(float sigma)
    {
        // The key is the exact sigma, so two sizes that differ by a fraction get a filter each.
        if (!blurs.TryGetValue(sigma, out SKMaskFilter? blur))
            blurs[sigma] = blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma);
        return blur;
    }
}
