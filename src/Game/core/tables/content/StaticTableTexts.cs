/*
 * Derives the JSON texts of the static tables from content files, item entries and collection
 * cards, and offers them through Source as named text assets. Table delays the work until a text
 * is first asked for. Most rows pass through a helper that adds computed fields to the entry's
 * JSON before it is written, such as oid, displayOrder or maxStep. The spirits file feeds three
 * tables: the spirits themselves, the achievements that count them, and the town's recipes.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>The seven static tables as texts of the catalog, derived from the content once for the process.</summary>
public static class StaticTableTexts
{
    /// <summary>
    /// These constants are the names under which the assets are published, so a loader must ask for
    /// the same strings.
    /// </summary>
    public const string Items = "StaticItemDO";
    public const string Catalog = "StaticCatalogEntryConfig";
    public const string Achievements = "StaticAchievementConfig";
    public const string Spirits = "StaticSpiritConfig";
    public const string MagicScents = "StaticMagicScentConfig";
    public const string Town = "StaticJsonEntryConfig";
    public const string Codex = "StaticCodexEntryConfig";

    private const string SpiritsFile = "town/spirits.json";

    public static AssetSource Source { get; } = AssetSource.Of<string>(() =>
    [
        Table(Items, () => ItemEntry.All.Select(item => item.ToRow())),
        Table(Catalog, () => CollectionCards.All.Select(card => card.Row)),
        Table(Achievements, () => ContentFiles.Entries("town/achievements.json", "achievements").Select(Achievement)),
        Table(Spirits, () => ContentFiles.Entries(SpiritsFile, "spirits").Select(Spirit)),
        Table(MagicScents, () => ContentFiles.Entries("town/scents.json", "scents").Select(WithOid)),
        Table<JsonObject>(Town, () => [TownBlocks()]),
        Table(Codex, () => Own("town/rule-book.json").AsArray().Select(entry => Rule(entry!.AsObject()))),
    ]);

    private static Asset Table<TRow>(string name, Func<IEnumerable<TRow>> rows)
    {
        // The rows are not enumerated until the first request; later requests get the same string.
        var text = new Lazy<string>(() => GameJson.Write(rows()));
        return Asset.Of(name, () => text.Value);
    }

    /// <summary>
    /// Parses the text anew on each call, so the caller owns the nodes and may edit them, as
    /// TownBlocks does.
    /// </summary>
    private static JsonNode Own(string file) => JsonNode.Parse(ContentFiles.Text(file))!;

    private static JsonObject WithOid(JsonObject entry)
    {
        // The repositories of these tables key their rows by oid, while the content writes id. An
        // entry with id 7 leaves with both set to 7; one without an id throws.
        entry["oid"] = (int)entry["id"]!;
        return entry;
    }

    private static JsonObject Achievement(JsonObject entry, int index)
    {
        // The index counts from 0, so the first achievement gets 1 and the order in the file
        // becomes the display order.
        entry["displayOrder"] = index + 1;
        // countOf must hold exactly one property, or Single throws. The key "spirit" counts all
        // spirits whatever its value; another key must equal a card's catalogType and its value
        // the card's Group. With 12 matching cards, maxStep becomes 12.
        if (entry["countOf"] is JsonObject counted)
        {
            (string kind, JsonNode? group) = counted.Single();
            entry["maxStep"] = kind == "spirit"
                ? ContentFiles.Entries(SpiritsFile, "spirits").Count()
                : CollectionCards.All.Count(card => card.Row.catalogType == kind && card.Group == $"{group}");
        }
        return entry;
    }

    private static JsonObject Spirit(JsonObject entry)
    {
        // At the top of the file, upgradeCostDesc maps each rarity to a text. The spirit's rarity
        // picks one, and a rarity missing from the map throws.
        JsonElement byRarity = ContentFiles.Shared<JsonElement>(SpiritsFile).GetProperty("upgradeCostDesc");
        entry["upgradeCostDesc"] = byRarity.GetProperty($"{entry["rarity"]}").GetString();
        return WithOid(entry);
    }

    private static JsonObject Rule(JsonObject entry)
    {
        // StaticCodexEntryRepo sorts by order, so the rules appear by ascending id.
        entry["order"] = (int)entry["id"]!;
        return WithOid(entry);
    }

    private static JsonObject TownBlocks()
    {
        JsonNode warriors = Own("town/warriorsChoice.json");
        foreach ((_, JsonNode? piece) in warriors["equipment"]!.AsObject())
            ContentFiles.Complete(piece!.AsObject(), ContentFiles.Shared<JsonElement>("town/warriorsChoice.json").GetProperty("shared"));
        // The shared block only serves to complete the pieces above, so it is kept out of the
        // published table.
        warriors.AsObject().Remove("shared");
        JsonNode[] recipes =
        [
            .. ContentFiles.Entries("town/alchemyWorkshop.json", "recipes"),
            .. ContentFiles.Entries(SpiritsFile, "spirits").Select(RecipeOf),
        ];
        return new JsonObject
        {
            ["alchemyWorkshop"] = new JsonObject { ["recipes"] = new JsonArray(recipes) },
            ["townShop"] = Own("town/townShop.json"),
            ["warriorsChoice"] = warriors,
        };
    }

    private static JsonObject RecipeOf(JsonObject spirit)
    {
        JsonElement shared = ContentFiles.Shared<JsonElement>(SpiritsFile).GetProperty("recipe");
        // A JsonNode can have only one parent, so the recipe is cloned out of its spirit before it
        // goes into the recipes array. A spirit without a recipe throws.
        return ContentFiles.Complete(spirit["recipe"]!.DeepClone().AsObject(), shared, spirit);
    }
}
