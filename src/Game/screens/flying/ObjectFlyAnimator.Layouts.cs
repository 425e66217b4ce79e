namespace Game;

// Where several drops land.
public sealed partial class ObjectFlyAnimator
{
    /// <summary>In world units: the height of a drop and a little air.</summary>
    private const float DropRowSpacing = 1.35f;
    private const float BurstScatterDegrees = 15;

    /// <summary>A column around a point, from the top.</summary>
    public static List<Vector3> CalculateDropRowPositions(Vector3 center, int count) =>
        [.. Enumerable.Range(0, count).Select(i => center + DropRowSpacing * ((count - 1) / 2f - i) * Vector3.UnitY)];

    /// <summary>Anticlockwise from the right; a single one lies in the middle. An offset in degrees scatters angles and distances.</summary>
    public static List<Vector3> CalculateCirclePositions(Vector3 center, int count, float radius, float randomOffset = 0)
    {
        return count == 1 ? [center] : [.. Enumerable.Range(0, Math.Max(0, count)).Select(PointAt)];

        Vector3 PointAt(int index)
        {
            (float degrees, float distance) = (360f / count * index, radius);
            if (randomOffset > 0)
                (degrees, distance) = (degrees + Chance.Looks.Range(-randomOffset, randomOffset), radius * Chance.Looks.Range(0.7f, 1.3f));
            (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            return center + distance * new Vector3(cos, sin, 0);
        }
    }

    /// <summary>A scattered circle that lies on the ground: half as tall as wide.</summary>
    private static List<Vector3> BurstPositions(Vector3 center, int count, float radius) =>
        CalculateCirclePositions(center, count, radius, BurstScatterDegrees).ConvertAll(point => point with { Y = (point.Y + center.Y) / 2 });
}
