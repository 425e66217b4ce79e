namespace Game;

/// <summary>石心</summary>
public sealed class MaxHealthOrb() : StoneHeart(points: 15);
