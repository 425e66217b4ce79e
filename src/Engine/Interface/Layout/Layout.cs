namespace Engine;

/// <summary>
/// Groups and fitters place the rectangles of the interface. What changed is laid out once before the next frame is
/// drawn; whoever needs the result earlier rebuilds it.
/// </summary>
public static class Layout
{
    /// <summary>Raised before each frame is drawn, when all layouts are done; what listeners change is laid out again.</summary>
    public static event Action BeforeDrawing
    {
        add => App.Current.Interface.BeforeDrawing += value;
        remove => App.Current.Interface.BeforeDrawing -= value;
    }

    /// <summary>The room that an object asks for is another one.</summary>
    public static void MarkDirty(SceneObject at) => App.Current.Interface.Layouts.MarkDirty(at);

    /// <summary>Lays out the rectangle now, with all that is in it.</summary>
    public static void Rebuild(RectNode rect)
    {
        if (rect == null)
            return;
        MarkDirty(rect.Object);
        App.Current.Interface.Layouts.Settle();
    }

    /// <summary>All that happens to rectangles before a frame is drawn, now.</summary>
    public static void RebuildAll() => App.Current.Interface.Prepare();
}
