/*
 * Joins an achievement's content row with the player's record into a view for callers. The unlock
 * state, step, reward flag and time are taken at construction, so a view doesn't follow later
 * writes to the record and has to be asked for again. Texts, limits and rewards are read through
 * from the row, with blanks in place of nulls. The two events carry such a view to listeners.
 */
namespace AchievementSystem;

public sealed record AchievementUnlockedEvent(AchievementData Data);

public sealed record AchievementProgressEvent(AchievementData Data, int PreviousStep, int CurrentStep);

/// <summary>An achievement with how far the player was when it was asked for.</summary>
public sealed class AchievementData(StaticAchievementDO row, UserAchievementDO user)
{
    private readonly int storedStep = user.currentStep;

    public bool isUnlocked { get; } = user.isUnlocked;
    public bool isRewardReceived { get; } = user.isRewardReceived;
    public DateTime? unlockedAt { get; } = user.unlockedAt;

    /// <summary>
    /// Unlocked reads as full, whatever step is stored. While locked, a stored 12 against a goal of
    /// 10 reads as 10.
    /// </summary>
    public int currentStep => isUnlocked ? maxStep : Math.Clamp(storedStep, 0, maxStep);
    public int maxStep => Math.Max(1, row.maxStep);

    public string id => row.id;
    public AchievementType type => row.type;
    public string title => row.title ?? "";
    public string description => row.description ?? "";
    public AchievementRarity rarity => row.rarity;
    public bool isHidden => row.isHidden;
    public bool isHiddenReward => row.isHiddenReward;
    public string iconPath => row.iconPath ?? "";
    public AchievementIconType iconType => row.iconType;
    public int displayOrder => row.displayOrder;
    public IReadOnlyList<RewardEntry> rewards => row.rewards ?? [];

    /// <summary>
    /// Only the first entry decides, so an empty list or a first itemOid of 0 counts as no reward.
    /// </summary>
    public bool HasReward => rewards is [{ itemOid: > 0 }, ..];
    public bool IsClaimable => isUnlocked && HasReward && !isRewardReceived;
    public bool IsProgressAchievement => type is AchievementType.Step or AchievementType.StepByKey;
}
