namespace Game;

/// <summary>燃烧球</summary>
public sealed class MatchBall() : NumberTypeBall(NumberType.Burn);
