namespace Game;

/// <summary>Makes a label as large as its text, up to a maximum, and has its layout element ask for that.</summary>
public sealed class TMPMaxSizePreferredDriver : Component
{
    /// <summary>Keeps the last line from being cut by a rounding error.</summary>
    private const float SpareHeight = 2;

    public Vector2 maxSize = new(200, 112);
    public bool constrainWidth = true;
    public bool constrainHeight = true;

    private (string Text, Vector2 MaxSize, float FontSize, Vector2 Size) fitted;

    public void Refit()
    {
        if (Object.Get<Label>() is not { } label || Object.Get<LayoutElement>() is not { } element)
            return;
        bool isWidthGiven = ParentControlsAxis(Axis.Horizontal);
        float measuredAt = ResolveMeasurementWidth();
        Vector2 preferred = label.PreferredSize(measuredAt);
        element.PreferredWidth = !constrainWidth ? preferred.X : isWidthGiven ? MathF.Max(1, maxSize.X) : MathF.Min(preferred.X, maxSize.X);
        if (!isWidthGiven)
            label.Rect.Width = element.PreferredWidth;
        float height = MathF.Max(preferred.Y, RenderedHeight(label));
        label.Rect.Height = element.PreferredHeight = MathF.Ceiling(constrainHeight ? MathF.Min(height, maxSize.Y) : height);
        fitted = StateOf(label);
    }

    public bool ParentControlsAxis(Axis axis) => Object.Parent != null && Object.Parent.Get<LayoutGroup>() switch
    {
        LinearLayout line => axis == Axis.Horizontal ? line.ControlsWidth : line.ControlsHeight,
        GridLayout => true,
        _ => false,
    };

    /// <summary>A width that this driver set itself does not count, or a short text would keep all later ones narrow.</summary>
    public float ResolveMeasurementWidth()
    {
        float limit = constrainWidth ? MathF.Max(1, maxSize.X) : float.PositiveInfinity;
        float width = Object.Rect!.Width;
        bool isOwnWork = width == fitted.Size.X && !ParentControlsAxis(Axis.Horizontal);
        return width > 1 && !isOwnWork ? MathF.Min(width, limit) : limit;
    }

    protected override void OnEnabled() => Refit();

    protected override void OnLateStep()
    {
        if (Object.Get<Label>() is { } label && StateOf(label) != fitted)
            Refit();
    }

    private static float RenderedHeight(Label label) =>
        label.Rect.Width > 1 && label.TextBounds.Height is > 0 and var height ? height + label.Margins.Vertical + SpareHeight : 0;

    private (string, Vector2, float, Vector2) StateOf(Label label) => (label.Text, maxSize, label.Style.Size, label.Rect.Size);
}
