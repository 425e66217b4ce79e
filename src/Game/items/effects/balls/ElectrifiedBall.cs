namespace Game;

/// <summary>电磁球</summary>
public sealed class ElectrifiedBall() : NumberTypeBall(NumberType.Electro);
