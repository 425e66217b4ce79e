namespace Game;

/// <summary>The prices, stats and pictures of a piece of gear.</summary>
/// <param name="LevelCosts">The price of reaching each level, from level 1 on.</param>
/// <param name="LevelStats">The stat at each level, from level 0 on.</param>
public sealed record EquipmentStaticData(
    EquipmentType Type, float BaseStat, float LevelIncrease, IReadOnlyList<float> LevelStats, int UnlockCost, int CostItemOid,
    IReadOnlyList<int> LevelCosts)
{
    private const int HighestLevel = 15;
    private const int DefaultCost = 100;
    private const int IconTiers = 5;

    public string Label { get; private init; } = "";

    public int MaxLevel => LevelCosts.Count;

    public static EquipmentStaticData Read(EquipmentType type, TownRow block)
    {
        TownRow row = block["equipment"][$"{type}"];
        int maxLevel = Math.Clamp(row["maxLevel"].Integer ?? HighestLevel, 1, HighestLevel);
        int[] costs = [.. Enumerable.Repeat(DefaultCost, maxLevel)];
        foreach (TownRow price in row["levelCosts"].Elements)
        {
            if (price["level"].Integer is { } level and >= 1 && level <= maxLevel)
                costs[level - 1] = Math.Max(0, price["cost"].Integer ?? DefaultCost);
        }

        float baseStat = row["baseStat"].Number ?? 0;
        float increase = row["levelIncrease"].Number ?? 0;
        float?[] written = [.. row["levelStats"].Elements.Select(stat => stat.Number)];
        float[] stats =
            [0, .. Enumerable.Range(0, maxLevel).Select(step => written.ElementAtOrDefault(step) ?? baseStat + increase * step)];
        int costItem = row["costItemOid"].Integer ?? block["defaultCostItemOid"].Integer ?? Currencies.SecretGemOid;
        return new EquipmentStaticData(
            type, baseStat, increase, stats, Math.Max(0, row["unlockCost"].Integer ?? DefaultCost), costItem, costs)
        {
            Label = row["label"].Text ?? $"{type}",
        };
    }

    public float GetStatForLevel(int level) => LevelStats[Math.Clamp(level, 0, MaxLevel)];

    public int GetLevelCost(int level) => level < 1 ? 0 : LevelCosts[Math.Min(level, MaxLevel) - 1];

    /// <summary>What the upgrades up to a level have cost; level 1 comes with the unlock.</summary>
    public int SumCostsForLevels(int level) => LevelCosts.Take(level).Skip(1).Sum();

    public string GetIconKey(int level)
    {
        int tier = TierOf(level);
        // The five weapons follow each other; the pieces of armour are numbered set by set.
        return Type switch
        {
            EquipmentType.Weapon => $"icon_equipment_weapon_{100026 + tier}",
            EquipmentType.Helmet => Armour("helmet", 100001),
            EquipmentType.Chestplate => Armour("armor", 100002),
            EquipmentType.Gauntlets => Armour("glove", 100003),
            EquipmentType.Pants => Armour("greave", 100004),
            _ => Armour("shoe", 100005),
        };

        string Armour(string name, int firstOid) => $"icon_equipment_{name}_{firstOid + 5 * tier}";
    }

    /// <summary>The first level that shows the same picture.</summary>
    public int GetVisualTierStart(int level) => MaxLevel * TierOf(level) / IconTiers;

    private int TierOf(int level) => Math.Clamp((int)((float)level / MaxLevel * IconTiers), 0, IconTiers - 1);
}
