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
        if (Roll(Chance) && await GiveBackAsync(item))
            await Say("补充消耗品");
    }

    // An item of several charges gets back one of them. So does any other whose place, still taken by it, is the only one for a copy.
    private Task<bool> GiveBackAsync(ItemSO item) =>
        Run.DungeonInventoryConsumables.Contains(item) && (item.maxNum > 1 || !Bag.CanObtainConsumable(item))
            ? Bag.RestoreConsumableCharge(item, allowTemporaryOverflow: true)
            : GiveItemAsync(item.oId);
}
