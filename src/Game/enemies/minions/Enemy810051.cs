namespace Game;

/// <summary>百足巡卒: strikes one slot.</summary>
public sealed class Enemy810051 : EnemyUniqueScriptBase;
