namespace Game;

/// <summary>What a run has brought in.</summary>
public sealed class SettleResult
{
    public const int EndOfRun = 3;

    public int type;
    public SettlementTriggerType settleType;
    public List<Item> obtainedItems = [];

    /// <summary>What a won run's leftover crystals were exchanged for, at the settlement itself.</summary>
    public int goldForCrystals;

    // Only the game service knows of tasks and experience.
    public List<GameTask> completedTasks = [];
    public int expAdd;
    public int currentPlayerLevel;
    public int currentTargetExp;
    public int oldExp;
    public int oldPlayerLevel;
    public int oldTargetExp;
}

public sealed record GameTask(string? id, string? oid, string? name);
