namespace LoadSpace;

/// <summary>The way into every run: sets the player up, loads the content scene behind the loading screen and starts the run.</summary>
public sealed class ForestSceneLoadScript : LoadScriptBase
{
    private const float LongestBackdropWaitSeconds = 5;
    private const float ContentLoadStart = 0.4f;

    public RunLoadingScreen screen = null!;

    private static GamePlayInfo Run => GamePlayInfo.Current;

    private static List<MagicScentData> Scents => MagicScentManager.Instance.GetCurrentRunSelectedScentDatas();

    public override async Task DoLoad()
    {
        bool isRestored = !Run.GameSaveData.IsNewGame;
        // A spirit's start may wait for a choice, which nobody could make under the loading screen.
        bool isHeldForStory = OpeningStoryIntroController.ShouldPlay() && (isRestored || Run.Spirits.Count == 0);
        try
        {
            await SetUpAsync(isRestored, isHeldForStory);
            if (IsDestroyed)
                return;
            // The spirit's choices and the chest behind them are written together: a quit in between would lose the rest.
            bool isChoosing = !GameManager.Instance.WaitForPendingBuffSelectionsAsync().IsCompleted;
            using IDisposable? unwritten = isChoosing ? GameSaveData.SuppressAutoCheckpoints() : null;
            await GameManager.Instance.OnStartRun(isHeldForStory ? HideLoadingCanvasAndReleaseReferences : null);
            GameLoadManager.ReportLoadSuccess();
        }
        catch (Exception failure) when (!IsDestroyed)
        {
            // A run that was never set up must not be restored.
            if (!isRestored)
                Run.GameSaveData.IsNewGame = true;
            await GameLoadManager.HandleLoadFailureAndReturnToHall("Loading the run's scene failed.", failure);
        }
        finally
        {
            // The start may have ended before it came to the story.
            if (isHeldForStory && screen != null)
                HideLoadingCanvasAndReleaseReferences();
        }
    }

    /// <summary>The player's numbers and blessings at the start of a new run, or as they were saved.</summary>
    public static async Task PreparePlayerAsync(bool isRestored)
    {
        await PlayerStatusManager.Instance.QueryPlayerStatusRoom();
        SpiritEffectScript.SetRestoredRun(isRestored);
        CurrentGameDataLoader.ResetRunProbabilities(Run.CurrentGameData);
        if (isRestored)
        {
            PlayerStatusController.Instance.Restore();
            // As at the run's start, before any blessing takes slots: the scents leave at least one.
            await MagicScentEffectRegistry.ApplyRestoreSafeOnEntry(Scents);
            BuffManager.Instance.ResumeTimed(Run.GameSaveData.TimedBuffs);
        }
        else
        {
            Run.GameSaveData.IsNewGame = false;
            GameInfoManager.Instance.ResetTempRoomMarkEntities();
            await ApplyWarriorsChoiceStartEffectsAsync();
            await SpiritManager.Instance.ApplySelectedSpiritsOnEntry();
        }
        addEquippedBuff();
    }

    /// <summary>With the run's marks. Those that were overloaded in the room before a restart stay out of play.</summary>
    public static void FillBottle()
    {
        MarkDeckService deck = MarkDeckService.Instance;
        deck.OnEnterRoom(Run.RunMarkEntities);
        deck.DeckManager.PutBackIntoOverloadZone(Run.GameSaveData.OverloadedMarkUids);
    }

    protected override void OnDestroyed() => LoadingBackgroundSessionState.EndChain();

    private static void addEquippedBuff()
    {
        foreach (BuffBase buff in PlayerStatusManager.Instance.getEquippedBuff())
            BuffManager.Instance.AddBuff(buff);
        GameInfoManager.Instance.RestoreBuff();
    }

    private async Task SetUpAsync(bool isRestored, bool isHeldForStory)
    {
        // A run that is written with half of what it starts with would be restored without the rest.
        using IDisposable? unwritten = isRestored ? null : GameSaveData.SuppressAutoCheckpoints();
        screen.ApplySharedLoadingBackground();
        await PreparePlayerAsync(isRestored);
        BattleViews.OnScreen(running => running.ShowAllNumbers());
        screen.Progress = 0.3f;
        await GameGenerateManager.Instance.LoadCommonPrefab();
        screen.Progress = ContentLoadStart;
        await UpdateProgressAsync(App.Current.Scenes.Load(nameof(SceneName.ForestContentScene), onTop: true)!);
        screen.Progress = 1;
        await EnsureInitialBackgroundLoadedAsync();
        if (IsDestroyed)
            return;

        if (!isHeldForStory && (!isRestored || !TryQueueInitialMapCoverRelease()))
            HideLoadingCanvasAndReleaseReferences();
        FillBottle();
        RegisterSpiritEffects();
        if (!isRestored)
            await MagicScentEffectRegistry.ApplyAllOnEntry(Scents);
        await GameManager.Instance.RunStartActionsAsync();
    }

    private async Task UpdateProgressAsync(SceneLoad load)
    {
        for (; !load.IsDone; await Time.NextFrame())
            screen.Approach(float.Lerp(ContentLoadStart, 1, load.Progress / 2), speed: 5);
        await load;
    }

    private static async Task EnsureInitialBackgroundLoadedAsync()
    {
        if (BattleEffectController.InstanceOrNull is not { } presenter)
        {
            Log.Warning("[ForestSceneLoadScript] BattleEffectController 不存在，跳过初始背景等待。");
            return;
        }
        float deadline = Time.UnscaledNow + LongestBackdropWaitSeconds;
        await Time.Until(() => presenter.backgroundManager != null || Time.UnscaledNow >= deadline);
        if (presenter.backgroundManager == null)
        {
            Log.Warning("[ForestSceneLoadScript] 等待 InfiniteBackground 注册超时，跳过初始背景等待。");
            return;
        }
        RoomType kind = GameInfoManager.Instance.getCurrentRoomInfo().RoomType;
        BackgroundType ground = BattleEffectController.GetInitialRoomBackgroundType(kind);
        await presenter.backgroundManager.ChangeLocationAsync(Run.CurrentGameData.CurrentLocation, kind == RoomType.BOSS, ground);
    }

    private static async Task ApplyWarriorsChoiceStartEffectsAsync()
    {
        if ((int)MathF.Round(WarriorsChoiceManager.StatOf(EquipmentType.Pants)) is > 0 and var crystals)
            await CrystalGainPresenter.GainNormalWithoutAnimationAsync(crystals, CrystalGainSourceKind.Item);
    }

    private static void RegisterSpiritEffects()
    {
        foreach (SpiritSO spirit in Run.Spirits)
            spirit.ActiveSpiritEffect();
    }

    /// <summary>A run that opens on a map keeps the loading screen until the map stands.</summary>
    private bool TryQueueInitialMapCoverRelease()
    {
        CurrentRoomData room = GameInfoManager.Instance.getCurrentRoomInfo();
        bool isRoomOver = Run.GameSaveData.RestorePhase
            is RunRestorePhase.RewardPending or RunRestorePhase.RoomSelect or RunRestorePhase.Shop or RunRestorePhase.FinalSettlement;
        if (UITransitionManager.InstanceOrNull == null || isRoomOver || GameManager.IsFirstChestDue
            || room is { RoomType: RoomType.BOSS } or { HasCombat: true, NormalEnemyCount: < 1, EliteEnemyCount: < 1 })
            return false;

        BattleController.Instance.QueueInitialMapCoverRelease(() =>
        {
            HideLoadingCanvasAndReleaseReferences();
            return Task.CompletedTask;
        });
        return true;
    }

    private void HideLoadingCanvasAndReleaseReferences()
    {
        screen.Object.Destroy();
        LoadingBackgroundSessionState.EndChain();
    }
}
