namespace Game;

/// <summary>双进位球</summary>
public sealed class ShiningEnergyBall() : ValueBall(raise: 2);
