/*
 * Contributes a fixed attack bonus to damage and, at each kill, uses up a random item from the
 * bag.
 */
namespace Game;

/// <summary>猎后加餐</summary>
public sealed class DoubleConsume : HookedBlessing
{
    private const float MultiplierBonus = 0.7f;

    public override string GetDescription() => $"攻击倍率{Times(1 + MultiplierBonus)}。每击败一个敌方单位，随机使用{Number(1)}个背包内的消耗品";

    public override Task ApplyDamageContribution(DamageContext context) => ContributeBonus(MultiplierBonus);

    protected override void Listen(BlessingHooks on) => on.Kill(VoidConsume);

    private async Task VoidConsume(EnemyBasicData _)
    {
        if (Run.DungeonInventoryConsumables.Count == 0)
            return;
        // Shop orbs are never drawn; a bag that holds nothing else gets the tip below instead.
        List<ItemSO> candidates = Run.DungeonInventoryConsumables.FindAll(item => item.oId != ItemSO.ShopOrbOid);
        if (candidates.Count == 0)
        {
            UiPresentTool.showFateOrbBlockedTip();
            return;
        }
        // Items of no use at the moment are left out, and if none remains the kill passes without
        // a message.
        if (candidates.FindAll(DungeonInventoryManager.IsOfUse) is not [_, ..] usable)
            return;
        ItemSO chosen = Chance.Rules.Pick(usable);
        await Say("随机使用消耗品");
        await Bag.UseItem(chosen);
    }
}
