namespace Game;

/// <summary>铁皮小卒</summary>
public sealed class WarBannerPilgrim() : HeraldSpirit(BuffType.WAR, first: 15, later: 4);
