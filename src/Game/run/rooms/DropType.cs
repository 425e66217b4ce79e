namespace KelmoroScript.Model;

/// <summary>What a room pays out.</summary>
public enum DropType
{
    BUFF = 0,
    PRAYER_BUFF = 1,
    GOLD = 2,
    CRYSTAL = 3,
    MARK_ADJUST = 4,
    HEAL = 5,
    MATERIAL = 6,
    TRADE = 7,
    EVENT = 8,
}
