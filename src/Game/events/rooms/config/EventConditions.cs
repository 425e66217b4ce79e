/*
 * Holds the condition types as constant strings, so that code can use them in switch cases and
 * patterns. The values, not the constant names, are what gets compared with text: changing one
 * means that text written with the old value no longer matches.
 */
namespace Game;

/// <summary>The types of <see cref="EventUnlockData"/>.</summary>
public static class EventConditions
{
    public const string AnyOf = "ANY_OF";
    public const string AttackGte = "ATTACK_GTE";
    public const string CrystalGte = "CRYSTAL_GTE";
    public const string MarkCount = "MARK_COUNT";
    public const string MarkValueCount = "MARK_VALUE_COUNT";
    public const string MarkColorCount = "MARK_COLOR_COUNT";
    public const string MarkNumberType = "MARK_NUMBER_TYPE";
    public const string MarkEffect = "MARK_EFFECT";
    public const string BuffFamilyCount = "BUFF_FAMILY_COUNT";
    public const string BuffFamilyDistinct = "BUFF_FAMILY_DISTINCT";
    public const string BuffFamilySame = "BUFF_FAMILY_SAME";
    public const string TaggedBuffCount = "TAGGED_BUFF_COUNT";
    public const string ZoneEliteKills = "ZONE_ELITE_KILLS";
    public const string ZoneEnforcedKills = "ZONE_ENFORCED_KILLS";
}
