/*
 * Tests the world against a rectangle of Size centred on Offset in the object's own space, which
 * turns and stretches with the object.
 */
namespace Engine;

public sealed class BoxCollider : Collider
{
    public Vector2 Size { get; set; } = Vector2.One;

    public override Rect Bounds
    {
        get
        {
            Vector2 half = Size / 2;
            // A turned object can have any corner outermost, so all four go into the minimum and
            // maximum.
            Vector2 a = Object.ToWorld(Offset - half);
            Vector2 b = Object.ToWorld(Offset + half);
            Vector2 c = Object.ToWorld(Offset + half with { X = -half.X });
            Vector2 d = Object.ToWorld(Offset + half with { Y = -half.Y });
            return Rect.FromMinMax(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        }
    }

    public override Vector2 ClosestPoint(Vector2 world)
    {
        Vector2 local = Object.ToLocal(world);
        Vector2 closest = Vector2.Clamp(local, Offset - Size / 2, Offset + Size / 2);
        // Contains compares for exact equality, which a round trip through local space could spoil
        // by rounding.
        return closest == local ? world : Object.ToWorld(closest);
    }
}
