/*
 * Hands a value uncut to a digit counter, which AddTo puts on the same box.
 */
namespace Game;

/// <summary>A counter that keeps its decimals, as the multiplier does.</summary>
public sealed class RunningPlayerAtmUICtrl : Component, IDigitalCounterCtrl
{
    public StatsDigitalCounterUICtrl digitalCounter = null!;

    public float currentValue { get; private set; }

    public static RunningPlayerAtmUICtrl AddTo(SceneObject box) =>
        box.Add<RunningPlayerAtmUICtrl>(counter => counter.digitalCounter = box.Add<StatsDigitalCounterUICtrl>());

    /// <summary>
    /// currentValue keeps the value as given; rounding to two decimals and holding negatives at 0
    /// happen only in the digit counter.
    /// </summary>
    public void SetValueImmediate(float value) => digitalCounter.SetValueImmediate(currentValue = value);

    public void SetValueAnimate(float value) => digitalCounter.SetValue(currentValue = value);
}
