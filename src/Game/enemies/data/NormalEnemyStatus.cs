namespace KelmoroScript.Enemy.model;

/// <summary>The numbers of an enemy in a battle.</summary>
public class NormalEnemyStatus : EnemyBasicData
{
    // TODO: chains and fatigue come with the enemies.
}
