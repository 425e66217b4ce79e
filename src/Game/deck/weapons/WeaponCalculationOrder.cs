namespace Game;

/// <summary>How a weapon's slots are walked in an attack.</summary>
public enum WeaponCalculationOrder
{
    Sequential = 0,
    Random = 1,
}
