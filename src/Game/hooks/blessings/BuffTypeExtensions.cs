/*
 * Translates a god into a folder name or an emblem address, and a blessing's rarity into an
 * item's. The methods are pure lookups, and each has a fallback for values it does not list.
 */
namespace BuffSystem;

/// <summary>
/// Emblem numbers can't be worked out from the enum: WAR is 2 in BuffType but has
/// icon_factions_4_1.
/// </summary>
public static class BuffTypeExtensions
{
    /// <summary>The name of the faction's folder.</summary>
    public static string GetPath(this BuffType faction) => faction switch
    {
        BuffType.DEFAULT => "",
        BuffType.THUNDER => "ThunderBuff",
        BuffType.WAR => "WarBuff",
        BuffType.HUNTER => "HunterBuff",
        BuffType.FIRE => "FireBuff",
        BuffType.NOURISH => "NourishBuff",
        BuffType.SPACE => "SpaceBuff",
        BuffType.CHAOS => "ChaosBuff",
        _ => faction.ToString(),
    };

    /// <summary>The address of the faction's emblem.</summary>
    public static string GetPhotoPath(this BuffType faction) => faction switch
    {
        BuffType.DEFAULT => "RANDOM",
        BuffType.THUNDER => "icon_factions_1_1",
        BuffType.HUNTER => "icon_factions_2_1",
        BuffType.NOURISH => "icon_factions_3_1",
        BuffType.WAR => "icon_factions_4_1",
        BuffType.FIRE => "icon_factions_5_1",
        BuffType.CHAOS => "icon_factions_6_1",
        BuffType.SPACE => "icon_factions_7_1",
        _ => faction.ToString(),
    };

    /// <summary>
    /// Common also catches every rarity that is not listed, so a new one needs its own line.
    /// </summary>
    public static ItemRarityEnum ConvertExplicit(this RogueBuffRarity rarity) => rarity switch
    {
        RogueBuffRarity.Rare => ItemRarityEnum.Rare,
        RogueBuffRarity.Epic => ItemRarityEnum.Epic,
        RogueBuffRarity.Legendary => ItemRarityEnum.Legendary,
        _ => ItemRarityEnum.Common,
    };
}
