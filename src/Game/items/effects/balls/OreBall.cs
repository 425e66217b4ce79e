namespace Game;

/// <summary>钢铁球</summary>
public sealed class OreBall() : NumberTypeBall(NumberType.Iron, picks: 1);
