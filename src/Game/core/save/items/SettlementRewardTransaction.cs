namespace Persistence.Service;

/// <summary>Pays a run's settlement exactly once, and only together with a successful write of the save.</summary>
public static class SettlementRewardTransaction
{
    /// <returns>True when the claim is paid and saved, now or before. After false nothing of it remains, and it may be tried again.</returns>
    public static bool TryGrant(IReadOnlyDictionary<int, long>? itemNumMap, string? claimId)
    {
        if (string.IsNullOrEmpty(claimId))
            return false;
        UserDataSnapshot? before = null;
        try
        {
            if (UserItemDataApi.HasClaimedSettlementReward(claimId))
                return true;
            before = new UserDataSnapshot();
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
        before?.Restore();
        return false;
    }

    private sealed class UserDataSnapshot
    {
        private readonly UserItemDO[] items = [.. UserItemDataApi.GetUserItemList().Select(item => item with { })];
        private readonly string[] claimIds = [.. UserItemDataApi.Data.claimedSettlementRewardIds];
        private readonly UserCatalogEntryDO[] catalogEntries = [.. UserCatalogDataApi.GetAll().Select(entry => entry with { })];

        public void Restore()
        {
            Refill(UserItemDataApi.GetUserItemList(), items);
            Refill(UserItemDataApi.Data.claimedSettlementRewardIds, claimIds);
            Refill(UserCatalogDataApi.GetAll(), catalogEntries);
            SaveController.MarkAsSaveIsRequired();
        }

        // Others hold the live lists.
        private static void Refill<T>(List<T> live, T[] contents)
        {
            live.Clear();
            live.AddRange(contents);
        }
    }
}
