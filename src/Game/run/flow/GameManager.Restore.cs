/*
 * Resumes a run whose saved phase is a pending reward, the room selection or the shop; for any
 * other phase it returns false and touches nothing. The ground is set first, then the shop button,
 * a boss victory, the rewards and, in the last room, the win. The run can end during a wait, so
 * IsRunOver is checked again before the later steps.
 */
namespace KelmoroScript.SceneSystem;

/// <summary>Puts a run that was left at the end of a room back there.</summary>
public sealed partial class GameManager
{
    private async Task<bool> TryRestoreFinalLandCheckpointAsync()
    {
        if (Run.GameSaveData.RestorePhase is not (RunRestorePhase.RewardPending or RunRestorePhase.RoomSelect or RunRestorePhase.Shop))
            return false;
        await RestoreFinalLandCheckpointAsync(Room);
        return true;
    }

    private async Task RestoreFinalLandCheckpointAsync(CurrentRoomData room)
    {
        // Checked before anything is shown: only the last room may have no rooms to choose from.
        if (room.ToChooseRoomCategoryList.Count == 0 && !IsLastRoom)
            throw new InvalidOperationException("The restored room leads nowhere.");

        bool isInMarket = room is { RoomType: RoomType.TRADE, RoomChoicesGenerated: false };
        // A spring or a workshop is left for the gates only when its drops have been claimed.
        bool isAtItsDrops = room is { HasCombat: false, FinalLandBonusesApplied: false, DropItems.Count: > 0 };
        BackgroundType ground = isInMarket || isAtItsDrops
            ? BattleEffectController.GetInitialRoomBackgroundType(room.RoomType)
            : BackgroundType.Event_Final;
        await BattleViews.OnPresenterAsync(presenter => presenter.GoToGroundAsync(ground));
        if (IsRunOver)
            return;
        if (isInMarket)
            BattleViews.OnScreen(screen => screen.ActiveShopBtn());

        if (IsBossRoom())
            await RestoreVictoryAsync(room);
        if (IsRunOver)
            return;
        // Rewards are spawned anew only while neither flag is set; otherwise what is still
        // unclaimed is put back.
        if (room is { HasCombat: true, RoomRewardsGenerated: false, FinalLandBonusesApplied: false })
            await SpawnFinalLandRewards();
        else if (!IsLastRoom)
            await RestoreUnclaimedAsync(room);
        if (IsLastRoom)
            PlayerWin();
    }

    private static async Task RestoreVictoryAsync(CurrentRoomData room)
    {
        PayTownForGuardian();
        // The victory is told again only as long as the room's rewards have not been generated.
        if (!room.RoomRewardsGenerated)
            await Guard.RunAsync(TellOfVictoryAsync);
    }

    private async Task RestoreUnclaimedAsync(CurrentRoomData room)
    {
        SpawnUnclaimedExtras();
        SpawnDropItemRewards(spawnRoomSelectWhenEmpty: false);
        // The cards appear only when the reward manager resumed nothing and the choices had
        // already been generated.
        if (!await RewardManager.Instance.TryResumeRewardProceedOnRestoreAsync(room) && room.RoomChoicesGenerated)
            ShowRoomCards();
    }
}
