namespace AchievementSystem;

public static class RewardService
{
    public static bool IsValid(RewardEntry reward) => reward is { itemOid: > 0, count: > 0 };

    /// <returns>
    /// True when the rewards are owned now; false when there were none, or the store has refused and nothing was granted.
    /// </returns>
    public static bool GrantRewards(IEnumerable<RewardEntry> rewards)
    {
        Dictionary<int, long> batch = new(
            rewards.Where(IsValid).AggregateBy(reward => reward.itemOid, 0L, (total, reward) => total + reward.count));
        return batch.Count > 0 && InventoryManager.Ensure().ObtainItem(batch);
    }
}
