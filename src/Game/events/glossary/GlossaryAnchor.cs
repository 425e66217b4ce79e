namespace Game;

/// <summary>What the glossary stands beside: an element when there is one, else a box of the screen.</summary>
public readonly record struct GlossaryAnchor(RectNode? rect, Func<RectNode?>? rectResolver, Vector2 screenCenter, Vector2 screenSize)
{
    public static GlossaryAnchor FromRect(RectNode rect) => new(rect, null, default, default);

    public static GlossaryAnchor FromScreen(Vector2 center, Vector2 size) => new(null, null, center, size);

    public static GlossaryAnchor FromRectResolver(Func<RectNode?> resolver, Vector2 fallbackCenter, Vector2 fallbackSize) =>
        new(null, resolver, fallbackCenter, fallbackSize);

    public Rect ScreenRect()
    {
        RectNode? element = rect != null ? rect : rectResolver?.Invoke();
        return element != null ? element.ScreenRect() : Rect.Around(screenCenter, screenSize);
    }
}
