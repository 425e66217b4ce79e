/*
 * Registers patterns in place of single pictures: the prefix picks the style, and the rest of the
 * address says which glyph to draw. Behind glyph/ and icon/ stands a bare name, behind the other
 * prefixes a motif, which is a name that may be followed by colours. Apart from glyph/, which is
 * drawn here, the work is done by Icons.
 */
namespace Art;

/// <summary>Any glyph by any recipe: "coin/ankh #F6DC9A", "piece/hearts #FF6B6B #5A1010", and "glyph/cycle" in white.</summary>
internal sealed class RecipesShelf : Shelf
{
    /// <summary>
    /// Names given along with the glyph/ pattern; the pattern itself takes its name from the
    /// address.
    /// </summary>
    private static readonly string[] interfaceGlyphs =
    [
        "hamburger-menu", "cycle", "cancel", "plain-padlock", "check-mark", "next-button", "previous-button", "sell-card", "back-forth",
        "magnifying-glass", "eyedropper", "fountain-pen", "crystal-wand", "fairy-wand", "pincers", "match-tip", "files", "settings-knobs",
        "open-book", "relic-blade", "hearts", "fire", "fog", "heat-haze", "anticlockwise-rotation", "corkscrew", "cobweb", "click",
        "bat", "bird-house",
        "inverted-dice-1", "inverted-dice-2", "inverted-dice-3", "inverted-dice-4", "inverted-dice-5", "inverted-dice-6",
    ];

    public RecipesShelf()
    {
        // The inset of 5 on each side leaves the glyph 118 of 128.
        AddPattern("glyph/", (address, name) => new Picture(address, (0, 0, 128, 128),
            (s, box) => s.Fill(Glyph.In(name, box.Inset(5)), Palette.White))
            .MadeOf(name, name), interfaceGlyphs);
        // The colours are fixed here, so the address carries the name alone; flat/ uses the same
        // method with colours from the address.
        AddPattern("icon/", (address, name) => Icons.Flat(address, new Motif(name, Palette.Body, "#B9B2A4"), 96, .03f), "hamburger-menu");
        AddPattern("flat/", (address, motif) => Icons.Flat(address, motif, 96), "hearts #FF6B6B");
        AddPattern("piece/", (address, motif) => Icons.Piece(address, motif), "crossed-chains #C3CBD0 #46525C");
        AddPattern("coin/", (address, motif) => Icons.Coin(address, motif), "ankh #F6DC9A");
        // Differs from coin/ only in the square flag.
        AddPattern("square-coin/", (address, motif) => Icons.Coin(address, motif, square: true), "padlock #B8A27A");
        AddPattern("tile/", (address, motif) => Icons.Tile(address, motif), "lantern #FFD142 #6B4A10");
        AddPattern("seal/", (address, motif) => Icons.Seal(address, motif), "plain-padlock #8E9BA4");
    }
}
