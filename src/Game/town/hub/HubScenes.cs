namespace Game;

/// <summary>The two scenes of the town: its rules and canvases, and on top of them all that is seen.</summary>
public static class HubScenes
{
    private const string CoverName = "TownCover";

    /// <summary>The town's houses are panels, so the scenes that are named after them are the town itself.</summary>
    [Scene(nameof(SceneName.MyRoomScene))]
    [Scene(nameof(SceneName.TownMenu))]
    [Scene(nameof(SceneName.WorkshopScene))]
    [Scene(nameof(SceneName.AlchemyWorkshopScene))]
    [Scene(nameof(SceneName.SpriteScene))]
    [Scene(nameof(SceneName.SpriteSpaceScene))]
    [Scene(nameof(SceneName.StoreScene))]
    [Scene(nameof(SceneName.TownShopScene))]
    [Scene(nameof(SceneName.WarriorsChoiceScene))]
    [Scene(nameof(SceneName.DungeonEntranceScene))]
    [Scene(nameof(SceneName.DungeonSelectScene))]
    public static void BuildRoom(Scene scene)
    {
        GameLoadManager.EnsureRunModel();
        GameScreen screen = GameScreen.AddTo(scene);
        screen.Camera.Object.Add<VirtualCameraDirector>();
        HallRootUIPanelCtrl.AddTo(screen.CameraCanvas);
        Image cover = new SceneObject(CoverName, screen.Main).AsPage().Veil(strength: 1);
        cover.RaycastTarget = false;
        TownRules.AddTo(scene);
        scene.Create(nameof(DungeonManager)).Add<DungeonManager>();
        SceneObject loader = scene.Create(nameof(LoaderManager)).Add<LoaderManager>().Object;
        loader.Add<MyRoomLoadScript>();
        // The dungeon's entrance stands in the town. Without an address there is nobody to ask about it.
        if (ServiceSettings.Host != "")
            loader.Add<ForestEntranceSceneLoadScript>();
        scene.Create(nameof(MyRoomRoot)).Add<MyRoomRoot>();
    }

    [Scene(nameof(SceneName.HallScene))]
    public static void BuildHall(Scene scene)
    {
        scene.Create(nameof(SceneInteractionController)).Add<SceneInteractionController>();
        SceneObject views = scene.Create(nameof(CameraDirector));
        views.Add<CameraDirector>(director =>
        {
            director.cameras = Enum.GetValues<SceneViewLayer>().Except([SceneViewLayer.Null])
                .ToDictionary(view => view, view => views.At($"{view}").Add<VirtualCamera>());
            director.cover = LiftCover();
        });
        SceneObject town = scene.Create(nameof(TownScenery));
        TownScenery.AddSky(town);
        TownScenery.AddRings(town);
        TownScenery.AddCounter(town);
        HidesTown.Mark(town);
    }

    private static ErosionFadeEffect? LiftCover()
    {
        if (App.Current.Scenes.Find(CoverName) is not { } cover)
            return null;
        Material mist = cover.GetInChildren<Image>()!.Material = new Material(GameShaders.Erosion);
        return cover.Add<ErosionFadeEffect>(erosion => erosion.material = mist);
    }
}
