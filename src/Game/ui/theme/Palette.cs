namespace Game;

/// <summary>The colours in which the pictures are drawn, for texts and tints.</summary>
public static class Palette
{
    // Veil, well, sheet, raised field, line.
    public static readonly Color Ink950 = Of(Art.Palette.Ink950);
    public static readonly Color Ink700 = Of(Art.Palette.Ink700);
    public static readonly Color Ink500 = Of(Art.Palette.Ink500);

    // Highlight, rim, button.
    public static readonly Color Glass200 = Of(Art.Palette.Glass200);
    public static readonly Color Glass400 = Of(Art.Palette.Glass400);

    // Page, its edge, stain.
    public static readonly Color Parchment100 = Of(Art.Palette.Parchment100);
    public static readonly Color Parchment200 = Of(Art.Palette.Parchment200);

    // Crumb, board, shade, joint.
    public static readonly Color Cork500 = Of(Art.Palette.Cork500);
    public static readonly Color Cork900 = Of(Art.Palette.Cork900);

    // Shine, metal, shade, engraving.
    public static readonly Color Brass300 = Of(Art.Palette.Brass300);
    public static readonly Color Brass400 = Of(Art.Palette.Brass400);

    // Seal, danger.
    public static readonly Color Wax400 = Of(Art.Palette.Wax400);
    public static readonly Color Wax600 = Of(Art.Palette.Wax600);

    // Text on dark.
    public static readonly Color Body = Of(Art.Palette.Body);
    public static readonly Color Secondary = Of(Art.Palette.Secondary);
    public static readonly Color Hint = Of(Art.Palette.Hint);

    // Text on parchment.
    public static readonly Color Prose = Of(Art.Palette.Prose);
    public static readonly Color Note = Of(Art.Palette.Note);

    // Numbers.
    public static readonly Color Gain = Of(Art.Palette.Gain);
    public static readonly Color Loss = Of(Art.Palette.Loss);
    public static readonly Color Energy = Of(Art.Palette.Energy);
    public static readonly Color Crystal = Of(Art.Palette.Crystal);
    public static readonly Color Gold = Of(Art.Palette.Gold);
    public static readonly Color Warning = Of(Art.Palette.Warning);

    /// <summary>The frame and name of an item.</summary>
    public static Color Of(ItemRarityEnum rarity) => Of(Art.Palette.Frame((Art.Rarity)rarity));

    /// <summary>The digits and ring of a mark.</summary>
    public static Color Of(ColorType mark) => Of(Art.Palette.Label((Art.MarkColor)mark));

    public static Color FaceOf(ColorType mark) => Of(Art.Palette.Face((Art.MarkColor)mark).A);

    /// <summary>The second colour of a mark's ring.</summary>
    public static Color ShineOf(ColorType mark) => Of(Art.Palette.Shine((Art.MarkColor)mark));

    /// <summary>The name of an enemy.</summary>
    public static Color NameOf(ColorType mark) => Of(Art.Palette.EnemyName((Art.MarkColor)mark));

    /// <summary>In which a land is painted on paper.</summary>
    public static Color InkOf(EnemyLocation land) => Of(Art.Palette.Ink(Enum.Parse<Art.Land>($"{land}")));

    private static Color Of(Art.Tint tint) => new(tint.Floats.R, tint.Floats.G, tint.Floats.B);
}
