namespace Game;

/// <summary>Lets the scroll view on its object move only along the axes on which the content does not fit.</summary>
public sealed class ScrollRectController : Component
{
    private const float Tolerance = 5;

    /// <summary>The axes that may scroll at all.</summary>
    public bool isHorizontal;
    public bool isVertical;

    protected override void OnLateStep()
    {
        if (Object.Get<ScrollView>() is not { } view || view.Content == null)
            return;
        Vector2 hidden = view.Content.Size - view.Viewport.Size;
        bool horizontal = isHorizontal && hidden.X > Tolerance;
        bool vertical = isVertical && hidden.Y > Tolerance;
        // A list that has shrunk could not be pulled back to its start any more.
        if (view.Horizontal && isHorizontal && !horizontal)
            view.HorizontalPosition = 0;
        if (view.Vertical && isVertical && !vertical)
            view.VerticalPosition = 1;
        view.Horizontal = horizontal;
        view.Vertical = vertical;
    }
}
