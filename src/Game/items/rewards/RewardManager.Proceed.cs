namespace KelmoroScript.Reward;

// From a room that has nothing left to claim to the cards of the next ones.
public sealed partial class RewardManager
{
    public Task ProceedWithoutDropsAsync(CurrentRoomData roomData) => ProceedAfterAllRewardsClaimedAsync(roomData);

    /// <summary>An event room opens its event, a black market waits for its sign to be tapped, any other room shows the cards.</summary>
    public Task ProceedAfterAllRewardsClaimedAsync(CurrentRoomData room) =>
        room.RoomType == RoomType.EVENT ? OpenEventAsync(room) : ProceedOnceAsync(() => FinishRoomAsync(room));

    /// <returns>Whether the room had nothing left to claim, and has gone on.</returns>
    public async Task<bool> TryResumeRewardProceedOnRestoreAsync(CurrentRoomData room)
    {
        if (room.RoomChoicesGenerated || !AreAllRewardsClaimed(room))
            return false;
        await ProceedAfterAllRewardsClaimedAsync(room);
        return true;
    }

    /// <summary>Leaves the black market.</summary>
    public Task ProceedToRoomChoicesAsync() => ProceedOnceAsync(async () =>
    {
        BattleViews.OnScreen(screen =>
        {
            screen.DisableShopBtn();
            screen.HideShopPanel();
        });
        await BattleViews.BehindFadeAsync(GoToGatesAsync);
        await ProceedAfterRewardSequenceAsync();
    });

    public Task ProceedToRoomChoicesAfterEventAsync() => ProceedOnceAsync(() => BattleViews.BehindFadeAsync(() =>
    {
        Guard.Run(EventRoomService.Instance.CloseActivePanel);
        return ProceedAfterRewardSequenceAsync();
    }));

    /// <summary>Shows the cards of the next rooms, and saves that they stand.</summary>
    public async Task ProceedAfterRewardSequenceAsync()
    {
        if (IsRunOver)
            return;
        await GameGenerateManager.Instance.PreloadRoomSelectPrefabAsync();
        if (IsRunOver)
            return;
        AudioManager.PlayRoomSelectBgm();
        GameManager.Instance.ShowRoomCards();
        Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RoomChoicesGenerated);
    }

    private static Task GoToGatesAsync() =>
        BattleViews.OnPresenterAsync(presenter => presenter.GoToGroundAsync(BackgroundType.Event_Final));

    private async Task ArriveAtGatesAsync()
    {
        await GoToGatesAsync();
        if (!IsRunOver)
            await GameManager.Instance.SpawnFinalLandBonuses();
    }

    private async Task ProceedOnceAsync(Func<Task> proceed)
    {
        int roomIndex = Run.GameSaveData.RoomIndex;
        if (IsRunOver || proceedingRoomIndex == roomIndex || Room.RoomChoicesGenerated)
            return;
        proceedingRoomIndex = roomIndex;
        bool hasWorked = await Guard.RunAsync(proceed);
        proceedingRoomIndex = null;
        if (!hasWorked && Run.GameSaveData.RoomIndex == roomIndex)
            await ProceedAfterRewardSequenceAsync();
    }

    private async Task FinishRoomAsync(CurrentRoomData room)
    {
        bool owesBonuses = room is { HasCombat: false, FinalLandBonusesApplied: false };
        if (room.RoomType == RoomType.TRADE)
        {
            if (owesBonuses)
                await GameManager.Instance.SpawnFinalLandBonuses();
            WaitInMarket(room);
            return;
        }
        if (owesBonuses)
            await BattleViews.BehindFadeAsync(ArriveAtGatesAsync);
        await ProceedAfterRewardSequenceAsync();
    }

    private void WaitInMarket(CurrentRoomData room)
    {
        if (IsRunOver)
            return;
        BattleViews.OnScreen(screen => screen.ActiveGoNextBtn());
        if (room.RoomRewardsGenerated)
            return;
        room.RoomRewardsGenerated = true;
        Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RewardGenerated);
    }

    private async Task OpenEventAsync(CurrentRoomData room)
    {
        if (IsRunOver || room.RoomChoicesGenerated)
            return;
        room.RoomRewardsGenerated = true;
        if (room is { HasCombat: false, FinalLandBonusesApplied: false })
            await ArriveAtGatesAsync();
        // Not awaited: a choice of blessings may come first, and nobody could make it under the room's fade.
        if (!IsRunOver)
            GameManager.Instance.AskPlayerAsync(() => PlayEventAsync(room)).Forget();
    }

    private async Task PlayEventAsync(CurrentRoomData room)
    {
        if (IsRunOver)
            return;
        if (!await Guard.RunAsync(() => EventRoomService.Instance.OpenOrResumeEventAsync(room)))
            await ProceedToRoomChoicesAfterEventAsync();
        await Time.Until(() => !EventRoomService.Instance.IsAskingPlayer);
    }
}
