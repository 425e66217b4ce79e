/*
 * Shows one currency's number and plays the effects of an arriving gain. AddTo builds the strip,
 * light, icon and label, and ties the label to the counter's own Ledger, so a change of balance
 * reaches the text through Recalculated. PlayArrivalImpact touches only the looks: it pops the
 * number, flashes the icon and, for a counter that hides, restarts the time that it stays visible.
 */
namespace Game;

/// <summary>The counter of one currency: its picture and its number on a dark strip.</summary>
public sealed class CurrencyCounterFeedbackView : Component
{
    private const float TextPopScale = 1.3f;
    private const float TextPopRiseDuration = 0.08f;
    private const float TextPopSettleDuration = 0.12f;

    private static readonly Color textFlashColor = new(0.6f, 1, 1);

    public Label balanceText = null!;
    public Image icon = null!;

    /// <summary>The counter is seen only for a while after each arrival.</summary>
    public bool hideAfterArrival;
    public float holdDuration = 1;
    public float fadeDuration = 0.25f;

    public CurrencyBalancePresentationState Ledger { get; } = new();

    public Vector3 ArrivalTargetPosition => icon.Object.Position;

    /// <summary>A counter of 250 by 80.</summary>
    public static CurrencyCounterFeedbackView AddTo(
        SceneObject page, string name, float x, float y, int itemOid, Color light, Color digits) =>
        page.Box(name, (x, y, 250, 80)).Add<CurrencyCounterFeedbackView>(counter =>
        {
            SceneObject root = counter.Object;
            root.Trim("Strip", (24, 8, 226, 64), "ui/counter");
            root.Picture("Light", Zone.Around(40, 40, 112, 112), "ui/glow").Color = light.WithAlpha(0.28f);
            counter.icon = root.Picture("Icon", Zone.Around(40, 40, 72, 72), $"item/{itemOid}");
            counter.balanceText = root.Label("Balance", (82, 0, 144, 80), Lettering.Number.At(44).Outlined(3).In(digits).Right.Shrinking);
            // The label is written only when the ledger recalculates, so it needs a first Reset or
            // SetAuthoritativeBalance to show a number.
            counter.Ledger.Recalculated += balance => counter.balanceText.Text = $"{balance}";
        });

    public void PlayArrivalImpact()
    {
        if (hideAfterArrival)
            RestartVisibilityTimer();
        UIPowerPop.Play(balanceText, 0, int.MaxValue, textFlashColor, TextPopScale, TextPopRiseDuration, TextPopSettleDuration,
            flashDuration: TextPopRiseDuration + TextPopSettleDuration, jitterIntensity: 0, maxJitterRotation: 0,
            flashSizeMultiplier: 1.4f, flashStartScale: 0.6f, flashEndScale: 1.5f);
        UIFlashScaleFadeEffect.Ensure(icon.Object)!.Play();
    }

    protected override void OnStart()
    {
        // Read once at the start, so hideAfterArrival must be set before then for the counter to
        // begin unseen.
        if (hideAfterArrival)
            Object.GetOrAdd<CanvasGroup>().Alpha = 0;
    }

    private void RestartVisibilityTimer()
    {
        CanvasGroup visibility = Object.GetOrAdd<CanvasGroup>();
        // An earlier fade must be stopped first, or it would go on dimming the counter during the
        // new wait.
        Tween.KillAll(visibility);
        visibility.Alpha = 1;
        // With the default times the fade begins after 0.08 + 0.12 + 1 = 1.2 seconds and lasts
        // 0.25.
        visibility.FadeTo(0, fadeDuration).WithDelay(TextPopRiseDuration + TextPopSettleDuration + holdDuration);
    }
}
