namespace Game;

/// <summary>
/// Covers the screen, does the caller's work and uncovers it, one request after the other and with input blocked.
/// A cover that fails or hangs never keeps the work from being done.
/// </summary>
public sealed class UITransitionManager : GameManagerBase<UITransitionManager>
{
    public const int TIMEOUT_MS = 10_000;

    /// <summary>So far the wipe reaches over the bars, or a line of the picture would show along its edge in a small window.</summary>
    private const float WipeOverlap = 16;

    /// <summary>Swallows all input while it is active.</summary>
    public Canvas? blockCanvas;
    public List<TransitionMapping> transitionMappings = [];

    private readonly Dictionary<UITransitionType, SceneObject> effectMap = [];
    private readonly Queue<TransitionRequest> transitionQueue = [];

    /// <summary>The request out of whose work the calling code has grown, through any number of awaits.</summary>
    private readonly AsyncLocal<TransitionRequest?> enclosing = new();
    private TransitionRequest? running;
    private bool isProcessingQueue;

    public bool IsTransitioning => running is not null;

    /// <summary>The calling code is itself the work of the running request: the screen is covered for it already.</summary>
    public bool IsInsideTransition => running is not null && enclosing.Value == running;

    /// <summary>Loads a scene under cover. Fails when the scene or <paramref name="afterLoad"/> does.</summary>
    public Task SwitchSceneAsync(UITransitionType type, string sceneName, Func<Task>? afterLoad = null) =>
        Schedule(new TransitionRequest(type, () => LoadScene(sceneName, afterLoad), 0, $"SwitchSceneAsync({type}, {sceneName})"));

    /// <summary>Does some work under cover. Fails when the work does.</summary>
    public Task SwitchInSceneAsync(UITransitionType type, Func<Task>? midLogicAsync, float postLogicDelaySeconds = 0) =>
        Schedule(new TransitionRequest(type, midLogicAsync, postLogicDelaySeconds, $"SwitchInSceneAsync({type})"));

    public void SetBlockInput(bool isBlocked)
    {
        if (blockCanvas != null)
            blockCanvas.Object.Active = isBlocked;
    }

    public void CompleteTransitionState()
    {
        running = null;
        SetBlockInput(false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (IsDestroyed)
            return;

        Object.KeepAcrossScenes();
        foreach ((UITransitionType type, SceneObject effectObject) in transitionMappings)
        {
            if (effectObject.Get<IUITransitionEffect>() is not { } effect)
            {
                Log.Error($"[TransitionManager] 插件对象 {effectObject.Name} 缺少实现 ITransitionEffect 的组件!");
                continue;
            }

            effectMap[type] = effectObject;
            effect.Setup();
            effectObject.Active = false;
        }

        SetBlockInput(false);
    }

    private static async Task LoadScene(string sceneName, Func<Task>? afterLoad)
    {
        await (App.Current.Scenes.Load(sceneName) ?? throw new InvalidOperationException($"The scene \"{sceneName}\" cannot be loaded."));
        if (afterLoad is not null)
            await afterLoad();
    }

    private async Task Schedule(TransitionRequest request)
    {
        // In the queue it would wait for the very request that waits for it.
        if (IsInsideTransition)
        {
            Log.Warning($"[TransitionManager] run business-only inside active transition: {request.DebugSource}");
            await RunMiddleLogic(request, "business-only");
            return;
        }

        transitionQueue.Enqueue(request);
        if (isProcessingQueue)
            Log.Info($"[TransitionManager] queued transition request: {request.DebugSource}. Pending={transitionQueue.Count}");
        else
            ProcessQueue().Forget();

        await request.Completion.Task;
    }

    private async Task ProcessQueue()
    {
        isProcessingQueue = true;
        while (transitionQueue.TryDequeue(out TransitionRequest? request))
        {
            try
            {
                await Run(request);
                request.Completion.SetResult();
            }
            catch (Exception failure)
            {
                request.Completion.SetException(failure);
            }
        }

        isProcessingQueue = false;
    }

    private async Task Run(TransitionRequest request)
    {
        running = enclosing.Value = request;
        SetBlockInput(true);
        SceneObject? cover = await Cover(request);
        try
        {
            await RunMiddleLogic(request, "business");
        }
        finally
        {
            if (cover != null)
                await Uncover(cover, request);

            CompleteTransitionState();
        }
    }

    /// <summary>The effect that covers the screen by now; null when none does.</summary>
    private async Task<SceneObject?> Cover(TransitionRequest request)
    {
        if (!effectMap.TryGetValue(request.Type, out SceneObject? cover))
        {
            Log.Error($"[TransitionManager] visual failed, business continued: unregistered transition type {request.Type}."
                + $" Request={request.DebugSource}");
            return null;
        }

        cover.Active = true;
        cover.Active = await PlayStage("PlayOut", request, () =>
        {
            IUITransitionEffect effect = cover.Get<IUITransitionEffect>()!;
            effect.Setup();
            return effect.PlayOutAsync();
        });
        return cover.Active ? cover : null;
    }

    private static async Task Uncover(SceneObject cover, TransitionRequest request)
    {
        if (request.PostLogicDelaySeconds > 0)
            await Time.After((int)(request.PostLogicDelaySeconds * 1000));

        await PlayStage("PlayIn", request, () => cover.Get<IUITransitionEffect>()!.PlayInAsync());
        cover.Active = false;
    }

    private static async Task RunMiddleLogic(TransitionRequest request, string kind)
    {
        try
        {
            if (request.MiddleLogic is not null)
                await request.MiddleLogic();
        }
        catch (Exception failure)
        {
            Log.Error($"[TransitionManager] {kind} logic failed. Request={request.DebugSource}, Error={failure}");
            throw;
        }
    }

    private static async Task<bool> PlayStage(string name, TransitionRequest request, Func<Task> play)
    {
        try
        {
            Task stage = play();
            if (await Task.WhenAny(stage, Time.After(TIMEOUT_MS)) != stage)
                throw new OperationCanceledException($"Task '{name}' timed out.");

            await stage;
            return true;
        }
        catch (Exception failure)
        {
            Log.Error(
                $"[TransitionManager] visual failed, business continued. Stage={name}, Request={request.DebugSource}, Error={failure}");
            return false;
        }
    }

    [Template(nameof(UITransitionManager))]
    private static void Build(SceneObject root)
    {
        SceneObject cover = new("Cover", root);
        Canvas canvas = GameScreen.AddCanvas(cover, CanvasMode.Overlay, CanvasOrder.Transition);
        cover.Layer("Blocker").Add<Image>(image => image.Color = Color.Clear);

        SceneObject fade = cover.Layer("Fade");
        fade.Add<Image>(image => image.Color = Palette.Ink950);
        fade.Add<FadeTransitionEffect>(effect => effect.fadeDuration = 0.35f);

        // The wipe runs over the picture only: across a wide window it would spend most of its time on the bars.
        SceneObject wipe = cover.Layer("Wipe");
        wipe.Rect!.AnchorMin = wipe.Rect.AnchorMax = new Vector2(0.5f);
        wipe.Rect.Size = GameScreen.WidestSize + new Vector2(WipeOverlap);
        Image ink = wipe.Add<Image>(image => image.Material = Assets.Get<Material>("M_ScreenWipe"));
        wipe.Add<WipeTransitionEffect>(effect =>
        {
            effect.wipeImage = ink;
            effect.transitionDuration = 0.6f;
        });

        root.Add<UITransitionManager>(manager =>
        {
            manager.blockCanvas = canvas;
            manager.transitionMappings = [new(UITransitionType.Fade, fade), new(UITransitionType.Shader_DiagonalWipe, wipe)];
        });
    }

    public sealed record TransitionMapping(UITransitionType Type, SceneObject EffectObject);

    private sealed record TransitionRequest(UITransitionType Type, Func<Task>? MiddleLogic, float PostLogicDelaySeconds, string DebugSource)
    {
        public TaskCompletionSource Completion { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }
}
