namespace Engine;

/// <summary>What lies under a point of the screen, and the camera that shows it (null on an overlay canvas).</summary>
internal readonly record struct PointerHit(SceneObject? Object, Camera? Camera)
{
    /// <summary>The topmost thing that stops the pointer there.</summary>
    public static PointerHit At(Vector2 screenPoint)
    {
        IReadOnlyList<DrawItem> items = App.Current.Drawing.Items;
        for (int i = items.Count - 1; i >= 0; i--)
        {
            if (items[i] is { IsOverlay: true, Visual: Graphic graphic } && graphic.IsHit(screenPoint, screenPoint, null))
                return new PointerHit(graphic.Object, null);
        }
        foreach (Camera camera in App.Current.Drawing.Cameras.OrderByDescending(camera => camera.Depth))
        {
            if (!camera.PixelRect.Contains(screenPoint))
                continue;
            Vector2 world = camera.ScreenToWorld(screenPoint);
            for (int i = items.Count - 1; i >= 0; i--)
            {
                if (items[i] is { IsOverlay: false, Visual: Graphic graphic } && camera.Sees(graphic.Object) && graphic.IsHit(world, screenPoint, camera))
                    return new PointerHit(graphic.Object, camera);
            }
        }
        return default;
    }
}
