namespace DungeonInventorySystem;

/// <summary>The items that a random gift is drawn from.</summary>
public static class ConsumableOids
{
    /// <summary>Left out of a gift when the giver asks for it.</summary>
    public static readonly IReadOnlySet<int> SpecialMechanicConsumableOids = new HashSet<int> { ItemSO.ShopOrbOid };

    /// <summary>A new list, in the order of the rarities.</summary>
    public static List<int> Of(IEnumerable<ItemRarityEnum> rarities) => [.. rarities.SelectMany(Of)];

    private static int[] Of(ItemRarityEnum rarity) => rarity switch
    {
        ItemRarityEnum.Common => [210000, 210002, 210006, 210007, 210008],
        ItemRarityEnum.Good => [210003, 210010, 210011, 210012, 210031],
        ItemRarityEnum.Rare => [210004, 210009, 210013, 210014, 210015, 210019, 210020],
        ItemRarityEnum.Epic => [210016, 210017, 210018, 210021, 210022, 210023, 210024, 210025, 210026, 210027, 210028, 210029, 210030],
        ItemRarityEnum.Legendary => [210001, 210005],
        _ => [],
    };
}
