/*
 * Game code reports to the On methods, which test a condition where there is one and pass an id on
 * to AchievementService. Init adds the subscriptions that need no such report: spirit events, and
 * a platinum check after each unlock. The service's answers are dropped, so an id without a
 * content row passes silently.
 */
using static AchievementSystem.AchievementIds;

namespace AchievementSystem;

/// <summary>Turns what happens in the game into progress of achievements.</summary>
public static class AchievementTrigger
{
    private static readonly GameLocal<bool> initialized = new(() => false);

    public static void Init()
    {
        // Keeps a second call from subscribing again, which would run each handler twice.
        if (initialized.Value)
            return;
        initialized.Value = true;
        SpiritCollecService.OnUnlocked += _ => RunCompensationSweep();
        SpiritCollecService.OnLevelChanged += spirit => UnlockIf(spirit.isMaxLevel, SPIRIT_MAX_LEVEL);
        // Unlocking platinum raises this event once more. The second check then finds it unlocked,
        // Advance returns without an event, and the chain ends.
        AchievementService.OnUnlocked += _ => CheckPlatinum();
    }

    public static bool IsUnlocked(string id) => AchievementService.Find(id) is { isUnlocked: true };

    public static void TryUnlock(string id) => AchievementService.Unlock(id);

    public static void TryProgress(string id, int delta = 1) => AchievementService.AddProgress(id, delta);

    public static void OnDungeonStarted() => TryUnlock(FIRST_DUNGEON);

    public static void OnBuffAcquired(RogueBuffBase buff) => UnlockIf(buff.buffRarity == RogueBuffRarity.Rare, FIRST_RARE_BUFF);

    public static void OnEnemyNodeSelected(CombatMapNode node) => UnlockIf(node.Enforcement != EnforcementLevel.None, FIRST_ENFORCED_ENEMY);

    public static void OnCrossroad() => TryUnlock(FIRST_CROSSROAD);

    public static void OnBattleWon()
    {
        TryUnlock(FIRST_BATTLE_WIN);
        // One win counts towards both goals, and the service ignores further steps once a goal is
        // unlocked.
        TryProgress(BATTLE_COUNT_30);
        TryProgress(BATTLE_COUNT_100);
    }

    public static void OnWarriorsChoiceOpened() => TryUnlock(FIRST_WARRIORS_CHOICE);

    public static void OnTownShopPurchased() => TryUnlock(FIRST_SHOP_PURCHASE);

    public static void OnAlchemyCrafted() => TryProgress(ALCHEMY_CRAFT_4);

    public static void OnZoneBossDefeated(EnemyLocation location)
    {
        if (ZoneClearAchievementIds.TryGetValue(location, out string? id))
            TryUnlock(id);
    }

    public static void OnRunCompleted() => UnlockIf(MagicScentManager.Instance.GetCurrentRunTotalHeat() > 0, WIN_UNDER_MAGIC_SCENT);

    /// <summary>Counts the spirits that are owned, also those that woke while nobody listened.</summary>
    public static void RunCompensationSweep()
    {
        // Can be repeated at will: unlocked achievements stay as they are, and a spirit's oid
        // counts only once as a key. With no spirits nothing is unlocked.
        foreach (SpiritCollecData spirit in SpiritSelectionService.GetAvailableSpirits())
        {
            TryUnlock(FIRST_SPIRIT);
            UnlockIf(spirit.rarity == SpiritRarity.Legendary, SPIRIT_LEGENDARY);
            AchievementService.AddProgressByKey(SPIRIT_COLLECT_ALL, $"{spirit.oid}");
        }
    }

    /// <summary>
    /// Platinum itself is exempt from the test, since it would otherwise have to be unlocked before
    /// it could be.
    /// </summary>
    private static void CheckPlatinum() =>
        UnlockIf(AchievementService.MergeStaticAndUserData().TrueForAll(other => other.isUnlocked || other.id == PLATINUM_ALL),
            PLATINUM_ALL);

    private static void UnlockIf(bool isEarned, string id)
    {
        if (isEarned)
            TryUnlock(id);
    }
}
