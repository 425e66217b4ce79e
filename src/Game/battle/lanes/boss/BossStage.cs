/*
 * Builds the boss scene and the elder, and gives BossManager the visual side of the fight. Build
 * names the ground, the figure and the player's icon with the same constants by which BossManager
 * finds them. The elder is a separate template, loaded by its address, and its picture is the
 * scene's figure and not a part of itself. Open is called once the battle is ready, Lunge in the
 * turns.
 */
namespace Game;

/// <summary>The scene behind the gate at the end of the road, and the elder who waits there.</summary>
public static class BossStage
{
    public const string ElderAddress = "BossElder";
    public const string Ground = "BossGround";
    public const string Figure = "BossSprite";
    public const string PlayerIcon = "BossPlayerIcon";

    private const int ElderOid = Guardians.LampEater;
    private const float ElderHealth = 40;
    private const float LungeSeconds = 0.35f;

    /// <summary>The boss's own object is where its lines come from: above its picture.</summary>
    private const float SpeechHeight = 3;

    private static readonly Vector2 ElderPlace = new(0, 4.5f);

    /// <summary>The runner gives way to its icon, and the boss shows its hit points.</summary>
    public static void Open(BossController boss, SceneObject figure)
    {
        if (PlayerManager.InstanceOrNull is { } runner)
            runner.DisablePlayerModel();
        if (App.Current.Scenes.Find<LaneHud>() is { } hud)
            hud.HideControls();
        // The offset undoes the speech height: from 4.5 + 3 = 7.5 the count drops by 7.4 to about
        // 0.1, a little below the figure's centre at 1.
        boss.Object.At("Health", 0, -4.4f - SpeechHeight).Add<HealthCount>(count =>
        {
            count.status = boss.getStatus();
            count.figure = figure.Get<SpriteRenderer>()!;
        });
    }

    public static void Lunge(SceneObject? fighter, Vector2 direction)
    {
        if (fighter == null)
            return;
        Vector2 rest = fighter.Position2;
        // Half a sine wave: the fighter is 1.5 units out at half time and back at rest at the end.
        // The resting place is read at the start, so one lunge must end before the same fighter's
        // next.
        Tween.Run(LungeSeconds, done => fighter.Position2 = rest + 1.5f * MathF.Sin(done * MathF.PI) * direction).BoundTo(fighter);
    }

    [Scene(nameof(SceneName.BossScene))]
    private static void Build(Scene scene)
    {
        SceneObject ground = scene.Create(Ground);
        ground.Show(Sprites.Get("ui/cork/stained", 1040, 1700), LaneOrder.Road);
        ground.At("Rays", 0, ElderPlace.Y).Show(Sprites.Get("figure-rays"), LaneOrder.Road + 1).Color = Palette.Loss;

        SceneObject figure = scene.Create(Figure);
        figure.Position2 = ElderPlace - new Vector2(0, 3.5f);
        figure.LocalScale = new Vector2(1.5f);
        // Shown until the battle starts; its size and the scale above set the area that
        // setImageToBoss fits the boss's own picture into.
        figure.Show(Sprites.Get("enemy1"), LaneOrder.Figures);

        SceneObject icon = scene.Create(PlayerIcon);
        icon.Position2 = new Vector2(0, -5);
        icon.LocalScale = new Vector2(1.6f);
        icon.Show(Sprites.Get("fight/medallion"), LaneOrder.Runner);
    }

    [Template(ElderAddress)]
    private static void BuildElder(SceneObject root)
    {
        root.Position2 = ElderPlace + new Vector2(0, SpeechHeight);
        // Added before the controller, whose OnCreated takes the status that it finds and adds a
        // new one only if there is none.
        root.Add<NormalEnemyStatus>(status => status.healthPoint = status.maxHealthPoint = ElderHealth);
        // The plain controller's skill and attack only pass a frame, so the elder lunges without
        // doing harm.
        root.Add<BossController>(boss => boss._bossData = new BossInfoSO
        {
            bossName = "守路长老",
            bossOid = ElderOid,
            BossSprite = Sprites.Get($"figure/{ElderOid}"),
            preStartDialog = new() { Dialog = "路的尽头，有我等着。" },
            StartDialog = new() { Dialog = "跑了这么远，还有力气出手吗？" },
            DefeatByPlayerDialog = new() { Dialog = "路……让给你了。" },
            DefeatPlayerDialog = new() { Dialog = "歇着吧，路还在。" },
        });
    }
}
