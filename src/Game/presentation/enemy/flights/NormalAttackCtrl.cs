using System.Collections;

namespace Game;

/// <summary>Fires a burst of projectiles from its object down at a weapon slot.</summary>
public sealed class NormalAttackCtrl : Component
{
    public float attackDuration = 0.75f;
    public float shootInterval = 0.12f;

    /// <summary>The addresses of the projectiles that it can fire.</summary>
    public string[] attackPrefabs = [NormalAttackProjectileCtrl.Spark, NormalAttackProjectileCtrl.Mud];
    public int attackPrefabIndex;

    public IEnumerator ContinuousShooting()
    {
        float lastShot = float.NegativeInfinity;
        for (float elapsed = 0; elapsed < attackDuration; elapsed += Time.Delta)
        {
            if (elapsed - lastShot >= shootInterval)
            {
                lastShot = elapsed;
                ShootForward();
            }
            yield return null;
        }
    }

    public void ShootForward() => Fire(Object);

    /// <summary>Fires one projectile that belongs to nobody at a point in the world.</summary>
    public void ShootAtTarget(Vector3 targetPosition)
    {
        if (Fire(null) is not { } shot)
            return;
        Vector3 way = targetPosition - Object.Position;
        shot.Position = Object.Position;
        // At rest a projectile looks down.
        shot.Rotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + 90;
    }

    protected override void OnDisabled() => Object.Clear();

    private SceneObject? Fire(SceneObject? parent)
    {
        if (attackPrefabs.ElementAtOrDefault(attackPrefabIndex) is { } address)
            return Templates.Create(address, parent);
        Log.Error($"[NormalAttackCtrl] There is no projectile {attackPrefabIndex}");
        return null;
    }
}
