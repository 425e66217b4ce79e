namespace KelmoroScript.SceneSystem;

/// <summary>Holds the result of the run for the screen that shows it.</summary>
public sealed class SettlementManager : GameManagerBase<SettlementManager>
{
    public SettleResult finalSettleResult = new();

    public void SetFinalSettleResult(SettleResult result) => finalSettleResult = result;

    public SettleResult GetFinalSettleResult() => finalSettleResult;
}
