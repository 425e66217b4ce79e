namespace Game;

/// <summary>Makes its rectangle as wide as the parent less an inset, within bounds.</summary>
public sealed class ClampWidthToParent : WidthDriver
{
    public float minWidth = 1060;
    public float maxWidth = 1180;
    public float horizontalInset = 120;

    /// <summary>A layout element on the object asks for the same width.</summary>
    public bool syncPreferredWidth = true;

    protected override void Fit(float referenceWidth)
    {
        float room = MathF.Max(0, referenceWidth - horizontalInset);
        float width = Math.Clamp(room, MathF.Min(minWidth, maxWidth), MathF.Max(minWidth, maxWidth));
        Object.Rect!.Width = width;
        if (syncPreferredWidth && Object.Get<LayoutElement>() is { } element)
            element.PreferredWidth = width;
    }
}
