/*
 * Holds the ids under which progress is reported to AchievementService. The constants serve single
 * events and counters, while the three maps lead from a land or a god to the id of its
 * achievement, so that callers look up instead of branching. An id has to match a content row,
 * because the service answers an unknown one with null and stores nothing. Callers likewise take a
 * key that is missing from a map as nothing to advance.
 */
namespace AchievementSystem;

/// <summary>The achievements that the game advances. Their goals and rewards are content.</summary>
public static class AchievementIds
{
    /// <summary>
    /// The value equals the member's name, so renaming a constant changes the id that is looked up
    /// in the content and in the player's records.
    /// </summary>
    public const string FIRST_DUNGEON = nameof(FIRST_DUNGEON);
    public const string FIRST_RARE_BUFF = nameof(FIRST_RARE_BUFF);
    public const string FIRST_ENFORCED_ENEMY = nameof(FIRST_ENFORCED_ENEMY);
    public const string FIRST_CROSSROAD = nameof(FIRST_CROSSROAD);
    public const string FIRST_BATTLE_WIN = nameof(FIRST_BATTLE_WIN);
    /// <summary>
    /// The goal is the row's maxStep; the number in the name is not read by the code.
    /// </summary>
    public const string BATTLE_COUNT_30 = nameof(BATTLE_COUNT_30);
    public const string BATTLE_COUNT_100 = nameof(BATTLE_COUNT_100);
    public const string FIRST_WARRIORS_CHOICE = nameof(FIRST_WARRIORS_CHOICE);
    public const string FIRST_SHOP_PURCHASE = nameof(FIRST_SHOP_PURCHASE);
    public const string ALCHEMY_CRAFT_4 = nameof(ALCHEMY_CRAFT_4);
    public const string FIRST_SPIRIT = nameof(FIRST_SPIRIT);
    public const string SPIRIT_LEGENDARY = nameof(SPIRIT_LEGENDARY);
    /// <summary>
    /// Advanced by key, with a spirit's oid as the key, so reporting the same spirit again adds
    /// nothing.
    /// </summary>
    public const string SPIRIT_COLLECT_ALL = nameof(SPIRIT_COLLECT_ALL);
    public const string SPIRIT_MAX_LEVEL = nameof(SPIRIT_MAX_LEVEL);
    public const string WIN_UNDER_MAGIC_SCENT = nameof(WIN_UNDER_MAGIC_SCENT);
    /// <summary>
    /// Tested after an unlock by AchievementTrigger.CheckPlatinum, not reported by an event of the
    /// game.
    /// </summary>
    public const string PLATINUM_ALL = nameof(PLATINUM_ALL);

    /// <summary>For beating a land's guardian.</summary>
    public static IReadOnlyDictionary<EnemyLocation, string> ZoneClearAchievementIds { get; } = new Dictionary<EnemyLocation, string>
    {
        [EnemyLocation.Shadow] = "ZONE_SHADOW_CLEAR",
        [EnemyLocation.Lava] = "ZONE_LAVA_CLEAR",
        [EnemyLocation.Poison] = "ZONE_POISON_CLEAR",
        [EnemyLocation.Spider] = "ZONE_SPIDER_CLEAR",
        [EnemyLocation.Rock] = "ZONE_ROCK_CLEAR",
    };

    /// <summary>For beating each kind of enemy of a land.</summary>
    public static IReadOnlyDictionary<EnemyLocation, string> ZoneAchievementIds { get; } = new Dictionary<EnemyLocation, string>
    {
        [EnemyLocation.Shadow] = "CATALOG_SHADOW_COMPLETE",
        [EnemyLocation.Lava] = "CATALOG_LAVA_COMPLETE",
        [EnemyLocation.Poison] = "CATALOG_POISON_COMPLETE",
        [EnemyLocation.Spider] = "CATALOG_SPIDER_COMPLETE",
        [EnemyLocation.Rock] = "CATALOG_ROCK_COMPLETE",
    };

    /// <summary>For having owned each blessing of a god.</summary>
    public static IReadOnlyDictionary<BuffType, string> BuffAchievementIds { get; } = new Dictionary<BuffType, string>
    {
        [BuffType.THUNDER] = "BUFF_THUNDER_COMPLETE",
        [BuffType.FIRE] = "BUFF_FIRE_COMPLETE",
        [BuffType.NOURISH] = "BUFF_NOURISH_COMPLETE",
        [BuffType.WAR] = "BUFF_WAR_COMPLETE",
        [BuffType.HUNTER] = "BUFF_HUNTER_COMPLETE",
        [BuffType.SPACE] = "BUFF_SPACE_COMPLETE",
        [BuffType.CHAOS] = "BUFF_CHAOS_COMPLETE",
    };
}
