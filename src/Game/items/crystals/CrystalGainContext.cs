namespace Game;

// TODO: its transaction and the blessing that caused it come with the bag.
/// <summary>Goes with a gain of crystals through all that has a say in it.</summary>
public sealed record CrystalGainContext(CrystalGainSourceKind SourceKind);
