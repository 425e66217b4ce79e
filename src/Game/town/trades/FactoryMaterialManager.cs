namespace Game;

public sealed class FactoryMaterialManager : MaterialTradeManager<FactoryMaterialManager>
{
    /// <summary>Only reports that it is over.</summary>
    public void SubmitCraftOperation(ShopItemModel shopItem, int craftNum, Action? recall) => recall?.Invoke();
}
