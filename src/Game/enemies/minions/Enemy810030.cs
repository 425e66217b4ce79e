namespace Game;

/// <summary>火钳蟹: strikes one slot.</summary>
public sealed class Enemy810030 : EnemyUniqueScriptBase;
