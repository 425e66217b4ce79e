using System.Text.Json;
using System.Text.RegularExpressions;

namespace Game.Tests.Content;

/// <summary>
/// The files under src/Game/content belong together: what one names, another holds.
/// <code>
/// enemies/ID       record: the enemy's row of "minions", "elites" or "bosses" (its id is the row's oid)
///                  effects and look: the fields of its template; collection: its line in the collection
///                  look/body: the field that holds the unit's own picture; sprites: glyphs in its own colours;
///                  anchors: world units from its middle; overSlots: places over a weapon slot
/// enemies/shared   what enemies name: effects, summoned children, signs over a weapon slot
/// blessings/GOD    a god and its blessings
/// items            one entry is an item's static row, definition and collection row
///                  (no "initiallyVisible": not in the collection); "shared" holds for every item of its file
/// run              configurations that are read whole, each named by its address
/// events           "eventConfig", one event a file; an event's "pool" is "shared" or a land
/// storylets        one a file, named by its id
/// sounds, music    recipes that the engine renders (see SoundLayer, TuneSection and TuneLayer)
/// story            opening story, glossary, speakers, and what a lesson can point at
/// town             alchemyWorkshop, townShop and warriorsChoice are the blocks of "StaticJsonEntryConfig";
///                  a spirit brings its own recipe
/// </code>
/// An entry has an "id" or an "address". A "note" is for people who change the game; players never see it.
/// What "shared" holds, every entry beside it has too; {name} in it stands for that field of the entry.
/// </summary>
public sealed partial class ContentFilesTests
{
    // Entries in these places have no picture of their own.
    private static readonly string[] unseen =
    [
        "enemies/shared/effects.json", "items/pools.json", "items/timed-buffs.json",
        "storylets/", "story/guide-targets.json", "story/opening-story-timeline.json",
        "sounds.json", "music.json",
        "town/documents.json", "town/rule-book.json", "town/townShop.json", "/recipe",
    ];

    private static readonly string root = Path.Combine(AppContext.BaseDirectory, "content");
    private static readonly Lazy<Node[]> content = new(() => [.. Files.SelectMany(Read)]);

    private static IEnumerable<string> Files => Directory.EnumerateFiles(root, "*.json", SearchOption.AllDirectories);

    private static IEnumerable<Node> Entries => content.Value.Where(node => node.Identities.Any());

    [Fact]
    public void Every_id_and_address_is_used_once()
    {
        var repeated = Entries.SelectMany(entry => entry.Identities, (entry, identity) => (identity, entry.Path))
            .GroupBy(entry => entry.identity, entry => entry.Path)
            .Where(entries => entries.Count() > 1)
            .Select(entries => $"{entries.Key} is taken twice: {string.Join(", ", entries)}");

        Faults.None(repeated);
    }

    [Fact]
    public void Every_entry_that_another_names_exists()
    {
        var known = Entries.SelectMany(entry => entry.Identities).ToHashSet();
        // Ids come in blocks of ten thousand; other large numbers are amounts.
        var blocks = known.Where(id => Id().IsMatch(id)).Select(Block).ToHashSet();

        var missing = content.Value.SelectMany(Names).Where(name => !known.Contains(name.Name))
            .Select(name => $"{name.Path}: there is no entry {name.Name}");

        Faults.None(missing);

        IEnumerable<(string Path, string Name)> Names(Node node)
        {
            if (node.Value.ValueKind is not (JsonValueKind.Number or JsonValueKind.String))
                yield break;
            string text = node.Value.ToString();
            foreach (Match id in Id().Matches(text))
                if (blocks.Contains(Block(id.Value)))
                    yield return (node.Path, id.Value);
            if (Naming().IsMatch(node.Path))
                yield return (node.Path, text);
        }
    }

    [Fact]
    public void Every_entry_that_is_seen_has_a_picture()
    {
        var without = Entries.Where(entry => !unseen.Any(entry.Path.Contains))
            .Where(entry => !(entry.Value.TryGetProperty("art", out var art) && Picture().IsMatch(art.ToString())))
            .Select(entry => $"{entry.Path}: has no \"art\", or not in the form \"glyph #RRGGBB #RRGGBB\"");

        Faults.None(without);
    }

    [Fact]
    public void Every_address_in_the_tables_is_in_the_catalog()
    {
        using var game = new TestGame();
        StartUp.LoadAll();
        IEnumerable<string?> pictures =
        [
            .. DataMgr.CatalogEntry.All.Select(row => row.image), .. DataMgr.CodexEntry.All.Select(row => row.image),
            .. DataMgr.StaticAchievement.All.Select(row => row.iconPath), .. DataMgr.StaticSpirit.All.Select(row => row.iconPath),
            .. DataMgr.StaticMagicScent.All.Select(row => row.iconPath),
            .. new Node("", DataMgr.StaticJsonEntry.Get()!.Value).WithAllBelow().Where(node => node.Path.EndsWith("/icon"))
            .Select(node => $"{node.Value}"),
        ];

        Assert.DoesNotContain(pictures.OfType<string>(), address => !Assets.Exists<Sprite>(address));
        Assert.DoesNotContain(DataMgr.StaticItem.All, row => !Assets.Exists<ItemSO>($"{row.oid}"));
        Assert.DoesNotContain(DataMgr.StaticSpirit.All, row => !Assets.Exists<SpiritSO>($"{row.oid}"));
        Assert.DoesNotContain(DataMgr.StaticAchievement.All, row => row.type != AchievementType.Normal && row.maxStep == 0);
        Assert.DoesNotContain(
            ContentFiles.In("storylets"), file => DataMgr.StoryRepository.Get(Path.GetFileNameWithoutExtension(file)) is null);
    }

    [Fact]
    public void Every_definition_can_be_made_and_copied()
    {
        using var game = new TestGame();

        Assert.All(Assets.Addresses<BaseSO>(), address => Assert.NotNull(AddressableResourceLoader<BaseSO>.Instance.GetResource(address)));
        Assert.All(ContentFiles.Shared<DefinitionAssets.PoolEntry[]>("items/pools.json"), pool => Assert.Equal(
            pool.items, AddressableResourceLoader<SpecialPoolSO>.Instance.GetResource(pool.address)!.items.Select(item => item.oId)));
    }

    [Fact]
    public void Every_link_leads_to_an_explanation()
    {
        var known = Entries.SelectMany(entry => entry.Identities).Select(id => $"item:{id}")
            .Concat(content.Value.Where(node => node.Path.StartsWith("story/glossary.json") && node.Path.EndsWith("/key"))
                .Select(node => node.Value.ToString()))
            .Concat(["bufftag:FlowFlush", "bufftag:Golden", "bufftag:GreatPower", "bufftag:VoidEnergy"])
            .Append("item:{colorOrbOid}") // The dyer's event fills it in.
            .ToHashSet();

        var dead = Texts.SelectMany(text => Link().Matches(text.Value.ToString()), (text, link) => (text.Path, Key: link.Groups[1].Value))
            .Where(link => !known.Contains(link.Key))
            .Select(link => $"{link.Path}: the link \"{link.Key}\" leads to no key of story/glossary.json and to no item");

        Faults.None(dead);
    }

    [Fact]
    public void Every_tag_is_closed_in_order()
    {
        Faults.None(Texts.Where(text => !IsWellFormed(text.Value.ToString()))
            .Select(text => $"{text.Path}: a tag is unknown, not closed, or closed in the wrong order"));

        static bool IsWellFormed(string text)
        {
            var open = new Stack<string>();
            foreach (Match tag in Tag().Matches(text))
            {
                string name = tag.Groups["name"].Value;
                if (tag.Groups["end"].Length == 0)
                    open.Push(name);
                else if (!open.TryPop(out string? last) || last != name)
                    return false;
            }
            return open.Count == 0 && !Tag().Replace(text, "").AsSpan().ContainsAny('<', '>');
        }
    }

    /// <summary>A description is a sentence and ends like one; the effect of an option is a label and has no full stop.</summary>
    [Fact]
    public void Texts_of_one_kind_end_alike()
    {
        var kinds = Texts.Where(text => !text.Path.EndsWith("/note"))
            .Select(text => (text.Path, End: Tag().Replace(text.Value.ToString(), "").TrimEnd().LastOrDefault()))
            .Where(text => text.End == '。' || char.IsLetterOrDigit(text.End))
            .GroupBy(text => FileAndIndex().Replace(text.Path, ""));

        Faults.None(
            from kind in kinds
            let stopped = kind.ToLookup(text => text.End == '。')
            let isUsual = stopped[true].Count() > stopped[false].Count()
            from odd in stopped[!isUsual]
            select $"{odd.Path}: ends {(isUsual ? "without" : "with")} a full stop, unlike the others of its kind");
    }

    // In recipes of sounds a > is a glide, not the end of a tag.
    private static IEnumerable<Node> Texts => content.Value
        .Where(node => node.Value.ValueKind == JsonValueKind.String && !Regex.IsMatch(node.Path, "^(sounds|music).json/"));

    private static IEnumerable<Node> Read(string file)
    {
        string name = Path.GetRelativePath(root, file).Replace('\\', '/');
        try
        {
            var options = new JsonDocumentOptions { AllowDuplicateProperties = false };
            return new Node(name, JsonDocument.Parse(File.ReadAllText(file), options).RootElement).WithAllBelow();
        }
        catch (JsonException broken)
        {
            throw new JsonException($"{name}: {broken.Message}", broken);
        }
    }

    private static string Block(string id) => id[..2];

    [GeneratedRegex(@"(?<![#\w.])([1-9]\d{5}|STL_\w+)(?![\w.])")]
    private static partial Regex Id();

    /// <summary>Texts in these places are ids or addresses of other entries.</summary>
    [GeneratedRegex("^enemies/.*/(effects|look/children)/|/(guideTarget2?|actor|showcaseClip|idleClip)$")]
    private static partial Regex Naming();

    /// <summary>A glyph and its colours; an achievement wears those of its rarity.</summary>
    [GeneratedRegex("^[a-z0-9-]+([+][a-z0-9-]+)?( #[0-9A-F]{6}){0,2}$")]
    private static partial Regex Picture();

    [GeneratedRegex("<link=\"?([^\">]+)\"?>")]
    private static partial Regex Link();

    [GeneratedRegex("<(?<end>/?)(?<name>b|i|color|size|link|nobr)(=[^<>]+)?>")]
    private static partial Regex Tag();

    [GeneratedRegex(@"(?<=^[^/]+)/[^/]+\.json|/\d+")]
    private static partial Regex FileAndIndex();

    /// <summary>A value and the way to it: file, then properties.</summary>
    private sealed record Node(string Path, JsonElement Value)
    {
        public IEnumerable<string> Identities => Value.ValueKind != JsonValueKind.Object ? []
            : Value.EnumerateObject().Where(property => property.Name is "id" or "eventId" or "address")
            .Select(property => property.Value.ToString());

        public IEnumerable<Node> WithAllBelow() => Below().SelectMany(node => node.WithAllBelow()).Prepend(this);

        private IEnumerable<Node> Below() => Value.ValueKind switch
        {
            JsonValueKind.Object => Value.EnumerateObject().Select(property => new Node($"{Path}/{property.Name}", property.Value)),
            JsonValueKind.Array => Value.EnumerateArray().Select((value, index) => new Node($"{Path}/{index}", value)),
            _ => [],
        };
    }
}
