/*
 * Builds an enemy for the road and watches for its end. As a sensor it answers the player's touch
 * with one attack, and in each step it checks whether its status says killed, then plays the
 * effects and destroys itself. Touching the player does not remove it here; EnemyManager adds the
 * optimizer that clears it once it has left the view.
 */
using Tags;

namespace Game;

/// <summary>An enemy that stands in the way: shot down before the runner gets there, or run into.</summary>
public sealed class RoadEnemy : EventSensorBase
{
    public const string Address = "RunningEnemySlot";

    private const float Scale = 0.5f;

    private NormalEnemyStatus status = null!;

    protected override void OnCreated()
    {
        status = Object.Get<NormalEnemyStatus>()!;
        CurrentMode = SensorMode.OnTriggerEnterOnce;
        SetFilter(other => other.Object.Tag == PlayerTags.Player);
        SetEventAction(_ => PlayerOnAttackController.Instance.OnAttack(status.attackPower, [EnemyTags.Enemy]).Forget());
    }

    protected override void OnStep()
    {
        // The sensor base has a step of its own, which has to run as well.
        base.OnStep();
        if (!status.IsKilled)
            return;
        AudioManager.PlaySfx("SFX_Monster_Death");
        ParticleEffect.PlayOnce(EffectPresets.Get("puff"), Object.Position).Order = LaneOrder.Effects;
        Object.Destroy();
    }

    [Template(Address)]
    private static void Build(SceneObject root)
    {
        root.Tag = EnemyTags.Enemy;
        int oid = GameGenerateManager.PickEnemyOid(EnemyCategory.Minion);
        NormalEnemyStatus status = root.Add<NormalEnemyStatus>();
        // The same oid picks the data here and the picture below, so the two match.
        status.Apply(EnemyDataLoader.GetEnemyData(oid)!);
        root.Add<NormalEnemyController>();
        root.Add<CircleCollider>().Radius = 0.9f;
        SceneObject figure = root.At("Figure", 0, -1);
        figure.LocalScale = new Vector2(Scale);
        root.At("Health", 0, -1.4f).Add<HealthCount>(count =>
        {
            count.status = status;
            count.figure = figure.Show(Sprites.Get($"figure/{oid}"), LaneOrder.Figures);
        });
        // Added after the status, which OnCreated takes from this object.
        root.Add<RoadEnemy>();
    }
}
