namespace Narrative.Guide;

/// <summary>Where on the screen a rectangle of the interface, a renderer or a collider is seen.</summary>
public static class GuideElement
{
    public static Vector2 ScreenCenter => new Vector2(App.Current.Screen.Width, App.Current.Screen.Height) / 2;

    /// <summary>What frames a target, in the order in which its kind asks for them.</summary>
    public static Component? Of(GuideTarget target)
    {
        Component?[] elements = [target.GetUIRect(), target.GetRenderer(), target.GetCollider()];
        return elements.FirstOrDefault(element => ScreenRect(element) is not null);
    }

    /// <summary>Null for what is gone, and for a thing of the world while there is no camera.</summary>
    public static Rect? ScreenRect(Component? element)
    {
        if (element is RectNode rect && rect != null)
            return rect.ScreenRect();
        return WorldBox(element) is { } box ? ScreenRect(box) : null;
    }

    /// <summary>Null for what is gone, and for a rectangle of the interface.</summary>
    public static Rect? WorldBox(Component? element) => element == null ? null : element switch
    {
        WorldText text => text.TextBounds.Transform(text.Object.WorldMatrix),
        Visual renderer => renderer.Bounds,
        Collider collider => collider.Bounds,
        _ => null,
    };

    public static Rect? ScreenRect(Rect worldBox) => Camera.Main is { } camera ? worldBox.Transform(camera.WorldToScreenMatrix) : null;
}
