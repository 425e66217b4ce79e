/*
 * Walks the JSON of each event file and reports the strings that play could not resolve. The
 * recursion carries the name of the field it came through, looks that field up in the table of
 * known names, and yields one message for each string missing from its list. The table is built
 * mostly by reflection over the game's constants, enums and tag classes, so a new member is known
 * here without a change. A second test sends a small inline event through the same walk to pin the
 * wording.
 */
using System.Text.Json;

namespace Game.Tests.Content;

/// <summary>An event is written in names. A misspelt one would be passed over in play, or keep its option locked for ever.</summary>
public sealed class EventNamesTests
{
    /// <summary>The names that a field may hold; one in capitals stands for more than a member.</summary>
    private static readonly IReadOnlyDictionary<string, string[]> known = new Dictionary<string, string[]>
    {
        ["op"] = ConstantsOf(typeof(EventOps)),
        ["type"] = ConstantsOf(typeof(EventConditions)),
        ["pool"] = [EventDefinition.SharedPool, .. Enum.GetNames<EnemyLocation>()],
        ["family"] = ["MOST_HELD", .. Enum.GetNames<BuffType>()],
        ["families"] = Enum.GetNames<BuffType>(),
        ["rarity"] = Enum.GetNames<RogueBuffRarity>(),
        ["minRarity"] = Enum.GetNames<RogueBuffRarity>(),
        ["tag"] = ["RANDOM", .. TagNames],
        ["tagPicked"] = TagNames,
        ["itemSelector"] = ["COLOR_MOST"],
        ["effect"] = [.. Enum.GetNames<NumberType>(), .. Enum.GetNames<NumberEffect>()],
        ["effects"] = Enum.GetNames<NumberEffect>(),
        ["alsoType"] = Enum.GetNames<NumberType>(),
    };

    public static TheoryData<string> Events => [.. ContentFiles.In("events").Where(file => file.Contains("/EV_"))];

    /// <summary>
    /// Searches only the assembly that holds RogueTagBasic; abstract subclasses count as names too.
    /// </summary>
    private static string[] TagNames =>
        [.. typeof(RogueTagBasic).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(RogueTagBasic))).Select(type => type.Name)];

    [Theory]
    [MemberData(nameof(Events))]
    public void Every_name_in_an_event_is_known(string file) => Faults.None(FindMisspelt(file));

    [Fact]
    public void A_misspelt_operation_is_told_with_the_name_that_was_meant() => Assert.Equal(
        [
            "there is no op \"GRANT_CRISTAL\"; the nearest known name is \"GRANT_CRYSTAL\"",
            "there is no tag \"Goldn\"; the nearest known name is \"Golden\"",
        ],
        FindMisspelt(JsonDocument.Parse("""{ "options": [{ "ops": [{ "op": "GRANT_CRISTAL" }, { "op": "BUFF_TAG", "tag": "Goldn" }] }] }""")
            .RootElement));

    internal static IEnumerable<string> FindMisspelt(string file) =>
        FindMisspelt(ContentFiles.Shared<JsonElement>(file)).Select(fault => $"{file}: {fault}");

    /// <summary>
    /// An array hands its own field name on to its entries, so in "families": ["X"] the X is
    /// checked under families, while an object replaces it with the name of each property. Strings
    /// under a field that the table lacks pass, and so do numbers, booleans and null.
    /// </summary>
    private static IEnumerable<string> FindMisspelt(JsonElement written, string field = "") => written.ValueKind switch
    {
        JsonValueKind.Object => written.EnumerateObject().SelectMany(inner => FindMisspelt(inner.Value, inner.Name)),
        JsonValueKind.Array => written.EnumerateArray().SelectMany(entry => FindMisspelt(entry, field)),
        JsonValueKind.String when known.TryGetValue(field, out string[]? names)
            && !names.Contains(written.GetString(), StringComparer.OrdinalIgnoreCase) =>
            [$"there is no {field} \"{written}\"; the nearest known name is \"{NearestName.Of(written.GetString()!, names)}\""],
        _ => [],
    };

    /// <summary>
    /// Each public field must be a string constant: GetRawConstantValue throws on a field that is
    /// no constant, and the cast throws on a constant of another type.
    /// </summary>
    private static string[] ConstantsOf(Type names) => [.. names.GetFields().Select(name => (string)name.GetRawConstantValue()!)];
}
