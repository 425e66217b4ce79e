/*
 * Marks a weapon skill that WeaponManager.OnTurnEnd calls on the current weapon.
 */
namespace Game;

public interface ITurnEndSkill : IWeaponSkill
{
    void OnTurnEnd();
}
