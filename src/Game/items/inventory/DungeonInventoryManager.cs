namespace DungeonInventorySystem;

/// <summary>The player's bag during a run, and the way by which crystals reach it.</summary>
public sealed partial class DungeonInventoryManager : GameManagerBase<DungeonInventoryManager>
{
    public const int ShopOrbOid = 210001;

    private const int UnsetChargeCap = 9999;

    public readonly EventTriggerPool<ItemSO> OnUseItemAction = new();
    public readonly EventTriggerPool<ItemSO> OnInventoryItemUsed = new();
    public readonly EventTriggerPool<ItemSO> OnItemAbandon = new();
    public readonly EventTriggerPool<ItemSO, Vector3?> OnItemObtained = new();

    private readonly CrystalCallbackList<Func<int, Task<int>>> normalCrystalGainCallbacks = new();
    private readonly CrystalCallbackList<Func<int, Task>> extraCrystalGainObservers = new();
    private readonly CrystalCallbackList<Func<int, Task>> normalCrystalAppliedCallbacks = new();

    /// <summary>Gives an item a cap that is never below the charges that it has.</summary>
    public static void EnsureRuntimeConsumableChargeCap(ItemSO? item)
    {
        if (item is null)
            return;
        if (item.oId == ShopOrbOid || item.maxNum is < 1 or UnsetChargeCap)
            item.maxNum = GetDefaultConsumableChargeCap(item.oId, item.collapseNum);
        item.maxNum = Math.Max(item.maxNum, item.collapseNum);
    }

    public static int GetDefaultConsumableChargeCap(int oid, int fallbackChargeCount) => oid == ShopOrbOid
        ? int.MaxValue
        : Math.Max(1, AddressableResourceLoader<ItemSO>.Instance.GetResource(oid)?.collapseNum ?? fallbackChargeCount);

    /// <summary>Gives charges back to an item in the bag, before the first wait. False when it gained none.</summary>
    public async Task<bool> RestoreConsumableCharge(ItemSO? item, int amount = 1, bool allowTemporaryOverflow = false)
    {
        if (item is null || amount < 1 || !GamePlayInfo.Current.DungeonInventoryConsumables.Contains(item))
            return false;
        EnsureRuntimeConsumableChargeCap(item);
        int gained = allowTemporaryOverflow ? amount : Math.Min(amount, item.maxNum - item.collapseNum);
        if (gained == 0)
            return false;
        item.collapseNum += gained;
        // TODO: the item is bound to its script here, once items can be used.
        await OnItemObtained.InvokeTriggers(item, null);
        return true;
    }

    // TODO: comes with the bag.
    public Task<bool> ObtainItemByOid(int oid, int count) => Task.FromResult(false);
}
