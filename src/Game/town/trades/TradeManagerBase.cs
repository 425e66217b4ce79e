namespace Game;

/// <summary>A place that trades for materials or for time. Nothing supplies offers yet, so the town has no such place.</summary>
public abstract class TradeManagerBase<T> : GameManagerBase<T> where T : TradeManagerBase<T>
{
    public List<ShopItemModel> shopItemModels = [];
    public List<ShopItemModel> upgradeItemModels = [];
    public List<TimeTradeItem> timeTradeList = [];
    public bool shouldRefreshBuyCount = true;

    public static int CalculateAvailableQuantity(int maxStock, int boughtQuantity) =>
        maxStock == ShopItemModel.Unlimited ? ShopItemModel.Unlimited : maxStock - boughtQuantity;

    /// <summary>As many as are left and the player's materials pay for; 0 for an offer without a limit, which is not counted.</summary>
    public static int CalculateBuyableNumber(List<ItemSO> priceList, int maxStock, int availableQuantity) =>
        maxStock == ShopItemModel.Unlimited
            ? 0
            : (int)priceList.Where(price => price.collapseNum > 0)
                .Select(price => InventoryLocalService.CountOf(price.oId) / price.collapseNum)
                .Append(Math.Max(0, availableQuantity)).Min();

    public Task queryShopItem()
    {
        shopItemModels.Clear();
        return Task.CompletedTask;
    }

    /// <summary>Counts once; later calls do nothing.</summary>
    public void refreshShopBuyCount()
    {
        if (!shouldRefreshBuyCount)
            return;
        shouldRefreshBuyCount = false;
        foreach (ShopItemModel offer in shopItemModels)
        {
            offer.avaliableQuantity = CalculateAvailableQuantity(offer.maxStock, offer.boughtQuantity);
            offer.buyAbleNum = CalculateBuyableNumber(offer.priceList, offer.maxStock, offer.avaliableQuantity);
        }
    }
}
