namespace Game;

/// <summary>Placing things by pixels of the screen.</summary>
public static class ScreenSpace
{
    public static bool IsOnOverlay(this SceneObject target) => target.RootCanvas() is { Mode: CanvasMode.Overlay };

    /// <summary>Pixels of the screen for one pixel of the object's canvas.</summary>
    public static float CanvasScale(this SceneObject target) => target.RootCanvas() is { } canvas ? canvas.ScaleFactor : 1;

    /// <summary>Moves the object so that its pivot is seen at a point.</summary>
    public static void MoveToScreenPoint(this SceneObject target, Vector2 point) => target.Position2 = target.ScreenToWorld(point);

    /// <summary>What lies in both; a rectangle without area when they do not meet.</summary>
    public static Rect Intersect(this Rect a, Rect b)
    {
        Vector2 min = Vector2.Max(a.Min, b.Min);
        return Rect.FromMinMax(min, Vector2.Max(min, Vector2.Min(a.Max, b.Max)));
    }

    public static Rect Around(Vector2 center, Vector2 size) => Rect.FromMinMax(center - size / 2, center + size / 2);
}
