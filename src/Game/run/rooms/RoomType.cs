/*
 * Numbers the kinds of room; NORMAL is 0, so an unset value means NORMAL.
 */
namespace KelmoroScript.Model;

public enum RoomType
{
    NORMAL = 0,
    DUAL_CHALLENGE = 1,
    ELITE_CHALLENGE = 2,
    TRADE = 3,
    WORKSHOP = 4,
    SPRING = 5,
    LEGENDARY = 6,
    BOSS = 7,
    EVENT = 8,
}
