namespace Game;

/// <summary>打更枭: strikes one slot.</summary>
public sealed class Enemy810006 : EnemyUniqueScriptBase;
