/*
 * Checks weapons that strike in real time through colliders: a sensor that reports contacts, a
 * close-range blow and a homing projectile. Arm builds a player and an enemy with 100 hit points,
 * and AddSensor gives an object a collider and a sensor on it. The tests then step the game and
 * read hit points, positions and whether the weapon was put away.
 */
using WeaponDamage;
using static Game.EventSensorBase;

namespace Game.Tests.Deck;

public sealed class RealTimeWeaponTests
{
    /// <summary>
    /// The enemy is in reach at 0.9 and 0, out at 1.1, and in again at 0. That makes two visits,
    /// one first visit, and three stops at which the staying mode reports.
    /// </summary>
    [Theory]
    [InlineData(SensorMode.OnTriggerEnter, 2)]
    [InlineData(SensorMode.OnTriggerEnterOnce, 1)]
    [InlineData(SensorMode.OnTriggerStay, 3)]
    public void A_sensor_reports_each_visit_the_first_or_all_the_while(SensorMode mode, int expected)
    {
        using var game = new TestGame();
        int reports = 0;
        EventSensorBase sensor = AddSensor(new SceneObject());
        sensor.CurrentMode = mode;
        sensor.stayCheckInterval = 0.16f;
        sensor.SetFilter(BaseWeapon.IsEnemy);
        sensor.SetEventAction(_ => reports++);
        // Has a collider but no enemy tag, so the filter must keep it from being counted.
        new SceneObject("Bystander").Add<CircleCollider>();
        SceneObject enemy = new SceneObject { Tag = Tags.EnemyTags.Enemy }.Add<CircleCollider>().Object;

        foreach (float x in (float[])[5, 0.9f, 0, 1.1f, 0, 5])
        {
            enemy.Position2 = new Vector2(x, 0);
            game.Step(11);
        }

        Assert.Equal(expected, reports);
    }

    /// <summary>
    /// The first enemy is pushed from 0.5 to 5.5, while the second takes the same damage and stays
    /// where it is.
    /// </summary>
    [Theory]
    [InlineData("810001", 5.5f)]
    [InlineData("820004", 0.5f)]
    public void A_blow_hurts_knocks_back_and_returns_to_its_pool(string enemyName, float endsAt)
    {
        using var game = new TestGame();
        NormalEnemyController enemy = Arm(enemyName, x: 0.5f);
        Queue<SceneObject> pool = [];
        var blow = new SceneObject();
        blow.Add<Slash>(slash =>
        {
            slash.sensor = AddSensor(blow);
            slash.Duration = 0.5f;
            slash.pool = pool;
        });

        game.Until(() => pool.Count > 0, seconds: 0.6f);

        // The factor of 2 comes from Slash; the player's multiplier of 3 plays no part. 100 - 10 ×
        // 2 = 80 also shows that one blow hits only once.
        Assert.Equal((100 - 10 * 2, endsAt, false), (enemy.BasicData.healthPoint, enemy.Object.Position.X, blow.Active));
    }

    [Fact]
    public void A_projectile_finds_its_target_hurts_once_and_can_be_shot_again()
    {
        using var game = new TestGame();
        NormalEnemyController enemy = Arm("810001", x: 6);
        var shot = new SceneObject();
        shot.Add<RangeAttackWeapon>(
            weapon =>
            {
                weapon.col = shot.Add<BoxCollider>();
                weapon.Target = enemy.Object;
                // Keeps the projectile after its hit: it is only deactivated, so the loop below
                // can shoot the same object again.
                weapon.notDestroy = true;
            });

        // A reused shot must be able to hurt again, but only once per flight: 70 hit points remain
        // after the first and 40 after the second.
        for (int shots = 1; shots <= 2; shots++)
        {
            shot.Position2 = Vector2.Zero;
            shot.Active = true;
            game.Until(() => !shot.Active, seconds: 2);
            Assert.Equal(100 - shots * 10 * 3, enemy.BasicData.healthPoint);
        }
    }

    private static EventSensorBase AddSensor(SceneObject weapon) => weapon.Add<BoxCollider>().Object.Add<EventSensorBase>();

    /// <summary>A player of attack 10 × 3 before an enemy of 100 hit points.</summary>
    private static NormalEnemyController Arm(string enemyName, float x)
    {
        PlayerStatusController player = new PracticeTable([]).Player;
        player.attackPower = 10;
        player.attackMultiplier = 3;
        var unit = new SceneObject(enemyName) { Tag = Tags.EnemyTags.Enemy, Position2 = new Vector2(x, 0) };
        unit.Add<CircleCollider>();
        NormalEnemyController enemy = unit.Add<NormalEnemyController>();
        enemy.BasicData.healthPoint = enemy.BasicData.maxHealthPoint = 100;
        return enemy;
    }

    private sealed class Slash : BaseCloseWeapon
    {
        protected override void OnCreated()
        {
            // Set before the base method runs, so that the attack is already in place during the
            // base class's own setup.
            doAttack = other => DoDamageWithKnockBack(other.Object, 2, other);
            base.OnCreated();
        }
    }
}
