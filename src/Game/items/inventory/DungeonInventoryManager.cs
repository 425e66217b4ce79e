namespace DungeonInventorySystem;

/// <summary>The player's bag during a run, and the way by which crystals reach it.</summary>
public sealed class DungeonInventoryManager : GameManagerBase<DungeonInventoryManager>
{
    public const int ShopOrbOid = 210001;

    private const int UnsetChargeCap = 9999;

    public readonly EventTriggerPool<ItemSO> OnUseItemAction = new();
    public readonly EventTriggerPool<ItemSO> OnInventoryItemUsed = new();
    public readonly EventTriggerPool<ItemSO> OnItemAbandon = new();
    public readonly EventTriggerPool<ItemSO, Vector3?> OnItemObtained = new();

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

    // TODO: all below comes with the bag.
    public Task obtainCrystal(int amount, Action<int>? onApplied, CrystalGainContext context)
    {
        if (amount > 0)
        {
            onApplied?.Invoke(amount);
            GamePlayInfo.Current.ApplyCrystalDelta(amount);
        }
        return Task.CompletedTask;
    }

    public Task<bool> ObtainItemByOid(int oid, int count) => Task.FromResult(false);
    public void LostCrystal(int amount) => GamePlayInfo.Current.ApplyCrystalDelta(-amount);
    public Task<bool> RestoreConsumableCharge(ItemSO? item, int amount = 1, bool allowTemporaryOverflow = false) => Task.FromResult(false);
    public void RegisterNormalCrystalGain(Func<int, Task<int>> callback, Func<int>? orderProvider, Func<long>? ownerBuffIdProvider) { }
    public void RegisterExtraCrystalGainObserver(Func<int, Task> callback, Func<int>? orderProvider, Func<long>? ownerBuffIdProvider) { }
    public void RegisterNormalCrystalApplied(Func<int, Task> callback, Func<int>? orderProvider, Func<long>? ownerBuffIdProvider) { }
    public void UnregisterNormalCrystalGain(Func<int, Task<int>> callback) { }
    public void UnregisterExtraCrystalGainObserver(Func<int, Task> callback) { }
    public void UnregisterNormalCrystalApplied(Func<int, Task> callback) { }
    public void ResortCrystalGainCallbacks() { }
}
