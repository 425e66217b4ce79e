/*
 * Names the slot types, by which level configuration and slot effect are looked up.
 */
namespace Game;

public enum WeaponSlotType
{
    AttackPower = 0,
    AttackMultiplier = 1,
    ActionPoint = 2,
    Default = 3,
}
