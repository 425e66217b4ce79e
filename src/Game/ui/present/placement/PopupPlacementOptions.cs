namespace Game;

/// <summary>How a popup is placed. Lengths are pixels of its canvas, so it looks the same in any window.</summary>
public record struct PopupPlacementOptions()
{
    public float gapDistance = 20;
    public float screenMargin = 24;

    /// <summary>Where the upper part of the screen begins, as a share of its height.</summary>
    public float screenMidRatio = 0.5f;
    public PopupExpandMode expandMode = PopupExpandMode.AllDirections;
    public bool clampToParentBounds = true;
    public PopupCrossAxisAlignment crossAxisAlignment = PopupCrossAxisAlignment.Center;

    public static PopupPlacementOptions Default => new();
}
