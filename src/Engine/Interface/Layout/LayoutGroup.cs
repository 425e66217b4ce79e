namespace Engine;

/// <summary>
/// Places the children of its object. A group of your own measures its children, then arranges them, first along
/// the width, then along the height.
/// </summary>
public abstract class LayoutGroup : Component, ILayoutElement
{
    private readonly List<RectNode> children = [];
    private LayoutSize width = LayoutSize.None;
    private LayoutSize height = LayoutSize.None;

    public Padding Padding
    {
        get;
        set => Set(ref field, value);
    }

    public Alignment ChildAlignment
    {
        get;
        set => Set(ref field, value);
    }

    public RectNode Rect => Object.Rect!;

    /// <summary>The children that take part: active rectangles that don't ask to be ignored.</summary>
    protected IReadOnlyList<RectNode> Children => children;

    internal List<RectNode> Members => children;

    /// <summary>The size for which the children lie right.</summary>
    internal Vector2 ArrangedSize { get; private set; }

    public LayoutSize GetLayoutSize(Axis axis) => axis == Axis.Horizontal ? width : height;

    /// <summary>Answers with the room that the children need, padding included.</summary>
    protected abstract LayoutSize Measure(Axis axis);

    /// <summary>Places the children along one axis, within the size that the rectangle has by now.</summary>
    protected abstract void Arrange(Axis axis);

    /// <summary>Puts a child so far from the left or top edge; its size stays.</summary>
    protected static void Place(RectNode child, Axis axis, float position) => child.PlaceAlong(axis, position, child.Size.Along(axis));

    protected static void Place(RectNode child, Axis axis, float position, float size) => child.PlaceAlong(axis, position, size);

    /// <summary>
    /// Where a block of children begins so that it lies as <see cref="ChildAlignment"/> says; the size is without padding.
    /// </summary>
    protected float StartOf(Axis axis, float blockSize)
    {
        float room = Rect.Size.Along(axis) - Padding.Along(axis) - blockSize;
        return Padding.Before(axis) + room * AlignmentAlong(axis);
    }

    /// <summary>0 at the left or top, 1 at the right or bottom.</summary>
    protected float AlignmentAlong(Axis axis) =>
        (axis == Axis.Horizontal ? (int)ChildAlignment % 3 : (int)ChildAlignment / 3) * 0.5f;

    /// <summary>Stores a setting; the layout follows before the next frame is drawn.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Layout.MarkDirty(Object);
    }

    internal void CollectChildren()
    {
        children.Clear();
        foreach (SceneObject child in Object.ChildList)
        {
            if (child is { ActiveInHierarchy: true, Rect: { IgnoresLayout: false } rect })
                children.Add(rect);
        }
    }

    internal void MeasureAlong(Axis axis)
    {
        if (axis == Axis.Horizontal)
            width = Measure(axis);
        else
            height = Measure(axis);
    }

    internal void ArrangeAlong(Axis axis)
    {
        Arrange(axis);
        ArrangedSize = Rect.Size;
    }

    internal override void Attached()
    {
        if (Object.Rect is null)
            Object.Add<RectNode>();
    }

    internal override void BeganRunning()
    {
        Object.Rect!.Group = this;
        Layout.MarkDirty(Object);
    }

    internal override void CeasedRunning()
    {
        Layout.MarkDirty(Object);
        if (ReferenceEquals(Object.Rect!.Group, this))
            Object.Rect.Group = null;
    }

    internal override void ChildrenChanged() => Layout.MarkDirty(Object);
}
