/*
 * Adds 0.01 to a stored attack bonus at each healing, so about a hundred healings take it from 0
 * to its maximum of 1.
 */
namespace Game;

/// <summary>滴水穿甲</summary>
public sealed class NectarAnnihilate() : StoredBonusBlessing("appliedMult", BaseMult, MaxMult)
{
    private const float BaseMult = 0;
    private const float Step = 0.01f;
    private const float MaxMult = 1;

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + StoredBonus, "F2")}。每恢复1次生命值，前述加成{FactorChange(Step)}，最高{Times(1 + MaxMult)}";

    protected override void Listen(BlessingHooks on) => on.Healing(OnHeal);

    private Task OnHeal(float _)
    {
        GrowSilently(Step);
        return Task.CompletedTask;
    }
}
