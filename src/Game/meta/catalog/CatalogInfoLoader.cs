/*
 * Keeps two maps by oid: what the cards show, and the handles of the pictures loaded here.
 * LoadCatalogEntries fills the first from the rows alone and can load the pictures along with it.
 * BuildEntryInfo replaces an entry by a fuller one, which Describe makes from the definition and
 * Complete rounds off from the row. Hold keeps one handle for an oid until
 * ReleaseLoadedSpriteHandles gives it back.
 */
namespace Game;

/// <summary>Makes and keeps what the cards of the collection show, and holds the pictures that it loads for them.</summary>
public static class CatalogInfoLoader
{
    private static readonly GameLocal<Dictionary<int, CatalogEntryInfo>> cache = new(() => []);
    private static readonly GameLocal<Dictionary<int, AssetHandle<Sprite>>> spriteHandles = new(() => []);

    public static Task InitializeCatalogEntries(bool preloadSprites) => LoadCatalogEntries(DataMgr.CatalogEntry.All, preloadSprites);

    /// <summary>Starts afresh. A picture that can't be loaded leaves its card without one.</summary>
    public static async Task LoadCatalogEntries(IReadOnlyList<StaticCatalogEntryDO> rows, bool preloadSprites = true)
    {
        // Has to run before the cache is replaced, because it finds the entries whose pictures it
        // must clear through that cache.
        ReleaseLoadedSpriteHandles();
        // Two rows with the same oid make this throw.
        cache.Value = rows.ToDictionary(row => row.oid, row => Complete(new CatalogEntryInfo(), row));
        if (preloadSprites)
            await Task.WhenAll(rows.Where(row => !string.IsNullOrEmpty(row.image)).Select(LoadSpriteEntryAsync));
    }

    public static CatalogEntryInfo? GetCatalogEntryInfo(int oid) => cache.Value.GetValueOrDefault(oid);

    /// <summary>What a card shows, with its picture. Its definition speaks first; the row fills in what that leaves open.</summary>
    public static CatalogEntryInfo BuildEntryInfo(StaticCatalogEntryDO row)
    {
        // Logs an unreadable type here, as Complete parses the same text silently.
        CatalogTypeEnum type = CatalogTypeEnumParser.Parse(row.catalogType, logOnFallback: true);
        // A preloaded picture comes with the row's texts only, which for a blessing or an item are none.
        if (GetCatalogEntryInfo(row.oid) is { image: not null, name: not "" } known)
            return known;
        // An entry left without a picture or a name fails the test above next time too, so it is
        // built anew on each call.
        return cache.Value[row.oid] = Complete(Describe(row, type), row);
    }

    /// <summary>
    /// Below zero means that the row sets no rarity: -1 gives the fallback, while a number above
    /// Legendary is cut to Legendary.
    /// </summary>
    public static ItemRarityEnum ClampRarity(int rarity, ItemRarityEnum fallback) =>
        rarity < 0 ? fallback : (ItemRarityEnum)Math.Min(rarity, (int)ItemRarityEnum.Legendary);

    /// <summary>A card whose picture is given back loads it again when it is next shown.</summary>
    public static void ReleaseLoadedSpriteHandles()
    {
        foreach ((int oid, AssetHandle<Sprite> handle) in spriteHandles.Value)
        {
            handle.ReleaseBy("CatalogInfoLoader.ReleaseSpriteHandles");
            // Otherwise the entry would keep a picture whose handle is released, and
            // BuildEntryInfo would go on taking it for complete.
            GetCatalogEntryInfo(oid)?.image = null;
        }
        // Emptied so that Hold can add a new handle under the same oid.
        spriteHandles.Value.Clear();
    }

    /// <summary>
    /// Fields left blank here are filled by Complete. A monster gets only its picture, so its texts
    /// come from the row, and a character without a spirit row starts blank.
    /// </summary>
    private static CatalogEntryInfo Describe(StaticCatalogEntryDO row, CatalogTypeEnum type) => type switch
    {
        CatalogTypeEnum.Item or CatalogTypeEnum.Engraving => AddressableResourceLoader<ItemSO>.Instance.GetCatalogEntry(row.oid),
        CatalogTypeEnum.Blessing => AddressableResourceLoader<RogueBuffBase>.Instance.GetCatalogEntry(row.oid),
        CatalogTypeEnum.Monster => new CatalogEntryInfo { image = LoadSprite(row) },
        CatalogTypeEnum.Character when DataMgr.StaticSpirit.TryGet(row.oid, out StaticSpiritDO? spirit) => new CatalogEntryInfo
        {
            name = spirit.name ?? "", description = spirit.description ?? "",
            rarity = ItemSlotUIBaseCtrl.ConvertSpiritRarityToItemRarity(spirit.rarity),
        },
        _ => new CatalogEntryInfo(),
    };

    private static CatalogEntryInfo Complete(CatalogEntryInfo info, StaticCatalogEntryDO row)
    {
        info.oid = row.oid;
        info.catalogType = CatalogTypeEnumParser.Parse(row.catalogType);
        info.name = info.name == "" ? row.name ?? "" : info.name;
        info.description = info.description == "" ? row.description ?? "" : info.description;
        // The reverse of the texts: a rarity from 0 up in the row overrides the definition's.
        info.rarity = ClampRarity(row.rarity, info.rarity);
        return info;
    }

    private static Sprite? LoadSprite(StaticCatalogEntryDO row)
    {
        const string Owner = "CatalogInfoLoader.LoadEntryOnDemand";
        if (string.IsNullOrEmpty(row.image))
            return null;
        AssetHandle<Sprite> load = Assets.Load<Sprite>(row.image).Recorded(Owner, ResourceLifetimeScope.Feature);
        return Hold(row, load, load.Wait(), Owner);
    }

    private static async Task LoadSpriteEntryAsync(StaticCatalogEntryDO row)
    {
        const string Owner = "CatalogInfoLoader.LoadSpriteEntryAsync";
        AssetHandle<Sprite> load = Assets.Load<Sprite>(row.image!).Recorded(Owner, ResourceLifetimeScope.Feature);
        Sprite? picture = Hold(row, load, await load, Owner);
        // Looked up only after the wait, because the entry may have been rebuilt or the cache
        // replaced in the meantime.
        GetCatalogEntryInfo(row.oid)?.image = picture;
    }

    /// <summary>
    /// Decides who keeps the handle. A failed load is released at once; if the oid already has a
    /// handle, that one stays and the new one is released, though the picture is still returned.
    /// </summary>
    private static Sprite? Hold(StaticCatalogEntryDO row, AssetHandle<Sprite> load, Sprite? picture, string owner)
    {
        if (picture is null)
        {
            Log.Warning($"Failed to load catalog sprite, oid:{row.oid}, path:{row.image}");
            load.ReleaseBy($"{owner} failed");
        }
        else if (!spriteHandles.Value.TryAdd(row.oid, load))
        {
            load.ReleaseBy(owner);
        }
        return picture;
    }
}
