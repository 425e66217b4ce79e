namespace Game;

/// <summary>Goes with a gain of crystals through all that has a say in it.</summary>
/// <param name="SourceBuffInstanceId">The blessing that gave them; 0 when none did.</param>
/// <param name="TransactionId">Tells one gain from another; 0 until the bag has given it one.</param>
public readonly record struct CrystalGainContext(CrystalGainSourceKind SourceKind, long SourceBuffInstanceId = 0, long TransactionId = 0);
