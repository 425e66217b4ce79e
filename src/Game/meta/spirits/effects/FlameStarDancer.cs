namespace Game;

/// <summary>炉边猫</summary>
public sealed class FlameStarDancer() : HeraldSpirit(BuffType.FIRE, first: 30, later: 8);
