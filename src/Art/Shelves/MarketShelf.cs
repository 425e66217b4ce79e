/*
 * Registers the parts of the market stall with its signs, and those of the case for marks. Boxes
 * with a position of their own share one coordinate space, so stall, signs, dusk and ribbon fit
 * together without further placing; the others start at zero. The drawing is done by MarketStall,
 * MarketSigns and MarkCase.
 */
namespace Art;

/// <summary>The black market with its signs, and the case in which marks are changed.</summary>
internal sealed class MarketShelf : Shelf
{
    public MarketShelf()
    {
        AddSign("market/sign", (87, 1462, 470, 196), postX: 322, isArrow: false);
        AddSign("market/arrow", (643, 1462, 482, 196), postX: 878, isArrow: true);
        Add("market/stall", (116, 160, 968, 1716), (s, _) => MarketStall.Draw(s)).Bleeds(130).Heavy();
        Add("market/dusk", (148, 346, 904, 1110), MarketStall.Dusk).Dense(.25f);
        Add("market/ribbon", (324, 150, 552, 104), MarketSigns.Ribbon).Bleeds(90);
        Add("market/service", 430, 176, MarketSigns.Service).Bleeds(44).Heavy();
        Add("market/label", 240, 120, MarketSigns.PriceLabel).Bleeds(30);
        Add("market/stamp", 196, 82, MarketSigns.Stamp);
        Add("market/prayer", 60, 93, MarketSigns.PrayerTag).Bleeds(22);
        Add("market/pointer", 24, 34, (s, b) =>
            s.Solid(Shape.Poly((b.X, b.Y), (b.Right, b.Cy), (b.X, b.Bottom)), Finish.Brass with { Bevel = 5 }));

        // The cases are 730, 976 and 1222 high. MarkCase.Draw is not told the number of rows; only
        // the box differs.
        foreach (var rows in Enumerable.Range(1, 3)) Add($"case/{rows}", 1264, 484 + 246 * rows, MarkCase.Draw).Bleeds(170).Heavy();
        foreach (var glyph in new[] { "eyedropper", "fountain-pen", "crystal-wand", "fairy-wand", "pincers" })
            Add($"case/emblem/{glyph}", 208, 208, (s, box) => MarkCase.Emblem(s, box, glyph)).Bleeds(52).Heavy();
        Add("case/rosette", 148, 148, MarkCase.Rosette).Bleeds(4);
        Add("case/eyelet", 196, 196, MarkCase.Eyelet).Bleeds(24);
        Add("case/wave", 166, 40, MarkCase.Wave).Bleeds(16);
    }

    /// <summary>
    /// The post is 46 wide, hence the 23 to centre it on postX. That is given apart from the board
    /// because the arrow's post, at 878, stands 6 left of its board's middle.
    /// </summary>
    private void AddSign(string address, Box board, float postX, bool isArrow)
    {
        Add($"{address}/post", (postX - 23, 1403, 46, 582), MarketSigns.Post).Bleeds(230).Heavy();
        Add(address, board, (s, box) => MarketSigns.Board(s, box, isArrow)).Bleeds(70).Heavy();
    }
}
