namespace KelmoroScript.SceneSystem;

/// <summary>From the end of one room into the next.</summary>
public sealed partial class GameManager
{
    private const float EndLandHealShare = 0.3f;

    /// <summary>A second call during a move shares that move.</summary>
    /// <returns>True once the next battle has started.</returns>
    public Task<bool> SelectNextRoom(RoomSelectParam roomSelectParam)
    {
        if (_selectNextRoomTask is not { IsCompleted: false })
            _selectNextRoomTask = SelectNextRoomCoreAsync(roomSelectParam);
        return _selectNextRoomTask;
    }

    // TODO: bonuses, rewards and the cards of the next rooms. Until then a room with a map is left at once;
    // any other is left when its last kill has been counted.
    public Task SpawnFinalLandRewards() => !IsBossRoom() && Room.CombatMap is not null ? PassToNextRoomAsync() : Task.CompletedTask;

    // TODO: both come with the rewards of a room.
    public Task SpawnFinalLandBonuses() => Task.CompletedTask;

    public void SpawnDropItemRewards(bool spawnRoomSelectWhenEmpty)
    {
    }

    // TODO: lays out the rewards, the cards or the shop again, once a room has them.
    private static Task<bool> TryRestoreFinalLandCheckpointAsync() =>
        Task.FromResult(Run.GameSaveData.RestorePhase is RunRestorePhase.RewardPending or RunRestorePhase.RoomSelect or RunRestorePhase.Shop);

    private async Task PassToNextRoomAsync()
    {
        try
        {
            await TakeFirstCardAsync();
        }
        catch (Exception failure)
        {
            await GameLoadManager.HandleLoadFailureAndReturnToHall("Loading the next room failed.", failure);
        }
    }

    // TODO: the player picks a card; until then the first one with a fight is taken.
    private async Task TakeFirstCardAsync()
    {
        if (IsBossRoom() && Run.GameSaveData.RoomIndex >= GameInfoManager.FinalRoomIndex)
        {
            PlayerWin();
            return;
        }
        // The move that led here may still be on its way out.
        await Time.NextFrame();
        if (IsDestroyed || IsRunTerminating)
            return;
        await EnterInTheDarkAsync(Room.ToChooseRoomCategoryList);
    }

    // A room without a fight has nothing to offer yet, and is crossed before the light comes back.
    private async Task EnterInTheDarkAsync(List<RoomSelectParam> cards)
    {
        bool staysDark = false;
        try
        {
            if (Room.HasCombat)
                await BattleViews.OnPresenterAsync(presenter => presenter.LeaveThroughGateAsync());
            if (!IsDestroyed && !IsRunTerminating)
                staysDark = await SelectNextRoom(cards.Find(card => card.HasCombat) ?? cards[0]) && !Room.HasCombat;
        }
        finally
        {
            if (!staysDark)
                BattleEffectController.LiftDarkness();
        }
    }

    private async Task<bool> SelectNextRoomCoreAsync(RoomSelectParam card)
    {
        // TODO: the shop, its button and the button that goes on are closed here, once a room has them.
        if (Room.EndLandHealPending)
        {
            Room.EndLandHealPending = false;
            await Player.ModifyHealthPoints(EndLandHealShare * Player.maxHealthPoints);
        }
        if (App.Current.Scenes.Find(GameGenerateManager.RewardRootName) is { } rewards)
            rewards.Clear();

        await GameInfoManager.Instance.LoadNextRoom(card);
        if (IsDestroyed)
            return false;
        UpdateTelemetryRunLocation();
        if (Room.HasCombat)
            UiPresentTool.showDungeonProgressRecorder(Run.GameSaveData.RoomIndex, (int)Run.CurrentGameData.CurrentLocation).Forget();
        Log.Info("进入下个房间");
        BattleController.Instance.StartBattle();
        return true;
    }
}
