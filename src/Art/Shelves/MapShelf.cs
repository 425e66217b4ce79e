/*
 * Registers the map's scroll for each land, a shield for each mark colour, the dash of a path and
 * the name plates of minions and elites. Only the shield has a method of its own; the rest is
 * drawn in place.
 */
namespace Art;

/// <summary>The scroll on which a room's map is drawn, and the small things that only it shows.</summary>
internal sealed class MapShelf : Shelf
{
    public MapShelf()
    {
        foreach (var land in Enum.GetValues<Land>())
            Add($"map/scroll/{land}", MapScroll.Whole, (s, _) => new MapScroll(s, land).Draw()).Bleeds(60).Heavy();
        foreach (var colour in Enum.GetValues<MarkColor>())
            Add($"map/armour/{colour}", 86, 86, (s, box) => Shield(s, box, colour.Live())).Bleeds(20);
        // A corner of 6 is half the height of 12, which makes the ends fully round.
        Add("map/dash", 38, 12, (s, box) => s.Fill(Shape.Rect(box, 6), Palette.White)).Bleeds(2);
        Add("map/name/minion", 220, 64, (s, box) => s.Parchment(box, 6, .5f, 2)).Sliced(24).Bleeds(40);
        Add("map/name/elite", 220, 64, (s, box) =>
        {
            s.Shadow(Shape.Cut(box, 14), 8, 18, .5f);
            s.Solid(Shape.Cut(box, 14), Finish.OldBrass with { Bevel = 5, Top = .7f, Foot = .45f });
            // The inset equals the bevel of 5, so the dark field leaves just the brass rim in
            // view.
            s.Fill(Shape.Cut(box.Inset(5), 11), Down(box, (0, Palette.Ink800), (1, Palette.Ink950)));
        }).Sliced(24).Bleeds(36);
    }

    // The glyph has holes, through which the paper would show.
    private static void Shield(Stage s, Box box, Tint colour)
    {
        // Height is reckoned from the width, so the box must be square. At 86 the back reaches 36
        // to either side and 40 down to its tip.
        var (x, y, size) = (box.Cx, box.Cy, box.W);
        var half = size * .42f;
        SKPath back = new Pen(x - half, y - half).LineTo(x + half, y - half)
            .CubicTo(x + half, y + size * .12f, x + half / 2, y + size * .34f, x, y + size * .47f)
            .CubicTo(x - half / 2, y + size * .34f, x - half, y + size * .12f, x - half, y - half).Close();
        s.Shadow(back, 6, 12, .5f);
        s.Fill(back, colour.Darken(.78f));
        s.Piece(x, y, size, new Motif("checked-shield", colour), 0);
    }
}
