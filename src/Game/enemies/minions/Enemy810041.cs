namespace Game;

/// <summary>泥鳗: strikes one slot.</summary>
public sealed class Enemy810041 : EnemyUniqueScriptBase;
