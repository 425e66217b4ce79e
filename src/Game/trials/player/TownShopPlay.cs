/*
 * Makes one sale or purchase a call, and buys only when nothing is left to sell. Both choices rest
 * on WorkshopPlay.Wanted: all wanted recipes together set how much of a material is kept, while
 * the first unlocked one sets what a purchase must leave. If the panel does not find the row for
 * the choice, the tab for it is tapped first and a later call goes on from there.
 */
namespace Game;

/// <summary>Sells the materials that no recipe will need, and buys whatever the shop sells once with the gold that the next recipe leaves.</summary>
public sealed class TownShopPlay : HousePlay
{
    protected override string House => nameof(GoToShopObjectScript);

    protected override string PanelName => TownUIPanels.shopPanel;

    protected override bool IsWorthAVisit => IsOpen<GoToShopObjectScript>() && (ToSell is not null || ToBuy is not null);

    private static SellableItem? ToSell =>
        TownShopManager.Instance.GetSellableItems().Find(material => material.OwnedCount > NeededOf(material.Data.Oid));

    /// <summary>
    /// Each cost must be covered on top of what is saved: a good for 300 with 200 saved needs 500
    /// held.
    /// </summary>
    private static BuyItemData? ToBuy => TownShopManager.Instance.GetAllBuyStatuses()
        .Where(good => good.IsOnSale && !good.StaticData.Repeatable)
        .Select(good => good.StaticData)
        .FirstOrDefault(good => good.Costs.TrueForAll(cost => InventoryLocalService.CountOf(cost.Oid) >= cost.Amount + SavedOf(cost.Oid)));

    protected override bool TryTapInside(AutoPlayer player, BasePanel panel)
    {
        var shop = (TownShopUIPanelCtrl)panel;
        if (ToSell is { Data.Oid: var oid })
        {
            // Everything is sold at once only if no wanted recipe needs the material. With 7 held
            // and 5 needed it goes piece by piece, until ToSell no longer finds a surplus at 5.
            return shop.FindMaterial(oid) is { } row
                ? player.TryTapInList(NeededOf(oid) == 0 ? row.sellAllButton : row.sellOneButton)
                : player.TryTap(TownShopUIPanelCtrl.NameOf(TownShopTab.Sell));
        }
        if (ToBuy is not { } good)
            return false;
        return shop.FindGood(good.Id) is { } shelf
            ? player.TryTapInList(shelf.buyButton)
            : player.TryTap(TownShopUIPanelCtrl.NameOf(TownShopTab.OneTime));
    }

    /// <summary>
    /// Locked recipes count as well, so their materials are kept before they can be crafted.
    /// </summary>
    private static int NeededOf(int oid) => Sum(WorkshopPlay.Wanted, oid);

    /// <summary>
    /// Take(1) relies on the order of Wanted, most wanted first; with no unlocked recipe the sum is
    /// 0 and nothing is held back.
    /// </summary>
    private static int SavedOf(int oid) => Sum(WorkshopPlay.Wanted.Where(recipe => recipe.RuntimeState.IsUnlocked).Take(1), oid);

    private static int Sum(IEnumerable<RecipeStatus> recipes, int oid) =>
        recipes.SelectMany(recipe => recipe.StaticData.Costs).Where(cost => cost.Oid == oid).Sum(cost => cost.Amount);
}
