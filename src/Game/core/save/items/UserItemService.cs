/*
 * Adds and takes owned items by turning each request into an array of changes, which Apply carries
 * out as one. Apply works on a staged copy of the owned list: each change is checked against the
 * static item data and against what earlier changes left, and the live list is refilled after the
 * last has passed. A refusal on the way leaves the live list as it was. Afterwards the save is
 * marked for writing and the catalog cards of added items are unlocked. The save has to be loaded
 * first, since the owned list comes from it.
 */
namespace VaskGame.Biz.Feature.Dungeon.Model.Service;

/// <summary>
/// The only place that adds and takes owned items. Each request is carried out whole, or it raises a <see cref="VvgException"/>
/// and changes nothing.
/// </summary>
public static class UserItemService
{
    private const string NotOwned = "当前物品不存在，不可使用";

    /// <returns>The entry's quantity afterwards. An item that does not stack gets one entry of 1, whatever the amount.</returns>
    public static long AddUserItem(int oid, long amount) => Apply([new Change(oid, amount, ItemNumOperType.ADD)]);

    /// <param name="uniqueId">Says which one of a repeatable item.</param>
    /// <returns>What is left in the entry.</returns>
    public static long SubUserItem(int oid, long amount, long uniqueId = 0) =>
        Apply([new Change(oid, amount, ItemNumOperType.SUB, uniqueId)]);

    public static void AddUserItemBatch(IReadOnlyDictionary<int, long>? amounts)
    {
        Ensure.NotNull(amounts, "批量道具增加请求不能为空");
        Apply([.. amounts.Select(item => new Change(item.Key, item.Value, ItemNumOperType.ADD))]);
    }

    /// <summary>
    /// These changes carry no unique id, so one repeatable item among them makes the whole request
    /// fail.
    /// </summary>
    public static void SubUserItemNotRepeatable(IReadOnlyDictionary<int, long> amounts) =>
        Apply([.. amounts.Select(item => new Change(item.Key, item.Value, ItemNumOperType.SUB))]);

    public static void SubUserItemRepeatable(IReadOnlySet<long> uniqueIds) => Apply([.. uniqueIds.Select(id =>
    {
        // A change needs the oid, which is looked up here by unique id; an unknown id is refused
        // before Apply starts.
        UserItemDO? owned = UserItemDataApi.Get(id);
        Ensure.NotNull(owned, NotOwned);
        return new Change(owned.oid, 1, ItemNumOperType.SUB, id);
    })]);

    /// <summary>Takes and gives in one request. Of an item that does not stack, each unit given is an entry of its own.</summary>
    public static void Exchange(IEnumerable<SubItem> taken, IEnumerable<KeyValuePair<int, long>> given) => Apply(
    [
        .. taken.Select(item => new Change(item.Oid, item.Num, ItemNumOperType.SUB, item.ServerId)),
        .. given.SelectMany(item => AdditionsOf(item.Key, item.Value)),
    ]);

    public static void SyncOwnedItemsToCatalog()
    {
        // The oids are copied out first, so an unlock that touched the owned list could not break
        // this loop.
        foreach (int oid in UserItemDataApi.GetUserItemList().Where(item => item.quantity > 0).Select(item => item.oid).Distinct()
            .ToArray())
            TryUnlockCatalogItem(oid);
    }

    /// <summary>Never fails: the item is owned whatever becomes of its card.</summary>
    public static void TryUnlockCatalogItem(int oid)
    {
        try
        {
            // An item without any catalog entry yet gives null here, which also counts as not
            // unlocked.
            if (DataMgr.CatalogEntry.TryGet(oid, out StaticCatalogEntryDO? card)
                && CatalogTypeEnumParser.Parse(card.catalogType) == CatalogTypeEnum.Item
                && UserCatalogDataApi.Get(oid)?.state != CatalogEntryState.Unlocked)
                CatalogService.Unlock(oid);
        }
        catch (Exception failure)
        {
            Log.Warning($"[UserItemService] Catalog sync failed for item {oid}: {failure}");
        }
    }

    /// <summary>
    /// One change adds at most one entry of an unstackable item, so 3 of it become three changes of
    /// 1. An unknown oid or an amount below 1 passes through as a single change, for validation to
    /// refuse.
    /// </summary>
    private static IEnumerable<Change> AdditionsOf(int oid, long amount) =>
        amount > 1 && DataMgr.StaticItem.TryGet(oid, out StaticItemDO? kind) && !kind.stackable
            ? Enumerable.Repeat(new Change(oid, 1, ItemNumOperType.ADD), checked((int)amount))
            : [new Change(oid, amount, ItemNumOperType.ADD)];

    /// <summary>
    /// Returns the quantity left by the last change, or 0 when there are none.
    /// </summary>
    private static long Apply(Change[] changes)
    {
        List<UserItemDO> owned = UserItemDataApi.GetUserItemList();
        List<UserItemDO> staged = [.. owned];
        long quantity = 0;
        foreach (Change change in changes)
            quantity = ValidateUserItemUpdateThrow(staged, change);
        // The list object has to stay the same, because others hold it; only its contents are
        // exchanged.
        owned.Clear();
        owned.AddRange(staged);
        UserItemDataApi.SaveDelay();
        foreach (Change change in changes.Where(change => change.Operation.IsAdd()))
            TryUnlockCatalogItem(change.Oid);
        return quantity;
    }

    // Entries are replaced, never changed, so the owned list stays as it is until all changes have passed.
    private static long ValidateUserItemUpdateThrow(List<UserItemDO> staged, Change change)
    {
        try
        {
            return ValidateUserItemUpdate(staged, change);
        }
        catch (VvgException refusal)
        {
            Log.Error($"[道具更新失败] 需检查背包或静态数据是否合法：OID={change.Oid} x{change.Amount} 类型={change.Operation}");
            Log.Error(refusal.Message);
            throw;
        }
    }

    private static long ValidateUserItemUpdate(List<UserItemDO> staged, Change change)
    {
        // Amounts are positive in both directions, which also keeps the overflow check for stacks
        // from overflowing itself.
        Ensure.That(change.Amount > 0, "道具数量变更请求不合法");
        Ensure.That(DataMgr.StaticItem.TryGet(change.Oid, out StaticItemDO? kind), "道具不存在");
        Ensure.False(kind.repeatable && kind.stackable, "不支持当前道具类型更新");
        return change.Operation.IsSub() ? StageUserItemSub(staged, kind, change) : StageUserItemAdd(staged, kind, change);
    }

    private static long StageUserItemAdd(List<UserItemDO> staged, StaticItemDO kind, Change change)
    {
        // A stack grows in its first entry, so 5 and 3 more give 8; an unstackable item goes
        // straight to a new entry.
        int index = kind.stackable ? staged.FindIndex(item => item.oid == kind.oid) : -1;
        if (index < 0)
        {
            staged.Add(new UserItemDO { guid = ItemIdUtil.NewId(), oid = kind.oid, quantity = kind.stackable ? change.Amount : 1 });
            return staged[^1].quantity;
        }
        // Compared by subtraction, because the sum itself could overflow before it was checked.
        Ensure.That(long.MaxValue - change.Amount >= staged[index].quantity, "道具数量超出可存储范围");
        return SetQuantity(staged, index, staged[index].quantity + change.Amount);
    }

    private static long StageUserItemSub(List<UserItemDO> staged, StaticItemDO kind, Change change)
    {
        Ensure.That(!kind.repeatable || change.UniqueId > 0, "扣减可重复道具必须提供唯一ID");
        // The unique id counts for repeatable items only; others are found by oid, first entry
        // first.
        int index = staged.FindIndex(item => item.oid == kind.oid && (!kind.repeatable || item.guid == change.UniqueId));
        if (kind.stackable)
            Ensure.That(index >= 0 && staged[index].quantity >= change.Amount, "当前物品数量不足，不可使用");
        Ensure.That(index >= 0, NotOwned);
        Ensure.False(staged[index].equipped, "正在装备的道具不可删除");
        return SetQuantity(staged, index, kind.stackable ? staged[index].quantity - change.Amount : 0);
    }

    /// <summary>
    /// An entry that reaches 0 is removed, which shifts the later indexes, so each change has to
    /// look up its index afresh.
    /// </summary>
    private static long SetQuantity(List<UserItemDO> staged, int index, long quantity)
    {
        if (quantity > 0)
            staged[index] = staged[index] with { quantity = quantity };
        else
            staged.RemoveAt(index);
        return quantity;
    }

    private readonly record struct Change(int Oid, long Amount, ItemNumOperType Operation, long UniqueId = 0);
}
