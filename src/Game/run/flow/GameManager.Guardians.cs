namespace KelmoroScript.SceneSystem;

/// <summary>The end of a guardian. He is beaten for good from the moment he falls, however the run is left after that.</summary>
public sealed partial class GameManager
{
    private const float LongestVictorySeconds = 60;

    private bool HasGuardianFallen => IsBossRoom() && Room.Finished;

    private static bool IsBlowUnderWay => PlayerStatusController.ShouldDeferDeathForCurrentBattleState();

    /// <summary>Notes in the saved run that this room's guardian is beaten, unless the player has fallen with him.</summary>
    public static void SaveGuardianFall()
    {
        if (GameInfoManager.Instance.IsBossRoom() && !Room.Finished && Player.healthPoints > 0)
            Guard.Run(Run.GameSaveData.SaveRoomFinished);
    }

    /// <summary>Writes the victory with all that it has brought. What is shown and told of it may follow.</summary>
    public static void SaveBossDefeatCheckpoint()
    {
        Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.BossDefeated);
        PayTownForGuardian();
        SaveTown();
    }

    /// <summary>The story's words for the victory. Once told, they are not told again by a restart in this room.</summary>
    public static async Task TellOfVictoryAsync()
    {
        if (!await DataMgr.FireOverFightAsync(TriggerPoint.OnEndBattle))
            return;
        NarrativeRunContext.NoteEnemyGone();
        SaveTown();
    }

    /// <summary>
    /// The player ends the run. A guardian who has fallen, or falls to the blow that is under way, brings first what he would bring
    /// after a restart, and with the last one the run is won.
    /// </summary>
    public async Task LeaveRunAsync()
    {
        if (IsBossRoom())
            await VictoryHasCountedAsync();
        if (IsRunOver)
            return;
        if (HasGuardianFallen && IsLastRoom)
            PlayerWin();
        else
            PlayerDeath();
    }

    /// <summary>
    /// Ends when the fall is written with all that it pays, after the last guardian with the run; while he stands, when no blow is
    /// under way.
    /// </summary>
    private Task VictoryHasCountedAsync()
    {
        float deadline = Time.Now + LongestVictorySeconds;
        return Time.Until(() =>
        {
            // His last words wait for the player.
            if (NarrativeDetailPanel.Instance != null)
                deadline = Time.Now + LongestVictorySeconds;
            return IsRunOver || Time.Now >= deadline || (HasGuardianFallen
                ? !IsLastRoom && Run.GameSaveData.RestorePhase >= RunRestorePhase.RewardPending
                : !IsBlowUnderWay);
        });
    }

    private void FinishBossRoom()
    {
        Guard.Run(SaveBossDefeatCheckpoint);
        if (IsLastRoom)
            PlayerWin();
    }
}
