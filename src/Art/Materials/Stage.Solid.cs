namespace Art;

internal sealed partial class Stage
{
    /// <summary>A solid thing of the given shape, lit by the lamp from the upper left.</summary>
    public void Solid(SKPath shape, Finish f, float alpha = 1)
    {
        var (cover, at) = Points(shape, shape.Bounds, 3);
        int w = cover.W, h = cover.H;
        var bevel = MathF.Max(1.5f, f.Bevel * Density);
        var edge = cover.Inside().Map(d =>
        {
            var t = Math.Clamp(d / bevel, 0, 1);
            return bevel * (1 - (1 - t) * (1 - t)) * .5f;
        }).Blur(1.3f);
        var body = f.Round > 0 ? cover.Blur(MathF.Min(w, h) * .16f) : null;
        var reach = (int)MathF.Max(1, MathF.Min(w, h) * .06f);
        const float lx = -.52f, ly = -.85f;
        var sign = f.Sunken ? -1 : 1;

        using var image = Raster.Paint(w, h, (x, y) =>
        {
            var a = cover[x, y];
            if (a <= 0) return default;
            var light = -.5f * sign * ((edge[x + 1, y] - edge[x - 1, y]) * lx + (edge[x, y + 1] - edge[x, y - 1]) * ly);
            if (body != null)
                light -= 1.6f * f.Round * sign * ((body[x + reach, y] - body[x - reach, y]) * lx
                    + (body[x, y + reach] - body[x, y - reach]) * ly);
            var streak = (Noise.At((x + y * .3f) / 160f, y / 1.3f, 3) - .5f) * f.Streak;
            if (f.Sheen > 0)
            {
                // The lamp mirrors as a slanting band, the dark room below it.
                var u = (y + x * .22f) / (h + w * .22f);
                float Band(float at, float wide) => MathF.Exp(-(u - at) * (u - at) / (wide * wide));
                streak += f.Sheen * (Band(.26f, .13f) - .75f * Band(.62f, .12f) + .45f * Band(.88f, .09f));
            }
            var shine = MathF.Pow(Math.Clamp(light, 0, 1), 2.2f) * f.Gloss;
            return (f.At(f.Top + (f.Foot - f.Top) * y / h + light * f.Relief * 1.6f + streak).Mix(Rgba.White, shine)) with { A = a };
        });
        Image(image, at, alpha);
    }

    // How a shape covers the points of a box with a few more round it, and where these lie.
    private (Grid Cover, Box At) Points(SKPath shape, Box part, float more)
    {
        int w = (int)MathF.Ceiling((part.W + 2 * more) * Density), h = (int)MathF.Ceiling((part.H + 2 * more) * Density);
        return (Grid.Of(shape, w, h, Density, more - part.X, more - part.Y),
            new Box(part.X - more, part.Y - more, w / Density, h / Density));
    }

    /// <summary>A brass nail or rivet.</summary>
    public void Nail(float x, float y, float radius)
    {
        Shadow(Shape.Circle(x, y, radius), 3, 7, .6f);
        Solid(Shape.Circle(x, y, radius), Finish.Brass with { Bevel = radius, Round = .4f, Streak = 0 });
    }

    /// <summary>A solid thing that lies on its shadow.</summary>
    public void Raised(SKPath shape, Finish finish)
    {
        Shadow(shape);
        Solid(shape, finish);
    }
}
