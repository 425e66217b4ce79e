namespace Engine;

/// <summary>Keeps canvases in place before each frame is drawn.</summary>
public sealed class InterfaceSystem
{
    private readonly List<Canvas> canvases = [];

    internal void Add(Canvas canvas) => canvases.Add(canvas);

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    internal void Prepare()
    {
        foreach (Canvas canvas in canvases)
            canvas.Fit();
    }
}
