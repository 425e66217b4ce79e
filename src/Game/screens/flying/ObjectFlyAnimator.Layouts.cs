namespace Game;

// Where several drops land.
public sealed partial class ObjectFlyAnimator
{
    /// <summary>In world units: the height of a drop and a little air.</summary>
    private const float DropRowSpacing = 1.35f;
    private const float BurstScatterDegrees = 15;

    public static List<Vector3> CalculateDropRowPositions(Vector3 center, int count) =>
        CalculateVerticalRowPositions(center, count, DropRowSpacing);

    /// <summary>A column around a point, from the top.</summary>
    public static List<Vector3> CalculateVerticalRowPositions(Vector3 center, int count, float rowSpacing) =>
        Points(count, i => center + MathF.Max(0, rowSpacing) * ((count - 1) / 2f - i) * Vector3.UnitY);

    /// <summary>From one angle to the other, in degrees anticlockwise from the right.</summary>
    public static List<Vector3> CalculateFanPositions(Vector3 center, int count, float radius, float startAngle, float endAngle) =>
        Points(count, i => center + radius * Direction(startAngle + (endAngle - startAngle) / Math.Max(count - 1, 1) * i));

    /// <summary>Anticlockwise from the right; a single one lies in the middle. An offset in degrees scatters them.</summary>
    public static List<Vector3> CalculateCirclePositions(Vector3 center, int count, float radius, float randomOffset = 0)
    {
        return count == 1 ? [center] : Points(count, PointAt);

        Vector3 PointAt(int index)
        {
            float degrees = 360f / count * index;
            if (randomOffset <= 0)
                return center + radius * Direction(degrees);
            return center + Direction(degrees + Chance.Looks.Range(-randomOffset, randomOffset)) * radius * Chance.Looks.Range(0.7f, 1.3f);
        }
    }

    /// <summary>The point of the world that is seen behind the middle of an element, on whatever canvas that lies.</summary>
    public static bool TryResolveWorldFlyTarget(RectNode? uiTarget, Camera? worldCamera, float worldPlaneZ, out Vector3 worldPosition)
    {
        worldPosition = default;
        if (uiTarget == null || worldCamera == null)
            return false;
        worldPosition = new Vector3(worldCamera.ScreenToWorld(uiTarget.ScreenRect().Center), worldPlaneZ);
        return true;
    }

    private static List<Vector3> Points(int count, Func<int, Vector3> pointAt) =>
        [.. Enumerable.Range(0, Math.Max(0, count)).Select(pointAt)];

    private static Vector3 Direction(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector3(cos, sin, 0);
    }

    /// <summary>A scattered circle that lies on the ground: half as tall as wide.</summary>
    private static List<Vector3> BurstPositions(Vector3 center, int count, float radius) =>
        CalculateCirclePositions(center, count, radius, BurstScatterDegrees)
            .ConvertAll(point => point with { Y = (point.Y + center.Y) / 2 });
}
