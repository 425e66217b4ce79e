namespace KelmoroScript.Model;

// The end of a run is written as a claim with an id, so that its rewards are granted once even if the game stops halfway.
public sealed partial class GameSaveData
{
    /// <summary>Stays true after the grant, so that a restart shows the settlement again until a fresh run clears it.</summary>
    public bool HasPendingSettlementReward => HasRecoverableSettlementReward(document);
    public bool SettlementRewardClaimed => document.settlementRewardClaimed;
    public string SettlementClaimId => document.settlementClaimId ?? "";
    public int SettlementTriggerType => document.settlementTriggerType;
    public List<Item> SettlementInventoryRewardItems => CloneItems(document.settlementInventoryRewardItems);
    public List<Item> SettlementDisplayRewardItems => CloneItems(document.settlementDisplayRewardItems);

    /// <summary>Of the whole run, where the run model counts only since the last restart.</summary>
    public int KillCount => KilledNormalEnemies.Concat(KilledEliteEnemies).Concat(KilledBossEnemies).Sum(kind => kind.count);

    public static bool HasRecoverableSettlementReward(SaveDataDTO? saved) =>
        saved is { settlementRewardPending: true, settlementClaimId.Length: > 0 };

    /// <summary>Opens a new claim and writes it. When the write fails there is no claim, and the failure reaches the caller.</summary>
    public void BeginSettlementRewardTransaction(int triggerType, IEnumerable<Item?>? inventoryItems, IEnumerable<Item?>? displayItems)
    {
        SaveDataDTO before = document;
        document = before with
        {
            settlementClaimId = Guid.NewGuid().ToString("N"),
            settlementTriggerType = triggerType,
            settlementRewardPending = true,
            settlementRewardClaimed = false,
            settlementInventoryRewardItems = CloneItems(inventoryItems),
            settlementDisplayRewardItems = CloneItems(displayItems),
        };
        try
        {
            SaveEndOfRun(RunCheckpointReason.FinalSettlementPending);
        }
        catch
        {
            document = before;
            throw;
        }
    }

    public void MarkSettlementRewardClaimed()
    {
        if (!HasPendingSettlementReward)
            return;
        document.settlementRewardClaimed = true;
        SaveEndOfRun(RunCheckpointReason.FinalSettlementClaimed);
    }

    private void SaveEndOfRun(RunCheckpointReason reason)
    {
        IsCompleted = true;
        IsNewGame = false;
        CheckpointReason = reason;
        RestorePhase = RunRestorePhase.FinalSettlement;
        WriteNow();
    }
}
