namespace KelmoroScript.SceneSystem;

/// <summary>The blessing with which every run begins.</summary>
public sealed partial class GameManager
{
    // A run that was left before the chest was opened has saved neither a choice nor its first map.
    public static bool IsFirstChestDue => Run.IsFirstTimeEnterDungeon || GameInfoManager.IsRestoringDungeonRun && Run.GameSaveData is
    {
        RoomIndex: 1,
        RestorePhase: RunRestorePhase.RoomStart,
        CheckpointReason: not (RunCheckpointReason.BuffSelected or RunCheckpointReason.BuffAbandoned or RunCheckpointReason.BuffSwapped),
    };

    /// <summary>Lays the chest on the ground; false when it could not be made.</summary>
    public static bool OpenBuffSelectReward(BuffType buffType) =>
        GameGenerateManager.Instance.SpawnReward(DropType.BUFF, new Vector3(2, 0, -1), buffType, isFirst: true, rewardIndex: -1) != null;

    public void OpenInitialBuffSelection(BuffType buffType) => OpenBuffSelectItem(
        buffType, BuffLogicType.GraceBuff, BuffSelectionOrigin.InitialRunReward, RogueBuffRarity.Common, strictRarity: true);

    /// <summary>A restart before the choice shows the same cards, and what was paid for them stays paid.</summary>
    public static void KeepFirstChest(BlessingOffer offer)
    {
        Run.GameSaveData.FirstChest = new RewardSelectionRuntimeData
        {
            buffType = Run.OpenBuffType, buffOfferOids = [.. offer.Buffs.Select(buff => buff.oId)], buffRerollCount = offer.RerollCount,
        };
        Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RoomGenerated);
    }

    /// <summary>Those with a guaranteed blessing come first, but a god who was left out of the run could not fill the chest.</summary>
    private List<BuffType> GodsOfFirstChest()
    {
        List<BuffType> usual = [.. InitialRunGuaranteedBuffOids.Keys];
        if (usual.FindAll(CanFillChest) is [_, ..] chosen)
            return chosen;
        return Run.GameSaveData.SelectedBuffTypes.FindAll(CanFillChest) is [_, ..] others ? others : usual;

        bool CanFillChest(BuffType god) =>
            HasSelectableBuffForRequest(god, BuffLogicType.GraceBuff, RogueBuffRarity.Common, strictRarity: true);
    }

    /// <summary>Ends when the player has chosen from the chest.</summary>
    private async Task TriggerInitialBuffSelection()
    {
        if (!IsFirstChestDue || !GlobalUIManager.Instance.HasScreen || IsRunOver)
            return;
        _initialBuffSelectionTcs = new TaskCompletionSource<BuffSelectionOutcome>(TaskCreationOptions.RunContinuationsAsynchronously);
        BuffType god = Run.GameSaveData.FirstChest?.buffType ?? Chance.Rules.Pick(GodsOfFirstChest());
        await Guard.RunAsync(RunOpeningRewardItemLessonAsync);
        if (IsRunOver)
            return;
        if (!OpenBuffSelectReward(god))
            OpenInitialBuffSelection(god);
        await Guard.RunAsync(() => DataMgr.FireAsync(TriggerPoint.OnTutorialOpeningBattleBlessingChestReady));
        BuffSelectionOutcome outcome = await _initialBuffSelectionTcs.Task;
        _initialBuffSelectionTcs = null;
        Run.GameSaveData.FirstChest = null;
        if (outcome != BuffSelectionOutcome.FailedToOpen)
            return;
        Log.Warning("[GameManager] The first blessing choice did not open; its chest is offered again.");
        OpenBuffSelectReward(god);
    }
}
