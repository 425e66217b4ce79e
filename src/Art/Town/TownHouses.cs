/*
 * Paints the seven houses of the town, each upward from a point p on the ground, with y growing
 * downward. Five of them set up a House and draw it, then add lights, goods or a round sign on
 * top; the stone wall and the hatch are built from plain shapes. Ground shade comes first, and
 * chimney smoke goes in before the walls that must hide its start. Smoke, Lantern, Tilt and
 * Moonlight are also used by the square and the counter, so a change to them shows there too.
 */
namespace Art;

/// <summary>The seven houses that ride on the cork, each placed by its foot.</summary>
internal static class TownHouses
{
    /// <summary>How high a circle on the cork looks for its width.</summary>
    public const float Tilt = .74f;

    /// <summary>
    /// One cold tint for the rims of the houses, the gleam on barrels and the lamp posts of the
    /// square, so that they seem lit by the same moon.
    /// </summary>
    public static readonly Tint Moonlight = "#B8C8FF";

    /// <summary>
    /// Smoke and ember glow go in before the house, which then covers their lower part. Their
    /// offsets of 66 and 62 are plain numbers, not taken from Chimney, so a moved chimney needs
    /// them moved as well.
    /// </summary>
    public static void FittingRoom(Stage s, SKPoint p)
    {
        s.Shade(p.X, p.Y, 170, .8f, .24f);
        Smoke(s, p.X + 66, p.Y - 330, "#FFB88A", .8f);
        s.Glow(p.X + 62, p.Y - 318, 60, "#FF8A3A", .7f);
        new House(p.X, p.Y, 226, 336)
        {
            Wall = "#3E4A6E", Tiles = "#2E4A80", Rim = Moonlight, Lean = .02f, Chimney = .27f, RoofShare = .42f,
            Windows = [(-.22f, .78f, .17f, .17f), (.22f, .78f, .17f, .17f)], Door = (.0f, .30f, .46f)
        }.Draw(s);
        s.Coin(p.X, p.Y - 226, 92, "breastplate #9FB6D9 #26375A");
    }

    public static void WallOfNames(Stage s, SKPoint p)
    {
        s.Shade(p.X, p.Y, 180, .8f, .24f);
        // A broad old stone with a broken corner. What was done stands on it in columns, the newest still warm.
        SKPoint P(float u, float v) => new(p.X + u, p.Y - v);
        // P counts u to the right and v upward from the foot. The outline starts 2 below the foot,
        // climbs the left side and comes down on the right, where the points from (58, 240) to
        // (116, 180) make the broken corner.
        var stone = Shape.Rounded(Shape.Loop([P(-112, -2), P(-118, 120), P(-110, 236), P(-62, 258), P(-20, 252), P(34, 268), P(58, 240),
            P(96, 226),
            P(116, 180), P(118, 60), P(112, -2)]), 16);
        s.Silhouette(stone, "#B4AC98", "#5A5248", "#F2F4FF", -1, 7, 0, 0);
        s.Clip(stone, () =>
        {
            // Each string is one column, read from top to bottom. The loop takes single chars, so
            // a character that needs a surrogate pair would be torn in two.
            string[] deeds = ["还站着", "瓶口朝下", "神明抬眼", "有个伴", "四次没炸"];
            for (var c = 0; c < deeds.Length; c++)
                for (var i = 0; i < deeds[c].Length; i++)
                {
                    var gold = c == 1;
                    // Columns go from right to left in steps of 39, and odd ones hang 8 lower. For
                    // c = 1, i = 0 the centre lies at p.X + 39, p.Y - 186.
                    var box = Box.Around(p.X + 78 - c * 39, p.Y - 194 + i * 37 + (c % 2) * 8, 40, 38);
                    var type = new Style(Face.SerifBlack, 34, 38)
                    {
                        Colour = gold ? (Tint)"#FFE9B4" : "#2A2622",
                        Glow = gold ? (Tint?)"#FF9A2E" : null
                    };
                    // A pale copy 2 lower, painted first, gives dark letters a lit lower edge, as
                    // if cut into the stone. The gold column glows instead and goes without it.
                    if (!gold) s.Text(deeds[c][i].ToString(), box.Move(0, 2), type.In("#D8D0BC".Fade(.45f)));
                    s.Text(deeds[c][i].ToString(), box, type);
                }
            // Night colour goes over the finished letters, so that stone and writing darken
            // together toward the foot; the warm glow after it lifts the base again.
            s.Gradient((p.X - 130, p.Y - 270, 260, 270), (0, "#1B2450".Fade(.04f)), (.6f, "#1B2450".Fade(.14f)), (1,
                Palette.Ink950.Alpha(.30f)));
            s.Glow(p.X, p.Y + 10, 190, "#FFA84A", .26f, .5f);
        });
        // Painted after the clip, since the outer candles stand beyond the stone's sides. For h =
        // 30 the wax reaches from p.Y + 4 up to p.Y - 26, and the flame is centred at p.Y - 36.
        foreach (var (dx, h) in new[] { (-118f, 30f), (-98f, 18f), (100f, 22f), (122f, 34f) })
        {
            s.Fill(Shape.Rect((p.X + dx - 7, p.Y + 4 - h, 14, h), 3), Palette.Parchment100);
            s.Glow(p.X + dx, p.Y - h - 8, 46, "#FFB04A", .8f);
            s.Fill(Shape.Oval(Box.Around(p.X + dx, p.Y - h - 6, 8, 16)), "#FFF3CC");
        }
    }

    public static void Alchemy(Stage s, SKPoint p)
    {
        s.Shade(p.X, p.Y, 180, .8f, .24f);
        new House(p.X, p.Y, 232, 300)
        {
            Wall = "#35505A", Tiles = "#1F5C5C", Rim = Moonlight, Roof = Roof.Mansard, RoofShare = .26f,
            Chimney = 0,
            Windows = [(-.25f, .72f, .18f, .22f), (.25f, .72f, .18f, .22f)], Door = (0, .28f, .50f)
        }.Draw(s);
        // Its roof is a flask, and something is always on the boil.
        float foot = p.Y - 276, h = 190;
        // Here foot is the base of the flask, 276 above the ground, and h its height. The belly is
        // 92 to either side, and the neck, 24 to either side, begins at 133, which is .70 of h.
        // The same path serves as fill, clip and outline, so they can't drift apart.
        SKPath flask = new Pen(p.X - 92, foot).QuadTo(p.X - 104, foot - 16, p.X - 92, foot - 36).LineTo(p.X - 24, foot - h * .70f)
            .LineTo(p.X - 24, foot - h).LineTo(p.X + 24, foot - h).LineTo(p.X + 24, foot - h * .70f).LineTo(p.X + 92, foot - 36)
            .QuadTo(p.X + 104, foot - 16, p.X + 92, foot).Close();
        Smoke(s, p.X + 4, foot - h - 6, "#8FE0C8", .95f, .34f);
        s.Glow(p.X, foot - 50, 210, "#4AE0B0", .5f);
        // The box has no width, because a run from top to bottom needs just a start and a height:
        // from the mouth of the flask to its base.
        s.Fill(flask, Down((0, foot - h, 0, h), (0, "#8FE0C8".Fade(.30f)), (.4f, "#1B4A44".Fade(.7f)), (1, "#0E2A2A".Fade(.95f))));
        s.Clip(flask, () =>
        {
            // The liquid is a plain rectangle wider than the flask, which the clip cuts to the
            // glass. Its surface lies 78 above the base.
            var level = new Box(p.X - 120, foot - 78, 240, 80);
            s.Fill(Shape.Rect(level), Down(level, (0, "#C8FFE8"), (.12f, "#5AE0B4"), (1, "#146A5A")));
            // The second argument of the hash sets apart place across, height and size. With a
            // hash between 0 and 1 the centres stay between 4 and 76 above the base, just under
            // the surface.
            for (var i = 0; i < 12; i++) s.Fill(Shape.Circle(p.X - 76 + 152 * Noise.Hash(i, 3), foot - 72 * Noise.Hash(i, 4) - 4,
                3 + 6 * Noise.Hash(i, 5)),
                "#E8FFF6".Fade(.6f));
            s.Line(flask, "#0A1A1A".Fade(.6f), 16, 7);
            s.Line(Shape.Line((p.X - 70, foot - 34), (p.X - 16, foot - h * .66f)), Palette.White.Alpha(.6f), 8, 2);
        });
        s.Line(flask, "#D8FFF0", 3.4f);
        s.Solid(Shape.Rect(Box.Around(p.X, foot - h, 66, 15), 7), Finish.Enamel("#8FE0C8") with { Bevel = 5 });
        // This collar covers the line where the flask meets the roof of the house, so it has to
        // come after both.
        s.Solid(Shape.Rect(Box.Around(p.X, foot + 2, 206, 16), 8), Finish.OldBrass);
    }

    /// <summary>
    /// The house, its glow and its sign are all shifted 8 to the right; move one and the others
    /// must follow.
    /// </summary>
    public static void Cellar(Stage s, SKPoint p)
    {
        s.Shade(p.X, p.Y, 190, .8f, .24f);
        new House(p.X + 8, p.Y, 250, 262)
        {
            Wall = "#54463C", Tiles = "#6A4A2C", Rim = Moonlight, Roof = Roof.Round, RoofShare = .56f,
            Chimney = -.2f,
            Windows = [], Door = (0, .44f, .96f)
        }.Draw(s);
        s.Glow(p.X + 8, p.Y - 40, 120, "#FFA84A", .4f);
        s.Coin(p.X + 8, p.Y - 186, 88, "cellar-barrels #C79A6B #3E2616");
        Barrel(s, p.X - 96, p.Y + 6, 62);
        Barrel(s, p.X + 104, p.Y + 4, 58, true);
        // It comes last because its foot is lowest, thus nearest: its left edge at p.X + 110
        // overlaps the barrel before it, which ends at p.X + 133.
        Barrel(s, p.X + 136, p.Y + 12, 52, true);
    }

    public static void Shop(Stage s, SKPoint p)
    {
        s.Shade(p.X, p.Y, 190, .8f, .24f);
        new House(p.X, p.Y, 242, 350)
        {
            Wall = "#5E4838", Tiles = "#8A4A2C", Rim = Moonlight, Roof = Roof.Gable, RoofShare = .42f,
            Lean = -.015f,
            Chimney = -.24f, Windows = [(0, .80f, .20f, .18f)], Door = null
        }.Draw(s);
        // A lit window full of goods under the awning.
        var glass = Box.Around(p.X, p.Y - 54, 176, 84);
        s.Glow(glass.Cx, glass.Cy, 190, "#FFB04A", .6f);
        s.Fill(Shape.Rect(glass, 6), Down(glass, (0, "#FFE9B4"), (.6f, "#FFC46A"), (1, "#D8843A")));
        foreach (var (g, x, k) in new[] { ("round-bottom-flask", -62f, 50f), ("amphora", -20f, 56f), ("pocket-watch", 22f, 44f),
            ("water-flask", 62f, 52f) })
            s.Fill(Glyph.In(g, Box.Around(p.X + x, glass.Bottom - k / 2 - 4, k)), "#3A1E10");
        s.Line(Shape.Rect(glass, 6), "#24140C", 7);
        // The awning ends at p.Y - 91 and the glass starts at p.Y - 96, so it must come after the
        // window to hide the upper edge.
        Places.Awning(s, Box.Around(p.X, p.Y - 122, 214, 62), 7);
        s.Coin(p.X, p.Y - 252, 86, "shop #FFC97A #5E3614");
    }

    public static void Guild(Stage s, SKPoint p)
    {
        s.Shade(p.X, p.Y, 190, .8f, .24f);
        Smoke(s, p.X - 62, p.Y - 330, "#D8C8E8", .8f);
        new House(p.X, p.Y, 246, 350)
        {
            Wall = "#5A3E48", Tiles = "#7A2E34", Rim = Moonlight, Side = -1, Roof = Roof.Hat,
            RoofShare = .46f, Lean = .02f,
            Chimney = -.26f, Windows = [], Door = (.0f, .30f, .46f)
        }.Draw(s);
        // The chairman sits in the round window.
        float wx = p.X + 3, wy = p.Y - 148;
        s.Glow(wx, wy, 130, "#FFB04A", .6f);
        s.Fill(Shape.Circle(wx, wy, 48), Out(wx, wy, 52, (0, "#FFF6D8"), (1, "#FFC46A")));
        // The cat is cut at 46, inside the glass of 48. The ring painted next covers 44 to 52 and
        // hides that cut.
        s.Clip(Shape.Circle(wx, wy, 46), () => s.Fill(Glyph.In("cat", Box.Around(wx, wy + 12, 76)), "#2A1418"));
        s.Line(Shape.Circle(wx, wy, 48), "#24141A", 8);
        foreach (var side in new[] { -1, 1 }) Lantern(s, p.X + side * 84, p.Y - 84, .9f);
        s.Coin(p.X, p.Y - 236, 84, "armchair #E8A98A #5A2C2C");
    }

    public static void Hatch(Stage s, SKPoint p)
    {
        // ry is about 100.6, since the round opening is flattened by the same Tilt as the cork it
        // lies in.
        float rx = 136, ry = rx * Tilt;
        // The lid stands open behind it.
        var lid = Shape.Oval(Box.Around(p.X, p.Y - ry - 34, rx * 2.06f, 190));
        // Cuts the lid off about 55 above p.Y. The oval itself would reach down to about 40 above
        // it and show below the hinge side of the opening. The rectangle starts at y = 0, so its
        // height is also the y of the cut.
        s.Clip(Shape.Rect((0, 0, 1200, p.Y - ry * .55f)), () =>
        {
            s.Shadow(lid, 6, 30, .8f);
            s.Wood(lid, "#9A5A2A", "#341A0C", 9, 4);
            s.Clip(lid, () =>
            {
                for (var k = -3; k <= 3; k++) s.Line(Shape.Line((p.X + k * 40 + 20, 0), (p.X + k * 40 + 20, 2000)), "#1C0F08".Fade(.8f), 4);
                foreach (var y in new[] { -62f, 14f }) s.Solid(Shape.Rect(Box.Around(p.X, p.Y - ry - 34 + y * .8f, 300, 17)),
                    Finish.OldBrass with { Bevel = 4 });
                s.Glow(p.X, p.Y - ry + 44, 150, "#5AB4E8", .30f);
            });
            s.Line(lid, "#1C0F08".Fade(.7f), 4);
        });
        var frame = Shape.Oval(Box.Around(p.X, p.Y, (rx + 26) * 2, (ry + 22) * 2));
        var hole = Shape.Oval(Box.Around(p.X, p.Y, rx * 2, ry * 2));
        s.Shadow(frame, 12, 30, .8f);
        // The hole is taken out of the brass, which leaves a ring 26 wide at the sides and 22 at
        // front and back.
        s.Solid(frame.Minus(hole), Finish.Brass with { Bevel = 10 });
        s.Clip(hole, () =>
        {
            var deep = Out(p.X, p.Y + 30, rx * 1.15f, (0, "#F4FDFF"), (.25f, "#B4EEFF"), (.62f, "#3E9ED8"), (1, "#123A66"));
            s.Fill(hole, deep);
            s.Mist((p.X - rx, p.Y - ry, rx * 2, ry * 2), "#FFFFFF", .5f, 26, 3, 4, .4f, .8f);
            // Half of this blurred stroke falls outside the clip; the half that stays darkens the
            // rim and makes the light seem to lie deep.
            s.Line(hole, "#06101C".Fade(.85f), 30, 11);
        });
        // A ladder goes down into the light.
        s.Layer(1, () =>
        {
            // The rails close in from 44 to 25 either side as they go down, which makes the ladder
            // recede.
            foreach (var d in new[] { -1, 1 }) s.Line(Shape.Line((p.X + d * 44, p.Y - ry - 44), (p.X + d * 25, p.Y + 56)), "#2A170C", 11);
            foreach (var d in new[] { -1, 1 }) s.Line(Shape.Line((p.X + d * 44 - 3, p.Y - ry - 44), (p.X + d * 25 - 3, p.Y + 56)),
                "#C08A4E", 3);
            for (var i = 0; i < 7; i++)
            {
                // Dividing by 6.4 stops the last of the seven rungs at u = .94, about 37 below p.Y
                // and above the rail ends at p.Y + 56. Rungs also get shorter and thinner with u.
                var u = i / 6.4f;
                s.Line(Shape.Line((p.X - 41 + 18 * u, p.Y - ry - 22 + u * (ry + 70)), (p.X + 41 - 18 * u,
                    p.Y - ry - 22 + u * (ry + 70))), "#3A2212", 9 - 3 * u);
            }
            // Fades the ladder out from p.Y - 50 to p.Y + 56, where the rails end. It has a layer
            // of its own so that the fade touches rails and rungs alone.
            s.Keep(Down((0, p.Y - 50, 0, 106), (0, Palette.Black), (1, Palette.Black.Alpha(0))));
        });
        // Its light stands over it like a column.
        SKPath beam = new Pen(p.X - rx * .94f, p.Y).LineTo(p.X - rx * 1.45f, p.Y - 640).LineTo(p.X + rx * 1.45f, p.Y - 640)
            .LineTo(p.X + rx * .94f, p.Y).ArcTo(Box.Around(p.X, p.Y, rx * 1.88f, ry * 1.88f), 0, 180).Close();
        // Plus adds the beam to what is behind it, so it brightens and doesn't cover. The colour
        // runs to nothing at both ends, which hides the flat top, and the blur is stronger
        // sideways to soften the long edges.
        s.Layer(1, () => s.Fill(beam, Down((0, p.Y - 640, 0, 640 + ry), (0, "#7FE3FF".Fade(0)), (.35f, "#7FE3FF".Fade(.20f)), (.56f,
            "#7FE3FF".Fade(.08f)),
            (.8f, "#9AECFF".Fade(.05f)), (1, "#9AECFF".Fade(.0f)))), SKBlendMode.Plus, SKImageFilter.CreateBlur(14, 6));
        s.Glow(p.X, p.Y + 50, 310, "#5AC4FF", .34f, .52f);
        s.Sparks((p.X - 140, p.Y - 560, 280, 520), 26, "#C8F4FF", 4.4f, 5);
    }

    /// <summary>
    /// A lying barrel is seen from its round end and returns early; a standing one goes on to the
    /// staves and uses h, 1.2 times w.
    /// </summary>
    private static void Barrel(Stage s, float x, float foot, float w, bool lying = false)
    {
        var h = w * 1.2f;
        if (lying)
        {
            s.Shade(x, foot, w * .7f, .7f, .25f);
            s.Wood(Shape.Circle(x, foot - w / 2, w / 2), "#8A5A34", "#3A2414", 4, (int)x);
            s.Line(Shape.Circle(x, foot - w / 2, w / 2 - 3), "#141018", 6);
            s.Line(Shape.Circle(x, foot - w / 2, w / 2 - 3), Moonlight.Alpha(.25f), 1.5f);
            s.Fill(Shape.Circle(x, foot - w * .32f, 5), "#0C0806");
            return;
        }
        // The sides bulge to .49 of w at half height, midway between .40 at the ends and the
        // control point at .58.
        SKPath p = new Pen(x - w * .40f, foot).QuadTo(x - w * .58f, foot - h / 2, x - w * .40f, foot - h).LineTo(x + w * .40f, foot - h)
            .QuadTo(x + w * .58f, foot - h / 2, x + w * .40f, foot).Close();
        s.Shade(x, foot, w * .7f, .7f, .25f);
        s.Wood(p, "#8A5A34", "#3A2414", 4, (int)x);
        s.Clip(p, () =>
        {
            foreach (var k in new[] { .2f, .8f }) s.Fill(Shape.Rect((x - w, foot - h * k - 4, w * 2, 8)), "#141018");
            s.Gradient((x - w, foot - h, w * 2, h), (0, Moonlight.Alpha(.12f)), (1, Palette.Ink950.Alpha(.5f)));
        });
    }

    /// <summary>
    /// Twelve puffs climb 17 apart, widen and thin out while the square of i bends them to the
    /// right. With k = 1 the first has radius 7 and full alpha; the last sits about 76 right and
    /// 187 up, with radius 53 and a twelfth of the alpha.
    /// </summary>
    public static void Smoke(Stage s, float x, float y, Tint colour, float k = 1, float alpha = .20f)
    {
        for (var i = 0; i < 12; i++)
            s.Fill(Shape.Circle(x + (2.2f * i * i * .3f + 9 * MathF.Sin(i * 1.1f)) * k, y - i * 17 * k, (7 + i * 4.2f) * k),
                colour.Alpha(alpha * (1 - i / 12f)), 8 * k);
    }

    /// <summary>
    /// Unlike the houses, it is placed by the centre of its pane and not by its foot, and k scales
    /// it around that point.
    /// </summary>
    public static void Lantern(Stage s, float x, float y, float k)
    {
        s.Glow(x, y, 90 * k, "#FFA83A", .75f);
        s.Fill(Shape.Rect(Box.Around(x, y, 22 * k, 28 * k), 6 * k), Down(Box.Around(x, y, 0, 28 * k), (0, "#FFD98A"), (.5f, "#FFF6D8"),
            (1, "#FFB04A")));
        s.Fill(Shape.Poly((x - 15 * k, y - 13 * k), (x, y - 25 * k), (x + 15 * k, y - 13 * k)), "#0C0A10");
        s.Fill(Shape.Rect(Box.Around(x, y + 15 * k, 24 * k, 5 * k), 2), "#0C0A10");
    }
}
