namespace Game;

public enum ShopItemType
{
    Time = 0,
    Mate = 1,
    Upgrade = 2,
}

/// <summary>One offer of a trade manager.</summary>
public sealed class ShopItemModel
{
    public const int Unlimited = -1;

    public required ItemSO shopItem;

    /// <summary>How many can be bought in all.</summary>
    public int maxStock = Unlimited;
    public int unlockLevel;

    /// <summary>What one purchase costs; an item's count is the amount.</summary>
    public List<ItemSO> priceList = [];
    public Dictionary<int, List<ItemSO>> priceListWithTargetLevel = [];
    public List<ItemSO> subsetList = [];
    public ShopItemType type;
    public int duration;
    public int boughtQuantity;
    public int avaliableQuantity;
    public int buyAbleNum;
    public bool reachMaximunLevel;

    /// <summary>Takes the price of this level; above the last level nothing can be bought.</summary>
    public void LoadUpgradePriceList(int currentLevel)
    {
        if (priceListWithTargetLevel.Count > 0 && currentLevel > priceListWithTargetLevel.Keys.Max())
            buyAbleNum = 0;
        else
            priceList = priceListWithTargetLevel.GetValueOrDefault(currentLevel, priceList);
    }
}
