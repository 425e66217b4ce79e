namespace Engine;

/// <summary>A face and those that step in for the signs it lacks.</summary>
internal sealed class FontChain(FontFace first, bool isThickened, Func<IEnumerable<FontFace>> others)
{
    private const int ZeroWidthSpace = 0x200B;

    private readonly Dictionary<int, Glyph> glyphs = [];

    public float LineHeight => first.LineHeight;

    public Glyph this[int sign]
    {
        get
        {
            if (!glyphs.TryGetValue(sign, out Glyph glyph))
                glyphs[sign] = glyph = Find(sign);
            return glyph;
        }
    }

    private Glyph Find(int sign)
    {
        // Few faces have it, and it must not show as a missing sign.
        if (sign == ZeroWidthSpace)
            return this[' '] with { Width = 0 };
        foreach (FontFace face in others().Prepend(first))
        {
            if (face.GlyphOf(sign) is var id and > 0)
                return new Glyph(face, id, face.WidthOf(id), isThickened && face == first);
        }
        // The empty frame for a missing sign; Chinese ones keep their room.
        return new Glyph(first, 0, LineBreaks.IsWide(sign) ? 1 : first.WidthOf(0), false);
    }
}
