/*
 * Turns the three table texts into records that can be looked up by id or by category. Initialize
 * empties both caches and loads the tables side by side; LoadCategoryData parses one and passes
 * its records through Admit, which enters the accepted ones in the id cache. The lookups read only
 * these caches, so they find nothing until Initialize has finished.
 */
using System.Text.Json;

namespace KelmoroScript.Enemy;

/// <summary>Reads the three enemy tables at the start and keeps their records for the rest of the game.</summary>
public static class EnemyDataLoader
{
    private static readonly GameLocal<Dictionary<int, EnemyJsonData>> enemyDataCache = new(() => []);
    private static readonly GameLocal<Dictionary<EnemyCategory, List<EnemyJsonData>>> categoryCache = new(() => []);

    /// <summary>The address of a category's table.</summary>
    public static string TableOf(EnemyCategory category) =>
        category switch { EnemyCategory.Elite => "elites", EnemyCategory.Boss => "bosses", _ => "minions" };

    /// <exception cref="InvalidDataException">A table is missing or unreadable: no run could be played.</exception>
    public static Task Initialize()
    {
        // Without this, a second call would find the ids already taken, and Admit would refuse the
        // records as duplicates.
        enemyDataCache.Value.Clear();
        categoryCache.Value.Clear();
        // A new category needs its own arm in TableOf, or it would read "minions" a second time.
        return Task.WhenAll(Enum.GetValues<EnemyCategory>().Select(category => LoadCategoryData(category, TableOf(category))));
    }

    public static async Task LoadCategoryData(EnemyCategory category, string fileName)
    {
        AssetHandle<string> table = Assets.Load<string>(fileName);
        try
        {
            string text = await table ?? throw new InvalidDataException($"Failed to load monster data for category: {category}");
            // FindAll also fills the id cache, because Admit adds what it accepts; both caches
            // hold the same record objects.
            categoryCache.Value[category] = GameJson.Read<EnemyCategoryData>(text).EnemyJsonDatas.FindAll(Admit);
        }
        catch (JsonException failure)
        {
            // Gives broken JSON the same exception type as a missing table, so callers have one
            // failure to handle.
            throw new InvalidDataException($"Failed to parse JSON for {fileName}: {failure.Message}", failure);
        }
        finally
        {
            table.Release();
        }
    }

    public static EnemyJsonData? GetEnemyData(int enemyOId)
    {
        // An unknown id is logged and gives null, which the caller has to expect.
        if (!enemyDataCache.Value.TryGetValue(enemyOId, out EnemyJsonData? record))
            Log.Error($"Monster data not found: {enemyOId}");
        return record;
    }

    /// <summary>A new list, in the table's order.</summary>
    public static List<EnemyJsonData> GetEnemyDataByCategory(EnemyCategory category)
    {
        if (categoryCache.Value.TryGetValue(category, out List<EnemyJsonData>? records))
            return [.. records];
        Log.Warning($"No monsters found for category: {category}");
        return [];
    }

    public static List<EnemyJsonData> GetEnemyDataByCategoryAndLocation(EnemyCategory category, EnemyLocation enemyLocation) =>
        GetEnemyDataByCategory(category).FindAll(record => record.location == enemyLocation);

    public static List<EnemyJsonData> GetAllEnemyJsonDatas() => [.. enemyDataCache.Value.Values];

    private static bool Admit(EnemyJsonData record)
    {
        record.Validate();
        // The rates are percentages of the room's values; a health rate of 0 would leave the enemy
        // with 0 hit points.
        if (record.healthPointRate <= 0 || record.attackPowerRate <= 0)
        {
            Log.Error($"Monster without health or attack: {record.oid}");
            return false;
        }
        // Ids are unique across all tables: the first record to arrive keeps the id, and a later
        // one is left out of its category list too.
        if (!enemyDataCache.Value.TryAdd(record.oid, record))
        {
            Log.Warning($"Duplicate monster ID: {record.oid}");
            return false;
        }
        Log.Info($"Loaded monster: {record.name} ({record.oid})");
        return true;
    }
}
