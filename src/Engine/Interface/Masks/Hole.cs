namespace Engine;

/// <summary>An opening in a <see cref="HollowMask"/>, in pixels of the screen.</summary>
public readonly record struct Hole(Rect Area, float CornerRadius = 0, bool IsEllipse = false)
{
    /// <summary>How far a point lies outside; negative inside. The veil's shader measures in the same way.</summary>
    public float DistanceTo(Vector2 point)
    {
        Vector2 half = Vector2.Max(Area.Size / 2, new Vector2(0.001f));
        float shorter = MathF.Min(half.X, half.Y);
        if (IsEllipse)
            return (((point - Area.Center) / half).Length() - 1) * shorter;
        float radius = MathF.Min(CornerRadius, shorter);
        Vector2 beyond = Vector2.Abs(point - Area.Center) - half + new Vector2(radius);
        return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - radius;
    }
}
