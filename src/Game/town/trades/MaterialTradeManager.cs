namespace Game;

/// <summary>A trade for materials, whose table lists first what can be bought.</summary>
public abstract class MaterialTradeManager<T> : TradeManagerBase<T> where T : MaterialTradeManager<T>
{
    public async Task InitialManager()
    {
        await queryShopItem();
        refreshShopBuyCount();
    }

    public void OpenTableSync()
    {
        refreshShopBuyCount();
        shopItemModels = [.. shopItemModels.OrderByDescending(offer => offer.buyAbleNum > 0).ThenByDescending(offer => offer.shopItem.oId)];
    }
}
