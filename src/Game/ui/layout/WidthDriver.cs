namespace Game;

/// <summary>Lays something out for the width of another rectangle: once before the next drawing, however often that changed.</summary>
public abstract class WidthDriver : Component
{
    private static readonly (float, float) Unknown = (-1, -1);
    private (float Reference, float Own) fitted = Unknown;

    /// <summary>Whose width is at hand.</summary>
    protected virtual RectNode? Reference => Object.Parent != null ? Object.Parent.Rect : null;

    private (float Reference, float Own) Widths => Reference is { } reference ? (reference.Width, Object.Rect!.Width) : Unknown;

    /// <summary>Lays out now.</summary>
    public void Apply()
    {
        if (Reference is not { } reference)
            return;
        try
        {
            Fit(reference.Width);
        }
        finally
        {
            AcceptLayout();
        }
    }

    /// <summary>Lays out before the next drawing, even if no width has changed.</summary>
    public void MarkDirty() => fitted = Unknown;

    protected abstract void Fit(float referenceWidth);

    /// <summary>Takes things as they lie for right, until a width changes.</summary>
    protected void AcceptLayout() => fitted = Widths;

    protected override void OnCreated() => Object.GetOrAdd<RectNode>();

    protected override void OnEnabled()
    {
        MarkDirty();
        Layout.BeforeDrawing += ApplyIfChanged;
    }

    protected override void OnDisabled() => Layout.BeforeDrawing -= ApplyIfChanged;

    private void ApplyIfChanged()
    {
        if (Widths != fitted)
            Apply();
    }
}
