namespace Game;

/// <summary>煤球仔: strikes one slot.</summary>
public sealed class Enemy810016 : EnemyUniqueScriptBase;
