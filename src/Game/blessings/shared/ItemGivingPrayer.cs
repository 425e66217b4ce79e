namespace Game;

/// <summary>
/// Gives an item. It is gone once it has acted, so what the bag has no room for becomes crystals; the market sells it only to who
/// has room.
/// </summary>
public abstract class ItemGivingPrayer : BlessingScript
{
    /// <returns>False when it became crystals.</returns>
    protected Task<bool> OweItemAsync(ItemSO item) => Bag.ObtainOrPayAsync(item, GainNormalCrystalAsync, SlotPosition);

    /// <inheritdoc cref="OweItemAsync(ItemSO)"/>
    protected Task<bool> OweItemAsync(int oid) => OweItemAsync(DungeonInventoryManager.NewUsableItem(oid)!);
}
