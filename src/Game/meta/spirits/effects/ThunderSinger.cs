namespace Game;

/// <summary>静电刺猬</summary>
public sealed class ThunderSinger() : HeraldSpirit(BuffType.THUNDER, first: 30, later: 8);
