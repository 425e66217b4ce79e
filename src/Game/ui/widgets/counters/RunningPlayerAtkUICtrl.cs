/*
 * Cuts a value to its whole part and hands it to a digit counter, which AddTo puts on the same
 * box.
 */
namespace Game;

/// <summary>A counter of whole numbers, as the attack is.</summary>
public sealed class RunningPlayerAtkUICtrl : Component, IDigitalCounterCtrl
{
    public StatsDigitalCounterUICtrl digitalCounter = null!;

    public float currentValue { get; private set; }

    public static RunningPlayerAtkUICtrl AddTo(SceneObject box) =>
        box.Add<RunningPlayerAtkUICtrl>(counter => counter.digitalCounter = box.Add<StatsDigitalCounterUICtrl>());

    /// <summary>
    /// Truncation goes toward zero, so 7.9 gives 7. A negative value stays in currentValue, though
    /// the digits show 0.
    /// </summary>
    public void SetValueImmediate(float value) => digitalCounter.SetValueImmediate(currentValue = MathF.Truncate(value));

    public void SetValueAnimate(float value) => digitalCounter.SetValue(currentValue = MathF.Truncate(value));
}
