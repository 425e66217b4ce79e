/*
 * Tells MarkErosionEffect which dissolve settings to use and whether pictures stay enabled.
 */
namespace Game;

public enum MarkErosionVariant
{
    Selection = 0,
    Overload = 1,
    Destroy = 2,
}
