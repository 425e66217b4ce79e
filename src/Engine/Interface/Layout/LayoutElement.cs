/*
 * Holds a minimum, preferred and flexible size for both axes and hands them out through
 * GetLayoutSize. While it runs, it is registered as the Element of its object's rectangle. A
 * changed size or a changed Ignored marks the object dirty, so that the layout takes it up.
 */
namespace Engine;

/// <summary>Overrides the room that its object asks for; −1 leaves a part to the other components.</summary>
public sealed class LayoutElement : Component, ILayoutElement
{
    /// <summary>
    /// X is the width part and Y the height part, so Along can pick by axis.
    /// </summary>
    private Vector2 min = new(-1);
    private Vector2 preferred = new(-1);
    private Vector2 flexible = new(-1);

    /// <summary>Layouts pass over the object.</summary>
    public bool Ignored
    {
        get;
        set
        {
            if (field == value)
                return;
            // The group around it counts as long as it is not ignored.
            Changed();
            field = value;
            // When Ignored is switched off, this second call is the one that reaches the group
            // around the object.
            Changed();
        }
    }

    public float MinWidth
    {
        get => min.X;
        set => Set(ref min, min with { X = value });
    }

    public float MinHeight
    {
        get => min.Y;
        set => Set(ref min, min with { Y = value });
    }

    public float PreferredWidth
    {
        get => preferred.X;
        set => Set(ref preferred, preferred with { X = value });
    }

    public float PreferredHeight
    {
        get => preferred.Y;
        set => Set(ref preferred, preferred with { Y = value });
    }

    public float FlexibleWidth
    {
        get => flexible.X;
        set => Set(ref flexible, flexible with { X = value });
    }

    public float FlexibleHeight
    {
        get => flexible.Y;
        set => Set(ref flexible, flexible with { Y = value });
    }

    /// <summary>
    /// Above the interface's default of 0, so the parts given here hide those of components that
    /// keep the default.
    /// </summary>
    public int LayoutPriority { get; set; } = 1;

    public LayoutSize GetLayoutSize(Axis axis) => new(min.Along(axis), preferred.Along(axis), flexible.Along(axis));

    internal override void Attached()
    {
        if (Object.Rect is null)
            Object.Add<RectNode>();
    }

    internal override void BeganRunning()
    {
        // Marked on both sides of the assignment, because the element can decide which outermost
        // group MarkDirty climbs to.
        Changed();
        Object.Rect!.Element = this;
        Changed();
    }

    internal override void CeasedRunning()
    {
        Object.Rect!.Element = null;
        Changed();
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Changed();
    }

    private void Changed() => Layout.MarkDirty(Object);
}
