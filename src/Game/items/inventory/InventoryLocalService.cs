namespace inventoryLocalSystem;

/// <summary>The player's store of items between runs.</summary>
public static class InventoryLocalService
{
    // TODO: comes with the town's store.
    public static void UseItemBatch(IReadOnlyList<SubItem> subItemList) { }
}
