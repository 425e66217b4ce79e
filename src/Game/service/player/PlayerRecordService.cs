namespace Game;

/// <summary>The player's progress as the game service keeps it.</summary>
public static class PlayerRecordService
{
    // TODO: nothing is known, and so nothing unlocked, until the service is asked.
    public static bool IsUnlocked(string key) => false;
}
