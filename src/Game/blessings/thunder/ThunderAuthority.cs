/*
 * Turns the number of owned thunder graces into an attack bonus, counted anew at each read.
 */
namespace Game;

/// <summary>同门撑腰: it counts itself, also while it is only on offer.</summary>
public sealed class ThunderAuthority : BlessingScript
{
    private const float PerBuffMult = 0.15f;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + CalcMultiplier(), "F2")}，每拥有{Number(1)}个雷神派系祝福，前述加成{FactorChange(PerBuffMult)}";

    public override Task ApplyDamageContribution(DamageContext context) => ContributeBonus(CalcMultiplier());

    /// <summary>
    /// It leaves itself out by InstanceId and adds 1 instead, so with two others it gives 0.45,
    /// owned or not.
    /// </summary>
    private float CalcMultiplier() =>
        (1 + Graces.Count(grace => grace.rogueType == BuffType.THUNDER && grace.InstanceId != InstanceId)) * PerBuffMult;
}
