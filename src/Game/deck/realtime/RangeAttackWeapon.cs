/*
 * Flies a projectile at its Target and ends it on a hit or after LongestFlight seconds. Enabling
 * arms the collider and starts the timer, and OnStep turns and moves the object each frame. The
 * sensor calls Hit, which deals the damage, disarms the collider, plays the effects and sets a
 * shorter timer. Target has to be set before the first step, since a step without one destroys the
 * object.
 */
namespace WeaponDamage;

/// <summary>A projectile that homes in on its target and hurts the first enemy it touches.</summary>
public class RangeAttackWeapon : Component
{
    private const float LongestFlight = 20;

    public float speed = 15;
    public bool useFirePointRotation;

    /// <summary>Degrees by which the hit effect is turned; with 0 it faces the point of contact.</summary>
    public float rotationOffset;
    public ParticleEffect? hitPS;
    public ParticleEffect? projectilePS;
    public SceneObject? flash;
    public SceneObject? lightSourse;
    public Collider col = null!;

    /// <summary>Effects that stop on impact, but leave their particles.</summary>
    public List<ParticleEffect> Detached = [];

    /// <summary>The projectile is switched off for reuse instead of being destroyed.</summary>
    public bool notDestroy;

    public SceneObject? Target { get; set; }

    public void DisableTimer(float seconds) => Tween.After(seconds, () => Object.Active = false).BoundTo(this);

    protected override void OnCreated()
    {
        EventSensorBase sensor = col.Object.GetOrAdd<EventSensorBase>();
        sensor.SetFilter(BaseWeapon.IsEnemy);
        sensor.SetEventAction(Hit);
    }

    protected override void OnEnabled()
    {
        if (flash != null)
            flash.SetParent(null);
        Arm(true);
        EndAfter(LongestFlight);
    }

    protected override void OnStep()
    {
        if (Target == null)
        {
            Object.Destroy();
            return;
        }
        Vector2 way = Target.Position2 - Object.Position2;
        if (way == Vector2.Zero)
            return;
        Object.Rotation = Degrees(way);
        // The step is capped at the distance left, so it can't overshoot: speed 15 over 0.02
        // seconds gives 0.3, but only 0.1 when 0.1 remains.
        Object.Position2 += Vector2.Normalize(way) * MathF.Min(speed * Time.Delta, way.Length());
    }

    private void Hit(Collider other)
    {
        // Hit disarms the collider, so a second contact reported afterwards deals no damage.
        if (!col.Enabled)
            return;
        BaseWeapon.DoDamage(other.Object, PlayerStatusController.Instance.attackMultiplier, 0);
        Arm(false);
        if (projectilePS != null)
            projectilePS.Stop(clear: true);
        Detached.ForEach(effect => effect.Stop(clear: false));
        if (hitPS != null)
        {
            Vector2 contact = other.ClosestPoint(Object.Position2);
            hitPS.Object.Position2 = contact;
            // useFirePointRotation comes first and turns the effect back against the flight; a
            // projectile at 30 degrees gives 210.
            hitPS.Object.Rotation = useFirePointRotation
                ? Object.Rotation + 180
                : rotationOffset != 0 ? rotationOffset : Degrees(contact - Object.Position2);
            hitPS.Play();
        }
        EndAfter(hitPS != null ? hitPS.Preset.Duration : 1);
    }

    private void Arm(bool armed)
    {
        col.Enabled = armed;
        if (lightSourse != null)
            lightSourse.Active = armed;
    }

    private void EndAfter(float seconds)
    {
        // Drops the pending timer first, so that after a hit the flight limit can't fire as well.
        Tween.KillAll(this);
        if (notDestroy)
            DisableTimer(seconds);
        else
            Tween.After(seconds, Object.Destroy).BoundTo(this);
    }

    private static float Degrees(Vector2 direction) => float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X));
}
