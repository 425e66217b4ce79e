/*
 * Marks a weapon skill that can act on the damage through its context.
 */
namespace Game;

public interface IDamagePhaseSkill : IWeaponSkill
{
    void OnDamageCalculation(DamageContext context);
}
