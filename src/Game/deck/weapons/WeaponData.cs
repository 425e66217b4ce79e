/*
 * Carries weapons as read from JSON until WeaponLoader converts them; lists may be missing and
 * then count as empty.
 */
namespace Game;

/// <summary>A weapon as the content tells it.</summary>
public sealed class WeaponData
{
    public int weaponId;
    public string weaponName = "";
    /// <summary>
    /// Has to match a WeaponCalculationOrder member exactly, case included; anything else, null
    /// too, is read as Sequential.
    /// </summary>
    public string? calculationOrder;
    public List<WeaponSlotData>? slots;
    public List<string>? skillIds;
}

public sealed class WeaponSlotData
{
    public int slotId;
    public string? slotType;
    public int slotIndex;
}

public sealed class WeaponDataCollection
{
    public List<WeaponData>? weapons;
}
