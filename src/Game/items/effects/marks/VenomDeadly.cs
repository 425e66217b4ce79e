namespace Game;

/// <summary>致命毒液</summary>
public sealed class VenomDeadly() : VenomMark(harm: 10, BossEnemy830006.venomDilutedOid);
