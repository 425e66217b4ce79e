namespace Game;

/// <summary>黄转色球</summary>
public sealed class YellowSulfurBall() : ColorBall(ColorType.Yellow);
