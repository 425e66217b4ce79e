namespace Game;

/// <summary>"× 12" to the right of a flying icon. It grows and fades with the icon, but stays upright however that spins.</summary>
public sealed class ObjectFlyAmountBadge : Component
{
    private const int SortingOrderOffset = 10;

    /// <summary>The height of the letters, and their distance from the icon's middle, in widths of the icon.</summary>
    private const float TextSize = 0.55f;
    private const float Distance = 0.58f;

    public const string BadgeName = "AmountBadge";

    public static readonly Color BadgeColor = "#FFA400";

    private SpriteRenderer icon = null!;
    private WorldText text = null!;

    private float IconWidth => icon.LocalBounds!.Value.Width;

    /// <summary>An amount below 1 gets no badge; a second one takes the place of the first.</summary>
    public static void AttachTo(SpriteRenderer icon, int amount)
    {
        if (amount < 1)
            return;
        if (icon.Object.GetInChildren<ObjectFlyAmountBadge>(includeInactive: true) is { } earlier)
            earlier.Object.DestroyNow();
        Lettering oneUnitHigh = Lettering.Number.At(100).Outlined(9).Left;
        WorldText text = icon.Object.At(BadgeName).Print($"× {amount}", oneUnitHigh, icon.Order + SortingOrderOffset);
        text.Rect.Pivot = new Vector2(0, 0.5f);
        text.Object.Add<ObjectFlyAmountBadge>(badge =>
        {
            badge.icon = icon;
            badge.text = text;
        });
    }

    protected override void OnCreated() => Object.LocalScale = new Vector2(TextSize * IconWidth);

    protected override void OnLateStep()
    {
        float turn = -icon.Object.LocalRotation;
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(turn));
        Object.LocalPosition = Distance * IconWidth * new Vector3(cos, sin, 0);
        Object.LocalRotation = turn;
        text.Color = BadgeColor.WithAlpha(icon.Color.A);
    }
}
