/*
 * Listens to healings and raises the attack multiplier for good when a single one is large enough;
 * overheal counts, but small healings do not add up.
 */
namespace Game;

/// <summary>大口见效</summary>
public sealed class SpringResonance : HookedBlessing
{
    private const float RecoveryThresholdRatio = 0.2f;
    private const float Bonus = 0.15f;

    public override string GetDescription() =>
        $"单次生命值恢复量大于等于{InHealthColor(Percent(RecoveryThresholdRatio))}生命值上限时，攻击倍率永久{Times(1 + Bonus)}";

    protected override void Listen(BlessingHooks on) => on.Healing(nourishBuff);

    /// <summary>
    /// The threshold is rounded down: a maximum of 104 gives 20.8, so healing 20 is enough.
    /// </summary>
    private static bool IsRecoveryThresholdMet(float amount, float maximum) => amount >= MathF.Floor(maximum * RecoveryThresholdRatio);

    private Task nourishBuff(float amount) =>
        IsRecoveryThresholdMet(amount, Player.maxHealthPoints) ? MultiplyForGoodAsync(Bonus) : Task.CompletedTask;
}
