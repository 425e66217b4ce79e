namespace Persistence.Service;

/// <summary>Pays a run's settlement exactly once, and only together with a successful write of the save.</summary>
public static class SettlementRewardTransaction
{
    /// <returns>
    /// True when the claim is paid and saved, now or before. After false nothing of it remains, and it may be tried again.
    /// </returns>
    public static bool TryGrant(IReadOnlyDictionary<int, long>? itemNumMap, string? claimId)
    {
        if (string.IsNullOrEmpty(claimId))
            return false;
        UserDataSnapshot? before = null;
        try
        {
            if (UserItemDataApi.HasClaimedSettlementReward(claimId))
                return true;
            before = CaptureSnapshot();
            if (itemNumMap is { Count: > 0 })
                UserItemService.AddUserItemBatch(itemNumMap);
            UserItemDataApi.MarkSettlementRewardClaimed(claimId);
            if (SaveController.TrySave(forceSave: true))
                return true;
        }
        catch (Exception failure)
        {
            Log.Error($"[SettlementRewardTransaction] Reward grant failed for claim {claimId}: {failure}");
        }
        if (before is not null)
            RestoreSnapshot(before);
        return false;
    }

    private static UserDataSnapshot CaptureSnapshot() => new(
        [.. UserItemDataApi.GetUserItemList().Select(item => item with { })],
        [.. UserItemDataApi.Data.claimedSettlementRewardIds],
        [.. UserCatalogDataApi.GetAll().Select(entry => entry with { })]);

    private static void RestoreSnapshot(UserDataSnapshot snapshot)
    {
        Refill(UserItemDataApi.GetUserItemList(), snapshot.Items);
        Refill(UserItemDataApi.Data.claimedSettlementRewardIds, snapshot.ClaimIds);
        Refill(UserCatalogDataApi.GetAll(), snapshot.CatalogEntries);
        SaveController.MarkAsSaveIsRequired();
    }

    // Others hold the live lists.
    private static void Refill<T>(List<T> live, T[] contents)
    {
        live.Clear();
        live.AddRange(contents);
    }

    private sealed record UserDataSnapshot(UserItemDO[] Items, string[] ClaimIds, UserCatalogEntryDO[] CatalogEntries);
}
