namespace Art;

/// <summary>Light, mist and grain.</summary>
internal sealed partial class Stage
{
    /// <summary>
    /// Drifting mist: soft noise in one colour that fades out at the edges of the box (left, top, right, bottom as shares).
    /// </summary>
    public void Mist(Box box, Tint colour, float alpha, float size = 240, float stretch = 2.4f, int seed = 1,
        float low = .35f, float high = .85f, (float L, float T, float R, float B)? fade = null, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        var f = fade ?? (0, .45f, 0, .45f);
        var (r, g, b) = colour.Floats;
        var effect = Haze.Shader;
        var uniforms = new SKRuntimeEffectUniforms(effect)
        {
            ["origin"] = new[] { box.X, box.Y },
            ["scale"] = new[] { size * stretch, size },
            ["seed"] = (float)seed,
            ["low"] = low,
            ["high"] = high,
            ["box"] = new[] { box.X, box.Y, box.W, box.H },
            ["feather"] = new[] { f.L, f.T, f.R, f.B },
            ["colour"] = new[] { r, g, b, alpha },
        };
        // Soft things need few points: drawn at an eighth, then stretched.
        using var shader = effect.ToShader(uniforms);
        using var small =
            SKSurface.Create(new SKImageInfo((int)(box.W / 8) + 2, (int)(box.H / 8) + 2, SKColorType.RgbaF16, SKAlphaType.Premul));
        using var plain = new SKPaint { Shader = shader };
        small.Canvas.Scale(.125f);
        small.Canvas.Translate(-box.X, -box.Y);
        small.Canvas.DrawRect(box, plain);
        using var image = small.Snapshot();
        using var paint = new SKPaint { BlendMode = blend, IsDither = true };
        C.DrawImage(image, SKRect.Create(0, 0, box.W / 8, box.H / 8), box, new SKSamplingOptions(SKCubicResampler.Mitchell), paint);
    }

    /// <summary>Light added in a soft disc; strength 1 is bright.</summary>
    public void Glow(float x, float y, float radius, Tint colour, float strength = .5f, float flat = 1)
        => Soft(x, y, radius, colour, strength, flat, SKBlendMode.Plus);

    /// <summary>A soft dark disc, for contact shadows and to calm a busy ground.</summary>
    public void Shade(float x, float y, float radius, float strength = .5f, float flat = 1, Tint? colour = null)
        => Soft(x, y, radius, colour ?? Palette.Ink950, strength, flat, SKBlendMode.SrcOver);

    private void Soft(float x, float y, float radius, Tint colour, float strength, float flat, SKBlendMode blend) => Moved(x, y, () =>
    {
        C.Scale(1, flat);
        Tint At(float a) => colour.Alpha(a * strength);
        Fill(Shape.Circle(0, 0, radius), Out(0, 0, radius, (0, At(1)), (.16f, At(.74f)), (.36f, At(.42f)), (.6f, At(.17f)),
            (.82f, At(.04f)), (1, At(0))), 1, blend);
    });

    /// <summary>Rays round a point: for rewards, crowns and victories.</summary>
    public void Rays(
        float x, float y, float inner, float outer, int count, Tint colour, float strength = .3f, float turn = 0, float width = .5f)
    {
        var rays = new Pen();
        for (var i = 0; i < count; i++)
        {
            var a = MathF.Tau * i / count + turn * MathF.PI / 180;
            var w = MathF.Tau / count * width * (.6f + .8f * Noise.Hash(i, count)) / 2;
            rays.MoveTo(x + inner * .7f * MathF.Cos(a), y + inner * .7f * MathF.Sin(a))
                .LineTo(x + outer * MathF.Cos(a - w), y + outer * MathF.Sin(a - w))
                .LineTo(x + outer * MathF.Cos(a + w), y + outer * MathF.Sin(a + w)).Close();
        }
        var light = Out(x, y, outer, (inner / outer * .8f, colour.Alpha(0)), (inner / outer, colour.Alpha(strength)), (1, colour.Alpha(0)));
        Paint(rays, 5, SKBlendMode.Plus, p => p.Shader = light);
    }

    /// <summary>Small lights scattered in a box: fireflies, embers, dust. A few are near and out of focus.</summary>
    public void Sparks(Box box, int count, Tint colour, float size = 5, int seed = 1, float strength = .9f)
    {
        for (var i = 0; i < count; i++)
        {
            var x = box.X + box.W * Noise.Hash(i, 1, seed);
            var y = box.Y + box.H * Noise.Hash(i, 2, seed);
            var k = Noise.Hash(i, 3, seed);
            var r = size * (.4f + k);
            var a = strength * (.35f + .65f * Noise.Hash(i, 4, seed));
            if (k > .9f)
            {
                Fill(Shape.Circle(x, y, r * 3.2f), colour.Alpha(a * .16f), 3, SKBlendMode.Plus);
                continue;
            }
            Glow(x, y, r * 6, colour, a * .5f);
            Fill(Shape.Circle(x, y, r * .62f), colour.Lighten(.55f).Alpha(a), .6f, SKBlendMode.Plus);
        }
    }

    /// <summary>A four-pointed glint.</summary>
    public void Glint(float x, float y, float radius, Tint colour, float alpha = 1)
    {
        var star = Shape.Loop(8, i =>
        {
            var a = MathF.Tau * i / 8 - MathF.PI / 2;
            var r = i % 2 == 0 ? radius : radius * .13f;
            return new(x + r * MathF.Cos(a), y + r * MathF.Sin(a));
        });
        Glow(x, y, radius * 1.1f, colour, .45f * alpha);
        Fill(star, colour.Lighten(.7f).Alpha(alpha), 0, SKBlendMode.Plus);
    }

    /// <summary>Darkens the picture towards its borders.</summary>
    public void Vignette(Box box, float strength = .25f, float start = .55f) => With(() =>
    {
        C.ClipRect(box);
        C.Translate(box.Cx, box.Cy);
        C.Scale(box.W * .78f, box.H * .66f);
        Fill(Shape.Rect((-2, -2, 4, 4)),
            Out(0, 0, 1, (start, Palette.Ink950.Alpha(0)), ((start + 1) / 2, Palette.Ink950.Alpha(strength * .35f)),
            (1, Palette.Ink950.Alpha(strength))));
    });

    /// <summary>A vertical gradient over a box; stops run from 0 at its top to 1 at its foot.</summary>
    public void Gradient(Box box, params (float At, Tint Colour)[] stops)
    {
        using var paint = new SKPaint { Shader = Down(box, stops), IsDither = true };
        C.DrawRect(box, paint);
    }

    /// <summary>
    /// Colours from the top of a box to its foot, from its left to its right, or from a point outwards; stops run
    /// from 0 to 1.
    /// </summary>
    public static SKShader Down(Box box, params (float At, Tint Colour)[] stops) => Linear(new(0, box.Y), new(0, box.Bottom), stops);
    public static SKShader Across(Box box, params (float At, Tint Colour)[] stops) => Linear(new(box.X, 0), new(box.Right, 0), stops);
    public static SKShader Linear(SKPoint from, SKPoint to, params (float At, Tint Colour)[] stops) =>
        SKShader.CreateLinearGradient(from, to, Colours(stops), Places(stops), SKShaderTileMode.Clamp);
    public static SKShader Out(float x, float y, float radius, params (float At, Tint Colour)[] stops) =>
        SKShader.CreateRadialGradient(new(x, y), radius, Colours(stops), Places(stops), SKShaderTileMode.Clamp);

    private static SKColor[] Colours((float At, Tint Colour)[] stops) => [.. stops.Select(s => (SKColor)s.Colour)];
    private static float[] Places((float At, Tint Colour)[] stops) => [.. stops.Select(s => s.At)];

    /// <summary>A moon with seas; the light falls from the upper left edge inwards.</summary>
    public void Moon(float x, float y, float radius, Rgba light, Rgba dark)
    {
        var n = (int)(radius * 2 * Density);
        using var image = Raster.Paint(n, n, (px, py) =>
        {
            float u = (px + .5f) / n * 2 - 1, v = (py + .5f) / n * 2 - 1;
            var r = MathF.Sqrt(u * u + v * v);
            var seas = Math.Clamp((Noise.Fbm(u * 2.1f + 4, v * 2.1f + 9, 5, 4) - .42f) * 3.2f, 0, 1);
            var limb = MathF.Pow(Math.Clamp(r, 0, 1), 5);
            return light.Mix(dark, seas * .75f).Mix(Rgba.White, limb * .25f) with { A = Math.Clamp((1 - r) * n / 2.4f, 0, 1) };
        });
        Image(image, Box.Around(x, y, radius * 2));
    }
}
