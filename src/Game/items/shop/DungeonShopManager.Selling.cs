/*
 * Trades the player's blessings, items and action points for crystals. SellBuff and
 * SellInventoryItem check that the goods can be sold, settle the price and pass a hand-over step
 * to SellAsync, which runs it before paying. SellAsync keeps the goods in beingSold meanwhile, so
 * a second sale of the same object is refused. ExchangeEnergyAsync calls DealAsync directly and
 * undoes its own cost when the gain fails.
 */
namespace Game;

// The player sells blessings, items and energy.
public sealed partial class DungeonShopManager
{
    public static List<DungeonShopItemModel> getSellList() =>
    [
        .. Run.SelectedDivineBuffDict.Values.Concat(Run.SelectedGraceBuffDict.Values)
            .Select(buff => DungeonShopItemModel.Of(buff, GetSellPriceForBuff(buff))),
        .. Run.DungeonInventoryConsumables.Where(IsSellableItem)
            .Select(item => DungeonShopItemModel.Of(item, price: GetSellPriceForItem(item))),
    ];

    /// <summary>
    /// Passes the listed price on as the override, so the player gets what the list showed even if
    /// the value has moved since. Offers of other types are refused.
    /// </summary>
    public Task<bool> sellItem(DungeonShopItemModel offer) => offer.shopItemType switch
    {
        DungeonShopItemType.BUFF => SellBuff(offer.buff, offer.price),
        DungeonShopItemType.ITEM => SellInventoryItem(offer.item, offer.price),
        _ => Task.FromResult(false),
    };

    /// <param name="overridePrice">Negative for the blessing's own.</param>
    /// <param name="onCurrencyApplied">Told what the blessings have made of the price.</param>
    public Task<bool> SellBuff(RogueBuffBase? buff, int overridePrice = -1, Action<int>? onCurrencyApplied = null)
    {
        if (buff is null || !IsOwnedBuff(buff))
            return Task.FromResult(false);

        // Zero is a valid override and sells for nothing; only a negative one falls back to the
        // blessing's own price.
        int price = overridePrice >= 0 ? overridePrice : GetSellPriceForBuff(buff);
        return SellAsync(buff, price, onCurrencyApplied, async () =>
        {
            // Must run before the removal, since the event reports the crystals and the blessing
            // counts from before the sale.
            TrackSale(buff, price);
            await RogueManager.Instance.removeRogueBuff(buff);
            return true;
        });
    }

    /// <inheritdoc cref="SellBuff"/>
    public Task<bool> SellInventoryItem(ItemSO? item, int overridePrice = -1, Action<int>? onCurrencyApplied = null)
    {
        // The list may be out of date by now, so charges and presence in the bag are checked
        // again.
        if (item is null || !IsSellableItem(item) || !Run.DungeonInventoryConsumables.Contains(item))
            return Task.FromResult(false);

        int price = overridePrice >= 0 ? overridePrice : GetSellPriceForItem(item);
        // No checkpoint from the bag here: it would hold a run in which the item is gone and the
        // crystals have not arrived.
        return SellAsync(item, price, onCurrencyApplied, () => Bag.AbandonItem(item, saveCheckpoint: false));
    }

    /// <summary>The energy comes back when the gain fails before any crystal has arrived.</summary>
    /// <param name="from">What the crystals fly from.</param>
    public async Task<bool> ExchangeEnergyAsync(int energy, int crystals, SceneObject? from = null)
    {
        PlayerStatusController player = PlayerStatusController.Instance;
        return player.actionPoint >= energy && await DealAsync(RunCheckpointReason.ShopSpecialAction, async () =>
        {
            await Guard.RunAsync(() => player.ModifyActionPoint(-energy));
            // The baseline that tells whether any crystals arrived, should the gain fail midway.
            int before = Run.CrystalCount;
            // Either sign of success keeps the energy spent. From 40 crystals, a gain that fails
            // after 30 have arrived leaves 70, so nothing is given back; a failure that leaves 40
            // returns the energy.
            if (await Guard.RunAsync(() => CrystalGainPresenter.GainNormalFromUiAsync(crystals, from)) || Run.CrystalCount > before)
                return true;

            await player.ModifyActionPoint(energy);
            return false;
        });
    }

    private static void TrackSale(RogueBuffBase buff, int price) => Telemetry.TrackDescribed("buff_sold", () => new()
    {
        ["sold_oid"] = buff.oId,
        ["sold_instance_id"] = buff.InstanceId,
        ["sold_name"] = buff.ObjectName,
        ["sold_rarity"] = buff.buffRarity.ToString(),
        ["sold_type"] = buff.rogueType.ToString(),
        ["sold_logic_type"] = buff.rogueLogicType.ToString(),
        ["sell_price"] = price,
        ["crystal_before"] = Run.CrystalCount,
        ["owned_grace_count_before"] = Run.SelectedGraceBuffDict.Count,
        ["owned_divine_count_before"] = Run.SelectedDivineBuffDict.Count,
    });

    private async Task<bool> SellAsync(BaseSO goods, int price, Action<int>? onPaid, Func<Task<bool>> handOver)
    {
        // Add returns false while the same goods are still being sold, which stops a double click
        // from paying twice.
        if (!beingSold.Add(goods))
            return false;

        try
        {
            return await DealAsync(RunCheckpointReason.ShopSold, async () =>
            {
                // A hand-over that is refused ends the deal before any crystals are paid.
                if (!await handOver())
                    return false;

                await Bag.obtainCrystal(price, onPaid, new CrystalGainContext(CrystalGainSourceKind.Ui));
                return true;
            });
        }
        finally
        {
            // Released on failure and exception too; otherwise the goods could not be sold again.
            beingSold.Remove(goods);
        }
    }
}
