/*
 * Adds its own list and number to the trade base; SubmitBuyItem leaves stock and materials
 * untouched.
 */
namespace Game;

public sealed class ConstructionManager : TradeManagerBase<ConstructionManager>
{
    public List<ShopItemModel> presentConstructItem = [];
    public int spiritLives;

    /// <summary>Only reports that it is over.</summary>
    public void SubmitBuyItem(ShopItemModel shopItem, Action? recall) => recall?.Invoke();
}
