/*
 * Reads the item entries under content/items once and turns each into the two shapes the game
 * uses: a row for the static item table and an asset that builds an ItemSO. Read binds an entry to
 * the typed fields and keeps its whole JSON in Written. ToRow copies plain values, while ToAsset
 * passes a factory that calls Describe. A named use effect is therefore looked up and deserialized
 * only when that factory runs, not while the entries load.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>An item as it is written once under content/items. Its static row, its definition and its card are made from this.</summary>
internal sealed record ItemEntry(
    int id, string name, string description, ItemTypeEnum firstType, SecondTypeEnum secondType, ItemRarityEnum rarity,
    bool repeatable, bool stackable, bool unique, bool dungeonUsable, bool useable, bool valid, int collapseNum, int? maxNum,
    bool? initiallyVisible, string? onUseEffect, string? address)
{
    /// <summary>
    /// Files whose root is not a JSON object are skipped. Lazy runs this once for all threads and
    /// also keeps an exception, so one bad entry makes every later use of All throw the same error.
    /// </summary>
    private static readonly Lazy<ItemEntry[]> all = new(() =>
    [
        .. from file in ContentFiles.In("items")
           where ContentFiles.Shared<JsonElement>(file).ValueKind == JsonValueKind.Object
           from entry in ContentFiles.Entries(file, "items")
           select Read(file, entry),
    ]);

    public static IReadOnlyList<ItemEntry> All => all.Value;

    /// <summary>The address of its picture.</summary>
    public string Picture => address ?? $"{id}";

    /// <summary>
    /// CONSUMABLE and OTHER both fall through to the consumable label.
    /// </summary>
    public string Label => firstType switch
    {
        ItemTypeEnum.EQUIPEMENT => nameof(AddressableLabelSystem.Label.SO_Equipment),
        ItemTypeEnum.MATERIAL => nameof(AddressableLabelSystem.Label.SO_Material),
        _ => nameof(AddressableLabelSystem.Label.SO_Consumable),
    };

    /// <summary>The whole entry, from which its use effect takes its own fields.</summary>
    private JsonElement Written { get; init; }

    /// <summary>
    /// The types are written as enum names and the rarity as its number, so an Epic item gets 3.
    /// Fields not set here, such as maxLevel, keep the row's defaults.
    /// </summary>
    public StaticItemDO ToRow() => new()
    {
        oid = id, firstType = $"{firstType}", secondType = $"{secondType}", thirdType = "", rarity = (int)rarity, name = name,
        description = description, repeatable = repeatable, stackable = stackable, unique = unique, dungeonUsable = dungeonUsable,
        valid = valid,
    };

    public Asset ToAsset() => firstType == ItemTypeEnum.EQUIPEMENT
        ? Asset.Of($"{id}", () => Describe(new EquipementSO { equipementType = secondType }), Label)
        : Asset.Of($"{id}", () => Describe(new ItemSO()), Label);

    /// <summary>
    /// Written is private and no constructor parameter, so it is set in a copy after the typed
    /// fields are bound.
    /// </summary>
    private static ItemEntry Read(string file, JsonObject entry) =>
        ContentFiles.Read<ItemEntry>(file, entry) with { Written = GameJson.Read<JsonElement>(entry) };

    private T Describe<T>(T item) where T : ItemSO
    {
        item.oId = id;
        item.ObjectName = name;
        item.description = description;
        item.imageUI = Assets.Picture(Picture);
        item.highResImage = Picture;
        item.categeryType = firstType;
        item.secondaryType = secondType;
        item.itemRarity = rarity;
        item.isStackable = stackable;
        item.isUnique = unique;
        item.useable = useable;
        item.isDungeonConsumable = dungeonUsable;
        item.collapseNum = collapseNum;
        // An entry without maxNum keeps the definition's own default, 9999.
        item.maxNum = maxNum ?? item.maxNum;
        item.maxLevel = 1;
        item.onUseEffect = onUseEffect is null ? null : NewUseEffect();
        return item;
    }

    private OperationScript NewUseEffect()
    {
        Type script = Scripts<OperationScript>.Find(onUseEffect)
            ?? throw new InvalidDataException($"Item {id} names the use effect \"{onUseEffect}\", which does not exist.");
        // The script is read from the whole item entry, so the effect's fields stand beside the
        // item's own. Each call makes a new script instance.
        return (OperationScript)Written.Deserialize(script, GameJson.Options)!;
    }
}
