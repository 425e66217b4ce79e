/*
 * Trades one blessing slot for a constant attack bonus of 2, shown as a factor of 3. BeginAsync
 * takes the slot and EndAsync gives it back, so both must use the same SlotCost.
 */
namespace Game;

/// <summary>拆椅子当锤</summary>
public sealed class BreakStrike : HookedBlessing
{
    private const int SlotCost = 1;
    private const float Bonus = 2;

    public override string GetDescription() => $"当前可持有的祝福上限{NumberChange(-SlotCost)}，攻击倍率{Times(1 + Bonus)}";

    public override Task ApplyDamageContribution(DamageContext context) => ContributeBonus(Bonus);

    protected override Task BeginAsync() => Run.ChangeGraceBuffCapacityAsync(-SlotCost);

    protected override Task EndAsync() => Run.ChangeGraceBuffCapacityAsync(SlotCost);
}
