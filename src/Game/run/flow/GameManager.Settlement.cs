namespace KelmoroScript.SceneSystem;

/// <summary>The end of a run, by death or by the last boss.</summary>
public sealed partial class GameManager
{
    public void PlayerDeath()
    {
        if (BattleController.InstanceOrNull is { } battle)
            battle.ReportTelemetryCombatEnd("lost", "player_death", 0);
        TutorialManager.ForcedSecondBattleActive = false;
        if (TutorialManager.InstanceOrNull is { } tutorial)
            tutorial.CancelOpeningBattleIfRunning();
        SettleCurrentGame(SettlementTriggerType.Death);
    }

    public void PlayerWin() => SettleCurrentGame(SettlementTriggerType.Completed);

    /// <summary>A run settles once.</summary>
    public void SettleCurrentGame(SettlementTriggerType triggerType)
    {
        if (isSettling)
            return;
        isSettling = true;
        Run.FinalSettlementType = triggerType;
        UpdateTelemetryRunLocation();
        RestoreNormalSpeed();
        DraggableMarkCtrl.CancelActiveDrag();
        DraggableMarkCtrl.SetInteractionEnabled(false);

        // TODO: what the player brings home, and its screen, come with the town. Until then the run just ends.
        Guard.Run(Run.GameSaveData.CloseRun);
        RunEndCurtain.Show(triggerType, Run, () => LeaveRunAsync().Forget());
    }

    // TODO: retries a reward that was not granted, once a run brings rewards home.
    private static Task<bool> TryRestorePendingFinalSettlementAsync() => Task.FromResult(false);

    private static async Task LeaveRunAsync()
    {
        await Guard.RunAsync(GameInfoManager.Instance.PrepareFreshRunStateAsync);
        Guard.Run(Run.GameSaveData.SaveToDisk);
        GameInfoManager.Instance.LoadMyRoomScene();
    }
}
