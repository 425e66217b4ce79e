namespace Game;

/// <summary>致命毒液</summary>
public sealed class VenomDeadly() : Venom(harm: 10, BossEnemy830006.venomDilutedOid);
