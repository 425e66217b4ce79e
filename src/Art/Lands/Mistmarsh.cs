/*
 * Paints a flooded wood from back to front: sky and sun, hazy trunks, trees on stilts, water,
 * toadstools and pads, then the near trunks that frame the view. Draw places the layers at fixed
 * coordinates and lays mist between them to set their depth. One Nature, and so one random
 * sequence, feeds its trunks, trees and boughs: adding, dropping or reordering such a call
 * reshapes what is grown after it. Toadstool seeds its own generator and stands outside that
 * sequence. Wisp is a separate entry point that Draw does not call.
 */
namespace Art;

/// <summary>瘴雾泽: a drowned wood where the sun stands in the mist and in the water.</summary>
internal static class Mistmarsh
{
    public static void Draw(Stage s)
    {
        Tint fog = "#B9E07A", light = "#D6F29A";
        var nature = new Nature(33);
        float mx = 620, my = 745, mr = 306;
        s.Gradient((0, 0, s.W, Screen), (0, "#0A120D"), (.13f, "#15251A"), (.27f, "#3A5630"), (.39f, "#86A656"), (.45f, "#18241A"),
            (1, Palette.Ink950));
        s.Glow(mx, my, 980, "#6F9A3E", .58f);
        s.Glow(mx, my, 600, "#C8EC86", .46f);
        s.Moon(mx, my, mr, "#F0FAC8", "#BCDC84");
        s.Mist((0, 420, s.W, 560), "#55793C", .62f, 110, 4.2f, 31, .40f, .82f);

        // Far trunks in the haze, leaning every way.
        for (var i = 0; i < 15; i++)
        {
            // Trunks stand 88 apart with some jitter, and those within 170 of the sun are left out
            // to keep it clear: i = 7 lands near 596 and is skipped. The skip comes before the
            // call to nature, so a dropped trunk uses up no random numbers.
            var x = -20 + i * 88 + (Noise.Hash(i, 1) - .5f) * 50;
            if (MathF.Abs(x - mx) < 170) continue;
            var deep = Noise.Hash(i, 2);
            // One value ties size to tone: a high deep gives a thicker, darker trunk, a low one a
            // thin trunk that fades into the haze.
            s.Silhouette(nature.Trunk(x, 1082, -60, 12 + 16 * deep, (Noise.Hash(i, 3) - .5f) * 14),
                ((Tint)"#22381F").Mix("#4A6C38", .5f * (1 - deep)),
                ((Tint)"#86A85A").Mix("#5E8044", deep));
        }
        s.Mist((0, 600, s.W, 520), fog, .46f, 150, 3.2f, 3);

        // Trees on stilts, hung with moss.
        foreach (var (x, h, t, lean, depth) in new[] { (352f, 520f, 24f, -5f, 5), (872f, 470f, 22f, 6f, 5) })
            s.Silhouette(Mangrove(nature, x, 1092, h, t, lean, depth, .5f), "#1E3220", "#5C7E42", light, x < mx ? 1 : -1, 3, 0, .3f);
        s.Mist((0, 820, s.W, 290), fog, .42f, 100, 4, 12);
        // The sign passed after the colours depends on which side of mx the tree stands, so the
        // light falls on the flank that faces the sun.
        foreach (var (x, h, t, lean) in new[] { (222f, 860f, 56f, -7f), (1000f, 900f, 60f, 7f) })
            s.Silhouette(Mangrove(nature, x, 1104, h, t, lean, 6, 1), "#0E1A10", "#38522E", light, x < mx ? 1 : -1, 4.5f, 0, .25f);
        s.Mist((0, 900, s.W, 230), fog, .55f, 100, 4.2f, 8);

        Mire(s, mx, my, mr);
        foreach (var (x, foot, h, cap, lean) in new[] { (318f, 1130f, 150f, 176f, -6f), (386f, 1122f, 84f, 96f, 7f),
            (260f, 1134f, 66f, 84f, -12f),
            (886f, 1128f, 172f, 190f, 6f), (820f, 1120f, 78f, 90f, -8f), (962f, 1134f, 84f, 104f, 10f) })
            Toadstool(s, x, foot, h, cap, lean, x < mx ? 1 : -1);
        Pads(s);

        // Old trunks frame the scene, their moss hangs into it.
        foreach (var side in new[] { -1, 1 })
        {
            var x = side < 0 ? -6f : s.W + 6;
            // Bare trunks get no roots or branches of their own; the two boughs are added by hand
            // instead. The lean tips each trunk slightly inwards, and the bough angles are mirror
            // images: -30 on the left matches -150 on the right.
            var near = nature.Trunk(x, 1420, -80, 216, -side * .5f, true);
            near.Add(nature.Bough(x, 330, side < 0 ? -30 : -150, 250, 70, 5, .7f));
            near.Add(nature.Bough(x, 560, side < 0 ? -44 : -136, 120, 34, 4, .8f));
            // Moss is hung last, once the boughs are part of the outline, so that they carry it
            // too; only the upper 36 percent of the height is searched.
            s.Silhouette(nature.Draped(near, 34, 250, 44, 0, .36f), "#060B07", "#0E1810", "#86A853", -side, 6, 1.2f, .3f);
        }
        Backdrops.Canopy(s, "#070D08");
        s.Sparks((130, 480, 940, 740), 34, "#D8F58A", 4.4f, 4);
    }

    // A tree that stands on its roots above the water, with moss on its boughs.
    private static SKPath Mangrove(Nature nature, float x, float foot, float height, float thick, float lean, int depth, float moss)
    {
        // The tree starts 15 percent of its height above the water, and the stilts fill that
        // space. At height 860 and foot 1104 the trunk begins at 975.
        var lift = height * .15f;
        var path = nature.Tree(x, foot - lift, height - lift, thick, lean, .9f, depth);
        for (var i = -3; i <= 3; i++)
        {
            if (i == 0) continue;
            // Each stilt has two limbs. The first goes outwards, at 12 degrees below level for i =
            // 3, and bends down; the second starts at its tip.
            var (tip, _) = nature.Limb(path, new(x + i * thick * .12f, foot - lift - thick * .2f), 90 - i * 26,
                lift * (.6f + .16f * MathF.Abs(i)),
                thick * .34f, thick * .2f, i * 15);
            // The length is measured from where the first limb really ended, so each stilt reaches
            // about 14 below the waterline however it wobbled. The floor of 20 keeps a limb when
            // the tip is already that low.
            nature.Limb(path, tip, 90 - i * 5, MathF.Max(20, foot + 14 - tip.Y), thick * .2f, thick * .1f, i * 3);
        }
        return nature.Draped(path, (int)(26 * moss), height * .26f, 26 + 16 * moss, .02f, .55f);
    }

    // Still, sour water. It holds the sun once more, broken by ripples, and the trees as dark streaks.
    private static void Mire(Stage s, float mx, float my, float mr)
    {
        Rgba deep = "#0F1A13", water = "#2C4428", far = "#9DBE66", sun = "#EDF9C2", scum = "#5C7E38";
        s.Floor(mx, (x, z, near) =>
        {
            var wave = Noise.Fbm(x * 1.6f, z * .9f, 3, 5) - .5f;
            var ripple = MathF.Sin(z * 9 + wave * 14 + x * 1.2f);
            var c = water.Mix(deep, MathF.Min(1, near * 1.5f)).Mix(far, MathF.Exp(-near * 7) * .95f);
            // The sun's road.
            var road = MathF.Exp(-MathF.Pow((x + wave * .9f * (1 + near)) / (.62f + .2f * ripple), 2) * (1 + 2 * near));
            c = c.Mix(sun, Math.Clamp(road * (1.05f - near) * (.55f + .45f * ripple), 0, .95f));
            // Trunks stand in it upside down.
            var trunk = MathF.Exp(-MathF.Pow((MathF.Abs(x + wave * .5f) - 1.45f - near * .5f) * 4, 2));
            c = c.Mix(deep, trunk * .7f);
            // Scum appears where the noise exceeds .56 and is full from about .73; the factor (1 -
            // road) keeps it off the sun's reflection.
            var slick = Math.Clamp((Noise.Fbm(x * .9f + 9, z * .35f, 4, 8) - .56f) * 6, 0, 1) * (1 - road);
            c = c.Mix(scum, slick * .55f * (1 - near * .5f));
            return c.Plus(far, MathF.Max(0, ripple - .82f) * .5f * (1 - near));
        });
        // Rings where something breathes.
        foreach (var (x, y, w) in new[] { (452f, 1188f, 96f), (806f, 1172f, 74f), (300f, 1226f, 120f), (930f, 1236f, 130f) })
            for (var i = 1; i <= 3; i++)
                s.Line(Shape.Oval(Box.Around(x, y, w * i * .55f, w * i * .13f)), "#DDF3A2".Fade(.42f - i * .1f), 2.4f - i * .4f);
    }

    private static void Pads(Stage s)
    {
        foreach (var (x, y, w, flower) in new[] { (226f, 1182f, 116f, false), (350f, 1206f, 92f, true), (176f, 1238f, 150f, false),
            (874f, 1202f, 104f, false),
            (1004f, 1186f, 124f, true), (1034f, 1246f, 150f, false) })
        {
            // The notch's outer corners lie .2w above the centre, but the oval is only .13w high
            // there, so the cut runs right through the rim.
            var pad = Shape.Oval(Box.Around(x, y, w, w * .26f))
                .Minus(Shape.Poly((x, y), (x + w * .2f, y - w * .2f), (x + w * .42f, y - w * .2f)));
            s.Moved(0, 5, () => s.Fill(pad, "#0A120C".Fade(.65f), 3));
            s.Fill(pad, Down(Box.Around(x, y, w, w * .26f), (0, "#6E9448"), (1, "#2C4628")));
            s.Line(pad, "#C4E48A".Fade(.6f), 2);
            if (!flower) continue;
            // Seven petals turn from -72 to 72 degrees about the foot they share. Each is drawn
            // upright, its base on the pivot, and its gradient turns with it.
            for (var i = -3; i <= 3; i++)
                s.Turned(i * 24, x - w * .1f, y, () => s.Fill(Shape.Oval((x - w * .1f - w * .055f, y - w * .30f, w * .11f, w * .30f)),
                    Down((0, y - w * .3f, 1, w * .3f), (0, "#FFF4FA"), (1, "#C878A8"))));
            s.Glow(x - w * .1f, y - w * .1f, w * .5f, "#FFD0EA", .4f);
        }
    }

    // A mushroom that glows from below its cap.
    private static void Toadstool(Stage s, float x, float foot, float height, float cap, float lean, int side)
    {
        // Seeding from x makes the shape repeatable and independent of the other plants, but
        // moving a toadstool sideways can change its stem.
        var nature = new Nature((int)x);
        var stem = new Pen();
        var (tip, _) = nature.Limb(stem, new(x, foot), -90 + lean, height, cap * .2f, cap * .12f, lean);
        s.Fill(stem, Down((0, foot - height, 1, height), (0, "#C8E88A"), (.4f, "#5E7C40"), (1, "#2A3E24")));
        // The lit underside goes on before the cap. The cap's lower edge arches up to about .01
        // cap below the tip while this oval reaches .15 below, so a bright strip stays visible.
        Box under = Box.Around(tip.X, tip.Y + cap * .05f, cap * .94f, cap * .20f);
        s.Fill(Shape.Oval(under), Down(under, (0, "#5E7C40"), (1, "#E8FFB0")));
        s.Glow(tip.X, tip.Y + cap * .12f, cap * .7f, "#C8F07A", .45f, .7f);
        // A cubic does not touch its control points: with them at .46 the cap rises only about .33
        // of its width above the stem's tip.
        SKPath top = new Pen(tip.X - cap / 2, tip.Y + cap * .07f)
            .CubicTo(tip.X - cap * .48f, tip.Y - cap * .46f, tip.X + cap * .48f, tip.Y - cap * .46f, tip.X + cap / 2, tip.Y + cap * .07f)
            .QuadTo(tip.X, tip.Y - cap * .05f, tip.X - cap / 2, tip.Y + cap * .07f).Close();
        s.Silhouette(top, "#2A4424", "#16261A", "#D6F29A", side, 4, 0, 0);
        // The outer spots can reach past the curved cap, so they are clipped to it.
        s.Clip(top, () =>
        {
            for (var i = 0; i < 6; i++)
                s.Fill(Shape.Oval(Box.Around(tip.X + (i - 2.5f) * cap * .16f, tip.Y - cap * (.07f + .13f * Noise.Hash(i, (int)x)),
                    cap * .08f, cap * .05f)),
                    "#A8CC6A".Fade(.55f));
        });
    }

    /// <summary>A marsh light: a small flame that nobody lit.</summary>
    public static void Wisp(Stage s, float x, float y, float size)
    {
        SKPath flame = new Pen(x, y - size * 1.9f).CubicTo(x + size * .2f, y - size, x + size * .75f, y - size * .3f, x + size * .1f,
            y + size * .5f)
            .CubicTo(x - size * .8f, y + size * .1f, x - size * .4f, y - size * .8f, x, y - size * 1.9f).Close();
        s.Glow(x, y - size * .4f, size * 5, "#B8FF9A", .5f);
        s.Fill(flame, "#E4FFC8".Fade(.9f), 1.6f, SKBlendMode.Plus);
    }
}
