/*
 * Each used mark that settles at 2 or 3 may copy a random item already held.
 */
namespace Game;

/// <summary>二三生万物</summary>
public sealed class GoodOnTwo : HookedBlessing
{
    private const float Chance = 0.25f;

    public override string GetDescription() =>
        $"攻击时，每使用{Number(1)}个结算数值为{Number(2)}或{Number(3)}的刻印，有{Percent(Chance)}概率随机复制{Number(1)}个已拥有的消耗品。";

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    private async Task OnSlotMarkProcessed(MistNumber mark, DamageContext _)
    {
        if (Nearest(mark.SettlementValue) is not (2 or 3) || !Roll(Chance))
            return;
        // One entry for each kind, so holding several of an item does not make it likelier to be
        // drawn.
        List<ItemSO> held = [.. Run.DungeonInventoryConsumables.DistinctBy(item => item.oId)];
        // Only one draw is made: if the drawn item has no room, no other is tried.
        if (held.Count == 0 || Engine.Chance.Rules.Pick(held) is var copied && !Bag.CanObtainConsumable(copied))
            return;
        await Say("获得消耗品");
        await BurstItemsAsync(() => Bag.ObtainItemByOid(copied.oId, 1));
    }
}
