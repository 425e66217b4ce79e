using System.Collections;

namespace Game;

/// <summary>Switches between the town's views, and greets who comes back from a run.</summary>
public sealed class CameraDirector : GameManagerBase<CameraDirector>
{
    private const int RestingPriority = 10;
    private const int LivePriority = 11;
    private const float LongestRevealWaitSeconds = 1.5f;
    private const string AwaitsGreetingKey = "Town_AwaitsGreeting";

    private static readonly GameLocal<SceneViewLayer?> pendingInitialView = new(() => null);

    public Dictionary<SceneViewLayer, VirtualCamera> cameras = [];

    /// <summary>Leads out of every view but the main one.</summary>
    public SceneObject? backButton;

    /// <summary>What covers the town when it appears; it is gone once the town is seen.</summary>
    public ErosionFadeEffect? cover;

    private Routine? currentTransition;

    /// <summary>The view in which the town opens the next time.</summary>
    public static SceneViewLayer? PendingInitialView { get => pendingInitialView.Value; set => pendingInitialView.Value = value; }

    /// <summary>The player comes back from a run, and is greeted even if the game is closed before that.</summary>
    public static void AwaitGreeting()
    {
        PendingInitialView = SceneViewLayer.SpriteView;
        CommonMapDataApi.Store(AwaitsGreetingKey, true);
        SaveController.Save();
    }

    public SceneViewLayer CurrentView { get; private set; } = SceneViewLayer.MainSceneView;

    public VirtualCamera? GetCameraForView(SceneViewLayer view) =>
        cameras.GetValueOrDefault(cameras.ContainsKey(view) ? view : SceneViewLayer.MainSceneView).IfAlive();

    public void SwitchToView(SceneViewLayer targetView, bool? showBackButton = null, bool immediate = false)
    {
        CancelCurrentTransition();
        ResetAllCameraPriorities();
        if (GetCameraForView(targetView) is { } camera)
            camera.Priority = LivePriority;
        if (immediate && VirtualCameraDirector.Main is { } output)
            output.Cut();
        SceneInteractionController.Instance.SwitchToView(targetView, immediate);
        if (backButton != null)
            backButton.Active = showBackButton ?? targetView != SceneViewLayer.MainSceneView;
        CurrentView = targetView;
        Log.Info($"[CameraDirector] 切换到视角: {targetView}{(immediate ? " (无动画)" : "")}");
    }

    /// <summary>For things that are near enough as they stand: the view stays, and the callback runs at once.</summary>
    public void SwitchToViewWithCallback(SceneViewLayer targetView, Action? onComplete) => onComplete?.Invoke();

    /// <summary>Calls back when the camera has arrived, unless another view is asked for before.</summary>
    public void SwitchToViewWithCallbackForce(SceneViewLayer targetView, Action? onComplete, bool? showBackButton = null)
    {
        SwitchToView(targetView, showBackButton);
        if (onComplete is not null)
            currentTransition = StartRoutine(WaitAndExecuteCallbackForce(onComplete));
    }

    /// <summary>Calls back when the camera has arrived, unless the player has gone back to the main view by then.</summary>
    public IEnumerator WaitAndExecuteCallback(Action callback) => WaitAndExecuteCallbackForce(() =>
    {
        if (CurrentView == SceneViewLayer.MainSceneView)
            Log.Info("[CameraDirector] 已返回主场景,取消回调");
        else
            callback();
    });

    public void CancelCurrentTransition()
    {
        if (currentTransition is null)
            return;
        currentTransition.Stop();
        currentTransition = null;
        Log.Info("[CameraDirector] 取消了正在运行的过渡协程");
    }

    public void ResetAllCameraPriorities()
    {
        foreach (VirtualCamera camera in cameras.Values)
            camera.Priority = RestingPriority;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CurrentView = PendingInitialView ?? (CommonMapDataApi.GetFlag(AwaitsGreetingKey) ? SceneViewLayer.SpriteView : CurrentView);
        PendingInitialView = null;
    }

    protected override async Task OnStartAsync()
    {
        if (CurrentView == SceneViewLayer.SpriteView)
            await Guard.RunAsync(GreetAsync);
        if (!IsDestroyed)
            SwitchToView(CurrentView == SceneViewLayer.SpriteView ? SceneViewLayer.MainSceneView : CurrentView);
    }

    private async Task GreetAsync()
    {
        // A house that was entered meanwhile would tell its story into the greeting.
        World.Block(this);
        try
        {
            await DataMgr.FireAsync(TriggerPoint.OnEnterHub);
            float deadline = Time.Now + LongestRevealWaitSeconds;
            await Time.Until(() => cover == null || cover.HasAnimated || Time.Now >= deadline);
            if (!IsDestroyed)
                await UiPresentTool.ShowRepeatSimpleDialog(GuideCard.Speaker, onComplete: null, TakeGreeting());
            if (!IsDestroyed)
                CommonMapDataApi.Store(AwaitsGreetingKey, false);
        }
        finally
        {
            World.Unblock(this);
        }
    }

    private static string[] TakeGreeting()
    {
        if (TutorialManager.PendingTutorialEscapeMessage)
        {
            TutorialManager.PendingTutorialEscapeMessage = false;
            return ["逃出来了？去炼金工房解锁更多能力后，再去征服瓶中的迷宫吧！"];
        }
        const string Welcome = "欢迎回来，冒险者。";
        // Who comes back from a victory needs no comfort.
        return NarrativeRunContext.HasWon || !AlchemyWorkshopManager.HasWorkLeft
            ? [Welcome]
            : [Welcome, "别灰心。去炼金工房看看吧，或许能为下一次冒险做好准备。"];
    }

    private IEnumerator WaitAndExecuteCallbackForce(Action callback)
    {
        do
            yield return null;
        while (VirtualCameraDirector.Main is { IsBlending: true });
        currentTransition = null;
        callback();
    }
}
