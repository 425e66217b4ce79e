namespace Game;

/// <summary>Which canvas lies above which.</summary>
public static class CanvasOrder
{
    /// <summary>The sorting layer of the canvases that a camera sees: above the world, below what is lifted out of them.</summary>
    public const string Layer = "UIObject";
    public const string HigherLayer = "UIObject_Higher";

    // Seen through the camera.
    public const int Lowest = -10;
    public const int Camera = 0;
    public const int Settlement = 1100;

    // Laid over the screen.
    public const int Main = 0;
    public const int Overlay = 100;
    public const int Highest = 400;
    public const int Narrative = 500;
    public const int Story = 5000;
    public const int Transition = 9999;
}
