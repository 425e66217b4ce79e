using SkiaSharp;

namespace Game;

/// <summary>Marks an area around its object, such as where things may be scattered, while a scene is being laid out.</summary>
public sealed class GizmoVisualizer : Visual
{
    private const float LineWidth = 0.04f;

    public ShapeType shape;
    public float left = 2.5f;
    public float right = 2.5f;
    public float top = 2.5f;
    public float bottom = 2.5f;
    public float radius = 5;
    public Color gizmoColor = new(0.2f, 1, 0.2f, 0.7f);

    /// <summary>Turn it on to see the area; no finished scene does.</summary>
    public bool alwaysShow;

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
        using var outline = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        if (shape == ShapeType.Circle)
        {
            outline.AddCircle(0, 0, radius);
            outline.AddCircle(0, 0, radius + LineWidth);
        }
        else
        {
            var area = new Rect(-left, -bottom, Width, Height);
            outline.AddRect(area.ToSkia());
            outline.AddRect(area.Grow(LineWidth).ToSkia());
            painter.Fill(area, gizmoColor.WithAlpha(gizmoColor.A * 0.2f));
        }

        using SKPath path = outline.Detach();
        painter.Fill(path, gizmoColor);
    }
}
