namespace Game;

/// <summary>加一碗饭</summary>
public sealed class NectarSiphon() : GrowthPrayer(growth: 15, healedShare: 0.3f);
