namespace Game;

/// <summary>The counter of one currency: its picture and its number on a dark strip.</summary>
public sealed class CurrencyCounterFeedbackView : Component
{
    private const float PopRise = 0.08f;
    private const float PopSettle = 0.12f;

    private static readonly Color flashColor = new(0.6f, 1, 1);

    public Label balanceText = null!;
    public Image icon = null!;

    public CurrencyBalancePresentationState Ledger { get; } = new();

    /// <summary>A counter of 250 by 80.</summary>
    public static CurrencyCounterFeedbackView AddTo(SceneObject page, string name, float x, float y, int itemOid, Color light, Color digits) =>
        page.Box(name, (x, y, 250, 80)).Add<CurrencyCounterFeedbackView>(counter =>
        {
            SceneObject root = counter.Object;
            root.Trim("Strip", (24, 8, 226, 64), "ui/counter");
            root.Picture("Light", Zone.Around(40, 40, 112, 112), "ui/glow").Color = light.WithAlpha(0.28f);
            counter.icon = root.Picture("Icon", Zone.Around(40, 40, 72, 72), $"item/{itemOid}");
            counter.balanceText = root.Label("Balance", (82, 0, 144, 80), Lettering.Number.At(44).Outlined(3).In(digits).Right.Shrinking);
            counter.Ledger.Recalculated += balance => counter.balanceText.Text = $"{balance}";
        });

    public void PlayArrivalImpact()
    {
        UIPowerPop.Play(balanceText, 0, int.MaxValue, flashColor, peakScale: 1.3f, PopRise, PopSettle, flashDuration: PopRise + PopSettle,
            jitterIntensity: 0, maxJitterRotation: 0, flashSizeMultiplier: 1.4f, flashStartScale: 0.6f, flashEndScale: 1.5f);
        UIFlashScaleFadeEffect.Ensure(icon.Object)!.Play();
    }
}
