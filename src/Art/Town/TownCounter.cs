/*
 * Paints the wooden counter along the bottom of the town scene and four things that can stand on
 * it. Board has fixed coordinates, while the other methods take x and foot, the point where the
 * thing touches the wood, and subtract from foot to go up. Each method paints from back to front,
 * so later calls cover the joins of earlier ones and a changed order would lay those joins bare.
 * Nothing is remembered between calls.
 */
namespace Art;

/// <summary>The counter before the town and the things on it, each placed by its foot.</summary>
internal static class TownCounter
{
    /// <summary>
    /// Bevel and Round are left out because they differ by piece: the censer's bowl and cap each
    /// add their own through a with expression, which leaves this shared value as it is.
    /// </summary>
    private static readonly Finish bronze = new("#0A0705", "#20130A", "#46280F", "#7A4A1C", "#B4803A", "#EBC77C", "#FFF2CF")
    {
        Top = .60f, Foot = .18f, Gloss = .5f,
    };

    public static void Board(Stage s)
    {
        // The back edge is a quadratic curve, so it reaches only halfway to its control point:
        // 2228 at x = 600, a rise of 23 over the ends at 2251.
        SKPath top = new Pen(-40, 2251).QuadTo(600, 2205, 1240, 2251).LineTo(1240, 2690).LineTo(-40, 2690).Close();
        s.Shadow(top, -14, 50, .8f);
        s.Wood(top, "#7A4E2C", "#2C1A0F", 10, 3);
        // Without the clip the gradient, which starts at 2200, and both glows would spill over the
        // curved edge onto the town behind.
        s.Clip(top, () =>
        {
            s.Gradient((-30, 2200, 1260, 300), (0, "#0A0705".Fade(.62f)), (.5f, "#0A0705".Fade(.12f)), (1, "#0A0705".Fade(.3f)));
            s.Glow(250, 2380, 620, "#FFB25C", .34f, .3f);
            s.Glow(600, 2210, 560, "#4AA0C8", .16f, .2f);
        });
        // Front board with the names.
        var board = Shape.Rect((-40, 2492, 1280, 200));
        s.Wood(board, "#3A2416", "#150D08", 0, 7);
        s.Gradient((-30, 2492, 1260, 180), (0, "#0A0705".Fade(.1f)), (1, "#0A0705".Fade(.75f)));
        // The rail spans 2482 to 2498 and so hides the seam at 2492, where the front board begins.
        s.Solid(Shape.Rect((-40, 2482, 1280, 16)), Finish.OldBrass with { Bevel = 6 });
    }

    public static void Table(Stage s, float x, float foot)
    {
        s.Shade(x, foot, 130, .8f, .2f);
        foreach (var d in new[] { -1, 1 }) s.Wood(Shape.Poly((x + d * 84, foot), (x + d * 70, foot), (x + d * 62, foot - 96),
            (x + d * 80, foot - 96)),
            "#7A4E2C", "#2C1A0F", 3);
        // Painted after the legs, since the top spans foot - 116 to foot - 92 and hides their ends
        // at foot - 96.
        s.Wood(Shape.Rect(Box.Around(x, foot - 104, 204, 24), 7), "#A8703E", "#4A2C18", 5);
        s.Sign(x - 4, foot - 206, 190, "knapsack #C8D49A #3A4420");
        // A note asks a question.
        s.Turned(-5, x + 30, foot - 60, () =>
        {
            s.Parchment(Box.Around(x + 20, foot - 62, 168, 54), 5, .5f, 3);
            s.Text("带够了吗？", Box.Around(x + 24, foot - 63, 178, 56), new Style(Face.Brush, 32, 40) { Colour = Palette.Prose });
        });
    }

    public static void Censer(Stage s, float x, float foot, bool isLit)
    {
        s.Shade(x, foot, 110, .8f, .2f);
        // Smoke comes before the metal, so that the cap and its knob cover the place where the
        // plumes begin.
        if (isLit)
        {
            TownHouses.Smoke(s, x, foot - 226, "#E6B3FF", 1.05f, .36f);
            TownHouses.Smoke(s, x - 14, foot - 214, "#C88AF0", .8f, .30f);
        }
        foreach (var d in new[] { -1f, 0f, 1f }) s.Solid(Shape.Rounded(Shape.Poly((x + d * 50 - 12, foot - 50), (x + d * 62 - 9, foot),
            (x + d * 62 + 9, foot),
            (x + d * 50 + 12, foot - 50)), 6), Finish.OldBrass);
        foreach (var d in new[] { -1, 1 })
        {
            SKPath ear = new Pen(x + d * 78, foot - 100).CubicTo(x + d * 124, foot - 110, x + d * 116, foot - 176, x + d * 84, foot - 160);
            // One path is stroked three times, widest first: 17 under 11 leaves a dark edge of 3
            // on either side, and the last stroke is the gleam.
            s.Line(ear, "#1A0D04", 17);
            s.Line(ear, "#8F6424", 11);
            s.Line(ear, "#EBC77C".Fade(.8f), 3);
        }
        SKPath bowl = new Pen(x - 92, foot - 146).CubicTo(x - 104, foot - 70, x - 66, foot - 30, x, foot - 30)
            .CubicTo(x + 66, foot - 30, x + 104, foot - 70, x + 92, foot - 146).Close();
        s.Solid(bowl, bronze with { Bevel = 10, Round = .55f });
        SKPath cap = new Pen(x - 84, foot - 154).CubicTo(x - 74, foot - 214, x - 26, foot - 222, x, foot - 224)
            .CubicTo(x + 26, foot - 222, x + 74, foot - 214, x + 84, foot - 154).Close();
        s.Solid(cap, bronze with { Bevel = 8, Round = .5f });
        foreach (var (dx, dy, r) in new[] { (-44f, -180f, 10f), (0f, -194f, 12f), (44f, -180f, 10f) })
        {
            // The dark hole is there lit or not; when lit, a smaller violet disc leaves 4 of it as
            // a rim.
            s.Fill(Shape.Circle(x + dx, foot + dy, r + 4), "#120A08");
            if (!isLit) continue;
            s.Fill(Shape.Circle(x + dx, foot + dy, r), "#D88AFF");
            s.Glow(x + dx, foot + dy, 34, "#C86AFF", .5f);
        }
        // The bowl ends at foot - 146 and the cap starts at foot - 154; this band, 19 high, closes
        // the gap of 8.
        s.Solid(Shape.Rect(Box.Around(x, foot - 150, 208, 19), 9), Finish.Brass with { Bevel = 6 });
        s.Solid(Shape.Circle(x, foot - 228, 14), Finish.Brass with { Bevel = 10, Round = .4f });
    }

    public static void Nest(Stage s, float x, float foot)
    {
        s.Shade(x, foot, 130, .8f, .2f);
        s.Wood(Shape.Rect(Box.Around(x, foot - 22, 34, 50), 4), "#7A4E2C", "#2C1A0F", 4);
        s.Wood(Shape.Rect(Box.Around(x, foot - 46, 210, 22), 7), "#A8703E", "#4A2C18", 5);
        var wall = Shape.Poly((x - 78, foot - 56), (x - 84, foot - 190), (x, foot - 262), (x + 84, foot - 190), (x + 78, foot - 56));
        s.Wood(wall, "#C08A50", "#5A3618", 6, 5);
        s.Fill(Shape.Circle(x, foot - 140, 54), "#1C0F08");
        s.Glow(x, foot - 140, 90, "#FFB04A", .6f);
        // The roof's lower edge follows the gable of the wall closely, so a change to one slope
        // needs the same change in the other.
        foreach (var d in new[] { -1, 1 }) s.Wood(Shape.Poly((x, foot - 296), (x + d * 122, foot - 186), (x + d * 110, foot - 166),
            (x, foot - 264)),
            "#7A3A34", "#3A1612", 6, 8);
    }

    public static void LitWindow(Stage s, float x, float foot)
    {
        s.Shade(x, foot, 130, .8f, .2f);
        var wall = Shape.Rect((x - 104, foot - 278, 208, 278), 12);
        s.Silhouette(wall, "#5A4A6A", "#2A2036", "#FFD9A0", -1, 5, 0, 0);
        s.Clip(wall, () =>
        {
            // Odd rows shift by half a step of 54, as in laid brick. The rows run a little past
            // the foot and the columns past both sides, and the clip trims them.
            for (var row = 0; row < 12; row++)
                for (var k = -3; k < 4; k++) s.Line(Shape.Rect((x + k * 54 + row % 2 * 27 - 27, foot - 276 + row * 24, 52, 22), 4),
                    "#140E1C".Fade(.45f), 3);
        });
        // The arch tops out at foot - 237.5, three quarters of the way to its control points at
        // foot - 258.
        SKPath pane = new Pen(x - 60, foot - 56).LineTo(x - 60, foot - 176).CubicTo(x - 60, foot - 258, x + 60, foot - 258, x + 60,
            foot - 176)
            .LineTo(x + 60, foot - 56).Close();
        s.Glow(x, foot - 140, 240, "#FFB04A", .65f);
        s.Fill(pane, Down((0, foot - 240, 0, 190), (0, "#FFE9B4"), (.5f, "#FFF6DC"), (1, "#FFC46A")));
        s.Clip(pane, () =>
        {
            // Who lives here depends on who was called.
            foreach (var (g, dx, k) in new[] { ("frog", -30f, 58f), ("umbrella", 30f, 82f) })
                s.Fill(Glyph.In(g, Box.Around(x + dx, foot - 58 - k * .42f, k)), "#4A2430".Fade(.85f));
            s.Line(Shape.Line((x, foot - 260), (x, foot - 50)), "#3A2416", 6);
            s.Line(Shape.Line((x - 70, foot - 158), (x + 70, foot - 158)), "#3A2416", 6);
        });
        // The frame is stroked outside the clip, so its full width of 10 shows and hides the cut
        // ends of the glazing bars.
        s.Line(pane, "#3A2416", 10);
        foreach (var d in new[] { -1, 1 }) s.Wood(Shape.Poly((x + d * 66, foot - 52), (x + d * 66, foot - 206), (x + d * 112, foot - 222),
            (x + d * 112, foot - 40)), "#6B4A7A", "#2C1A38", 5, 3);
        s.Wood(Shape.Rect(Box.Around(x, foot - 42, 240, 20), 6), "#A8703E", "#4A2C18", 5);
    }
}
