namespace KelmoroScript.SceneSystem;

/// <summary>The end of a run, by death or by the last boss: what it has brought in is claimed once, and then shown.</summary>
public sealed partial class GameManager
{
    public const int CrystalsForOneGold = 10;

    private const string CrystalExchangeRecipe = "910028";
    private const int SettlementPanelAttempts = 2;
    private const int LongestWaitMilliseconds = 10_000;

    private static readonly IReadOnlyList<string> SettlementTransientPanelNames =
        [ForestMainUIPanels.runningChooseBuffPanel, ForestMainUIPanels.markListDisplayPanel];

    public void PlayerDeath()
    {
        RuntimeMemoryProbe.Log("GameManager.PlayerDeath start");
        if (BattleController.InstanceOrNull is { } battle)
            battle.ReportTelemetryCombatEnd("lost", "player_death", 0);
        TutorialManager.ForcedSecondBattleActive = false;
        if (TutorialManager.InstanceOrNull is { } tutorial)
            tutorial.CancelOpeningBattleIfRunning();
        SettleCurrentGame(SettlementTriggerType.Death);
    }

    public void PlayerWin() => SettleCurrentGame(SettlementTriggerType.Completed);

    public void SettleGameResult() => SettleCurrentGame(Run.FinalSettlementType);

    /// <summary>A run settles once.</summary>
    public void SettleCurrentGame(SettlementTriggerType triggerType)
    {
        if (isSettling)
        {
            RuntimeMemoryProbe.Log($"GameManager.SettleCurrentGame reentry blocked trigger={triggerType}");
            return;
        }
        isSettling = true;
        Run.FinalSettlementType = triggerType;
        Guard.Run(NarrativeRunContext.NoteEnd, triggerType);
        SettleAsync(triggerType).Forget();
    }

    // Whatever fails on the way, the player comes to the claim.
    private async Task SettleAsync(SettlementTriggerType triggerType)
    {
        RuntimeMemoryProbe.Log($"GameManager.SettleCurrentGame start trigger={triggerType}");
        Guard.Run(CancelPendingBuffSelections);
        Guard.Run(ReportRunEnd, triggerType);
        Guard.Run(CloseTransientRunningPanelsForSettlement);
        await Guard.RunAsync(LetBlessingChoicesEndAsync);
        if (IsDestroyed)
            return;

        // One who has fallen stays beaten, also when the player falls right after him.
        if (HasGuardianFallen)
            Guard.Run(PayTownForGuardian);
        if (triggerType == SettlementTriggerType.Completed && IsLastRoom)
            Guard.Run(RewardManager.Instance.PayUnclaimedGold);
        (int dust, int goldForCrystals) = triggerType == SettlementTriggerType.Completed ? ApplyCompletedRunRewards() : default;
        Guard.Run(TownShopManager.RefreshLimitedStockOnDungeonExit, Run.GameSaveData.KillCount);
        Guard.Run(SaveTown);
        if (generateSettlementResult(triggerType, dust))
        {
            SettlementManager.Instance.finalSettleResult.goldForCrystals = goldForCrystals;
            await ShowSettlementAsync();
            return;
        }
        Log.Error("[FinalSettlement] Reward apply failed at settlement. Returning to hall; pending snapshot kept for retry.");
        await LeaveUnpaidAsync();
    }

    /// <returns>True when the run has ended already, and all that is left of it is its settlement.</returns>
    private async Task<bool> TryRestorePendingFinalSettlementAsync()
    {
        if (!Run.GameSaveData.HasPendingSettlementReward)
            return false;
        RuntimeMemoryProbe.Log($"GameManager restore pending final settlement claim={Run.GameSaveData.SettlementClaimId}");
        isSettling = true;
        Guard.Run(CloseTransientRunningPanelsForSettlement);
        if (ClaimSettlement())
        {
            await ShowSettlementAsync();
            return true;
        }
        Log.Error("[FinalSettlement] Pending reward apply failed on restore. Returning to hall; snapshot kept for next retry.");
        await LeaveUnpaidAsync();
        return true;
    }

    // What the town has got from the run so far is in no claim: a quit just after the run is written as over would lose it for good.
    private static void SaveTown()
    {
        DataMgr.FlushNarrativeSaveQueue();
        SaveController.Save();
    }

    private static void ReportRunEnd(SettlementTriggerType triggerType)
    {
        UpdateTelemetryRunLocation();
        int zone = (int)Run.CurrentGameData.CurrentLocation + 1;
        Telemetry.EndRun(() => triggerType == SettlementTriggerType.Completed
            ? new TelemetryRunEndContext("completed", "completed", zone)
            : new TelemetryRunEndContext("failed", "death", zone));
    }

    private static void CloseTransientRunningPanelsForSettlement()
    {
        DraggableMarkCtrl.CancelActiveDrag();
        DraggableMarkCtrl.SetInteractionEnabled(false);
        foreach (var markPanel in App.Current.Scenes.FindAll<MistNumberOperatePanelBaseCtrl>(includeInactive: true).ToList())
            markPanel.CancelAndClosePanel();
        EventRoomService.Instance.CloseActivePanel();
        foreach (string panel in SettlementTransientPanelNames.Where(GlobalUIManager.Instance.panelDic.ContainsKey))
            GlobalUIManager.Instance.ClosePanel(panel);
    }

    // A pick that is under way may still change the run's money. It has to end, so no pause may hold it.
    private Task LetBlessingChoicesEndAsync()
    {
        RestoreNormalSpeed();
        Task ended = WaitForBuffSelectionOperationsAsync();
        return ended.IsCompleted ? ended : Task.WhenAny(ended.OnGameThread(), Time.After(LongestWaitMilliseconds));
    }

    /// <returns>
    /// The spirit dust that the run's scents have earned, which is in the store already, and the gold that its crystals have brought.
    /// </returns>
    private static (int Dust, int GoldForCrystals) ApplyCompletedRunRewards()
    {
        int goldForCrystals = 0;
        Guard.Run(() => goldForCrystals = ExchangeLeftoverCrystals());
        return (PayTownForVictory(), goldForCrystals);
    }

    private static int ExchangeLeftoverCrystals()
    {
        int gold = Run.CrystalCount / CrystalsForOneGold;
        if (gold < 1 || !AlchemyWorkshopManager.IsCompleted(CrystalExchangeRecipe))
            return 0;
        Run.GoldCount += gold;
        DungeonInventoryManager.Instance.LostCrystal(gold * CrystalsForOneGold);
        Log.Info($"[SettleCurrentGame] 配方{CrystalExchangeRecipe}生效，{gold * CrystalsForOneGold}个奇物水晶转化为{gold}金币");
        return gold;
    }

    private static bool generateSettlementResult(SettlementTriggerType triggerType, int magicScentDustReward)
    {
        List<Item> granted = GetObtainedItems();
        List<Item> shown = [.. granted];
        // These are in the store already: the guardians' gems since they fell, the dust since a moment ago.
        int gems = EnemyUniqueScriptBase.BossGemRewardCount * GuardiansPaid;
        if (gems > 0)
            shown.Insert(0, Told(Currencies.SecretGemOid, "秘源宝石", gems, rarity: 5));
        if (magicScentDustReward > 0)
            shown.Add(Told(Currencies.SpiritDustOid, "精灵粉尘", magicScentDustReward, rarity: 3));

        try
        {
            Run.GameSaveData.BeginSettlementRewardTransaction((int)triggerType, granted, shown);
        }
        catch (Exception failure)
        {
            Log.Error("[SettleCurrentGame] Cannot create settlement transaction", failure);
            return false;
        }
        return ClaimSettlement();

        static Item Told(int oid, string name, int num, int rarity) =>
            new() { itemId = oid, name = name, oid = oid, num = num, rarity = rarity };
    }

    private static bool ClaimSettlement()
    {
        GameSaveData save = Run.GameSaveData;
        bool isWon = save.SettlementTriggerType == (int)SettlementTriggerType.Completed;
        Run.FinalSettlementType = isWon ? SettlementTriggerType.Completed : SettlementTriggerType.Death;
        SettlementManager.Instance.finalSettleResult = new SettleResult
        {
            type = SettleResult.EndOfRun, settleType = Run.FinalSettlementType, obtainedItems = save.SettlementDisplayRewardItems,
        };
        return SettlementClaim.ApplySettlementRewardTransaction(save);
    }

    private async Task LeaveUnpaidAsync()
    {
        RestoreNormalSpeed();
        await TellBeforeLeavingAsync("结算奖励发放失败，将在下次进入时重试");
        isSettling = false;
        SettlementManager.ReturnToTown();
    }

    // A toast ends with the scene that shows it.
    private static Task TellBeforeLeavingAsync(string text) => Guard.RunAsync(() => UiPresentTool.showSystemToast(text, 3, 1.5f));

    private async Task ShowSettlementAsync()
    {
        // A death is settled before its last words, which begin in this frame: a quit during them does not undo it.
        await Time.NextFrame();
        await LetStoriesEndAsync();
        // Meanwhile the player may have opened one that halts play.
        Guard.Run(CloseTransientRunningPanelsForSettlement);
        RestoreNormalSpeed();
        if (!GlobalUIManager.Instance.HasScreen || await TryOpenFinalSettlementPanelAsync() || IsDestroyed)
            return;
        Log.Error("[FinalSettlement] Panel could not be opened. Returning to the hall with rewards preserved.");
        await TellBeforeLeavingAsync("结算界面加载失败，奖励已保存，正在返回大厅");
        await Guard.RunAsync(SettlementManager.ResetRunAsync);
        SettlementManager.ReturnToTown();
    }

    // What can be read stays until the player taps it away. A lesson that asks for a touch on the fight would wait for ever now.
    private static Task LetStoriesEndAsync()
    {
        Task told = DataMgr.StoriesEndAsync();
        float deadline = Time.UnscaledNow + LongestWaitMilliseconds / 1000f;
        return Time.Until(
            () => told.IsCompleted || Time.UnscaledNow >= deadline && NarrativeDetailPanel.Instance is not { AwaitedTarget: null });
    }

    private async Task<bool> TryOpenFinalSettlementPanelAsync()
    {
        const string Name = ForestMainUIPanels.finalSettlementPanel;
        GlobalUIManager panels = GlobalUIManager.Instance;
        for (int attempt = 1; attempt <= SettlementPanelAttempts && !IsDestroyed; attempt++)
        {
            try
            {
                if (!panels.panelDic.TryGetValue(Name, out BasePanel? opened))
                    opened = await panels.OpenPanelWithSettlementCanvas(Name);
                if (opened is FinalSettlementPanelCtrl panel)
                {
                    panel.SetSettlementPanel();
                    return true;
                }
                Log.Error($"[FinalSettlement] Panel load returned null on attempt {attempt}/{SettlementPanelAttempts}.");
            }
            catch (Exception failure)
            {
                Log.Error($"[FinalSettlement] Failed to open panel on attempt {attempt}/{SettlementPanelAttempts}: {failure}");
            }
            await Time.NextFrame();
        }
        return false;
    }
}
