namespace Game;

public enum MagicScentEffectType
{
    None, MonsterHpBonus, MonsterAtkBonus, PlayerMaxHpPenalty, ShopPriceIncrease, RewardChoicesReduction,
    EngravingSlotReduction, ShopRefreshPenalty, DeckPollution, EnergyCostIncrease, BlessingSlotReduction,
}

public enum MagicScentUnlockType { None = 0, ClearCount = 1, HeatReach = 2, Custom = 99 }

/// <summary>A scent that makes a run harder. Its lists hold one value for each level, from level 1 on.</summary>
public sealed class StaticMagicScentDO
{
    public long oid;
    public string? name;
    public string? description;
    public MagicScentEffectType effectType;
    public string? iconPath;
    public int displayOrder;
    public MagicScentUnlockType unlockType;
    public int unlockValue;
    public int maxLevel;
    public List<float>? effectValues;
    public List<int>? heatValues;
    public List<string>? levelDescriptions;
}
