/*
 * Contributes a constant bonus of 1, a factor of 2, with no condition or stored state.
 */
namespace Game;

/// <summary>大火收汁</summary>
public sealed class EmberMark : BlessingScript
{
    private const float FixedMult = 1;

    public override string GetDescription() => $"攻击倍率{Times(1 + FixedMult)}";

    public override Task ApplyDamageContribution(DamageContext context) => ContributeBonus(FixedMult);
}
