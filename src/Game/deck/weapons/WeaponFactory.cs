/*
 * Builds weapons without skills from an array of slot types, whose order becomes the order of the
 * slots; the starter weapon is one such call.
 */
namespace Game;

/// <summary>Weapons that are made in code rather than read from the content.</summary>
public static class WeaponFactory
{
    public static Weapon CreateStarterWeapon() =>
        CreateCustomWeapon(1, "初始武器", [WeaponSlotType.AttackPower, WeaponSlotType.AttackMultiplier, WeaponSlotType.ActionPoint]);

    public static Weapon CreateCustomWeapon(
        int weaponId, string weaponName, WeaponSlotType[] slotTypes, WeaponCalculationOrder order = WeaponCalculationOrder.Sequential)
    {
        var weapon = new Weapon(weaponId, weaponName, order);
        // Ids count from one and indexes from zero, so the second type gets id 2 and index 1.
        weapon.slots.AddRange(slotTypes.Select((type, index) => new WeaponSlot(index + 1, type, index)));
        return weapon;
    }
}
