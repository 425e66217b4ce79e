namespace Engine;

/// <summary>One typeface with the widths of its glyphs and the sizes in use.</summary>
internal sealed class FontFace(string name, SKTypeface typeface)
{
    private const float Slant = -0.18f;

    // At this size widths are whole numbers.
    private readonly SKFont ruler =
        new(typeface, typeface.UnitsPerEm) { Subpixel = true, Hinting = SKFontHinting.None, LinearMetrics = true };
    private readonly Dictionary<(float, bool, bool), SKFont> fonts = [];

    public string Name { get; } = name;

    public int Weight => typeface.FontWeight;

    /// <summary>From line to line, for size 1.</summary>
    public float LineHeight => (ruler.Metrics.Descent - ruler.Metrics.Ascent) / ruler.Size;

    /// <summary>0 when the face lacks the sign.</summary>
    public ushort GlyphOf(int sign) => ruler.GetGlyph(sign);

    /// <summary>How wide a glyph is in size 1.</summary>
    public float WidthOf(ushort glyph) => MathF.Round(ruler.MeasureText([glyph])) / ruler.Size;

    public SKFont At(float size, bool isItalic, bool isThickened)
    {
        if (fonts.TryGetValue((size, isItalic, isThickened), out SKFont? known))
            return known;
        return fonts[(size, isItalic, isThickened)] = new SKFont(typeface, size, skewX: isItalic ? Slant : 0)
        {
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
            LinearMetrics = true,
            Embolden = isThickened,
        };
    }
}
