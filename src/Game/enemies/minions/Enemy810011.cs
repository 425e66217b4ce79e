namespace Game;

/// <summary>刨影獾: strikes one slot.</summary>
public sealed class Enemy810011 : EnemyUniqueScriptBase;
