/*
 * Works in world space: the centre goes through the object's transform, while the radius only
 * takes its scale.
 */
namespace Engine;

/// <summary>A circle; it stays one when its object is stretched, as wide as the longer side.</summary>
public sealed class CircleCollider : Collider
{
    public float Radius { get; set; } = 0.5f;

    public override Rect Bounds
    {
        get
        {
            float radius = WorldRadius;
            Vector2 center = Object.ToWorld(Offset);
            return new Rect(center.X - radius, center.Y - radius, radius * 2, radius * 2);
        }
    }

    private float WorldRadius
    {
        get
        {
            Vector2 scale = Vector2.Abs(Object.WorldScale);
            // Scale counts without its sign: radius 0.5 at scale (-2, 1) gives 1.
            return Radius * MathF.Max(scale.X, scale.Y);
        }
    }

    public override Vector2 ClosestPoint(Vector2 world)
    {
        Vector2 center = Object.ToWorld(Offset);
        float distance = Vector2.Distance(center, world);
        float radius = WorldRadius;
        // Outside, the way from the centre is shortened to the radius: 4 units away with radius 1
        // keeps a quarter.
        return distance <= radius ? world : center + (world - center) * (radius / distance);
    }
}
