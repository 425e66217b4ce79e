/*
 * Works out which part of the screen the cameras and the interface fill, and zooms the cameras to
 * match. Apply reads the screen and the scene's ScreenAdaptProfile, Publish stores the outcome in
 * the shared results and raises ViewportChanged, and FitCameras then passes it to the cameras.
 * Apply runs on enabling and whenever a late step finds the screen changed. On start and after
 * each scene load, BeginResettle fits at once and lets a routine fit again when the size has come
 * to rest.
 */
using System.Collections;

namespace Game;

/// <summary>Keeps the picture in the shape it was designed for, in any window: bars fill the rest.</summary>
public sealed class UIScreenFixedHandler : GameManagerBase<UIScreenFixedHandler>
{
    public const float DesignBaselineOrthoSize = 13.35f;
    public const string BackgroundCameraName = "__LetterboxBackgroundCamera";

    private const float LegacyDesignAspect = 2.225f;
    private const float PixelTolerance = 1.5f;

    private static readonly GameLocal<Results> results = new(() => new Results());

    public float designAspectWidth = 9;
    public float designAspectHeight = 19.5f;
    public Color defaultBarColor = new(0.08f, 0.08f, 0.08f);
    public bool tallScreenAlignBottom = true;
    public float resettleMaxSeconds = 2.5f;
    public int resettleStableFrames = 5;
    public bool logDiagnostics = true;
    public bool keepFullScreen = true;

    /// <summary>
    /// The zoom each camera has already been given; TakeZoom divides by it, so clearing an entry of
    /// a living camera would zoom that camera again.
    /// </summary>
    private readonly Dictionary<Component, float> appliedZooms = [];
    private (int Width, int Height) lastSize;
    private Rect lastSafeArea;
    private bool hasWarned;
    private Routine? resettle;

    /// <summary>Raised when the viewport or the frame is another one.</summary>
    public static event Action? ViewportChanged
    {
        add => results.Value.Changed += value;
        remove => results.Value.Changed -= value;
    }

    /// <summary>Half the height that a camera must see so that the designed width stays in view.</summary>
    public static float BaseOrthographicSize => results.Value.Zoom * DesignBaselineOrthoSize;

    /// <summary>Height by width.</summary>
    public static float CurrentDesignAspectRatio => results.Value.DesignRatio;

    /// <summary>What the main cameras fill, in fractions of the screen.</summary>
    public static Rect CurrentViewportRect => results.Value.Viewport;

    /// <summary>Where the interface lies, in fractions of the screen.</summary>
    public static Rect CurrentUIFrameRect => results.Value.Frame;

    /// <summary>Width by height.</summary>
    public float DesignAspect => designAspectHeight > 0 ? designAspectWidth / designAspectHeight : 1;

    private static Screen Screen => App.Current.Screen;

    /// <summary>
    /// For a target of 0.4615 (9 by 19.5), a screen of 0.5625 gives a width of 0.82 with bars of
    /// 0.09 on both sides; a taller screen of 0.4 gives a height of 0.867, with the bar on top only
    /// when aligned to the bottom. Aspects that are equal but for rounding, or not above 0, give
    /// the whole screen.
    /// </summary>
    public static Rect ComputeViewportRect(bool alignBottom, float screenAspect, float targetAspect)
    {
        bool isSame = MathF.Abs(targetAspect - screenAspect) < 0.000001f * MathF.Max(screenAspect, targetAspect);
        if (screenAspect <= 0 || targetAspect <= 0 || isSame)
            return Rect.Whole;

        float width = MathF.Min(1, targetAspect / screenAspect);
        float height = MathF.Min(1, screenAspect / targetAspect);
        return new Rect((1 - width) / 2, alignBottom ? 0 : (1 - height) / 2, width, height);
    }

    /// <summary>
    /// For rectangles in pixels only: fractions of the screen differ by less than the tolerance, so
    /// they would all pass as equal. Publish compares those exactly.
    /// </summary>
    public static bool ApproximatelyRect(Rect a, Rect b) =>
        MathF.Abs(a.X - b.X) < PixelTolerance && MathF.Abs(a.Y - b.Y) < PixelTolerance
        && MathF.Abs(a.Width - b.Width) < PixelTolerance && MathF.Abs(a.Height - b.Height) < PixelTolerance;

    public bool HasScreenChanged() => lastSize != (Screen.Width, Screen.Height) || !ApproximatelyRect(lastSafeArea, Screen.SafeArea);

    public void Apply()
    {
        // Without a size there is no aspect to divide out; the last results stay, and so does
        // lastSize, so the next real size is noticed.
        if (Screen.Width < 1 || Screen.Height < 1)
            return;

        lastSize = (Screen.Width, Screen.Height);
        lastSafeArea = Screen.SafeArea;

        ScreenAdaptProfile? profile = App.Current.Scenes.Find<ScreenAdaptProfile>();
        float screenAspect = Screen.Width / (float)Screen.Height;
        // The range always includes the design's own aspect, whatever the profile says. With a
        // profile from 0.4 to 0.75, a screen of 0.5625 is filled without bars, while one of 0.8 is
        // held at 0.75 and gets bars at the sides.
        float contentAspect = profile == null
            ? DesignAspect
            : Math.Clamp(screenAspect, MathF.Min(profile.MinAspect, DesignAspect), MathF.Max(profile.MaxAspect, DesignAspect));

        // Has to precede FitCameras, which reads the viewport and zoom stored here. Listeners to
        // ViewportChanged therefore run before the cameras are fitted.
        Publish(screenAspect, contentAspect);
        FitCameras(profile == null ? defaultBarColor : profile.BarColor);
    }

    /// <summary>Forgets the cameras that are gone and fits those that stand now.</summary>
    public void RefreshAndApply()
    {
        foreach (Component gone in appliedZooms.Keys.Where(camera => camera.IsDestroyed).ToArray())
            appliedZooms.Remove(gone);

        Apply();
    }

    /// <summary>Fits the screen now and once more when it has come to rest.</summary>
    public void BeginResettle(string reason)
    {
        RefreshAndApply();
        LogDiagnostics($"boot[{reason}]");
        // Stops a wait that is still under way, so that two scene loads in a row leave one
        // routine.
        resettle?.Stop();
        if (resettleMaxSeconds > 0 && IsRunning)
            resettle = StartRoutine(Resettle());
    }

    public void LogDiagnostics(string tag)
    {
        if (!logDiagnostics)
            return;

        (int width, int height, Rect safe) = (Screen.Width, Screen.Height, Screen.SafeArea);
        Log.Info($"[ScreenAdapt:{tag}] scene={App.Current.Scenes.Active.Name} Screen={width}x{height}"
            + $" a={width / MathF.Max(1, height):F5} (设计 {DesignAspect:F5}) res={width}x{height} dpi={Screen.Dpi:F0}"
            + $" orient={(width > height ? "Landscape" : "Portrait")} safeArea=({safe.X:F0},{safe.Y:F0},{safe.Width:F0},{safe.Height:F0})"
            + $" viewport={Describe(CurrentViewportRect)} uiFrame={Describe(CurrentUIFrameRect)}"
            + $" baseOrtho={BaseOrthographicSize:F3} fullScreen={Screen.IsFullScreen}");

        static string Describe(Rect rect) => $"(x:{rect.X:F2}, y:{rect.Y:F2}, width:{rect.Width:F2}, height:{rect.Height:F2})";
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.KeepAcrossScenes();
    }

    protected override void OnEnabled()
    {
        App.Current.Scenes.SceneLoaded += OnSceneLoaded;
        Apply();
    }

    protected override void OnStart()
    {
        if (keepFullScreen)
            Screen.IsFullScreen = true;

        BeginResettle("start");
    }

    protected override void OnLateStep()
    {
        if (HasScreenChanged())
            Apply();
    }

    protected override void OnDisabled() => App.Current.Scenes.SceneLoaded -= OnSceneLoaded;

    private void OnSceneLoaded(Scene scene) => BeginResettle($"sceneLoaded:{scene.Name}");

    private IEnumerator Resettle()
    {
        // Unscaled time lets the wait end even while the game's time stands still.
        float deadline = Time.UnscaledNow + resettleMaxSeconds;
        for (int stable = 0; Time.UnscaledNow < deadline && stable < Math.Max(1, resettleStableFrames);)
        {
            (int, int) before = lastSize;
            yield return Wait.EndOfFrame;
            stable = before == lastSize ? stable + 1 : 0;
        }

        // Runs even if the size never changed, which also fits cameras that have appeared since
        // the first pass.
        Apply();
        LogDiagnostics("settled");
    }

    private void Publish(float screenAspect, float contentAspect)
    {
        Results shared = results.Value;
        // Only content narrower than the design needs a wider view: 0.4615 / 0.4 = 1.154 raises a
        // half height of 13.35 to 15.4, which keeps the designed width in sight. Wider content
        // stays at 1.
        shared.Zoom = MathF.Max(1, DesignAspect / contentAspect);
        if (designAspectWidth > 0)
            shared.DesignRatio = designAspectHeight / designAspectWidth;

        Rect viewport = ComputeViewportRect(tallScreenAlignBottom, screenAspect, contentAspect);
        Rect frame = ComputeViewportRect(tallScreenAlignBottom, screenAspect, DesignAspect);
        // Zoom and DesignRatio are already stored here, so a change in them alone raises no event.
        // Both rectangles are set before the event, so listeners read a matching pair.
        if (viewport == shared.Viewport && frame == shared.Frame)
            return;

        shared.Viewport = viewport;
        shared.Frame = frame;
        Guard.Run(shared.Changed);
    }

    private void FitCameras(Color barColor)
    {
        List<Camera> cameras = App.Current.Scenes.FindAll<Camera>();
        // Bar cameras are left out by name, or they would be given bars of their own.
        cameras.RemoveAll(camera => !camera.IsRunning || camera.Object.Tag != Camera.MainTag || camera.Name == BackgroundCameraName);
        foreach (Camera camera in cameras)
        {
            camera.Viewport = CurrentViewportRect;
            camera.OrthographicSize *= TakeZoom(camera);
            EnsureBackgroundCamera(camera, barColor);
        }

        foreach (VirtualCamera view in VirtualCamera.All)
            view.OrthographicSize *= TakeZoom(view);

        if (cameras.Count >= 2 && !hasWarned)
        {
            Log.Warning($"[ScreenAdapt] 检测到 {cameras.Count} 台启用的 MainCamera 同时存在，二者都会被套 rect/补边。"
                + $"若画面异常请确认是否应只对其中一台生效。场景={App.Current.Scenes.Active.Name}");
        }

        // Falls back to false once fewer than two are left, so the next time it happens is
        // reported too.
        hasWarned = cameras.Count >= 2;
    }

    /// <summary>The part of the zoom that a camera has not been given yet, so that no camera is zoomed twice.</summary>
    private float TakeZoom(Component camera)
    {
        // A zoom of 1.2 gives a new camera the factor 1.2, then 1 on each repeat; back at zoom 1
        // it gives 1 / 1.2, which undoes the first.
        float before = appliedZooms.GetValueOrDefault(camera, 1);
        appliedZooms[camera] = results.Value.Zoom;
        return results.Value.Zoom / before;
    }

    private static void EnsureBackgroundCamera(Camera main, Color barColor)
    {
        SceneObject? found = main.Object.Find(BackgroundCameraName);
        Camera bars = (found != null ? found : new SceneObject(BackgroundCameraName, main.Object)).GetOrAdd<Camera>();
        bars.Background = barColor;
        // Draws no objects, just its background colour, and its lower depth puts that behind the
        // main camera's picture.
        bars.CullingMask = 0;
        bars.Depth = main.Depth - 1;
    }

    private sealed class Results
    {
        public float Zoom = 1;
        public float DesignRatio = LegacyDesignAspect;
        public Rect Viewport = Rect.Whole;
        public Rect Frame = Rect.Whole;
        public Action? Changed;
    }
}
