/*
 * Builds the signs on which the keeper's services are bought, leaving title, explanation, price
 * and deed to the subclasses. AddTo creates the sign together with its confirm gate and its idle
 * motion. A tap then arms the gate if the price can be paid and calls Refuse if not, and only the
 * gate's pill leads on to ActAsync.
 */
namespace Game;

/// <summary>A cork sign on the counter: something that the keeper does for a price. It pops in after the stall, and asks twice.</summary>
public abstract class ShopActionButton : LongPressTooltip
{
    private const float Top = 1648;
    private const float ShowDelay = 0.5f;
    private const float PopupDuration = 0.25f;

    public ShopActionConfirmGate gate = null!;
    public UIIdleFloatEffect idleFloatHint = null!;

    public abstract bool IsAffordable { get; }

    protected static Lettering AmountLettering => Lettering.Number.At(46).Outlined(3);

    protected abstract string Title { get; }

    protected abstract string Explanation { get; }

    public static T AddTo<T>(SceneObject page, string name, float x) where T : ShopActionButton, new()
    {
        SceneObject sign = page.Picture(name, (x, Top, 430, 176), "market/service").Object;
        return sign.Add<T>(button =>
        {
            sign.Label("Title", (0, 14, 430, 80), Lettering.Title.At(66).In("#FFF6E2").Shadowed(5), button.Title);
            button.LayOutPrice(new PriceLine(sign, (0, 96, 430, 64)));
            // The sign is 430 wide, so x + 215 is its middle: a sign at x = 100 has its pill
            // around 315, at a height of 1648 + 250 = 1898, below the board.
            button.gate = ShopActionConfirmGate.AddTo(page, Zone.Around(x + 215, Top + 250, 320, 120), () => button.ActAsync().Forget());
            button.idleFloatHint = sign.Add<UIIdleFloatEffect>(idle =>
            {
                idle.floatAmplitude = 3;
                idle.breathScale = 1.015f;
                idle.swayAngle = 1.5f;
            });
            LongPressButton.Bind(sign, button);
        });
    }

    /// <summary>
    /// Folds up an opened purchase button first, so that the stall doesn't ask for two
    /// confirmations at once. Whether the price can be paid is judged at the tap, not when the sign
    /// appears.
    /// </summary>
    public override void OnClick()
    {
        if (RunningShopPanelCtrl.ActiveInstance is { } stall)
            stall.CollapseAllPurchaseButton();
        if (IsAffordable)
            gate.Arm();
        else
            Refuse();
    }

    protected abstract void LayOutPrice(PriceLine line);

    /// <summary>What the second tap does.</summary>
    protected abstract Task ActAsync();

    /// <summary>Shows that the price can't be paid.</summary>
    protected abstract void Refuse();

    protected override void Explain() => LongPressButton.Explain(Title, Explanation);

    protected void Tremble(float intensity) => StartRoutine(UITrembleEffect.TrembleDecayRealtime(Object, intensity, 0.4f));

    protected override void OnEnabled()
    {
        // Zero scale hides the sign through the delay of half a second. The idle motion waits for
        // the end of the pop, as both move the same object.
        Object.LocalScale = Vector2.Zero;
        Object.ScaleTo(1, PopupDuration).WithEase(Ease.OutBack).WithDelay(ShowDelay).Unscaled().OnComplete(idleFloatHint.Play);
    }

    protected override void OnDisabled()
    {
        // Stops a pop that is still under way, so its completion can't start the idle motion on a
        // hidden sign. The gate closes too, or it would still be asking at the next opening.
        Tween.KillAll(Object);
        gate.Disarm();
    }
}
