namespace KelmoroScript.Model;

/// <summary>What a mark does when its slot is settled.</summary>
public enum NumberType
{
    Electro = 0,
    Burn = 1,
    Heal = 2,
    Lucky = 3,
    Blackened = 4,
    Iron = 5,
    Boom = 6,

    /// <summary>No type at all.</summary>
    Normal = 7,
}
