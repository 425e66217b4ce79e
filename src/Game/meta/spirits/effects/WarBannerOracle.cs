namespace Game;

/// <summary>旧军鼓</summary>
public sealed class WarBannerOracle() : PatronSpirit(BuffType.WAR, sigilOid: 210023);
