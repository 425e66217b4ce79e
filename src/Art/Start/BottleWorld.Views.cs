/*
 * Draws the scenery behind each land's ground, one method to a land, plus the traveller with the
 * lantern. A view is painted from far to near: the glow and the light itself, distant shapes, a
 * veil of mist, then dark shapes in front. Heights hang on the band's ground or top, while most x
 * positions are fixed on the canvas. The near shapes take their bright rim from the side on which
 * b.Moon lies, so moving that light changes them too. Hills and Peaks make closed outlines for the
 * Forest and the Valley.
 */
namespace Art;

public static partial class BottleWorld
{
    // Low hills that break the horizon.
    private static SKPath Hills(float foot, float height, float step, int seed)
    {
        // The outline begins and ends 60 below the foot, so its flat underside can be hidden
        // behind the ground.
        var p = new Pen(40, foot + 60);
        // Points are always 12 apart; step only stretches the noise, so a larger one gives broader
        // hills.
        for (var x = 40f; x <= 1160; x += 12) p.LineTo(x, foot - height * Noise.Fbm(x / step, seed * 3.7f, 3, seed));
        return p.LineTo(1160, foot + 60).Close();
    }

    // Peaks that rise with their distance from the land's light.
    private static SKPath Peaks(float foot, float mx, float gap, float height, float step, int seed)
    {
        var p = new Pen(30, foot + 40);
        var i = 0;
        // The stride varies from .6 to 1.4 of step, 25 to 59 for a step of 42. It depends on i,
        // which the body advances, so leaving out that increment would make all strides equal.
        for (var x = 30f; x <= 1170; x += step * (.6f + .8f * Noise.Hash(i, seed)))
        {
            // Flat within gap of the light and at full height 260 further out, with a smooth rise
            // between. With a gap of 60, a point 190 away gives .5, and the curve below keeps it
            // at .5.
            var far = Math.Clamp((MathF.Abs(x - mx) - gap) / 260, 0, 1);
            // Corners take turns: even ones are dips at .55 to .75 of the height, odd ones tips at
            // .8 to 1.15. Inside the hashes i is already one higher.
            p.LineTo(x, foot - height * (far * far * (3 - 2 * far)) * (i++ % 2 == 0 ? .55f + .2f * Noise.Hash(i, 7, seed) : .8f
                + .35f * Noise.Hash(i, 8, seed)));
        }
        return p.LineTo(1170, foot + 40).Close();
    }

    private static void Forest(Stage s, Band b)
    {
        var n = new Nature(21);
        // All that surrounds the moon is measured from this point, 134 above the ground.
        float mx = b.Moon, my = b.Ground - 134;
        s.Glow(mx, my, 360, b.Halo, .62f);
        s.Moon(mx, my, 76, b.Light, "#8FA6E4");
        s.Mist((Cx - Width(b), b.Ground - 250, 2 * Width(b), 190), "#5A74C4", .35f, 50, 3, 31, .4f, .9f);
        for (var i = 0; i < 14; i++)
        {
            var x = 190 + i * 64 + 26 * (Noise.Hash(i, 3) - .5f);
            // Trunks that would cross the moon are left out, so that it stands free between them.
            if (MathF.Abs(x - mx) < 70) continue;
            s.Silhouette(n.Trunk(x, b.Ground - 34, 780, 11 + 10 * Noise.Hash(i, 4), (Noise.Hash(i, 5) - .5f) * 8), "#101840", "#3C54A4");
        }
        s.Fill(Hills(b.Ground - 30, 62, 130, 3), Down((0, b.Ground - 90, 0, 70), (0, "#6A86D4"), (1, "#2A3E78")));
        // This mist parts the far trunks and hills from the dark mound and trees that follow.
        s.Mist((Cx - Width(b), b.Ground - 170, 2 * Width(b), 160), b.Fog, .55f, 46, 3.4f, 3);
        SKPath mound = new Pen(470, b.Ground + 10).CubicTo(560, b.Ground - 26, 590, b.Ground - 66, 650, b.Ground - 64)
            .CubicTo(720, b.Ground - 62, 740, b.Ground - 20, 850, b.Ground + 10).Close();
        s.Silhouette(mound, "#0C142E", "#1A2652", "#B4C8FF", 1, 3, 0, 0);
        s.Fill(n.Grass(520, 780, b.Ground - 44, 22, 9), "#0C142E");
        // The third and fourth numbers are thickness and lean. Trees left of the moon are lit from
        // their right, the others from their left.
        foreach (var (x, h, t, l) in new[] { (478f, 250f, 30f, 3f), (806f, 262f, 32f, -3f), (356f, 300f, 44f, -4f), (920f, 290f, 46f, 5f),
            (236f, 190f, 34f, -8f), (1000f, 180f, 30f, 8f) })
            s.Silhouette(n.Tree(x, b.Ground - 16, h, t, l, .95f, 5), "#060A14", "#0E1734", "#B4C8FF", x < mx ? 1 : -1, 4, 0, .25f);
    }

    private static void Valley(Stage s, Band b)
    {
        var n = new Nature(8);
        float mx = b.Moon, my = b.Ground - 104;
        s.Glow(mx, my, 360, b.Halo, .75f);
        s.Glow(mx, my, 180, "#FFB04A", .5f);
        // The heart goes behind the peaks. It shows because Peaks stays flat for 60 to each side
        // of mx.
        Heartvale.Heart(s, mx, my, 76);
        // The far range is lighter than the crags, which makes it recede; the mist after it adds
        // to that.
        s.Silhouette(Peaks(b.Ground - 22, mx, 60, 130, 42, 4), "#48140E", "#9C3A18");
        s.Mist((Cx - Width(b), b.Ground - 160, 2 * Width(b), 140), "#FF9A5A", .45f, 46, 3.2f, 4);
        foreach (var (x, h, c) in new[] { (196f, 170f, 84f), (292f, 124f, 60f), (384f, 76f, 44f), (730f, 70f, 44f), (808f, 126f, 62f),
            (924f, 172f, 84f),
            (1030f, 120f, 80f), (110f, 110f, 80f) })
            s.Silhouette(n.Crag(x, b.Ground - 14, h, c, x < mx ? -12 : 12), "#120506", "#34100C", "#FFB878", x < mx ? 1 : -1, 4, 0, .05f);
        // Sparks come last so that they fly in front of the crags as well.
        s.Sparks((240, b.Ground - 200, 700, 170), 26, "#FFB05A", 3.4f, 4);
    }

    private static void Marsh(Stage s, Band b)
    {
        var n = new Nature(33);
        float mx = b.Moon, my = b.Ground - 112;
        s.Glow(mx, my, 350, b.Halo, .62f);
        s.Moon(mx, my, 76, b.Light, "#B4D67E");
        s.Mist((Cx - Width(b), b.Ground - 190, 2 * Width(b), 150), "#4E7038", .45f, 50, 3.2f, 31, .4f, .9f);
        // Vines from the ceiling.
        var vines = new Pen();
        // All six vines go into one pen and are filled together. The right side mirrors the left:
        // the offset changes sign, and 10 becomes 170. Further in, the vines get a smaller last
        // number, 90, 72, 54.
        foreach (var side in new[] { -1, 1 })
            for (var i = 0; i < 3; i++)
                n.Hanging(
                    vines, new(Cx + side * (470 - i * 90), b.Top + 30), side < 0 ? 10 : 170, 130, 12, side < 0 ? 30 : -30, 90 - i * 18);
        s.Silhouette(vines, "#0A130C", "#26401F");
        s.Line(vines, "#14241A", 1.5f);
        // Three far mushrooms in paler greens come before the mist, and the large dark ones after
        // it.
        foreach (var (x, h, c) in new[] { (470f, 92f, 74f), (526f, 56f, 48f), (770f, 84f, 70f) })
            s.Silhouette(n.Mushroom(x, b.Ground - 30, h, c), "#4E7040", "#7C9C56");
        s.Mist((Cx - Width(b), b.Ground - 140, 2 * Width(b), 120), b.Fog, .42f, 46, 3.4f, 5);
        foreach (var (x, h, c) in new[] { (238f, 150f, 170f), (356f, 88f, 106f), (418f, 46f, 56f), (852f, 138f, 160f), (954f, 84f, 110f),
            (786f, 44f, 54f),
            (136f, 84f, 110f), (1044f, 130f, 130f) })
        {
            var m = n.Mushroom(x, b.Ground - 10, h, c);
            s.Silhouette(m, "#2C4A26", "#1C301A", "#E4F7A8", x < mx ? 1 : -1, 4, 0, 0);
            // A glowing streak just under the top of the cap, sized by the cap: one 170 wide gets
            // a streak of about 143 by 12.
            s.Fill(Shape.Oval(Box.Around(x, b.Ground - 10 - h + c * .075f, c * .84f, c * .07f)), "#D8F58A".Fade(.75f), 1.2f);
        }
    }

    private static void Cave(Stage s, Band b)
    {
        var n = new Nature(12);
        float mx = b.Moon, my = b.Ground - 100;
        s.Glow(mx, my, 380, b.Halo, .75f);
        var hole = Shape.Loop(26, i =>
        {
            // The noise moves the radius around 78, so the mouth of the cave is uneven but stays
            // close to a circle.
            float a = MathF.Tau * i / 26, r = 78 * (.9f + .2f * Noise.At(i * .7f, 3, 9));
            return new(mx + r * MathF.Cos(a), my + r * MathF.Sin(a));
        });
        s.Fill(Shape.Rounded(hole, 14), Out(mx, my - 10, 92, (0, "#FFFFFF"), (.5f, "#E4DAFF"), (1, "#A08AE4")));
        // The web needs the bright hole behind it, as its dark threads would be lost against the
        // rock.
        s.Line(n.Web(mx, my, 84, 0, 360, 13, 5), "#22164A".Fade(.95f), 3);
        // These crags start from the ceiling, 22 below the band's top; the later group stands on
        // the ground, with the mist in between.
        foreach (var (x, h, c) in new[] { (150f, 160f, 80f), (240f, 110f, 60f), (336f, 70f, 46f), (686f, 56f, 40f), (760f, 96f, 50f),
            (858f, 130f, 64f),
            (960f, 100f, 60f), (1046f, 160f, 80f) })
            s.Silhouette(n.Crag(x, b.Top + 22, h, c, 0, true), "#0A0714", "#2A2042", "#C9B8FF", x < mx ? 1 : -1, 3.5f, 0, .3f);
        s.Mist((Cx - Width(b), b.Ground - 150, 2 * Width(b), 130), b.Fog, .38f, 46, 3.4f, 6);
        foreach (var (x, h, c) in new[] { (186f, 126f, 80f), (290f, 66f, 52f), (394f, 34f, 34f), (744f, 50f, 44f), (826f, 84f, 56f),
            (980f, 124f, 84f) })
            s.Silhouette(n.Crag(x, b.Ground - 12, h, c), "#0E0918", "#2C2244", "#E4DAFF", x < mx ? 1 : -1, 4, 0, 0);
        foreach (var (x, y, k) in new[] { (426f, 96f, .50f), (700f, 110f, .56f), (908f, 84f, .40f) })
        {
            // The thread ends at the middle of the cocoon, and the oval drawn after it hides that
            // end. For k = .50 the oval is 37 by 70.
            var by = b.Top + y;
            s.Line(Shape.Line((x, b.Top - 10), (x, by)), "#EDE4FF".Fade(.7f), 2);
            s.Silhouette(Shape.Oval(Box.Around(x, by, 74 * k, 140 * k)), "#4A3C74", "#1E1634", "#F6F0FF", x < mx ? 1 : -1, 4, 0, 0);
        }
    }

    private static void Crown(Stage s, Band b)
    {
        // The mountain reaches up into the bottle's neck.
        const float k = 1.42f;
        // Crown offsets are multiplied by k, so the mountain grows from its foot and around the
        // light, and k alone sets its size.
        float mx = b.Moon, foot = b.Ground - 30;
        s.Glow(mx, b.Ground - 130, 460, b.Halo, .55f);
        s.Rays(mx, foot - 60 * k, 70 * k, 420, 11, "#FFD98A", .42f, -90, .36f);
        var crown = new Pen(mx - 200 * k, foot + 30);
        // Tips and dips in turn, the same on both sides of mx. The middle tip rises 128 * 1.42,
        // about 182, above the foot.
        foreach (var (x, y) in new[] { (-186f, -46f), (-138f, -16f), (-104f, -86f), (-52f, -34f), (0f, -128f), (52f, -34f), (104f, -86f),
            (138f, -16f), (186f, -46f) })
            crown.LineTo(mx + x * k, foot + y * k);
        crown.LineTo(mx + 200 * k, foot + 30).Close();
        // The gradient begins just above the highest tip and ends 20 * k below the foot.
        s.Fill(crown, Down((0, foot - 130 * k, 0, 150 * k), (0, "#4A3A34"), (.5f, "#5E4A3E"), (1, "#A8885C")));
        s.Line(crown, "#FFC46A".Fade(.35f), 8, 5, SKBlendMode.Plus);
        s.Line(crown, "#FFF0C8", 3.4f);
        s.Glow(mx, foot - 100 * k, 80, "#FFE2A0", .6f);
        // The white stone lies over the glow and just inside the middle tip, whose point is at 128
        // to the stone's 122.
        s.Fill(Shape.Poly((mx, foot - 122 * k), (mx + 11 * k, foot - 100 * k), (mx, foot - 74 * k), (mx - 11 * k, foot - 100 * k)), "#FFFFFF");
        s.Mist((Cx - Width(b), b.Ground - 110, 2 * Width(b), 96), b.Fog, .5f, 40, 3.4f, 7);
        var n = new Nature(5);
        foreach (var (x, h, c, whole) in new[] { (290f, 136f, 32f, true), (366f, 70f, 26f, false), (910f, 138f, 32f, true),
            (834f, 78f, 26f, false),
            (214f, 110f, 32f, false), (986f, 100f, 32f, false) })
            s.Silhouette(n.Column(x, b.Ground - 10, h, c, whole), "#14121A", "#3E3634", "#FFE4A8", x < mx ? 1 : -1, 4, 0, 0);
    }

    /// <summary>A hooded traveller with a lantern on a staff, walking to the right.</summary>
    internal static void Walker(Stage s, float x, float foot, float h)
    {
        // Gives a point in body heights, counted from between the feet and upwards: for h = 100,
        // P(.32, 1.02) lies 32 to the right and 102 up. The figure keeps its shape at any size.
        SKPoint P(float u, float v) => new(x + u * h, foot - v * h);
        SKPath cloak =
            new Pen(P(-.32f, -.02f)).QuadTo(P(-.24f, .42f), P(-.15f, .66f)).CubicTo(P(-.20f, .98f), P(.02f, 1.12f), P(.13f, .92f))
            .LineTo(P(.17f, .80f)).QuadTo(P(.12f, .74f), P(.14f, .66f)).QuadTo(P(.22f, .40f), P(.25f, 0))
            .QuadTo(P(.02f, .05f), P(-.32f, -.02f))
            .Close();
        s.Silhouette(cloak, "#0A0D18", "#04060C", "#FFC070", 1, h * .05f, 0, 0);
        SKPath staff = new Pen(P(.24f, 0)).LineTo(P(.32f, 1.02f)).QuadTo(P(.40f, 1.16f), P(.50f, 1.0f));
        s.Line(staff, "#04060C", h * .05f);
        // The lantern hangs .12 of the height below the staff's tip, at the same x. Changing the
        // end of the staff means changing this too.
        float lx = x + h * .50f, ly = foot - h * .88f;
        s.Glow(lx, ly, h * .75f, "#FF9A2E", .75f);
        s.Fill(Shape.Circle(lx, ly, h * .085f), "#FFF3CC");
        s.Line(Shape.Circle(lx, ly, h * .10f), "#2A1608", h * .03f);
    }
}
