namespace Engine;

/// <summary>What lies under a point of the screen, and the camera that shows it (null on an overlay canvas).</summary>
internal readonly record struct PointerHit(SceneObject? Object, Camera? Camera)
{
    /// <summary>
    /// The topmost thing that stops the pointer there: a picture of the interface, or a collider whose object has a handler.
    /// A collider lies as high as the visuals of its object, so the player taps what he sees.
    /// </summary>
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
            if (camera.PixelRect.Contains(screenPoint) && Through(camera, screenPoint, items) is { } found)
                return new PointerHit(found, camera);
        }
        return default;
    }

    /// <summary>Whether no mask or other filter on the object or above it lets the pointer through at the point.</summary>
    public static bool PassesFilters(SceneObject target, Vector2 screenPoint, Camera? camera)
    {
        for (SceneObject? at = target; at is not null; at = at.Parent)
        {
            foreach (Component component in at.ComponentList)
            {
                if (component is IPointerFilter filter && component.IsRunning && !filter.IsRaycastLocationValid(screenPoint, camera))
                    return false;
            }
        }
        return true;
    }

    private static SceneObject? Through(Camera camera, Vector2 screenPoint, IReadOnlyList<DrawItem> items)
    {
        Vector2 world = camera.ScreenToWorld(screenPoint);
        var colliders = new List<Collider>();
        if (!World.IsBlocked)
            World.OverlapPoint(world, colliders, camera.CullingMask);
        colliders.RemoveAll(collider => !HearsPointer(collider.Object) || !PassesFilters(collider.Object, screenPoint, camera));
        for (int i = items.Count - 1; i >= 0; i--)
        {
            if (items[i].IsOverlay)
                continue;
            Visual visual = items[i].Visual;
            foreach (Collider collider in colliders)
            {
                if (visual.Object.IsWithin(collider.Object) || collider.Object.IsWithin(visual.Object))
                    return collider.Object;
            }
            if (visual is Graphic graphic && camera.Sees(graphic.Object) && graphic.IsHit(world, screenPoint, camera))
                return graphic.Object;
        }
        return colliders.Count > 0 ? colliders[0].Object : null;
    }

    private static bool HearsPointer(SceneObject target)
    {
        for (SceneObject? at = target; at is not null; at = at.Parent)
        {
            foreach (Component component in at.ComponentList)
            {
                if (component.IsRunning && component is IPointerDown or IPointerUp or IPointerClick
                    or IPointerEnter or IPointerExit or IPointerMove or IDrag or IDrop or IScroll)
                    return true;
            }
        }
        return false;
    }
}
