namespace Game;

/// <summary>An entry of the spirits' collection as plain data, which can be written down and read back.</summary>
public sealed record SpiritCollecEntryData(
    long oid, string name, SpiritRarity rarity, string defaultEffect, string currentExtraEffect, List<SpiritExtraEffectDO> extraEffects,
    string iconPath, bool isUnlocked, int level, int maxLevel, DateTime? unlockedAt);
