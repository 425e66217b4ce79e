namespace Game;

/// <summary>The two scenes of the town: its rules and canvases, and on top of them all that is seen.</summary>
public static class HubScenes
{
    [Scene(nameof(SceneName.MyRoomScene))]
    public static void BuildRoom(Scene scene)
    {
        GameLoadManager.EnsureRunModel();
        HallRootUIPanelCtrl.AddTo(GameScreen.AddTo(scene).CameraCanvas);
        TownRules.AddTo(scene);
        scene.Create(nameof(LoaderManager)).Add<LoaderManager>();
        scene.Create(nameof(MyRoomRoot)).Add<MyRoomRoot>();
    }

    [Scene(nameof(SceneName.HallScene))]
    public static void BuildHall(Scene scene)
    {
        scene.Create(nameof(SceneInteractionController)).Add<SceneInteractionController>();
        scene.Create(nameof(CameraDirector)).Add<CameraDirector>();
        scene.Create(nameof(RingRotationManager)).Add<RingRotationManager>();
    }
}
