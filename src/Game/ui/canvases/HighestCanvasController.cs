namespace Game;

/// <summary>The canvas of a popup above all panels.</summary>
public sealed class HighestCanvasController : CanvasWrapper
{
    public const string Address = "HighestCanvas";

    [Template(Address)]
    private static void Build(SceneObject root)
    {
        GameScreen.AddCanvas(root, CanvasMode.Overlay, CanvasOrder.Highest);
        root.Add<HighestCanvasController>();
    }
}
