/*
 * Keeps the list of tappable things and decides which are seen in a view. Buttons register
 * themselves; CameraDirector calls SwitchToView when the view changes, and HallRootUIPanelCtrl
 * calls it when the rings have come home. For a main view the recipes are checked first, then the
 * locks are refreshed, and only then are the buttons shown or hidden.
 */
namespace Game;

/// <summary>Knows all that can be tapped in town, shows each thing in its own view, and tells it when its recipe is done.</summary>
public sealed class SceneInteractionController : GameManagerBase<SceneInteractionController>
{
    private readonly List<BaseSceneObjectButton> buttons = [];

    public static bool IsAlive => InstanceOrNull != null;

    /// <summary>
    /// The spirits' view shows the same buttons as the main one.
    /// </summary>
    public static bool UsesMainSceneButtonState(SceneViewLayer view) => view is SceneViewLayer.MainSceneView or SceneViewLayer.SpriteView;

    public void RegisterButton(BaseSceneObjectButton button)
    {
        buttons.Add(button);
        // A button that registers late takes the state of the current view; without a director the
        // main view is assumed.
        SceneViewLayer view = CameraDirector.InstanceOrNull is { } director ? director.CurrentView : SceneViewLayer.MainSceneView;
        button.SetVisualState(IsSeenIn(view, button), immediate: true);
    }

    public void UnregisterButton(BaseSceneObjectButton button) => buttons.Remove(button);

    public void SwitchToView(SceneViewLayer targetLayer, bool immediate = false)
    {
        bool showsMain = UsesMainSceneButtonState(targetLayer);
        if (showsMain)
        {
            if (AlchemyWorkshopManager.InstanceOrNull is { } workshop)
                workshop.CheckUnlockConditions();
            RefreshAllSceneButtonsUnlockStatus();
        }
        // SetVisualState must not register or unregister a button, as List.ForEach throws when its
        // list changes.
        buttons.ForEach(button => button.SetVisualState(IsSeenIn(targetLayer, button), immediate));
        Log.Info($"[SceneInteractionController] 切换到视角: {targetLayer}, 主场景按钮: {(showsMain ? "显示" : "隐藏")}{(immediate ? " (无动画)" : "")}");
    }

    public void RefreshAllSceneButtonsUnlockStatus()
    {
        List<BaseSceneObjectButton> gated = buttons.FindAll(button => button.UnlockRecipeId is not null);
        if (gated.Count == 0)
            return;
        gated.ForEach(button => button.RefreshUnlockStatus(AlchemyWorkshopManager.IsCompleted(button.UnlockRecipeId!)));
        // Counts recipes, not buttons: two buttons that share one recipe count once.
        Log.Info($"[SceneInteractionController] 已刷新 {gated.DistinctBy(button => button.UnlockRecipeId).Count()} 个模块的解锁状态");
    }

    private static bool IsSeenIn(SceneViewLayer view, BaseSceneObjectButton button) =>
        button.viewLayer == SceneViewLayer.MainSceneView ? UsesMainSceneButtonState(view) : button.viewLayer == view;
}
