namespace DungeonInventorySystem;

/// <summary>The items that a random gift is drawn from.</summary>
public static class ConsumableOids
{
    /// <summary>Left out of a gift when the giver asks for it.</summary>
    public static readonly IReadOnlySet<int> SpecialMechanicConsumableOids = new HashSet<int> { ItemSO.ShopOrbOid };

    /// <summary>A god who was left out at the hatch never answers their sigil, and no mark is overloaded before its recipe.</summary>
    public static bool IsOfUseInRun(ItemSO item) => item.onUseEffect switch
    {
        ChoiceSigil sigil => GamePlayInfo.Current.GameSaveData.SelectedBuffTypes.Contains(sigil.God),
        EmpowerBall => AlchemyWorkshopManager.IsCompleted(MarkDeckService.OverloadRecipe),
        _ => true,
    };

    /// <summary>A new list of what is of use in this run, in the order of the rarities.</summary>
    public static List<int> Of(IEnumerable<ItemRarityEnum> rarities)
    {
        List<ItemSO> gifts = AddressableResourceLoader<SpecialPoolSO>.Instance.GetResource("GiftPool")!.items.FindAll(IsOfUseInRun);
        return [.. rarities.SelectMany(rarity => gifts.Where(item => item.itemRarity == rarity)).Select(item => item.oId)];
    }
}
