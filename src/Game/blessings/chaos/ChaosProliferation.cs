/*
 * Takes three blessing slots and gives a stored attack bonus that grows when a choice is skipped.
 * The bonus starts at 1, a factor of 2, and EndAsync returns the slots.
 */
namespace Game;

/// <summary>越缺越狂</summary>
public sealed class ChaosProliferation() : StoredBonusBlessing("multiplier", BaseBonus)
{
    private const float BaseBonus = 1;
    private const float Step = 0.5f;
    private const int SlotCost = 3;

    public override string GetDescription() =>
        $"祝福上限{NumberChange(-SlotCost)}，攻击倍率{Times(1 + StoredBonus, "F2")}。每次放弃获得祝福时，前述加成{FactorChange(Step)}";

    protected override void Listen(BlessingHooks on) => on.ChoiceSkipped(PowerChaos);

    protected override Task BeginAsync() => Run.ChangeGraceBuffCapacityAsync(-SlotCost);

    protected override Task EndAsync() => Run.ChangeGraceBuffCapacityAsync(SlotCost);

    /// <summary>
    /// The handler returns no task, so the growth is started and not awaited. The step is the same
    /// however many blessings were refused.
    /// </summary>
    private void PowerChaos(List<RogueBuffBase> _) => GrowAsync(Step).Forget();
}
