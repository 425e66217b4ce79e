namespace Game;

/// <summary>"× 12" to the right of a flying icon. It grows and fades with the icon, but stays upright however that spins.</summary>
public sealed class ObjectFlyAmountBadge : Component
{
    private const int SortingOrderOffset = 10;

    /// <summary>The height of the letters, and their distance from the icon's middle, in widths of the icon.</summary>
    private const float TextSize = 0.55f;
    private const float Distance = 0.58f;

    private static readonly Color orange = "#FFA400";

    private SpriteRenderer icon = null!;
    private WorldText text = null!;

    private float IconWidth => icon.LocalBounds!.Value.Width;

    /// <summary>An amount below 1 gets no badge.</summary>
    public static void AttachTo(SpriteRenderer icon, int amount)
    {
        if (amount < 1)
            return;
        Lettering oneUnitHigh = Lettering.Number.At(100).Outlined(9).Left;
        WorldText text = icon.Object.At("AmountBadge").Print($"× {amount}", oneUnitHigh, icon.Order + SortingOrderOffset);
        text.Rect.Pivot = new Vector2(0, 0.5f);
        text.Object.Add<ObjectFlyAmountBadge>(badge => (badge.icon, badge.text) = (icon, text));
    }

    protected override void OnCreated() => Object.LocalScale = new Vector2(TextSize * IconWidth);

    protected override void OnLateStep()
    {
        float turn = -icon.Object.LocalRotation;
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(turn));
        (Object.LocalPosition, Object.LocalRotation) = (Distance * IconWidth * new Vector3(cos, sin, 0), turn);
        text.Color = orange.WithAlpha(icon.Color.A);
    }
}
