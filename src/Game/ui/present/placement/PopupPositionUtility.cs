/*
 * Moves a popup so that it stands beside a source, given as a node or as a centre and size in
 * pixels of the screen. The public methods turn the source into a box, settle the mode or the
 * side, and end in Place, which measures the safe area, lets PopupRoom find the spot and then
 * moves the object. Place works from the size the popup has at that moment, so fill it, call
 * ForceRebuildLayout, and only then place it.
 */
namespace Game;

/// <summary>Places a popup next to its source, inside the screen. When that fails the popup stays where it is.</summary>
public static class PopupPositionUtility
{
    public static bool TryPlace(
        RectNode? popupRect, RectNode? sourceRect, PopupPlacementOptions options, out PopupPlacementResult result) =>
        Place(popupRect, BoxOf(sourceRect), null, options, out result);

    /// <summary>
    /// A size of zero is accepted here, so a popup can stand beside a bare point.
    /// </summary>
    public static bool TryPlace(
        RectNode? popupRect, Vector2 sourceScreenCenter, Vector2 sourceScreenSize,
        PopupPlacementOptions options, out PopupPlacementResult result) =>
        Place(popupRect, BoxOf(sourceScreenCenter, sourceScreenSize), null, options, out result);

    /// <summary>
    /// The mode is changed in a copy, so the caller's own options stay as they were.
    /// </summary>
    public static bool TryPlaceVertical(
        RectNode? popupRect, RectNode? sourceRect, PopupPlacementOptions options, out PopupPlacementResult result) =>
        TryPlace(popupRect, sourceRect, options with { expandMode = PopupExpandMode.VerticalOnly }, out result);

    public static bool TryPlaceVertical(
        RectNode? popupRect, Vector2 center, Vector2 size, PopupPlacementOptions options, out PopupPlacementResult result) =>
        TryPlace(popupRect, center, size, options with { expandMode = PopupExpandMode.VerticalOnly }, out result);

    public static bool TryPlaceHorizontal(
        RectNode? popupRect, RectNode? sourceRect, PopupPlacementOptions options, out PopupPlacementResult result) =>
        TryPlace(popupRect, sourceRect, options with { expandMode = PopupExpandMode.HorizontalOnly }, out result);

    public static bool TryPlaceHorizontal(
        RectNode? popupRect, Vector2 center, Vector2 size, PopupPlacementOptions options, out PopupPlacementResult result) =>
        TryPlace(popupRect, center, size, options with { expandMode = PopupExpandMode.HorizontalOnly }, out result);

    /// <summary>
    /// Overrides the caller's expandMode; AbovePreferredThenSide takes effect only through
    /// TryPlace.
    /// </summary>
    public static bool TryPlaceAdaptive(
        RectNode? popupRect, RectNode? sourceRect, PopupPlacementOptions options, out PopupPlacementResult result) =>
        TryPlace(popupRect, sourceRect, options with { expandMode = PopupExpandMode.AllDirections }, out result);

    public static bool TryPlaceAdaptive(
        RectNode? popupRect, Vector2 center, Vector2 size, PopupPlacementOptions options, out PopupPlacementResult result) =>
        TryPlace(popupRect, center, size, options with { expandMode = PopupExpandMode.AllDirections }, out result);

    /// <summary>
    /// A forced side skips ChooseSide and its test of fit, so the popup may be pushed back over its
    /// source.
    /// </summary>
    public static bool TryPlaceForced(
        RectNode? popupRect, RectNode? sourceRect, PopupPlacementDirection forcedDirection,
        PopupPlacementOptions options, out PopupPlacementResult result) =>
        Place(popupRect, BoxOf(sourceRect), forcedDirection, options, out result);

    public static bool TryPlaceForced(
        RectNode? popupRect, Vector2 sourceScreenCenter, Vector2 sourceScreenSize, PopupPlacementDirection forcedDirection,
        PopupPlacementOptions options, out PopupPlacementResult result) =>
        Place(popupRect, BoxOf(sourceScreenCenter, sourceScreenSize), forcedDirection, options, out result);

    /// <summary>Gives the popup its final size; call it between filling and placing.</summary>
    public static void ForceRebuildLayout(RectNode? popupRect)
    {
        if (popupRect == null)
            return;

        Layout.MarkDirty(popupRect.Object);
        Layout.RebuildAll();
    }

    public static Rect GetElementScreenRect(RectNode? element) => element == null ? default : element.ScreenRect();

    /// <summary>
    /// One length above Epsilon is enough, so a thin line still counts as a source. A null or empty
    /// one gives null, on which Place returns false.
    /// </summary>
    private static Rect? BoxOf(RectNode? source) =>
        GetElementScreenRect(source) is ({ Width: > PopupRoom.Epsilon } or { Height: > PopupRoom.Epsilon }) and var box ? box : null;

    private static Rect BoxOf(Vector2 center, Vector2 size) => Rect.Around(center, Vector2.Max(size, Vector2.Zero));

    private static bool HasArea(Rect rect) => rect is { Width: > PopupRoom.Epsilon, Height: > PopupRoom.Epsilon };

    private static bool Place(
        RectNode? popup, Rect? source, PopupPlacementDirection? forced, PopupPlacementOptions options, out PopupPlacementResult result)
    {
        result = default;
        if (popup == null || source is null || popup.Object.Parent is not { Rect: { } parent })
            return false;

        // Options are in canvas pixels and all else here in screen pixels: at a scale of 0.5, a
        // gap of 20 becomes 10.
        float scale = popup.Object.CanvasScale();
        Rect safe = SafeArea(parent, options.screenMargin * scale, options.clampToParentBounds);
        Rect now = popup.ScreenRect();
        if (!HasArea(safe) || !HasArea(now))
            return false;

        var room = new PopupRoom(safe, source.Value, now.Size, options.gapDistance * scale, options);
        PopupPlacementDirection side = forced ?? room.ChooseSide();
        // Shifts the object by the distance between the two centres, since its own point need not
        // be its centre: with the point at 100, the centre at 150 and 400 wanted, it goes to 350.
        popup.Object.MoveToScreenPoint(popup.Object.ToScreen() + room.PlaceOn(side).Center - now.Center);
        // Measured again after the move, so the result tells where the popup really stands.
        result = new PopupPlacementResult(side, popup.ScreenRect());
        return true;
    }

    /// <summary>
    /// Falls back to the screen without its margin when the parent, less the same margin, leaves no
    /// usable area on it.
    /// </summary>
    private static Rect SafeArea(RectNode parent, float margin, bool clampToParent)
    {
        Rect screen = GameScreen.ViewportPixels.Grow(-margin);
        Rect withinParent = screen.Intersect(parent.ScreenRect().Grow(-margin));
        return clampToParent && HasArea(withinParent) ? withinParent : screen;
    }
}
