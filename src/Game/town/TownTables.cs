namespace Game;

/// <summary>What can be crafted, bought, sold and worn in town, each in the order of its rows.</summary>
public sealed class TownTables
{
    private static readonly GameLocal<TownTables?> loaded = new(() => null);
    private static readonly GameLocal<TownTables> empty = new(() => new TownTables(default));

    public TownTables(TownRow root)
    {
        TownRow workshop = root.Block("alchemyWorkshop");
        foreach (RecipeStaticData recipe in workshop["recipes"].Elements.Select(RecipeStaticData.Read).OfType<RecipeStaticData>())
            Recipes[recipe.Id] = recipe;

        TownRow shop = root.Block("townShop");
        foreach (BuyItemData good in shop["items"].Elements.Select(BuyItemData.Read).OfType<BuyItemData>())
            Goods[good.Id] = good;
        foreach (SellItemData material in shop["sellItems"].Elements.Select(SellItemData.Read).Where(material => material.Oid > 0))
            Sellables[material.Oid] = material;

        TownRow gear = root.Block("warriorsChoice");
        HasGear = gear.Exists;
        Gear = [.. Enum.GetValues<EquipmentType>().Select(type => EquipmentStaticData.Read(type, gear))];
    }

    /// <summary>Empty until the static tables have been loaded.</summary>
    public static TownTables Current
    {
        get => (loaded.Value ??= Load()) ?? empty.Value;
        set => loaded.Value = value;
    }

    public OrderedDictionary<string, RecipeStaticData> Recipes { get; } = [];

    public OrderedDictionary<string, BuyItemData> Goods { get; } = [];

    public OrderedDictionary<int, SellItemData> Sellables { get; } = [];

    /// <summary>By the number of its type. Without <see cref="HasGear"/> it holds stand-in prices, at which nothing is traded.</summary>
    public IReadOnlyList<EquipmentStaticData> Gear { get; }

    public bool HasGear { get; }

    private static TownTables? Load()
    {
        if (DataMgr.StaticJsonEntry.Get() is not { } root)
            return null;
        var tables = new TownTables(new TownRow(root));
        if (!tables.HasGear)
        {
            Log.Error("WarriorsChoiceManager: 'warriorsChoice' config block not found in StaticJsonEntryConfig; "
                + "using fallback defaults (cost 100) until it loads.");
        }
        return tables;
    }
}
