namespace Game;

/// <summary>The numbers of an enemy.</summary>
public class EnemyBasicData : Component
{
    // TODO: hit points, attack and armour with their rules come with the enemies.
    public int oid;
    public float maxHealthPoint = 30;
    public int currentArmor;
    public ColorType enemyColor;
}
