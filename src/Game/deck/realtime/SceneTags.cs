namespace Tags;

// The tags by which the things that move in real time know each other.
public static class DungeonTags
{
    public const string DungeonGround = "DungeonGround";
    public const string MistNumber = "MistNumber";
    public const string RogueBuffItem = "RogueBuffItem";
}

public static class EnemyTags
{
    public const string Enemy = "Enemy";
    public const string EnemyBullet = "Bullet";
    public const string BossCave = "BossCave";
}

public static class PlayerTags
{
    public const string Player = "Player";
    public const string Weapon = "Weapon";
    public const string PlayerSensor = "PlayerSensor";
}
