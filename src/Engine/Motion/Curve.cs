/*
 * Turns keys of time, value and slopes into a value at any moment. The factories Line, EaseInOut
 * and Smooth differ just in the slopes they give their keys. At then finds the two keys around a
 * time and lets Between blend them with a cubic.
 */
namespace Engine;

/// <summary>A point of a curve with the slopes at which it is entered and left.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);

/// <summary>A value over time through keys; before the first and after the last it stays.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    /// <summary>
    /// Sorting makes a copy and is stable, so keys of equal time keep their given order; the search
    /// in At relies on rising times.
    /// </summary>
    private readonly CurveKey[] keys = keys.OrderBy(key => key.Time).ToArray();

    public static Curve Line(float startTime, float startValue, float endTime, float endValue)
    {
        // Equal times would divide by zero, so the slope is level there.
        float slope = endTime == startTime ? 0 : (endValue - startValue) / (endTime - startTime);
        return new Curve(new CurveKey(startTime, startValue, slope, slope), new CurveKey(endTime, endValue, slope, slope));
    }

    /// <summary>Leaves and arrives level.</summary>
    public static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue) =>
        new(new CurveKey(startTime, startValue), new CurveKey(endTime, endValue));

    /// <summary>Runs through the points with slopes that turn smoothly.</summary>
    public static Curve Smooth(params (float Time, float Value)[] points)
    {
        var smooth = new CurveKey[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            (float Time, float Value) before = points[Math.Max(0, i - 1)];
            (float Time, float Value) after = points[Math.Min(points.Length - 1, i + 1)];
            // The slope joins the two neighbours: for (0, 0), (1, 2), (4, 3) the middle one gets 3
            // / 4 = 0.75. An end point stands in for its own missing neighbour. Neighbours are
            // taken in the given order, before the keys are sorted.
            float slope = after.Time == before.Time ? 0 : (after.Value - before.Value) / (after.Time - before.Time);
            smooth[i] = new CurveKey(points[i].Time, points[i].Value, slope, slope);
        }
        return new Curve(smooth);
    }

    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            // The strict comparison keeps the span above zero. Where two later keys share a time
            // the curve jumps, and at that very time the second one counts.
            if (time < keys[i].Time)
                return Between(keys[i - 1], keys[i], time);
        }
        return keys[^1].Value;
    }

    private static float Between(CurveKey a, CurveKey b, float time)
    {
        // Slopes are per unit of time while t runs from 0 to 1, so they are multiplied by the
        // span.
        float span = b.Time - a.Time;
        float t = (time - a.Time) / span;
        float t2 = t * t;
        float t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value
            + (t3 - 2 * t2 + t) * span * a.SlopeOut
            + (-2 * t3 + 3 * t2) * b.Value
            + (t3 - t2) * span * b.SlopeIn;
    }
}
