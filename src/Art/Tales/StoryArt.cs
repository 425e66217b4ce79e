/*
 * Holds the size and order of the story's strips and paints the last eight of them. A caller picks
 * an Action from Strips and runs it on a Stage measured W by H; the scene then paints itself from
 * back to front. House and Lantern are shared pieces: a House is a dark silhouette whose openings
 * are lit, and a Lantern is a glowing paper ball. Lands, Throne and Door take their ground from
 * the finished Landscape pictures and add light and figures to it.
 */
namespace Art;

/// <summary>
/// The sixteen strips of the opening story, made of the game's own lands, marks, beasts and things.
/// Nothing important stands in the lowest 130 units, where the caption comes.
/// </summary>
internal static partial class StoryArt
{
    /// <summary>
    /// The scenes mix these with plain numbers, such as 616 for the middle, so a new size would
    /// need the scenes to be set anew as well.
    /// </summary>
    public const float W = 1232, H = 616;
    /// <summary>
    /// Strips must stay a multiple of this: 16 strips give 4 pages. Counted from zero, Storm is
    /// strip 6, so it is on page 6 / 4 = 1 at place 6 % 4 = 2.
    /// </summary>
    public const int StripsOfAPage = 4;

    /// <summary>In the order of the story.</summary>
    public static IReadOnlyList<Action<Stage>> Strips { get; } =
    [
        Tower, Desk, Eye, Cork,
        Stall, Pop, Storm, Fall,
        Blade, Marks, Bearer, Awake,
        Lands, Throne, Town, Door,
    ];

    private static void Blade(Stage s)
    {
        s.Gradient(s.All, (0, "#0D1A20"), (1, "#1E3A42"));
        s.Leather(Shape.Rect(s.All), "#24424E", "#0E1A20");
        s.Glow(W / 2, -60, 820, "#C7E6F0", .55f, .8f);
        s.With(() =>
        {
            s.C.Translate(16, 290);
            s.C.RotateDegrees(-5, 600, 0);
            s.C.Translate(0, -1580);
            WeaponArt.Blade(s, -240);
            foreach (var x in new[] { 260, 600, 940 })
            {
                WeaponArt.Socket(s, x, 1580);
                WeaponArt.Hollow(s, x, 1580);
            }
        });
        // Counts in strip units again, so it has to stay outside the With block, where the blade's
        // coordinates hold.
        s.Mist((0, 380, W, 240), "#8FB3BC", .40f, 90, 3.4f, 3);
        s.Vignette(s.All, .6f, .45f);
    }

    private static void Marks(Stage s)
    {
        s.Gradient(s.All, (0, "#100E1C"), (1, "#2E2446"));
        (MarkColor C, string Glyph, float X)[] all = [(MarkColor.Yellow, "lightning-tear", 250), (MarkColor.Red, "flame", 616),
            (MarkColor.Blue, "water-drop", 982)];
        foreach (var (c, glyph, x) in all)
        {
            var l = c.Label();
            s.Glow(x, 280, 430, l, .42f);
            s.Rays(x, 280, 150, 380, 14, l, .40f, x);
            MarkArt.Mark(s, x, 280, c, 0, 330);
            var path = Glyph.In(glyph, Box.Around(x, 282, 170));
            // The same path is painted twice: first blurred and added to the mark as a glow, then
            // sharp on top. The other way round, the glow would eat the glyph's edge.
            s.Fill(path, l.Alpha(.9f), 14, SKBlendMode.Plus);
            s.Fill(path, Down(Box.Around(x, 282, 170), (0, Palette.White), (1, l.Lighten(.25f))));
        }
        s.Sparks((60, 60, W - 120, 460), 40, "#FFF3D0", 4, 5);
    }

    private static void Bearer(Stage s)
    {
        s.Gradient(s.All, (0, "#12131F"), (.7f, "#4B3F66"), (1, "#1A1626"));
        s.Glow(W / 2, 330, 620, "#A98BE0", .45f);
        s.Mist((0, 100, W, 480), "#7A68A8", .45f, 120, 3, 5);
        s.Lacquer(W / 2, 290, 560, "cowled #6A5A8C #231C36", "#FFE08A");
        foreach (var (c, x, y) in new[] { (MarkColor.Yellow, 250f, 330f), (MarkColor.Red, 400f, 470f), (MarkColor.Blue, 980f, 330f),
            (MarkColor.Yellow, 838f, 470f) })
        {
            s.Glow(x, y, 200, c.Label(), .45f);
            // The number handed on depends on the colour, and for the two yellow marks on the
            // side: red gets 5, blue 6, yellow at x 250 gets 4 and yellow at x 838 gets 3. Another
            // yellow mark left of 600 would get 4 too.
            MarkArt.Mark(s, x, y, c, c == MarkColor.Red ? 5 : c == MarkColor.Blue ? 6 : x < 600 ? 4 : 3, 132);
        }
        s.Sparks((150, 100, W - 300, 440), 34, "#FFE9B0", 4, 5);
    }

    // Not only the blade woke up.
    private static void Awake(Stage s)
    {
        s.Gradient(s.All, (0, "#050308"), (.7f, "#2A0E14"), (1, "#0A0406"));
        s.Glow(W / 2, 420, 700, "#8A1E1E", .45f, .6f);
        s.Mist((0, 60, W, 500), "#6A1E24", .50f, 120, 3, 5);
        foreach (var (glyph, x, foot, h) in new[] { ("wolf-head", 205f, 540f, 300f), ("bear-face", 1010f, 560f, 330f),
            ("werewolf", 616f, 590f, 520f) })
            s.Cut(Glyph.Standing(glyph, x, foot, h).Grown(2, true), "#0C0608", "#E0503F", 0, 7);
        // x and y are the middle between two eyes and k scales the whole pair. The first three
        // pairs belong to the three beasts above and are matched to them by hand, so a beast that
        // moves must take its eyes along.
        foreach (var (x, y, k, c) in new[] { (150f, 380f, 1f, "#FFC23F"), (648f, 168f, 1.1f, "#FF6A4A"), (1010f, 372f, 1.2f, "#FF6A4A"),
            (390f, 300f, .7f, "#9BE15D"), (840f, 250f, .8f, "#FFC23F"), (420f, 470f, .6f, "#FF6A4A"), (830f, 450f, .6f, "#8FB8FF"),
            (70f, 200f, .5f, "#FF6A4A"), (1160f, 190f, .55f, "#FFC23F") })
            foreach (var d in new[] { -1, 1 })
            {
                Tint t = c;
                // For k = 1 at x 150 the eyes stand at 124 and 176. The sign d also turns them by
                // 16 degrees in opposite ways, which makes the pair symmetrical.
                s.Glow(x + d * 26 * k, y, 70 * k, t, .8f);
                s.Turned(
                    d * 16, x + d * 26 * k, y, () => s.Fill(Shape.Oval(Box.Around(x + d * 26 * k, y, 30 * k, 13 * k)), t.Lighten(.6f)));
            }
        s.Vignette(s.All, .6f, .45f);
    }

    // Five windows, one path that climbs through them.
    private static void Lands(Stage s)
    {
        // Each pane is W / 5 = 246.4 wide, and lean shifts its side 34 to the right at the top and
        // 34 to the left at the foot.
        const float w = W / 5, lean = 34;
        for (var i = 0; i < 5; i++)
        {
            float x = i * w;
            // Neighbours share a slanted side: the first pane ends at the top at 246.4 + 34 =
            // 280.4, just where the second begins. The first and last pane have a straight outer
            // side 60 past the strip, or the slant would leave bare wedges at the ends.
            var pane = Shape.Poly((x + (i == 0 ? -60 : lean), 0), (x + w + (i == 4 ? 60 : lean), 0), (x + w - (i == 4 ? -60 : lean), H),
                (x - (i == 0 ? 60 : lean), H));
            const float k = .56f;
            s.Clip(pane, () =>
            {
                // Puts the point (615, 770) of the landscape at the middle of the pane and at y
                // 236, scaled by .56. The cast makes the order of the Land values the order of the
                // panes from left to right.
                s.Image(Landscape.Of((Land)i), (x + w / 2 - 615 * k, 236 - 770 * k, 1200 * k, 1400 * k));
                s.Gradient((x - 60, 0, w + 120, H), (0, Palette.Ink950.Alpha(.25f)), (.3f, Palette.Ink950.Alpha(0)));
            });
        }
        for (var i = 1; i < 5; i++)
        {
            // Covers the seam between two panes, and overshoots by 10 above and below so that the
            // ends of the stroke are cut off by the strip.
            SKPath lead = new Pen(i * w + lean, -10).LineTo(i * w - lean, H + 10);
            s.Line(lead, Palette.Ink950, 13);
            s.Line(lead, Palette.Brass400.Alpha(.9f), 3.5f);
        }
        // The road, as far as the light has run along it.
        (float X, float Y)[] way = [(.10f, .32f), (.30f, .42f), (.50f, .52f), (.70f, .63f), (.90f, .76f)];
        // The fractions count y upwards from the foot, hence 1 - p.Y: (.10, .32) becomes about
        // (123, 419) and (.90, .76) about (1109, 148). The x values are the middles of the five
        // panes.
        var points = way.Select(p => new SKPoint(p.X * W, (1 - p.Y) * H)).ToArray();
        var last = new SKPoint(-20, H * .72f);
        var path = new Pen(last);
        foreach (var p in points)
        {
            // Both control points lie halfway in x, one at the height of the start and one at that
            // of the end. The road therefore passes each point level, and the pieces join without
            // a kink.
            path.CubicTo((last.X + p.X) / 2, last.Y, (last.X + p.X) / 2, p.Y, p.X, p.Y);
            last = p;
        }
        s.Line(path, Palette.Ink950.Alpha(.55f), 15, 4);
        // A dash of 1 with round caps and a width of 8 shows as a dot, repeated every 21 units
        // along the road. The paint wraps a native object, so it is disposed as soon as the path
        // is drawn.
        using (var dots = new SKPaint
        {
            IsAntialias = true, Color = (Tint)"#FFE9B0", Style = SKPaintStyle.Stroke, StrokeWidth = 8,
            StrokeCap = SKStrokeCap.Round, PathEffect = SKPathEffect.CreateDash([1, 20], 0)
        })
            s.C.DrawPath(path, dots);
        s.Line(path, "#FFC45A".Fade(.55f), 10, 9, SKBlendMode.Plus);
        foreach (var p in points)
        {
            s.Fill(Shape.Circle(p.X, p.Y, 19), Palette.Ink950.Alpha(.8f), 2);
            s.Fill(Shape.Circle(p.X, p.Y, 12), "#FFF6DC");
            s.Glow(p.X, p.Y, 54, "#FFC45A", .8f);
        }
        // Marks the fifth point, the end of the road; it relies on way having at least five
        // entries.
        s.Glint(points[4].X, points[4].Y, 74, "#FFE6A8");
    }

    // The light of the last land; on a throne before it somebody who does not get up.
    private static void Throne(Stage s)
    {
        // The picture keeps its full size of 1200 by 1400, so the strip shows its rows 470 to
        // 1086.
        s.Image(Landscape.Of(Land.Rock), (16, -470, 1200, 1400));
        s.Gradient(s.All, (0, Palette.Ink950.Alpha(.1f)), (1, Palette.Ink950.Alpha(.35f)));
        s.Rays(W / 2, 250, 120, 620, 18, "#FFE2A0", .35f);
        s.Shade(W / 2, 560, 420, .8f, .16f);
        var king = Glyph.Standing("throne-king", W / 2, 548, 490);
        // A wider, closed silhouette lies beneath the narrower open one. It shows as a rim of 2
        // units and through the openings of the glyph.
        s.Cut(king.Grown(6, true), "#6E4E34", "#FFE2A0", 0, 7);
        s.Cut(king.Grown(4), "#2A1C22", "#D9A860", 0, 4);
        foreach (var d in new[] { -1, 1 })
        {
            // The eyes are set by hand, 100 below the top of the figure (548 - 490 = 58), and must
            // follow it if it moves or grows.
            s.Glow(W / 2 + d * 17, 158, 34, "#FF7A3A", .9f);
            s.Turned(d * 14, W / 2 + d * 17, 158, () => s.Fill(Shape.Oval(Box.Around(W / 2 + d * 17, 158, 19, 8)), "#FFE0A8"));
        }
    }

    // The town on the cork, its lamps lit for whoever climbs out.
    private static void Town(Stage s)
    {
        s.Gradient(s.All, (0, "#141030"), (.34f, "#3A2A5C"), (.60f, "#A4604E"), (.74f, "#F0A060"), (1, "#3A1E2A"));
        s.Glow(W / 2, 470, 700, "#FFB060", .45f, .5f);
        s.Mist((0, 120, W, 380), "#FFB27A", .40f, 90, 4, 6, .42f, .9f);
        s.Sparks((0, 0, W, 220), 22, "#FFE9C8", 2.6f, 9, .7f);
        s.Glow(1010, 128, 190, "#FFD9A0", .35f);
        s.Moon(1010, 128, 50, "#FFE9C4", "#D9A888");

        // Houses from far to near along the cork's round edge.
        Tint lamp = "#FFD98A";
        // Listed from far to near, because later houses cover earlier ones. The last value is the
        // share of the darker colour: 0 leaves the hazy violet, 1 gives the near, almost black
        // tone.
        foreach (var (glyph, x, foot, h, near) in new[]
        {
            ("windmill", 210f, 426f, 210f, 0f), ("clock-tower", 472f, 414f, 240f, 0f), ("house", 660f, 410f, 120f, 0f),
            ("medieval-village-01", 846f, 416f, 190f, 0f), ("hut", 1066f, 430f, 130f, 0f),
            ("hut", 92f, 480f, 170f, 1f), ("medieval-village-01", 330f, 466f, 250f, 1f), ("family-house", 560f, 458f, 190f, 1f),
            ("house", 764f, 462f, 186f, 1f), ("windmill", 962f, 470f, 290f, 1f), ("house", 1150f, 486f, 200f, 1f),
        })
            House(s, glyph, x, foot, h, ((Tint)"#5A3A56").Mix("#1C1226", near), lamp, x < W / 2 ? 1 : -1);

        foreach (var (x, y) in new[] { (388f, 240f), (838f, 300f), (1196f, 320f) }) s.Steam(x, y, 130, "#E8C9C0", .35f);
        // The control point at y 422 is not on the curve, which rises to 458 in the middle. The
        // cork is painted after the houses and so hides whatever of them reaches below its edge.
        SKPath edge = new Pen(-40, 494).QuadTo(W / 2, 422, W + 40, 494).LineTo(W + 40, H + 40).LineTo(-40, H + 40).Close();
        s.Shadow(edge, -8, 26, .6f);
        s.Cork(edge, .30f, 7, 4);
        s.Line(edge, "#FFD9A0".Fade(.5f), 3);
        s.Glow(W / 2, 474, 560, "#FFB866", .45f, .22f);
        s.Gradient((0, 480, W, H - 480), (0, Palette.Ink950.Alpha(0)), (1, Palette.Ink950.Alpha(.7f)));

        // Lanterns on two strings.
        foreach (var (x0, y0, x1, y1, sag, n) in new[] { (-20f, 96f, 640f, 150f, 90f, 5), (640f, 150f, 1252f, 60f, 110f, 5) })
        {
            // A quadratic curve comes just halfway to its control point, so the sag is doubled to
            // make the cord hang by that much. On the first string the ends average 123, the
            // control point is at 303, and the middle hangs at 213 = 123 + 90.
            SKPath cord = new Pen(x0, y0).QuadTo((x0 + x1) / 2, (y0 + y1) / 2 + sag * 2, x1, y1);
            s.Line(cord, "#1A1020".Fade(.9f), 3);
            for (var i = 0; i < n; i++)
            {
                var t = (i + .5f) / n;
                // The same curve worked out by hand, so that the lanterns hang on the cord; x may
                // go straight because the control point is midway. On the first string t = .1
                // gives x 46 and y about 134. A change to the cord above has to be made here too.
                float x = x0 + (x1 - x0) * t, y = (1 - t) * (1 - t) * y0 + 2 * t * (1 - t) * ((y0 + y1) / 2 + sag * 2) + t * t * y1;
                Lantern(s, x, y + 34, 40 + 8 * Noise.Hash(i, 3));
            }
        }
    }

    private static void House(Stage s, string glyph, float x, float foot, float height, Tint body, Tint lamp, float side)
    {
        var path = Glyph.Standing(glyph, x, foot, height);
        // Grown with true, the glyph has its openings closed. Taking away the same glyph grown by
        // the same 1.5 with its openings kept cancels the outer edge, and the windows are what
        // remains. Different amounts would light a rim around the house.
        var solid = path.Grown(1.5f, true);
        s.Cut(solid, body, "#FFB478", side, 4);
        var windows = solid.Minus(path.Grown(1.5f));
        s.Fill(windows, lamp);
        s.Fill(windows, lamp.Alpha(.8f), 9, SKBlendMode.Plus);
    }

    /// <summary>
    /// x and y are the middle of the paper ball, and the rest scales with w.
    /// </summary>
    private static void Lantern(Stage s, float x, float y, float w)
    {
        s.Glow(x, y, w * 2.6f, "#FFB04A", .75f);
        var body = Shape.Oval(Box.Around(x, y, w, w * 1.12f));
        s.Fill(body, Out(x, y + w * .1f, w * .62f, (0, "#FFF6D0"), (.55f, "#FFC864"), (1, "#E8702A")));
        s.Clip(body, () =>
        {
            // Ovals of equal height and growing width, 1, .42 w + 1 and .84 w + 1, read as the
            // ribs of a round lantern.
            for (var i = -2; i <= 2; i++) s.Line(Shape.Oval(Box.Around(x, y, w * MathF.Abs(i) * .42f + 1, w * 1.12f)),
            "#B8501E".Fade(.35f), 1.6f);
        });
        // The ball is 1.12 w high, so .56 w up and down are its ends, where the two caps sit.
        foreach (var d in new[] { -1, 1 }) s.Fill(Shape.Rect(Box.Around(x, y + d * w * .56f, w * .42f, w * .13f), 2), "#3A1A1A");
    }

    // An open gate in the wood, two torches, and somebody before it.
    private static void Door(Stage s)
    {
        s.Image(Landscape.Of(Land.Shadow), (16, -660, 1200, 1400));
        s.Fill(Shape.Rect(s.All), Palette.Ink950.Alpha(.52f));
        Tint light = "#BFE0FF";
        const float cx = W / 2, foot = 446;
        s.Glow(cx, 280, 560, "#6F9CF0", .42f);
        // The rounded shape runs down to y 576 so that its lower corners start to bend at 464. The
        // cut at 448 comes above that and leaves an arch with straight sides and a flat threshold.
        var gap = Shape.Rect((cx - 116, 70, 232, foot + 60), 112).Minus(Shape.Rect((0, foot + 2, W, 300)));
        s.Fill(gap, Out(cx, 300, 300, (0, "#FFFFFF"), (.30f, "#D6EAFF"), (.68f, "#7FA6E8"), (1, "#3A5AA0")));
        s.Clip(gap, () => s.Rays(cx, 330, 30, 420, 16, "#FFFFFF", .30f));
        // Light on the ground, spreading from 224 wide at the threshold to 760 at the foot of the
        // strip.
        s.Fill(Shape.Poly((cx - 112, foot), (cx + 112, foot), (cx + 380, H), (cx - 380, H)),
            Down((0, foot, 0, H - foot), (0, light.Alpha(.80f)),
            (1, light.Alpha(.06f))), 0, SKBlendMode.Plus);

        // Sorts the separate outlines of the gate glyph. One whose middle is within 120 of the
        // centre and whose top lies below y 170 counts as part of a torch, the rest as stone. A
        // lookup gives an empty sequence for a key without entries, so neither use below has to
        // check.
        var stones = Glyph.Standing("dungeon-gate", cx, foot + 6, 428).Contours()
            .ToLookup(c => MathF.Abs(c.Bounds.MidX - cx) < 120 && c.Bounds.Top > 170);
        s.Cut(Shape.All(stones[false]).Grown(6), "#232C44", light, 0, 6);
        // Two torches hang within the arch.
        foreach (var c in stones[true])
        {
            // Tall pieces are taken for the holder and wider ones for the flame: 30 by 40 is a
            // holder, as 40 > 34.5, while 30 by 34 burns.
            if (c.Bounds.Height > c.Bounds.Width * 1.15f) { s.Cut(c.Grown(2), "#1A1410", "#FFB45A", 0, 3); continue; }
            s.Glow(c.Bounds.MidX, c.Bounds.MidY, 150, "#FF9A3A", .75f);
            s.Fill(c, Down((0, c.Bounds.Top, 0, c.Bounds.Height), (0, "#FF5A14"), (.5f, "#FFB03A"), (1, "#FFF3C0")));
            s.Fill(c, "#FFC05A".Fade(.5f), 8, SKBlendMode.Plus);
        }
        s.Shade(cx, 492, 110, .7f, .2f);
        s.Cut(Hooded(cx, 494, 170), "#0E1220", light, 0, 4);
        s.Mist((0, 400, W, 190), "#9DB8FF", .40f, 64, 4.4f, 12, .30f, .80f);
        s.Sparks((260, 40, 700, 480), 26, light, 3.6f, 5);
    }
}
