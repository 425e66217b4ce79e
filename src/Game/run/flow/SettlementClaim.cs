namespace KelmoroScript.SceneSystem;

/// <summary>
/// Carries the claim of a settled run into the player's store. The store knows its id, so it can be tried again and again.
/// </summary>
public static class SettlementClaim
{
    /// <returns>True when it is paid, now or before, and the run's save says so.</returns>
    public static bool ApplySettlementRewardTransaction(GameSaveData save)
    {
        if (!save.HasPendingSettlementReward)
            return false;
        string claim = save.SettlementClaimId;
        try
        {
            bool wasPaid = UserItemDataApi.HasClaimedSettlementReward(claim);
            if (!SettlementRewardTransaction.TryGrant(BuildItemNumMap(save.SettlementInventoryRewardItems), claim))
                return false;
            if (!wasPaid && ServiceLocator.GetService<InventoryManager>() is { } inventory)
                inventory.RaiseInventoryChanged();
            save.MarkSettlementRewardClaimed();
            Log.Info(wasPaid
                ? $"[FinalSettlement] Reward already claimed, skip inventory grant. claim={claim}"
                : $"[FinalSettlement] Reward claimed and saved. claim={claim}");
            return true;
        }
        catch (Exception failure)
        {
            Log.Error($"[FinalSettlement] Failed to claim settlement reward. claim={claim}, error={failure}");
            return false;
        }
    }

    /// <summary>For those who are about to clear the run's save, and with it the claim.</summary>
    /// <exception cref="InvalidOperationException">The player is still owed the rewards.</exception>
    public static void EnsurePaid(GameSaveData? save)
    {
        if (save is { HasPendingSettlementReward: true, SettlementRewardClaimed: false } && !ApplySettlementRewardTransaction(save))
            throw new InvalidOperationException("The last run's rewards could not be granted, so it is not cleared away.");
    }

    private static Dictionary<int, long> BuildItemNumMap(List<Item> items) =>
        new(items.Where(item => item is { oid: > 0, num: > 0 }).AggregateBy(item => item.oid, 0L, (total, item) => total + item.num));
}
