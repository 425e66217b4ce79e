/*
 * Find joins a content row with the stored record into a snapshot, and the methods that count
 * start from it. Unlock, AddProgress and AddProgressByKey differ in how many steps they hand to
 * Advance, which stores the new count and then raises one of the two events. ClaimReward pays
 * through RewardService and has MarkRewardReceived note it. A snapshot taken before a change stays
 * as it was, so callers should go on with the returned one.
 */
using System.Diagnostics.CodeAnalysis;

namespace AchievementSystem;

/// <summary>
/// Counts towards the achievements, unlocks each once and pays each once. Every change answers with the achievement as it is afterwards,
/// or with null for an unknown id.
/// </summary>
public static class AchievementService
{
    private static readonly GameLocal<Action<AchievementUnlockedEvent>?> unlocked = new(() => null);
    private static readonly GameLocal<Action<AchievementProgressEvent>?> progressChanged = new(() => null);

    public static event Action<AchievementUnlockedEvent> OnUnlocked
    {
        add => unlocked.Value += value;
        remove => unlocked.Value -= value;
    }

    /// <summary>Not for the step that unlocks.</summary>
    public static event Action<AchievementProgressEvent> OnProgressChanged
    {
        add => progressChanged.Value += value;
        remove => progressChanged.Value -= value;
    }

    public static IReadOnlyList<StaticAchievementDO> GetAllStatic() => DataMgr.StaticAchievement.All;

    public static bool TryGetStaticConfig(string id, [NotNullWhen(true)] out StaticAchievementDO? row) =>
        DataMgr.StaticAchievement.TryGet(id, out row);

    public static AchievementData? Find(string id) =>
        TryGetStaticConfig(id, out StaticAchievementDO? row) ? new AchievementData(row, RecordOf(id)) : null;

    public static bool TryGet(string id, [NotNullWhen(true)] out AchievementData? data) => (data = Find(id)) is not null;

    /// <summary>All achievements, in the order in which they are shown.</summary>
    public static List<AchievementData> MergeStaticAndUserData() =>
        [.. GetAllStatic().Select(row => new AchievementData(row, RecordOf(row.id)))];

    public static Dictionary<string, AchievementData> GetAllStaticDict() => MergeStaticAndUserData().ToDictionary(data => data.id);

    public static bool ShouldShowInList(AchievementData data) => TryGetStaticConfig(data.id, out _);

    /// <summary>
    /// Hands over the whole goal as steps and lets Advance cut the sum: at 3 of 10, 3 + 10 becomes
    /// 10.
    /// </summary>
    public static AchievementData? Unlock(string id) => Find(id) is { } before ? Advance(before, before.maxStep) : null;

    /// <summary>An achievement without steps is unlocked, whatever the amount.</summary>
    public static AchievementData? AddProgress(string id, int delta) =>
        Find(id) is { } before ? Advance(before, before.type == AchievementType.Normal ? before.maxStep : delta) : null;

    /// <summary>Each key counts one step, once.</summary>
    public static AchievementData? AddProgressByKey(string id, string key)
    {
        AchievementData? before = Find(id);
        UserAchievementDO user = RecordOf(id);
        // A key that was counted before ends here, which lets callers such as the compensation
        // sweep report the same things repeatedly.
        if (before is null || user.unlockedKeys.Contains(key))
            return before;
        user.unlockedKeys.Add(key);
        // Has to come before Advance, which looks the record up again: a record that was only just
        // made would not be found, and its key would be lost.
        UserAchievementDataApi.Upsert(user);
        return Advance(before, 1);
    }

    /// <summary>Pays nothing.</summary>
    public static AchievementData? MarkRewardReceived(string id)
    {
        if (RecordOf(id) is { isUnlocked: true, isRewardReceived: false } user)
        {
            user.isRewardReceived = true;
            UserAchievementDataApi.Upsert(user);
        }
        return Find(id);
    }

    /// <returns>Null when nothing was paid: it is locked, paid already, or its rewards were refused and can be claimed again.</returns>
    public static AchievementData? ClaimReward(string id)
    {
        if (Find(id) is not { isUnlocked: true, isRewardReceived: false } earned)
            return null;
        // With no valid reward there is nothing to hand out, so the achievement is only marked.
        // Otherwise the mark follows a successful grant, which keeps a refused one claimable.
        return !earned.rewards.Any(RewardService.IsValid) || RewardService.GrantRewards(earned.rewards) ? MarkRewardReceived(id) : null;
    }

    /// <summary>
    /// A record made here is not stored yet; that takes an Upsert by the caller, so mere reading
    /// leaves no records behind.
    /// </summary>
    private static UserAchievementDO RecordOf(string id) =>
        UserAchievementDataApi.GetAll().Find(user => user.id == id) ?? new UserAchievementDO { id = id };

    private static AchievementData Advance(AchievementData before, int steps)
    {
        // Added as long, so that a huge amount can't overflow: 5 + int.MaxValue ends at the goal,
        // not below zero. A negative amount stops at 0.
        int step = (int)Math.Clamp((long)before.currentStep + steps, 0, before.maxStep);
        // An unchanged count causes no write and no event. The exception is a locked achievement
        // whose stored count already reaches the goal, say 10 of 10: it goes on and is unlocked,
        // even by 0 steps.
        if (before.isUnlocked || step == before.currentStep && step < before.maxStep)
            return before;
        UserAchievementDO user = RecordOf(before.id);
        user.currentStep = step;
        user.isUnlocked = step == before.maxStep;
        if (user.isUnlocked)
            user.unlockedAt ??= Time.UtcNow;
        // Stored before the listeners run, because they may call back into this class, as
        // AchievementTrigger does to check for platinum.
        UserAchievementDataApi.Upsert(user);

        // Read afresh, since before still shows the old state. It can't be null here, as before
        // was found under the same id.
        AchievementData after = Find(before.id)!;
        if (after.isUnlocked)
            Guard.Run(unlocked.Value, new AchievementUnlockedEvent(after));
        else
            Guard.Run(progressChanged.Value, new AchievementProgressEvent(after, before.currentStep, step));
        return after;
    }
}
