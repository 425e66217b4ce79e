/*
 * Tells draw pile, discard pile and overload zone apart by fixed numbers.
 */
namespace Game;

public enum MarkZoneDisplayState
{
    DrawPile = 0,
    DiscardPile = 1,
    OverloadZone = 2,
}
