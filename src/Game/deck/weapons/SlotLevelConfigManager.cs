/*
 * Keeps a table of level bonuses for each slot type and answers lookups in it. The registry starts
 * from BuiltIn, and RegisterConfigs replaces a type's whole table until Reset builds the initial
 * set again. The lookups go through GetConfigs, which warns and returns null for an unregistered
 * type; its callers turn that into a maximum level of 1, a bonus of 0 or no config.
 */
namespace Game;

/// <summary>What each type of slot is worth at each level.</summary>
public static class SlotLevelConfigManager
{
    private const int Levels = 5;

    private static readonly GameLocal<Dictionary<WeaponSlotType, SlotTypeLevelConfigs>> configRegistry = new(BuiltIn);

    public static void RegisterConfigs(WeaponSlotType slotType, SlotTypeLevelConfigs configs) => configRegistry.Value[slotType] = configs;

    public static SlotTypeLevelConfigs? GetConfigs(WeaponSlotType slotType)
    {
        if (!configRegistry.Value.TryGetValue(slotType, out SlotTypeLevelConfigs? configs))
            Log.Warning($"No level configs registered for slot type: {slotType}");
        return configs;
    }

    public static int GetMaxLevel(WeaponSlotType slotType) => GetConfigs(slotType)?.MaxLevel ?? 1;

    public static float GetBonusForLevel(WeaponSlotType slotType, int level) => GetConfigs(slotType)?.GetBonusForLevel(level) ?? 0;

    /// <summary>
    /// Gives null for a level outside the table, where GetBonusForLevel takes the nearest end: for
    /// a built-in AttackPower slot at level 7 this finds nothing, but the bonus is 25, that of
    /// level 5.
    /// </summary>
    public static SlotLevelConfig? GetLevelConfig(WeaponSlotType slotType, int level) => GetConfigs(slotType)?.GetConfig(level);

    public static void Reset() => configRegistry.Value = BuiltIn();

    /// <summary>
    /// Bonus and text are worked out separately, so change both together: AttackMultiplier at level
    /// 3 is worth 0.1 × 3 = 0.3 and reads +30%. Each type may appear once, as ToDictionary throws
    /// on a repeated key.
    /// </summary>
    private static Dictionary<WeaponSlotType, SlotTypeLevelConfigs> BuiltIn() => new[]
    {
        Table(WeaponSlotType.AttackPower, 5, level => $"攻击力 +{5 * level}"),
        Table(WeaponSlotType.AttackMultiplier, 0.1f, level => $"攻击倍率 +{10 * level}%"),
        Table(WeaponSlotType.ActionPoint, 1, level => $"行动点 +{level}"),
        Table(WeaponSlotType.Default, 0, level => $"默认 Lv.{level}"),
    }.ToDictionary(table => table.slotType);

    private static SlotTypeLevelConfigs Table(WeaponSlotType type, float bonusPerLevel, Func<int, string> describe) => new(type,
    [
        .. Enumerable.Range(1, Levels)
            .Select(level => new SlotLevelConfig { level = level, bonusValue = bonusPerLevel * level, description = describe(level) }),
    ]);
}
