/*
 * Keeps one level per feature in a dictionary whose keys are fixed by AllLocked. Reads and single
 * writes pass through IsKnown, and a reply is filtered by it, so a foreign key is logged and never
 * added. UpdatePlayerProgress fetches the levels and gives them to ParseProgress.
 */
namespace Game;

/// <summary>The levels of the features that the game service unlocks. All are 0, and so locked, until it has been asked.</summary>
public static class PlayerRecordService
{
    public const string HOURGLASS = "HourGlass";
    public const string INVENTORY = "Inventory";
    public const string SHOPMALL = "ShopMall";
    public const string EVENTMAGE = "EventMage";
    public const string STAGING = "Staging";
    public const string CONSTRUCTION = "Construction";
    public const string SPIRITSUMMON = "SpiritSummon";
    public const string SPIRITMANAGE = "SpiritManage";
    /// <summary>
    /// Here the key differs from the constant's name; the reply is matched by the key.
    /// </summary>
    public const string FACTORY = "AteFact";
    public const string WEAPONSHOP = "HeroShop";
    public const string ITEMSHOP = "ItemShop";
    public const string UNION = "Union";

    private static readonly GameLocal<Dictionary<string, int>> playerProgress = new(AllLocked);

    public static bool IsUnlocked(string key) => GetFeatureLevel(key) > 0;

    /// <summary>
    /// An unknown key gives 0, so IsUnlocked reports it as locked.
    /// </summary>
    public static int GetFeatureLevel(string key) => IsKnown(key) ? playerProgress.Value[key] : 0;

    public static void SetFeatureLevel(string key, int level)
    {
        // 0 is accepted and locks the feature again.
        if (level < 0)
            Log.Warning("Feature level cannot be negative.");
        else if (IsKnown(key))
            playerProgress.Value[key] = level;
    }

    public static void ResetAllFeatures() => playerProgress.Value = AllLocked();

    public static void ParseProgress(IReadOnlyDictionary<string, int> systemStatus)
    {
        // Merges instead of replacing: with HourGlass at 2, a reply that names only Union leaves
        // HourGlass at 2.
        foreach ((string key, int level) in systemStatus.Where(feature => IsKnown(feature.Key)))
            playerProgress.Value[key] = level;
    }

    /// <returns>False, with the levels as they were, when the service has not answered or has refused.</returns>
    public static async Task<bool> UpdatePlayerProgress()
    {
        // A missing reply and one without usable levels both end here, before ParseProgress can
        // touch anything.
        if (await PlayerRecordApi.Instance.queryPlayerStatus() is not { } reply
            || Response.Unwrap(reply, envelope => envelope.DataTo<Dictionary<string, int>>()) is not { } levels)
        {
            return false;
        }
        ParseProgress(levels);
        return true;
    }

    /// <summary>
    /// Builds a new dictionary at each call, so a reset shares nothing with the levels held before.
    /// </summary>
    private static Dictionary<string, int> AllLocked() => new[]
    {
        HOURGLASS, INVENTORY, SHOPMALL, EVENTMAGE, STAGING, CONSTRUCTION, SPIRITSUMMON, SPIRITMANAGE, FACTORY, WEAPONSHOP, ITEMSHOP, UNION,
    }.ToDictionary(key => key, _ => 0);

    private static bool IsKnown(string key)
    {
        if (playerProgress.Value.ContainsKey(key))
            return true;
        Log.Warning($"Key {key} not found in the player progress record.");
        return false;
    }
}
