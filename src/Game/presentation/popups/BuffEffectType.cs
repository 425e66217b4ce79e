/*
 * Gives each kind a fixed number, so a new entry need not shift the others.
 */
namespace Game;

/// <summary>Which value a popup reports.</summary>
public enum BuffEffectType
{
    None = 0,
    AttackPowerAddition = 1,
    AttackMultiplierAddition = 2,
    AttackMultiplierTempAddition = 3,
    CrystalAddition = 4,
    HealthAddition = 5,
    Other = 6,
}
