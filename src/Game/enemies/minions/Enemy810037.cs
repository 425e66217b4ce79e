namespace Game;

/// <summary>赶路蜗牛: strikes one slot.</summary>
public sealed class Enemy810037 : EnemyUniqueScriptBase;
