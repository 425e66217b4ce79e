/*
 * Paints the mountain land from back to front, so the order of calls in Draw decides what covers
 * what. One point, the middle of the sun, is handed to the rings and pillars as their light. Ring
 * and Diadem build vector shapes, while Pillar and Court work out a colour for each pixel from
 * noise and distance. Splinter stands apart from Draw and paints a loose shard at any size.
 */
namespace Art;

/// <summary>岩冕境: a mountain that crowned itself; the sun sits in the crown like a jewel.</summary>
internal static class Crownrock
{
    public static void Draw(Stage s)
    {
        Tint gold = "#FFE2A0", fog = "#E8D6B0";
        // Moving mx moves sun, crown and court together, while the pillars stay put and are only
        // lit from elsewhere.
        float mx = 610, my = 735, mr = 296;
        s.Gradient((0, 0, s.W, Screen), (0, "#0F0F18"), (.12f, "#1D1D2E"), (.25f, "#4C4356"), (.37f, "#C69C5E"), (.45f, "#2A2830"),
            (1, Palette.Ink950));
        s.Glow(mx, my, 1000, "#B8863C", .58f);
        s.Rays(mx, my, 260, 980, 18, gold, .42f, 5, .46f);
        s.Mist((0, 330, s.W, 560), "#6A5A68", .55f, 120, 3.6f, 31, .42f, .86f);
        s.Mist((0, 420, s.W, 420), "#FFE9BC", .35f, 60, 5, 17, .50f, .86f);

        // The crown: its far rim behind the sun, its near rim before it.
        Ring(s, mx, 1100, [(-520, 470), (-392, 620), (-252, 640), (0, 560), (252, 640), (392, 620), (520, 470)], .70f,
            new Stone("#86706A", "#B8967A", "#FFF0C4", "#DDBC82")
            {
                Grain = 90, Stretch = 1.6f, Mist = .7f, Haze = .25f, Reach = 460,
                Rim = 4
            }, mx, my, gold.Alpha(.25f));
        s.Glow(mx, my, 560, gold, .46f);
        s.Moon(mx, my, mr, "#FFF1CC", "#F6D89C");
        s.Mist((0, 640, s.W, 420), "#F2D8A0", .60f, 120, 4, 3);
        Ring(s, mx, 1108, [(-640, 640), (-440, 670), (-276, 450), (-140, 270), (0, 200), (140, 270), (276, 450), (440, 670), (640, 640)],
            .52f,
            new Stone("#241F2A", "#66524E", "#FFE2A0", "#C49E68")
            {
                Grain = 84, Stretch = 1.7f, Relief = 1.4f, Mist = .62f, Reach = 480,
                Rim = 9
            }, mx, my, gold.Alpha(.75f));
        Diadem(s, mx, 1008, 560, 84, gold);
        s.Mist((0, 900, s.W, 220), fog, .50f, 100, 3.8f, 8);

        // What is left of the colonnade.
        var marble = new Stone("#17151E", "#4C4146", "#FFE0A0", "#9A7A58") { Mist = .5f, Reach = 480 };
        // The seed shapes the broken top and the cracks; pillars that shared one would break along
        // the same line, scaled to their width.
        Pillar(s, 212, 1124, 300, 74, marble with { Seed = 3 }, mx, my, true);
        Pillar(s, 312, 1114, 120, 52, marble with { Seed = 7 }, mx, my, true);
        Pillar(s, 1006, 1124, 230, 74, marble with { Seed = 4 }, mx, my, true);
        Pillar(s, 918, 1112, 150, 50, marble with { Seed = 5 }, mx, my, true);
        s.Mist((0, 970, s.W, 180), fog, .42f, 90, 4, 6);

        Court(s, mx);
        s.Glow(mx, 1125, 560, gold, .36f, .2f);

        // Two pillars frame the scene.
        var near = new Stone("#08080D", "#1A171F", "#D8A65A", "#100F15") { Mist = .3f, Relief = .8f, Reach = 330 };
        // Centred 22 pixels from the border with a half width of about 137, so the outer part is
        // cut off and mostly the inner side shows.
        Pillar(s, 22, 1420, 1360, 190, near with { Seed = 8 }, mx, my, blur: 1);
        Pillar(s, s.W - 22, 1420, 1360, 190, near with { Seed = 9 }, mx, my, blur: 1);
        // Comes after the near pillars so that their heads darken too; the sparks follow and stay
        // bright.
        Backdrops.Canopy(s, "#0A0A12");
        s.Sparks((130, 420, 940, 800), 44, "#FFE2A0", 4, 4);
    }

    // A rim of the crown: points of rock joined by arches, a spark of the sun on the tallest.
    private static void Ring(
        Stage s, float x, float foot, (float X, float H)[] points, float valley, Stone stone, float lx, float ly, Tint edge)
    {
        // Points are offsets from x and heights above foot, listed from left to right.
        var rim = new Pen(x + points[0].X, foot - points[0].H);
        for (var i = 1; i < points.Length; i++)
        {
            var (a, b) = (points[i - 1], points[i]);
            // The saddle is a share of the lower neighbour: peaks of 470 and 620 with valley .70
            // dip to 329, halfway between them.
            float low = MathF.Min(a.H, b.H) * valley, middle = (a.X + b.X) / 2;
            // Down to the saddle and up again: hollow flanks, broken by ledges.
            for (var k = 1; k <= 16; k++)
            {
                var down = k <= 8;
                var from = down ? a : b;
                // t is the distance from the nearer peak: it grows to 1 at the saddle (k = 8) and
                // falls back to 0 at the next peak (k = 16). The ledge is zero at both, so these
                // points are met exactly.
                var t = down ? k / 8f : (16 - k) / 8f;
                var ledge = k is 8 or 16 ? 0 : (Noise.Hash(i, k, stone.Seed) - .5f) * 26;
                // The power below 1 drops steeply at the peak and flattens towards the saddle:
                // halfway out, about 61% of the fall is done.
                rim.LineTo(
                    x + from.X + (middle - from.X) * t + ledge * .3f, foot - from.H - (low - from.H) * MathF.Pow(t, .72f) + ledge * t);
            }
        }
        // The skyline must be taken before the pen goes on round the foot, or the bright edge
        // would be stroked along the sides and bottom as well.
        SKPath edgeline = rim, body = rim.LineTo(x + points[^1].X, foot + 20).LineTo(x + points[0].X, foot + 20).Close();
        s.Rock(body, stone, lx, ly);
        s.Clip(body, () =>
        {
            foreach (var (px, h) in points)
            {
                // Each point is a ridge: the side that looks away from the light lies in shade.
                if (px == 0) continue;
                // Draw puts the light at the ring's own x, so the sign of the offset is enough to
                // tell the far side. A point at 0 has no such side and is skipped above.
                var away = MathF.Sign(px);
                s.Fill(Shape.Poly((x + px, foot - h - 6), (x + px + away * 90, foot - h - 6), (x + px + away * 110, foot),
                    (x + px - away * 14, foot)),
                    stone.Shade.Alpha(.40f), 5);
                SKPath crest = new Pen(x + px, foot - h).LineTo(x + px - away * 8, foot - h * .4f);
                s.Line(crest, stone.Lit.Alpha(.35f), 3, 1.4f);
            }
        });
        s.Line(edgeline, edge, 2.4f, .6f);
        // In the far ring the peaks of 620 and 640 pass, while 560 and 470 get no glint.
        foreach (var (px, h) in points) if (h > 600) s.Glint(x + px, foot - h, 22, "#FFE9B0", .7f);
    }

    // The band of the crown: a low wall that bends towards the viewer, set with lit gems.
    private static void Diadem(Stage s, float x, float y, float half, float height, Tint gold)
    {
        SKPath Arc(float dy, float h)
        {
            // The control point lies as far below y as the ends lie above it, so the curve passes
            // through y in the middle and rises 54 to each end. The lower edge is the same curve
            // moved down by h.
            SKPath p = new Pen(x - half, y - 54 + dy).QuadTo(x, y + 54 + dy, x + half, y - 54 + dy).LineTo(x + half, y - 54 + dy + h)
                .QuadTo(x, y + 54 + dy + h, x - half, y - 54 + dy + h).Close();
            return p;
        }
        // Down reads only the top and foot of the box, so a width of 1 will do.
        s.Fill(Arc(0, height + 60), Down((0, y - 50, 1, height + 120), (0, "#5E4C48"), (.5f, "#8A6E58"), (1, "#C8A26C")));
        s.Line(Arc(0, 8), gold.Alpha(.95f), 4);
        s.Line(Arc(height - 14, 8), gold.Alpha(.7f), 3);
        for (var i = -6; i <= 6; i++)
        {
            // Dividing by 6.6 keeps the outer gems at 91% of the half width, clear of the ends.
            var t = i / 6.6f;
            // The term 54 * t * t is the same parabola as the band's edge; change the 54 in both
            // places or the gems leave the band.
            float gx = x + half * t, gy = y + height * .46f - 54 * t * t;
            var k = 17 * (1 - .35f * t * t);
            // Even places, the middle among them, get a diamond and odd ones a disc.
            var gem = i % 2 == 0 ? Shape.Poly((gx, gy - k * 1.5f), (gx + k, gy), (gx, gy + k * 1.5f), (gx - k, gy))
                : Shape.Circle(gx, gy, k * .62f);
            s.Glow(gx, gy, k * 3.4f, "#FFD98A", .5f);
            s.Fill(gem, "#6A4A22".Fade(.9f));
            s.Fill(gem, "#FFF0C4".Fade(.85f), 2);
        }
    }

    /// <summary>A fluted pillar, whole or broken, lit from a point.</summary>
    public static void Pillar(
        Stage s, float x, float foot, float height, float width, Stone stone, float lx, float ly, bool broken = false, float blur = 0)
    {
        // A broken pillar has no capital. Half is slightly more than the widest step, .70 of the
        // width, which leaves room for a smooth edge.
        float head = broken ? 0 : width * .42f, socle = width * .5f, half = width * .72f, top = foot - height;
        const float pad = 2;
        int w = (int)((half * 2 + 2 * pad) * s.Density), h = (int)((height + 4) * s.Density);
        Rgba shade = stone.Shade, body = stone.Body, lit = stone.Lit;
        using var image = Raster.Paint(w, h, (i, j) =>
        {
            float px = i / s.Density - half - pad, py = j / s.Density;
            // Half width of the body at this height.
            float r, flute = 0;
            // Negative in the last rows, since the image runs 4 pixels past the foot; those count
            // as the lowest step of the socle.
            var up = height - py;
            if (up < socle) r = width * (up < socle * .45f ? .70f : up < socle * .75f ? .62f : .56f);
            else if (py < head) r = width * (py < head * .42f ? .70f : py < head * .62f ? .58f : .50f + .06f * (1 - py / head));
            else
            {
                // The shaft narrows from .49 of the width at its foot to .44 at its top, with a
                // slight waist: .445 halfway up.
                r = width * (.44f + .05f * (1 - up / height) - .02f * MathF.Sin(up / height * MathF.PI));
                flute = 1;
                // The noise depends on px and not on py, so each column is cut at one height and
                // the break is a single jagged line.
                if (broken && py < width * .5f * (.4f + 1.1f * Noise.At(px / width * 3.2f + 4, 2, stone.Seed))) return default;
            }
            // Distance to the edge in device pixels, used as coverage: half at the edge itself,
            // full half a pixel inside. Leaving early spares the noise for empty pixels.
            var a = Math.Clamp((r - MathF.Abs(px)) * s.Density + .5f, 0, 1);
            if (a <= 0) return default;
            var u = px / r;
            // The added 1 keeps the divisions by far sound when the light lies on the pixel.
            float x0 = x + px, y0 = top + py, dx = lx - x0, dy = ly - y0, far = MathF.Sqrt(dx * dx + dy * dy) + 1;
            var near = MathF.Exp(-far / stone.Reach);
            // A round body with hollows cut into it.
            var turn = MathF.Asin(Math.Clamp(u, -1, 1));
            var cut = flute * MathF.Cos(turn * 11);
            var normal = u + flute * .55f * MathF.Sin(turn * 11);
            var facing = normal * dx / far;
            var rough = Noise.Fbm(x0 / 14f, y0 / 30f, 3, stone.Seed) - .5f;
            var c = shade.Mix(body, Math.Clamp(.5f + .5f * facing + .4f * rough - .16f * cut * flute, 0, 1));
            c = c.Mix(lit, Math.Clamp((facing - .12f) * near * 1.9f * stone.Relief * (1 + rough), 0, .92f));
            // A rim of light on the side towards the sun: the exponent is the distance from that
            // edge, fading over about 4.6 pixels at width 74.
            c = c.Mix(lit, MathF.Exp(-(r - px * MathF.Sign(dx)) / (width * .035f + 2)) * (.3f + near));
            // Joints of the drums, edges of the mouldings.
            var drum = (up - socle) % (width * 1.55f);
            // Joints lie 1.55 widths apart, counted from the top of the socle. The test on flute
            // comes first because drum is negative on the socle and would pass.
            if (flute > 0 && drum < 2.5f) c = c.Times(.5f);
            if (flute == 0 && (up % (socle * .3f) < 2.2f)) c = c.Mix(lit, .35f * near + .1f);
            var crack = MathF.Abs(Noise.Fbm(x0 / 40f + 7, y0 / 90f, 4, stone.Seed + 9) - .5f);
            // A crack is where the noise crosses .5; the small limit keeps it a thin line.
            if (crack < .006f) c = c.Times(.45f);
            c = stone.InAir(c, Math.Clamp(py / height, 0, 1));
            // Coverage goes in last, so that no mixing step can alter it.
            c.A = a;
            return c;
        });
        // The size is taken from the whole pixels w and h, not from the wished width, so the image
        // is not stretched by what the casts cut off.
        s.Image(image, new Box(x - half - pad, top, w / s.Density, h / s.Density), blur: blur);
    }

    // The court before the throne: slabs, and a crown of nine rays inlaid in gold under the enemy.
    private static void Court(Stage s, float mx)
    {
        Rgba dark = "#1B1922", stone = "#6A5A50", far = "#D8B87E", gold = "#FFDC92";
        s.Floor(mx, (x, z, near) =>
        {
            // Every other row shifts by half a slab. A slab is 1/2.1 wide in x and 1/.62 deep in
            // z, which is why the distances to the joints are divided by these again below.
            float row = z * .62f, col = x * 2.1f + (MathF.Floor(row) % 2 == 0 ? .5f : 0);
            var tone = Noise.Hash((int)MathF.Floor(row) + 40, (int)MathF.Floor(col) + 40, 3);
            var rough = Noise.Fbm(x * 5, z * 2, 3, 4) - .5f;
            var c = dark.Mix(stone, .35f + .45f * tone + .5f * rough).Mix(far, MathF.Exp(-near * 6) * .85f);
            float ex = MathF.Min(col - MathF.Floor(col), MathF.Ceiling(col) - col) / 2.1f,
                ez = MathF.Min(row - MathF.Floor(row), MathF.Ceiling(row) - row) / .62f;
            var joint = MathF.Min(ex / (.006f + .012f * near), ez / (.10f * z * .16f + .02f));
            c = c.Times(.45f + .55f * Math.Clamp(joint, 0, 1));
            // The inlay.
            float dx = x * 3.4f, dz = z - 7.0f, r = MathF.Sqrt(dx * dx + dz * dz);
            var a = MathF.Atan2(dz, dx) / MathF.Tau * 18;
            // The angle counts 18 steps to a full turn; the star's line runs from radius 3.1 on a
            // whole step to 4.6 between two, inside the rings at 3.0 and 5.0.
            var point = 3.1f + 1.5f * MathF.Pow(MathF.Abs(a - MathF.Round(a)) * 2, 1.4f);
            var line =
                MathF.Min(MathF.Min(MathF.Abs(r - 2.6f), MathF.Abs(r - 3.0f)), MathF.Min(MathF.Abs(r - point) * .8f, MathF.Abs(r - 5.0f)));
            // The line widens with z: at z = 7 it is full up to .051 from its middle and gone at
            // .153.
            var inlay = Math.Clamp(1.5f - line / (.06f + .02f * z * .3f), 0, 1) * (.55f + .45f * Noise.At(x * 9, z * 5, 6));
            c = c.Mix(gold, inlay * .85f);
            return c.Times(1.05f - .6f * near);
        });
    }

    /// <summary>A splinter of the crown that never came down.</summary>
    public static void Splinter(Stage s, float x, float y, float k, Tint gold)
    {
        // Sizes grow with k, except the outline. The dark left half and bright right half share
        // the upright axis, which makes the fold.
        s.Glow(x, y, 90 * k, gold, .5f);
        s.Fill(Shape.Poly((x, y - 52 * k), (x - 21 * k, y - 10 * k), (x, y + 52 * k)),
            Down(Box.Around(x, y, 40 * k, 104 * k), (0, "#C89A54"), (1, "#6A4A2A")));
        s.Fill(Shape.Poly((x, y - 52 * k), (x + 21 * k, y - 10 * k), (x, y + 52 * k)),
            Down(Box.Around(x, y, 40 * k, 104 * k), (0, "#FFF3D0"), (1, "#C08A44")));
        s.Line(Shape.Poly((x, y - 52 * k), (x - 21 * k, y - 10 * k), (x, y + 52 * k), (x + 21 * k, y - 10 * k)), "#FFF3D0".Fade(.8f), 1.8f);
    }
}
