namespace Game;

/// <summary>爆炸球</summary>
public sealed class DynamiteBall() : NumberTypeBall(NumberType.Boom);
