namespace Game;

/// <summary>小石心</summary>
public sealed class SmallLifeOrb() : StoneHeart(points: 6);
