/*
 * Marks a weapon skill that WeaponManager.OnTurnStart calls on the current weapon.
 */
namespace Game;

public interface ITurnStartSkill : IWeaponSkill
{
    void OnTurnStart();
}
