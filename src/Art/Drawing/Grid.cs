namespace Art;

/// <summary>A grid of numbers on which shapes get volume: coverage, distance to the edge, blurs.</summary>
internal sealed class Grid(int width, int height)
{
    public readonly int W = width, H = height;
    public readonly float[] V = new float[width * height];
    public float this[int x, int y]
    {
        get => V[Math.Clamp(y, 0, H - 1) * W + Math.Clamp(x, 0, W - 1)];
        set => V[y * W + x] = value;
    }

    /// <summary>How much of each point a shape covers, 0 to 1. The shape is moved first, then scaled.</summary>
    public static Grid Of(SKPath shape, int w, int h, float scale = 1, float dx = 0, float dy = 0)
    {
        using var surface = SKSurface.Create(new SKImageInfo(w, h, SKColorType.Alpha8, SKAlphaType.Premul));
        using var paint = new SKPaint { IsAntialias = true };
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(dx, dy);
        surface.Canvas.DrawPath(shape, paint);
        using var pixels = surface.PeekPixels();
        var grid = new Grid(w, h);
        var span = pixels.GetPixelSpan();
        for (var y = 0; y < h; y++)
            for (var x = 0; x < w; x++)
                grid.V[y * w + x] = span[y * pixels.RowBytes + x] / 255f;
        return grid;
    }

    /// <summary>Computed point by point, on all cores.</summary>
    public static Grid Each(int w, int h, Func<int, int, float> value)
    {
        var grid = new Grid(w, h);
        Parallel.For(0, h, y => { for (var x = 0; x < w; x++) grid.V[y * w + x] = value(x, y); });
        return grid;
    }

    /// <summary>Adds what another grid of the same size covers.</summary>
    public void Cover(Grid other)
    {
        for (var i = 0; i < V.Length; i++) V[i] = MathF.Max(V[i], other.V[i]);
    }

    public Grid Map(Func<float, float> f)
    {
        var g = new Grid(W, H);
        for (var i = 0; i < V.Length; i++) g.V[i] = f(V[i]);
        return g;
    }

    /// <summary>Distance in pixels from each covered point to the nearest uncovered one; 0 outside.</summary>
    public Grid Inside() => Distance(v => v);

    /// <summary>Distance in pixels from each uncovered point to the nearest covered one; 0 inside.</summary>
    public Grid Outside() => Distance(v => 1 - v);

    private Grid Distance(Func<float, float> cover)
    {
        const float far = 1e9f;
        var d = new float[W * H];
        for (var i = 0; i < d.Length; i++)
        {
            var c = cover(V[i]);
            d[i] = c >= .999f ? far : c <= .001f ? 0 : c * c;
        }
        Parallel.For(0, W, x => Lower(d, x, W, H));
        Parallel.For(0, H, y => Lower(d, y * W, 1, W));
        var g = new Grid(W, H);
        for (var i = 0; i < d.Length; i++) g.V[i] = MathF.Sqrt(Math.Min(d[i], far));
        return g;
    }

    // Lower envelope of parabolas: exact squared distances along one line.
    private static void Lower(float[] d, int start, int step, int n)
    {
        var f = new float[n];
        var v = new int[n];
        var z = new float[n + 1];
        for (var i = 0; i < n; i++) f[i] = d[start + i * step];
        var k = 0;
        z[0] = float.NegativeInfinity;
        z[1] = float.PositiveInfinity;
        for (var q = 1; q < n; q++)
        {
            float s;
            while (true)
            {
                var p = v[k];
                s = (f[q] + (float)q * q - (f[p] + (float)p * p)) / (2f * q - 2f * p);
                if (s > z[k] || k == 0) break;
                k--;
            }
            if (s <= z[k]) { v[k] = q; z[k + 1] = float.PositiveInfinity; continue; }
            k++;
            v[k] = q;
            z[k] = s;
            z[k + 1] = float.PositiveInfinity;
        }
        k = 0;
        for (var q = 0; q < n; q++)
        {
            while (z[k + 1] < q) k++;
            var dx = q - v[k];
            d[start + q * step] = dx * dx + f[v[k]];
        }
    }

    public Grid Blur(float sigma)
    {
        var a = (float[])V.Clone();
        var b = new float[a.Length];
        // Three box passes come close to a bell curve.
        var ideal = MathF.Sqrt(12 * sigma * sigma / 3 + 1);
        var r = Math.Max(0, (int)MathF.Round((ideal - 1) / 2));
        for (var pass = 0; pass < 3 && r > 0; pass++)
        {
            Parallel.For(0, H, y => Average(a, b, y * W, 1, W, r));
            Parallel.For(0, W, x => Average(b, a, x, W, H, r));
        }
        var g = new Grid(W, H);
        a.CopyTo(g.V, 0);
        return g;
    }

    // The mean of r neighbours on both sides.
    private static void Average(float[] s, float[] d, int start, int step, int n, int r)
    {
        float sum = 0;
        for (var i = -r; i <= r; i++) sum += s[start + Math.Clamp(i, 0, n - 1) * step];
        var k = 1f / (2 * r + 1);
        for (var i = 0; i < n; i++)
        {
            d[start + i * step] = sum * k;
            sum += s[start + Math.Min(i + r + 1, n - 1) * step] - s[start + Math.Max(i - r, 0) * step];
        }
    }

    /// <summary>Closes gaps narrower than twice the radius and fills holes up to a share of the area.</summary>
    public Grid Closed(float radius, float holeShare)
    {
        const float softEdge = 2;
        var grown = Outside().Map(d => Math.Clamp(radius + .5f - d, 0, 1));
        // While it is grown: the gap between the ends of two thin lines opens again when it shrinks back.
        var holes = new Grid(W, H);
        // A point that is only half covered counts as a hole too, or it would shrink back into a round one.
        var solid = grown.Map(MathF.Floor);
        foreach (var i in solid.Holes().Where(hole => hole.Count <= holeShare * W * H).SelectMany(hole => hole)) holes.V[i] = 1;
        grown.Cover(holes.Outside().Map(d => d <= softEdge ? 1 : 0));
        var closed = grown.Inside().Map(d => Math.Clamp(d - radius + .5f, 0, 1));
        closed.Cover(this);
        return closed;
    }

    /// <summary>Areas of uncovered points that do not reach the border.</summary>
    public List<List<int>> Holes()
    {
        var seen = new bool[V.Length];
        var holes = new List<List<int>>();
        var stack = new Stack<int>();
        for (var start = 0; start < V.Length; start++)
        {
            if (seen[start] || V[start] > .5f) continue;
            var area = new List<int>();
            var open = false;
            stack.Push(start);
            seen[start] = true;
            while (stack.TryPop(out var i))
            {
                area.Add(i);
                int x = i % W, y = i / W;
                open |= x == 0 || y == 0 || x == W - 1 || y == H - 1;
                void Visit(int j) { if (!seen[j] && V[j] <= .5f) { seen[j] = true; stack.Push(j); } }
                if (x > 0) Visit(i - 1);
                if (x < W - 1) Visit(i + 1);
                if (y > 0) Visit(i - W);
                if (y < H - 1) Visit(i + W);
            }
            if (!open) holes.Add(area);
        }
        return holes;
    }
}
