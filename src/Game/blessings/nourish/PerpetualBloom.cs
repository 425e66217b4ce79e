namespace Game;

/// <summary>睡到自然醒</summary>
public sealed class PerpetualBloom() : GrowthPrayer(growth: 40, healedShare: 1);
