namespace Game;

/// <summary>红转色球</summary>
public sealed class RedSaltBall() : ColorBall(ColorType.Red);
