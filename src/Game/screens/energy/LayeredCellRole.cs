/*
 * Names what a cell of the energy bar shows, with Hidden as the enum's default value.
 */
namespace Game;

public enum LayeredCellRole
{
    Hidden = 0,
    Green = 1,
    Blue = 2,
    Red = 3,
}
