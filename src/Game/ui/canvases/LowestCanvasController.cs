namespace Game;

/// <summary>A canvas that the main camera sees: that of a banner below the panels, or that of the settlement above them.</summary>
public sealed class LowestCanvasController : CanvasWrapper
{
    public const string Address = "LowestCanvas";
    public const string SettlementAddress = "SettlementCanvas";

    [Template(Address)]
    private static void BuildLowest(SceneObject root) => Build(root, CanvasOrder.Lowest);

    [Template(SettlementAddress)]
    private static void BuildSettlement(SceneObject root) => Build(root, CanvasOrder.Settlement);

    private static void Build(SceneObject root, int order)
    {
        GameScreen.AddCanvas(root, CanvasMode.Camera, order);
        root.Add<LowestCanvasController>();
    }
}
