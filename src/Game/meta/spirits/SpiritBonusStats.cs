/*
 * Carries the bonuses that a spirit adds to the player, and adds two sets field by field.
 */
namespace HourGlassSpace;

public readonly record struct SpiritBonusStats(float AttackBonus, float MaxHealthBonus, float DefenseBonus = 0)
{
    public static SpiritBonusStats operator +(SpiritBonusStats a, SpiritBonusStats b) =>
        new(a.AttackBonus + b.AttackBonus, a.MaxHealthBonus + b.MaxHealthBonus, a.DefenseBonus + b.DefenseBonus);
}
