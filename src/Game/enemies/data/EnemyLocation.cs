namespace KelmoroScript.Enemy.model;

/// <summary>The land that an enemy lives in.</summary>
public enum EnemyLocation
{
    Shadow = 0,
    Lava = 1,
    Poison = 2,
    Spider = 3,
    Rock = 4,
}
