/*
 * Starts a sample run and puts two scenes on top of each other: a base with the screen, rules,
 * runner and display, and a content scene with either a road or the magic ground. The three scene
 * builders differ only in what they hand to StartAsync, which keeps the order run, base, player
 * values, content. BuildRoad wires the managers of the road and lets generation begin once its
 * scene has loaded.
 */
namespace Game;

/// <summary>
/// The play mode on a road, which no run of the maze enters. Each of its three scenes begins a sample run and can be played by itself.
/// </summary>
public static class LaneScenes
{
    public const string LaneRun = nameof(LaneRun);
    public const string ElementMagic = nameof(ElementMagic);
    public const string BossRun = nameof(BossRun);

    private const int RoadLength = 9;
    private const float StartAttack = 5;
    private const float StartHealth = 50;

    [Scene(LaneRun)]
    private static void BuildLaneRun(Scene scene) => StartAsync(shoots: true, content => BuildRoad(content, RoadLength)).Forget();

    /// <summary>
    /// A length of 1 in place of 9 brings the boss gate close to the start.
    /// </summary>
    [Scene(BossRun)]
    private static void BuildBossRun(Scene scene) => StartAsync(shoots: true, content => BuildRoad(content, length: 1)).Forget();

    [Scene(ElementMagic)]
    private static void BuildElementMagic(Scene scene) => StartAsync(shoots: false, content =>
    {
        // Four pieces are laid end to end, at -2, -1, 0 and 1 piece lengths, so there is ground
        // behind the runner as well as ahead.
        SceneObject ground = content.Create(nameof(MagicGround));
        for (int piece = -2; piece < 2; piece++)
            RoadPieces.Empty.Create(ground).Position2 = piece * RoadPieces.Length * Vector2.UnitY;
        ground.Add<MagicGround>();
        // The runner stays in place here, as no generator lays further road.
        PlayerMotionController.Instance.setRunSpeed(0);
    }).Forget();

    // The rules need a run before their scene is built, and the road needs the rules.
    private static async Task StartAsync(bool shoots, Action<Scene> buildContent)
    {
        // Lets the scene builder that called this return before other scenes are loaded.
        await Time.NextFrame();
        SampleRun.Start();
        SampleRun.OfferEveryBlessing();
        await App.Current.Scenes.Load(nameof(LaneScenes), scene => BuildBase(scene, shoots));
        await PlayerStatusManager.Instance.QueryPlayerStatusRoom();
        PlayerStatusController player = PlayerStatusController.Instance;
        // Set after the status query, so that nothing it fills in replaces these starting values.
        player.attackPower = StartAttack;
        player.healthPoints = player.maxHealthPoints = StartHealth;
        // The runner is looked up in the base scene, which must therefore be loaded by now.
        PlayerController.Instance.SetPlayer(App.Current.Scenes.Find<RunnerBody>()!.Object);
        GamePlayInfo.Current.BasicMarkMode = false;
        // Loaded on top, so the rules, the runner and the display below it stay alive.
        await App.Current.Scenes.Load(nameof(SceneName.ForestContentScene), buildContent, onTop: true);
    }

    private static void BuildBase(Scene scene, bool shoots)
    {
        GameScreen screen = GameScreen.AddTo(scene);
        screen.Camera.Object.Add<PlayerCamera>();
        screen.Camera.Background = "#0E1A1C";
        DungeonScenes.AddRules(scene);
        scene.Create(nameof(BossManager)).Add<BossManager>();
        Runner.Create(scene, shoots);
        LaneHud.AddTo(screen.CameraCanvas);
    }

    private static void BuildRoad(Scene scene, int length)
    {
        SceneObject road = scene.Create("Road");
        road.Add<DynamicEnvironmentMover>();
        road.At(nameof(GroundGenerator)).Add<GroundGenerator>(generator =>
        {
            generator.GroundCollector = road.At("Pieces");
            generator.Ancher = road.At("Ancher", 0, -14);
            generator.setMaxGenerateNum(length);
        });
        road.At(nameof(EnemyManager)).Add<EnemyManager>().NormalEnemyCollector = road.At("Enemies");
        road.At(nameof(EnvironmentManager)).Add<EnvironmentManager>();
        road.At(nameof(ToolManager)).Add<ToolManager>(tools =>
        {
            tools.BuffsCollector = road.At("Marks");
            // Blessings listen at the spawner of the maze.
            tools.OnBeforeGenerateMistNumberActions = mark => GameGenerateManager.Instance.OnBeforeGenerateMistNumberActions?.Invoke(mark);
        });
        GenerateManager manager = road.At(nameof(GenerateManager)).Add<GenerateManager>();
        // Generation waits for the load to end, when all the managers made here are in place. The
        // handler takes itself off at its first call; otherwise a later load would generate the
        // road again.
        App.Current.Scenes.SceneLoaded += Begin;

        void Begin(Scene _)
        {
            App.Current.Scenes.SceneLoaded -= Begin;
            // The level and the gate must be assigned before the generator starts, as it is to
            // draw on them.
            manager.AssignLevelGenerateSO(RoadPieces.Level());
            manager.AssignFinalResources(null, RoadPieces.BossGate);
            manager.initialGenerator();
        }
    }
}
