namespace KelmoroScript.SceneSystem;

/// <summary>What a kill really drops: a boss keeps its core once the player has it, or has woken the spirit that it serves.</summary>
public static class BossDropRewardResolver
{
    /// <summary>By the oid of the core.</summary>
    private static readonly IReadOnlyDictionary<int, BossFirstKillCoreRule> BossCoreRules = new Dictionary<int, BossFirstKillCoreRule>
    {
        [300065] = new(Guardians.LampEater, 930009),
        [300057] = new(Guardians.SixFingers, 930006),
        [300040] = new(Guardians.WormKing, 930000),
        [300043] = new(Guardians.PhantomPrince, 930003),
        [300041] = new(Guardians.HolyMonk, 930001),
        [300066] = new(Guardians.SpiderMother, 930023),
        [300051] = new(Guardians.RockCrown, 930017),
        [300060] = new(Guardians.StoneKing, 930022),
    };

    private readonly record struct BossFirstKillCoreRule(int BossOid, int SpiritRecipeId);

    /// <returns>Copies, without the empty entries.</returns>
    public static List<Item> ResolveDrops(EnemyCategory category, IEnumerable<Item?>? configuredDrops) =>
        GameSaveData.CloneItems(configuredDrops)
            .FindAll(drop => drop is { oid: > 0, num: > 0 } && (category != EnemyCategory.Boss || !ShouldSkipFirstKillCore(drop.oid)));

    public static bool IsFirstKillBossCore(int oid) => BossCoreRules.ContainsKey(oid);

    public static bool ShouldSkipFirstKillCore(int oid) => BossCoreRules.TryGetValue(oid, out BossFirstKillCoreRule rule)
        && (InventoryLocalService.CountOf(oid) > 0 || AlchemyWorkshopManager.IsCompleted($"{rule.SpiritRecipeId}"));
}
