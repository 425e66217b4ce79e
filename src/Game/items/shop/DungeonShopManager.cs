namespace Game;

/// <summary>The black market of a run. A stock belongs to the room in which it was rolled, and survives a restart there.</summary>
public sealed partial class DungeonShopManager : GameManagerBase<DungeonShopManager>
{
    public const int BaseRefreshOrbCost = 1;
    public const int RemoveMarkActionBaseCost = 100;

    /// <summary>Raised after a purchase with the item and the price that was paid.</summary>
    public readonly EventTriggerPool<ItemSO, int> OnBuyItemAction = new();

    /// <summary>What is used at once when it is bought.</summary>
    public SpecialPoolSO? MarkPoolSO;

    /// <summary>What goes into the bag.</summary>
    public SpecialPoolSO? ItemPoolSO;

    /// <summary>What the land's guardian fears.</summary>
    public SpecialPoolSO SpecialItemPoolSO = new();

    public List<DungeonShopItemModel> ShopPresentList = [];
    public int refreshCount;

    private readonly HashSet<BaseSO> beingSold = [];
    private int shopStockRoomIndex = -1;
    private bool shopOpened;
    private int shopOpenPenaltyRoomIndex = -1;
    private bool shopOpenPenaltyResolved;
    private bool shopOpenPenaltyCharged;

    // 0 until it is rolled; it then stands until a refresh is paid.
    private int pendingRefreshCost;
    private ShopMarkActionDTO? pendingMarkAction;
    private int openDeals;

    /// <summary>Something has been paid or handed over, and its other half is still on the way.</summary>
    public bool IsDealing => openDeals > 0;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static int RoomIndex => Run.GameSaveData.RoomIndex;
    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    /// <summary>
    /// Runs an exchange of which no half may be saved. Deals may overlap: the run is saved when the last one has ended, in whatever way.
    /// </summary>
    public async Task<bool> DealAsync(RunCheckpointReason reason, Func<Task<bool>> exchange)
    {
        openDeals++;
        using IDisposable whole = GameSaveData.KeepWhole();
        try
        {
            return await exchange();
        }
        finally
        {
            openDeals--;
            SaveCheckpoint(reason);
        }
    }

    protected override void OnStart()
    {
        if (GamePlayInfo.CurrentOrNull is not { } run)
            return;

        MarkPoolSO = run.DropItemPoolListSo;
        ItemPoolSO = AddressableResourceLoader<SpecialPoolSO>.Instance.GetResource(nameof(ItemPoolSO));
        AddSpecialItemListToShopList();
        RestoreShopRuntime(run.GameSaveData.ShopRuntime);
    }

    private void SaveCheckpoint(RunCheckpointReason reason)
    {
        if (!IsDealing && !IsDestroyed && GameManager.InstanceOrNull is not { IsRunTerminating: true })
            Run.GameSaveData.SaveRunCheckpoint(reason);
    }
}
