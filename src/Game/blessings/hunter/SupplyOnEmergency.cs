/*
 * Gives one random item and one shop orb, both within a single burst.
 */
namespace Game;

/// <summary>树洞包裹</summary>
public sealed class SupplyOnEmergency : ItemGivingPrayer
{
    public override string GetDescription() => $"随机消耗品{NumberChange(1)}。命运变换球{NumberChange(1)}";

    public override Task OnApplyEffect() => BurstItemsAsync(async () =>
    {
        await SupplyAsync(Bag.GetRandomConsumableOid());
        await SupplyAsync(ItemSO.ShopOrbOid);
    });

    private async Task SupplyAsync(int oid)
    {
        // Created here rather than passed on as an id, because the message needs its name.
        ItemSO item = DungeonInventoryManager.NewUsableItem(oid)!;
        if (await OweItemAsync(item))
            await Say($"获得{item.ObjectName}");
    }
}
