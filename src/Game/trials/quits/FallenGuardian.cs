namespace Game;

/// <summary>The last guardian who was beaten: after a restart he must not stand there again.</summary>
public sealed class FallenGuardian
{
    private int? room;

    private static GamePlayInfo Run => GamePlayInfo.Current;

    /// <summary>He is beaten, and his room has not been left.</summary>
    public bool IsFalling => GameManager.InstanceOrNull != null && Run.GameSaveData.RoomIndex == room;

    /// <summary>To be called after each frame of the game that will be quit.</summary>
    /// <returns>Whether he has fallen in this frame.</returns>
    public bool Watch()
    {
        bool isBeaten = BattleController.InstanceOrNull is { currentEnemy: var enemy } && enemy != null && enemy.BasicData.healthPoint <= 0
            && GameInfoManager.Instance.IsBossRoom() && PlayerStatusController.InstanceOrNull is { healthPoints: > 0 };
        if (!isBeaten || IsFalling)
            return false;
        room = Run.GameSaveData.RoomIndex;
        return true;
    }

    /// <summary>The player is about to act for the first time since a restart.</summary>
    public void Check()
    {
        if (IsFalling && BattleController.InstanceOrNull is { IsWaitingForPlayer: true })
            Log.Error($"[QuitTrial] The guardian of room {room} was beaten, and stands again");
        room = null;
    }
}
