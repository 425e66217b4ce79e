namespace Engine;

/// <summary>Moves content behind a window by drag and wheel. A drag across its direction goes to the handler above it.</summary>
public sealed class ScrollView : Component, IDrag, IScroll
{
    /// <summary>Below this speed a glide ends.</summary>
    private const float Rest = 4;
    private const float SpringRate = 14;
    private const float WheelRate = 20;
    private const float Stretchiness = 0.55f;

    private Vector2 grabbedAt;
    private Vector2 contentAtGrab;
    private Vector2 lastPlace;

    /// <summary>The part of the wheel's way that is still to be gone.</summary>
    private Vector2 wheelWay;

    public RectNode Content { get; set; } = null!;

    /// <summary>The window; its own rectangle when none is set.</summary>
    public RectNode Viewport
    {
        get => field != null ? field : Object.Rect!;
        set;
    }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public ScrollEdge Edge { get; set; }

    /// <summary>Glides on after a drag.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>The share of a glide's speed that is left after a second.</summary>
    public float Deceleration { get; set; } = 0.135f;

    /// <summary>The way for one notch of the wheel.</summary>
    public float WheelStep { get; set; } = 140;

    [NotCopied]
    public Vector2 Velocity { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>Raised with the new <see cref="Position"/> in each frame in which the content has moved.</summary>
    public event Action<Vector2>? Scrolled;

    /// <summary>What is seen: (0, 0) at the content's lower left, (1, 1) at its upper right.</summary>
    public Vector2 Position => new(HorizontalPosition, VerticalPosition);

    /// <summary>0 at the left end, 1 at the right one.</summary>
    [NotCopied]
    public float HorizontalPosition
    {
        get => PositionAlong(Axis.Horizontal);
        set => MoveTo(Axis.Horizontal, value);
    }

    /// <summary>1 at the top, 0 at the bottom.</summary>
    [NotCopied]
    public float VerticalPosition
    {
        get => PositionAlong(Axis.Vertical);
        set => MoveTo(Axis.Vertical, value);
    }

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>The content in the window's space; where it is smaller than the window, filled up around its pivot.</summary>
    private Rect Extent
    {
        get
        {
            Rect content = Content.RectIn(Viewport.Object);
            Vector2 lacking = Vector2.Max(Viewport.Size - content.Size, Vector2.Zero);
            return Rect.FromMinMax(content.Min - lacking * Content.Pivot, content.Max + lacking * (Vector2.One - Content.Pivot));
        }
    }

    /// <summary>Makes an object a list: a masked "Viewport" with a "Content" that grows with the layout group that you add to it.</summary>
    public static ScrollView Build(SceneObject root, Axis axis = Axis.Vertical, float softness = 0)
    {
        bool isVertical = axis == Axis.Vertical;
        SceneObject window = root.Layer("Viewport");
        window.Add<Image>(catcher => catcher.Color = Color.Clear);
        window.Add<RectMask>(mask => mask.Softness = Vector2.Zero.With(axis, softness));
        RectNode content = window.Layer("Content").Rect!;
        (content.AnchorMin, content.AnchorMax) = isVertical ? (Vector2.UnitY, Vector2.One) : (Vector2.Zero, Vector2.UnitY);
        content.Pivot = isVertical ? new Vector2(0.5f, 1) : new Vector2(0, 0.5f);
        content.Object.Add<SizeFitter>(fitter =>
        {
            if (isVertical)
                fitter.Vertical = FitMode.PreferredSize;
            else
                fitter.Horizontal = FitMode.PreferredSize;
        });
        return root.Add<ScrollView>(view =>
        {
            view.Viewport = window.Rect!;
            view.Content = content;
            view.Vertical = isVertical;
            view.Horizontal = !isVertical;
        });
    }

    public void StopMovement() => Velocity = wheelWay = Vector2.Zero;

    public bool TakesDrag(PointerEvent pointer)
    {
        Vector2 way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        bool isAlone = Object.Parent == null || Object.Parent.GetInParents<IDrag>() is null;
        return Content != null && (isAlone || (way.X > way.Y ? Horizontal : Vertical));
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        IsDragging = true;
        wheelWay = Vector2.Zero;
        grabbedAt = Viewport.Object.FromScreen(pointer.Position);
        contentAtGrab = lastPlace = Content.AnchoredPosition;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsDragging)
            return;
        Content.AnchoredPosition = contentAtGrab + (Viewport.Object.FromScreen(pointer.Position) - grabbedAt) * Axes;
        Vector2 back = WayBack();
        Content.AnchoredPosition += Edge == ScrollEdge.Elastic ? back - Stretched(back) : back;
    }

    public void OnEndDrag(PointerEvent pointer) => IsDragging = false;

    public void OnScroll(PointerEvent pointer)
    {
        if (Content == null)
            return;
        Velocity = Vector2.Zero;
        Vector2 notches = Vertical ? pointer.Scroll : new Vector2(pointer.Scroll.X - pointer.Scroll.Y, 0);
        wheelWay -= notches * Axes * WheelStep;
    }

    protected internal override void OnLateStep()
    {
        float seconds = Time.UnscaledDelta;
        if (Content == null || seconds <= 0)
            return;
        if (IsDragging)
            Velocity =
                Inertia ? Vector2.Lerp(
                    Velocity, (Content.AnchoredPosition - lastPlace) / seconds, MathF.Min(1, seconds * 20)) : Vector2.Zero;
        else if (wheelWay != Vector2.Zero)
            FollowWheel(seconds);
        else
            Glide(seconds);
        if (Content.AnchoredPosition == lastPlace)
            return;
        lastPlace = Content.AnchoredPosition;
        Guard.Run(Scrolled, Position);
    }

    internal override void Attached() => Object.GetOrAdd<RectNode>();

    internal override void CeasedRunning()
    {
        IsDragging = false;
        StopMovement();
    }

    private void FollowWheel(float seconds)
    {
        Vector2 step = wheelWay.Length() < 1 ? wheelWay : wheelWay * (1 - MathF.Exp(-WheelRate * seconds));
        Content.AnchoredPosition += step;
        Vector2 back = WayBack();
        Content.AnchoredPosition += back;
        wheelWay = back == Vector2.Zero ? wheelWay - step : Vector2.Zero;
    }

    private void Glide(float seconds)
    {
        Pointer pointer = App.Current.Pointer;
        if (Velocity.Length() < Rest || pointer.WentDown && Viewport.ContainsScreenPoint(pointer.Position))
            StopMovement();
        Velocity *= Axes * MathF.Pow(Deceleration, seconds);
        Content.AnchoredPosition += Velocity * seconds;
        Vector2 back = WayBack();
        float left = Edge == ScrollEdge.Elastic && back.Length() > 1 ? MathF.Exp(-SpringRate * seconds) : 0;
        Content.AnchoredPosition += back * (1 - left);
        Velocity *= new Vector2(back.X == 0 ? 1 : left * left, back.Y == 0 ? 1 : left * left);
    }

    /// <summary>How the content must move so that no end of it is inside the window.</summary>
    private Vector2 WayBack()
    {
        if (Edge == ScrollEdge.Open)
            return Vector2.Zero;
        (Rect window, Rect extent) = (Viewport.Local, Extent);
        Vector2 way = (Vector2.Min(window.Min - extent.Min, Vector2.Zero) + Vector2.Max(window.Max - extent.Max, Vector2.Zero)) * Axes;
        // Rounding must not keep a resting list trembling.
        return new Vector2(MathF.Abs(way.X) < 0.01f ? 0 : way.X, MathF.Abs(way.Y) < 0.01f ? 0 : way.Y);
    }

    // Gives way less and less, and never by more than the window's size.
    private Vector2 Stretched(Vector2 pull)
    {
        Vector2 size = Vector2.Max(Viewport.Size, Vector2.One);
        return pull * Stretchiness / (Vector2.One + Vector2.Abs(pull) * Stretchiness / size);
    }

    private float PositionAlong(Axis axis)
    {
        Rect extent = Extent;
        float hidden = (extent.Size - Viewport.Size).Along(axis);
        return hidden > 0.01f ? (Viewport.Local.Min - extent.Min).Along(axis) / hidden : axis == Axis.Vertical ? 1 : 0;
    }

    private void MoveTo(Axis axis, float position)
    {
        Layout.Rebuild(Content);
        Rect extent = Extent;
        float way = (Viewport.Local.Min - extent.Min - (extent.Size - Viewport.Size) * position).Along(axis);
        Content.AnchoredPosition += Vector2.Zero.With(axis, way);
        Velocity = Velocity.With(axis, 0);
        wheelWay = wheelWay.With(axis, 0);
    }
}
