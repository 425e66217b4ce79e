namespace KelmoroUIFrameWork;

/// <summary>
/// Puts panels and dialogs on the screen by name. A panel is registered and open only once; a dialog belongs to whoever opened it.
/// What cannot be opened is logged, and the answer is null.
/// </summary>
public sealed partial class GlobalUIManager
{
    /// <summary>Loaded anew for each room of a run, which is no reason to drop the dialogs.</summary>
    public const string PerRoomReloadedSceneName = nameof(SceneName.ForestContentScene);
    public const int RewardFxSortingOrder = 0;

    private const string NarrativeCanvasAddress = "NarrativeCanvas";
    private const string RewardFxRootName = "__RewardFxRoot";

    private static readonly GameLocal<GlobalUIManager> _instance = new(() => new GlobalUIManager());
    private static readonly IReadOnlyList<string> _persistentDialogPrefabs = [ShowInfoPanelCtrl.Address, "KeywordGlossary"];

    private readonly Dictionary<string, BasePanel> _panels = [];
    private readonly HashSet<string> _openingPanels = [];
    private readonly TemplateCache _panelTemplates = new("Panel");
    private readonly TemplateCache _dialogTemplates = new("Dialog");
    private readonly Dictionary<string, Template> _preloadedTemplates = [];
    private readonly Dictionary<string, AssetHandle<IReadOnlyList<Template>>> _activeHandles = [];
    private readonly Dictionary<string, AssetHandle> _panelWrapperHandles = [];
    private readonly Dictionary<string, AssetHandle<ColorSetting>> _colorSettingHandles = [];
    private readonly Dictionary<string, SceneObject> _frames = [];
    private AssetHandle<SceneObject>? _narrativeCanvas;

    private GlobalUIManager()
    {
        App.Current.Quitting += ReleaseManagedAddressableHandles;
        App.Current.Scenes.SceneUnloaded += OnSceneUnloadedReleaseDialogs;
        App.Current.Scenes.SceneLoaded += _ => OnSceneLoadedPrewarmDialogs().Forget();
        LoadColorSetting(ColorSetting.InterfaceAddress, loaded => colorSetting = loaded);
    }

    public static GlobalUIManager Instance => _instance.Value;

    /// <summary>The open panels by name.</summary>
    public IReadOnlyDictionary<string, BasePanel> panelDic => _panels;

    public ColorSetting? colorSetting { get; private set; }

    public bool IsAnyPanelOpening => _openingPanels.Count > 0;

    /// <summary>False where the game is played without being shown.</summary>
    public bool HasScreen => FindFrame(GameScreen.OverlayName) != null;

    public SceneObject? UIRoot => RequireFrame(GameScreen.MainName, " GlobalUIManager requires a Canvas named 'Canvas'.");

    public SceneObject? CanvasCamera => RequireFrame(GameScreen.CameraCanvasName);

    public SceneObject? CanvasOverlay => RequireFrame(GameScreen.OverlayName);

    /// <summary>The layer of the camera's canvas on which gains fly above its panels.</summary>
    public SceneObject? RewardFxRoot
    {
        get
        {
            if (CanvasCamera is not { Parent: { } canvas })
                return null;
            if (canvas.Find(RewardFxRootName) is { } known)
                return known;

            Canvas own = canvas.Layer(RewardFxRootName).Add<Canvas>();
            own.OverrideSorting = true;
            own.SortingLayer = CanvasOrder.HigherLayer;
            own.Order = RewardFxSortingOrder;
            return own.Object;
        }
    }

    public void ClearCanvasCache() => _frames.Clear();

    private SceneObject? RequireFrame(string canvasName, string advice = "")
    {
        SceneObject? frame = FindFrame(canvasName);
        if (frame == null)
            Log.Error($"{canvasName} not found in scene.{advice}");

        return frame;
    }

    private SceneObject? FindFrame(string canvasName)
    {
        if (_frames.TryGetValue(canvasName, out SceneObject? known) && known != null)
            return known;

        return UIFrameHost.GetFrame(App.Current.Scenes.Find(canvasName)) is { } frame ? _frames[canvasName] = frame : null;
    }

    [Template(NarrativeCanvasAddress)]
    private static void BuildNarrativeCanvas(SceneObject root) => GameScreen.AddCanvas(root, CanvasMode.Overlay, CanvasOrder.Narrative);
}
