namespace Game;

/// <summary>Where a popup has come to stand, in pixels of the screen.</summary>
public readonly record struct PopupPlacementResult(PopupPlacementDirection direction, Rect popupScreenRect)
{
    public Vector2 screenCenter => popupScreenRect.Center;
}
