namespace KelmoroScript.SceneSystem;

/// <summary>From the end of one room into the next.</summary>
public sealed partial class GameManager
{
    /// <summary>Its guardian's fall ends the run at once: nothing can be picked up or used afterwards.</summary>
    public bool IsLastRoom => IsBossRoom() && Run.GameSaveData.RoomIndex >= GameInfoManager.FinalRoomIndex;

    /// <summary>Where the cards cannot be shown, the first one is taken.</summary>
    public void ShowRoomCards()
    {
        Room.RoomChoicesGenerated = true;
        if (App.Current.Scenes.Find<RoomSelectController>() == null && Spawner.SpawnRoomSelect() == null)
            MoveOnUnaskedAsync(Room.ToChooseRoomCategoryList.FirstOrDefault()).Forget();
    }

    /// <summary>One choice makes one move: a second call during it shares it, and a card of an earlier choice is refused.</summary>
    /// <returns>True once the next battle has started.</returns>
    public Task<bool> SelectNextRoom(RoomSelectParam roomSelectParam)
    {
        if (_selectNextRoomTask is { IsCompleted: false })
            return _selectNextRoomTask;
        if (IsRunOver || IsLastRoom || !Room.ToChooseRoomCategoryList.Contains(roomSelectParam))
            return Task.FromResult(false);
        return _selectNextRoomTask = SelectNextRoomCoreAsync(roomSelectParam);
    }

    private async Task MoveOnUnaskedAsync(RoomSelectParam? card)
    {
        // Whoever asked for the cards has its checkpoint to write first.
        await Time.NextFrame();
        if (card is not null)
            await SelectNextRoom(card);
    }

    /// <summary>Fails only before the room has changed, so that another try skips none.</summary>
    private async Task<bool> SelectNextRoomCoreAsync(RoomSelectParam card)
    {
        BattleViews.OnScreen(screen =>
        {
            screen.DisableShopBtn();
            screen.DisableGoNextBtn();
            screen.DestroyShopPanel();
        });
        if (Room.EndLandHealPending)
        {
            Room.EndLandHealPending = false;
            await Guard.RunAsync(() => RewardManager.HealAsync(Player));
        }
        if (App.Current.Scenes.Find(GameGenerateManager.RewardRootName) is { } rewards)
            rewards.Clear();

        await GameInfoManager.Instance.LoadNextRoom(card);
        if (IsDestroyed)
            return false;
        if (App.Current.Scenes.Find<RoomSelectController>() is { } cards)
            cards.Object.Destroy();
        UpdateTelemetryRunLocation();
        UiPresentTool.showDungeonProgressRecorder(Run.GameSaveData.RoomIndex, (int)Run.CurrentGameData.CurrentLocation).Forget();
        Log.Info("进入下个房间");
        Guard.Run(BattleController.Instance.StartBattle);
        return true;
    }
}
