namespace Game;

/// <summary>进位球</summary>
public sealed class EnergyBall() : ValueBall(raise: 1);
