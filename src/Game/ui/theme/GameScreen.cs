namespace Game;

/// <summary>What every scene shows its things with: the camera, and the frames of the three named canvases.</summary>
public sealed record GameScreen(Camera Camera, SceneObject Main, SceneObject CameraCanvas, SceneObject Overlay)
{
    public const string MainName = "Canvas";
    public const string CameraCanvasName = "Canvas_Camera";
    public const string OverlayName = "Canvas_Overlay";

    private const float MinAspect = 0.44f;
    private const float MaxAspect = 0.47f;

    /// <summary>What screens are designed for, in pixels; a hundred of them are one unit of the world.</summary>
    public static readonly Vector2 Size = new(Screen.DesignWidth, Screen.DesignHeight);

    /// <summary>The most that is seen between the bars, in either direction.</summary>
    public static readonly Vector2 WidestSize = new(Size.Y * MaxAspect, Size.X / MinAspect);

    /// <summary>What lies between the bars, in pixels of the screen.</summary>
    public static Rect ViewportPixels
    {
        get
        {
            var screen = new Vector2(App.Current.Screen.Width, App.Current.Screen.Height);
            Rect viewport = UIScreenFixedHandler.CurrentViewportRect;
            return Rect.FromMinMax(viewport.Min * screen, viewport.Max * screen);
        }
    }

    /// <summary>
    /// Gives a scene its camera, canvases and world taps. The first also brings the bars and the transitions, which stay.
    /// </summary>
    public static GameScreen AddTo(Scene scene)
    {
        SceneObject eye = scene.Create("Main Camera");
        eye.Tag = Camera.MainTag;
        Camera camera = eye.Add<Camera>(one => one.Background = Palette.Ink950);
        eye.Add<ScreenAdaptProfile>(profile =>
        {
            profile.minAspect = MinAspect;
            profile.maxAspect = MaxAspect;
            profile.barColor = Palette.Ink950;
        });
        scene.Create(nameof(RaycastController)).Add<RaycastController>(taps => taps.cameraCaster = camera);
        scene.Create(nameof(SavingFailsNotice)).Add<SavingFailsNotice>();
        scene.Create(nameof(DamageNotice)).Add<DamageNotice>();

        if (UIScreenFixedHandler.InstanceOrNull == null)
            scene.Create(nameof(UIScreenFixedHandler)).Add<UIScreenFixedHandler>(FitToDesign);
        if (UITransitionManager.InstanceOrNull == null)
            Templates.Create(nameof(UITransitionManager));

        return new GameScreen(
            camera,
            Frame(MainName, CanvasMode.Overlay, CanvasOrder.Main),
            Frame(CameraCanvasName, CanvasMode.Camera, CanvasOrder.Camera),
            Frame(OverlayName, CanvasMode.Overlay, CanvasOrder.Overlay));

        SceneObject Frame(string name, CanvasMode mode, int order) =>
            UIFrameHost.GetFrame(AddCanvas(scene.Create(name), mode, order).Object)!;
    }

    /// <summary>Makes a root object a canvas on which all of <see cref="Size"/> is seen.</summary>
    public static Canvas AddCanvas(SceneObject root, CanvasMode mode, int order) => root.Add<Canvas>(canvas =>
    {
        canvas.Mode = mode;
        canvas.Order = order;
        canvas.ReferenceSize = Size;
        canvas.ShowsWhole = true;
        if (mode == CanvasMode.Camera)
            canvas.SortingLayer = CanvasOrder.Layer;
    });

    private static void FitToDesign(UIScreenFixedHandler handler)
    {
        handler.designAspectWidth = Size.X;
        handler.designAspectHeight = Size.Y;
        handler.defaultBarColor = Palette.Ink950;
        handler.keepFullScreen = false;

        // The world is centred in the viewport, and the interface must lie on it.
        handler.tallScreenAlignBottom = false;
    }
}
