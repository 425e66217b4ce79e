/*
 * Builds one configuration from a main text and further texts of one event each, and answers
 * lookups and rolls from it. Initialize or Use has to come first; until then lookups find nothing
 * and GetConfig logs a warning. A roll collects the unseen events of the shared pool and of the
 * zone's own, chooses between the two pools, then draws one event by weight. The caller keeps the
 * seen keys: nothing here records that an event was rolled.
 */
using System.Text.Json;

namespace Game;

/// <summary>Reads the events once, and rolls one for a room. No event comes twice in one land of a run.</summary>
public static class EventConfigLoader
{
    public const string Address = "eventConfig";

    private const string EventsLabel = "Events";

    private static readonly GameLocal<EventConfigData?> config = new(() => null);

    /// <summary>Never fails: without a configuration there are no event rooms, and the next call tries again.</summary>
    public static async Task Initialize()
    {
        if (config.Value is not null)
            return;
        if (await ConfigText.LoadAsync(Address) is not { } text)
        {
            Log.Error("[EventConfigLoader] Failed to load the event config from the asset catalog.");
            return;
        }
        try
        {
            EventConfigData loaded = GameJson.Read<EventConfigData>(text);
            await AddEventFilesAsync(loaded);
            // Stored only after the event files are merged in, so a JsonException from any of them
            // leaves the configuration null and readers never meet a half-filled one.
            config.Value = loaded;
            Log.Info("[EventConfigLoader] Event config loaded successfully.");
        }
        catch (JsonException failure)
        {
            Log.Error($"[EventConfigLoader] Failed to parse event config JSON: {failure.Message}");
        }
    }

    /// <summary>Puts other events in the place of the content's: for tests and step scenes.</summary>
    public static void Use(EventConfigData events) => config.Value = events;

    public static EventConfigData? GetConfig()
    {
        if (config.Value is null)
            Log.Warning("[EventConfigLoader] Config not initialized. Call Initialize() first.");
        return config.Value;
    }

    /// <summary>
    /// With duplicate ids the first event in the list is found. An empty id returns before
    /// GetConfig and so logs no warning.
    /// </summary>
    public static EventDefinition? GetEvent(string? eventId) =>
        string.IsNullOrEmpty(eventId) ? null : GetConfig()?.events.Find(known => known.eventId == eventId);

    /// <summary>
    /// The zone is part of the key, so an event seen in one zone can still come up in another.
    /// </summary>
    public static string SeenKey(EnemyLocation zone, string eventId) => $"{zone}:{eventId}";

    public static List<string>? GetZonePool(EnemyLocation zone) => GetConfig()?.zonePools.GetValueOrDefault($"{zone}");

    /// <summary>
    /// An id that stands in both pools is counted twice.
    /// </summary>
    public static int CountAvailableEvents(EnemyLocation zone, IReadOnlyCollection<string>? seenKeys) =>
        CollectAvailable(GetConfig()?.sharedPool, zone, seenKeys).Count + CollectAvailable(GetZonePool(zone), zone, seenKeys).Count;

    /// <summary>
    /// An event with a weight below 1 is left out without a warning, which takes it out of the
    /// rolls while GetEvent still finds it.
    /// </summary>
    public static List<EventDefinition> CollectAvailable(List<string>? pool, EnemyLocation zone, IReadOnlyCollection<string>? seenKeys)
    {
        List<EventDefinition> available = [];
        foreach (string id in pool ?? [])
        {
            if (seenKeys is not null && seenKeys.Contains(SeenKey(zone, id)))
                continue;
            if (GetEvent(id) is not { } found)
                Log.Warning($"[EventConfigLoader] Pool references unknown event id '{id}'.");
            else if (found.weight >= 1)
                available.Add(found);
        }
        return available;
    }

    /// <returns>Null when the land has no event left.</returns>
    public static string? RollEventIdForZone(EnemyLocation zone, IReadOnlyCollection<string>? seenKeys, string? forcedId = null)
    {
        // A forced id that exists wins over everything else: seen keys, pools and weights are not
        // looked at.
        if (GetEvent(forcedId) is not null)
            return forcedId;
        if (!string.IsNullOrEmpty(forcedId))
            Log.Warning($"[EventConfigLoader] Forced event id '{forcedId}' not found, falling back to normal roll.");
        if (GetConfig() is not { } events)
            return null;

        List<EventDefinition> shared = CollectAvailable(events.sharedPool, zone, seenKeys);
        List<EventDefinition> own = CollectAvailable(GetZonePool(zone), zone, seenKeys);
        // The pool weights matter only when both pools have events left. If both are empty, the
        // empty shared list is taken and RollByWeight turns it into null.
        bool takesShared = own.Count == 0 || shared.Count > 0 && RollsSharedPool(events.poolWeights);
        return RollByWeight(takesShared ? shared : own)?.eventId;
    }

    public static EventDefinition? RollByWeight(List<EventDefinition>? candidates) =>
        candidates is [_, ..] ? candidates[RollIndex(candidates.ConvertAll(candidate => candidate.weight))] : null;

    /// <summary>A weight below 1 counts as 1.</summary>
    internal static int RollIndex(List<int> weights)
    {
        int roll = Chance.Rules.Range(0, weights.Sum(weight => Math.Max(1, weight)));
        // Takes each weight off the roll until it falls below zero. Weights 2, 0 and 3 count as 2,
        // 1 and 3: a roll of 2 goes to 0, then to -1, and gives index 1. An empty list would give
        // -1, so RollByWeight checks for that first.
        return weights.FindIndex(weight => (roll -= Math.Max(1, weight)) < 0);
    }

    /// <summary>
    /// Negative weights count as 0, and if nothing is left the chance is even. With shared 30 and
    /// zone 10, rolls 0 to 29 out of 40 take the shared pool.
    /// </summary>
    private static bool RollsSharedPool(EventPoolWeightsConfig weights)
    {
        int shared = Math.Max(0, weights.shared);
        int total = shared + Math.Max(0, weights.zone);
        return total < 1 ? Chance.Rules.Range(0, 2) == 0 : Chance.Rules.Range(0, total) < shared;
    }

    private static async Task AddEventFilesAsync(EventConfigData loaded)
    {
        // The main text is left out because it is not a single event. Sorting by ordinal keeps the
        // order of the pools, and so what a given roll picks, independent of the catalog's order.
        foreach (string address in Assets.Addresses<string>(EventsLabel).Except([Address]).Order(StringComparer.Ordinal))
        {
            if (await ConfigText.LoadAsync(address) is not { } text)
                continue;
            EventDefinition added = GameJson.ReadShared<EventDefinition>(text);
            loaded.events.Add(added);
            // Without an id or a pool the event stays in the list but is added to no pool here.
            if (added is not { eventId: { } id, pool: { } pool })
                continue;
            if (pool == EventDefinition.SharedPool)
                loaded.sharedPool.Add(id);
            else
                loaded.zonePools[pool] = [.. loaded.zonePools.GetValueOrDefault(pool) ?? [], id];
        }
    }
}
