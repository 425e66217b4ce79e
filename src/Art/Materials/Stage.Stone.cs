namespace Art;

/// <summary>Rock in a land's own light: colours from the hollows to the lit faces, and the air that it fades into.</summary>
internal sealed record Stone(Tint Shade, Tint Body, Tint Lit, Tint Air)
{
    /// <summary>Size of the facets in pixels; taller than wide above 1.</summary>
    public float Grain { get; init; } = 64;
    public float Stretch { get; init; } = 1.6f;
    public float Relief { get; init; } = 1;
    /// <summary>Width of the bright edge towards the light.</summary>
    public float Rim { get; init; } = 5;
    /// <summary>How far the light reaches.</summary>
    public float Reach { get; init; } = 700;
    /// <summary>Share of air at the top and at the foot.</summary>
    public float Haze { get; init; }
    public float Mist { get; init; } = .6f;
    public int Seed { get; init; } = 1;

    /// <summary>What the air leaves of a colour, from 0 at the top to 1 at the foot.</summary>
    public Rgba InAir(Rgba c, float t) => c.Mix(Air, Haze + (Mist - Haze) * t * t);
}

internal sealed partial class Stage
{
    /// <summary>A body of rough rock, lit from a point of the picture.</summary>
    public void Rock(SKPath shape, Stone stone, float lx, float ly, float blur = 0)
    {
        var b = SKRect.Intersect(shape.Bounds, new SKRect(-12, -12, W + 12, H + 12));
        if (b.Width <= 1 || b.Height <= 1) return;
        const float pad = 3;
        var (cover, at) = Points(shape, b, pad);
        int w = cover.W, h = cover.H;
        var height = new Grid(w, h);
        Parallel.For(0, h, j =>
        {
            for (var i = 0; i < w; i++)
            {
                if (cover.V[j * w + i] <= 0) continue;
                float x = (i / Density + b.Left) / stone.Grain, y = (j / Density + b.Top) / (stone.Grain * stone.Stretch);
                height.V[j * w + i] = Ridges(x, y, stone.Seed);
            }
        });
        var inside = cover.Inside();
        var mass = cover.Blur(stone.Rim * 1.6f * Density);
        Rgba shade = stone.Shade, body = stone.Body, lit = stone.Lit;
        var step = Math.Max(1, (int)(2 * Density));
        using var image = Raster.Paint(w, h, (i, j) =>
        {
            var a = cover.V[j * w + i];
            if (a <= 0) return default;
            float x = i / Density + b.Left - pad, y = j / Density + b.Top - pad;
            float dx = lx - x, dy = ly - y;
            var far = MathF.Sqrt(dx * dx + dy * dy) + 1;
            (dx, dy) = (dx / far, dy / far);
            var near = MathF.Exp(-far / stone.Reach);
            var hgt = height.V[j * w + i];
            var slope =
                ((height[i - step, j] - height[i + step, j]) * dx + (height[i, j - step] - height[i, j + step]) * dy) * stone.Relief * 5;
            var c = shade.Mix(body, Math.Clamp(hgt * 1.5f - .15f, 0, 1));
            c = slope > 0 ? c.Mix(lit, Math.Min(.85f, slope * near * 2.2f)) : c.Times(MathF.Max(.45f, 1 + slope * .9f));
            // The edge that faces the light.
            var facing = ((mass[i - step, j] - mass[i + step, j]) * dx + (mass[i, j - step] - mass[i, j + step]) * dy) * -1;
            var rim = Math.Clamp(-facing * 5, 0, 1) * MathF.Exp(-inside.V[j * w + i] / (stone.Rim * .55f * Density));
            c = c.Mix(lit, Math.Min(1, rim * (.35f + 1.1f * near)));
            c = stone.InAir(c, Math.Clamp((y - shape.Bounds.Top) / Math.Max(1, shape.Bounds.Height), 0, 1));
            c.A = a;
            return c;
        });
        Image(image, at, blur: blur);
    }

    /// <summary>Columns of basalt, stepped like organ pipes from one height to another, lit from a point.</summary>
    public void Basalt(float x0, float x1, float foot, float from, float to, float width, Stone stone, float lx, float ly, float blur = 0)
    {
        var random = new Random(stone.Seed * 7919);
        float R(float a, float b) => a + (b - a) * random.NextSingle();
        var pipes = new List<(float X, float W, float Top, float Left, float Right, float Joint)>();
        for (var x = x0; x < x1 - .5f;)
        {
            var wide = MathF.Min(width * R(.62f, 1.3f), x1 - x);
            if (x1 - x - wide < width * .35f) wide = x1 - x;
            var t = (x + wide / 2 - x0) / (x1 - x0);
            pipes.Add(
                (x, wide, foot - (from + (to - from) * MathF.Pow(t, 1.1f)) * R(.80f, 1.14f), R(.2f, .36f), R(.66f, .82f), R(1.1f, 2.2f)));
            x += wide;
        }
        const float pad = 2;
        float top = pipes.Min(p => p.Top) - width * .3f, left = MathF.Max(x0, -10);
        int w = (int)((MathF.Min(x1, W + 10) - left + 2 * pad) * Density), h = (int)((foot + 8 - top) * Density);
        Rgba shade = stone.Shade, body = stone.Body, lit = stone.Lit;
        using var image = Raster.Paint(w, h, (i, j) =>
        {
            float x = i / Density + left - pad, y = j / Density + top;
            var k = pipes.FindIndex(p => x >= p.X && x < p.X + p.W);
            if (k < 0) return default;
            var p = pipes[k];
            var u = (x - p.X) / p.W;
            var face = u < p.Left ? -1 : u > p.Right ? 1 : 0;
            // Six-sided: the outer faces begin lower.
            var edge = p.Top + (face < 0 ? (p.Left - u) / p.Left : face > 0 ? (u - p.Right) / (1 - p.Right) : 0) * p.W * .16f;
            var a = Math.Clamp((y - edge) * Density + .5f, 0, 1);
            if (a <= 0) return default;
            float dx = lx - x, dy = ly - y, far = MathF.Sqrt(dx * dx + dy * dy) + 1;
            var near = MathF.Exp(-far / stone.Reach);
            var turned = face * dx / far;
            var rough = Noise.Fbm(x / 9f, y / 26f, 3, stone.Seed) - .5f;
            var c = shade.Mix(body, .55f + .45f * turned + .5f * rough);
            c = c.Mix(lit, Math.Clamp((turned + .1f) * near * 1.5f * stone.Relief * (.8f + 1.6f * rough), 0, .9f));
            // Edges catch light; the pipes are broken across here and there.
            var corner = MathF.Min(MathF.Abs(u - p.Left), MathF.Abs(u - p.Right)) * p.W;
            c = c.Mix(lit, MathF.Exp(-corner * 1.1f) * near * .55f);
            var cut = ((y - p.Top) / (p.W * p.Joint) + Noise.Hash(k, 5, stone.Seed)) % 1 * p.W * p.Joint;
            if (cut < 2.4f) c = c.Times(.45f); else if (cut < 4.6f) c = c.Mix(lit, near * .5f);
            c = c.Mix(lit, MathF.Exp(-(y - edge) / 2.6f) * (.25f + near));
            c = stone.InAir(c, Math.Clamp((y - p.Top) / (foot - p.Top), 0, 1));
            c.A = a;
            return c;
        });
        Image(image, new Box(left - pad, top, w / Density, h / Density), blur: blur);
    }

    // Broken faces: folds with sharp crests, large ones first.
    internal static float Ridges(float x, float y, int seed)
    {
        float sum = 0, amp = .55f;
        for (var i = 0; i < 4; i++)
        {
            sum += (1 - MathF.Abs(Noise.At(x, y, seed + i) * 2 - 1)) * amp;
            amp *= .5f;
            (x, y) = (x * 2.05f + y * .3f + 3.7f, y * 1.95f - x * .25f + 8.1f);
        }
        return sum;
    }

    /// <summary>
    /// A level ground in perspective, from the horizon to the viewer. The colour is asked for by place:
    /// sideways and away from the viewer, both in the height of the eye, and nearness from 0 at the horizon to 1 before the desk.
    /// </summary>
    public void Floor(float cx, Func<float, float, float, Rgba> colour, float horizon = 1056, float top = 1084, float bottom = 1340)
    {
        int w = (int)(W * Density), h = (int)((bottom - top) * Density);
        using var image = Raster.Paint(w, h, (i, j) =>
        {
            float x = i / Density, y = top + j / Density, drop = y - horizon;
            var c = colour((x - cx) / drop, 900 / drop, (y - top) / (bottom - top));
            c.A *= Math.Clamp((y - top) / 16, 0, 1);
            return c;
        });
        Image(image, new Box(0, top, W, bottom - top));
    }
}
