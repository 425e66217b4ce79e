namespace Engine;

/// <summary>A ribbon along points. Widths, colours and the picture run from its first point to its last.</summary>
public abstract class Band : Visual
{
    public float StartWidth { get; set; } = 0.2f;

    public float EndWidth { get; set; } = 0.2f;

    /// <summary>Scales both widths.</summary>
    public float WidthFactor { get; set; } = 1;

    public Gradient Gradient { get; set; } = Gradient.White;

    /// <summary>Stretched along it, left to right; plain colour with smooth edges when absent.</summary>
    public Sprite? Sprite { get; set; }

    protected void Draw(Painter painter, ReadOnlySpan<Vector2> points)
    {
        float length = 0;
        for (int i = 1; i < points.Length; i++)
            length += Vector2.Distance(points[i - 1], points[i]);
        if (length <= 0)
            return;
        Mesh mesh = painter.NewMesh();
        float passed = 0;
        for (int i = 0; i < points.Length; i++)
        {
            Vector2 before = points[Math.Max(0, i - 1)];
            passed += Vector2.Distance(before, points[i]);
            Vector2 way = points[Math.Min(points.Length - 1, i + 1)] - before;
            if (way == Vector2.Zero)
                continue;
            float along = passed / length;
            float halfWidth = float.Lerp(StartWidth, EndWidth, along) * WidthFactor / 2;
            mesh.Rung(points[i], new Vector2(-way.Y, way.X) * (halfWidth / way.Length()), Gradient.At(along), along, mesh.Count > 0);
        }
        painter.Draw(mesh, Sprite ?? Shapes.Of(Shape.Stripe), Color);
    }
}
