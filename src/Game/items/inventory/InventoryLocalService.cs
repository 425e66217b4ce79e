/*
 * Joins the player's owned entries with their static definitions to build item objects, and passes
 * every change on to UserItemService. Nothing is cached here, so each query reads the store's list
 * again. Both Describe methods do the joining: an entry without a definition is logged and left
 * out, and the rest go on.
 */
namespace inventoryLocalSystem;

/// <summary>The player's store between runs, as item definitions. What the store refuses raises a <see cref="VvgException"/>.</summary>
public static class InventoryLocalService
{
    public static IReadOnlyList<StaticItemDO> QueryAllStaticItem() => DataMgr.StaticItem.All;

    /// <summary>A fresh copy for each owned entry, in the order of the store.</summary>
    public static List<ItemSO> QueryAllItem() => [.. Describe(UserItemDataApi.GetUserItemList())];

    /// <summary>
    /// The entries are picked at the call but described only on enumeration, so looping twice gives
    /// different objects; make a list before changing one.
    /// </summary>
    public static IEnumerable<ItemSO> QueryItem(int oid) => Describe(UserItemDataApi.GetUserItemList().FindAll(owned => owned.oid == oid));

    public static List<ItemSO> queryInventoryPlayerRoom(ItemTypeEnum type) => QueryAllItem().FindAll(item => item.categeryType == type);

    /// <summary>
    /// Sums raw entries, as several can share an oid: stacks of 3 and 2 give 5. Entries without a
    /// definition count too.
    /// </summary>
    public static long CountOf(int oid) => UserItemDataApi.GetUserItemList().Where(owned => owned.oid == oid).Sum(owned => owned.quantity);

    public static void useInventoryItem(ItemSO item, long useNum) => UserItemService.SubUserItem(item.oId, useNum, item.serverId);

    public static void ObtainItemBatch(IReadOnlyDictionary<int, long> numMap) => UserItemService.Exchange([], numMap);

    /// <summary>Takes what a room has consumed: all of it or nothing. Shop orbs never came from the store.</summary>
    public static void UseItemBatch(IReadOnlyList<SubItem> subItemList)
    {
        List<SubItem> used = [.. subItemList.Where(item => item.Oid != ItemSO.ShopOrbOid)];
        // Checked before anything is taken, so one unknown oid stops the whole batch. This case is
        // only logged; the caller gets no exception.
        if (used.Find(item => !DataMgr.StaticItem.TryGet(item.Oid, out _)) is { } unknown)
            Log.Error($"[InventoryLocalService] Item {unknown.Oid} is not in the static item list; nothing is taken");
        else if (used.Count > 0)
            UserItemService.Exchange(used, []);
    }

    public static void UseItemBatchNotRepeatable(IReadOnlyDictionary<int, long> numMap) => UserItemService.SubUserItemNotRepeatable(numMap);

    public static void UseItemBatchRepeatable(IReadOnlySet<long> uniqueIdSet) => UserItemService.SubUserItemRepeatable(uniqueIdSet);

    /// <summary>
    /// OfType drops the nulls that stand for entries without a definition.
    /// </summary>
    private static IEnumerable<ItemSO> Describe(List<UserItemDO> entries) => entries.Select(Describe).OfType<ItemSO>();

    private static ItemSO? Describe(UserItemDO owned)
    {
        if (!DataMgr.StaticItem.TryGet(owned.oid, out StaticItemDO? kind))
        {
            Log.Error($"[InventoryLocalService] Owned item {owned.oid} is missing from the static item list");
            return null;
        }
        // A quantity above int.MaxValue is capped there instead of wrapping to a negative count.
        return InventoryService.ParseToItemSO(
            owned.oid, kind.valid, int.CreateSaturating(owned.quantity), owned.equipped, owned.guid, owned.itemLevel, kind.maxLevel,
            kind.levelable, kind.oid);
    }
}
