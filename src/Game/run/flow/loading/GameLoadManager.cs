namespace KelmoroScript.SceneSystem;

/// <summary>Prepares a new run or restores the saved one, then loads the run's scene. A failure leads back to the hub.</summary>
public sealed class GameLoadManager : Component
{
    public const int MaxConsecutiveLoadFailures = 3;

    /// <summary>The part of the bar that stands for the preparation.</summary>
    private const float PreparationShare = 0.3f;

    private static readonly GameLocal<int> consecutiveLoadFailures = new(() => 0);

    private RunLoadingScreen screen = null!;

    /// <summary>The save holds a run that is still played, or whose reward is still owed.</summary>
    public static bool HasUnfinishedRun =>
        Run.GameSaveData is not ({ IsNewGame: true } or { IsCompleted: true, HasPendingSettlementReward: false });

    private static GamePlayInfo Run => GamePlayInfo.Current;

    [Scene(nameof(SceneName.GameLoadScene))]
    public static void Build(Scene scene)
    {
        GameScreen.AddTo(scene);
        RunLoadingScreen loading = RunLoadingScreen.Build(scene, showsPercent: false);
        scene.Create(nameof(GameLoadManager)).Add<GameLoadManager>(manager => manager.screen = loading);
    }

    /// <summary>The login has done all this, unless play begins somewhere behind it: then the run is a sample user's.</summary>
    public static void EnsureRunModel()
    {
        StartUp.LoadAll();
        // While a scene is being built, a new manager is not yet the instance.
        GameInfoManager manager = GameInfoManager.Ensure();
        if (manager.GamePlayInfo is not null)
            return;
        Log.Warning("GamePlayInfo is null, initializing...");
        bool isSignedIn = App.Current.Scenes.Find<UserInformation>() != null;
        manager.AfterUserLogin(isSignedIn ? null : new RunSaveFile(App.Current.Data.Path, SampleRun.UserId));
    }

    /// <summary>Clears the last run away and takes over what was chosen for the next.</summary>
    public static Task startGame()
    {
        RogueActionHandler.ResetPriorityActionSequences();
        GameInfoManager.Instance.PrepareFreshRunState();
        syncSelectedConfigToGameInfo(Run);
        return GameInfoManager.Instance.LoadGameData();
    }

    /// <summary>The land of the saved boss, or else the one that the room's number points to.</summary>
    public static EnemyLocation calculateCurrentLocation(int bossOid, int roomIndex) =>
        GameInfoManager.LocationOfBoss(bossOid) ?? GameInfoManager.LocationOfRoom(roomIndex);

    /// <summary>Tells the player and leads back. A run that fails three times in a row is given up, so that a new one can begin.</summary>
    public static async Task HandleLoadFailureAndReturnToHall(string message, Exception? failure)
    {
        Log.Error(failure is null ? $"[GameLoadManager] {message}" : $"[GameLoadManager] {message} {failure.GetBaseException()}");
        if (++consecutiveLoadFailures.Value >= MaxConsecutiveLoadFailures)
        {
            consecutiveLoadFailures.Value = 0;
            MarkCurrentRunEndedAfterLoadFailure(message);
        }
        // The toast ends with the scene that shows it.
        await UiPresentTool.showSystemToast("加载失败，已返回大厅", 3, 1.5f);
        GameInfoManager.Instance.LoadMyRoomScene();
    }

    /// <summary>The run's scene stands and is set up.</summary>
    public static void ReportLoadSuccess() => consecutiveLoadFailures.Value = 0;

    protected override async Task OnStartAsync()
    {
        LoadingBackgroundSessionState.BeginChain(RunLoadingScreen.BackdropCount);
        screen.ApplySharedLoadingBackground();
        await StartGame();
    }

    private async Task StartGame()
    {
        AudioManager.PlayRoomSelectBgm();
        EnsureRunModel();
        bool isNew = !HasUnfinishedRun;
        try
        {
            await ShowProgressAsync(isNew ? startGame() : restoreGame());
            await LoadRunSceneAsync();
        }
        catch (Exception failure)
        {
            screen.Progress = 1;
            if (failure is OperationCanceledException)
                await HandleLoadFailureAndReturnToHall(isNew ? "Start game task was canceled." : "Restore game task was canceled.", null);
            else
                await HandleLoadFailureAndReturnToHall(isNew ? "Start game task failed." : "Restore game task failed.", failure);
        }
    }

    private async Task ShowProgressAsync(Task preparation)
    {
        for (; !preparation.IsCompleted; await Time.NextFrame())
            screen.Approach(PreparationShare, speed: 2);
        await Rehearsal.CatchUpAsync(() => screen.Approach(PreparationShare, speed: 2));
        screen.Progress = PreparationShare;
        await preparation;
    }

    private async Task LoadRunSceneAsync()
    {
        SceneLoad load = App.Current.Scenes.Load(nameof(SceneName.DungeonRunningScene))!;
        for (; !load.IsDone; await Time.NextFrame())
            screen.Progress = float.Lerp(PreparationShare, 1, load.Progress);
        await load;
    }

    private static Task restoreGame() => GameInfoManager.Instance.RestoreGameData();

    private static void syncSelectedConfigToGameInfo(GamePlayInfo run)
    {
        GameSaveData save = run.GameSaveData;
        save.SelectSpiritSos = [.. run.Spirits];
        save.SelectedBuffTypes = run.BuffTypes.Count > 0
            ? [.. run.BuffTypes]
            : [BuffType.WAR, BuffType.FIRE, BuffType.THUNDER, BuffType.NOURISH, BuffType.HUNTER, BuffType.SPACE, BuffType.CHAOS];
        save.SelectedChaosLevel = run.CurrentChaosLevel;
        save.SelectedCurseLevel = run.CurrentCurseLevel;

        run.DungeonInventoryConsumables = [.. run.Consumables];
        if (AddressableResourceLoader<ItemSO>.Instance.GetResource(DungeonInventoryManager.ShopOrbOid) is { } orb)
            run.DungeonInventoryConsumables.Add(orb);
        run.DungeonInventoryConsumables.ForEach(DungeonInventoryManager.EnsureRuntimeConsumableChargeCap);
        save.OrbGrantedRoomIndex = -1;

        run.MarkContainerSo = run.SelectedMarkContainer ??= MarkContainerSelectionService.GetCurrentOrDefaultContainer();
        SnapshotMagicScents(save, run.MarkContainerSo?.oId ?? 0);
        run.ResetRunMarkEntitiesFromSelectedContainer();
    }

    private static void SnapshotMagicScents(GameSaveData save, int containerOid)
    {
        bool hasContainer = containerOid > 0;
        if (hasContainer)
            MagicScentManager.Instance.SetCurrentContainer(containerOid);
        save.RunMagicScentContainerOid = hasContainer ? containerOid : 0;
        save.RunMagicScentSelections = hasContainer ? MagicScentManager.Instance.CreateContainerSelectionSnapshot(containerOid) : [];
        save.RunMagicScentSnapshotCaptured = hasContainer;
    }

    private static void MarkCurrentRunEndedAfterLoadFailure(string reason)
    {
        GameInfoManager.CompleteDungeonRunRestore();
        try
        {
            Run.GameSaveData.CloseRun();
            Log.Info($"[GameLoadManager] Marked current run ended after load failure: {reason}");
        }
        catch (Exception failure)
        {
            Log.Error("[GameLoadManager] Failed to persist ended run state after load failure", failure);
        }
    }
}
