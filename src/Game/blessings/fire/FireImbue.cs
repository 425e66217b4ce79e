/*
 * Leaves the counting to its base class, with a threshold of 30.
 */
namespace Game;

/// <summary>久烫成匠</summary>
public sealed class FireImbue() : LossCountingBlessing(TriggerThreshold)
{
    private const int TriggerThreshold = 30;

    /// <summary>
    /// Keeps the count from 0 to 29, below the threshold.
    /// </summary>
    protected override void PrepareParams() => Count = Math.Clamp(Count, 0, TriggerThreshold - 1);
}
