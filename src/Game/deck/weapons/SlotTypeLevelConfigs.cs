namespace Game;

/// <summary>The levels of one type of slot, from the first on.</summary>
public sealed class SlotTypeLevelConfigs(WeaponSlotType slotType, List<SlotLevelConfig> levelConfigs)
{
    public readonly WeaponSlotType slotType = slotType;
    public readonly List<SlotLevelConfig> levelConfigs = levelConfigs;

    public int MaxLevel => levelConfigs.Count;

    /// <summary>A level outside the table counts as its nearest end.</summary>
    public float GetBonusForLevel(int level) => MaxLevel == 0 ? 0 : levelConfigs[Math.Clamp(level, 1, MaxLevel) - 1].bonusValue;

    public SlotLevelConfig? GetConfig(int level) => levelConfigs.ElementAtOrDefault(level - 1);
}
