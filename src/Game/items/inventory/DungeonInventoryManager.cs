namespace DungeonInventorySystem;

/// <summary>
/// The player's bag during a run, and the way by which crystals reach it. The items themselves are kept and saved by the run.
/// A listener that fails is logged; the item still arrives, is paid for or leaves.
/// </summary>
public sealed partial class DungeonInventoryManager : GameManagerBase<DungeonInventoryManager>
{
    public const int ShopOrbOid = ItemSO.ShopOrbOid;

    /// <summary>The cap of a definition that names none.</summary>
    private const int DefaultChargeCapSentinel = 9999;

    /// <summary>Every use, also that of an item which was never held.</summary>
    public readonly EventTriggerPool<ItemSO> OnUseItemAction = new();
    public readonly EventTriggerPool<ItemSO> OnInventoryItemUsed = new();
    public readonly EventTriggerPool<ItemSO> OnItemAbandon = new();

    /// <summary>An item has come or gained charges, and where it flies in from.</summary>
    public readonly EventTriggerPool<ItemSO, Vector3?> OnItemObtained = new();
    public readonly EventTriggerPool OnSpecialMaterialChange = new();

    private readonly CrystalCallbackList<Func<int, Task<int>>> normalCrystalGainCallbacks = new();
    private readonly CrystalCallbackList<Func<int, Task>> extraCrystalGainObservers = new();
    private readonly CrystalCallbackList<Func<int, Task>> normalCrystalAppliedCallbacks = new();
    private readonly List<ObtainPresentationContext> pendingObtainPresentationContexts = [];
    private readonly Dictionary<ItemSO, int> reservedItems = [];
    private List<ItemSO> restoredItems = [];
    private int fullInventoryObtainMessageSuppressionDepth;
    private long nextCrystalTransactionId;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static List<ItemSO> Items => Run.DungeonInventoryConsumables;

    /// <summary>Gives an item a cap that is never below the charges that it has.</summary>
    public static void EnsureRuntimeConsumableChargeCap(ItemSO? item)
    {
        if (item is null)
            return;
        if (item.oId == ShopOrbOid || item.maxNum is < 1 or DefaultChargeCapSentinel)
            item.maxNum = GetDefaultConsumableChargeCap(item.oId, item.collapseNum);
        item.maxNum = Math.Max(item.maxNum, item.collapseNum);
    }

    public static int GetDefaultConsumableChargeCap(int oid, int fallbackChargeCount) =>
        oid == ShopOrbOid ? int.MaxValue : Math.Max(1, NewItem(oid)?.collapseNum ?? fallbackChargeCount);

    /// <summary>Tells the item's effect whose it is. Due before each call: nobody else does so for a new copy.</summary>
    public static OperationScript? BindItemEffect(ItemSO? itemSo)
    {
        itemSo?.onUseEffect?.BindRuntimeItem(itemSo);
        return itemSo?.onUseEffect;
    }

    /// <summary>Ends when the words have been shown at the item's slot; at once without words or screen.</summary>
    public static Task PlayItemEffectPopupAsync(ItemSO itemSo, BuffEffect? buffEffect) =>
        DungeonInventoryPanel.Instance is { } panel
            ? Guard.RunAsync(() => panel.PlayItemEffectAsync(itemSo, buffEffect))
            : Task.CompletedTask;

    /// <summary>A blank item when none is held.</summary>
    public ItemSO GetItemInInventoryByOId(int oid) => Items.Find(item => item.oId == oid) ?? new ItemSO();

    public int GetItemNumInInventoryByOId(int oid) => GetItemInInventoryByOId(oid).collapseNum;

    public List<Item> GetDropItems() => Run.GameSaveData.DropItems;

    /// <summary>True while the item is being used or is leaving: it can't be used, spent or sold meanwhile.</summary>
    public bool IsReserved(ItemSO item) => reservedItems.ContainsKey(item);

    /// <summary>The charges that the use of an item takes, from its beginning to its end; 0 while it is not used.</summary>
    public int ChargesInUse(ItemSO item) => reservedItems.GetValueOrDefault(item);

    /// <summary>Holds back every checkpoint that waits for a safe moment, until it is disposed or the bag's scene ends.</summary>
    public IDisposable SuppressAutoCheckpoints() => GameSaveData.SuppressAutoCheckpoints();

    public IDisposable SuppressFullInventoryObtainMessage()
    {
        fullInventoryObtainMessageSuppressionDepth++;
        return new Scope(() => fullInventoryObtainMessageSuppressionDepth--);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        restoredItems = [.. GamePlayInfo.CurrentOrNull?.DungeonInventoryConsumables ?? []];
    }

    // What the run brought along was never obtained in this scene; its hooks stand only now.
    protected override void OnStart()
    {
        foreach (ItemSO item in restoredItems)
            BindItemEffect(item)?.onRestoreEffect();
    }

    protected override void OnDestroyed()
    {
        if (InstanceOrNull == this)
            GameSaveData.ResetAutoCheckpointSuppression();
        base.OnDestroyed();
    }

    private static ItemSO? NewItem(int oid) => AddressableResourceLoader<ItemSO>.Instance.GetResource(oid);

    private void SaveIf(bool isWanted, RunCheckpointReason reason)
    {
        if (isWanted && !IsDestroyed && GameManager.InstanceOrNull is not { IsRunTerminating: true })
            Run.GameSaveData.SaveRunCheckpointIfSafe(reason);
    }

    /// <summary>Saved between its effect and its end, an item would be there again after a restart, together with what it did.</summary>
    private Scope Reserve(ItemSO item, int charges)
    {
        IDisposable whole = GameSaveData.KeepWhole();
        reservedItems[item] = charges;
        return new Scope(() =>
        {
            reservedItems.Remove(item);
            whole.Dispose();
        });
    }

    /// <summary>Undoes something, once.</summary>
    private sealed class Scope(Action undo) : IDisposable
    {
        private bool isDisposed;

        public void Dispose()
        {
            if (isDisposed)
                return;
            isDisposed = true;
            undo();
        }
    }
}
