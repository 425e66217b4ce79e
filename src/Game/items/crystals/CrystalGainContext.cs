namespace Game;

// TODO: its transaction comes with the bag.
/// <summary>Goes with a gain of crystals through all that has a say in it.</summary>
/// <param name="SourceBuffInstanceId">The blessing that gave them; 0 when none did.</param>
public readonly record struct CrystalGainContext(CrystalGainSourceKind SourceKind, long SourceBuffInstanceId = 0);
