namespace KelmoroScript.SceneSystem;

/// <summary>The two scenes of a run: its controllers and screens, and on top of them the world in which it is fought.</summary>
public static class DungeonScenes
{
    [Scene(nameof(SceneName.DungeonRunningScene))]
    public static void BuildRunScene(Scene scene)
    {
        LinkSelectionPanel.AddTo(GameScreen.AddTo(scene).Overlay);
        AddRules(scene);
        Add<BattleEffectController>(scene);
        Add<ObjectFlyAnimator>(scene);
        Add<ForestMainRoot>(scene);

        RunLoadingScreen loading = RunLoadingScreen.Build(scene, showsPercent: true);
        Add<LoaderManager>(scene).Object.Add<ForestSceneLoadScript>(script => script.screen = loading);
    }

    [Scene(nameof(SceneName.ForestContentScene))]
    public static void BuildContentScene(Scene scene)
    {
        Add<InfiniteBackground>(scene);
        WeaponUIController weapon =
            Templates.Create(WeaponUIController.PanelAddress)!.GetInChildren<WeaponUIController>(includeInactive: true)!;
        weapon.Object.Position = BattleEffectController.Instance.weaponHidePosition;
        PlayerController.Instance.SetPlayer(Templates.Create(Player2DEffect.Address)!);
        Templates.Create(RoomTimelines.Address);
        Add<ForestContentLoaderManager>(scene).Object.Add<ForestContentLoadScript>();
    }

    /// <summary>For where a scene has to be named and nothing is to stand in it.</summary>
    [Scene(nameof(SceneName.BaseContentScene))]
    [Scene(nameof(SceneName.Null))]
    public static void BuildNothing(Scene scene)
    {
    }

    /// <summary>All that a run needs to be played, and nothing that is seen.</summary>
    public static void AddRules(Scene scene)
    {
        Add<GameManager>(scene);
        Add<SettlementManager>(scene);
        Add<BuffManager>(scene);
        Add<RogueManager>(scene);
        Add<RogueActionHandler>(scene);
        Add<SystemTagManager>(scene);
        Add<DungeonInventoryManager>(scene);
        Add<DungeonShopManager>(scene);
        SceneObject rewards = Add<RewardManager>(scene).rewardRoot = scene.Create(GameGenerateManager.RewardRootName);
        rewards.Position = WorldPlaces.Rewards;
        rewards.LocalScale = new Vector2(WorldPlaces.RewardScale);
        GuideTarget.Attach(rewards, "RewardRoot.GuideReward", GuideBoundsType.Collider);

        Add<PlayerStatusController>(scene);
        Add<PlayerStatusManager>(scene);
        Add<PlayerController>(scene);
        Add<PlayerEventHandler>(scene);
        Add<ActionManager>(scene);
        Add<MagicManager>(scene);

        Add<MarkDeckService>(scene);
        Add<WeaponManager>(scene);
        Add<GameGenerateManager>(scene);
        Add<NarrativeRunContext>(scene);
        SceneObject enemyPlace = Add<BattleController>(scene).spawnEnemyPos = scene.Create("SpawnEnemyPos");
        enemyPlace.Position = WorldPlaces.Enemy;
    }

    // Each on an object of its own: a controller that ends, as the player's does, takes its object along.
    private static T Add<T>(Scene scene) where T : Component, new() => scene.Create(typeof(T).Name).Add<T>();
}
