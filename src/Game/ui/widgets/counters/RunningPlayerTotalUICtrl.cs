/*
 * Passes a total and the length of its stage to a popping score text on the same box.
 */
namespace Game;

/// <summary>The total of a blow. It shows only what comes in stages.</summary>
public sealed class RunningPlayerTotalUICtrl : Component, IDigitalCounterCtrl
{
    public StatsDigitalDynaTextUICtrl dynaTextCounter = null!;

    public float currentValue { get; private set; }

    public static RunningPlayerTotalUICtrl AddTo(SceneObject box) =>
        box.Add<RunningPlayerTotalUICtrl>(counter => counter.dynaTextCounter = box.Add<StatsDigitalDynaTextUICtrl>());

    /// <summary>
    /// Neither this nor SetValueAnimate changes currentValue or the digits; only the staged call
    /// does.
    /// </summary>
    public void SetValueImmediate(float value) { }

    public void SetValueAnimate(float value) { }

    /// <summary>
    /// A stageDuration of 0 or less keeps the timing that the text already has.
    /// </summary>
    public void SetValueAnimateCoroutineStaged(float value, float stageDuration) =>
        dynaTextCounter.SetScore(currentValue = value, stageDuration);
}
