using System.Text.Json;

namespace KelmoroScript.SceneSystem;

/// <summary>Owns the run for the life of the program: begins it, restores it, and leads it from room to room.</summary>
public sealed partial class GameInfoManager : GameManagerBase<GameInfoManager>
{
    public const int FinalRoomIndex = 35;

    private static readonly GameLocal<bool> isPreparingFreshRunState = new(() => false);
    private static readonly GameLocal<bool> isRestoringDungeonRun = new(() => false);

    private readonly List<AssetHandle> blessingHandles = [];
    private readonly List<AssetHandle> enemyHandles = [];

    public static bool IsPreparingFreshRunState { get => isPreparingFreshRunState.Value; set => isPreparingFreshRunState.Value = value; }

    /// <summary>While the town loads, assets that are given back wait in a queue.</summary>
    public static bool IsLoadingMyRoomScene
    {
        get => DeferredAddressablesRelease.IsDeferring;
        set => DeferredAddressablesRelease.IsDeferring = value;
    }

    /// <summary>From the start of a restore until the run flow has started the run.</summary>
    public static bool IsRestoringDungeonRun { get => isRestoringDungeonRun.Value; set => isRestoringDungeonRun.Value = value; }

    /// <summary>Null until somebody has signed in.</summary>
    public GamePlayInfo? GamePlayInfo { get; set; }

    /// <summary>Notes that elites and bosses leave for each other during a run.</summary>
    public Dictionary<string, string> GameExtraTags => Save.GameExtraTags;

    private GamePlayInfo Run => GamePlayInfo ?? throw new InvalidOperationException("There is no run: nobody has signed in.");
    private GameSaveData Save => Run.GameSaveData;
    private CurrentGameData Data => Run.CurrentGameData;
    private CurrentRoomData Room => Data.CurrentRoomData;

    /// <summary>The manager, which is made when there is none yet.</summary>
    public static GameInfoManager Ensure() =>
        InstanceOrNull is { } known ? known : new SceneObject(nameof(GameInfoManager)).Add<GameInfoManager>();

    public static void CompleteDungeonRunRestore() => IsRestoringDungeonRun = false;

    /// <summary>Makes the run model and reads the saved run: that of the signed-in user, unless a file is given.</summary>
    public void AfterUserLogin(RunSaveFile? saveFile = null)
    {
        GamePlayInfo = new GamePlayInfo(saveFile);
        GamePlayInfo.Reset();
    }

    public void PrepareFreshRunState()
    {
        SettlementClaim.EnsurePaid(GamePlayInfo?.GameSaveData);
        using var preparing = new PreparingFreshRun();
        ResetFreshRunStateData();
    }

    /// <summary>Prepares a fresh run after one has ended, switching its blessings off first.</summary>
    public async Task PrepareFreshRunStateAsync()
    {
        SettlementClaim.EnsurePaid(GamePlayInfo?.GameSaveData);
        using var preparing = new PreparingFreshRun();
        RuntimeMemoryProbe.Log("GameInfoManager.PrepareFreshRunStateAsync before cleanup");
        await CleanupActiveRunBuffsBeforeResetAsync();
        RuntimeMemoryProbe.Log("GameInfoManager.PrepareFreshRunStateAsync after cleanup");
        ResetFreshRunStateData();
        RuntimeMemoryProbe.Log("GameInfoManager.PrepareFreshRunStateAsync after reset");
    }

    public void GiveUpCurrentGameProgress() => PrepareFreshRunStateAsync().Forget();

    /// <summary>Loads what a new run needs and builds its first room.</summary>
    public async Task LoadGameData()
    {
        await LoadRunAssets();
        if (Run is { IsFirstTimeEnterDungeon: true, RunMarkEntities: [], MarkContainerSo: not null })
            Run.ResetRunMarkEntitiesFromSelectedContainer();
        Save.CurrentRoomSelectParam = BuildFirstRoomParam();
        LoadCurrentLocationBoss();
        GenerateCurrentRoomData(Save.CurrentRoomSelectParam);
    }

    public void ResetTempRoomMarkEntities() => Run.TempCurrentRoomMarkEntities = [.. Run.RunMarkEntities.OrderBy(mark => mark.markNumber)];

    public CurrentRoomData getCurrentRoomInfo() => Room;

    public List<RoomSelectParam> getRoomList() => Room.ToChooseRoomCategoryList;

    public Dictionary<long, RogueBuffBase>? getRogueBuffDict(BuffLogicType kind) => Run.GetRuntimeBuffDict(kind);

    public void setIsInFinalLand(bool isInFinalLand) => Run.IsInFinalLand = isInFinalLand;

    public bool getIsInFinalLand() => Run.IsInFinalLand;

    /// <summary>Takes what was used in this room out of the player's store.</summary>
    public void syncInventoryConsumableUsage()
    {
        InventoryLocalService.UseItemBatch(Run.DungeonCurrentRoomConsumableUsage);
        Run.DungeonCurrentRoomConsumableUsage.Clear();
    }

    public List<ItemSO> getMagicScentInfoSos() =>
        ServiceLocator.GetService<DungeonManager>() is { } dungeons ? dungeons.selectedMagicScents : [];

    /// <summary>The service's answer to a resumed run changes nothing: runs live on the device.</summary>
    public void syncGamePlayInfo(JsonElement? reply)
    {
    }

    public void destroy() => Object.Destroy();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (InstanceOrNull == this)
            Object.KeepAcrossScenes();
    }

    protected override void OnDestroyed()
    {
        ReleaseHandles();
        ReleaseCurrentLocationEnemyHandles();
        base.OnDestroyed();
    }

    private void ResetFreshRunStateData()
    {
        ResetRunModel();
        Save.ResetData();
    }

    /// <summary>Leaves an empty model beside a save that was just read.</summary>
    private void ResetRunModel()
    {
        CompleteDungeonRunRestore();
        GameSaveData.ResetAutoCheckpointSuppression();
        EventRoomService.Instance.ResetRuntimeState();
        GamePlayInfo ??= new GamePlayInfo();
        Run.Reset();
        if (SystemTagManager.InstanceOrNull is { } systemTags)
            systemTags.Reset();
    }

    private async Task CleanupActiveRunBuffsBeforeResetAsync()
    {
        if (GamePlayInfo is null)
            return;
        List<RogueBuffBase> active = CollectActiveRunBuffs();
        RuntimeMemoryProbe.Log($"GameInfoManager.CleanupActiveRunBuffs count={active.Count}");
        foreach (RogueBuffBase buff in active.Where(buff => buff.effectEnabled))
            await DisableRunBuffSafelyAsync(buff);
        if (App.Current.Scenes.Find<BuffManager>(includeInactive: true) is { } buffs)
            buffs.resetManagerQueue();
    }

    // Copies with one id are one blessing.
    private List<RogueBuffBase> CollectActiveRunBuffs() =>
        [.. Run.OwnedBuffs.Concat(Run.SelectedPreyerBuffs).DistinctBy(buff => buff.InstanceId > 0 ? buff.InstanceId : (object)buff)];

    private static async Task DisableRunBuffSafelyAsync(RogueBuffBase buff)
    {
        try
        {
            await buff.OnBuffDisable();
            buff.OnBuffBasicPropertiesDisable();
            buff.effectEnabled = false;
        }
        catch (Exception failure)
        {
            Log.Warning($"[GameInfoManager] Failed to disable run buff before reset: {buff.ObjectName}, {failure}");
        }
    }

    /// <summary>Holds <see cref="IsPreparingFreshRunState"/> and then puts back what it was.</summary>
    private sealed class PreparingFreshRun : IDisposable
    {
        private readonly bool before = IsPreparingFreshRunState;

        public PreparingFreshRun() => IsPreparingFreshRunState = true;

        public void Dispose() => IsPreparingFreshRunState = before;
    }
}
