namespace Game;

/// <summary>漏雨伞</summary>
public sealed class ForestTongueEnvoy() : HeraldSpirit(BuffType.NOURISH, first: 60, later: 16);
