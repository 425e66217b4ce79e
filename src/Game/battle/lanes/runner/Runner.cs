/*
 * Builds the runner as a tree: the body carries the weight and the collider, and children hold the
 * figure, the controllers and the sensors. Create wires them together, and Arm adds the shooting
 * only if asked for. The figure's clips read the body's height and the motion's run speed, while
 * the motion controller drives the clips through the animator. Hits reach the figure through a
 * trigger that Create registers.
 */
using Tags;
using WeaponDamage;

namespace Game;

/// <summary>Puts the running player together: the medallion, its sensors and its controllers.</summary>
public static class Runner
{
    private const float Radius = 0.7f;
    private const float Range = 9;
    private const float SecondsBetweenShots = 0.3f;

    public static SceneObject Create(Scene scene, bool shoots)
    {
        SceneObject body = scene.Create(nameof(Runner));
        body.Tag = PlayerTags.Player;
        body.Position2 = new Vector2(0, RunnerBody.Row);
        body.Add<CircleCollider>().Radius = Radius;
        // Has to be there before PlayerMoveController, which looks for it among its parents when
        // created.
        RunnerBody weight = body.Add<RunnerBody>();
        SceneObject figure = body.At("Figure");
        SpriteRenderer face = figure.Show(Sprites.Get("fight/medallion"), LaneOrder.Runner);
        body.At("Shade").Show(Sprites.Get("ui/glow"), LaneOrder.Runner - 1).Color = Palette.Ink950;
        // Places -1, 0 and 1 put the orbs at -0.6, 0 and 0.6. The row is centred only as long as
        // MaxStoredElements is 3.
        body.Add<Player2DShow>(show => show.magicElementRenderers = [.. Enumerable.Range(-1, MagicManager.MaxStoredElements).Select(Orb)]);

        body.At(nameof(PlayerMoveController)).Add<PlayerMoveController>();
        body.At(nameof(PlayerMotionController)).Add<PlayerMotionController>(motion => motion._animator = Animate(figure, weight, motion));
        body.At(nameof(PlayerManager)).Add<PlayerManager>(manager => manager.PlayerCameraTransform = scene.Create("Camera mount"));
        body.At(nameof(PlayerOnAttackController)).Add<PlayerOnAttackController>().triggerOnAttackPool.RegisterTrigger(_ => Flinch(face));
        // Half the runner's radius, 0.35, so that the feet touch less road than the body covers;
        // picking up uses the full 0.7.
        Sensor<RailSystemSensor>(body, Radius / 2);
        body.At(nameof(PlayerOnSelectItemController))
            .Add<PlayerOnSelectItemController>(hands => hands.eventSensor = Sensor<EventSensorBase>(body, Radius));
        if (shoots)
            Arm(body);
        return body;

        SpriteRenderer Orb(int place)
        {
            SpriteRenderer orb = body.At("Element", 0.6f * place, -1.3f).Show(Sprites.Get("ui/disc"), LaneOrder.Runner);
            orb.Object.LocalScale = new Vector2(0.33f);
            // Hidden at first, as no element is stored yet.
            orb.Enabled = false;
            return orb;
        }
    }

    private static void Arm(SceneObject body) => body.At(nameof(PlayerAttackController)).Add<PlayerAttackController>(attack =>
    {
        attack.RangeBullet = new Template("Bullet", BuildBullet);
        attack.rangeAttackSensor = Sensor<EventSensorBase>(body, Range / 2);
        // A circle of radius 4.5, moved up by 4.5, reaches from the runner's centre to 9 units
        // ahead and covers nothing behind it.
        attack.rangeAttackSensor.Object.LocalPosition = Range / 2 * Vector3.UnitY;
        attack.rangeAttackSensor.CurrentMode = EventSensorBase.SensorMode.OnTriggerStay;
        // With the stay mode, this interval sets the pace of the shots.
        attack.rangeAttackSensor.stayCheckInterval = SecondsBetweenShots;
    });

    private static T Sensor<T>(SceneObject body, float radius) where T : EventSensorBase, new()
    {
        // Each sensor gets an object of its own, so its circle and tag stay apart from the body's.
        SceneObject sensor = body.At(typeof(T).Name);
        sensor.Tag = PlayerTags.PlayerSensor;
        sensor.Add<CircleCollider>().Radius = radius;
        return sensor.Add<T>();
    }

    /// <summary>
    /// Used by the template that Arm makes; the light and the tip come first because the weapon
    /// refers to both.
    /// </summary>
    private static void BuildBullet(SceneObject root)
    {
        SceneObject light = root.At("Light");
        light.Show(Sprites.Get("ui/glint"), LaneOrder.Effects).Color = Palette.Gold;
        Collider tip = root.Add<CircleCollider>(circle => circle.Radius = 0.2f);
        root.Add<RangeAttackWeapon>(bullet =>
        {
            bullet.col = tip;
            bullet.lightSourse = light;
            bullet.notDestroy = true;
        });
    }

    private static Task Flinch(SpriteRenderer face)
    {
        AudioManager.PlaySfx("SFX_Player_OnAttack");
        face.Color = Palette.Loss;
        face.ColorTo(Color.White, 0.5f);
        // Done at once, so OnAttack, which awaits its triggers, does not wait for the colour to
        // fade back.
        return Task.CompletedTask;
    }

    // Seen from above, what is higher is larger.
    private static Animator Animate(SceneObject figure, RunnerBody body, PlayerMotionController motion)
    {
        // Must share the figure with the animator, which it looks up on its own object.
        figure.Add<PlayerCloseAttack>();
        // Run sways by 8 degrees at a run speed of 1 and 16 at 2, and its full sine wave ends
        // where it began, so the loop has no jerk. Jump follows the body's real height: 1.5 gives
        // a size of 1.25. All three attack triggers lead to the one state that PlayerCloseAttack
        // watches, so its name must stay the shared constant.
        return figure.Add<Animator>()
            .Add("Run", 0.4f, done => Pose(1, 8 * motion.RunSpeed * MathF.Sin(done * MathF.Tau)), loops: true)
            .Add("Idle", 1, _ => Pose(1, 0), loops: true)
            .Add("Jump", 1, _ => Pose(1 + (body.Height - RunnerBody.RestHeight) / 2, 0), loops: true)
            .Add("Land", 0.12f, done => Pose(1 - 0.15f * MathF.Sin(done * MathF.PI), 0))
            .Add(PlayerCloseAttack.State, 0.35f, done => Pose(1 + 0.4f * MathF.Sin(done * MathF.PI), 360 * done))
            .Link("", PlayerCloseAttack.State, "AttackClose")
            .Link("", PlayerCloseAttack.State, "SpecialAttack")
            .Link("", PlayerCloseAttack.State, "SpecialAttackFar")
            .Link("", "Land", "Land")
            .Link("Run", "Jump", "IsJumping")
            .Link("Idle", "Jump", "IsJumping")
            .Link("Run", "Idle", "IsIdle")
            .Link("Idle", "Run", "IsRunning")
            .Link("Land", "Run")
            .Link(PlayerCloseAttack.State, "Run");

        // Changes only the figure; the colliders sit on other objects, so no pose alters what the
        // runner touches.
        void Pose(float size, float degrees)
        {
            figure.LocalScale = new Vector2(1.25f * size);
            figure.LocalRotation = degrees;
        }
    }
}
