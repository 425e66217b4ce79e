namespace Narrative;

/// <summary>The small bobbing corkscrew that says: tap to go on.</summary>
public static class NextMark
{
    /// <param name="place">From the card's lower right corner.</param>
    public static SceneObject AddTo(SceneObject card, Vector2 place, bool isOnParchment = true)
    {
        Image corkscrew = card.Picture(nameof(NextMark), (0, 0, 58, 58), "guide/next");
        corkscrew.Color = isOnParchment ? Palette.Cork500 : Color.White;
        RectNode mark = corkscrew.Rect;
        mark.AnchorMin = mark.AnchorMax = new Vector2(1, 0);
        mark.Pivot = new Vector2(0.5f);
        mark.AnchoredPosition = place;
        mark.Object.Active = false;
        return mark.Object.Add<UIIdleFloatEffect>(bob =>
        {
            bob.enableSway = false;
            bob.playOnEnable = true;
        }).Object;
    }
}
