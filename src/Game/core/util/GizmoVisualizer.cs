namespace Game;

/// <summary>Marks an area around its object, such as where things may be scattered. It is seen only while a scene is being laid out.</summary>
public sealed class GizmoVisualizer : Visual
{
    public ShapeType shape;
    public float left = 2.5f;
    public float right = 2.5f;
    public float top = 2.5f;
    public float bottom = 2.5f;
    public float radius = 5;

    /// <summary>Turn it on to see the area; no finished scene does.</summary>
    public bool alwaysShow;

    public GizmoVisualizer() => Color = new Color(0.2f, 1, 0.2f, 0.7f);

    public enum ShapeType
    {
        Rectangle = 0,
        Circle = 1,
    }

    public float Width => left + right;

    public float Height => top + bottom;

    public override void Draw(Painter painter)
    {
        if (!alwaysShow)
            return;
        if (shape == ShapeType.Circle)
            painter.Draw(Shapes.Of(Shape.Disc), new Rect(-radius, -radius, 2 * radius, 2 * radius), Color.WithAlpha(Color.A * 0.2f));
        else
            painter.Fill(new Rect(-left, -bottom, Width, Height), Color.WithAlpha(Color.A * 0.2f));
    }
}
