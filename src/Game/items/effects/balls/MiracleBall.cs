namespace Game;

/// <summary>幸运球</summary>
public sealed class MiracleBall() : NumberTypeBall(NumberType.Lucky);
