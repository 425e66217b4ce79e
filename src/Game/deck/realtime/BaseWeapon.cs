/*
 * Runs a blow as a timed touch area. Enabling the object starts Live, which waits for Duration and
 * then calls doRecycle, while the sensor passes touching enemies to doAttack. Pooled objects
 * repeat this each time they are enabled.
 */
using System.Collections;
using Tags;

namespace WeaponDamage;

/// <summary>A blow that hurts the enemies it touches while it lasts, and then goes back to its pool.</summary>
public class BaseWeapon : Component
{
    /// <summary>Seconds.</summary>
    public float Duration;
    public EventSensorBase sensor = null!;
    public Queue<SceneObject>? pool;

    protected Action<Collider>? doAttack;

    public static bool IsEnemy(Collider other) => other.Object.Tag == EnemyTags.Enemy;

    /// <summary>
    /// With attackPower 10, a ratio of 1.5 and a constant of 2 the enemy takes 17; a target without
    /// a NormalEnemyController takes nothing.
    /// </summary>
    public static void DoDamage(SceneObject target, float weaponDamageRatio, float constDefaultRatio)
    {
        if (target.Get<NormalEnemyController>() is { } enemy)
            enemy.onDamage(PlayerStatusController.Instance.attackPower * weaponDamageRatio + constDefaultRatio).Forget();
    }

    public void SetPool(Queue<SceneObject>? queue) => pool = queue;

    public virtual void doRecycle()
    {
        if (pool is null)
        {
            Object.Destroy();
            return;
        }
        Object.Active = false;
        pool.Enqueue(Object);
    }

    protected override void OnCreated()
    {
        // The lambda reads doAttack at each contact, so it can be assigned after creation.
        sensor.SetEventAction(other => doAttack?.Invoke(other));
        sensor.SetFilter(IsEnemy);
    }

    protected override void OnEnabled() => StartRoutine(Live());

    private IEnumerator Live()
    {
        yield return Wait.Seconds(Duration);
        doRecycle();
    }
}
