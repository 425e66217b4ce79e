namespace Game;

/// <summary>花球找零</summary>
public sealed class FriendlyMart() : OrbRebateBlessing(crystals: 30);
