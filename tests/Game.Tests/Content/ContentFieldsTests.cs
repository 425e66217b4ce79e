/*
 * Walks through the content files and reports each field that no known type would take.
 * FindUnknown carries along the types that may read the current value: those that follow from the
 * field above it, and those that the readers table names for its place. Reflection then tells
 * which names these types have and what type lies behind each. The private records at the end are
 * never filled; they lend only their names and types to this search.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Game.Tests.Content;

/// <summary>A field that nobody reads is a slip of the pen: the game would pass over it without a word.</summary>
public sealed class ContentFieldsTests
{
    /// <summary>
    /// What reads the objects of a place. A place is a file, then the fields that lead to the object, with * for each entry of a list.
    /// What lies deeper follows from the types of the fields.
    /// </summary>
    private static readonly (string Place, Type[] Readers)[] readers =
    [
        ("blessings/*.json", [typeof(BlessingFile)]),
        ("blessings/*.json/(shared|blessings/*)", [typeof(BlessingDefinitions.Entry), typeof(Drawn)]),
        ("enemies/*.json", [typeof(EnemyCard), typeof(Drawn), typeof(Collected)]),
        ("enemies/*.json/look/props/*", [typeof(Drawn)]),
        ("enemies/shared/effects.json/*", [typeof(EffectPresets.Entry), typeof(Drawn)]),
        ("enemies/shared/children.json/*", [typeof(SummonTemplates.ChildEntry), typeof(Drawn)]),
        ("enemies/shared/signs.json/*", [typeof(Drawn)]),
        ("events/*.json", [typeof(EventDefinition), typeof(Drawn)]),
        ("events/eventConfig.json", [typeof(EventConfigData)]),
        ("items/*.json", [typeof(ListFile)]),
        ("items/*.json/(shared|items/*)", [typeof(ItemEntry), typeof(Drawn)]),
        ("items/bottles.json/*", [typeof(BottleAssets.Entry), typeof(Drawn), typeof(Brewed)]),
        ("items/pools.json/*", [typeof(DefinitionAssets.PoolEntry)]),
        ("items/timed-buffs.json/*", [typeof(DefinitionAssets.TimedBuffEntry), typeof(Drawn)]),
        ("run/WeaponCollection.json", [typeof(WeaponDataCollection)]),
        ("run/appGameConfig.json", [typeof(CurrentGameData)]),
        ("run/buffPoolConfig.json", [typeof(SystemTagConfigRoot)]),
        ("run/combatMapConfig.json", [typeof(CombatMapGenerator.MapConfig)]),
        ("run/roomConfig.json", [typeof(RoomConfigData)]),
        ("story/OpeningStoryIntroConfig.json", [typeof(OpeningStoryIntroConfig), typeof(Layout)]),
        ("story/OpeningStoryIntroConfig.json/pages/*/text[1-4]", [typeof(Caption)]),
        ("story/glossary.json/*", [typeof(KeywordGlossaryRegistry.Row)]),
        ("story/guide-targets.json/*", [typeof(GuideTargetEntry)]),
        ("story/opening-story-timeline.json", [typeof(OpeningStoryFiles.Motions)]),
        ("story/speakers.json/*", [typeof(Speaker), typeof(Drawn)]),
        ("storylets/*.json", [typeof(StoryletDef), typeof(Drawn)]),
        ("town/achievements.json", [typeof(ListFile), typeof(AchievementLooks)]),
        ("town/achievements.json/(shared|achievements/*)", [typeof(StaticAchievementDO), typeof(Drawn), typeof(Counted)]),
        ("town/alchemyWorkshop.json", [typeof(ListFile)]),
        ("town/alchemyWorkshop.json/(shared|recipes/*)", [typeof(Recipe), typeof(Drawn)]),
        ("town/buildings.json", [typeof(TownPlan), typeof(TownLooks)]),
        ("town/buildings.json/buildings/*", [typeof(Drawn)]),
        ("town/collection.json", [typeof(Dictionary<string, Uncollected>)]),
        ("town/collection.json/*", [typeof(StaticCatalogEntryDO), typeof(Uncollected)]),
        ("town/documents.json/*", [typeof(DocumentsSheet.Document), typeof(Drawn)]),
        ("town/rule-book.json/*", [typeof(StaticCodexEntryDO), typeof(Drawn)]),
        ("town/scents.json", [typeof(ListFile)]),
        ("town/scents.json/(shared|scents/*)", [typeof(StaticMagicScentDO), typeof(Drawn)]),
        ("town/spirits.json", [typeof(ListFile), typeof(SpiritFile)]),
        ("town/spirits.json/(shared|spirits/*)",
            [typeof(StaticSpiritDO), typeof(DefinitionAssets.SpiritEntry), typeof(Drawn), typeof(Brewed)]),
        ("town/townShop.json", [typeof(Shop)]),
        ("town/warriorsChoice.json", [typeof(Gear)]),
        ("town/words.json", [typeof(HouseWords), typeof(HatchWords), typeof(Words)]),
    ];

    /// <summary>
    /// The faults of all files are gathered into one list, so a single run shows them together.
    /// </summary>
    [Fact]
    public void Every_field_of_the_content_is_read_by_something()
    {
        // This is the content beside the built tests, so a change in the sources counts only once
        // it has been copied there.
        string root = Path.Combine(AppContext.BaseDirectory, "content");
        var unknown = new List<string>();
        foreach (string file in Directory.EnumerateFiles(root, "*.json", SearchOption.AllDirectories))
        {
            // The places in the table are written with forward slashes, which Windows paths do not
            // have.
            string name = Path.GetRelativePath(root, file).Replace('\\', '/');
            if (name is not ("sounds.json" or "music.json")) // Their reader refuses what it does not know.
                FindUnknown(JsonDocument.Parse(File.ReadAllText(file)).RootElement, name, name, [], unknown);
        }

        Faults.None(unknown);
    }

    /// <param name="place">The way to the value, with * for each entry of a list.</param>
    /// <param name="path">The way to the value, with the numbers of the entries.</param>
    private static void FindUnknown(JsonElement value, string place, string path, IEnumerable<Type> expected, List<string> unknown)
    {
        // The table adds to what the parent passed down and replaces nothing. An entry of
        // "blessings" gets its types from the table alone, since BlessingFile declares that field
        // as a bare JsonElement.
        List<Type> types = [.. expected, .. readers.Where(reader => IsAt(reader.Place, place)).SelectMany(reader => reader.Readers)];
        if (value.ValueKind == JsonValueKind.Array)
        {
            // An entry keeps its number in the path, for the message, but becomes * in the place,
            // for the table. Types that are no lists drop out here.
            foreach ((int index, JsonElement entry) in value.EnumerateArray().Index())
                FindUnknown(entry, $"{place}/*", $"{path}/{index}", types.Select(ElementOf).OfType<Type>(), unknown);
        }
        // Numbers, texts and finished lists end here. Only names of fields are checked, not
        // whether a value is of the right kind.
        if (value.ValueKind != JsonValueKind.Object)
            return;
        // The script's own fields stand beside its name in the same object, so its class joins the
        // readers of this object. This has to happen before the fields are looked at.
        if (value.TryGetProperty("onUseEffect", out JsonElement script) && Scripts<OperationScript>.Find(script.GetString()) is { } effect)
            types.Add(effect);
        foreach (JsonProperty field in value.EnumerateObject())
        {
            // Several types may know the same field, and then all their types for it go down
            // together. An unknown field is reported once and its contents are not entered.
            Type[] known = [.. types.SelectMany(type => FieldsOf(type, field.Name))];
            if (known.Length > 0)
                FindUnknown(field.Value, $"{place}/{field.Name}", $"{path}/{field.Name}", known, unknown);
            else
                unknown.Add($"{path}: nothing reads \"{field.Name}\"{Nearest(field.Name, types)}");
        }
    }

    private static bool IsAt(string pattern, string place) =>
        Regex.IsMatch(place, $"^{pattern.Replace(".", "\\.").Replace("*", "[^/]+")}$");

    /// <summary>
    /// Arrays give their element type, other collections the argument of IEnumerable, and anything
    /// else gives null.
    /// </summary>
    private static Type? ElementOf(Type type) => type.GetElementType() ?? ArgumentsOf(type, typeof(IEnumerable<>))?[0];

    /// <summary>
    /// A dictionary takes any name and leads on to its value type. Otherwise case is ignored, and
    /// Distinct is needed because a record offers the same name as property and as constructor
    /// parameter.
    /// </summary>
    private static IEnumerable<Type> FieldsOf(Type type, string name) => ArgumentsOf(type, typeof(IDictionary<,>)) is [_, var value]
        ? [value]
        : NamesOf(type).Where(field => field.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).Select(field => field.Type).Distinct();

    /// <summary>
    /// The ways by which a reader can receive a value: public fields, properties that can be
    /// written, and parameters of public constructors. A property that is only computed does not
    /// make a field known.
    /// </summary>
    private static IEnumerable<(string Name, Type Type)> NamesOf(Type type) =>
    [
        .. type.GetFields().Where(field => !field.IsStatic).Select(field => (field.Name, field.FieldType)),
        .. type.GetProperties().Where(property => property.CanWrite).Select(property => (property.Name, property.PropertyType)),
        .. type.GetConstructors().SelectMany(constructor => constructor.GetParameters()).Select(field => (field.Name!, field.ParameterType)),
    ];

    /// <summary>
    /// The type itself is appended because GetInterfaces leaves it out, and a field may be declared
    /// as IEnumerable or IDictionary directly. Null means that the type is not of this kind.
    /// </summary>
    private static Type[]? ArgumentsOf(Type type, Type generic) => type.GetInterfaces().Append(type)
        .FirstOrDefault(known => known.IsGenericType && known.GetGenericTypeDefinition() == generic)?.GetGenericArguments();

    /// <summary>
    /// When no name is near enough to suggest, the message sends the author to the readers table
    /// instead.
    /// </summary>
    private static string Nearest(string name, IEnumerable<Type> types) =>
        NearestName.Of(name, types.SelectMany(NamesOf).Select(field => field.Name)) is { } nearest
            ? $"; the nearest known name is \"{nearest}\"" : $"; say in {nameof(readers)} what does";

    // What is read by name and has no type: the drawing code's fields, the town's tables, and what stands there for people.

    private sealed record Drawn(int id, string art, string note, string name, string glyph, float width, string address, string place);

    private sealed record Collected(string collection);

    /// <summary>
    /// Serves twice for town/collection.json: as the value of the dictionary it allows any group
    /// name, and for the groups themselves it adds "without".
    /// </summary>
    private sealed record Uncollected(int[] without);

    private sealed record Counted(Dictionary<string, string> countOf);

    /// <summary>
    /// Adds a recipe to bottles and spirits. The fields inside it are then checked against Recipe
    /// without a row in the table.
    /// </summary>
    private sealed record Brewed(Recipe recipe);

    private sealed record Cost(int oid, int amount);

    private sealed record Unlock(int killCount, string prerequisiteRecipe, int zoneCleared);

    /// <summary>
    /// The nested types are followed too: an entry of "costs" is checked against Cost, and
    /// "unlockConditions" against Unlock.
    /// </summary>
    private sealed record Recipe(
        string id, string name, string icon, string description, Cost[] costs, bool repeatable, bool startUnlocked, Unlock unlockConditions,
        int productOid);

    private sealed record Good(
        string id, string name, string description, int productOid, int productAmount, int displayOrder, bool repeatable,
        bool startUnlocked, Cost[] costs, Unlock unlockConditions);

    private sealed record Ware(int oid, string name, int sellPrice);

    private sealed record Shop(Good[] items, Ware[] sellItems);

    private sealed record LevelCost(int level, int cost);

    private sealed record Piece(
        string label, string stat, float baseStat, float levelIncrease, float[] levelStats, int maxLevel, int unlockCost, int costItemOid,
        LevelCost[] levelCosts);

    /// <summary>
    /// The names of the equipment are free because they are keys of a dictionary; what stands under
    /// each must fit Piece.
    /// </summary>
    private sealed record Gear(int defaultCostItemOid, Piece shared, Dictionary<string, Piece> equipment);

    private sealed record ListFile(
        JsonElement shared, JsonElement items, JsonElement achievements, JsonElement recipes, JsonElement scents, JsonElement spirits);

    private sealed record BlessingFile(string name, string motto, string secondRing, JsonElement shared, JsonElement blessings);

    private sealed record SpiritFile(Recipe recipe, Dictionary<string, string> upgradeCostDesc);

    private sealed record Rarity(string name, string colors);

    /// <summary>
    /// Names of rarities and icons are free; a rarity itself may hold only "name" and "colors".
    /// </summary>
    private sealed record AchievementLooks(Dictionary<string, Rarity> rarities, Dictionary<string, string> listIcons);

    private sealed record TownLooks(string lockedColours);

    private sealed record Speaker(string character, string where);

    private sealed record GuideTargetEntry(string id, string attachedBy, string boundsType, string note);

    private sealed record Caption(string caption);

    private sealed record Layout(Dictionary<string, OpeningStoryRectLayout> layout);

    /// <summary>
    /// Parameter names match the fields of the file whatever their case. What lies below is checked
    /// against the named word types, so a text added to one of those is known here at once.
    /// </summary>
    private sealed record Words(
        StartWords.LoginWords login, StartWords.ConsentWords consent, SettingsWords SettingsUIPanel, MenuWords RunningMenuPanel,
        CollectionWords CollectionUIPanel, SpiritWords SpiritPanel);
}
