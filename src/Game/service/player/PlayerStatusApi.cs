namespace Game;

/// <summary>Asks the game service about the player's stats.</summary>
public static class PlayerStatusApi
{
    // TODO: asks "/playerStatus/queryPlayerStatus" once there are signed requests.
    public static Task<Dictionary<string, object>?> queryPlayerStatus() => Task.FromResult<Dictionary<string, object>?>(null);
}
