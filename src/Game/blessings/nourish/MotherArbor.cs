/*
 * Adds 0.05 to a stored attack bonus at each healing; unlike NectarAnnihilate, it hands its base
 * no maximum.
 */
namespace Game;

/// <summary>一年一圈</summary>
public sealed class MotherArbor() : StoredBonusBlessing("appliedMult", BaseMult)
{
    private const float BaseMult = 0;
    private const float HealStep = 0.05f;

    public override string GetDescription() => $"攻击倍率{Times(1 + StoredBonus, "F2")}。每恢复{Number(1)}次生命值，前述加成{FactorChange(HealStep)}";

    protected override void Listen(BlessingHooks on) => on.Healing(OnHeal);

    private Task OnHeal(float _) => GrowAsync(HealStep);
}
