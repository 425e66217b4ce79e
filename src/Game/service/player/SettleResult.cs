namespace Game;

/// <summary>What a run has brought in.</summary>
public sealed class SettleResult
{
    public const int EndOfRun = 3;

    public int type;
    public SettlementTriggerType settleType;
    public List<Item> obtainedItems = [];
}
