namespace DungeonInventorySystem;

/// <summary>The items that a random gift is drawn from.</summary>
public static class ConsumableOids
{
    /// <summary>Left out of a gift when the giver asks for it.</summary>
    public static readonly IReadOnlySet<int> SpecialMechanicConsumableOids = new HashSet<int> { ItemSO.ShopOrbOid };

    /// <summary>A new list, in the order of the rarities.</summary>
    public static List<int> Of(IEnumerable<ItemRarityEnum> rarities)
    {
        List<ItemSO> gifts = AddressableResourceLoader<SpecialPoolSO>.Instance.GetResource("GiftPool")!.items;
        return [.. rarities.SelectMany(rarity => gifts.Where(item => item.itemRarity == rarity)).Select(item => item.oId)];
    }
}
