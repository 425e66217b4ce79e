namespace Art;

/// <summary>One sign as it is drawn.</summary>
internal sealed record Letter(string Text, SKFont Font, float Width);

/// <summary>Sets the few words that are part of a picture. All other text is the engine's.</summary>
internal static class Setter
{
    private static readonly Face[] stepIn = [Face.SerifBlack, Face.SansBlack];
    private static readonly Kept<Face, SKTypeface> faces = new(face => SKTypeface.FromFile(Typefaces.File(face)));
    private static readonly Kept<(Face Face, float Size), SKFont> fonts = new(key => new SKFont(faces[key.Face], key.Size)
    {
        Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, LinearMetrics = true,
    });

    public static SKFont Font(Face face, float size) => fonts[(face, size)];

    /// <summary>Each sign in the style's face, or in the first other one that has it.</summary>
    public static Letter[] Letters(string line, Style type) =>
    [
        .. from sign in line.EnumerateRunes()
           let font = Font(stepIn.Prepend(type.Face).FirstOrDefault(face => Font(face, type.Size).ContainsGlyph(sign.Value), type.Face),
               type.Size)
           select new Letter($"{sign}", font, font.MeasureText($"{sign}") + type.Spacing),
    ];
}
