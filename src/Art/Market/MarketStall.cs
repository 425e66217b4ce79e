/*
 * Paints the market stall on a Stage at fixed coordinates. Draw fills the dark inside first, clips
 * BackRoom to it, then lets Woodwork put shelves, posts and counter over its edges, and adds the
 * awning and lanterns last. The inside box, the counter's height and the lantern places are
 * shared, so that light and woodwork agree. Dusk is a separate veil for the caller to lay over the
 * goods.
 */
namespace Art;

/// <summary>The black market's stall from close by: a dark inside with its keeper, two empty shelves and the counter.</summary>
internal static class MarketStall
{
    /// <summary>
    /// Upper edge of the counter. The inside follows it, but shelves and posts have their own
    /// numbers.
    /// </summary>
    private const float Counter = 1456;

    /// <summary>
    /// Ends at 1466, 10 px below the counter's upper edge, so that no gap can open between them.
    /// </summary>
    private static readonly Box inside = new(176, 300, 848, Counter - 290);
    private static readonly float[] lanterns = [290, 910];

    public static void Draw(Stage s)
    {
        s.Shade(600, Counter + 424, 640, .95f, .10f);
        s.Shadow(Shape.Rect((150, 320, 900, 1550), 20), 30, 80, .8f);
        s.Wood(Shape.Rect(inside), "#6A4424", "#2A190D", 0, 9);
        s.Fill(Shape.Rect(inside), "#140B06".Fade(.38f));
        s.Clip(Shape.Rect(inside), () => BackRoom(s));
        Woodwork(s);
        Places.Awning(s, new Box(116, 176, 968, 170), 11);
        foreach (var x in lanterns) Lantern(s, x);
    }

    /// <summary>What lies over the goods while the player sells; half as strong when it is shown.</summary>
    public static void Dusk(Stage s, Box box) => s.Fill(Shape.Rect(box),
        Out(600, 900, 760, (0, Palette.Ink950.Alpha(.5f)), (.5f, Palette.Ink950.Alpha(.66f)), (1, Palette.Ink950)));

    private static void BackRoom(Stage s)
    {
        foreach (var x in lanterns) s.Glow(x, 480, 460, "#FFA43A", .62f);
        foreach (var y in new[] { 790f, 1196f }) s.Glow(600, y, 560, "#FFB04A", .20f, .5f);
        s.Wood(Shape.Rect((inside.X, 628, inside.W, 16)), "#6A4424", "#2A190D", 3, 5);
        (string Glyph, float X, float Size)[] oldStock =
            [("round-bottom-flask", 236, 116), ("amphora", 366, 136), ("skull-in-jar", 836, 130), ("mason-jar", 962, 112)];
        // Each vessel's box ends at 634, a little below the shelf's upper edge at 628, whatever
        // its size: at 136 the centre is 566 and the foot 634.
        foreach (var (glyph, x, size) in oldStock) s.Fill(Glyph.In(glyph, Box.Around(x, 634 - size / 2, size)), "#24140A".Fade(.95f));
        s.Standing(600, 775, 450, new("executioner-hood #6E5A84 #1C1428", MarkColor.Yellow));
        // The line straddles the edge and the clip in Draw removes its outer half, which leaves a
        // soft darkness round the inside.
        s.Line(Shape.Rect(inside), Palette.Black.Alpha(.75f), 70, 30);
    }

    private static void Woodwork(Stage s)
    {
        foreach (var y in new[] { 880f, 1286f })
        {
            // The shade starts 4 px above the shelf's lower edge and is painted first, so the
            // shelf covers its hard beginning.
            s.Gradient((inside.X, y + 30, inside.W, 60), (0, Palette.Black.Alpha(.6f)), (1, Palette.Black.Alpha(0)));
            s.Wood(Shape.Rect((inside.X, y, inside.W, 34), 4), "#B47C44", "#6A4422", 6, 4);
        }

        // Posts overlap the inside by 12 px and run to 1480, below the counter's top. The counter
        // has to follow them to hide their feet.
        foreach (var x in new[] { 148f, 1012f }) s.Wood(Shape.Rect((x, 300, 40, 1180), 6), "#8A5C32", "#3E2614", 9, 6);
        s.Wood(Shape.Rect((124, Counter, 952, 420), 16), "#7A4E2A", "#38220F", 10, 3);
        s.Solid(Shape.Rect((124, Counter, 952, 18), 6), Finish.OldBrass with { Bevel = 6 });
    }

    private static void Lantern(Stage s, float x)
    {
        // The cord starts at 340, just above the awning's lower end at 346, so the lantern seems
        // to hang from it.
        s.Line(Shape.Line((x, 340), (x, 400)), "#1A100A", 5);
        s.Glow(x, 462, 230, "#FFB85A", .75f);
        s.Glow(x, 462, 70, "#FFF0C0", .9f);
        s.Sign(x, 452, 128, "old-lantern #FFE2A0 #A05A20");
        // This last glow lies over the lantern itself; the ones before it only light what is
        // behind.
        s.Glow(x, 462, 84, "#FFE2A0", .8f);
    }
}
