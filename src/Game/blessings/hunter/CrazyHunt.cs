namespace Game;

/// <summary>轻装快跑</summary>
public sealed class CrazyHunt : HookedBlessing
{
    private const int CapacityCost = 1;
    private const float Chance = 0.3f;

    public override string GetDescription() =>
        $"消耗品携带上限{NumberChange(-CapacityCost)}。每次使用消耗品后，有{Percent(Chance)}的概率重新获得{Number(1)}个该消耗品";

    protected override void Listen(BlessingHooks on) => on.ItemUsed(CrazyTime);

    protected override Task BeginAsync()
    {
        Run.ChangeMaxConsumableNum(-CapacityCost);
        return Task.CompletedTask;
    }

    protected override Task EndAsync()
    {
        Run.ChangeMaxConsumableNum(CapacityCost);
        return Task.CompletedTask;
    }

    private async Task CrazyTime(ItemSO item)
    {
        if (Roll(Chance) && await (IsLeavingFullBag(item) ? RenewAsync(item) : GiveItemAsync(item.oId)))
            await Say("补充消耗品");
    }

    // The item is still in the bag while it is used, and its place may be the only one for the new copy.
    private static bool IsLeavingFullBag(ItemSO item) =>
        !Bag.CanObtainConsumable(item) && Bag.ChargesInUse(item) is > 0 and var used && used == item.collapseNum;

    private static Task<bool> RenewAsync(ItemSO item) => Bag.RestoreConsumableCharge(
        item, DungeonInventoryManager.GetDefaultConsumableChargeCap(item.oId, item.collapseNum), allowTemporaryOverflow: true);
}
