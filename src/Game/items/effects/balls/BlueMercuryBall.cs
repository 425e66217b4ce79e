namespace Game;

/// <summary>蓝转色球</summary>
public sealed class BlueMercuryBall() : ColorBall(ColorType.Blue);
