/*
 * Draws the frames, slabs and signs of the town's screens straight from shapes and finishes. The
 * constructor loops over rarities, classes and loudness steps and builds each address from the
 * loop value, so a change to an enum or a loop changes the addresses too. Slabs share one body in
 * AddSlab, which takes the part that differs as a callback. The other helpers draw into the box
 * they are given and keep no state.
 */
namespace Art;

/// <summary>Frames and signs of the storehouse, the collection and the settings.</summary>
internal sealed class TownShelf : Shelf
{
    private const string Warehouse = "image_myhome_warehouse";

    private static readonly Finish slate = new("#0B0E12", "#151A20", "#222A32", "#313B45", "#46525D", "#6C7A86", "#A9B6BF")
    {
        Bevel = 8, Top = .60f, Foot = .36f, Streak = .06f, Gloss = .15f,
    };

    public TownShelf()
    {
        foreach (var rarity in Enum.GetValues<Rarity>())
        {
            // Names count from 1 above the enum value, so the order of Rarity fixes which number a
            // picture has.
            Add($"{Warehouse}_prop_bg_{(int)rarity + 1}", 240, 240, (s, box) => Cell(s, box, rarity)).Bleeds(4);
            Add($"{Warehouse}_divider_{(int)rarity + 1}", 900, 12, (s, box) => Divider(s, box, rarity.Frame()));
            AddSlab($"{rarity}", (s, box) => Window(s, box, rarity.Frame()));
        }
        AddSlab("Monster", (s, box) => Window(s, box, null));
        AddSlab("placeholder", (s, box) => s.Solid(Shape.Circle(box.Cx, box.Cy, 104),
            slate with { Sunken = true, Bevel = 10, Top = .22f, Foot = .34f }));
        Add(Icons.Seal("catalog/lock", "plain-padlock #8E3A34 #35100F"));

        foreach (var (name, glyph) in new[] { ("equip", "gladius"), ("consumables", "potion-ball"), ("material", "minerals"),
            ("information", "envelope") })
        {
            Add(Icons.Flat($"{Warehouse}_primaryclassification_{name}_1", new Motif(glyph, Palette.Brass400), 96));
            Add(Icons.Flat($"{Warehouse}_primaryclassification_{name}_2", new Motif(glyph, Palette.Hint), 96));
        }
        Add("btn_dungeons_barrier_darkforest_chaoslv_0", 160, 160, (s, box) => Barrier(s, box, "#C565E0", thorns: 0));
        Add("btn_dungeons_barrier_darkforest_curse_0", 160, 160, (s, box) => Barrier(s, box, "#FF4F5A", thorns: 12));
        // No arcs gives N1, the muted sign, and three arcs give N4.
        foreach (var arcs in Enumerable.Range(0, 4)) Add($"image_setting_volume_N{arcs + 1}", 96, 96, (s, box) => Speaker(s, box, arcs));
    }

    private void AddSlab(string name, Action<Stage, Box> cut) => Add($"catalog/{name}", 252, 310, (s, box) =>
    {
        var shape = Shape.Rect(box, 22);
        s.Shadow(shape, 10, 24, .6f);
        s.Solid(shape, slate);
        s.Clip(shape, () => s.Mist(box, Palette.Ink950, .30f, 46, 1.5f, 3, .4f, .9f, (0, 0, 0, 0)));
        // The cut comes last, so that the window or the dent lies over the stone and its mist
        // instead of under them.
        cut(s, box);
    }).Bleeds(42).Heavy();

    private static void Window(Stage s, Box slab, Tint? rim)
    {
        // On a slab of 252 by 310 the window leaves 12 at the top and at both sides, and 66 below.
        var window = slab.At(12, 12, 228, 232);
        s.Fill(Shape.Rect(window, 14), Palette.Ink950);
        if (rim is { } colour) s.Rim(window, 14, colour, 3, 1);
    }

    private static void Cell(Stage s, Box box, Rarity rarity)
    {
        var (shape, colour) = (Shape.Rect(box, 30), rarity.Frame());
        s.Fill(shape, Palette.Ink800);
        s.Clip(shape, () => s.Glow(box.Cx, box.Bottom, box.W * .7f, colour, .35f, .6f));
        s.Frame(box, 30, colour, 6);
        // The studs in the four corners belong to Epic and whatever stands after it in the enum.
        if (rarity < Rarity.Epic) return;
        foreach (var x in new[] { box.X + 24, box.Right - 24 })
            foreach (var y in new[] { box.Y + 24, box.Bottom - 24 })
                s.Solid(Shape.Polygon(x, y, 10, 4, 45), Finish.Enamel(colour));
    }

    /// <summary>
    /// A wedge: in a box 12 high it starts 10 high at the left and runs to a point at the right
    /// while its colour fades out.
    /// </summary>
    private static void Divider(Stage s, Box box, Tint colour) =>
        s.Fill(Shape.Poly((box.X, box.Y + 1), (box.Right, box.Cy), (box.X, box.Bottom - 1)),
            Across(box, (0, colour), (1, colour.Alpha(0))));

    private static void Barrier(Stage s, Box box, Tint colour, int thorns)
    {
        var outline = Shape.Loop(96, i =>
        {
            // With 12 thorns every 8th of the 96 points goes out to 78 and the rest stay at 64.
            // The test for 0 must come first, as it keeps the division from being reached; other
            // counts should divide 96, or the thorns will not be evenly spaced.
            float angle = MathF.Tau * i / 96, radius = thorns == 0 || i % (96 / thorns) == 0 ? 78 : 64;
            return new(box.Cx + radius * MathF.Cos(angle), box.Cy + radius * MathF.Sin(angle));
        });
        s.Solid(outline.Minus(Shape.Circle(box.Cx, box.Cy, thorns == 0 ? 64 : 52)), Finish.Enamel(colour));
    }

    private static void Speaker(Stage s, Box box, int arcs)
    {
        // These points are fixed for a picture of 96 by 96 and do not follow the box.
        s.Fill(Shape.Poly((6, 36), (22, 36), (44, 16), (44, 80), (22, 60), (6, 60)), Palette.Body);
        if (arcs == 0) s.Line(new Pen(58, 35).LineTo(84, 61).MoveTo(84, 35).LineTo(58, 61), Palette.Body, 7);
        // The arcs share the centre 42 and have sizes 34, 64 and 94, so the widest reaches x = 89
        // of 96. Each opens 42 degrees to either side of the right.
        for (var i = 1; i <= arcs; i++) s.Line(new Pen().ArcTo(Box.Around(42, box.Cy, 4 + 30 * i), -42, 84), Palette.Body, 6);
    }
}
