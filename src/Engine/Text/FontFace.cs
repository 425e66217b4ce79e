namespace Engine;

/// <summary>A typeface with the widths of its signs.</summary>
internal sealed class FontFace(string name, SKTypeface typeface)
{
    private readonly SKFont measure = Create(typeface, 1000);
    private readonly Dictionary<int, Glyph> glyphs = [];
    private readonly Dictionary<float, SKFont> fonts = [];

    public string Name { get; } = name;

    public bool Has(int sign) => this[sign].Id != 0;

    /// <summary>The glyph of a Unicode sign, its width for size 1.</summary>
    public Glyph this[int sign]
    {
        get
        {
            if (glyphs.TryGetValue(sign, out Glyph known))
                return known;
            ushort id = measure.GetGlyph(sign);
            Span<ushort> ids = [id];
            return glyphs[sign] = new Glyph(id, measure.MeasureText(ids) / measure.Size);
        }
    }

    public SKFont At(float size)
    {
        if (!fonts.TryGetValue(size, out SKFont? font))
            fonts[size] = font = Create(typeface, size);
        return font;
    }

    private static SKFont Create(SKTypeface typeface, float size) => new(typeface, size)
    {
        Subpixel = true,
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
        LinearMetrics = true,
    };

    public readonly record struct Glyph(ushort Id, float Width);
}
