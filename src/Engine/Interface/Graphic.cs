namespace Engine;

/// <summary>A visual that fills a rectangle of the interface. It is drawn in the order of its canvas's tree.</summary>
public abstract class Graphic : Visual
{
    /// <summary>The pointer stops at it; otherwise it reaches what lies behind.</summary>
    public bool RaycastTarget { get; set; } = true;

    /// <summary>What its control lays over <see cref="Visual.Color"/>: pressed, disabled and so on.</summary>
    [NotCopied]
    public Color Tint { get; set; } = Color.White;

    /// <summary>The colour that is seen.</summary>
    public Color ShownColor => Color * Tint;

    public RectNode Rect => Object.Rect!;

    internal override bool FollowsCanvas => true;

    /// <summary>Whether it stops the pointer at a point, which is given in its canvas's world and on the screen.</summary>
    internal bool IsHit(Vector2 world, Vector2 screenPoint, Camera? camera) =>
        IsRunning
        && RaycastTarget
        && Rect.Local.Contains(Object.ToLocal(world))
        && CanvasGroup.BlocksPointerAt(Object)
        && PointerHit.PassesFilters(Object, screenPoint, camera);

    internal override void Attached()
    {
        if (Object.Rect is null)
            Object.Add<RectNode>();
    }
}
