namespace Game;

/// <summary>重口毒卵: leaves a deadly venom.</summary>
public sealed class Enemy810047() : VenomEggEnemy("亡语：致命毒液", Venom.DeadlyOid, 1, "致命的毒液");
