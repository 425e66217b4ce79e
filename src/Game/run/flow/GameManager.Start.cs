namespace KelmoroScript.SceneSystem;

/// <summary>The start of a run, and the speed at which it plays.</summary>
public sealed partial class GameManager
{
    private const int OpeningRewardItemOid = 210032;

    private static bool IsCovered => UITransitionManager.InstanceOrNull is { IsTransitioning: true } || ScreenFade.Alpha > 0;

    /// <summary>Each of the <see cref="OnStartGameActions"/> runs once; one that fails is logged and the next goes on.</summary>
    public async Task RunStartActionsAsync()
    {
        ApplySettingsGameSpeed();
        Func<Task>? actions = OnStartGameActions;
        OnStartGameActions = null;
        foreach (Func<Task> start in Delegate.EnumerateInvocationList(actions))
            await Guard.RunAsync(start);
    }

    /// <param name="onOpeningStoryReady">Called when the loading screen is no longer needed to cover the story.</param>
    public async Task OnStartRun(Action? onOpeningStoryReady = null)
    {
        ApplySettingsGameSpeed();
        Telemetry.BeginRun(DescribeRunStart);
        UpdateTelemetryRunLocation();
        Guard.Run(PayTownAgain);
        if (await TryRestorePendingFinalSettlementAsync())
        {
            GameInfoManager.CompleteDungeonRunRestore();
            return;
        }

        NarrativeRunContext.NoteStart();
        AchievementTrigger.OnDungeonStarted();
        // The land's name would be written across the cards of the spirit's choices. Under the loading screen none can be made yet.
        if (onOpeningStoryReady is null)
            await WaitForPendingBuffSelectionsAsync();
        if (IsRunOver)
            return;
        await BattleViews.OnPresenterAsync(presenter => presenter.OnGameStart());
        if (IsDestroyed)
            return;
        await PlayOpeningAsync(onOpeningStoryReady);
        if (IsDestroyed)
            return;
        await TriggerInitialBuffSelection();
        if (IsRunOver)
            return;

        bool wasRoomOver = await TryRestoreFinalLandCheckpointAsync();
        GameInfoManager.CompleteDungeonRunRestore();
        if (!wasRoomOver)
            BattleController.Instance.StartBattle();
    }

    public async Task RunOpeningRewardItemLessonAsync()
    {
        if (TutorialManager.InstanceOrNull is not { } tutorial || !tutorial.ShouldRunOpeningRewardTutorial())
            return;
        tutorial.PrepareOpeningRewardStoryletsIfNeeded();
        if (DungeonInventoryManager.InstanceOrNull is not { } bag)
            return;
        // After a quit the lesson is told again, but its gift is in the saved bag.
        bool hasGift = GameInfoManager.IsRestoringDungeonRun && bag.GetItemNumInInventoryByOId(OpeningRewardItemOid) > 0;
        if (hasGift || await bag.ObtainItemByOid(OpeningRewardItemOid, 1))
            await DataMgr.FireAsync(TriggerPoint.OnTutorialItemDropHint);
    }

    /// <summary>Halts play until the owner resumes it or is gone. Several owners may hold it at once.</summary>
    public void PauseGame(Component owner)
    {
        if (pauseOwners.Count == 0)
            speedBeforePause = Time.Scale;
        if (!pauseOwners.Contains(owner))
            pauseOwners.Add(owner);
        Time.Scale = 0;
    }

    public void ResumeGame(Component owner)
    {
        if (pauseOwners.Remove(owner) && pauseOwners.Count == 0)
            Time.Scale = speedBeforePause;
        ApplySettingsGameSpeed();
    }

    /// <summary>In a run, the player's animation speed is the speed of time. The end of a room keeps the speed that it has.</summary>
    public void ApplySettingsGameSpeed()
    {
        if (pauseOwners.Count == 0 && !Run.IsInFinalLand)
            Time.Scale = LoadAnimSpeedFromSettings();
    }

    public void RestoreNormalSpeed()
    {
        pauseOwners.Clear();
        Time.Scale = LoadDefaultAnimSpeed();
    }

    public static float LoadAnimSpeedFromSettings() => SettingsUIPanelCtrl.LoadSavedAnimSpeed();

    public static float LoadDefaultAnimSpeed() => 1;

    public static void UpdateTelemetryRunLocation() => Telemetry.UpdateRunLocation(DescribeRunLocation);

    protected override void OnStep()
    {
        if (pauseOwners.FindIndex(owner => owner == null) is var gone and >= 0)
            ResumeGame(pauseOwners[gone]);
        // What is done under a cover must come to its end: nobody could close the menu that has halted play just before.
        if (pauseOwners.Count > 0)
            Time.Scale = IsCovered ? speedBeforePause : 0;
    }

    protected override void OnDestroyed()
    {
        CancelPendingBuffSelections();
        if (InstanceOrNull == null)
            RestoreNormalSpeed();
        base.OnDestroyed();
    }

    private static async Task PlayOpeningAsync(Action? onOpeningStoryReady)
    {
        TutorialManager? tutorial = DataMgr.HasToldEverything ? null : TutorialManager.GetOrCreate();
        if (tutorial != null)
            tutorial.EnsureOpeningTutorialPersistence();
        await OpeningStoryIntroController.PlayIfNeededAsync(onOpeningStoryReady);
        if (tutorial == null)
            return;
        tutorial.EnterOpeningBattleStageIfNeeded();
        await tutorial.RunOpeningBattleIfNeededAsync();
    }

    private static TelemetryRunStartContext? DescribeRunStart()
    {
        GamePlayInfo? run = GamePlayInfo.CurrentOrNull;
        if (run is { GameSaveData.HasPendingSettlementReward: true })
            return null;
        bool isRestore = run is { GameSaveData.RestorePhase: not RunRestorePhase.None };
        return new TelemetryRunStartContext(isRestore, "default", run?.CurrentChaosLevel ?? 0, run?.CurrentCurseLevel ?? 0, "run_startup");
    }

    private static TelemetryRunLocationContext DescribeRunLocation()
    {
        if (GamePlayInfo.CurrentOrNull is not { } run)
            return new TelemetryRunLocationContext("unknown", 0, 0, 0, "unknown", "dungeon_run");
        EnemyLocation land = run.CurrentGameData.CurrentLocation;
        int room = run.GameSaveData.RoomIndex;
        return new TelemetryRunLocationContext(
            $"{land}", (int)land + 1, room, RoomConfigLoader.GetRoomInZone(room), $"{Room.RoomType}", "dungeon_run");
    }
}
