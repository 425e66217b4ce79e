/*
 * Finds the glossary entries that a text or a mark refers to. Entries come from the rows of
 * story/glossary.json, from items and from buff tags. ResolveFromMarkup collects the link keys of
 * a text and resolves each one; ResolveLinkKey then resolves the links in the definition of each
 * entry found, so that a tree grows below it. Entries of the glossary and of items are kept and
 * shared, together with the children once set on them, whereas those of buff tags are made anew at
 * each lookup.
 */
using System.Text.RegularExpressions;

namespace Game;

/// <summary>The keywords that explain themselves: turns the link tags of a text into cards. Keys match in any letter case.</summary>
public static partial class KeywordGlossaryRegistry
{
    public const string ItemLinkPrefix = "item:";
    public const string ItemSetLinkPrefix = "items:";
    public const string BuffTagLinkPrefix = "bufftag:";

    public static readonly Color ItemKeywordColor = new(0.365f, 0.678f, 0.886f);
    public static readonly Color BuffTagKeywordColor = new(0.71f, 0.48f, 1);

    /// <summary>
    /// Item entries by oid. Keeping them also keeps their nested entries, which are resolved once
    /// per entry.
    /// </summary>
    private static readonly GameLocal<Dictionary<int, GlossaryEntry>> ItemEntryCache = new(() => []);
    private static readonly GameLocal<List<GlossaryEntry>> _allEntries =
        new(() => [.. ContentFiles.Shared<Row[]>("story/glossary.json").Select(EntryOf)]);

    public static IReadOnlyList<GlossaryEntry> AllEntries => _allEntries.Value;

    private static StringComparer Keys => StringComparer.OrdinalIgnoreCase;

    public static List<GlossaryEntry> ResolveFromDescription(string? description, int oid) => ResolveFromMarkup(description);

    public static List<GlossaryEntry> ResolveFromMark(MistNumber? mark)
    {
        if (mark == null)
            return [];
        // A type or effect without an entry yields null, which OfType drops below. The order
        // matters for duplicates: of entries with the same key the first stays, so types come
        // before the effect and the effect before links.
        GlossaryEntry?[] entries =
        [
            .. mark.numberType.Select(FindByNumberType),
            FindByNumberEffect(mark.numberEffect),
            .. ResolveFromMarkup(mark.itemMarkSO?.description),
        ];
        return EachOnce(entries.OfType<GlossaryEntry>());
    }

    /// <summary>A keyword that another one of the text explains is shown only below that one.</summary>
    public static List<GlossaryEntry> ResolveFromMarkup(string? markup)
    {
        List<GlossaryEntry> roots = ResolveLinks(markup, []);
        RemoveNestedRootDuplicates(roots);
        return roots;
    }

    /// <summary>
    /// Keys come in the order of the text, each in its first spelling: links to Burn and then burn
    /// give just Burn. No text gives no keys.
    /// </summary>
    public static IEnumerable<string> LinkKeysOf(string? markup) =>
        LinkTagRegex().Matches(markup ?? "").Select(link => link.Groups[1].Value).Distinct(Keys);

    /// <param name="path">The keys that led here. They are passed over, so that entries may link each other.</param>
    public static IEnumerable<GlossaryEntry> ResolveLinkKey(string linkKey, IReadOnlyCollection<string>? path = null)
    {
        path ??= [];
        // If A links B and B links A, resolving A nests B with the path [A, B], and the link from
        // B back to A is passed over. Without the path this would go on without end.
        foreach (GlossaryEntry entry in ResolveDirectLinkKey(linkKey).Where(entry => !path.Contains(entry.key, Keys)))
        {
            // The entry joins the path itself, so that a definition which links its own key does
            // not nest itself.
            EnsureNestedEntries(entry, [.. path, entry.key]);
            yield return entry;
        }
    }

    /// <summary>
    /// A key of the glossary goes before the prefixes, whatever it looks like. A key that nothing
    /// matches gives an empty list, not an error.
    /// </summary>
    public static IEnumerable<GlossaryEntry> ResolveDirectLinkKey(string linkKey)
    {
        if (FindByKey(linkKey) is { } builtIn)
            return [builtIn];
        // Does not catch the keys of item sets: in "items:12" an s stands where this prefix has
        // its colon.
        if (After(ItemLinkPrefix) is { } oid)
            return ItemEntries([oid]);
        // "items:12,30" gives the entries of 12 and 30 in that order; ItemEntries leaves out those
        // that cannot be built.
        if (After(ItemSetLinkPrefix) is { } oids)
            return ItemEntries(oids.Split(','));
        return After(BuffTagLinkPrefix) is { } name && RogueTagBasic.CreateByTypeName(name) is { } tag ? [EntryOf(tag)] : [];

        string? After(string prefix) => linkKey.StartsWith(prefix, StringComparison.OrdinalIgnoreCase) ? linkKey[prefix.Length..] : null;
    }

    /// <summary>The first resolution of an entry decides what is nested below it.</summary>
    public static void EnsureNestedEntries(GlossaryEntry entry, IReadOnlyCollection<string> path) =>
        entry.children ??= ResolveLinks(entry.definition, path);

    /// <summary>
    /// The entry may be used only when this returns true; otherwise it is null in spite of its
    /// type.
    /// </summary>
    public static bool TryBuildItemEntry(string oidText, out GlossaryEntry entry)
    {
        entry = null!;
        // Turns away text that is no number, numbers too large for an int, zero and negative ones.
        if (!int.TryParse(oidText, out int oid) || oid <= 0)
            return false;
        // Only an item that was found is stored, so a missing one is looked up again at the next
        // call.
        if (!ItemEntryCache.Value.ContainsKey(oid) && AddressableResourceLoader<ItemSO>.Instance.GetResource(oid) is { } item)
            ItemEntryCache.Value[oid] = EntryOf(item);
        return ItemEntryCache.Value.TryGetValue(oid, out entry!);
    }

    public static GlossaryEntry? FindByKey(string key) => _allEntries.Value.Find(entry => Keys.Equals(entry.key, key));

    /// <summary>
    /// The first entry of that type, or null. Entries without a type never match.
    /// </summary>
    public static GlossaryEntry? FindByNumberType(NumberType type) => _allEntries.Value.Find(entry => entry.numberType == type);

    public static GlossaryEntry? FindByNumberEffect(NumberEffect effect) => _allEntries.Value.Find(entry => entry.numberEffect == effect);

    private static void RemoveNestedRootDuplicates(List<GlossaryEntry> roots)
    {
        // All nested keys are collected before anything is removed. When a text links A and B, and
        // A explains B, the roots A and B shrink to A, with B below it.
        HashSet<string> nested = CollectNestedKeys(roots);
        roots.RemoveAll(root => nested.Contains(root.key));
    }

    private static HashSet<string> CollectNestedKeys(List<GlossaryEntry> roots) =>
        roots.SelectMany(root => root.Nested()).Select(entry => entry.key).ToHashSet(Keys);

    private static List<GlossaryEntry> ResolveLinks(string? markup, IReadOnlyCollection<string> path) =>
        EachOnce(LinkKeysOf(markup).SelectMany(key => ResolveLinkKey(key, path)));

    /// <summary>
    /// The first of several entries with the same key stays, so the order of the text is kept.
    /// </summary>
    private static List<GlossaryEntry> EachOnce(IEnumerable<GlossaryEntry> entries) => [.. entries.DistinctBy(entry => entry.key, Keys)];

    private static IEnumerable<GlossaryEntry> ItemEntries(string[] oids)
    {
        foreach (string oid in oids)
        {
            if (TryBuildItemEntry(oid, out GlossaryEntry entry))
                yield return entry;
        }
    }

    /// <summary>
    /// The key is built from the parsed oid, so "ITEM:7" and "items:007" both lead to "item:7" and
    /// count as one entry.
    /// </summary>
    private static GlossaryEntry EntryOf(ItemSO item) => new()
    {
        key = $"{ItemLinkPrefix}{item.oId}",
        displayName = item.ObjectName,
        definition = item.description,
        icon = item.imageUI,
        iconName = $"{item.oId}",
        color = ItemKeywordColor,
    };

    /// <summary>
    /// The key takes the name of the type, not the spelling of the link, so that different
    /// spellings that reach one tag are still one entry.
    /// </summary>
    private static GlossaryEntry EntryOf(RogueTagBasic tag) => new()
    {
        key = BuffTagLinkPrefix + tag.GetType().Name,
        displayName = tag.getName(),
        definition = tag.GetDescription(),
        iconName = tag.GetIconAddress(),
        color = BuffTagKeywordColor,
    };

    /// <summary>
    /// The first arm that fits decides: a row with both a type and an effect is treated as one of
    /// the type.
    /// </summary>
    private static GlossaryEntry EntryOf(Row row) => row switch
    {
        { numberType: { } type } => new()
        {
            key = row.key,
            numberType = type,
            displayName = MarkDialogStaticConfig.GetMechanismNameText(type),
            definition = MarkDialogStaticConfig.GetNumberTypeDescriptionText(type),
            iconName = MarkDialogStaticConfig.GetNumberTypeIconName(type),
            color = MarkDialogStaticConfig.GetThemeColor(type),
        },
        { numberEffect: { } effect } => new()
        {
            key = row.key,
            numberEffect = effect,
            displayName = MarkDialogStaticConfig.GetMechanismNameText(effect),
            definition = MarkDialogStaticConfig.GetNumberEffectDescriptionText(effect),
            iconName = MarkDialogStaticConfig.GetNumberEffectIconName(effect),
            color = MarkDialogStaticConfig.GetThemeColor(effect),
        },
        _ => new() { key = row.key, displayName = row.displayName, definition = row.definition, color = row.color },
    };

    /// <summary>
    /// Group 1 is the key. Quotes around it are optional, and a key with a space in it does not
    /// match.
    /// </summary>
    [GeneratedRegex("""<link="?([^">\s]+)"?>""", RegexOptions.IgnoreCase)]
    private static partial Regex LinkTagRegex();

    /// <summary>A row that names a type or an effect of marks takes all else from the texts of marks.</summary>
    internal sealed record Row(
        string key, NumberType? numberType, NumberEffect? numberEffect, string displayName, string definition, string color);
}
