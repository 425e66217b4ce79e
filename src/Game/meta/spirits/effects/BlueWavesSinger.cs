namespace Game;

/// <summary>水瓢蛙</summary>
public sealed class BlueWavesSinger() : HeraldSpirit(BuffType.NOURISH, first: 30, later: 8);
