/*
 * Adds to the damage of BaseWeapon a push straight away from the blow, where BounceForce is the
 * distance and BounceDuration the time it takes.
 */
namespace WeaponDamage;

/// <summary>A blow at close range that knocks the enemy back.</summary>
public class BaseCloseWeapon : BaseWeapon
{
    private const string ImmovableEnemy = "820004";

    public float BounceForce = 5;
    public float BounceDuration = 0.2f;

    public void DoDamageWithKnockBack(SceneObject target, float weaponDamageRatio, Collider otherCollider)
    {
        DoDamage(target, weaponDamageRatio, 0);
        SceneObject enemy = otherCollider.Object;
        Vector3 away = enemy.Position - Object.Position;
        // The length check keeps Normalize from dividing by zero when both positions coincide.
        if (!enemy.Name.Contains(ImmovableEnemy) && away.Length() > 0.00001f)
            enemy.MoveTo(enemy.Position + Vector3.Normalize(away) * BounceForce, BounceDuration).WithEase(Ease.Linear);
    }
}
