/*
 * Follows the player's health events and keeps bar, numbers and low-health warning in step.
 * SetHealthPoint updates the warning and the maximum at once, then hands the change to the bar,
 * whose callback writes the current number when that change's turn comes. Requests are numbered,
 * because callbacks of older hits can arrive after a lethal blow has already written 0. Callers
 * can await WaitForHealthBarAnimationComplete, which is released when the bar's queue runs empty
 * or the display is disabled.
 */
namespace Game;

/// <summary>
/// The player's health bar with its two numbers. The bar plays one change after the other and the number waits for it;
/// only a lethal blow shows at once.
/// </summary>
public sealed class HealthDisplay : Component
{
    public const string HealthyFill = "#3FBF6A";

    private const float MaxHpPopScale = 1.35f;
    private const float MaxHpPopUpDuration = 0.12f;
    private const float MaxHpPopSettleDuration = 0.18f;

    public static readonly Zone Place = (346, 2372, 596, 62);

    private static readonly Lettering digits = Lettering.Number.At(42);
    private static readonly Color maxHpPopTintColor = new(0.4f, 1, 0.4f);

    public SliderBarEffectCtrl sliderCtrl = null!;
    public Label healthPointText = null!;
    public Label maxHealthPointText = null!;
    public Image fillEndLight = null!;
    public LowHealthWarningEffect warning = null!;
    public PlayerHpDeathShatterEffect shatter = null!;

    /// <summary>
    /// Rises with each write of the number, so a late callback can be placed before or after a
    /// lethal blow.
    /// </summary>
    private int lastRequest;

    /// <summary>Losses up to this request show 0, so that no earlier hit brings the number back to life.</summary>
    private int lethalRequest;
    /// <summary>
    /// Keeps later losses at 0 too, until a heal or a plain write brings health above 0.
    /// </summary>
    private bool isHeldAtZero;
    /// <summary>
    /// Created by a lethal blow that moves the bar. Null or completed means there is nothing to
    /// wait for.
    /// </summary>
    private TaskCompletionSource? barAtRest;

    public static HealthDisplay AddTo(SceneObject page) => page.Layer("Health").Add<HealthDisplay>(health =>
    {
        Image alarm = health.Object.Piece("fight/alarm");
        health.sliderCtrl = health.Object.HealthBar("HealthBar", Place, HealthyFill);
        health.fillEndLight = health.sliderCtrl.actualSlider.Object.Picture("EndLight", Zone.Around(0, 26, 96, 60), "ui/glow");
        health.fillEndLight.PreserveAspect = false;
        health.warning = LowHealthWarningEffect.AddTo(health.sliderCtrl.actualSlider, alarm);
        health.shatter = health.Object.Add<PlayerHpDeathShatterEffect>(effect => effect.target = health.sliderCtrl.Object.Rect!);

        SceneObject numbers = health.sliderCtrl.Object.Layer("Numbers");
        numbers.Add<HorizontalLayout>(row =>
        {
            row.ChildAlignment = Alignment.MiddleCenter;
            row.ControlsWidth = true;
        });
        Zone line = (0, 0, 0, Place.Height);
        health.healthPointText = numbers.Label("Current", line, digits);
        numbers.Label("Of", line, digits, "/");
        health.maxHealthPointText = numbers.Label("Maximum", line, digits);
    });

    /// <summary>A change of 0 shows the values at once.</summary>
    public void SetHealthPoint(float current, float max, float changeValue)
    {
        warning.SetHealth(current, max);
        int request = ++lastRequest;
        // Health at 0 without a loss, such as a plain refresh, does not count as a blow.
        bool isLethal = current <= 0 && changeValue < 0;
        if (isLethal)
            (lethalRequest, isHeldAtZero) = (request, true);
        else if (current > 0 && changeValue >= 0)
            isHeldAtZero = false;

        // Without a change or a valid maximum the bar has nothing to play, so the number is
        // written directly and without a pop.
        bool movesBar = changeValue != 0 && max > 0;
        maxHealthPointText.Text = $"{max:0}";
        if (isLethal || !movesBar)
            ApplyHealthPointCurrentText(current, changeValue, request, pops: movesBar);
        // A second lethal blow during the wait keeps the same task, so whoever already awaits it
        // is still released.
        if (isLethal && movesBar && barAtRest is not { Task.IsCompleted: false })
            barAtRest = new TaskCompletionSource();

        // Runs when the bar gets to this change. A lethal blow has already written its number, so
        // only the vibration is left for it.
        sliderCtrl.UpdateHP(current, max, changeValue, () =>
        {
            if (!isLethal)
                ApplyHealthPointCurrentText(current, changeValue, request, pops: true);
            if (changeValue < 0)
                VibrationController.Instance.Vibrate(HapticType.Medium);
        });

        // The bar has dropped its queue, and will not report its end.
        if (changeValue == 0)
            OnHealthBarQueueEmpty();
    }

    /// <summary>Writes the number alone, at once.</summary>
    public void SetHealthPointCurrent(float current)
    {
        // A value above 0 lifts the hold; 0 or less leaves it as it was.
        isHeldAtZero &= current <= 0;
        ApplyHealthPointCurrentText(current, 0, ++lastRequest, pops: false);
    }

    /// <summary>Ends when the bar has played a lethal blow.</summary>
    public Task WaitForHealthBarAnimationComplete() => barAtRest?.Task ?? Task.CompletedTask;

    protected override void OnEnabled()
    {
        PlayerStatusController.OnHealthPointsChanged += SetHealthPoint;
        PlayerStatusController.OnMaxHealthIncreased += PlayMaxHpPop;
        sliderCtrl.OnQueueEmpty += OnHealthBarQueueEmpty;
    }

    protected override void OnLateStep()
    {
        Slider bar = sliderCtrl.actualSlider;
        // Both anchors follow the bar's value, so the light rides on the end of the fill as it
        // moves.
        fillEndLight.Rect.AnchorMin = fillEndLight.Rect.AnchorMax = new Vector2(bar.Value, 1);
        // Fades the light out near both ends of the bar. At 0 or 1 it is gone, at 0.03 it has 0.48
        // of its strength, and from 1/16 to 15/16 it shines in full.
        float roomToShine = Math.Clamp(MathF.Min(bar.Value, 1 - bar.Value) * 16, 0, 1);
        fillEndLight.Color = Color.Lerp(warning.IsWarning ? Palette.Loss : Palette.Gain, Color.White, 0.5f).WithAlpha(0.55f * roomToShine);
    }

    protected override void OnDisabled()
    {
        PlayerStatusController.OnHealthPointsChanged -= SetHealthPoint;
        PlayerStatusController.OnMaxHealthIncreased -= PlayMaxHpPop;
        sliderCtrl.OnQueueEmpty -= OnHealthBarQueueEmpty;
        // Once unsubscribed, the display no longer hears the queue run empty, so waiting callers
        // are released here.
        OnHealthBarQueueEmpty();
    }

    private void OnHealthBarQueueEmpty() => barAtRest?.TrySetResult();

    private void PlayMaxHpPop(float max, float change)
    {
        Label label = maxHealthPointText;
        // A pop that is cut short leaves the label enlarged and tinted, so both are reset before
        // the next one starts.
        Tween.KillAll(label);
        label.Object.LocalScale = Vector2.One;
        label.Color = digits.Color;
        new Sequence()
            .Append(label.Object.ScaleTo(MaxHpPopScale, MaxHpPopUpDuration).WithEase(Ease.OutBack))
            .Join(label.ColorTo(maxHpPopTintColor, MaxHpPopUpDuration))
            .Append(label.Object.ScaleTo(1, MaxHpPopSettleDuration).WithEase(Ease.InOutSine))
            .Join(label.ColorTo(digits.Color, MaxHpPopSettleDuration))
            .For(label).BoundTo(this);
    }

    /// <summary>
    /// Say a hit is request 4 and the lethal blow request 5. When the bar gets to request 4 it
    /// shows 0, as 4 is not above 5. A heal is never forced to 0, and after one that lifts the
    /// hold, a loss with request 7 shows its real value.
    /// </summary>
    private bool ShouldForceZeroHealthPointText(float change, int request) => change < 0 && (isHeldAtZero || request <= lethalRequest);

    private void ApplyHealthPointCurrentText(float current, float change, int request, bool pops)
    {
        float shown = ShouldForceZeroHealthPointText(change, request) ? 0 : MathF.Max(0, current);
        Color settled = shown > 0 ? digits.Color : Palette.Loss;
        // An older color tween would otherwise go on and overwrite the color set here.
        Tween.KillAll(healthPointText);
        healthPointText.Text = $"{shown:0}";
        // With a pop the number starts in the color of gain or loss and settles after a short
        // delay. At 0 it stays in the loss color.
        healthPointText.Color = !pops ? settled : change > 0 ? Palette.Gain : Palette.Loss;
        if (!pops)
            return;
        healthPointText.PlayTextPowerPop(flash: healthPointText.Color);
        healthPointText.ColorTo(settled, 0.2f).WithDelay(0.1f).For(healthPointText);
    }
}
