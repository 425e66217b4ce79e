/*
 * Keeps one loaded configuration for the game and hands out copies of it, so that changes made by
 * a run never reach the loaded one. Initialize must finish its first load before GetData is
 * called, which throws otherwise. Cloning is split: CloneConfigData copies the enemy numbers, and
 * ResetRunProbabilities the weights, which it can also restore later in a run.
 */
using System.Text.Json;

namespace KelmoroScript.Model;

/// <summary>Reads the configuration of runs once. Each run gets a copy, which its spirits and blessings may change.</summary>
public static class CurrentGameDataLoader
{
    private const string Address = "appGameConfig";

    private static readonly GameLocal<CurrentGameData?> appConfigData = new(() => null);

    /// <summary>Loads the configurations of runs, rooms, maps and events. Fails without the first.</summary>
    public static async Task Initialize()
    {
        // A missing text and unreadable JSON both arrive here as null, already logged.
        CurrentGameData loaded = await LoadJsonConfig<CurrentGameData>(Address)
            ?? throw new InvalidOperationException($"The run configuration \"{Address}\" can't be read.");
        // The pattern also catches a null list. With the defaults, room 1 has ((6·1 + 9)·1 + 20) /
        // 1 = 35 base health and room 2 has 62.
        if (loaded.EnemyDungeonParams is not { Count: >= 4 })
        {
            Log.Error("[CurrentGameDataLoader] EnemyDungeonParams needs four values; using defaults");
            loaded.EnemyDungeonParams = [6, 9, 20, 1];
        }
        // GetData works from here on, even while the loads below are still running.
        appConfigData.Value = loaded;
        await RoomConfigLoader.Initialize();
        await CombatMapGenerator.InitializeAsync();
        await EventConfigLoader.Initialize();
    }

    public static CurrentGameData GetData()
    {
        CurrentGameData loaded = appConfigData.Value ?? throw new InvalidOperationException("The run configuration is not loaded yet.");
        CurrentGameData copy = CloneConfigData(loaded);
        // Members that JSON ignores are not cloned; this sets the first location and the empty
        // lists of blessings that a run starts with.
        copy.InitBuffSODict();
        return copy;
    }

    /// <summary>Gives a run the configured weights back.</summary>
    public static void ResetRunProbabilities(CurrentGameData? runData)
    {
        // Without a run or a loaded configuration, nothing changes and nothing is reported.
        if (runData is null || appConfigData.Value is not { } loaded)
            return;
        // The tables are replaced, not refilled, so a reference taken earlier to one of them goes
        // stale. The enemy numbers are left alone.
        runData.GenerateActionProbability = loaded.GenerateActionProbability;
        runData.BuffTypeProbability = CloneDictionary(loaded.BuffTypeProbability);
        runData.PrayerBuffTypeProbability = CloneDictionary(loaded.PrayerBuffTypeProbability);
        runData.BuffLogicTypeProbability = CloneDictionary(loaded.BuffLogicTypeProbability);
        runData.RarityProbability = CloneDictionary(loaded.RarityProbability);
        runData.ColorTypeProbability = CloneDictionary(loaded.ColorTypeProbability);
        runData.NumberEffectProbability = CloneNestedDictionary(loaded.NumberEffectProbability);
        runData.ItemRarityBasicProbability = CloneDictionary(loaded.ItemRarityBasicProbability);
    }

    private static CurrentGameData CloneConfigData(CurrentGameData loaded)
    {
        // A new configured field must be copied either here or in ResetRunProbabilities, or runs
        // will get its default.
        var copy = new CurrentGameData
        {
            EnemyDungeonParams = CloneList(loaded.EnemyDungeonParams),
            EnemyHealthPointParams = CloneList(loaded.EnemyHealthPointParams),
            EnemyAttackPointParams = CloneList(loaded.EnemyAttackPointParams),
        };
        // Reads the weights from appConfigData, not from the parameter, so that must already be
        // set.
        ResetRunProbabilities(copy);
        return copy;
    }

    /// <summary>
    /// A list that is null in the configuration becomes an empty one.
    /// </summary>
    private static List<int> CloneList(List<int>? list) => [.. list ?? []];

    private static Dictionary<TKey, int> CloneDictionary<TKey>(Dictionary<TKey, int>? table) where TKey : notnull => new(table ?? []);

    /// <summary>
    /// The inner tables are copied too; sharing them would let one run change the weights of the
    /// next.
    /// </summary>
    private static Dictionary<ColorType, Dictionary<NumberType, int>> CloneNestedDictionary(
        Dictionary<ColorType, Dictionary<NumberType, int>>? tables) =>
        (tables ?? []).ToDictionary(color => color.Key, color => CloneDictionary(color.Value));

    /// <summary>
    /// Null stands for both failures, and the caller decides whether it can go on. Exceptions other
    /// than JsonException pass through.
    /// </summary>
    private static async Task<T?> LoadJsonConfig<T>(string address) where T : class
    {
        if (await ConfigText.LoadAsync(address) is not { } text)
        {
            Log.Error($"LoadJsonConfig Failed to load JSON: {address}");
            return null;
        }
        try
        {
            return GameJson.ReadShared<T>(text);
        }
        catch (JsonException failure)
        {
            Log.Error($"LoadJsonConfig Failed to parse JSON for {address}: {failure.Message}");
            return null;
        }
    }
}
