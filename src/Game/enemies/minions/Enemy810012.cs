namespace Game;

/// <summary>稻草看守: strikes one slot.</summary>
public sealed class Enemy810012 : EnemyUniqueScriptBase;
