/*
 * Carries the base numbers of a character as data that does not change once built. The outer
 * object receives its attributes at initialization, and the nested one takes all its numbers in
 * the constructor and returns them through getters. Nothing is checked or clamped, so zero and
 * negative values come out as they went in. GetBasicAttribute gives null when no attributes were
 * set.
 */
namespace KelmoroScript.Model;

/// <summary>The basic attributes of a character.</summary>
public sealed class AppBaseConfig
{
    public BasicAttribute? basicAttribute { get; init; }

    public BasicAttribute? GetBasicAttribute() => basicAttribute;

    public sealed class BasicAttribute
    {
        private readonly float moveSpeed;
        private readonly float attackPower;
        private readonly float attackMultiplier;
        private readonly float attackSpeed;
        private readonly float maxHealthPoints;
        private readonly float defense;

        /// <summary>
        /// The parameters share their names with the fields, so each assignment needs "this" to
        /// reach the field.
        /// </summary>
        public BasicAttribute(
            float moveSpeed, float attackPower, float attackMultiplier, float attackSpeed, float maxHealthPoints, float defense)
        {
            this.moveSpeed = moveSpeed;
            this.attackPower = attackPower;
            this.attackMultiplier = attackMultiplier;
            this.attackSpeed = attackSpeed;
            this.maxHealthPoints = maxHealthPoints;
            this.defense = defense;
        }

        public float GetMoveSpeed() => moveSpeed;

        public float GetAttackPower() => attackPower;

        public float GetAttackMultiplier() => attackMultiplier;

        public float GetAttackSpeed() => attackSpeed;

        public float GetMaxHealthPoints() => maxHealthPoints;

        public float GetDefense() => defense;
    }
}
