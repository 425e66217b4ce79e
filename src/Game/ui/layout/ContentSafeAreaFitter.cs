/*
 * Turns the designed frame and the safe area into anchors for its rectangle. ComputeTargetRect
 * intersects the two in fractions of the screen and converts the result to fractions of the
 * canvas; ApplyIfChanged then places the original anchors inside it. It runs on enabling, on each
 * change of the viewport and in every late step, and writes only when the target differs from the
 * last one.
 */
namespace Game;

/// <summary>Keeps its rectangle inside the designed frame and the part of the screen that nothing covers.</summary>
public sealed class ContentSafeAreaFitter : Component
{
    private const float LeastViewport = 0.0001f;

    /// <summary>
    /// The anchors as first laid out, taken once on creation. Each target is applied to these and
    /// not to the current anchors, or the rectangle would shrink further with every change.
    /// </summary>
    private Vector2 anchorMin;
    private Vector2 anchorMax;
    private bool isSeenThroughCamera;
    private Rect? applied;

    public bool ConfineToUIFrame { get; set; } = true;

    public bool ApplySafeArea { get; set; } = true;

    /// <summary>
    /// The maximum is held at or above the minimum, so that the size never turns negative.
    /// </summary>
    public static Rect Clamp01(Rect rect) =>
        Rect.FromMinMax(Clamp01(rect.Min), Vector2.Max(Clamp01(rect.Min), Clamp01(rect.Max)));

    public void MarkDirty() => applied = null;

    /// <summary>Where it belongs, in fractions of its canvas.</summary>
    public Rect ComputeTargetRect()
    {
        Screen screen = App.Current.Screen;
        Rect target = ConfineToUIFrame ? UIScreenFixedHandler.CurrentUIFrameRect : Rect.Whole;
        if (ApplySafeArea)
            target = target.Intersect(AsFractionsOf(screen.SafeArea, new Rect(0, 0, screen.Width, screen.Height)));

        Rect viewport = UIScreenFixedHandler.CurrentViewportRect;
        // A canvas seen through a camera fills only the viewport, so the fractions are taken anew:
        // a target from 0.25 to 0.5 in a viewport from 0.25 to 0.75 becomes 0 to 0.5. The lower
        // bound keeps the division away from zero.
        if (isSeenThroughCamera && viewport is { Width: > LeastViewport, Height: > LeastViewport })
            target = AsFractionsOf(target, viewport);

        return Clamp01(target);
    }

    public void ApplyIfChanged()
    {
        Rect target = ComputeTargetRect();
        if (target == applied)
            return;

        applied = target;
        Object.Rect!.AnchorMin = target.At(anchorMin);
        Object.Rect.AnchorMax = target.At(anchorMax);
    }

    protected override void OnCreated()
    {
        RectNode rect = Object.GetOrAdd<RectNode>();
        anchorMin = Clamp01(rect.AnchorMin);
        anchorMax = Clamp01(rect.AnchorMax);
        isSeenThroughCamera = Object.RootCanvas() is { Mode: not CanvasMode.Overlay };
    }

    protected override void OnEnabled()
    {
        UIScreenFixedHandler.ViewportChanged += ApplyIfChanged;
        MarkDirty();
        ApplyIfChanged();
    }

    /// <summary>
    /// Catches changes of the safe area and of the two switches, which ViewportChanged need not
    /// announce.
    /// </summary>
    protected override void OnLateStep() => ApplyIfChanged();

    protected override void OnDisabled() => UIScreenFixedHandler.ViewportChanged -= ApplyIfChanged;

    private static Vector2 Clamp01(Vector2 point) => Vector2.Clamp(point, Vector2.Zero, Vector2.One);

    private static Rect AsFractionsOf(Rect rect, Rect outer) =>
        Rect.FromMinMax((rect.Min - outer.Min) / outer.Size, (rect.Max - outer.Min) / outer.Size);
}
