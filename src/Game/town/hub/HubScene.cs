/*
 * Plays through the town in one long run: a new save, one midway and one that owns everything, in
 * that order because a save only grows. Each part enters the town, taps buildings or changes state
 * through the managers, then waits for the visible result before taking a picture. Later steps
 * build on what earlier ones left behind, such as the shop's recipe, so they cannot be reordered
 * freely.
 */
using Engine.Testing;

namespace Game;

/// <summary>The town on a new save, in the middle of the game and with everything owned; its rings turn and come home.</summary>
public sealed class HubScene : TownScene
{
    private static RingRotationManager Rings => RingRotationManager.Instance;

    protected override void Build()
    {
        EnterTown(TownProgress.New);
        Pause(1);
        Picture("new");
        TapLocked<ReadyMagicScentObjectScript>("继续冒险");
        // Unlocked is not completed: the shop opens only on IsCompleted, so the next tap must
        // still find it shut.
        Step("the shop's key can be crafted", () => AlchemyWorkshopManager.GetRuntimeState("910011")!.IsUnlocked = true);
        TapLocked<GoToShopObjectScript>("在炼金工房炼成");
        Check("the workshop has something new", () => App.Current.Scenes.Find<GoToAlchemyObjectScript>()!.ShowsBadge);
        Step("its key is crafted, and the player comes out", () =>
        {
            AlchemyWorkshopManager.GetRuntimeState("910011")!.IsCompleted = true;
            // The rings take their 0.8 seconds even when already at home; only then does
            // SwitchToView(MainSceneView) refresh the locks, hence the wait for the shop.
            HallRootUIPanelCtrl.ReturnToMainScene();
        });
        Until("the shop opens", () => App.Current.Scenes.Find<GoToShopObjectScript>()!.IsUnlocked, seconds: 3);

        EnterTown(TownProgress.Midway);
        Step("take a spirit", () => SpiritManager.Instance.SelectSingleSpirit(SpiritSelectionService.GetAvailableSpirits()[0].oid));
        EnterTown(TownProgress.Midway);
        Pause(5);
        Picture("midway");
        Step("tap the guild", () => Tap(nameof(GoToGuildObjectScript)));
        // A chosen building rests at 90 degrees, straight above the ring's centre, so X goes to 0.
        Until("it stands above the hatch", () => MathF.Abs(Guild.Position.X) < 0.01f && Guild.Position.Y > 0);
        Picture("turned");
        Step("turn back", () => Tap(HallRootUIPanelCtrl.BackButton));
        Until("the rings are at home", () => Rings.ringLayers.TrueForAll(ring => MathF.Abs(ring.Object.LocalRotation) < 0.01f));

        EnterTown(TownProgress.Everything);
        Pause(1);
        Picture("everything");
        Step("let lit scents float", () =>
        {
            MagicScentManager.Instance.SetCurrentContainer(MarkContainerSelectionService.StartingContainerOid);
            foreach (StaticMagicScentDO scent in MagicScentService.GetAllStatic().Take(3))
                MagicScentManager.Instance.SetContainerScentLevel(scent.oid, 1);
            ReadyMagicScentObjectScript censer = App.Current.Scenes.Find<ReadyMagicScentObjectScript>()!;
            censer.DisableFloatingScentsTemporarily = false;
            censer.RefreshDisplay();
        });
        Picture("floating scents");
        Step("look elsewhere", () => CameraDirector.Instance.SwitchToView(SceneViewLayer.ShopView));
        // The count of children keeps this from passing when the scents are gone instead of sunk.
        Until("the scents have sunk into the censer", () => Floats.LocalPosition == Vector3.Zero && Floats.Children.Count > 0);
        Step("look back", () => CameraDirector.Instance.SwitchToView(SceneViewLayer.MainSceneView));
        Until("they have risen", () => Floats.LocalPosition.Y > 3);
        Step("come back from a run", () =>
        {
            DataMgr.HasToldEverything = false;
            SettlementManager.ReturnToTown();
        });
        Pause(4);
        Picture("greeting");
        // CameraDirector holds World.Block until the greeting's dialog has ended.
        Check("no house can be entered meanwhile", () => !Finger.CanTap(nameof(GoToAlchemyObjectScript)));
    }

    /// <summary>
    /// Looked up at each use, because entering the town anew replaces its objects.
    /// </summary>
    private static SceneObject Guild => App.Current.Scenes.Find(nameof(GoToGuildObjectScript))!;

    private static SceneObject Floats => App.Current.Scenes.Find(ReadyMagicScentObjectScript.FloatsName)!;

    /// <summary>
    /// The class name finds the object, since TownScenery names each tappable object after its
    /// plan's id, which is that same name.
    /// </summary>
    private void TapLocked<T>(string advice) where T : BaseSceneObjectButton
    {
        Step("tap what is locked", () => Tap(typeof(T).Name));
        Until("it says what opens it", () => App.Current.Scenes.FindAll<Label>().Any(label => label.Text.StartsWith(advice)));
        Pause(0.5f);
        Picture($"locked {typeof(T).Name}");
        Check("and stays shut", () => HallRootUIPanelCtrl.IsTownAtRest);
        Pause(3);
    }
}
