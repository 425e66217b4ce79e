/*
 * Holds the same two values as BatBulletSO, as an unrelated type.
 */
namespace Game;

public class BossBulletSO : BaseSO
{
    public float speed;
    public int damage;
}
