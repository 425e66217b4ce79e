/*
 * Restores the finalized overloaded marks through the deck service, and can be used from the bag
 * only while a fight is still ahead. CanUse and RefusalText share that fight test, so the refusal
 * names the cause that applies: nothing to restore, or no fight left.
 */
namespace Game;

/// <summary>赋能球: the overloaded marks return to the draw pile.</summary>
public sealed class EmpowerBall : OperationScript
{
    public override string RefusalText => IsFightAhead ? "现在没有可以找回的过载刻印" : "这里没有敌人了，过载刻印会自己回来";

    /// <summary>After the last fight of a room all marks return by themselves.</summary>
    private static bool IsFightAhead => BattleController.InstanceOrNull is { } battle && (battle.isCombatMapActive
        ? OpenNodes.Any(node => !node.IsRewardNode)
        : battle.currentEnemy != null && battle.currentEnemy.BasicData.healthPoint > 0);

    /// <summary>
    /// IsFightAhead reads this only while the combat map is active, which the null-forgiving
    /// CombatMap relies on.
    /// </summary>
    private static IEnumerable<CombatMapNode> OpenNodes =>
        GameInfoManager.Instance.getCurrentRoomInfo().CombatMap!.AllNodes.Where(CombatMapWays.IsOpen);

    public override bool CanUse() =>
        IsFightAhead && MarkDeckService.InstanceOrNull is { } deck && deck.CanRestoreFinalizedOverloadedMarks();

    public override Task DoEffectAsync(ItemUseContext context)
    {
        MarkDeckService.Instance.RestoreAllFinalizedOverloadedMarks();
        return Task.CompletedTask;
    }

    public override BuffEffect? GetUseItemEffectPopup() => CreateItemEffectPopup(BuffEffectType.Other, "恢复全部已过载刻印");
}
