/*
 * Paints a cave scene, and separately a spider, on a Stage with paths and per-pixel noise. Draw
 * works from back to front: distant light and mist, a wall with a hole cut in it, a web over the
 * hole, teeth of stone, wrapped prey, the floor and then the near rock, so moving a step changes
 * what hides what. Mouth gives the hole's outline and Weave the floor, Bundle hangs each body on a
 * Strand, and Dew sets drops on finished webs. Lurker takes its own place and size and shares no
 * state with Draw.
 */
namespace Art;

/// <summary>千丝窟: a cave whose only way out is spun shut.</summary>
internal static class Threadcave
{
    public static void Draw(Stage s)
    {
        Tint fog = "#D9CCFF", thread = "#F1EAFF";
        var nature = new Nature(12);
        // Centre and radius of the hole. The web, the rays and the Rock calls of this method take
        // their centre from here, but the teeth and bundles have fixed places and would stay
        // behind if the hole moved.
        float mx = 612, my = 745, mr = 316;
        s.Gradient((0, 0, s.W, Screen), (0, "#D6C8FA"), (.20f, "#CCBCF6"), (.30f, "#A894E2"), (.40f, "#64529E"), (.45f, "#1A1622"),
            (1, Palette.Ink950));

        // Day beyond the web.
        s.Mist((mx - 380, my - 360, 760, 640), "#9A84DC", .75f, 90, 2.8f, 5, .34f, .74f);
        s.Glow(mx + 10, my - 70, 330, "#D9CCFF", .36f);
        // The ridge runs from 212 to 1012, wider than the hole, so the wall painted later covers
        // both of its ends.
        s.Fill(nature.Ridge(mx - 400, mx + 400, my + 240, 30, 150, 54), "#7A66B8".Fade(.75f), 3);
        s.Mist((mx - 380, my + 60, 760, 320), "#B8A4F0", .6f, 60, 4, 8);

        // The wall, and the hole in it.
        var hole = Mouth(mx, my, mr, 9);
        // The rectangle passes the picture by 10 px above and at both sides, which keeps its own
        // outer edge out of sight there.
        var wall = Shape.Rect((-10, -10, s.W + 20, 1130)).Minus(hole);
        s.Rock(wall, new Stone("#120D1E", "#3A2E5A", "#E6DAFF", "#5A4A88")
        {
            Grain = 130, Stretch = 1.1f, Relief = 1.3f, Mist = .45f,
            Rim = 10, Reach = 230
        }, mx, my);
        s.Line(hole, "#F4ECFF".Fade(.45f), 4, 1.5f, SKBlendMode.Plus);
        s.Glow(mx, my, 660, "#7A60CC", .30f);

        // The web that closes it, tied to the rock all round.
        var web = nature.Web(mx + 14, my - 36, mr * 1.16f, 0, 360, 23, 13);
        s.Line(web, "#3C2C68".Fade(.80f), 2.6f);
        s.Moved(-1.5f, -1.5f, () => s.Line(web, Palette.White.Alpha(.55f), 1.2f));
        Dew(s, web, 70, 3);
        s.Glow(mx, my, 620, "#B09AF4", .20f);
        s.Rays(mx, my - 20, mr * .95f, 860, 13, "#CDBBFF", .17f, 8, .5f);

        // Teeth of stone above and below.
        var teeth = new Stone("#140E20", "#2E2448", "#CDBBFF", "#6A5A9C") { Grain = 50, Stretch = 3.4f, Mist = .25f, Rim = 5, Reach = 330 };
        // Each tooth is x, length and width. The long ones hang at the sides and the short ones
        // nearer the middle, which leaves the hole open. The x also serves as Seed, so no two
        // teeth share one.
        foreach (var (x, l, w) in new[] { (205f, 420f, 92f), (286f, 300f, 62f), (358f, 200f, 52f), (842f, 210f, 54f), (914f, 330f, 70f),
            (1004f, 450f, 96f) })
            s.Rock(nature.Crag(x, 60, l, w, 0, true), teeth with { Seed = (int)x, Haze = .1f }, mx, my);
        foreach (var (x, h, w) in new[] { (196f, 360f, 120f), (288f, 210f, 84f), (360f, 110f, 60f), (868f, 130f, 66f), (944f, 250f, 92f),
            (1032f, 400f, 126f) })
            s.Rock(nature.Crag(x, 1112, h, w, (x < mx ? -1 : 1) * 10), teeth with { Seed = (int)x, Mist = .7f }, mx, my);
        // Laid over the standing teeth, whose feet are at 1112, so that they sink into haze.
        s.Mist((0, 780, s.W, 360), fog, .36f, 130, 3.2f, 3);

        // The larder.
        foreach (var (x, y, k, inside) in new[] { (250f, 690f, 1.05f, "walking-boot"), (344f, 474f, .66f, "rabbit"),
            (958f, 640f, 1.15f, "violin"),
            (868f, 446f, .62f, "frog") })
            Bundle(s, x, y, k, inside, x < mx ? 1 : -1);
        // Long threads across the cave.
        foreach (var (x0, y0, x1, y1, sag) in new[] { (-10f, 560f, 420f, 500f, 70f), (1210f, 600f, 800f, 500f, 66f),
            (-10f, 900f, 330f, 720f, 60f),
            (1210f, 930f, 910f, 740f, 56f) })
            Strand(s, x0, y0, x1, y1, sag, thread, .55f);

        // The floor has to come before the near rock, whose feet at 1420 stand in front of it.
        Weave(s, mx);
        s.Glow(mx, 1130, 540, "#CDBBFF", .38f, .2f);

        // Rock from above and below frames the scene, a web in each corner.
        var near = new Stone("#07050C", "#150F22", "#8E78CC", "#0C0914")
        {
            Grain = 80, Stretch = 2, Relief = .8f, Mist = .3f, Rim = 8,
            Reach = 300
        };
        foreach (var side in new[] { -1, 1 })
        {
            float edge = side < 0 ? 0 : s.W;
            // The double minus moves the crag 10 px outwards on either side: 0 - (-1 * -10) is -10
            // at the left, and the right one gets s.W + 10. About half of each is seen.
            var rock = nature.Crag(edge - side * -10, 1420, 1060, 290, 0);
            rock.Add(nature.Crag(edge, -60, 900, 330, 0, true)).Add(nature.Crag(edge - side * 150, -60, 430, 200, 0, true));
            s.Rock(rock, near with { Seed = 20 + side }, mx, my, 1);
            // The two ranges mirror each other: -8 to 88 degrees opens right and down from the
            // left corner, and 180 minus those angles gives 92 to 188 for the right one.
            var corner = nature.Web(edge - side * 6, 170, 480, side < 0 ? -8 : 92, side < 0 ? 88 : 188, 10, 10);
            s.Line(corner, thread.Alpha(.30f), 2);
            Dew(s, corner, 26, 5 + side);
        }
        Backdrops.Canopy(s, "#08060E");
        s.Sparks((130, 480, 940, 740), 26, "#E4D8FF", 3.6f, 4, .7f);
    }

    // A ragged hole.
    private static SKPath Mouth(float x, float y, float radius, int seed) => Shape.Rounded(Shape.Loop(64, i =>
    {
        var a = MathF.Tau * i / 64;
        // Slow noise shapes the outline and a small hash roughens single points. Values of 0 and 1
        // in both would give .90 and 1.17 of the radius, which is 284 and 370 px for a radius of
        // 316.
        var r = radius * (.90f + .22f * Noise.At(i * .55f, 3, seed) + .05f * Noise.Hash(i, 2, seed));
        return new(x + r * MathF.Cos(a), y + r * MathF.Sin(a));
    }), 10);

    // Drops along the threads of a web.
    private static void Dew(Stage s, SKPath web, int count, int seed)
    {
        using var measure = new SKPathMeasure(web);
        var pieces = new List<float>();
        // A fresh measure already stands on the first contour, so the length is read before moving
        // on. A measure only runs forwards, hence the second one below for placing the drops.
        do pieces.Add(measure.Length); while (measure.NextContour());
        using var again = new SKPathMeasure(web);
        // Count is a target, not a limit: 250 threads with a count of 70 give step 3 and 84 tries,
        // but 130 threads give step 1 and 130 tries. With fewer threads than count the division
        // gives 0, and without Max the remainder below would throw.
        var step = Math.Max(1, pieces.Count / count);
        for (var i = 0; i < pieces.Count; i++)
        {
            if (i % step == 0 && again.GetPosition(pieces[i] * Noise.Hash(i, 4, seed), out var p))
            {
                var r = 1.6f + 2.2f * Noise.Hash(i, 5, seed);
                s.Fill(Shape.Circle(p.X, p.Y, r * 2.4f), "#D9CCFF".Fade(.35f), 2, SKBlendMode.Plus);
                s.Fill(Shape.Circle(p.X, p.Y, r), Palette.White.Alpha(.9f));
            }
            // Needed on skipped turns too: it keeps the measure on contour i, whose length is in
            // pieces[i].
            again.NextContour();
        }
    }

    // A sagging thread with drops on it.
    private static void Strand(Stage s, float x0, float y0, float x1, float y1, float sag, Tint colour, float alpha)
    {
        // A quadratic curve goes only halfway to its control point, so twice the sag is put in.
        // From y 560 to 500 with a sag of 70 the control point is at 530 + 140 = 670 and the
        // curve's middle at 600.
        SKPath path = new Pen(x0, y0).QuadTo((x0 + x1) / 2, (y0 + y1) / 2 + sag * 2, x1, y1);
        s.Line(path, colour.Alpha(alpha * .4f), 6, 4, SKBlendMode.Plus);
        s.Line(path, colour.Alpha(alpha), 2.2f);
        using var measure = new SKPathMeasure(path);
        // Eight drops, each within its own ninth of the thread. For hashes from 0 to 1 the first
        // lies at .06 to .17 of the length and the last at .83 to .94, so none sits on an end.
        for (var i = 1; i < 9; i++)
            if (measure.GetPosition(measure.Length * (i + Noise.Hash(i, (int)x0) - .5f) / 9, out var p))
                s.Fill(Shape.Circle(p.X, p.Y + 2, 2.6f), Palette.White.Alpha(alpha));
    }

    // Somebody's supper, wrapped; what it was still shows against the light.
    private static void Bundle(Stage s, float x, float y, float k, string inside, int side)
    {
        // Hangs straight, since the sag is 0. It ends 15 * k below the top of the body, which is
        // painted afterwards and hides the end.
        Strand(s, x, -10, x, y - 76 * k, 0, "#F1EAFF", .5f);
        var body = Shape.Oval(Box.Around(x, y, 92 * k, 168 * k)).Plus(Shape.Oval(Box.Around(x, y - 66 * k, 40 * k, 50 * k)));
        s.Glow(x, y, 130 * k, "#B9A4F4", .30f);
        s.Silhouette(body, "#8272B4", "#3A2E5C", "#F4ECFF", side, 6 * k, 0, 0);
        s.Clip(body, () =>
        {
            s.Glow(x + side * 14 * k, y, 90 * k, "#D9CCFF", .45f);
            s.Turned(side * 14, x, y, () => s.Fill(Glyph.In(inside, Box.Around(x, y + 6 * k, 78 * k)), "#140E26".Fade(.80f), 1.4f));
            // Seventeen turns of thread, 11 * k apart, reach 88 * k above and below the middle,
            // nearly the height of the body.
            for (var i = -8; i < 9; i++)
            {
                var t = y + i * 11 * k;
                // Even and odd turns slope opposite ways, so the threads cross. The test is for 0
                // because -7 % 2 is -1 in C#. The ends lie 56 * k out, beyond the body's 46 * k,
                // and the clip cuts them.
                SKPath wrap = new Pen(x - 56 * k, t - (i % 2 == 0 ? 14 : -6) * k)
                    .QuadTo(x, t + 15 * k, x + 56 * k, t + (i % 2 == 0 ? 8 : -16) * k);
                s.Line(wrap, "#FBF6FF".Fade(.20f + .16f * Noise.Hash(i + 20, 3)), 1.5f + 1.6f * Noise.Hash(i + 20, 5));
            }
        });
    }

    // The ground is one more web, and the enemy stands in its middle.
    private static void Weave(Stage s, float mx)
    {
        Rgba dark = "#171222", stone = "#3A2E58", far = "#7E6CB8", silk = "#F1EAFF";
        s.Floor(mx, (x, z, near) =>
        {
            var rough = Noise.Fbm(x * 2.4f, z * .8f, 4, 3);
            var c = dark.Mix(stone, rough * 1.1f).Mix(far, MathF.Exp(-near * 7) * .85f).Times(1 - .5f * near);
            // Distance and direction from the middle, in the plane.
            float dx = x * 3.2f, dz = z - 7.0f;
            var r = MathF.Sqrt(dx * dx + dz * dz);
            // Numbers the spokes from -11 to 11. Where Atan2 jumps by a full turn this jumps by
            // 22, a whole number, so the distance to the nearest spoke stays the same; a broken
            // number here would leave a seam.
            var a = MathF.Atan2(dz, dx) / MathF.Tau * 22;
            // One step between spokes is about .29 * r wide, so this factor turns the share of a
            // step into a distance and the spokes don't widen outwards.
            var spoke = MathF.Abs(a - MathF.Round(a)) * r * .30f;
            // Threads sag inwards between the spokes.
            var ring = r * (1 + .07f * MathF.Sin((a - MathF.Floor(a)) * MathF.PI)) * .95f;
            var loop = MathF.Abs(ring - MathF.Round(ring)) * 1.1f;
            // Threads are .06 wide where near is 0 and .01 where it is 1, so distant ones don't
            // vanish as the plane shrinks.
            var wide = .010f + .05f * (1 - near) * (1 - near);
            // A spoke is solid up to .5 of wide and gone at 1.75. Taking the larger value instead
            // of the sum keeps crossings from shining brighter than the threads.
            var line = MathF.Max(Math.Clamp(1.4f - spoke / wide * .8f, 0, 1), Math.Clamp(1.3f - loop / (wide * 2.2f), 0, 1) * .8f);
            // The web is whole up to r 2.4 and has faded out at 11.9; the noise makes some
            // stretches fainter.
            line *= Math.Clamp(1.25f - r / 9.5f, 0, 1) * (.35f + .65f * Noise.At(x * 3, z * 2, 8));
            return c.Mix(silk, line * .62f);
        });
    }

    /// <summary>A spider that hangs and waits.</summary>
    public static void Lurker(Stage s, float x, float y, float size)
    {
        var nature = new Nature(12);
        // Ovals and legs are gathered in one pen, so a single Silhouette call paints and lights
        // them as one body. The lower oval is the head: the eyes are placed in it.
        var body = new Pen();
        body.Add(Shape.Oval(Box.Around(x, y - size * .35f, size * .95f, size * 1.2f)));
        body.Add(Shape.Oval(Box.Around(x, y + size * .45f, size * .6f, size * .6f)));
        foreach (var side in new[] { -1, 1 })
            for (var i = 0; i < 4; i++)
            {
                // Upper legs fan out in steps of 22 degrees, left and right adding up to 180: 200
                // and -20 for the first pair, 134 and 46 for the last. Limb hands back the knee,
                // where the lower leg starts with the width the upper one ended with.
                var (knee, _) = nature.Limb(body, new(x + side * size * .2f, y + size * (.1f + .13f * i)),
                    side < 0 ? 200 + i * -22 : -20 + i * 22,
                    size * 1.05f, size * .13f, size * .09f, 0);
                nature.Limb(body, knee, side < 0 ? 118 - i * 12 : 62 + i * 12, size * (1.1f - .12f * i), size * .09f, size * .03f, 0);
            }
        s.Silhouette(body, "#0E0A18", "#1A1330", "#B9A4F4", x < 600 ? 1 : -1, 2.5f, 0, 0);
        foreach (var (dx, dy, r) in new[] { (-.12f, .52f, .055f), (.12f, .52f, .055f), (-.05f, .64f, .035f), (.05f, .64f, .035f) })
        {
            s.Glow(x + dx * size, y + dy * size, size * .3f, "#FF7A9A", .5f);
            s.Fill(Shape.Circle(x + dx * size, y + dy * size, size * r), "#FFD0DC");
        }
    }
}
