namespace Game;

/// <summary>独臂铁匠: strikes one slot.</summary>
public sealed class ElitEnemy820012 : EnemyUniqueScriptBase;
