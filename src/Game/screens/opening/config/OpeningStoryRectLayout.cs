/*
 * Copies a rectangle's place out of a RectNode and back into one. Capture and Apply must cover the
 * same properties, or a stored place would not come back whole.
 */
namespace Game;

/// <summary>The stored place of a rectangle.</summary>
public sealed class OpeningStoryRectLayout
{
    /// <summary>
    /// While false, Apply does nothing, so a layout that was never filled leaves the rectangle as
    /// it was built.
    /// </summary>
    public bool hasValue;
    public Vector2 anchorMin;
    public Vector2 anchorMax;
    public Vector2 anchoredPosition;
    public Vector2 sizeDelta;
    public Vector2 pivot = new(0.5f);
    public Vector2 localScale = Vector2.One;
    public float localRotation;

    public void Capture(RectNode rect)
    {
        hasValue = true;
        anchorMin = rect.AnchorMin;
        anchorMax = rect.AnchorMax;
        anchoredPosition = rect.AnchoredPosition;
        sizeDelta = rect.SizeDelta;
        pivot = rect.Pivot;
        localScale = rect.Object.LocalScale;
        localRotation = rect.Object.LocalRotation;
    }

    public void Apply(RectNode rect)
    {
        // Without this an unset layout would write its zero anchors and zero size.
        if (!hasValue || rect == null)
            return;
        rect.AnchorMin = anchorMin;
        rect.AnchorMax = anchorMax;
        rect.Pivot = pivot;
        rect.AnchoredPosition = anchoredPosition;
        rect.SizeDelta = sizeDelta;
        rect.Object.LocalScale = localScale;
        rect.Object.LocalRotation = localRotation;
    }
}
