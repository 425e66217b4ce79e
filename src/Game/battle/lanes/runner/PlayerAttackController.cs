using System.Collections;
using WeaponDamage;

namespace Game;

/// <summary>Shoots at the enemies that its sensor reports. There is no cool-down: the sensor's own beat is the rate of fire.</summary>
public sealed class PlayerAttackController : GameManagerBase<PlayerAttackController>
{
    private const float WindUpSeconds = 0.18f;

    public readonly EventTriggerPool<float> triggerAttackPool = new();
    public Template RangeBullet = null!;
    public EventSensorBase rangeAttackSensor = null!;
    public float rangeAttackTimer;

    /// <summary>Holds the projectiles; those that are switched off wait for their next flight.</summary>
    private SceneObject? poolableManager;

    public static float calculateAttackCoolDown() => 0;

    public void DoRangeAttack(Collider target)
    {
        if (rangeAttackTimer > 0)
            return;
        rangeAttackTimer = calculateAttackCoolDown();
        SceneObject bullet = TakeBullet();
        bullet.Position = Object.Position + Vector3.UnitY;
        bullet.Get<RangeAttackWeapon>()!.Target = target.Object;
        bullet.Active = true;
    }

    /// <summary>Copies that are switched off; each comes back to the queue when its blow is over.</summary>
    public Queue<SceneObject> InitializePool(Template weapon, int count, bool isClose)
    {
        Queue<SceneObject> pool = [];
        for (int i = 0; i < count; i++)
            pool.Enqueue(Adopt(weapon.Create(isClose ? Object : null), pool));
        return pool;
    }

    /// <summary>The last copy stays in the queue, as the pattern for more.</summary>
    public SceneObject GetPooledObject(Queue<SceneObject> pool) =>
        pool.Count > 1 ? pool.Dequeue() : Adopt(pool.Peek().Copy(pool.Peek().Parent), pool);

    public void SetupWeaponAttack(SceneObject weapon)
    {
        weapon.Position = Object.Position;
        weapon.Active = true;
    }

    public IEnumerator WaitAndSetupWeaponAttack(SceneObject weapon)
    {
        yield return Wait.Seconds(WindUpSeconds);
        SetupWeaponAttack(weapon);
        triggerAttackPool.InvokeTriggers(1).Forget();
    }

    protected override void OnStart()
    {
        rangeAttackSensor.SetFilter(BaseWeapon.IsEnemy);
        rangeAttackSensor.SetEventAction(DoRangeAttack);
    }

    protected override void OnStep() => rangeAttackTimer = MathF.Max(0, rangeAttackTimer - Time.Delta);

    private SceneObject TakeBullet()
    {
        if (poolableManager == null)
            poolableManager = new SceneObject(GameManager.ProjectilePoolName);
        return poolableManager.Children.FirstOrDefault(bullet => !bullet.Active) is { } idle ? idle : RangeBullet.Create(poolableManager);
    }

    private SceneObject Adopt(SceneObject weapon, Queue<SceneObject> pool)
    {
        weapon.Active = false;
        weapon.Position = Object.Position;
        weapon.Get<BaseWeapon>()!.SetPool(pool);
        return weapon;
    }
}
