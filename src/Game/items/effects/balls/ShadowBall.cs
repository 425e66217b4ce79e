namespace Game;

/// <summary>黑化球</summary>
public sealed class ShadowBall() : NumberTypeBall(NumberType.Blackened);
