namespace Game;

/// <summary>"× 12" to the right of a flying element of the interface, as far as the screen reaches.</summary>
public sealed class UIFlyAmountBadge : Component
{
    private const float WidthWithoutAnchor = 50;

    private static readonly Vector2 padding = new(12, 4);

    private Label amountText = null!;
    private RectNode? anchorRect;
    private float textWidth;

    /// <summary>From the middle of the host.</summary>
    private Vector2 RightEdge
    {
        get
        {
            if (anchorRect == null)
                return new Vector2(WidthWithoutAnchor, 0);
            Rect icon = anchorRect.RectIn(Object);
            return new Vector2(icon.Max.X, icon.Center.Y) - HostCenter;
        }
    }

    private Vector2 HostCenter => Object.Rect != null ? Object.Rect.Local.Center : default;

    /// <summary>The furthest to the right at which the text is still seen whole.</summary>
    private float LastPlace => Object.FromScreen(GameScreen.ViewportPixels.Max).X - HostCenter.X - padding.X - textWidth;

    /// <summary>An amount below 1 gets no badge; a second one takes the place of the first.</summary>
    /// <param name="anchorRect">The child of the host beside which the amount stands.</param>
    public static UIFlyAmountBadge? AttachTo(SceneObject? host, int amount, RectNode? anchorRect = null)
    {
        if (host == null || amount < 1)
            return null;
        UIFlyAmountBadge badge = host.GetOrAdd<UIFlyAmountBadge>();
        if (badge.amountText == null)
            badge.amountText = AddText(host);
        badge.amountText.Text = $"× {amount}";
        badge.textWidth = badge.amountText.PreferredSize().X;
        badge.anchorRect = anchorRect;
        badge.OnLateStep();
        return badge;
    }

    protected override void OnLateStep()
    {
        Vector2 place = padding + RightEdge;
        amountText.Rect.AnchoredPosition = place with { X = MathF.Min(place.X, LastPlace) };
    }

    private static Label AddText(SceneObject host)
    {
        Lettering digits = Lettering.Number.At(42).In(ObjectFlyAmountBadge.BadgeColor).Left;
        Label text = host.Label(ObjectFlyAmountBadge.BadgeName, (0, 0, 224, 64), digits);
        text.Rect.AnchorMin = new Vector2(0.5f);
        text.Rect.AnchorMax = new Vector2(0.5f);
        text.Rect.Pivot = new Vector2(0, 0.5f);
        return text;
    }
}
