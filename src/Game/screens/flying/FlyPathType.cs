/*
 * Chooses how CalculateFlyPosition bends a flight between its two ends.
 */
namespace Game;

public enum FlyPathType
{
    Straight = 0,
    Parabola = 1,
    Bezier = 2,
}
