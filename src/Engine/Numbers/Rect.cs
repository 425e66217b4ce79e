namespace Engine;

/// <summary>A rectangle from its lower left corner; y grows upwards.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    /// <summary>All of something, in fractions of it.</summary>
    public static readonly Rect Whole = new(0, 0, 1, 1);

    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(Right, Top);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width * 0.5f, Y + Height * 0.5f);

    public static Rect FromMinMax(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    public static Rect Around(Vector2 center, Vector2 size) => FromMinMax(center - size / 2, center + size / 2);

    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    public bool Overlaps(Rect other) => other.Right > X && other.X < Right && other.Top > Y && other.Y < Top;

    /// <summary>The point at a fraction of width and height.</summary>
    public Vector2 At(Vector2 fraction) => new(X + Width * fraction.X, Y + Height * fraction.Y);

    /// <summary>Larger by a distance on each side.</summary>
    public Rect Grow(float distance) => new(X - distance, Y - distance, Width + 2 * distance, Height + 2 * distance);

    /// <summary>The smallest rectangle around both.</summary>
    public Rect Union(Rect other) => FromMinMax(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    /// <summary>What lies in both; a rectangle without area when they do not meet.</summary>
    public Rect Intersect(Rect other)
    {
        Vector2 min = Vector2.Max(Min, other.Min);
        return FromMinMax(min, Vector2.Max(min, Vector2.Min(Max, other.Max)));
    }

    /// <summary>The upright rectangle around this one after it was moved, turned or scaled.</summary>
    public Rect Transform(Matrix3x2 matrix)
    {
        Vector2 center = Vector2.Transform(Center, matrix);
        float width = MathF.Abs(matrix.M11 * Width) + MathF.Abs(matrix.M21 * Height);
        float height = MathF.Abs(matrix.M12 * Width) + MathF.Abs(matrix.M22 * Height);
        return new Rect(center.X - width / 2, center.Y - height / 2, width, height);
    }

    public SKRect ToSkia() => new(X, Y, Right, Top);
}
