namespace Art;

/// <summary>The marks of a chisel or the lie of fur: fine noise smeared along a sheet.</summary>
internal static class Strokes
{
    /// <param name="sheet">Where strokes are seen.</param>
    /// <param name="near">The sheet, a little blurred.</param>
    /// <param name="far">The whole body, blurred.</param>
    public static Grid Of(Grid sheet, Grid near, Grid far, int size, Grain grain) =>
        grain == Grain.Stone ? Broken(sheet, size) : Smeared(sheet, near, far, size, grain == Grain.Fur);

    private static Grid Dots(int w, int h, float scale) =>
        Grid.Each(
            w, h, (x, y) => Noise.At(x / scale / 4.5f, y / scale / 4.5f, 5) * .6f + Noise.At(x / scale / 12f, y / scale / 12f, 6) * .4f);

    // Broken faces in the light from behind the right shoulder, and a few deep cracks.
    private static Grid Broken(Grid sheet, int size)
    {
        var scale = size / 1024f;
        var dots = Dots(sheet.W, sheet.H, scale);
        return Grid.Each(sheet.W, sheet.H, (x, y) =>
        {
            if (sheet[x, y] <= 0) return 0;
            float u = x / scale, v = y / scale;
            var lit = Stage.Ridges((u + 5) / 120, (v - 6) / 135, 3) - Stage.Ridges((u - 5) / 120, (v + 6) / 135, 3);
            var crack = MathF.Abs(Noise.Fbm(u / 190 + 3, v / 230, 4, 12) - .5f);
            return Math.Clamp(.5f - lit * 2.4f + (dots[x, y] - .5f) * .25f - (crack < .007f ? .45f : 0), 0, 1);
        });
    }

    // Fur runs away from the edge and a little downwards, carving follows the edge.
    private static Grid Smeared(Grid sheet, Grid near, Grid far, int size, bool fur)
    {
        var dots = Dots(near.W, near.H, size / 1024f);
        var step = Math.Max(1, (int)(size * .012f));
        var reach = (int)(38 * size / 1024f);
        return Grid.Each(near.W, near.H, (x, y) =>
        {
            if (sheet[x, y] <= 0) return 0;
            float sum = 0, weight = 0;
            for (var direction = -1; direction <= 1; direction += 2)
            {
                float px = x, py = y;
                for (var k = 0; k < reach; k += 2)
                {
                    int ix = (int)px, iy = (int)py;
                    var gx = far[ix - step, iy] - far[ix + step, iy] + .6f * (near[ix - step, iy] - near[ix + step, iy]);
                    var gy = far[ix, iy - step] - far[ix, iy + step] + .6f * (near[ix, iy - step] - near[ix, iy + step]);
                    if (fur) { gy += .16f; gx -= .07f; }
                    else (gx, gy) = (-gy + .004f, gx);
                    var length = MathF.Sqrt(gx * gx + gy * gy) + 1e-5f;
                    var share = 1 - k / (float)reach;
                    sum += dots[ix, iy] * share;
                    weight += share;
                    px += gx / length * 2 * direction;
                    py += gy / length * 2 * direction;
                }
            }
            return Math.Clamp((sum / weight - .5f) * 2.6f + .5f, 0, 1);
        });
    }
}
