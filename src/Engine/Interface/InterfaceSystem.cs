namespace Engine;

/// <summary>Keeps canvases in place before each frame is drawn.</summary>
public sealed class InterfaceSystem
{
    private readonly List<Canvas> canvases = [];

    /// <summary>What would answer a tap at a point of the screen: a control or a thing of the world; null when nothing would.</summary>
    // TODO: controls, masks and colliders decide once they exist; until then the topmost picture in a rectangle answers.
    public SceneObject? TapTarget(Vector2 screenPoint) => App.Current.Drawing.TopmostRect(screenPoint);

    internal void Add(Canvas canvas) => canvases.Add(canvas);

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    internal void Prepare()
    {
        foreach (Canvas canvas in canvases)
            canvas.Fit();
    }
}
