namespace Game;

/// <summary>What the player owns between runs, as the town sees it.</summary>
public sealed class InventoryManager : Component
{
    // TODO: the town's inventory. Until it stands no scene has one, and nothing is granted or used through it.
    public void ObtainSpecialItemIfNotOwned(int oid, long count, Action<bool>? onComplete = null) => onComplete?.Invoke(false);

    public ItemSO? findItemInMaterialByOid(int oid) => null;

    public void useInventoryItem(ItemSO item, int count, Action<bool> onComplete) => onComplete(false);
}
