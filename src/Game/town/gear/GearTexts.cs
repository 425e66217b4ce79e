/*
 * Turns gear values into the texts that the player reads. StatLine and FormatCurrentEffect both
 * end in Number, which decides by type whether a value stands alone or is first combined with the
 * warrior's own stats. Nothing is stored, so a text is only as fresh as the status and warrior
 * passed in.
 */
namespace Game;

/// <summary>What a piece of gear says of itself. Weapon, chestplate and gauntlets name the whole number with which a run starts.</summary>
public static class GearTexts
{
    private const string CurrentEffectValueColor = "#B45309";
    private const int StatsPerWarriorLevel = 2;

    /// <summary>The present value and, below the last level, the next one.</summary>
    public static string StatLine(EquipmentStatus piece, UserStatusData warrior)
    {
        string now = FormatActualStat(piece.Type, piece.StatValue, warrior);
        // Returning here keeps GetStatForLevel from being asked for a level beyond the last.
        if (piece.IsAtMaximum)
            return $"当前: {now}";
        string next = FormatActualStat(piece.Type, piece.StaticData.GetStatForLevel(piece.Level + 1), warrior);
        return $"{(piece.IsUnlocked ? "当前: " : "解锁: ")}{now} → {next}";
    }

    /// <summary>
    /// The sign belongs to this form only; FormatCurrentEffect calls Number directly and shows
    /// none.
    /// </summary>
    public static string FormatActualStat(EquipmentType type, float value, UserStatusData warrior) =>
        type switch { EquipmentType.Gauntlets => "×", EquipmentType.Shoes => "+", _ => "" } + Number(type, value, warrior);

    public static string FormatCurrentEffect(EquipmentType type, float value, UserStatusData warrior)
    {
        string effect = type switch
        {
            EquipmentType.Weapon => "初始攻击力为",
            EquipmentType.Chestplate => "初始生命值为",
            EquipmentType.Pants => "初始水晶数量为",
            EquipmentType.Gauntlets => "初始攻击倍率为",
            EquipmentType.Helmet => "房间通关后回复生命值",
            EquipmentType.Shoes => "获得稀有及以上祝福的概率提高",
            _ => "",
        };
        return effect == "" ? "" : $"{effect}<color={CurrentEffectValueColor}>{Number(type, value, warrior)}</color>";
    }

    /// <summary>
    /// A weapon value of 2 for a warrior with attackPower 4 at level 1 gives 4 + 2 * 1 + 2 = 8.
    /// Gauntlets scale instead: a multiplier of 1.5 and a value of 0.2 give 1.8. Shoes round halves
    /// to the even number, so 0.125 becomes 12%.
    /// </summary>
    private static string Number(EquipmentType type, float value, UserStatusData warrior) => type switch
    {
        EquipmentType.Weapon => $"{warrior.attackPower + StatsPerWarriorLevel * warrior.level + value:0.##}",
        EquipmentType.Chestplate => $"{warrior.maxHealthPoints + StatsPerWarriorLevel * warrior.level + value:0.##}",
        EquipmentType.Gauntlets => $"{warrior.attackMultiplier * (1 + value):0.##}",
        EquipmentType.Shoes => $"{MathF.Round(value * 100, MidpointRounding.ToEven)}%",
        _ => $"{value:0.##}",
    };
}
