/*
 * Joins a spirit's static row with the user's record, which may be missing, into one view for
 * display and upgrades. Unlock state, level and date are copied in the constructor, so a later
 * change to the record needs a new object. The rest is derived from the row and that level, with
 * substitutes for empty texts and for a missing maximum.
 */
namespace Game;

/// <summary>A spirit with what the player had made of it when it was asked for.</summary>
public sealed class SpiritCollecData
{
    private const int DefaultMaxLevel = 9;

    private readonly StaticSpiritDO row;

    public SpiritCollecData(StaticSpiritDO row, UserSpiritDO? user)
    {
        this.row = row;
        isUnlocked = user is { isUnlocked: true };
        // Needs row and isUnlocked to be set already. An unlocked spirit has at least level 1 even
        // if 0 is stored, and a stored 12 under a maximum of 9 becomes 9.
        level = Math.Clamp(user?.level ?? 0, isUnlocked ? 1 : 0, maxLevel);
        unlockedAt = user?.unlockedAt;
    }

    public bool isUnlocked { get; }
    public int level { get; }
    public DateTime? unlockedAt { get; }

    public long oid => row.oid;
    public string name => row.name ?? "";
    public string description => row.description ?? "";
    public string defaultEffect => row.defaultEffect ?? "";
    public SpiritRarity rarity => row.rarity;
    public SpiritCollecElement element => row.element;
    public string iconPath => row.iconPath ?? "";
    public int displayOrder => row.displayOrder;
    /// <summary>
    /// Being at least 1, it also keeps the lower bound of the constructor's Clamp from exceeding
    /// the upper one, which would throw.
    /// </summary>
    public int maxLevel => row.maxLevel < 1 ? DefaultMaxLevel : row.maxLevel;
    public string upgradeCostDesc => string.IsNullOrEmpty(row.upgradeCostDesc) ? "精灵碎片 × 20" : row.upgradeCostDesc;
    public string unlockCondition => string.IsNullOrEmpty(row.unlockCondition) ? SpiritUiFallback.LockedText : row.unlockCondition;

    public bool isMaxLevel => level >= maxLevel;
    public bool canUpgrade => isUnlocked && !isMaxLevel;
    public string upgradeDisableReason => !isUnlocked ? "未解锁" : isMaxLevel ? "等级已满" : "";

    /// <summary>
    /// A missing list becomes an empty one, and OfType drops null entries.
    /// </summary>
    public List<SpiritExtraEffectDO> extraEffects => [.. (row.extraEffects ?? []).OfType<SpiritExtraEffectDO>()];

    /// <summary>Those that its level has reached, lowest first.</summary>
    public List<SpiritExtraEffectDO> unlockedExtras => [.. extraEffects.Where(extra => extra.level <= level).OrderBy(extra => extra.level)];

    public string currentExtraEffect => unlockedExtras.MaxBy(extra => extra.level)?.effect ?? "";

    /// <summary>
    /// With extras at 3, 6 and 9, a spirit of level 3 gets the one at 6. At level 9 nothing is left
    /// and the result is null.
    /// </summary>
    public SpiritExtraEffectDO? nextExtra => extraEffects.Where(extra => extra.level > level).MinBy(extra => extra.level);

    /// <summary>What it adds to the player at the start of a run.</summary>
    public SpiritBonusStats CurrentStats => SpiritManager.CalculateStats(rarity, level);

    /// <summary>The dust for its next level.</summary>
    public int UpgradeCost => SpiritManager.GetDustCostForLevel(rarity, level + 1);
}
