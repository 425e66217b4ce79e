/*
 * Defines a spirit's row, its extra effects by level and the enums that classify it.
 */
namespace Game;

/// <summary>
/// Unknown is 0, so a row read without a rarity gets Unknown, not Rare.
/// </summary>
public enum SpiritRarity { Unknown, Rare, Epic, Legendary }

public enum SpiritCollecElement { Unknown, War, Hunter, Space, Chaos, Fire, Thunder, Nature, Neutral }

public enum SpiritUnlockType { None = 0, ExpReach = 1, Custom = 99 }

public sealed record SpiritExtraEffectDO(int level, string? effect);

public sealed class StaticSpiritDO
{
    public long oid;
    public string? name;
    public string? description;
    public string? defaultEffect;
    public List<SpiritExtraEffectDO>? extraEffects;
    public SpiritRarity rarity;
    public SpiritCollecElement element;
    public string? iconPath;
    public int displayOrder;
    public int maxLevel;
    public string? unlockCondition;
    /// <summary>
    /// StaticTableTexts fills this with the text for the spirit's rarity, so spirits of one rarity
    /// share it.
    /// </summary>
    public string? upgradeCostDesc;
    public SpiritUnlockType unlockType;
    public long unlockValue;
}
