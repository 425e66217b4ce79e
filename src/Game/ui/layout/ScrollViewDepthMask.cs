namespace Game;

/// <summary>Makes things of the world that lie in a list, such as marks, vanish beyond its window.</summary>
public sealed class ScrollViewDepthMask : Component
{
    /// <summary>The list's window; that of the scroll view on the object when absent.</summary>
    public RectNode? viewport;

    /// <summary>The depth that things put into the list take.</summary>
    public float contentZOffset = 0.5f;

    private RectMask? added;

    protected override void OnEnabled()
    {
        if (viewport == null && Object.Get<ScrollView>() is { } list)
            viewport = list.Viewport;
        if (viewport != null && viewport.Object.Get<Mask>() == null)
            added = viewport.Object.Add<RectMask>();
    }

    protected override void OnDisabled()
    {
        if (added != null)
            added.Destroy();
    }
}
