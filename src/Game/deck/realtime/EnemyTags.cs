/*
 * Names the enemy-side tags; BaseWeapon.IsEnemy compares against Enemy to filter contacts.
 */
namespace Tags;

public static class EnemyTags
{
    public const string Enemy = "Enemy";
    public const string EnemyBullet = "Bullet";
    public const string BossCave = "BossCave";
}
