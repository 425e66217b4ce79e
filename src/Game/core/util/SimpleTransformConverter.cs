/*
 * Converts points by way of the screen: an element's place is first taken as a screen point, which
 * the main camera then maps into the world at the depth the caller gives. The camera is looked up
 * at each call and nothing is stored. Where there is no camera, an error is logged and zero comes
 * back, which a caller can't tell from a real zero point. Two helpers stand apart: one reads a
 * chosen vector of an object, the other draws a random number outside a hole.
 */
namespace Game;

/// <summary>Points between interface, world and screen, as the main camera sees them.</summary>
public static class SimpleTransformConverter
{
    /// <summary>
    /// Chooses what ToVector3 reads from an object.
    /// </summary>
    public enum VectorType
    {
        Position = 0,
        LocalPosition = 1,
        EulerAngles = 2,
        LocalEulerAngles = 3,
        LossyScale = 4,
        LocalScale = 5,
    }

    /// <summary>A number between two ends that keeps clear of a hole; each side is as likely as it is long.</summary>
    public static float GetRandomOffsetWithHole(float min, float max, float holeRadius, float holeCenter = 0)
    {
        // The ends may come in either order.
        float low = MathF.Min(min, max);
        float high = MathF.Max(min, max);
        // Both edges of the hole are held within the range, so a hole that lies wholly outside
        // takes nothing away.
        float holeEnd = Math.Clamp(holeCenter + holeRadius, low, high);
        // A length, not a place: for 0 to 10 with a hole of radius 2 around 4, left is 2, holeEnd
        // is 6 and right is 4.
        float left = Math.Clamp(holeCenter - holeRadius, low, high) - low;
        float right = high - holeEnd;
        // The hole covers the whole range, or the ends are equal; the lower end is returned
        // although it may lie in the hole.
        if (left + right <= 0)
        {
            Log.Warning(
                $"GetRandomOffsetWithHole: No valid range for min={low}, max={high}, holeCenter={holeCenter}, holeRadius={holeRadius}");
            return low;
        }
        // One draw over both lengths joined together: in the example above 1.5 stays 1.5, and 3
        // lands 1 beyond the hole, at 7.
        float drawn = Chance.Looks.Range(0, left + right);
        return drawn < left ? low + drawn : holeEnd + (drawn - left);
    }

    /// <summary>
    /// Rotation is a single angle and goes into Z; scales get a Z of 1. An undefined type is logged
    /// and then read as the position.
    /// </summary>
    public static Vector3 ToVector3(SceneObject target, VectorType type)
    {
        if (!Enum.IsDefined(type))
            Log.Warning("Unknown VectorType, returning position.");
        return type switch
        {
            VectorType.LocalPosition => target.LocalPosition,
            VectorType.EulerAngles => new Vector3(0, 0, target.Rotation),
            VectorType.LocalEulerAngles => new Vector3(0, 0, target.LocalRotation),
            VectorType.LossyScale => new Vector3(target.WorldScale, 1),
            VectorType.LocalScale => new Vector3(target.LocalScale, 1),
            _ => target.Position,
        };
    }

    public static Vector3 ToVector3(Vector2 point, float z) => new(point, z);

    /// <summary>The place in the world that is seen where the element's pivot is.</summary>
    public static Vector3 UIToWorldPosition(RectNode element, float zDepth = 0) => ToWorld(element.Object.ToScreen(), zDepth);

    /// <summary>
    /// Differs from UIToWorldPosition wherever the pivot is not in the middle of the element.
    /// </summary>
    public static Vector3 UICenterToWorldPosition(RectNode element, float zDepth = 0) => ToWorld(element.ScreenRect().Center, zDepth);

    public static Vector2 WorldPointToScreenPoint(Vector3 world) =>
        MainCamera() is { } camera ? camera.WorldToScreen(new Vector2(world.X, world.Y)) : Vector2.Zero;

    public static Vector2 ScreenPointToUILocalPoint(RectNode parent, Vector2 screenPoint) => parent.Object.FromScreen(screenPoint);

    /// <summary>
    /// Needs no camera: the object itself maps its local centre, and its own depth is kept.
    /// </summary>
    public static Vector3 GetRectTransformCenter(RectNode element) =>
        new(element.Object.ToWorld(element.Local.Center), element.Object.Position.Z);

    /// <summary>
    /// Without a camera the requested depth is lost too, as the whole vector is zero.
    /// </summary>
    private static Vector3 ToWorld(Vector2 screenPoint, float z) =>
        MainCamera() is { } camera ? new Vector3(camera.ScreenToWorld(screenPoint), z) : Vector3.Zero;

    private static Camera? MainCamera()
    {
        if (Camera.Main == null)
            Log.Error("Main camera not found!");
        return Camera.Main;
    }
}
