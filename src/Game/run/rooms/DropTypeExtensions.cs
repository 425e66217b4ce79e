/*
 * Groups BUFF and PRAYER_BUFF as blessings, which RandomRoomService looks for on cards.
 */
namespace KelmoroScript.Model;

public static class DropTypeExtensions
{
    public static bool IsBlessing(this DropType type) => type is DropType.BUFF or DropType.PRAYER_BUFF;
}
