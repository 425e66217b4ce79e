namespace Game;

/// <summary>Between the records of what is owned and the definitions of the items.</summary>
public sealed partial class InventoryService
{
    /// <summary>A copy of an item's definition, held in the given way; null, with an error in the log, for an unknown item.</summary>
    public static ItemSO? ParseToItemSO(
        int oid, bool useable, int count, bool isEquipped = false, long serverId = 0, int itemLevel = 0, int maxLevel = 0,
        bool isLevelable = false, int itemId = 0)
    {
        if (AddressableResourceLoader<ItemSO>.Instance.GetResource(oid) is not { } item)
        {
            Log.Error($"Failed to load ItemSO with expected ID: {oid}");
            return null;
        }

        item.useable = useable;
        item.collapseNum = count;
        item.isEquipped = isEquipped;
        item.serverId = serverId;
        item.itemLevel = itemLevel;
        item.maxLevel = maxLevel;
        item.isLevelable = isLevelable;
        item.itemId = itemId;
        return item;
    }
}
