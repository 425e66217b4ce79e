/*
 * Sorts what an enemy aims at a slot; None, the default of a new SlotAttackInfo, makes its
 * HasAttack false.
 */
namespace Game;

public enum SlotAttackType
{
    None = 0,
    Damage = 1,
    Debuff = 2,
}
