using System.Diagnostics.CodeAnalysis;

namespace KelmoroScript.DeckSystem;

// Marks that change for good, join the run, leave it or are overloaded.
public sealed partial class MarkDeckService
{
    public bool TryUpdateMarkAttributes(
        int markUid, IEnumerable<NumberType>? numberTypes, ColorType colorType, NumberEffect numberEffect, int markNumber,
        [NotNullWhen(true)] out MarkEntity? updatedMark)
    {
        updatedMark = null;
        return IsInitialized
            && DeckManager.TryUpdateMarkAttributes(markUid, numberTypes, colorType, numberEffect, markNumber, out updatedMark);
    }

    public void AddSessionMark(MarkEntity mark, bool shuffleInto = true)
    {
        if (IsInitialized)
            AddSessionMarksAsync([mark], shuffleInto).Forget();
        else
            Warn("未初始化，无法添加本局永久刻印");
    }

    /// <summary>Adds marks for the rest of the run, and tells of the last one.</summary>
    public Task AddSessionMarksAsync(IReadOnlyList<MarkEntity> marks, bool shuffleInto = true)
    {
        if (!IsInitialized)
        {
            Warn("未初始化，无法批量添加本局永久刻印");
            return Task.CompletedTask;
        }
        foreach (MarkEntity mark in marks)
        {
            DeckManager.AddSessionMark(mark, shuffleInto);
            if (mark.itemMarkSO is { } item)
                UserItemService.TryUnlockCatalogItem(item.oId);
        }
        return NotifyDeckMarkChangedAsync(marks.LastOrDefault());
    }

    public void NotifyDeckMarkChanged(MarkEntity? mark) => NotifyDeckMarkChangedAsync(mark).Forget();

    /// <summary>Lets the blessings know, then saves the run where that is safe.</summary>
    public async Task NotifyDeckMarkChangedAsync(MarkEntity? mark)
    {
        if (mark is null || GameManager.InstanceOrNull is not { } flow)
            return;
        await flow.OnMarkChangedActions.InvokeTriggers(mark);
        GamePlayInfo.CurrentOrNull?.GameSaveData.SaveRunCheckpointIfSafe(RunCheckpointReason.MarkChanged);
    }

    /// <summary>A reward for the mark flies from the anchor when there is one.</summary>
    public async Task<MarkLifecycleResult> PermanentlyRemoveAsync(
        int markUid, MarkLifecycleReason reason, SceneObject? presentationAnchor = null)
    {
        MarkLifecycleResult result = await RemoveFromRunAsync(markUid, reason, presentationAnchor);
        await NotifyDeckMarkChangedAsync(result.MarkSnapshot?.ToMarkEntity());
        return result;
    }

    /// <summary>Removes one mark after the other, and tells of the last one that went.</summary>
    public async Task<IReadOnlyList<MarkLifecycleResult>> PermanentlyRemoveBatchAsync(
        IEnumerable<int>? markUids, MarkLifecycleReason reason)
    {
        List<MarkLifecycleResult> results = [];
        foreach (int uid in (markUids ?? []).Distinct().ToList())
            results.Add(await RemoveFromRunAsync(uid, reason, null));
        await NotifyDeckMarkChangedAsync(results.FindLast(result => result.Succeeded).MarkSnapshot?.ToMarkEntity());
        return results;
    }

    public Task<MarkLifecycleResult> MoveToOverloadAsync(int markUid, MarkLifecycleReason reason) =>
        Task.FromResult(MoveToOverloadResult(markUid, reason));

    /// <summary>
    /// Takes a mark out of play for the rest of the room, unless it is eternal. It stays where it is until the round ends.
    /// </summary>
    public MarkLifecycleResult MoveToOverloadResult(int markUid, MarkLifecycleReason reason)
    {
        MarkSnapshot? snapshot = IsInitialized ? MarkLifecycleSnapshot.Capture(FindMarkByUid(markUid)) : null;
        if (snapshot?.NumberEffect == NumberEffect.Eternity)
            return MarkLifecycleResult.Blocked(markUid, snapshot, reason);
        return snapshot is not null && DeckManager.MoveToOverloadZone(markUid)
            ? new MarkLifecycleResult(MarkLifecycleStatus.Overloaded, markUid, snapshot, MarkLifecycleScope.RoomOverload, reason)
            : MarkLifecycleResult.Failed(markUid, MarkLifecycleScope.RoomOverload, reason);
    }

    public bool IsMarkOverloaded(int markUid) => IsInitialized && DeckManager.IsOverloaded(markUid);

    public bool CanRestoreFinalizedOverloadedMarks() =>
        IsInitialized && DeckManager.RestorableOverloadedCount > 0 && !DeckManager.HasPendingOverloadedMarks;

    public int RestoreAllFinalizedOverloadedMarks() =>
        CanRestoreFinalizedOverloadedMarks() ? DeckManager.RestoreFinalizedOverloadedMarksToDrawPile() : 0;

    public void RemoveFromLegacyMarkLists(int markUid)
    {
        GamePlayInfo.CurrentOrNull?.RunMarkEntities.RemoveAll(mark => mark.uid == markUid);
        GamePlayInfo.CurrentOrNull?.TempCurrentRoomMarkEntities.RemoveAll(mark => mark.uid == markUid);
    }

    /// <summary>After a mark was played directly: the offer is over, and the mark is spent for this room unless it is preserved.</summary>
    public void FinalizeResolvedMarkForRoom(int markUid, bool preserveInRoom)
    {
        if (GamePlayInfo.CurrentOrNull is not { } run)
            return;
        run.TempSpawnMarkEntities.Clear();
        run.TempSpawnBasicMarkEntities.Clear();
        if (!preserveInRoom)
            run.TempCurrentRoomMarkEntities.RemoveAll(mark => mark.uid == markUid);
    }

    private async Task<MarkLifecycleResult> RemoveFromRunAsync(int markUid, MarkLifecycleReason reason, SceneObject? anchor)
    {
        await RefreshEndsAsync();
        if (!IsInitialized)
            Warn("未初始化，无法执行本局永久移除");
        if (!IsInitialized || MarkLifecycleSnapshot.Capture(FindMarkByUid(markUid)) is not { } snapshot)
            return MarkLifecycleResult.Failed(markUid, MarkLifecycleScope.RunPermanent, reason);

        Vector3? rewardFrom = ResolveLifecyclePosition(markUid, anchor);
        TryUnequipMarkFromWeaponSlot(markUid);
        DeckManager.PermanentlyRemoveFromRun(markUid);
        RemoveFromSelection(markUid);
        RemoveFromLegacyMarkLists(markUid);
        await RemoveMarkObjectWithErosionAsync(markUid);
        // The marks behind it have moved up by a place.
        SyncAllMarkPositions();

        var result =
            new MarkLifecycleResult(MarkLifecycleStatus.PermanentlyRemoved, markUid, snapshot, MarkLifecycleScope.RunPermanent, reason);
        await MarkDeckEvents.PublishMarkPermanentlyRemovedAsync(result, rewardFrom);
        return result;
    }

    /// <summary>Null stands for the bottle.</summary>
    private Vector3? ResolveLifecyclePosition(int markUid, SceneObject? anchor)
    {
        if (anchor != null)
            return anchor.Position;
        return !DeckManager.IsInPiles(markUid) && GetMarkObject(markUid) is { } mark ? mark.Position : null;
    }

    private Task RewardCrystalMarkAsync(MarkLifecycleResult result, Vector3? position) =>
        MarkLifecycleRewardPolicy.GrantsCrystalReward(result)
        ? MarkCrystalRewardService.GrantAndPresentAsync(MarkRewardValues.CrystalOnMarkDestroy, 1, position, "Crystal destroy reward")
        : Task.CompletedTask;
}
