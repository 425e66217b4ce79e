/*
 * Paints a volcanic gorge onto a stage, strictly from back to front: sky, far walls, the lava
 * ball, falls, columns, floor, framing giants and sparks. Draw drives it all and lays mist and
 * glow between the layers, so moving a call changes what it veils or lights. The ball's centre is
 * handed to the rock calls and its x to the floor, which keeps the layers aligned on one point.
 * Heart and Paving compute a colour for each sample from noise and cell distances, while Fall
 * builds vector outlines.
 */
namespace Art;

/// <summary>熔心谷: a gorge of basalt with a beating heart at its end.</summary>
internal static class Heartvale
{
    public static void Draw(Stage s)
    {
        Tint ember = "#FF8A3C", smoke = "#3A1210";
        var nature = new Nature(8);
        float mx = 610, my = 760, mr = 318;
        s.Gradient((0, 0, s.W, Screen), (0, "#0E0506"), (.12f, "#230A0C"), (.25f, "#5E1A12"), (.38f, "#C24A1A"), (.45f, "#2A1413"),
            (1, Palette.Ink950));
        s.Glow(mx, my, 1000, "#D8501A", .62f);

        // Smoke, lit from below.
        s.Mist((0, 40, s.W, 640), "#FF7A3A", .34f, 130, 2.0f, 14, .44f, .86f);
        s.Mist((0, 0, s.W, 560), smoke, .85f, 150, 2.2f, 15, .40f, .80f);

        // The gorge: far walls with falls of lava.
        var wall = new Stone("#42110E", "#7A2617", "#FFB066", "#CE5A20") { Mist = .8f, Haze = .28f, Reach = 600 };
        // The with expression copies the stone and changes only its seed, so both walls share a
        // material but not a pattern. Their inner ends, 392 and 828, lie 218 from mx; the ball
        // drawn later reaches 318 and so overlaps them.
        s.Basalt(-30, 392, 1100, 820, 300, 40, wall with { Seed = 2 }, mx, my);
        s.Basalt(828, s.W + 30, 1100, 320, 780, 40, wall with { Seed = 3 }, mx, my);
        s.Glow(mx, my, 600, "#FFA04A", .60f);
        Heart(s, mx, my, mr);
        s.Mist((0, 780, s.W, 380), ember, .40f, 150, 2.8f, 3);
        Fall(s, 238, 640, 1100, 20, 3);
        Fall(s, 972, 610, 1100, 24, 5);
        s.Mist((0, 880, s.W, 250), ember, .45f, 100, 3.2f, 9);

        // Columns left and right, stepped like organ pipes.
        var basalt = new Stone("#0E0506", "#2E100E", "#FF9A52", "#7A2814") { Mist = .45f, Reach = 430 };
        s.Basalt(-20, 214, 1118, 620, 190, 46, basalt with { Seed = 5 }, mx, my);
        s.Basalt(992, s.W + 20, 1118, 210, 660, 46, basalt with { Seed = 6 }, mx, my);
        // The inner rows start where the outer ones end, at 214 and 992, so each pair of numbers
        // has to move together.
        s.Basalt(214, 372, 1112, 150, 34, 30, basalt with { Seed = 7, Mist = .6f }, mx, my);
        s.Basalt(850, 992, 1112, 40, 170, 30, basalt with { Seed = 8, Mist = .6f }, mx, my);
        s.Mist((0, 960, s.W, 200), "#FF9A5A", .40f, 90, 3.6f, 8);

        Paving(s, mx);
        s.Glow(mx, 1120, 560, ember, .42f, .2f);

        // Two giants frame the scene.
        var near = new Stone("#060304", "#170A0A", "#E8682C", "#120707") { Relief = .8f, Mist = .3f, Reach = 330 };
        s.Basalt(-40, 128, 1420, 1700, 760, 66, near with { Seed = 12 }, mx, my, 1);
        s.Basalt(s.W - 128, s.W + 40, 1420, 700, 1700, 66, near with { Seed = 14 }, mx, my, 1);
        // Pipes hang from the roof of the gorge as well.
        s.With(() =>
        {
            // The flip turns y into -y, so rock that would rise hangs instead. Its foot at 10
            // lands at -10, just above the top edge, and my is negated too so that the light keeps
            // its true height.
            s.C.Scale(1, -1);
            s.Basalt(-40, 430, 10, 470, 40, 58, near with { Seed = 15 }, mx, -my, 1);
            s.Basalt(770, s.W + 40, 10, 40, 520, 58, near with { Seed = 16 }, mx, -my, 1);
        });
        Backdrops.Canopy(s, "#0B0405");
        s.Sparks((120, 360, 960, 860), 54, "#FF9A4A", 5, 4);
    }

    /// <summary>A ball of lava: molten in the middle, its crust breaking into floes towards the rim.</summary>
    public static void Heart(Stage s, float x, float y, float radius)
    {
        var n = (int)(radius * 2 * s.Density);
        Rgba crust = "#2C0A08", warm = "#8E2A12", red = "#E8581A", hot = "#FFAE48", core = "#FFF0BE";
        using var image = Raster.Paint(n, n, (px, py) =>
        {
            // Pixel centres map to -1..1 on both axes, and whatever falls outside the unit circle
            // stays transparent.
            float u = (px + .5f) / n * 2 - 1, v = (py + .5f) / n * 2 - 1;
            var r = MathF.Sqrt(u * u + v * v);
            if (r > 1) return default;
            // The ball bulges towards the viewer.
            var deep = 1 / (.42f + .58f * MathF.Sqrt(1 - r * r * .96f));
            // The factor deep grows from 1 in the middle to about 1.87 at the rim (1 / .536).
            // Samples there lie further apart in the pattern, so its cells look smaller, as on a
            // sphere.
            float sx = u * deep * 1.9f, sy = v * deep * 1.9f;
            float bend = Noise.Fbm(sx * 1.6f + 5, sy * 1.6f + 5, 4, 2) - .5f, turn = Noise.Fbm(sx * 1.6f + 15, sy * 1.6f + 9, 4, 6) - .5f;
            var (near, second, id) = Cell(sx * 1.55f + 7 + bend * 1.5f, sy * 1.55f + 7 + turn * 1.5f, 5);
            var (fine, finer, _) = Cell(sx * 4.2f + bend * 2, sy * 4.2f + turn * 2, 9);
            // Without noise the heat is full up to about r = .1 and gone from about r = .92; bend
            // makes that border ragged.
            var heat = Math.Clamp(1.12f - r * 1.22f + .5f * bend, 0, 1);
            // Floes shrink where it is hot.
            var open = .03f + .80f * heat * heat + .07f * Noise.Hash(id, 3);
            // The gap is zero on the border between two cells and grows inwards. Whatever lies
            // below open stays molten: at least .83 at full heat, but only a thin line at none.
            // Rock is fully solid .11 beyond that.
            var gap = second - near;
            var floe = Math.Clamp((gap - open) * 9, 0, 1);
            var seam = MathF.Exp(-MathF.Max(0, gap - open) * 7);
            // The colour steps overlap: with turn at zero, red is complete at heat .33, hot starts
            // near .05 and core near .56, so only the middle comes close to white.
            var melt = warm.Mix(red, Math.Clamp(.5f + heat * 1.5f, 0, 1)).Mix(hot, Math.Clamp(heat * 1.5f - .08f + .35f * turn, 0, 1))
                .Mix(core, Math.Clamp(heat * 1.7f - .95f + .35f * turn, 0, 1));
            var rock = crust.Mix(warm, .2f + .5f * Noise.Hash(id, 2) + bend * .8f).Plus(red, MathF.Exp(-(finer - fine) * 16) * .28f)
                .Mix(red.Mix(hot, heat * 1.3f), seam * .8f);
            var c = melt.Mix(rock, floe);
            c = c.Plus(hot, MathF.Pow(r, 16) * .7f);
            // (1 - r) * n / 2 is the distance to the rim in pixels, so alpha climbs from 0 to 1
            // within 1.2 pixels and the edge stays smooth at any density.
            c.A = Math.Clamp((1 - r) * n / 2.4f, 0, 1);
            return c;
        });
        s.Image(image, Box.Around(x, y, radius * 2));
    }

    // A thread of lava that springs from a crack and falls down a wall, wider and duller towards its foot.
    private static void Fall(Stage s, float x, float top, float foot, float width, int seed)
    {
        // One edge of the fall at share t of its height; s is the side, 1 or -1, and hides the
        // stage. The factor t * 9 closes the fall to a point at the top and reaches full width at
        // t = 1/9. The last noise term ignores s, so it shifts both edges together and bends the
        // whole fall.
        float Side(float t, int s) => x + s * width * (.3f + .5f * t) * MathF.Min(1, t * 9) * (.75f + .5f * Noise.At(t * 9, s * 3, seed))
            + (Noise.At(t * 3, 1, seed) - .5f) * width * .8f;
        var path = new Pen(x, top);
        // The outline runs down one edge and back up the other; both start from the same point at
        // t = 0.
        for (var i = 0; i <= 40; i++) path.LineTo(Side(i / 40f, 1), top + (foot - top) * i / 40f);
        for (var i = 40; i >= 0; i--) path.LineTo(Side(i / 40f, -1), top + (foot - top) * i / 40f);
        path.Close();
        s.Fill(path, "#FF6A20".Fade(.6f), width * .8f, SKBlendMode.Plus);
        s.Fill(path, Down((x, top, 1, foot - top), (0, "#FFE2A0"), (.25f, "#FFB04A"), (1, "#E8581A")));
        for (var i = 0; i < 3; i++)
        {
            var o = (i - 1) * width * .22f;
            // The threads fan out: at width 20 an outer one starts 1.3 from the middle and ends
            // about 7.5 from it.
            SKPath thread = new Pen(x + o * .3f, top + 40)
                .CubicTo(x + o * .5f, top + (foot - top) * .3f, x + o * 1.4f, top + (foot - top) * .6f, x + o * 1.7f, foot);
            s.Line(thread, (i == 1 ? (Tint)"#FFF0BE" : "#B03A12").Alpha(.5f), width * .08f, 1);
        }
        s.Glow(x, top + 14, width * 2.4f, "#FFB04A", .7f);
        s.Glow(x, foot, width * 5, "#FFB04A", .55f, .4f);
    }

    // Six-sided paving; the joints glow, most of all near the heart.
    private static void Paving(Stage s, float mx)
    {
        Rgba dark = "#120A0B", stone = "#3A1A14", far = "#A8421A", hot = "#FFB04A", red = "#E8501A", core = "#FFF0BE";
        s.Floor(mx, (x, z, near) =>
        {
            var (a, b, id) = Cell(x * 3.1f, z * 1.15f, 21);
            var gap = b - a;
            // A stream winds from the heart past the enemy.
            var bank = MathF.Abs(MathF.Abs(x - .25f * MathF.Sin(z * .8f)) - 1.15f - .16f * MathF.Sin(z * 1.7f + 1));
            // The inner Abs gives a stream on each side of a winding middle line, about 1.15 away
            // from it. At .13 from its centre the stream has faded to half.
            var stream = MathF.Exp(-bank * bank * 42);
            // A joint is brightest at gap 0. Within the stream the falloff drops from 13 to 5,
            // which widens the glowing joints, and distance adds light: the base is 1 at near = 0
            // but only .31 at near = 1.
            var glow = MathF.Exp(-gap * (13 - 8 * stream)) * (.25f + .75f * MathF.Exp(-near * 2.6f) + stream);
            var c = dark.Mix(stone, .25f + .6f * Noise.Hash(id, 4)).Times(.7f + .5f * gap);
            c = c.Mix(far, MathF.Exp(-near * 9) * .8f);
            c = c.Mix(red, Math.Clamp(glow * 1.3f, 0, 1)).Mix(hot, Math.Clamp(glow * 1.25f - .3f, 0, 1))
                .Mix(core, Math.Clamp(glow * 1.1f - .65f, 0, 1));
            return c.Times(1 - .55f * near * near);
        });
    }
}
