/*
 * Marks a weapon skill that is told of a slot and its mark.
 */
namespace Game;

public interface IMarkEquipSkill : IWeaponSkill
{
    void OnMarkEquipped(WeaponSlot slot, MistNumber mark);
}
