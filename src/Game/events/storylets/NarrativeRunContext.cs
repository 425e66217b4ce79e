namespace Narrative;

/// <summary>
/// Tells the blackboard what the conditions of storylets ask about the run: where it stands, how it has ended, and after a defeat
/// what a hint has to fit.
/// </summary>
public sealed class NarrativeRunContext : Component
{
    public const string RunCountKey = "run.count";
    public const string EnemyKey = "run.enemy";
    public const string ZoneKey = "run.zone";
    public const string BlessingsKey = "run.blessings";
    public const string SpeedKey = "run.speed";

    /// <summary>How many times what it was at the start the player's attack power is by now.</summary>
    public const string GrowthKey = "run.growth";

    /// <summary>The blessings on offer whose texts have keywords.</summary>
    public const string KeywordsKey = "run.keywords";

    /// <summary>How many tokens of the player's own faction in the swamp the player holds.</summary>
    public const string TokensKey = "run.tokens";

    /// <summary>One of the ends below; nothing while a run goes on.</summary>
    public const string EndKey = "run.end";
    public const string EndedRunsKey = "run.ended";
    public const string Taught = "taught";
    public const string Won = "won";
    public const string Lost = "lost";
    public const string Left = "left";

    /// <summary>The <see cref="EnemyCategory"/> of the enemy before whom the player fell; nothing outside a fight.</summary>
    public const string RankKey = "fall.rank";

    /// <summary>The percentage that was left of his hit points.</summary>
    public const string EnemyHealthKey = "fall.enemyHealth";
    public const string ChainsKey = "fall.chains";

    /// <summary>The bottle whose unpaid energy has cost the last hit points, or 0.</summary>
    public const string DebtKey = "fall.debt";
    public const string PotionsKey = "fall.potions";
    public const string CrystalsKey = "fall.crystals";
    public const string RecipesKey = "fall.recipes";

    /// <summary>Whether the town's shop has goods that come back after a run.</summary>
    public const string RestocksKey = "town.restocks";

    /// <summary>Whether the last run ended by the player's own will, before anybody had won.</summary>
    public static bool HasLeft => Board.TryGet(EndKey, out string end) && end == Left;

    public static bool HasWon => Board.TryGet(EndKey, out string end) && end is Won or Taught;

    private static NarrativeDataBlackboard Board => NarrativeDataBlackboard.Instance;

    private static GamePlayInfo Run => GamePlayInfo.Current;

    public static void NoteBlessings() => Board.Set(BlessingsKey, Run.OwnedBuffs.Count());

    public static void NoteStart()
    {
        Board.Add(RunCountKey, 1);
        Board.Set(EndKey, "");
    }

    /// <summary>The lessons end as a win, and who leaves by the menu settles like the dead: the town has to tell them apart.</summary>
    public static void NoteEnd(SettlementTriggerType trigger)
    {
        Board.Add(EndedRunsKey, 1);
        Board.Set(EndKey, trigger == SettlementTriggerType.Completed
            ? GameManager.Instance.IsLastRoom ? Won : Taught
            : PlayerStatusController.InstanceOrNull is { healthPoints: > 0 } ? Left : Lost);
    }

    public static void NoteFall()
    {
        if (BattleController.InstanceOrNull is { } battle && battle.getCurrentEnemys() is { BasicData: var enemy })
            NoteKiller(enemy.oid, $"{enemy.category}", (int)(100 * enemy.healthPoint / enemy.maxHealthPoint), enemy.chainCount);
        else
            NoteKiller(oid: 0, rank: "", health: 0, chains: 0);

        NoteZone();
        NoteGrowth();
        Board.Set(DebtKey, PlayerStatusController.Instance.HasFallenInDebt ? BattleController.GetCurrentMarkContainerOid() : 0);
        Board.Set(PotionsKey, Run.DungeonInventoryConsumables.Count(item => item is { onUseEffect: HealingItem, collapseNum: > 0 }));
        Board.Set(CrystalsKey, Run.CrystalCount);
        Board.Set(RecipesKey, AlchemyWorkshopManager.HasWorkLeft);
    }

    public static void NoteEnemyGone() => Board.Set(EnemyKey, 0);

    public static void NoteKeywords(int cards) => Board.Set(KeywordsKey, cards);

    protected override void OnCreated()
    {
        GameGenerateManager.Instance.OnEnemyGeneratedActions.RegisterTrigger(Note);
        DungeonInventoryManager.Instance.OnSpecialMaterialChange.RegisterTrigger(NoteTokens);
    }

    private static void NoteKiller(int oid, string rank, int health, int chains)
    {
        Board.Set(EnemyKey, oid);
        Board.Set(RankKey, rank);
        Board.Set(EnemyHealthKey, health);
        Board.Set(ChainsKey, chains);
    }

    private static Task Note(EnemyBasicData enemy)
    {
        Board.Set(EnemyKey, enemy.oid);
        NoteZone();
        Board.Set(SpeedKey, SettingsUIPanelCtrl.LoadSavedAnimSpeed());
        NoteBlessings();
        NoteGrowth();
        return NoteTokens();
    }

    private static void NoteZone() => Board.Set(ZoneKey, (int)Run.CurrentGameData.CurrentLocation);

    private static void NoteGrowth()
    {
        PlayerStatusController player = PlayerStatusController.Instance;
        Board.Set(GrowthKey, (int)(player.attackPower / MathF.Max(1, player.attackPowerBasic)));
    }

    private static Task NoteTokens()
    {
        bool isInSwamp = Area3FactionMaterialHelper.TryGetCurrentSnapshot(out Area3FactionMaterialSnapshot feud);
        Board.Set(TokensKey, isInSwamp ? feud.PlayerMaterialCount : 0);
        return Task.CompletedTask;
    }
}
