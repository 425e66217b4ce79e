namespace KelmoroScript.Reward;

/// <summary>Turns a tap on a reward into a claim. One claim is open at a time, until its reward has been paid or chosen.</summary>
public sealed partial class RewardManager : GameManagerBase<RewardManager>
{
    /// <summary>Stands for the drop of a blessing that an event gives.</summary>
    public const int EventBuffDropIndex = -100;

    public SceneObject? rewardRoot;

    private PendingRewardClaim pendingRewardClaim;
    private int? proceedingRoomIndex;
    private int failedChoices;

    public readonly record struct PendingRewardClaim(
        bool Active, bool IsMarkReward, bool IsCombatReward, bool IsEventReward, DropType DropType, BuffType BuffType, int DropIndex);

    public bool IsRewardClaimInProgress => pendingRewardClaim.Active;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static CurrentRoomData Room => GameInfoManager.Instance.getCurrentRoomInfo();
    private bool IsRunOver => IsDestroyed || GameManager.InstanceOrNull is not { IsRunOver: false };

    public static bool AreAllRewardsClaimed(CurrentRoomData room) =>
        room.DropItems.Count == 0 && (!room.MarkRewardGenerated || room.MarkRewardClaimed);

    public static bool MatchesDrop(ResolvedDropItem? drop, PendingRewardClaim claim) =>
        drop is not null && drop.Type == claim.DropType && (!drop.Type.IsBlessing() || drop.BuffType == claim.BuffType);

    public static bool ClaimMarkReward(CurrentRoomData room)
    {
        if (room.MarkRewardClaimed)
            return false;
        room.MarkRewardGenerated = room.MarkRewardClaimed = true;
        return true;
    }

    /// <summary>Takes the claim's own drop out of the room, or else the first one like it.</summary>
    public static bool ClaimDropReward(CurrentRoomData room, PendingRewardClaim claim)
    {
        int index = MatchesDrop(room.DropItems.ElementAtOrDefault(claim.DropIndex), claim)
            ? claim.DropIndex
            : room.DropItems.FindIndex(drop => MatchesDrop(drop, claim));
        if (index < 0)
            return false;
        room.DropItems.RemoveAt(index);
        ClearRewardOfferForClaim(room, claim);
        MoveUpOffersBehind(index, room.RewardSelectionRuntime);
        return true;
    }

    public void SetRewardRoot(SceneObject root) => rewardRoot = root;

    /// <returns>False when the reward's choice could not be shown: it is still to be had.</returns>
    public async Task<bool> OnRewardClicked(
        DropType type, BuffType buffType, bool isFirstReward, bool isMarkReward, Vector3 spawnPos, int dropIndex)
    {
        if (isFirstReward)
        {
            await OpenFirstRewardAsync(buffType);
            return true;
        }

        BeginPendingRewardClaim(type, buffType, isMarkReward, dropIndex);
        Room.RewardSelectionRuntime.isRandomMixedOffer =
            !isMarkReward && type.IsBlessing() && Room.DropItems.ElementAtOrDefault(dropIndex) is { IsRandomBuffOffer: true };
        if (isMarkReward || type.IsBlessing())
            return await OfferChoiceAsync(pendingRewardClaim);

        // Saved between the payment and the end of the claim, which comes before the first wait, a restart would pay it again.
        Task<bool> completion;
        using (GameSaveData.KeepWhole())
        {
            await Guard.RunAsync(() => HandleDropItemClick(type, spawnPos));
            completion = CompletePendingRewardClaimAsync();
        }
        await completion;
        return true;
    }

    /// <summary>Claims a reward whose object could not be made, as soon as no other claim is open.</summary>
    /// <param name="drop">Absent for the room's marks.</param>
    public async Task ClaimUnseenAsync(ResolvedDropItem? drop)
    {
        int roomIndex = Run.GameSaveData.RoomIndex;
        for (bool isClaimed = false; !isClaimed;)
        {
            await Time.NextFrame();
            if (IsRunOver || Run.GameSaveData.RoomIndex != roomIndex)
                return;
            isClaimed = !IsRewardClaimInProgress && await OnRewardClicked(
                drop?.Type ?? default, drop?.BuffType ?? default, isFirstReward: false, isMarkReward: drop is null, WorldPlaces.Rewards,
                Room.DropItems.IndexOf(drop!));
        }
    }

    public void BeginPendingRewardClaim(DropType type, BuffType buffType, bool isMarkReward, int dropIndex) => pendingRewardClaim =
        new PendingRewardClaim(Active: true, isMarkReward, Room.HasCombat, IsEventReward: false, type, buffType, dropIndex);

    public void BeginEventBuffClaim(BuffType buffType) => pendingRewardClaim =
        new PendingRewardClaim { Active = true, IsEventReward = true, BuffType = buffType, DropIndex = EventBuffDropIndex };

    public void CancelEventBuffClaim()
    {
        if (pendingRewardClaim.IsEventReward)
            ClearRewardOfferForClaim(Room, TakeClaim());
    }

    /// <summary>Closes the open claim and saves. After the room's last reward it also leads on to the next rooms.</summary>
    /// <param name="eventBuffSelected">Whether a blessing was taken; absent for every other kind of reward.</param>
    /// <returns>False when nothing was claimed, and so nothing saved.</returns>
    public async Task<bool> CompletePendingRewardClaimAsync(bool? eventBuffSelected = null)
    {
        if (IsRunOver || !pendingRewardClaim.Active)
            return false;
        PendingRewardClaim claim = TakeClaim();
        CurrentRoomData room = Room;
        if (claim.IsEventReward)
            EventRoomService.Instance.OnEventBuffClaimCompleted(eventBuffSelected);
        else if (!(claim.IsMarkReward ? ClaimMarkReward(room) : ClaimDropReward(room, claim)))
            return false;

        if (claim.IsEventReward || claim.IsMarkReward)
            ClearRewardOfferForClaim(room, claim);
        Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RewardClaimed);
        if (!claim.IsEventReward && AreAllRewardsClaimed(room))
            await ProceedAfterAllRewardsClaimedAsync(room);
        return true;
    }

    private PendingRewardClaim TakeClaim()
    {
        PendingRewardClaim claim = pendingRewardClaim;
        pendingRewardClaim = default;
        return claim;
    }
}
