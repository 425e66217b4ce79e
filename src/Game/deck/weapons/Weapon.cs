/*
 * Groups a weapon's slots, skills and calculation order. The lists are handed out themselves, not
 * as copies, so whoever changes one changes the weapon; WeaponFactory and WeaponLoader fill them
 * that way.
 */
namespace Game;

/// <summary>What the player strikes with: slots for marks, and skills that join the calculation.</summary>
public sealed class Weapon(int id, string name, WeaponCalculationOrder order)
{
    public readonly int weaponId = id;
    public readonly string weaponName = name;
    public readonly WeaponCalculationOrder calculationOrder = order;
    public readonly List<WeaponSlot> slots = [];
    public readonly List<IWeaponSkill> skills = [];

    public void AddSlot(WeaponSlot slot) => slots.Add(slot);

    /// <summary>
    /// Goes by place in the list, not by the slot's own index, and gives null outside it.
    /// </summary>
    public WeaponSlot? GetSlot(int index) => slots.ElementAtOrDefault(index);

    public List<WeaponSlot> GetAllSlots() => slots;

    public void AddSkill(IWeaponSkill skill) => skills.Add(skill);

    public List<IWeaponSkill> GetSkills() => skills;
}
