/*
 * Fills the stall and keeps the pools it draws from. GenerateShopStock binds the shop to the room,
 * draws a kind for each place, collects the offers, prices them together and only then replaces
 * ShopPresentList. Marks and ordinary items share PickFrom, with rarities weighted by GetRarity.
 * Special items come from SpecialItemPoolSO, which must be filled beforehand, as by
 * AddSpecialItemListToShopList, or none appear.
 */
namespace Game;

// What lies on the shelves.
public sealed partial class DungeonShopManager
{
    /// <summary>How many goods the stall can show.</summary>
    public const int StallPlaces = 6;

    /// <summary>
    /// Shares of one draw per place: below 40 is a blessing, 40 to 59 a mark, 60 and above an item.
    /// The special chance is a separate draw for the whole stall.
    /// </summary>
    private const int BlessChancePercent = 40;
    private const int MarkChancePercent = 20;
    private const int SpecialItemChancePercent = 10;

    /// <summary>
    /// A restored shop may hold a pending removal and no goods; it counts as unstocked, and
    /// stocking it in the same room keeps that removal.
    /// </summary>
    public bool HasShopStockForCurrentRoom() => shopOpened && shopStockRoomIndex == RoomIndex && ShopPresentList.Count > 0;

    public void GenerateShopStock()
    {
        BindToCurrentRoom();
        int[] draws = [.. Enumerable.Range(0, Math.Clamp(Run.ShopItemNum, 0, StallPlaces)).Select(_ => Chance.Rules.Range(0, 100))];
        // Draws of 12, 35, 47, 58, 71 and 90 make two blessings and two items; the two left over
        // are marks.
        int blessings = draws.Count(draw => draw < BlessChancePercent);
        int items = draws.Count(draw => draw >= BlessChancePercent + MarkChancePercent);
        List<DungeonShopItemModel> goods =
            [.. getBuffItem(blessings), .. getMarkItem(draws.Length - blessings - items), .. getShopItem(items)];
        List<DungeonShopItemModel> special = getSpecialItem(Chance.Rules.Range(0, 100) < SpecialItemChancePercent ? 1 : 0);
        // A special item takes the last place: of six goods the sixth is dropped, while four goods
        // all stay and make five offers.
        List<DungeonShopItemModel> stock = [.. goods.Take(StallPlaces - special.Count), .. special];
        RecalculateOpenShopPrices(stock);
        ShopPresentList = stock;
    }

    public List<DungeonShopItemModel> getBuffItem(int count)
    {
        List<DungeonShopItemModel> offers = [];
        if (count < 1)
            return offers;

        foreach (RogueBuffBase buff in
            GameManager.Instance.GetToSelectBuffObjectRandom(BuffType.DEFAULT, BuffLogicType.DefaultBuff, RogueBuffRarity.Default, count))
        {
            // A blocked blessing is not drawn again, so the stall may show fewer offers than
            // places.
            if (IsBlockedDuplicateShopBuff(buff))
                Log.Warning($"[DungeonShopManager] Skip shop buff slot: oid {buff.oId} is null or already owned.");
            else
                offers.Add(DungeonShopItemModel.Of(buff));
        }

        return offers;
    }

    public List<DungeonShopItemModel> getMarkItem(int count)
    {
        if (MarkPoolSO is not { items: [_, ..] pool })
        {
            if (count > 0)
                Log.Error("[DungeonShopManager] MarkPoolSO is empty. Skip generating mark item.");
            return [];
        }

        return PickFrom(pool, count, RollRarity).ConvertAll(item => DungeonShopItemModel.Of(item, DungeonShopItemType.ITEM_ONUSE));

        ItemRarityEnum RollRarity()
        {
            ItemRarityEnum rarity = GetRarity();
            // Only warns; the fallback itself happens in PickFrom, which gets the same rarity.
            if (!pool.Exists(item => item.itemRarity == rarity))
                Log.Warning($"[DungeonShopManager] No mark items found for rarity {rarity}. Falling back to full mark pool.");
            return rarity;
        }
    }

    public List<DungeonShopItemModel> getShopItem(int count) =>
        GenerateShopItems(null, count).ConvertAll(item => DungeonShopItemModel.Of(item));

    /// <summary>
    /// Each pick is independent, so a count above 1 can bring the same item twice.
    /// </summary>
    public List<DungeonShopItemModel> getSpecialItem(int count) => SpecialItemPoolSO.items is [_, ..] pool
        ? [.. Enumerable.Range(0, count).Select(_ => DungeonShopItemModel.Of(Chance.Rules.Pick(pool)))]
        : [];

    /// <param name="rarity">Rolled for each item when absent.</param>
    public List<ItemSO> GenerateShopItems(ItemRarityEnum? rarity, int count) =>
        ItemPoolSO?.items.FindAll(ConsumableOids.IsOfUseInRun) is [_, ..] pool ? PickFrom(pool, count, () => rarity ?? GetRarity()) : [];

    /// <summary>
    /// Null when the pool holds nothing of use in a run.
    /// </summary>
    public ItemSO? GetRandomNormalShopItem(ItemRarityEnum? rarity = null) => GenerateShopItems(rarity, 1).FirstOrDefault();

    public static ItemRarityEnum GetRarity()
    {
        Dictionary<ItemRarityEnum, int> weights = Run.CurrentGameData.ItemRarityBasicProbability;
        // Starts at the sum and moves down by each weight, from Legendary on. With only Common 70
        // and Legendary 30, the Legendary band starts at 70: a draw of 85 is Legendary, one of 40
        // falls through to Common. A rarity without a weight counts as 0.
        int bandStart = weights.Values.Sum();
        int draw = Chance.Rules.Range(0, bandStart);
        for (ItemRarityEnum rarity = ItemRarityEnum.Legendary; rarity > ItemRarityEnum.Common; rarity--)
        {
            bandStart -= weights.GetValueOrDefault(rarity);
            if (draw >= bandStart)
                return rarity;
        }

        return ItemRarityEnum.Common;
    }

    /// <summary>Fills the special pool anew for the guardian of the land.</summary>
    public void AddSpecialItemListToShopList()
    {
        // Clearing first keeps the last guardian's items from staying on offer.
        ClearSpecialItemShopList();
        foreach (int oid in Guardians.FearedItemsOf(Run.CurrentLocationBossOid))
            AddSpecialItemToShopList(AddressableResourceLoader<ItemSO>.Instance.GetResource(oid));
    }

    public void ClearSpecialItemShopList() => SpecialItemPoolSO.items.Clear();

    public void AddSpecialItemToShopList(ItemSO? item)
    {
        // Null is ignored, and an oId already in the pool is not added again, which would raise
        // its odds.
        if (item is not null && !SpecialItemPoolSO.items.Exists(known => known.oId == item.oId))
            SpecialItemPoolSO.items.Add(item);
    }

    public void RemoveSpecialItemFromShopList(ItemSO item) => SpecialItemPoolSO.items.RemoveAll(known => known.oId == item.oId);

    /// <summary>Items of the wanted rarity where there are any, and none twice while that rarity has others.</summary>
    private static List<ItemSO> PickFrom(List<ItemSO> pool, int count, Func<ItemRarityEnum> nextRarity)
    {
        // The pool must not be empty; both callers check that before they come here.
        List<ItemSO> picked = [];
        while (picked.Count < count)
        {
            ItemRarityEnum rarity = nextRarity();
            List<ItemSO> ofRarity = Narrow(pool, item => item.itemRarity == rarity);
            // Duplicates are avoided only within the rarity: if it has one item and is rolled
            // three times, that item is picked three times.
            picked.Add(Chance.Rules.Pick(Narrow(ofRarity, item => !picked.Exists(other => other.oId == item.oId))));
        }

        return picked;

        // Returns the list it was given when nothing matches, so a filter can't empty the choice.
        static List<ItemSO> Narrow(List<ItemSO> items, Predicate<ItemSO> wanted) => items.FindAll(wanted) is [_, ..] left ? left : items;
    }

    /// <summary>In a new room nothing is left of the last one's dealings.</summary>
    private void BindToCurrentRoom()
    {
        shopOpened = true;
        // In the same room a refresh keeps the refresh count and any pending removal.
        if (shopStockRoomIndex == RoomIndex)
            return;

        shopStockRoomIndex = RoomIndex;
        ShopPresentList = [];
        refreshCount = 0;
        pendingRefreshCost = 0;
        // SavePendingRemoveMarkAction sets its new action after this call; set earlier, it would
        // be wiped here in a new room.
        pendingMarkAction = null;
    }
}
