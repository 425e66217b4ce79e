/*
 * Makes the shop's deals from the town tables, the save and the inventory, and keeps no stock of
 * its own: a status is built anew on request and reads its flags from the save. Buying and selling
 * both go through one TryPay call that names the price and what is given for it. Newly met unlock
 * conditions take effect when CheckUnlockConditions runs, which the panel does as it opens.
 */
namespace Game;

/// <summary>The town's shop: it sells goods for the town's money and buys materials for gold.</summary>
public sealed class TownShopManager : GameManagerBase<TownShopManager>
{
    public const int RefreshKillThreshold = 5;

    /// <summary>For developers: see <see cref="SetKillCountFromInspector"/>.</summary>
    public int inspectorKillCount;

    /// <summary>The goods of the day, which come back after a run.</summary>
    public static IReadOnlyList<string> LimitedRefreshIds { get; } = ["720004", "720005", "720006"];

    /// <summary>
    /// Puts the limited goods back on sale after a run of at least 5 kills; 4 change nothing. It
    /// writes straight to the save, so it needs no manager instance, and it leaves the unlock flags
    /// alone.
    /// </summary>
    public static void RefreshLimitedStockOnDungeonExit(int runKillCount)
    {
        if (runKillCount < RefreshKillThreshold)
            return;
        foreach (string id in LimitedRefreshIds)
            new BuyItemState(id).IsPurchased = false;
        Log.Info($"[TownShop] 限购 stock refreshed (run kills {runKillCount}).");
    }

    public List<BuyItemStatus> GetAllBuyStatuses() =>
        [.. TownTables.Current.Goods.Values.OrderBy(good => good.DisplayOrder).Select(StatusOf)];

    public BuyItemStatus? GetBuyStatus(string id) =>
        TownTables.Current.Goods.TryGetValue(id, out BuyItemData? good) ? StatusOf(good) : null;

    /// <summary>Looks at each line of the price by itself, where the payment adds up the lines of one item.</summary>
    public bool CanAfford(string id) => GetBuyStatus(id) is { IsOnSale: true } status
        && status.StaticData.Costs.TrueForAll(cost => cost.IsHeld);

    /// <summary>
    /// The payment stands last in the condition because it has effects: an unknown, locked or
    /// already bought good is turned away before anything is spent.
    /// </summary>
    public bool TryPurchase(string id)
    {
        if (GetBuyStatus(id) is not (var good, var state) { IsOnSale: true }
            || !InventoryManager.Ensure().TryPay(good.Costs, good.ProductOid, good.ProductAmount))
            return false;
        // Stored after the payment, so that a second request for a one-time good fails at
        // IsOnSale. A repeatable good stores false and stays on sale.
        state.IsPurchased = !good.Repeatable;
        Log.Info($"[TownShop] Purchased {good.Name}");
        AchievementTrigger.OnTownShopPurchased();
        return true;
    }

    public List<SellableItem> GetSellableItems() =>
    [
        .. TownTables.Current.Sellables.Values.Select(material => new SellableItem(material, Held(material.Oid)))
            .Where(offer => offer is { OwnedCount: > 0, Data.SellPrice: > 0 }),
    ];

    /// <returns>The gold gained; 0 when nothing was sold.</returns>
    public int TrySell(int oid) => Sell(oid, 1);

    /// <inheritdoc cref="TrySell"/>
    public int TrySellAll(int oid) => Sell(oid, Held(oid));

    public void CheckUnlockConditions()
    {
        foreach ((BuyItemData good, BuyItemState state) in GetAllBuyStatuses())
        {
            // A good without conditions does not match the pattern and stays locked. One that
            // starts unlocked needs no flag, since a missing one already reads as true.
            if (state.IsUnlocked || good is not { StartUnlocked: false, UnlockConditions.AreMet: true })
                continue;
            state.IsUnlocked = true;
            Log.Info($"[TownShop] {good.Id} ({good.Name}) unlocked!");
        }
        // True as soon as one limited good is unlocked, whether or not it has been bought.
        NarrativeDataBlackboard.Instance.Set(
            NarrativeRunContext.RestocksKey, LimitedRefreshIds.Any(id => GetBuyStatus(id) is { RuntimeState.IsUnlocked: true }));
    }

    /// <summary>For developers.</summary>
    public void SetKillCountFromInspector()
    {
        UnlockConditions.TotalKillCount = inspectorKillCount;
        Log.Info($"[TownShop] Kill count set to {inspectorKillCount}");
        CheckUnlockConditions();
    }

    /// <summary>For developers.</summary>
    public void UnlockAllItems()
    {
        GetAllBuyStatuses().ForEach(status => status.RuntimeState.IsUnlocked = true);
        Log.Info("[TownShop] All items unlocked.");
    }

    /// <summary>For developers.</summary>
    public void ResetAllItems()
    {
        foreach ((BuyItemData good, BuyItemState state) in GetAllBuyStatuses())
        {
            state.IsUnlocked = good.StartUnlocked;
            state.IsPurchased = false;
        }
        Log.Info("[TownShop] All items reset.");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (TownTables.Current is { Goods.Count: 0, Sellables.Count: 0 })
            Log.Warning("[TownShop] No townShop config found.");
    }

    private static BuyItemStatus StatusOf(BuyItemData good) => new(good, new BuyItemState(good.Id, good.StartUnlocked));

    /// <summary>
    /// A count beyond the range of int becomes int.MaxValue instead of wrapping to a negative
    /// number.
    /// </summary>
    private static int Held(int oid) => int.CreateSaturating(InventoryLocalService.CountOf(oid));

    private static int Sell(int oid, int count)
    {
        if (!TownTables.Current.Sellables.TryGetValue(oid, out SellItemData? material))
            return 0;
        // Multiplied as long: 3 pieces at 1,000,000,000 make 3,000,000,000, which would overflow
        // an int. Such a total is refused below, as is 0, which comes from a count or a price of
        // 0.
        long gold = (long)count * material.SellPrice;
        if (gold is < 1 or > int.MaxValue || !InventoryManager.Ensure().TryPay([new CostItem(oid, count)], Currencies.GoldOid, gold))
            return 0;
        Log.Info($"[TownShop] Sold {count}x {material.Name} for {gold} gold");
        return (int)gold;
    }
}
