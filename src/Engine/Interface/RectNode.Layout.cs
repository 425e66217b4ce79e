namespace Engine;

/// <summary>The rectangle's part in layouts.</summary>
public sealed partial class RectNode
{
    private Vector2 noticedSize;

    /// <summary>Raised before drawing, or inside a forced layout, when the size is another one than the last time.</summary>
    public event Action? Resized
    {
        add
        {
            if (resized is null)
                noticedSize = Size;
            resized += value;
        }
        remove => resized -= value;
    }

    private Action? resized;

    internal LayoutGroup? Group { get; set; }

    internal SizeFitter? Fitter { get; set; }

    internal LayoutElement? Element { get; set; }

    internal bool IgnoresLayout => Element is { Ignored: true };

    /// <summary>The group that places this rectangle.</summary>
    internal LayoutGroup? ParentGroup => IgnoresLayout || Object.Parent is not { Rect: { } parent } ? null : parent.Group;

    /// <summary>Who changed the size since it was last noticed.</summary>
    internal SizeChange Change { get; set; }

    /// <summary>The room that the object's components ask for; no part is negative.</summary>
    public LayoutSize GetLayoutSize(Axis axis)
    {
        (float min, int minPriority) = (0, int.MinValue);
        (float preferred, int preferredPriority) = (0, int.MinValue);
        (float flexible, int flexiblePriority) = (0, int.MinValue);
        foreach (Component component in Object.ComponentList)
        {
            if (component is not ILayoutElement element || !component.IsRunning)
                continue;
            LayoutSize asked = element.GetLayoutSize(axis);
            Count(asked.Min, element.LayoutPriority, ref min, ref minPriority);
            Count(asked.Preferred, element.LayoutPriority, ref preferred, ref preferredPriority);
            Count(asked.Flexible, element.LayoutPriority, ref flexible, ref flexiblePriority);
        }
        return new LayoutSize(min, MathF.Max(min, preferred), flexible);
    }

    /// <summary>Hangs it from the parent's left or top edge.</summary>
    internal void PlaceAlong(Axis axis, float position, float length)
    {
        float edge = axis == Axis.Horizontal ? 0 : 1;
        AnchorMin = anchorMin.With(axis, edge);
        AnchorMax = anchorMax.With(axis, edge);
        SizeDelta = sizeDelta.With(axis, length);
        float toPivot = axis == Axis.Horizontal ? position + length * pivot.X : -position - length * (1 - pivot.Y);
        AnchoredPosition = anchoredPosition.With(axis, toPivot);
    }

    /// <summary>Tells who wants to know when the size is another one than the last time.</summary>
    internal void NoticeSize()
    {
        bool isByLayout = Change == SizeChange.ByLayout;
        Change = SizeChange.None;
        if (IsDestroyed || Size == noticedSize)
            return;
        noticedSize = size;
        if (Group is { } own && own.ArrangedSize != size || Fitter is not null && !isByLayout)
            Layout.MarkDirty(Object);
        if (!isByLayout && ParentGroup is not null)
            Layout.MarkDirty(Object);
        Guard.Run(resized);
    }

    private static void Count(float asked, int priority, ref float value, ref int known)
    {
        if (asked < 0 || priority < known)
            return;
        value = priority == known ? MathF.Max(value, asked) : asked;
        known = priority;
    }

    private void WatchSize()
    {
        if (resized is not null || Group is not null || Fitter is not null || ParentGroup is not null)
            App.Current.Interface.Layouts.SizeMayChange(this);
    }
}
