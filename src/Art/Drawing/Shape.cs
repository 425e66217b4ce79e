namespace Art;

/// <summary>Shapes in design pixels.</summary>
internal static class Shape
{
    public static SKPath Rect(Box b, float corner = 0) => Built(p => p.AddRoundRect(new SKRoundRect(b, corner, corner)));

    /// <summary>A rectangle whose upper corners are round.</summary>
    public static SKPath Top(Box b, float corner) => Built(p =>
    {
        var round = new SKRoundRect();
        round.SetRectRadii(b, [new(corner, corner), new(corner, corner), new(0, 0), new(0, 0)]);
        p.AddRoundRect(round);
    });

    public static SKPath Circle(float x, float y, float radius) => Built(p => p.AddCircle(x, y, radius));
    public static SKPath Oval(Box b) => Built(p => p.AddOval(b));

    /// <summary>A regular polygon; turn 0 puts a flat side at the top for even counts.</summary>
    public static SKPath Polygon(float x, float y, float radius, int sides, float turn = 0) => Loop(sides, i =>
    {
        var a = MathF.Tau * (i + .5f) / sides - MathF.PI / 2 + turn * MathF.PI / 180;
        return new(x + radius * MathF.Cos(a), y + radius * MathF.Sin(a));
    });

    /// <summary>A rectangle with cut corners.</summary>
    public static SKPath Cut(Box b, float cut) =>
        Poly((b.X + cut, b.Y), (b.Right - cut, b.Y), (b.Right, b.Y + cut), (b.Right, b.Bottom - cut),
        (b.Right - cut, b.Bottom), (b.X + cut, b.Bottom), (b.X, b.Bottom - cut), (b.X, b.Y + cut));

    public static SKPath Poly(params (float X, float Y)[] corners) => Loop(corners.Length, i => new(corners[i].X, corners[i].Y));

    /// <summary>An open line through points.</summary>
    public static SKPath Line(params (float X, float Y)[] points) => Through(points.Length, i => new(points[i].X, points[i].Y));
    public static SKPath Line(SKPoint from, SKPoint to) => new Pen(from).LineTo(to);

    /// <summary>Lines through a number of points, closed or open.</summary>
    public static SKPath Loop(IReadOnlyList<SKPoint> points) => Loop(points.Count, i => points[i]);
    public static SKPath Loop(int count, Func<int, SKPoint> point) => Traced(count, point).Close();
    public static SKPath Through(int count, Func<int, SKPoint> point) => Traced(count, point);

    private static Pen Traced(int count, Func<int, SKPoint> point)
    {
        var pen = new Pen(point(0));
        for (var i = 1; i < count; i++) pen.LineTo(point(i));
        return pen;
    }

    public static SKPath Rounded(SKPath path, float corner)
    {
        using var paint = new SKPaint { PathEffect = SKPathEffect.CreateCorner(corner), Style = SKPaintStyle.Fill };
        return paint.GetFillPath(path) ?? path;
    }

    public static SKPath Minus(this SKPath a, SKPath b) => a.Op(b, SKPathOp.Difference);
    public static SKPath Within(this SKPath a, SKPath b) => a.Op(b, SKPathOp.Intersect);
    public static SKPath Plus(this SKPath a, SKPath b) => a.Op(b, SKPathOp.Union);

    /// <summary>Several shapes as one path, none of them changed.</summary>
    public static SKPath All(params IEnumerable<SKPath> shapes) => shapes.Aggregate(new Pen(), (all, shape) => all.Add(shape));

    /// <summary>A copy, changed by a matrix.</summary>
    public static SKPath By(this SKPath path, SKMatrix matrix)
    {
        var copy = new SKPath(path);
        copy.Transform(in matrix);
        return copy;
    }

    /// <summary>A shape made a little fatter, so that the gaps of a stencil close; solid fills its holes as well.</summary>
    public static SKPath Grown(this SKPath path, float by, bool solid = false)
    {
        using var paint = new SKPaint { Style = SKPaintStyle.StrokeAndFill, StrokeWidth = by * 2, StrokeJoin = SKStrokeJoin.Round };
        var fat = paint.GetFillPath(path) ?? path;
        var grown = fat.Simplify() ?? fat;
        return solid ? grown.Contours().Aggregate(new SKPath(), (all, part) => all.Plus(part) ?? all) : grown;
    }

    /// <summary>Each closed line of a shape by itself.</summary>
    public static List<SKPath> Contours(this SKPath path)
    {
        var parts = new List<SKPath>();
        using var measure = new SKPathMeasure(path, true);
        do
        {
            using var part = new SKPathBuilder();
            if (measure.Length <= 0 || !measure.GetSegment(0, measure.Length, part, true)) continue;
            part.Close();
            parts.Add(part.Detach());
        }
        while (measure.NextContour());
        return parts;
    }

    private static SKPath Built(Action<SKPathBuilder> draw)
    {
        using var path = new SKPathBuilder();
        draw(path);
        return path.Detach();
    }
}
