/*
 * Lists the sides in numeric order, which settles ties in PopupRoom.
 */
namespace Game;

public enum PopupPlacementDirection
{
    Above = 0,
    Below = 1,
    Right = 2,
    Left = 3,
}
