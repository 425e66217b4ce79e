namespace Game;

/// <summary>What a card of the collection shows.</summary>
public sealed class CatalogEntryInfo()
{
    public int oid;
    public CatalogTypeEnum catalogType;
    public string name = "";
    public string description = "";
    public ItemRarityEnum rarity;
    public Sprite? image;

    public CatalogEntryInfo(ItemSO item) : this(item, CatalogTypeEnum.Item) => rarity = item.itemRarity;

    private CatalogEntryInfo(BaseSO definition, CatalogTypeEnum type) : this() =>
        (oid, catalogType, name, description, image) = (definition.oId, type, definition.ObjectName, definition.description, definition.imageUI);
}
