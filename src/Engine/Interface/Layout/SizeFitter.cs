/*
 * Sizes a rectangle, one axis at a time, by what the running layout elements on its object ask
 * for. While it runs it is the Fitter of the object's RectNode, which then watches its size and
 * marks the layout dirty when something other than a layout changes it.
 */
namespace Engine;

/// <summary>Makes its rectangle as large as what is in it asks for.</summary>
public sealed class SizeFitter : Component
{
    public FitMode Horizontal
    {
        get;
        set => Set(ref field, value);
    }

    public FitMode Vertical
    {
        get;
        set => Set(ref field, value);
    }

    internal void Fit(RectNode rect, Axis axis)
    {
        FitMode mode = axis == Axis.Horizontal ? Horizontal : Vertical;
        if (mode == FitMode.Unconstrained)
            return;
        LayoutSize asked = rect.GetLayoutSize(axis);
        rect.Size = rect.Size.With(axis, mode == FitMode.MinSize ? asked.Min : asked.Preferred);
    }

    internal override void Attached()
    {
        // The running hooks use the rectangle without a null check, so it must exist from here on.
        if (Object.Rect is null)
            Object.Add<RectNode>();
    }

    internal override void BeganRunning()
    {
        Object.Rect!.Fitter = this;
        Layout.MarkDirty(Object);
    }

    internal override void CeasedRunning()
    {
        Object.Rect!.Fitter = null;
        Layout.MarkDirty(Object);
    }

    private void Set(ref FitMode field, FitMode value)
    {
        field = value;
        Layout.MarkDirty(Object);
    }
}
