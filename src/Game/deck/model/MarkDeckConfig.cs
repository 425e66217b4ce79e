/*
 * Plain numbers with their defaults, which a caller may change per copy.
 */
namespace KelmoroScript.DeckSystem;

/// <summary>The limits of a deck.</summary>
public sealed class MarkDeckConfig
{
    public int HandSize = 5;
    public int MaxEquipPerRound = 3;
    public int MinEquipPerRound;
    public int WeaponSlotCount = 3;
    public int DefaultRefreshCount = 3;

    public static MarkDeckConfig CreateDefault() => new();

    /// <summary>
    /// A shallow copy is enough, as the fields are all integers.
    /// </summary>
    public MarkDeckConfig Clone() => (MarkDeckConfig)MemberwiseClone();
}
