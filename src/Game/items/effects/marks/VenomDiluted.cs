namespace Game;

/// <summary>稀释毒液</summary>
public sealed class VenomDiluted() : VenomMark(harm: 10, BossEnemy830006.venomHarmlessOid);
