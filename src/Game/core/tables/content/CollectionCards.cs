/*
 * Builds the cards from item entries, enemy files and blessing files when All is first read, and
 * keeps them for later readers. Each source passes only the fields it knows to Make, which adds
 * the identity, completes the object by the rules for its type in town/collection.json and reads
 * it as a catalog row.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game;

/// <summary>The cards of the collection: one for each item, enemy and blessing that a player can come to own or beat.</summary>
internal static class CollectionCards
{
    private static readonly Lazy<Card[]> all = new(() => [.. Items(), .. Monsters(), .. Blessings()]);

    public static IReadOnlyList<Card> All => all.Value;

    /// <summary>
    /// An item whose initiallyVisible is null gets no card; true and false are both passed on.
    /// </summary>
    private static IEnumerable<Card> Items() =>
        from item in ItemEntry.All
        where item.initiallyVisible is not null
        select Make("item", item.id, "", new JsonObject { ["initiallyVisible"] = item.initiallyVisible });

    /// <summary>
    /// Enemies whose id stands in the rules' "without" list are left out.
    /// </summary>
    private static IEnumerable<Card> Monsters() =>
        from file in ContentFiles.In("enemies")
        let enemy = ContentFiles.Shared<Enemy>(file)
        where !RulesOf("monster").GetProperty("without").EnumerateArray().Any(id => id.GetInt32() == enemy.id)
        let texts = new JsonObject { ["name"] = enemy.record.name, ["description"] = enemy.collection }
        select Make("monster", enemy.id, $"{enemy.record.location}", texts);

    private static IEnumerable<Card> Blessings() =>
        from file in ContentFiles.In("blessings")
        from blessing in ContentFiles.Entries(file, "blessings")
        select Make("blessing", (int)blessing["id"]!, $"{blessing["rogueType"]}", []);

    private static JsonElement RulesOf(string type) => ContentFiles.Shared<JsonElement>("town/collection.json").GetProperty(type);

    /// <summary>
    /// The one number serves as both id and oid. TryAdd keeps the name and description a monster
    /// brings, while items and blessings start with empty ones.
    /// </summary>
    private static Card Make(string type, int id, string group, JsonObject own)
    {
        (own["id"], own["oid"], own["catalogType"]) = (id, id, type);
        own.TryAdd("name", "");
        own.TryAdd("description", "");
        return new Card(GameJson.Read<StaticCatalogEntryDO>(ContentFiles.Complete(own, RulesOf(type))), group);
    }

    /// <param name="Group">A monster's land or a blessing's god.</param>
    public sealed record Card(StaticCatalogEntryDO Row, string Group);

    private sealed record Enemy(int id, EnemyRecord record, string collection);

    private sealed record EnemyRecord(string name, EnemyLocation location);
}
