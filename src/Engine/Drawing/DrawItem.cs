namespace Engine;

/// <summary>One visual with what it inherits from the tree above it.</summary>
/// <param name="Canvas">The outermost canvas above it.</param>
/// <param name="Group">Place of its opacity group in the draw list; -1 without one.</param>
internal readonly record struct DrawItem(Visual Visual, Canvas? Canvas, int Group, ClipNode? Clip)
{
    public bool IsOverlay => Canvas is { Mode: CanvasMode.Overlay };

    /// <summary>A canvas that fills a camera's view is seen by that camera alone.</summary>
    public bool IsSeenBy(Camera camera) =>
        camera.Sees(Visual.Object)
        && (Canvas is not { Mode: CanvasMode.Camera } canvas || !Visual.FollowsCanvas || canvas.ViewCamera == camera);
}

/// <summary>A mask in the tree with the next one above it.</summary>
internal sealed record ClipNode(Component Mask, ClipNode? Outer)
{
    public int Depth { get; } = Outer is null ? 1 : Outer.Depth + 1;
}
