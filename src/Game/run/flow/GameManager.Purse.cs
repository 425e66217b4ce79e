namespace KelmoroScript.SceneSystem;

/// <summary>The run's gold, its materials and what it will bring home.</summary>
public sealed partial class GameManager
{
    public static void UpdateItemMap(Dictionary<int, Item> itemMap, Item newItem)
    {
        if (itemMap.TryGetValue(newItem.itemId, out Item? held))
            held.num += newItem.num;
        else
            itemMap[newItem.itemId] = new Item { itemId = newItem.itemId, name = newItem.name, oid = newItem.oid, num = newItem.num };
    }

    /// <summary>What the run would bring home now: the gold first, then what has dropped.</summary>
    public static List<Item> GetObtainedItems() =>
        Run.GoldCount > 0 ? [CreateGoldSettlementItem(), .. Run.GameSaveData.DropItems] : [.. Run.GameSaveData.DropItems];

    public void ObtainGold(int goldCount) => Run.GoldCount += goldCount;

    /// <summary>Takes what there is, if that is less.</summary>
    public void ConsumeGold(int goldCount) => Run.GoldCount = Math.Max(0, Run.GoldCount - goldCount);

    public void ObtainSpecialMaterial(int oid, int num)
    {
        if (Run.DungeonInventoryMaterials.Find(material => material.oid == oid) is { } held)
        {
            held.num += num;
            return;
        }

        string name = AddressableResourceLoader<ItemSO>.Instance.GetResource(oid)?.ObjectName ?? "";
        Run.DungeonInventoryMaterials.Add(new Item { oid = oid, num = num, name = name });
    }

    /// <summary>Records a drop that the settlement will hand over.</summary>
    public void ObtainItem(Item item) => Run.GameSaveData.AddDropItem(item);

    public List<Item> GetDropItems() => Run.GameSaveData.DropItems;

    private static Item CreateGoldSettlementItem() =>
        new() { itemId = 2, name = "Gold", oid = Currencies.GoldOid, num = Run.GoldCount, rarity = 1 };
}
