namespace Game;

/// <summary>Keeps what the cards of the collection show.</summary>
public static class CatalogInfoLoader
{
    private static readonly GameLocal<Dictionary<int, CatalogEntryInfo>> cache = new(() => []);

    // TODO: the cards' pictures, and the texts that their definitions hold, come with the collection's screen.
    public static Task InitializeCatalogEntries(bool preloadSprites)
    {
        cache.Value = DataMgr.CatalogEntry.All.ToDictionary(row => row.oid, row => new CatalogEntryInfo
        {
            oid = row.oid, catalogType = CatalogTypeEnumParser.Parse(row.catalogType), name = row.name ?? "", description = row.description ?? "",
            rarity = (ItemRarityEnum)Math.Clamp(row.rarity, 0, (int)ItemRarityEnum.Legendary),
        });
        return Task.CompletedTask;
    }

    public static CatalogEntryInfo? GetCatalogEntryInfo(int oid) => cache.Value.GetValueOrDefault(oid);

    public static void ReleaseLoadedSpriteHandles() { }
}
