namespace Game;

/// <summary>恢复球</summary>
public sealed class MoisturizingBall() : NumberTypeBall(NumberType.Heal);
