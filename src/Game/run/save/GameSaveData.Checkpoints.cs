namespace KelmoroScript.Model;

// The moments at which a run is written, and where it goes on from each.
public sealed partial class GameSaveData
{
    private const float LongestChangeSeconds = 10;

    /// <summary>False in the middle of a battle turn, which a restart could not rebuild.</summary>
    public static bool CanSaveSafeCheckpoint() =>
        App.Current.Scenes.Find<BattleController>(includeInactive: true) is not { } battle
        || battle.isCombatMapActive
        || GamePlayInfo.CurrentOrNull?.GameSaveData.RestorePhase
            is RunRestorePhase.RewardPending or RunRestorePhase.RoomSelect or RunRestorePhase.Shop
        || battle.GetCurrentState() == BattleState.Default;

    /// <summary>False also while the run is restored, and while something is under way that must not be saved half done.</summary>
    public static bool IsSafeToWrite() =>
        autoCheckpointSuppressionDepth.Value == 0 && !GameInfoManager.IsRestoringDungeonRun && CanSaveSafeCheckpoint();

    /// <summary>
    /// What happens until this is disposed is saved whole or not at all, such as the effect of an item and the loss of its charge.
    /// A write that anybody asks for meanwhile follows when the last such scope has ended.
    /// </summary>
    public static IDisposable KeepWhole()
    {
        var change = new WholeChange();
        openChanges.Value.Add(change);
        return change;
    }

    /// <summary>Ends when nothing <see cref="KeepWhole"/> is open, so that the next write comes at once; or when that takes too long.</summary>
    public static Task ChangesEndAsync()
    {
        float deadline = Time.UnscaledNow + LongestChangeSeconds;
        return Time.Until(() => !IsHalfDone || Time.UnscaledNow >= deadline);
    }

    /// <summary>Holds back the writes of <see cref="SaveRunCheckpointIfSafe"/> until it is disposed. Scopes nest.</summary>
    public static IDisposable SuppressAutoCheckpoints()
    {
        autoCheckpointSuppressionDepth.Value++;
        return new AutoCheckpointSuppressionScope();
    }

    /// <summary>For the start or the end of a run's scene: what was half done then is never saved, and holds nothing back.</summary>
    public static void ResetAutoCheckpointSuppression()
    {
        postponed.Value = null;
        autoCheckpointSuppressionDepth.Value = 0;
        openChanges.Value.Clear();
    }

    /// <summary>Records a checkpoint without writing it.</summary>
    public void CaptureRunCheckpoint(RunCheckpointReason reason)
    {
        SaveSchemaVersion = CurrentSaveSchemaVersion;
        CheckpointReason = reason;
        RestorePhase = PhaseAfter(reason, RestorePhase);
        TakeBelongings();
        CurrentRoomData room = run.CurrentGameData.CurrentRoomData;
        CurrentRoomRuntime = RoomRuntimeDTO.From(room, RoomIndex);
        CurrentCombatMap = room.CombatMap;
        ShopRuntime = reason is RunCheckpointReason.RoomGenerated or RunCheckpointReason.RoomSelected ? null : CaptureShop();
    }

    /// <summary>Records a checkpoint and writes it. When the write fails the player is told, and play goes on.</summary>
    public void SaveRunCheckpoint(RunCheckpointReason reason) => TrySaveRunCheckpoint(reason);

    /// <summary>Writes a checkpoint if it <see cref="IsSafeToWrite"/>. True when written, and not only later.</summary>
    public bool SaveRunCheckpointIfSafe(RunCheckpointReason reason) => IsSafeToWrite() && TrySaveRunCheckpoint(reason);

    /// <summary>
    /// The room's last enemy has fallen in the middle of a turn, which no restart could rebuild. So nothing but this is added to the run
    /// as it was last written: a restart lets him fall once more, and pays for him then.
    /// </summary>
    public void SaveRoomFinished()
    {
        run.CurrentGameData.CurrentRoomData.Finished = true;
        if (LoadFromDisk() is not { isNewGame: false, isCompleted: false, currentRoomRuntime: { } room } written || room.roomIndex != RoomIndex)
            return;
        room.finished = true;
        TryWrite(() => file.Write(written), "the end of a room");
    }

    private bool TrySaveRunCheckpoint(RunCheckpointReason reason)
    {
        CaptureRunCheckpoint(reason);
        return TryWrite(SaveToDisk, $"checkpoint {reason}") && postponed.Value is null;
    }

    private static bool TryWrite(Action write, string what)
    {
        try
        {
            write();
            return true;
        }
        catch (Exception failure) when (DataFolder.IsFileTrouble(failure))
        {
            Log.Error($"[GameSaveData] Failed to write {what}", failure);
            return false;
        }
    }

    // The checkpoint is captured anew, with all that has happened since it was asked for. A fight that has begun meanwhile
    // leaves it to the next one, since a restart could not rebuild the turn.
    private static void WritePostponed()
    {
        if (postponed.Value is { IsCompleted: false } save && !IsHalfDone && IsSafeToWrite())
            save.TrySaveRunCheckpoint(save.CheckpointReason);
    }

    private ShopRuntimeDTO? CaptureShop()
    {
        if (App.Current.Scenes.Find<DungeonShopManager>(includeInactive: true) is { } shop && shop.ExportShopRuntime() is { } exported)
            return exported;
        return ShopRuntime?.roomIndex == RoomIndex ? ShopRuntime : null;
    }

    private static RunRestorePhase PhaseAfter(RunCheckpointReason reason, RunRestorePhase before) => reason switch
    {
        RunCheckpointReason.RoomGenerated or RunCheckpointReason.RoomSelected => RunRestorePhase.RoomStart,
        RunCheckpointReason.CombatMapGenerated or RunCheckpointReason.CombatMapNodeCompleted
            or RunCheckpointReason.CombatMapRewardSelected => RunRestorePhase.CombatMap,
        RunCheckpointReason.RewardGenerated or RunCheckpointReason.BossDefeated or RunCheckpointReason.RewardClaimed
            or RunCheckpointReason.EventOpened or RunCheckpointReason.EventChoiceCommitted
            or RunCheckpointReason.EventOpExecuted or RunCheckpointReason.EventResolved => RunRestorePhase.RewardPending,
        RunCheckpointReason.RoomChoicesGenerated => RunRestorePhase.RoomSelect,
        RunCheckpointReason.ShopOpened or RunCheckpointReason.ShopRefreshed or RunCheckpointReason.ShopPurchased
            or RunCheckpointReason.ShopSold or RunCheckpointReason.ShopSpecialAction => RunRestorePhase.Shop,
        RunCheckpointReason.FinalSettlementPending or RunCheckpointReason.FinalSettlementClaimed => RunRestorePhase.FinalSettlement,
        RunCheckpointReason.AppPauseSafe => before,
        _ => before == RunRestorePhase.None ? RunRestorePhase.RoomStart : before,
    };

    private sealed class WholeChange : IDisposable
    {
        public void Dispose()
        {
            openChanges.Value.Remove(this);
            WritePostponed();
        }
    }

    private sealed class AutoCheckpointSuppressionScope : IDisposable
    {
        private bool disposed;

        public void Dispose()
        {
            if (disposed)
                return;
            disposed = true;
            autoCheckpointSuppressionDepth.Value = Math.Max(0, autoCheckpointSuppressionDepth.Value - 1);
            WritePostponed();
        }
    }
}
