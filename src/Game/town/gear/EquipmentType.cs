namespace Game;

/// <summary>The six pieces of gear. The save and the town's table know them by these names.</summary>
public enum EquipmentType
{
    /// <summary>Attack power.</summary>
    Weapon = 0,

    /// <summary>Maximum health.</summary>
    Chestplate = 1,

    /// <summary>Crystals at the start of a run.</summary>
    Pants = 2,

    /// <summary>Attack multiplier.</summary>
    Gauntlets = 3,

    /// <summary>Healing after each room.</summary>
    Helmet = 4,

    /// <summary>The chance of rarer blessings.</summary>
    Shoes = 5,
}
