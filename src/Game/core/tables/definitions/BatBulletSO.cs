/*
 * Adds a speed and a damage to the common definition fields.
 */
namespace Game;

public class BatBulletSO : BaseSO
{
    public float speed;
    public int damage;
}
