namespace Game;

/// <summary>军费报销</summary>
public sealed class EconomicWarfare() : OrbRebateBlessing(crystals: 50);
