namespace Game;

/// <summary>火尾蜥: strikes one slot.</summary>
public sealed class Enemy810024 : EnemyUniqueScriptBase;
