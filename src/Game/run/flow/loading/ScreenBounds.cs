namespace KelmoroScript.SceneSystem;

/// <summary>The part of the world that the main camera sees.</summary>
public static class ScreenBounds
{
    /// <summary>Empty without a camera.</summary>
    public static Rect GetWorldBounds()
    {
        if (Camera.Main is not { } camera)
            return default;
        Vector2 low = camera.ViewportToWorld(Vector2.Zero);
        Vector2 size = camera.ViewportToWorld(Vector2.One) - low;
        return new Rect(low.X, low.Y, size.X, size.Y);
    }
}
