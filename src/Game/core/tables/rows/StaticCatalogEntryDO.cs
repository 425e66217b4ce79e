namespace Persistence.TableDataObject;

/// <summary>A card of the collection.</summary>
public sealed class StaticCatalogEntryDO
{
    public int oid;
    public string? catalogType;

    /// <summary>Below 0: that of the definition.</summary>
    public int rarity;
    public string? name;
    public string? description;
    public string? image;
    public bool initiallyVisible;
}
