/*
 * Lines children up along one axis and aligns them on the other. Measure adds up their sizes along
 * the row and takes the largest across it; Arrange then divides the rectangle's real size by the
 * same SizeOf answers. The Controls settings decide whether a child is resized or only moved
 * within its room, the Expands settings whether it claims leftover space.
 */
namespace Engine;

/// <summary>Children one after the other. By itself it only places them: they keep their sizes.</summary>
public abstract class LinearLayout(Axis along) : LayoutGroup
{
    public float Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Gives the children the width that they ask for.</summary>
    public bool ControlsWidth
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Gives the children the height that they ask for.</summary>
    public bool ControlsHeight
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Shares width that is left over among all children.</summary>
    public bool ExpandsWidth
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Shares height that is left over among all children.</summary>
    public bool ExpandsHeight
    {
        get;
        set => Set(ref field, value);
    }

    protected override LayoutSize Measure(Axis axis)
    {
        var total = new LayoutSize(0, 0, 0);
        foreach (RectNode child in Children)
            total = axis == along ? Add(total, SizeOf(child, axis)) : Widest(total, SizeOf(child, axis));
        // Gaps count only along the row: 3 children with spacing 10 and padding 20 add 40.
        float extra = Padding.Along(axis) + (axis == along ? Spacing * Math.Max(0, Children.Count - 1) : 0);
        return total with { Min = total.Min + extra, Preferred = total.Preferred + extra };
    }

    protected override void Arrange(Axis axis)
    {
        if (axis == along)
            ArrangeInRow(axis);
        else
            ArrangeAcross(axis);
    }

    private static LayoutSize Add(LayoutSize a, LayoutSize b) => new(a.Min + b.Min, a.Preferred + b.Preferred, a.Flexible + b.Flexible);

    private static LayoutSize Widest(LayoutSize a, LayoutSize b) =>
        new(MathF.Max(a.Min, b.Min), MathF.Max(a.Preferred, b.Preferred), MathF.Max(a.Flexible, b.Flexible));

    private void ArrangeInRow(Axis axis)
    {
        float size = Rect.Size.Along(axis);
        // The stored result of Measure, which includes padding and spacing and so compares with
        // the full size.
        LayoutSize asked = GetLayoutSize(axis);
        float left = size - asked.Preferred;
        // With size 400, preferred 300 and a flexible sum of 2, each flexible unit is worth 50.
        float flexibleUnit = left > 0 && asked.Flexible > 0 ? left / asked.Flexible : 0;
        // Between minimum and preferred size all children shrink by the same share.
        float share = asked.Preferred > asked.Min ? Math.Clamp((size - asked.Min) / (asked.Preferred - asked.Min), 0, 1) : 0;
        // Alignment matters only when room is left that no child takes; otherwise the row starts
        // right after the padding.
        float position = left > 0 && flexibleUnit == 0 ? StartOf(axis, asked.Preferred - Padding.Along(axis)) : Padding.Before(axis);
        foreach (RectNode child in Children)
        {
            LayoutSize wanted = SizeOf(child, axis);
            // With a total minimum of 100, preferred 300 and size 200, share is 0.5 and each child
            // gets the middle between its own two sizes. Below the total minimum, share is 0 and
            // the row runs over the edge.
            float room = float.Lerp(wanted.Min, wanted.Preferred, share) + wanted.Flexible * flexibleUnit;
            PlaceIn(child, axis, position, room);
            position += room + Spacing;
        }
    }

    private void ArrangeAcross(Axis axis)
    {
        float size = Rect.Size.Along(axis);
        float inner = size - Padding.Along(axis);
        foreach (RectNode child in Children)
        {
            LayoutSize wanted = SizeOf(child, axis);
            // Never below the minimum, since Clamp throws when its limits cross. With an inner
            // size of 100, a child that prefers 60 gets 60, a flexible one 100.
            float most = MathF.Max(wanted.Min, wanted.Flexible > 0 ? size : wanted.Preferred);
            float room = Math.Clamp(inner, wanted.Min, most);
            PlaceIn(child, axis, StartOf(axis, room), room);
        }
    }

    private void PlaceIn(RectNode child, Axis axis, float position, float room)
    {
        if (Controls(axis))
            Place(child, axis, position, room);
        else
            Place(child, axis, position + (room - child.Size.Along(axis)) * AlignmentAlong(axis));
    }

    private LayoutSize SizeOf(RectNode child, Axis axis)
    {
        float own = child.Size.Along(axis);
        // Minimum equals preferred for a child that keeps its size, so the row cannot count on
        // shrinking it.
        LayoutSize wanted = Controls(axis) ? child.GetLayoutSize(axis) : new LayoutSize(own, own, 0);
        // Raised to at least 1, so each child gets a share; one that asks for 3 still gets three
        // times as much as one at 1.
        return Expands(axis) ? wanted with { Flexible = MathF.Max(wanted.Flexible, 1) } : wanted;
    }

    private bool Controls(Axis axis) => axis == Axis.Horizontal ? ControlsWidth : ControlsHeight;

    private bool Expands(Axis axis) => axis == Axis.Horizontal ? ExpandsWidth : ExpandsHeight;
}
