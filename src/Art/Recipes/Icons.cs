/*
 * Wraps the stage's recipes as pictures. The methods hand their drawing to Square, which makes a
 * square canvas of the given size, widens it by the bleed and names motif and glyph as what the
 * picture is made of.
 */
namespace Art;

/// <summary>The small recipes as pictures, each in its usual size.</summary>
internal static class Icons
{
    public static Picture Flat(string address, Motif motif, float size = 64, float outline = .05f) =>
        Square(address, motif, size, .04f, (s, box) => s.Flat(box.Cx, box.Cy, size, motif, outline));

    public static Picture Piece(string address, Motif motif, float size = 128) =>
        Square(address, motif, size, .14f, (s, box) => s.Piece(box.Cx, box.Cy, size, motif));

    public static Picture Coin(string address, Motif motif, bool square = false) =>
        Square(address, motif, 100, .18f, (s, box) => s.Coin(box.Cx, box.Cy, box.W, motif, square));

    /// <summary>
    /// The tile fills its whole box, so its shadow falls outside and needs the bleed: 192 * .22,
    /// about 42 units.
    /// </summary>
    public static Picture Tile(string address, Motif motif, Rarity? rarity = null) =>
        Square(address, motif, 192, .22f, (s, box) => s.Tile(box.Cx, box.Cy, box.W, motif, rarity));

    public static Picture Seal(string address, Motif motif) =>
        Square(address, motif, 160, .22f, (s, box) => s.Seal(box.Cx, box.Cy, box.W, motif));

    /// <param name="bleed">In shares of the size.</param>
    public static Picture Square(string address, Motif motif, float size, float bleed, Action<Stage, Box> draw) =>
        new Picture(address, (0, 0, size, size), draw).Bleeds(size * bleed).MadeOf(motif, motif.Glyph);
}
