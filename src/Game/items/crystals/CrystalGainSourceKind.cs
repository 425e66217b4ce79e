/*
 * Labels the origin of a gain, which travels in its CrystalGainContext.
 */
namespace Game;

/// <summary>Where gained crystals come from.</summary>
public enum CrystalGainSourceKind
{
    Unknown = 0,
    Enemy = 1,
    RoomReward = 2,
    Buff = 3,
    Tag = 4,
    Spirit = 5,
    /// <summary>
    /// CrystalGainPresenter uses this only when the mark is null; otherwise the gain counts as
    /// Bottle or World.
    /// </summary>
    MistNumber = 6,
    World = 7,
    Ui = 8,
    Bottle = 9,
    Item = 10,
    Refund = 11,
    Restore = 12,
    Lost = 13,
}
