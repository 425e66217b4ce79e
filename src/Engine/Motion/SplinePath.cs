namespace Engine;

/// <summary>A spline that stands in the world with its object.</summary>
public sealed class SplinePath : Component
{
    public Spline Spline { get; set; } = new();

    /// <summary>Length in the world.</summary>
    public float Length => Spline.Length * MathF.Abs(Object.WorldScale.X);

    public Vector2 At(float parameter) => Object.ToWorld(Spline.At(parameter));

    public float Nearest(Vector2 world) => Spline.Nearest(Object.ToLocal(world));
}
