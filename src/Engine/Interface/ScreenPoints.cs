namespace Engine;

/// <summary>Between an object's own space and pixels of the screen, whether it lies in the world or on any kind of canvas.</summary>
public static class ScreenPoints
{
    /// <summary>The outermost canvas on the object or above it; null in the open world.</summary>
    public static Canvas? RootCanvas(this SceneObject target)
    {
        Canvas? outer = null;
        for (SceneObject? at = target; at is not null; at = at.Parent)
        {
            if (at.Get<Canvas>() is { } canvas)
                outer = canvas;
        }
        return outer;
    }

    /// <summary>The camera that shows the object; null on an overlay canvas.</summary>
    public static Camera? ViewCamera(this SceneObject target) =>
        target.RootCanvas() is not { } canvas ? Camera.Main : canvas.Mode == CanvasMode.Overlay ? null : canvas.ViewCamera;

    public static bool IsOnOverlay(this SceneObject target) => target.RootCanvas() is { Mode: CanvasMode.Overlay };

    /// <summary>Pixels of the screen for one pixel of the object's canvas.</summary>
    public static float CanvasScale(this SceneObject target) => target.RootCanvas() is { } canvas ? canvas.ScaleFactor : 1;

    /// <summary>Moves the object so that its pivot is seen at a point.</summary>
    public static void MoveToScreenPoint(this SceneObject target, Vector2 point) => target.Position2 = target.ScreenToWorld(point);

    /// <summary>Where a point of the object's own space is seen; its place without one.</summary>
    public static Vector2 ToScreen(this SceneObject target, Vector2 local = default) => Vector2.Transform(local, ScreenMatrix(target));

    /// <summary>The point of the object's own space that is seen at a point of the screen.</summary>
    public static Vector2 FromScreen(this SceneObject target, Vector2 screenPoint) => target.ToLocal(target.ScreenToWorld(screenPoint));

    /// <summary>The position that the object needs to be seen at a point of the screen.</summary>
    public static Vector2 ScreenToWorld(this SceneObject target, Vector2 screenPoint) =>
        target.ViewCamera() is { } camera ? camera.ScreenToWorld(screenPoint) : screenPoint;

    /// <summary>The upright rectangle of the screen around it.</summary>
    public static Rect ScreenRect(this RectNode rect) => rect.Local.Transform(ScreenMatrix(rect.Object));

    /// <summary>The upright rectangle around it in another object's space.</summary>
    public static Rect RectIn(this RectNode rect, SceneObject space) =>
        Matrix3x2.Invert(ScreenMatrix(space), out Matrix3x2 back) ? rect.Local.Transform(ScreenMatrix(rect.Object) * back) : default;

    public static bool ContainsScreenPoint(this RectNode rect, Vector2 screenPoint) =>
        rect.Local.Contains(rect.Object.FromScreen(screenPoint));

    private static Matrix3x2 ScreenMatrix(SceneObject target) =>
        target.ViewCamera() is { } camera ? target.WorldMatrix * camera.WorldToScreenMatrix : target.WorldMatrix;
}
