/*
 * Paints the still part of the town at night, from the sky down to the counter. Draw is the entry
 * and calls its steps from back to front; each one paints over the last, so their order is the
 * depth of the picture. Cx, Cy, Flat and Radius describe the cork as a flattened circle, and Disc
 * and Far derive from them the surfaces, the rings and the line on which the skyline stands.
 * Scatter comes from Noise.Hash on loop indices and not from a random generator. Cloud stands
 * apart: Draw doesn't call it.
 */
namespace Art;

/// <summary>All of the town that stands still: a cork the size of a market square, seen from a roof at night.</summary>
internal static class TownSquare
{
    /// <summary>
    /// The cork spans x from -55 to 1255, past both sides of the picture, and y from about 939 at
    /// the far edge to 1909 at the near one, as 655 * .74 is 484.7.
    /// </summary>
    private const float Cx = 600, Cy = 1424, Flat = TownHouses.Tilt, Radius = 655;

    public static void Draw(Stage s)
    {
        Sky(s);
        Ground(s);
        Skyline(s);
        // Both cords meet at (604, 900), so they read as one line hung from three points.
        Lights(s, new(196, 800), new(604, 900), 54, 9);
        Lights(s, new(604, 900), new(1004, 812), 54, 9);
        Plaza(s);
        TownCounter.Board(s);
        s.Gradient((-30, 0, 1260, 220), (0, "#05070E".Fade(.7f)), (1, "#05070E".Fade(0)));
    }

    /// <summary>A flat cloud at its place in the sky: the nearer the moon, the brighter.</summary>
    public static void Cloud(Stage s, Box box, int seed)
    {
        var cloud = new Pen();
        for (var i = 0; i < 9; i++)
        {
            var u = i / 8f * 2 - 1;
            // The middle ovals swell and the ends stay low: r is .22 of the height at u = -1 and
            // 1, and between about .42 and .70 at u = 0 for a hash from 0 to 1.
            var r = box.H * (.22f + .34f * (1 - u * u) * (.6f + .8f * Noise.Hash(i, seed, 4)));
            cloud.Add(Shape.Oval(Box.Around(box.Cx + u * (box.W / 2 - 40), box.Bottom - 20 - r * .5f, r * 3.4f, r * 1.5f)));
        }
        // 850 is the moon's x in Sky and must move with it. A cloud centred at 500 gets .5; from
        // 700 away on it stays 0.
        var near = MathF.Max(0, 1 - MathF.Abs(box.Cx - 850) / 700);
        var light = Down(box.Move(0, box.H * .4f - 20), (0, ((Tint)"#3A4A84").Mix("#C8D6FF", near * .75f)),
            (.5f, ((Tint)"#24305E").Mix("#5A70B4", near * .6f)), (1, "#1C2650".Fade(.2f)));
        s.Layer(.86f, () => s.Fill(cloud, light), filter: SKImageFilter.CreateBlur(5, 3));
    }

    /// <summary>
    /// A circle lying on the cork, seen at a slant. A positive dy lowers it, which gives the cork
    /// and the glass lip their thickness.
    /// </summary>
    private static SKPath Disc(float r, float dy = 0) => Shape.Oval(Box.Around(Cx, Cy + dy, r * 2, r * 2 * Flat));

    /// <summary>The far edge of the cork at x.</summary>
    private static float Far(float x) => Cy - Flat * MathF.Sqrt(MathF.Max(0, Radius * Radius - (x - Cx) * (x - Cx)));

    private static void Sky(Stage s)
    {
        s.Gradient((-30, 0, 1260, 1300), (0, "#060A16"), (.25f, "#101B3E"), (.55f, "#2A3A74"), (.74f, "#5A5E9C"), (1, "#3A3A66"));
        float mx = 850, my = 452;
        s.Glow(mx, my, 860, "#4A66C0", .55f);
        s.Glow(mx, my, 420, "#9DB4F6", .42f);
        s.Moon(mx, my, 172, "#EEF2FF", "#A4B4EA");
        for (var i = 0; i < 80; i++)
        {
            float x = 1200 * Noise.Hash(i, 1, 9), y = 760 * Noise.Hash(i, 2, 9), k = Noise.Hash(i, 3, 9);
            // Leaves out stars within 250 of the moon's centre, so that none shines through its
            // disc; fewer than 80 may appear.
            if (MathF.Pow(x - mx, 2) + MathF.Pow(y - my, 2) < 250 * 250) continue;
            // Squaring k keeps most stars small: k = .5 gives a radius of 1.75, against 3.4 at k =
            // 1.
            s.Fill(Shape.Circle(x, y, 1.2f + 2.2f * k * k), "#E8EEFF".Fade(.3f + .6f * k));
        }
        s.Mist((-30, 260, 1260, 480), "#8FA6E4", .34f, 90, 5, 12, .5f, .9f);
    }

    private static void Ground(Stage s)
    {
        // The dark room below the bottle's mouth.
        s.Gradient((-30, 1130, 1260, 1540), (0, "#1A2040".Fade(0)), (.16f, "#0E1426"), (.5f, "#090D16"), (1, "#07090E"));
        // Glass lip: a thick ring that catches moon and lamp.
        var lip = Disc(Radius + 74, 116).Plus(Disc(Radius + 74, 84));
        s.Fill(lip, Down((0, Cy, 0, 690), (0, "#1B3A42".Fade(.5f)), (.62f, "#1B3A42"), (.80f, "#2C5A64"), (.93f, "#16303A"),
            (1, "#0A1A20")));
        s.Line(Disc(Radius + 70, 84), Palette.Glass200.Alpha(.75f), 5, 1.5f);
        s.Line(Disc(Radius + 60, 92), Palette.Glass200.Alpha(.25f), 16, 7);
        s.Line(Disc(Radius + 74, 116), "#8FD0E8".Fade(.40f), 5, 2);
        s.Fill(Disc(Radius + 18, 84), Palette.Ink950.Alpha(.85f), 10);
        // The side of the cork is a disc 66 lower, joined to a rectangle that fills the notches
        // between the two ovals at left and right. The top disc, painted later, covers the rest.
        s.Cork(Disc(Radius, 66).Plus(Shape.Rect((Cx - Radius, Cy, Radius * 2, 66))), .50f, 0, 4);
        s.Clip(Disc(Radius, 66), () => s.Gradient((-30, 1700, 1260, 260), (0, Palette.Ink950.Alpha(0)), (1, Palette.Ink950.Alpha(.55f))));
        s.Cork(Disc(Radius), .16f, 9, 6);
        s.Clip(Disc(Radius), () =>
        {
            s.Gradient((-30, 930, 1260, 1000), (0, "#1B2450".Fade(.80f)), (.3f, "#1B2248".Fade(.56f)), (.8f, "#12142C".Fade(.52f)),
                (1, "#0A0C16".Fade(.72f)));
            s.Glow(Cx, Cy - 20, 560, "#FFA84A", .36f, Flat);
            // Two rings are cut into the cork; the houses ride on them.
            foreach (var r in new[] { 184f, 408f })
            {
                s.Line(Disc(r), "#0C0705".Fade(.85f), 26);
                // The brass is 14 wide at the sides over a groove of 26, so 6 of the dark shows on
                // either edge.
                s.Solid(Disc(r + 7).Minus(Disc(r - 7)), Finish.OldBrass with { Bevel = 4, Top = .50f, Foot = .40f }, .82f);
            }
        });
        s.Line(Disc(Radius - 3), "#FFD9A0".Fade(.30f), 3);
    }

    private static void Skyline(Stage s)
    {
        // Roofs behind roofs: the rest of the town along the cork's far edge.
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < 13; i++)
            {
                // Houses stand 102 apart with up to 18 of scatter. The second row is shifted by
                // 50, about half a step, to fill the gaps of the first.
                var x = -20 + i * 102 + 36 * (Noise.Hash(i, row, 3) - .5f) + row * 50;
                var h = (row == 0 ? 230 : 176) * (.75f + .5f * Noise.Hash(i, row, 4));
                // One tower in the back row breaks the line of roofs; the same test below gives it
                // the hat.
                if (row == 0 && i == 6) h = 330;
                // Feet stand 14 inside the cork's far edge, the front row 32 lower. Far holds its
                // root at zero, so beyond x = 1255 it returns Cy and doesn't fail.
                new House(x, Far(x) + 14 + row * 32, 92 + 30 * Noise.Hash(i, row, 5), h)
                {
                    // Side flips at 850, the moon's x, so the lit sides face the moon. The roof
                    // number is in effect (i + row) % 3, so neighbours differ.
                    Wall = row == 0 ? "#2A3568" : "#202A54", Tiles = row == 0 ? "#232E5C" : "#182042", Rim = "#9DB4F6",
                    Side = x < 850 ? 1 : -1,
                    Roof = row == 0 && i == 6 ? Roof.Hat : (Roof)((i * 7 + row) % 3), Seed = i, Lean = (Noise.Hash(i, row, 6) - .5f) * .1f,
                    Chimney = i % 2 == 0 ? .22f : -.2f,
                    Windows = i % 3 == 1 ? [(0, .66f, .17f, .2f)] : [(-.2f, .66f, .16f, .2f), (.2f, .66f, .16f, .2f)], Door = null,
                    Glow = .55f,
                }.Draw(s);
            }
        s.Mist((-30, 840, 1260, 260), "#8FA0DC", .46f, 90, 4, 14, .35f, .85f);
    }

    // A cord of small lamps that sags between two points.
    private static void Lights(Stage s, SKPoint a, SKPoint b, float sag, int count)
    {
        // The added term is zero at both ends and equals sag at t = .5: the first cord hangs at
        // (400, 904) there.
        SKPoint At(float t) => new(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t + 4 * sag * t * (1 - t));
        var cord = new Pen(a);
        for (var i = 1; i <= 30; i++) cord.LineTo(At(i / 30f));
        s.Line(cord, "#0A0C18", 3);
        for (var i = 0; i < count; i++)
        {
            // The half step keeps lamps off the ends, so the two cords don't put a lamp on the
            // same point.
            var p = At((i + .5f) / count);
            Tint c = new[] { "#FFC46A", "#FF9A6A", "#9FE0C8", "#FFD98A" }[i % 4];
            s.Glow(p.X, p.Y + 12, 46, c, .65f);
            s.Fill(Shape.Oval(Box.Around(p.X, p.Y + 13, 13, 17)), c.Lighten(.55f));
        }
    }

    private static void Plaza(Stage s)
    {
        // The cork's brand, burnt in.
        s.Moved(Cx, 1790, () =>
        {
            // The origin has just been moved to the brand, so this flattens the letters in place,
            // to lie on the cork.
            s.C.Scale(1, Flat);
            var stamp = Shape.All(new[] { "瓶", "口", "镇" }.Index().Select(l => Letter(l.Item, Face.Brush, 150 * l.Index - 150, 0, 150)));
            s.Fill(stamp, "#0C0604".Fade(.78f));
            s.Moved(0, 4, () => s.Line(stamp, "#FFD9A0".Fade(.14f), 2));
        });
        Post(s, 318, 1700);
        Post(s, 882, 1700);
        Folk(s, 402, 1692, 92, "#4A3A5C", 1, true);
        Folk(s, 462, 1700, 74, "#6A4434", -1, false);
        Folk(s, 812, 1712, 86, "#34504E", -1, false);
        s.Fill(Glyph.In("cat", Box.Around(752, 1722, 46)), "#0C0A12");
    }

    private static void Post(Stage s, float x, float foot, float h = 120)
    {
        s.Shade(x, foot, 26, .7f, .3f);
        s.Line(Shape.Line((x, foot), (x, foot - h)), "#0C0A10", 7);
        s.Line(Shape.Line((x + 2, foot), (x + 2, foot - h)), TownHouses.Moonlight.Alpha(.4f), 1.5f);
        // The pane is 28 high, so a centre 14 above the post rests it on the tip.
        TownHouses.Lantern(s, x, foot - h - 14, 1);
        s.Glow(x, foot - 4, 110, "#FFA84A", .34f, .4f);
    }

    // A townsperson: cloak, head, and sometimes a hat taller than sense allows.
    private static void Folk(Stage s, float x, float foot, float h, Tint cloth, float side, bool hat)
    {
        // u and v are shares of the height, and side mirrors u, so a figure can face either way.
        SKPoint P(float u, float v) => new(x + u * h * side, foot - v * h);
        s.Shade(x, foot, h * .4f, .7f, .3f);
        SKPath body = new Pen(P(-.24f, 0)).CubicTo(P(-.24f, .4f), P(-.17f, .66f), P(-.02f, .70f)).CubicTo(P(.15f, .66f), P(.20f, .4f),
            P(.22f, 0))
            .QuadTo(P(0, .05f), P(-.24f, 0)).Close();
        s.Silhouette(body, cloth.Darken(.2f), cloth.Darken(.6f), "#FFC98A", x < 600 ? -1 : 1, h * .03f, 0, 0);
        s.Fill(Shape.Circle(P(.02f, 0).X, foot - h * .78f, h * .125f), "#C89A78");
        // The hood covers the face but for a sliver, as it sits .05 of h further back and slightly
        // higher.
        s.Fill(Shape.Circle(P(-.03f, 0).X, foot - h * .80f, h * .125f), cloth.Darken(.55f));
        if (!hat) return;
        s.Fill(Shape.Oval(Box.Around(x, foot - h * .87f, h * .42f, h * .08f)), "#14101C");
        // The hat rises to 1.18 of h, so a figure of 92 stands nearly 109 high.
        s.Fill(Shape.Poly((x - h * .11f, foot - h * .87f), (x - h * .08f, foot - h * 1.16f), (x + h * .09f, foot - h * 1.18f),
            (x + h * .11f, foot - h * .87f)), "#14101C");
    }
}
