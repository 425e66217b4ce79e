namespace KelmoroScript.SceneSystem;

/// <summary>The end of a guardian. He is beaten for good from the moment he falls, however the run is left after that.</summary>
public sealed partial class GameManager
{
    private const string BossGemRoomKey = "Run_BossGemRoom";
    private const float LongestVictorySeconds = 60;

    private bool HasGuardianFallen => IsBossRoom() && Room.Finished;

    private static bool IsBlowUnderWay => PlayerStatusController.ShouldDeferDeathForCurrentBattleState();

    /// <summary>The rooms whose guardians the town has been paid for in this run.</summary>
    private static string[] BossGemRooms => CommonMapDataApi.GetString(BossGemRoomKey, "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>False when the gem of this room's guardian has been claimed before: a restart may let him fall once more.</summary>
    public static bool TryClaimBossGem()
    {
        string room = $"{Run.GameSaveData.RoomIndex}";
        if (BossGemRooms.Contains(room))
            return false;
        CommonMapDataApi.SetString(BossGemRoomKey, string.Join(',', [.. BossGemRooms, room]));
        return true;
    }

    /// <summary>All that the town gets for this room's guardian, once: his gem, the kill and the land's achievement.</summary>
    public static void PayTownForGuardian()
    {
        if (ServiceLocator.GetService<InventoryManager>() is not { } inventory || !TryClaimBossGem())
            return;
        inventory.ObtainItem(EnemyUniqueScriptBase.BossGemRewardOid, EnemyUniqueScriptBase.BossGemRewardCount);
        CountKillForTown();
        Guard.Run(AchievementTrigger.OnZoneBossDefeated, Run.CurrentGameData.CurrentLocation);
    }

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

    // Before the run is first written: its own guardians must not pass for those of the run before.
    private static void ForgetGuardians()
    {
        CommonMapDataApi.Store(BossGemRoomKey, "");
        SaveController.Save();
    }

    private void FinishBossRoom()
    {
        Guard.Run(SaveBossDefeatCheckpoint);
        if (IsLastRoom)
            PlayerWin();
    }
}
