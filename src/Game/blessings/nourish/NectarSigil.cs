/*
 * Enlarges healing by half through one hook and turns half of the healed amount into attack power
 * through the other.
 */
namespace Game;

/// <summary>多盛半勺</summary>
public sealed class NectarSigil : HookedBlessing
{
    private const float HealingBonus = 0.5f;
    private const float AttackShare = 0.5f;

    public override string GetDescription() =>
        $"所有生命值恢复效果的恢复量{HealthShare(HealingBonus)}。恢复生命值时，永久增加相当于恢复量{InPowerColor(Percent(AttackShare))}的攻击力";

    protected override void Listen(BlessingHooks on)
    {
        on.Healing(nourishBuffEnd);
        on.HealthChanging(nourishBuff);
    }

    /// <summary>
    /// The cast drops the fraction, so 5 becomes 7; losses and zero pass unchanged.
    /// </summary>
    private Task<int> nourishBuff(int change) => Task.FromResult(change > 0 ? (int)(change * (1 + HealingBonus)) : change);

    private Task nourishBuffEnd(float amount) => ChangePowerAsync(amount * AttackShare);
}
