/*
 * Defines an achievement's row, its rewards and the enums that classify it.
 */
namespace Game;

public enum AchievementType { Normal, Step, StepByKey }

public enum AchievementRarity { Common, Rare, Epic, Legendary }

public enum AchievementIconType { Battle, Collect, Narrative }

public sealed record RewardEntry(int itemOid, int count);

public sealed class StaticAchievementDO
{
    public string id = "";
    public string? title;
    public string? description;
    public AchievementType type;
    public AchievementRarity rarity;
    public bool isHidden;
    public bool isHiddenReward;
    public string? iconPath;
    public AchievementIconType iconType;
    /// <summary>
    /// For an entry with countOf, StaticTableTexts computes this as the number of matching cards or
    /// spirits.
    /// </summary>
    public int maxStep;
    public int displayOrder;
    /// <summary>
    /// Null when the row gives no rewards, so check before enumerating.
    /// </summary>
    public List<RewardEntry>? rewards;
}
