namespace KelmoroScript.SceneSystem;

/// <summary>Pays for a beaten enemy and moves its room on.</summary>
public sealed partial class GameManager
{
    public const string TotalKillCountKey = "Stats_TotalEnemyKillCount";
    private const string UnbrokenChainRecipe = "910006";
    private const string EliteGoldRecipe = "910027";
    private const int CrystalsPerUnbrokenChain = 10;
    private const int GoldPerElite = 10;

    /// <summary>Over all runs.</summary>
    public static int TotalKillCount => int.TryParse(CommonMapDataApi.GetString(TotalKillCountKey, "0"), out int stored) ? stored : 0;

    public bool IsBossRoom() => GameInfoManager.Instance.IsBossRoom();

    public bool IsEliteEnemy() => Room.EliteEnemyCount > 0 && Room.NormalEnemyCount < Room.CurrentMinionEnemyIndex;

    public bool IsFinalMinion() => Room.CurrentMinionEnemyIndex == Room.MinionEnemyCount;

    public bool IsNextEliteMinion() => Room.EliteEnemyCount > 0
        && Room.CurrentMinionEnemyIndex >= Room.NormalEnemyCount && Room.CurrentMinionEnemyIndex < Room.MinionEnemyCount;

    /// <summary>Pays what the enemy itself is worth, the moment it falls. A hook that fails costs the player nothing.</summary>
    public async Task KillEnemyAsync(NormalEnemyStatus normalEnemyStatus, string enemyType)
    {
        if (TutorialManager.InstanceOrNull is { IsOpeningBattleRunning: true })
        {
            Log.Info("[GameManager] Tutorial opening battle kill detected, skip normal reward flow.");
            return;
        }
        if (enemyType != "Normal")
        {
            Log.Error("Unknown enemy type!");
            return;
        }

        SaveGuardianFall();
        int crystals = normalEnemyStatus.dropCrystalCount;
        int gold = normalEnemyStatus.dropGoldCount;
        List<Item> drops = normalEnemyStatus.resolvedKillDropItems =
            BossDropRewardResolver.ResolveDrops(normalEnemyStatus.category, normalEnemyStatus.dropItems);
        await Guard.RunAsync(() => OnKillEnemyActions.InvokeTriggers(normalEnemyStatus));
        if (IsDestroyed)
            return;

        await PayKillAsync(normalEnemyStatus, crystals + UnbrokenChainBonus(normalEnemyStatus), gold);
        foreach (Item drop in drops)
            ObtainItem(drop.Copy());
    }

    /// <summary>Counts the kill, and leads back to the map, on to the next enemy or out of the room.</summary>
    public async Task OnEnemyDeadAsync()
    {
        bool wasElite = IsEliteEnemy();
        Room.CurrentMinionEnemyIndex++;
        if (wasElite && AlchemyWorkshopManager.IsCompleted(EliteGoldRecipe))
            await Guard.RunAsync(PayEliteBonusAsync);
        if (IsDestroyed)
            return;

        // Nothing is awaited between this count and the checkpoint. A room without a fight ends this way too.
        if (Room.HasCombat)
            Run.KilledEnemyNum++;
        if (Room.HasCombat && !IsBossRoom())
            CountKillForTown();
        if (PlayerStatusController.InstanceOrNull is not { healthPoints: > 0 })
            return;

        // Where the way to the next fight is broken, the room counts as cleared.
        if (!await Guard.RunAsync(AdvanceRoom) && !IsRunOver && !Room.FinalLandBonusesApplied)
            await SpawnFinalLandRewards();
    }

    public static void IncrementTotalKillCount()
    {
        CommonMapDataApi.SetString(TotalKillCountKey, $"{TotalKillCount + 1}");
        SaveController.MarkAsSaveIsRequired();
    }

    // Both last beyond the run: counted before the run is written, a quit in between would count the kill again.
    private static void CountKillForTown()
    {
        Guard.Run(IncrementTotalKillCount);
        Guard.Run(AchievementTrigger.OnBattleWon);
    }

    private static int UnbrokenChainBonus(NormalEnemyStatus enemy)
    {
        if (enemy.chainCount < 1 || !AlchemyWorkshopManager.IsCompleted(UnbrokenChainRecipe))
            return 0;
        int bonus = CrystalsPerUnbrokenChain * enemy.chainCount;
        Log.Info($"[KillEnemy] 锁链未击破，配方{UnbrokenChainRecipe}生效，额外获得{bonus}点奇物水晶");
        return bonus;
    }

    private static async Task PayKillAsync(NormalEnemyStatus enemy, int crystals, int gold)
    {
        var gains = BattleController.InstanceOrNull is { } battle
            ? battle.PrepareKillCurrencyGainPresentation(enemy, crystals, gold)
            : null;
        gains?.Gold.Capture(gold);
        await Guard.RunAsync(() => DungeonInventoryManager.Instance.obtainCrystal(
            crystals, applied => gains?.Crystal.Capture(applied), new CrystalGainContext(CrystalGainSourceKind.Enemy)));
        Run.GoldCount += gold;
        gains?.Seal();
    }

    private static async Task PayEliteBonusAsync()
    {
        using CurrencyGainPresentation gain = CurrencyGainPresentation.Begin(Currencies.GoldOid, GoldPerElite);
        gain.Capture(GoldPerElite);
        Run.GoldCount += GoldPerElite;
        gain.Seal();
        await BattleController.Instance.PlayGoldGainFeedbackAsync(GoldPerElite, null, gain);
        Log.Info($"[OnEnemyDead] 配方{EliteGoldRecipe}生效，击败精英怪物额外获得{GoldPerElite}金币");
    }

    private Task AdvanceRoom()
    {
        if (IsBossRoom())
            FinishBossRoom();
        else if (Room.CombatMap is not null)
            BattleController.Instance.ReturnToCombatMap();
        else if (Room.CurrentMinionEnemyIndex <= Room.MinionEnemyCount)
            BattleController.Instance.StartBattle();
        return Task.CompletedTask;
    }
}
