/*
 * Runs the way from consent to login as one routine: catalog, resources, login scene. The routine
 * only sets targetProgress; OnStep eases CurrentProgress towards it every frame, and the routine
 * in turn waits for the eased value to reach 1 before it leaves. A failed catalog or login scene
 * ends in GiveUp, while a failed loader is logged and passed over. The label handles are held
 * until the component is destroyed.
 */
using System.Collections;

namespace DailyScript.LoadingScript;

/// <summary>The first scene: asks for consent, loads what the game needs and goes on to the login when its bar is full.</summary>
public sealed partial class LoadingManager : Component
{
    /// <summary>
    /// The catalog moves the bar from 0 to 0.2; resources take it on to resourceWeight.
    /// </summary>
    private const float CatalogWeight = 0.2f;
    /// <summary>
    /// With activation held back, a login scene at this progress counts as loaded.
    /// </summary>
    private const float SceneReady = 0.9f;
    /// <summary>
    /// Easing alone only creeps nearer to its target, so a gap below this is closed at once.
    /// </summary>
    private const float CloseEnough = 0.001f;
    private const float LeaveSeconds = 0.2f;

    public List<string> assetItemSOLabelsToLoad = [];
    public List<string> assetUILabelsToLoad = [];
    public List<string> assetDungeonSOLabelsToLoad = [];
    public List<string> assetDungeonDropItemSOLabelsToLoad = [];
    public List<string> assetDungeonRoomSOLabelsToLoad = [];
    public List<string> assetBuffSOLabelsToLoad = [];
    public bool preloadItemSosOnStartup;
    public bool preloadBuffSosOnStartup;
    public bool preloadUiPanelsOnStartup;
    public bool preloadAllAudioOnStartup;
    public bool preloadCatalogSpritesOnStartup;

    /// <summary>The share of its remaining way that the bar would go in a second.</summary>
    public float smoothSpeed = 2;
    public float minFinalWaitTime = 0.5f;

    /// <summary>The share of the bar that is done before the next scene loads.</summary>
    public float resourceWeight = 0.7f;

    /// <summary>
    /// Filled by Preload, counted for the bar's shares, and released in OnDestroyed.
    /// </summary>
    private readonly List<AssetHandle> resourceHandles = [];
    private Slider progressBar = null!;
    private Label progressText = null!;
    private SceneObject quitButton = null!;
    private float targetProgress;
    private bool loadingStarted;

    public float CurrentProgress { get; private set; }

    public void BeginLoading()
    {
        // Never reset, so a second call cannot start a second routine, not even after GiveUp.
        if (loadingStarted)
            return;
        loadingStarted = true;
        progressText.Text = "加载中……";
        StartRoutine(Load());
    }

    protected override void OnStart()
    {
        Rehearsal.Begin();
        Telemetry.BootstrapAfterSceneLoad();
        SettingsUIPanelCtrl.ApplySavedVolumes();
        // Without consent to the current version nothing loads yet; the dialog gets BeginLoading
        // as its callback.
        if (PrivacyConsentManager.HasAcceptedCurrentVersion())
            BeginLoading();
        else
            PrivacyConsentDialog.Show(Object, BeginLoading);
    }

    protected override void OnStep()
    {
        // The cap keeps a long frame from overshooting: at speed 8 a frame of 0.2 s would give
        // 1.6, which becomes 1 and lands on the target.
        CurrentProgress = float.Lerp(CurrentProgress, targetProgress, Math.Min(1, smoothSpeed * Time.Delta));
        if (MathF.Abs(targetProgress - CurrentProgress) < CloseEnough)
            CurrentProgress = targetProgress;
        progressBar.Value = CurrentProgress;
    }

    protected override void OnDestroyed()
    {
        resourceHandles.ForEach(handle => handle.ReleaseBy("LoadingManager.OnDestroyed"));
        RuntimeMemoryProbe.Log("LoadingManager.OnDestroyed");
    }

    private IEnumerator Load()
    {
        ShowCatalogProgress(0);
        Task catalog = Assets.Initialize(ShowCatalogProgress);
        yield return catalog;
        // Nothing after this can load without the catalog, so a failed or cancelled one ends the
        // routine.
        if (!catalog.IsCompletedSuccessfully)
        {
            GiveUp();
            yield break;
        }
        yield return LoadResources();
        yield return EnterLogin();
    }

    private void ShowCatalogProgress(float share)
    {
        // A share of 0.5 shows 50% in the text but sets the bar's target to 0.1.
        targetProgress = share * CatalogWeight;
        progressText.Text = $"初始化 ({share * 100:F0}%)";
    }

    private IEnumerator LoadResources()
    {
        RuntimeMemoryProbe.Log("LoadingManager.LoadResources start");
        progressText.Text = "资源加载中……";
        // Has to run before the share is worked out, because it fills resourceHandles, whose count
        // is part of the divisor.
        StartLabelLoads();
        Func<Task> loadAudio = preloadAllAudioOnStartup ? AudioManager.Instance.LoadAllAudioAsync : AudioManager.Instance.LoadCommonSfx;
        StartUp.Loader[] loaders = StartUp.Loaders(loadAudio, preloadCatalogSpritesOnStartup);
        // Six loaders and four handles, for example, give (0.7 - 0.2) / 10 = 0.05 for each step,
        // so the bar stands at 0.7 after the last.
        float share = (resourceWeight - CatalogWeight) / (loaders.Length + resourceHandles.Count);
        // Select is lazy: each loader starts only when the one before it has ended, which keeps
        // their required order. Turning the sequence into a list first would start them all at
        // once. The label handles are already loading by now.
        foreach (Task step in loaders.Select(loader => loader.Run()).Concat(resourceHandles.Select(handle => handle.Completion)))
        {
            yield return step;
            targetProgress += share;
            // Gives the bar a frame to move even when the next task is already complete.
            yield return null;
        }
        RuntimeMemoryProbe.Log("LoadingManager.LoadResources end");
    }

    private void StartLabelLoads()
    {
        if (preloadItemSosOnStartup)
            Preload(assetItemSOLabelsToLoad, AddressableResourceLoader<ItemSO>.Instance.LoadAllAsync);
        else
            Log.Info("[MemoryOptimization] Skip startup ItemSO label preload. Items will load by oid on first use.");
        RuntimeMemoryProbe.Log("LoadingManager.LoadResources after item SO preload");
        Preload(assetDungeonSOLabelsToLoad, AddressableResourceLoader<DungeonInfoSO>.Instance.LoadAllAsync);
        Preload(assetDungeonDropItemSOLabelsToLoad, AddressableResourceLoader<DropItemSO>.Instance.LoadAllAsync);
        Preload(assetDungeonRoomSOLabelsToLoad, AddressableResourceLoader<RoomInfoSO>.Instance.LoadAllAsync);
        if (preloadBuffSosOnStartup)
            Preload(assetBuffSOLabelsToLoad, AddressableResourceLoader<RogueBuffBase>.Instance.LoadAllAsync);
        else
            Log.Info("[MemoryOptimization] Skip startup Buff SO label preload. Buffs will load when a run needs them.");
        RuntimeMemoryProbe.Log("LoadingManager.LoadResources after buff SO preload");
        RuntimeMemoryProbe.Log("LoadingManager.LoadResources before UI preload");
        if (preloadUiPanelsOnStartup)
            Preload(assetUILabelsToLoad, GlobalUIManager.Instance.LoadAllAsync);
        else
            Log.Info("[MemoryOptimization] Skip startup UI panel label preload. Panels will load on first open.");
        RuntimeMemoryProbe.Log("LoadingManager.LoadResources after UI preload");
    }

    /// <summary>
    /// AddRange runs the loads at once. A label whose load returns null leaves no handle and so
    /// gets no share of the bar.
    /// </summary>
    private void Preload(List<string> labels, Func<string, AssetHandle?> load) =>
        resourceHandles.AddRange(labels.Select(load).OfType<AssetHandle>());

    private IEnumerator EnterLogin()
    {
        progressText.Text = "场景加载中……";
        // The scene is heavy, and its tune is to begin with its first frame.
        AudioManager.Instance.LoadSceneBgmAsync(nameof(SceneName.LoginScence)).Forget();
        SceneLoad login = App.Current.Scenes.Load(nameof(SceneName.LoginScence))!;
        // Keeps the login from taking over before the bar is full and the fade is done.
        login.AllowActivation = false;
        yield return Wait.Until(() => login.Progress >= SceneReady || login.IsDone);
        // Being done while activation is held back is taken as a failed load.
        if (login.IsDone)
        {
            GiveUp();
            yield break;
        }
        targetProgress = 1;
        float earliest = Time.Now + minFinalWaitTime;
        // The exact comparison works because OnStep sets the value to the target once it is close
        // enough. The minimum wait counts from the moment the scene was ready, not from the start
        // of loading.
        yield return Wait.Until(() => CurrentProgress == 1 && Time.Now >= earliest);
        // The login begins in full ink.
        Image ink = Object.Layer("Ink").Add<Image>(image => image.Color = Palette.Ink950.WithAlpha(0));
        yield return ink.FadeTo(1, LeaveSeconds).Completion;
        login.AllowActivation = true;
    }

    /// <summary>
    /// A dead end: loading is not tried again, and the player is left with the message and the quit
    /// button.
    /// </summary>
    private void GiveUp()
    {
        Log.Error("[LoadingManager] Loading cannot continue.");
        AudioManager.PlaySfx("UI_Error");
        progressText.Text = "游戏文件不完整，请重新安装后再试。";
        progressText.Color = Palette.Warning;
        quitButton.Active = true;
    }
}
