namespace Game;

/// <summary>An item.</summary>
public class ItemSO : BaseSO
{
    // TODO: the remaining fields and operations come with the definitions of the items.
    public List<ItemTagBasic> tags = [];
    public ItemRarityEnum itemRarity;

    /// <summary>How many are held; for a consumable, its charges.</summary>
    public int collapseNum;
    public int maxNum = 9999;

    /// <summary>Runs when the item is used up or thrown away.</summary>
    public Action? RemoveAction;

    /// <summary>Runs at every use.</summary>
    public Action? OnUseAction;
}
