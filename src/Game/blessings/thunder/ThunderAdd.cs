/*
 * Adds a flat amount to the damage each time its contribution is asked for, and stores nothing.
 */
namespace Game;

/// <summary>开瓶惊雷</summary>
public sealed class ThunderAdd : BlessingScript
{
    private const float AttackGain = 25;

    public override string GetDescription() => $"攻击力 {Power(AttackGain)}";

    public override Task ApplyDamageContribution(DamageContext context) => ContributeDamage(context, AttackGain);
}
