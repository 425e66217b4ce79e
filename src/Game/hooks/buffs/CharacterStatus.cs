/*
 * Numbers the player values that a Property bonus can name.
 */
namespace PlayerFramework;

public enum CharacterStatus
{
    AttackPower = 0,
    AttackMultiplier = 1,
    MaxHealthPoints = 2,
    Defense = 3,
    ArmorBreak = 4,
}
