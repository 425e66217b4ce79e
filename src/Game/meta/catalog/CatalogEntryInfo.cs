/*
 * Carries the texts, rarity and picture of one card, either copied from a definition or blank for
 * CatalogInfoLoader to complete. The public constructors for definitions share a private one that
 * copies the common fields and sets the rarity to Common, after which items and blessings put in
 * their own. The fields are writable because the loader fills gaps and sets or clears the picture
 * later.
 */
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

    public CatalogEntryInfo(int oid, CatalogTypeEnum catalogType, string name, string description, ItemRarityEnum rarity, Sprite? image)
        : this()
    {
        this.oid = oid;
        this.catalogType = catalogType;
        this.name = name;
        this.description = description;
        this.rarity = rarity;
        this.image = image;
    }

    public CatalogEntryInfo(ItemSO item) : this(item, CatalogTypeEnum.Item) => rarity = item.itemRarity;

    public CatalogEntryInfo(EnemyInfoSO enemy) : this(enemy, CatalogTypeEnum.Monster) { }

    public CatalogEntryInfo(RogueBuffBase blessing) : this(blessing, CatalogTypeEnum.Blessing)
    {
        rarity = blessing.buffRarity.ConvertExplicit();
        try
        {
            // Null, an empty text or an exception leaves the description that was copied from the
            // definition.
            description = blessing.rogueLogic.GetDescription() is { Length: > 0 } effect ? effect : description;
        }
        catch (Exception failure)
        {
            Log.Warning($"[CatalogEntryInfo] Blessing {oid} can't describe itself outside a run: {failure.Message}");
        }
    }

    private CatalogEntryInfo(BaseSO definition, CatalogTypeEnum type)
        : this(definition.oId, type, definition.ObjectName, definition.description, ItemRarityEnum.Common, definition.imageUI)
    {
    }
}
