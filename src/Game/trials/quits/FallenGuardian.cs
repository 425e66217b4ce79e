namespace Game;

/// <summary>
/// The last guardian who was beaten: after a restart he must not stand there again, and whoever ends the run then has beaten him.
/// </summary>
public sealed class FallenGuardian
{
    private int? room;

    private static GamePlayInfo Run => GamePlayInfo.Current;

    /// <summary>He is beaten, and his room has not been left.</summary>
    public bool IsFalling => GameManager.InstanceOrNull != null && Run.GameSaveData.RoomIndex == room;

    /// <summary>The player has ended the run by the menu while he fell, and it is not settled yet.</summary>
    public bool IsBeingLeft { get; private set; }

    /// <summary>To be called after each frame of the game that will be quit.</summary>
    /// <returns>Whether he has fallen in this frame.</returns>
    public bool Watch()
    {
        if (GameManager.InstanceOrNull == null)
            room = null;
        if (IsBeingLeft && (room is null || Run.GameSaveData.HasPendingSettlementReward))
            CheckSettlement();
        bool isBeaten = BattleController.InstanceOrNull is { currentEnemy: var enemy } && enemy != null && enemy.BasicData.healthPoint <= 0
            && GameInfoManager.Instance.IsBossRoom() && PlayerStatusController.InstanceOrNull is { healthPoints: > 0 };
        if (!isBeaten || IsFalling)
            return false;
        room = Run.GameSaveData.RoomIndex;
        return true;
    }

    /// <summary>The player ends the run by the menu.</summary>
    public void NoteLeaving() => IsBeingLeft = IsFalling;

    /// <summary>The player is about to act for the first time since a restart.</summary>
    public void Check()
    {
        if (IsFalling && BattleController.InstanceOrNull is { IsWaitingForPlayer: true })
            Log.Error($"[QuitTrial] The guardian of room {room} was beaten, and stands again");
        room = null;
        IsBeingLeft = false;
    }

    private void CheckSettlement()
    {
        IsBeingLeft = false;
        if (!IsFalling || PlayerStatusController.InstanceOrNull is not { healthPoints: > 0 })
            return;
        if (GameManager.TryClaimBossGem())
            Log.Error($"[QuitTrial] The town has got nothing for the guardian of room {room}");
        if (GameManager.Instance.IsLastRoom && Run.FinalSettlementType != SettlementTriggerType.Completed)
            Log.Error("[QuitTrial] The last guardian was beaten, and the run counts as lost");
    }
}
