namespace KelmoroScript.Model;

/// <summary>The dungeon shop in the save.</summary>
public sealed class ShopRuntimeDTO
{
    public int roomIndex;
    public bool shopOpened;
    public bool stockGenerated;
    public int openPenaltyRoomIndex;
    public bool openPenaltyResolved;
    public bool openPenaltyCharged;
    public int refreshCount;
    public int pendingRefreshCost;
    public List<ShopItemDTO> stock = [];
    public ShopMarkActionDTO? pendingMarkAction;
}

/// <summary>One offer of the shop.</summary>
public sealed class ShopItemDTO
{
    public DungeonShopItemType shopItemType;
    public int price;
    public bool available;
    public int itemOid;
    public ItemRarityEnum itemRarity;
    public Buff? buff;
}

/// <summary>A paid change of marks that was open when the run was saved.</summary>
public sealed class ShopMarkActionDTO
{
    public bool active;
    public bool isAdd;
    public int selectCountMax;
    public int cost;
    public RunCheckpointReason checkpointReason;
    public List<MarkEntityDO> marks = [];
}
