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
    public readonly EventTriggerPool OnSpecialMaterialChange = new();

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

    // TODO: all below comes with the bag.
    public Task<bool> ObtainItem(ItemSO itemSo, Vector3? flyStartPos = null, bool isWorldPosition = false, bool saveCheckpoint = true) =>
        Task.FromResult(false);

    public Task<bool> ObtainItemByOid(
        int oid, int numGet, Vector3? flyStartPos = null, bool isWorldPosition = false, bool saveCheckpoint = true,
        int? flyDisplayAmount = null) => Task.FromResult(false);

    public bool CanObtainConsumable(ItemSO? itemSo) => false;

    /// <returns>False when the use was refused; nothing is spent then.</returns>
    public Task<bool> UseItem(ItemSO itemSo, int num = 1, bool saveCheckpoint = true) => Task.FromResult(false);

    public Task<bool> UseItemDirectly(int oid, bool saveCheckpoint = true) => Task.FromResult(false);

    public Task ConsumeItemSilently(ItemSO itemSo, int num = 1) => Task.CompletedTask;

    public Task<bool> AbandonItem(ItemSO itemSo, bool saveCheckpoint = true) => Task.FromResult(false);

    public IDisposable SuppressAutoCheckpoints() => throw new NotImplementedException();

    public IDisposable SuppressFullInventoryObtainMessage() => throw new NotImplementedException();

    public void ObtainSpecialMaterial(int oid, int num) { }

    public void RefundCrystal(int num) { }

    public void obtainGold(int num, Action<int>? onApplied = null) { }
}
