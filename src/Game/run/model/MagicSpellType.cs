/*
 * Tells kinds of spell apart by fixed numbers and pairs a kind with a power.
 */
namespace KelmoroScript.Model;

public enum MagicSpellType
{
    None = 0,
    TriElement = 1,
    Steam = 2,
    Storm = 3,
    FireThunder = 4,
    FireGuard = 5,
    WaterGuard = 6,
    ThunderGuard = 7,
}

public sealed record MagicBasePowerEntry(MagicSpellType Type, float Power);
