/*
 * Works out a card's state from its content row and the player's record; without a record, the
 * row's default applies. MarkDiscovered and Unlock both go through Advance, which moves a card
 * only upwards from Unknown over Locked to Unlocked and stores the record. An unlock also raises
 * OnUnlocked and then counts towards the achievement of the card's land or god. Returned cards
 * keep their state, so ask again after a change.
 */
using System.Diagnostics.CodeAnalysis;

namespace CatalogSystem;

/// <summary>
/// Moves the cards of the collection forward; one that is unlocked stays so. An oid without a card is answered with null.
/// </summary>
public static class CatalogService
{
    private static readonly GameLocal<Action<CatalogUnlockedEvent>?> unlocked = new(() => null);

    public static event Action<CatalogUnlockedEvent> OnUnlocked
    {
        add => unlocked.Value += value;
        remove => unlocked.Value -= value;
    }

    /// <summary>The cards of one page, by oid.</summary>
    public static List<CatalogEntryData> MergeStaticAndUserData(CatalogTypeEnum type)
    {
        Dictionary<string, UserCatalogEntryDO> records = UserCatalogDataApi.GetMap();
        List<CatalogEntryData> cards = [];
        foreach (StaticCatalogEntryDO row in DataMgr.CatalogEntry.All.Where(row => TypeOf(row) == type).OrderBy(row => row.oid))
        {
            UserCatalogEntryDO? record = records.GetValueOrDefault($"{row.oid}");
            // A blessing that was hidden when its record was written may be one that everybody sees by now.
            if (type == CatalogTypeEnum.Blessing && row.initiallyVisible && record is { state: CatalogEntryState.Unknown })
            {
                // Changed in the record itself, because Merge prefers a stored state to the row's
                // default and would keep the card hidden.
                record.state = CatalogEntryState.Locked;
                UserCatalogDataApi.SaveDelay();
            }
            cards.Add(Merge(row, record));
        }
        return cards;
    }

    /// <summary>
    /// Covers the Item page only; the oids of other pages are not in it.
    /// </summary>
    public static Dictionary<int, CatalogEntryData> GetAllStaticDict() =>
        MergeStaticAndUserData(CatalogTypeEnum.Item).ToDictionary(card => card.oid);

    public static bool TryGet(int oid, [NotNullWhen(true)] out CatalogEntryData? data)
    {
        data = DataMgr.CatalogEntry.TryGet(oid, out StaticCatalogEntryDO? row) ? Merge(row, UserCatalogDataApi.Get(oid)) : null;
        return data is not null;
    }

    public static CatalogEntryData? MarkDiscovered(int oid) => Advance(oid, CatalogEntryState.Locked);

    public static CatalogEntryData? Unlock(int oid) => Advance(oid, CatalogEntryState.Unlocked);

    public static CatalogEntryState GetDefaultState(StaticCatalogEntryDO row) =>
        row.initiallyVisible ? CatalogEntryState.Locked : CatalogEntryState.Unknown;

    /// <summary>
    /// A stored number outside the enum, such as 7, reads as Locked, so that the card is shown and
    /// can still be unlocked.
    /// </summary>
    public static CatalogEntryState NormalizeState(CatalogEntryState state) => Enum.IsDefined(state) ? state : CatalogEntryState.Locked;

    /// <summary>
    /// A type that can't be read falls back to Item, which puts the card on that page.
    /// </summary>
    private static CatalogTypeEnum TypeOf(StaticCatalogEntryDO row) => CatalogTypeEnumParser.Parse(row.catalogType);

    private static CatalogEntryData Merge(StaticCatalogEntryDO row, UserCatalogEntryDO? record) =>
        new(row, record is null ? GetDefaultState(row) : NormalizeState(record.state));

    private static CatalogEntryData? Advance(int oid, CatalogEntryState target)
    {
        // Relies on the enum's numbers rising with progress: discovering an unlocked card compares
        // 2 >= 1 and changes nothing. For an oid without a card, before is null and so is the
        // answer.
        if (!TryGet(oid, out CatalogEntryData? before) || before.state >= target)
            return before;
        StaticCatalogEntryDO row = DataMgr.CatalogEntry.Get(oid);
        // The id is the oid as text, the same form in which MergeStaticAndUserData looks records
        // up.
        UserCatalogEntryDO record = UserCatalogDataApi.Get(oid) ?? new UserCatalogEntryDO { id = $"{oid}" };
        record.state = target;
        UserCatalogDataApi.Upsert(record);
        CatalogEntryData after = Merge(row, record);
        // A mere discovery ends here, without an event or achievement progress.
        if (target != CatalogEntryState.Unlocked)
            return after;

        record.unlockedAt ??= Time.UtcNow;
        Guard.Run(unlocked.Value, new CatalogUnlockedEvent(after));
        // The oid serves as the key, so a card adds at most one step. Cards of other types, and
        // lands or gods without an entry in the maps, add none.
        if (AchievementOf(row) is { } achievement)
            AchievementService.AddProgressByKey(achievement, $"{oid}");
        return after;
    }

    /// <summary>The achievement for all enemies of the card's land, or for all blessings of its god.</summary>
    private static string? AchievementOf(StaticCatalogEntryDO row) => TypeOf(row) switch
    {
        CatalogTypeEnum.Monster when EnemyDataLoader.GetEnemyData(row.oid) is { } enemy =>
            AchievementIds.ZoneAchievementIds.GetValueOrDefault(enemy.location),
        CatalogTypeEnum.Blessing when AddressableResourceLoader<RogueBuffBase>.Instance.GetResource(row.oid) is { } blessing =>
            AchievementIds.BuffAchievementIds.GetValueOrDefault(blessing.rogueType),
        _ => null,
    };
}
