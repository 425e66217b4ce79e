namespace Game;

/// <summary>A piece of gear as it was when it was asked for.</summary>
public readonly record struct EquipmentStatus(EquipmentStaticData StaticData, bool IsUnlocked, int Level)
{
    public EquipmentType Type => StaticData.Type;

    /// <summary>What a run gets from it.</summary>
    public float StatValue => IsUnlocked ? StaticData.GetStatForLevel(Level) : 0;

    public bool CanUpgrade => IsUnlocked && Level < StaticData.MaxLevel;

    public bool IsAtMaximum => IsUnlocked && !CanUpgrade;

    /// <summary>The price of unlocking it or of its next level; 0 at the last.</summary>
    public int NextCost => !IsUnlocked ? StaticData.UnlockCost : CanUpgrade ? StaticData.GetLevelCost(Level + 1) : 0;

    /// <summary>All that has been paid for it, which a reset gives back.</summary>
    public int Refund => (IsUnlocked ? StaticData.UnlockCost : 0) + StaticData.SumCostsForLevels(Level);

    public int CostItemOid => StaticData.CostItemOid;

    public string IconKey => StaticData.GetIconKey(Level);

    public int VisualTierStartLevel => StaticData.GetVisualTierStart(Level);

    public float BaseStat => StaticData.BaseStat;

    public float LevelIncrease => StaticData.LevelIncrease;
}
