namespace Engine;

/// <summary>A smooth path through knots. The parameter runs from 0 to 1 and passes the knots at even steps.</summary>
public sealed class Spline(params Vector2[] knots)
{
    private const int SamplesPerSpan = 32;

    private readonly Vector2[] knots = knots;
    private float length = -1;

    public IReadOnlyList<Vector2> Knots => knots;

    public float Length => length >= 0 ? length : length = LengthTo(1);

    public Vector2 At(float parameter)
    {
        if (knots.Length < 2)
            return knots.Length == 0 ? Vector2.Zero : knots[0];
        float at = Math.Clamp(parameter, 0, 1) * (knots.Length - 1);
        int span = Math.Min((int)at, knots.Length - 2);
        Vector2 a = knots[span];
        Vector2 b = knots[span + 1];
        float t = at - span;
        float t2 = t * t;
        float t3 = t2 * t;
        return a * (2 * t3 - 3 * t2 + 1) + SlopeAt(span) * (t3 - 2 * t2 + t)
            + b * (-2 * t3 + 3 * t2) + SlopeAt(span + 1) * (t3 - t2);
    }

    /// <summary>The way along the path from its start to a parameter.</summary>
    public float LengthTo(float parameter)
    {
        int samples = Math.Max(1, (int)MathF.Ceiling(SamplesPerSpan * (knots.Length - 1) * parameter));
        float sum = 0;
        Vector2 before = At(0);
        for (int i = 1; i <= samples; i++)
        {
            Vector2 next = At(parameter * i / samples);
            sum += Vector2.Distance(before, next);
            before = next;
        }
        return sum;
    }

    /// <summary>The parameter of the point on the path that lies next to the given one.</summary>
    public float Nearest(Vector2 point)
    {
        int samples = Math.Max(1, SamplesPerSpan * (knots.Length - 1));
        return Enumerable.Range(0, samples + 1).Select(i => (float)i / samples).MinBy(t => Vector2.DistanceSquared(At(t), point));
    }

    // Knots on one level are joined by a level line: the slope never points past a neighbour in a coordinate that rests.
    private Vector2 SlopeAt(int knot)
    {
        Vector2 before = knots[Math.Max(0, knot - 1)];
        Vector2 here = knots[knot];
        Vector2 after = knots[Math.Min(knots.Length - 1, knot + 1)];
        return new Vector2(Slope(before.X, here.X, after.X), Slope(before.Y, here.Y, after.Y));
    }

    private static float Slope(float before, float here, float after) =>
        (here - before) * (after - here) <= 0 && before != here && after != here || before == here ^ after == here
            ? 0
            : (after - before) / 2;
}
