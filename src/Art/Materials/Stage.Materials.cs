/*
 * Gives the Stage its materials in two ways. Glass, Rim and BottleGlass are built from paths and
 * gradients, while Cork, Wood and Leather hand Surfaced a function that gives a colour for each
 * point; Surfaced masks it with the shape, lights the edge and places the picture. Parchment
 * paints its own pixels because its outline wavers. Cell supplies the grains of cork and leather.
 * Boxes and noise scales are in design pixels, and Density converts them to pixels of the image.
 */
namespace Art;

/// <summary>The desk's matter: ink glass, parchment, cork, wood, wax, bottle glass.</summary>
internal sealed partial class Stage
{
    /// <summary>A sheet of ink glass for rules and controls.</summary>
    public void Glass(Box box, float corner = 44, Tint? rim = null, float shadow = .45f)
    {
        var shape = Shape.Rect(box, corner);
        var fill = Palette.Ink800;
        if (shadow > 0) Shadow(shape, 18, 48, shadow);
        Fill(shape, Down(box, (0, fill.Lighten(.07f).Alpha(.95f)), (1, fill.Alpha(.97f))));
        Clip(shape, () =>
        {
            // One diagonal gleam and a darker foot.
            var g = Math.Min(box.W, box.H) * .35f;
            // The gleam leans left by .45 of the height. A box of 400 by 200 gets a band 70 wide,
            // from 232 to 302 at the top and from 142 to 212 at the bottom.
            Fill(Shape.Poly((box.X + box.W * .58f, box.Y), (box.X + box.W * .58f + g, box.Y),
                (box.X + box.W * .58f + g - box.H * .45f, box.Bottom),
                (box.X + box.W * .58f - box.H * .45f, box.Bottom)),
                Palette.White.Alpha(.022f), 6);
        });
        Rim(box, corner, rim ?? Palette.Glass400, 3);
    }

    /// <summary>A line round a box, brighter above than below.</summary>
    public void Rim(Box box, float corner, Tint colour, float width = 3, float alpha = .6f)
    {
        var light = Down(box, (0, colour.Lighten(.25f).Alpha(alpha)), (.25f, colour.Alpha(alpha * .62f)),
            (1, colour.Mix(Palette.Ink500, .6f).Alpha(alpha * .55f)));
        // Half the width is taken from the box and the corner, so the outer side of the line falls
        // on the box's edge and nothing sticks out.
        Line(Shape.Rect(box.Inset(width / 2), corner - width / 2), light, width);
    }

    /// <summary>A sheet of parchment for stories: grain, stains, a wavering, slightly burnt edge.</summary>
    public void Parchment(Box box, int seed = 1, float shadow = .45f, float wobble = 4)
    {
        // Room for an edge that wavers outwards. For noise from 0 to 1 it moves by up to 1.3 *
        // wobble, 5.2 px at the usual 4; a wobble above about 6 needs a larger pad or the edge is
        // cut straight.
        const float pad = 8;
        int w = (int)((box.W + 2 * pad) * Density), h = (int)((box.H + 2 * pad) * Density);
        Rgba light = Palette.Parchment100, mid = Palette.Parchment200, dark = Palette.Parchment400, burnt = "#7A5A34";
        using var image = Raster.Paint(w, h, (px, py) =>
        {
            float x = px / Density - pad, y = py / Density - pad;
            // A slow wave 46 px long and a fine one of 7 px. Side picks another row of noise, so
            // the four edges differ.
            float Edge(float along, int side) => (Noise.At(along / 46f, side * 9.7f, seed) - .5f) * 2 * wobble
                + (Noise.At(along / 7f, side * 3.1f, seed + 5) - .5f) * wobble * .6f;
            // Distance to the nearest wavering edge, positive inside. The cover, the stains and
            // the burning below all depend on it.
            var d = MathF.Min(MathF.Min(x - Edge(y, 1), box.W - x - Edge(y, 2)), MathF.Min(y - Edge(x, 3), box.H - y - Edge(x, 4)));
            // Half covered right on the edge and full half an image pixel further in, which
            // smooths the outline.
            var a = Math.Clamp(d * Density + .5f, 0, 1);
            if (a <= 0) return default;
            // Stretched along x, so this noise shows as level fibres; the grain below has equal
            // scales and shows as specks.
            var fibre = Noise.At(x / 34f, y / 2.2f, seed + 1) - .5f;
            var grain = Noise.At(x / 1.7f, y / 1.7f, seed + 2) - .5f;
            var cloud = Noise.Fbm(x / 260f, y / 260f, 4, seed + 3);
            var c = light.Mix(mid, Math.Clamp((cloud - .35f) * 1.5f, 0, 1) * .75f);
            c = c.Times(1 + .035f * fibre + .05f * grain);
            // Stains gather near the edges.
            var stain = Math.Clamp((Noise.Fbm(x / 130f, y / 130f, 4, seed + 8) - .52f) * 4, 0, 1) * MathF.Exp(-d / 150f);
            // Browning fades over about 36 px, the burn below over 7: that one is .55 at the edge
            // and under .03 at 21 px.
            c = c.Mix(dark, stain * .42f + .45f * MathF.Exp(-d / 36f));
            c = c.Mix(burnt, .55f * MathF.Exp(-d / 7f));
            c.A = a;
            return c;
        });
        if (shadow > 0) Shadow(Shape.Rect(box, 6), 16, 40, shadow);
        // The size is worked back from w and h, which were cut to whole pixels, so the picture
        // isn't stretched.
        Image(image, new Box(box.X - pad, box.Y - pad, w / Density, h / Density));
    }

    /// <summary>Pressed cork: grains of many browns with dark joints and a few pits. Shade 0 is light, 1 is stained dark.</summary>
    public void Cork(SKPath shape, float shade = .35f, float bevel = 5, int seed = 1, float shadow = 0)
    {
        if (shadow > 0) Shadow(shape, 12, 32, shadow);
        Rgba light = Palette.Cork300, mid = Palette.Cork500, deep = Palette.Cork700, pit = Palette.Cork900, stain = "#1A110B";
        Surfaced(shape, bevel, (x, y) =>
        {
            var (near, second, id) = Cell(x / 11f, y / 8f, seed);
            // The tone comes from the grain's number, so every pixel of a grain gets the same one.
            // At .5 it is plain mid brown, towards 0 deeper and towards 1 lighter.
            var tone = Noise.Hash(id, 3, seed);
            var c = mid.Mix(tone < .5f ? deep : light, MathF.Abs(tone - .5f) * .85f);
            if (tone is > .485f and < .50f) c = pit;
            // Near and second are equal on the joint between two grains, where the darkening is
            // .35; it ends once they differ by .25.
            c = c.Mix(deep, (1 - Math.Clamp((second - near) * 4, 0, 1)) * .35f);
            var cloud = Noise.Fbm(x / 260f, y / 260f, 3, seed + 4) - .5f;
            return c.Times(1 + cloud * .35f).Mix(stain, shade);
        });
    }

    /// <summary>Dark, oiled wood with a long grain, for the desk.</summary>
    public void Wood(SKPath shape, Tint? light = null, Tint? dark = null, float bevel = 0, int seed = 1)
    {
        Rgba l = light ?? "#4A3020", d = dark ?? "#1C120C";
        Surfaced(shape, bevel, (x, y) =>
        {
            var bend = Noise.Fbm(x / 700f, y / 240f, 3, seed) * 9;
            // Without the bend the rings would be straight stripes 71 px apart; the noise shifts
            // them into a grain.
            var ring = .5f + .5f * MathF.Sin((y / 26f + bend) * 2.3f);
            var fibre = Noise.At(x / 120f, y / 1.5f, seed + 1) * .6f + Noise.At(x / 30f, y / 2.6f, seed + 2) * .4f;
            var pore = Math.Clamp((Noise.At(x / 46f, y / 1.2f, seed + 3) - .78f) * 5, 0, 1);
            var t = ring * .42f + fibre * .5f;
            return d.Mix(l, t).Times(1 - .35f * pore);
        });
    }

    /// <summary>Ink-blue leather with a fine grain, for writing mats and cases.</summary>
    public void Leather(SKPath shape, Tint? light = null, Tint? dark = null, float bevel = 0, int seed = 1)
    {
        Rgba l = light ?? "#22343F", d = dark ?? "#131E26";
        Surfaced(shape, bevel, (x, y) =>
        {
            var (near, second, _) = Cell(x / 7f, y / 7f, seed);
            // Rises from 0 in the creases to 1 inside a pebble, so the creases stay dark.
            var pebble = Math.Clamp((second - near) * 2.2f, 0, 1);
            var cloud = Noise.Fbm(x / 210f, y / 210f, 3, seed + 4);
            return d.Mix(l, cloud * .8f + pebble * .22f);
        });
    }

    // A textured body with a lit upper and a dark lower edge.
    private void Surfaced(SKPath shape, float bevel, Func<float, float, Rgba> colour)
    {
        var (cover, at) = Points(shape, shape.Bounds, 2);
        // A height map: 0 at the outline, 1 from the bevel's width inwards. Without a bevel it is
        // null and the lighting is skipped.
        var edge = bevel > 0 ? cover.Inside().Map(d => Math.Clamp(d / (bevel * Density), 0, 1)).Blur(1) : null;
        using var image = Raster.Paint(cover.W, cover.H, (x, y) =>
        {
            var a = cover[x, y];
            if (a <= 0) return default;
            // Counted from the image's corner, not the stage's, so the grain moves with the shape.
            // Equal shapes with one seed look alike, which is why callers vary it.
            var c = colour(x / Density, y / Density);
            if (edge != null)
            {
                // Slope between neighbouring pixels, down counting twice as much as across, so the
                // upper and left edges are lit. On a straight upper edge the bevel and Density
                // cancel out and light is about .9, a mix of .45; the lower edge gets -.9 and is
                // dimmed to .37.
                var light = ((edge[x + 1, y] - edge[x - 1, y]) * .45f + (edge[x, y + 1] - edge[x, y - 1]) * .9f) * bevel * Density * .5f;
                c = light > 0 ? c.Mix("#FFE9C4", Math.Min(.55f, light * .5f)) : c.Times(Math.Max(.3f, 1 + light * .7f));
            }
            c.A = a;
            return c;
        });
        Image(image, at);
    }

    // Distance to the nearest and second nearest of scattered points, and the nearest one's number.
    public static (float Near, float Second, int Id) Cell(float x, float y, int seed)
    {
        int xi = (int)MathF.Floor(x), yi = (int)MathF.Floor(y);
        // Larger than any distance that can occur in the nine cells searched, so the first point
        // always replaces it.
        float near = 9, second = 9;
        var id = 0;
        for (var j = -1; j <= 1; j++)
            for (var i = -1; i <= 1; i++)
            {
                int cx = xi + i, cy = yi + j;
                var dx = cx + Noise.Hash(cx, cy, seed) - x;
                var dy = cy + Noise.Hash(cx, cy, seed + 50) - y;
                var d = MathF.Sqrt(dx * dx + dy * dy);
                // The old nearest must move to second before it is overwritten.
                if (d < near) { second = near; near = d; id = cx * 7919 + cy; }
                else if (d < second) second = d;
            }
        return (near, second, id);
    }

    /// <summary>A blob of sealing wax with twelve lobes.</summary>
    public static SKPath WaxBlob(float x, float y, float radius, int seed = 1) => Shape.Loop(120, i =>
    {
        var a = MathF.Tau * i / 120;
        // The waves run 12, 5 and 3 whole times round, so the outline closes without a step. Seed
        // only shifts them, and the radius stays between .825 and 1.035 of the given one.
        var r = radius * (.93f + .045f * MathF.Sin(a * 12 + seed) + .035f * MathF.Sin(a * 5 + seed * 2.1f)
            + .025f * MathF.Sin(a * 3 + seed * .7f));
        return new(x + r * MathF.Cos(a), y + r * MathF.Sin(a));
    });

    /// <summary>The bottle's wall at both sides of a scene: the last layer of a backdrop.</summary>
    public void BottleGlass(Box box, float strength = 1)
    {
        foreach (var side in new[] { -1, 1 })
        {
            var x = side < 0 ? box.X : box.Right;
            void Streak(float inset, float width, float alpha, float blur, float from, float to)
            {
                float y0 = box.Y + box.H * from, y1 = box.Y + box.H * to, bow = 26;
                // Subtracting side * inset leads inwards from either wall. The two curves share
                // their ends and part in the middle, where the streak is half of width across, so
                // it tapers to points.
                SKPath p = new Pen(x - side * inset, y0).QuadTo(x - side * (inset + bow), (y0 + y1) / 2, x - side * inset, y1)
                    .QuadTo(x - side * (inset + bow - width), (y0 + y1) / 2, x - side * inset, y0).Close();
                Fill(p, Palette.Glass200.Alpha(alpha * strength), blur, SKBlendMode.Plus);
            }
            Streak(2, 34, .16f, 9, .02f, .98f);
            Streak(16, 10, .28f, 3, .08f, .62f);
            Streak(44, 5, .10f, 2, .3f, .9f);
        }
    }
}
