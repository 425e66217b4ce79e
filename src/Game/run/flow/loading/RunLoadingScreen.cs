/*
 * Builds the loading cover in code and then keeps its bar and picture up to date. Build creates
 * the canvas and assigns the fields that the other members use, so a screen has to come from
 * there. Callers move the bar through Progress, directly or in eased steps with Approach, and call
 * ApplySharedLoadingBackground to show the backdrop of the chain that
 * LoadingBackgroundSessionState is running.
 */
namespace KelmoroScript.SceneSystem;

/// <summary>A look into the bottle and a thin bar: what covers the way into a run, in both of its scenes.</summary>
public sealed class RunLoadingScreen : Component
{
    /// <summary>The resident backdrop and one for each land.</summary>
    public const int BackdropCount = 6;

    private Image backdrop = null!;
    private PortholeWalker walker = null!;
    private RectNode fill = null!;
    private Label? percent;

    public float Progress
    {
        get;
        set
        {
            // The cut-off value drives both the right anchor of the fill and the text. The cast
            // drops the fraction, so 0.999 still reads 99%.
            field = Math.Clamp(value, 0, 1);
            fill.AnchorMax = new Vector2(field, 1);
            if (percent != null)
                percent.Text = $"{(int)(field * 100)}%";
        }
    }

    public static RunLoadingScreen Build(Scene scene, bool showsPercent)
    {
        SceneObject canvas = scene.Create("LoadingCanvas");
        GameScreen.AddCanvas(canvas, CanvasMode.Overlay, CanvasOrder.Highest - 1);
        canvas.Layer("Ink").Add<Image>().Color = Palette.Ink950;
        SceneObject page = canvas.Layer("Page").AsPage();

        RunLoadingScreen screen = canvas.Add<RunLoadingScreen>();
        screen.backdrop = page.Picture("Backdrop", Zone.Whole);
        screen.walker = PortholeWalker.AddTo(page);
        screen.walker.Object.Active = false;
        SceneObject bar = page.Box("ProgressBar", 200, 2400, 800, 24);
        bar.Add<Image>().Sprite = Sprites.Get("ui/bar", 800, 24);
        SceneObject filled = bar.Box("Channel", 4, 4, 792, 16).Layer("Fill");
        filled.Add<RectMask>();
        filled.Box("Amber", 0, 0, 792, 16).Add<Image>().Sprite = Sprites.Get("ui/bar/fill/#E7B252", 792, 16);
        screen.fill = filled.Rect!;
        if (showsPercent)
            screen.percent = page.Label("ProgressText", (200, 2440, 800, 56), Lettering.Label.Centered.Shadowed());
        // Has to follow the assignments of fill and percent, because the setter writes to both.
        screen.Progress = 0;
        return screen;
    }

    /// <summary>Shows the backdrop of the running chain.</summary>
    public void ApplySharedLoadingBackground()
    {
        Sprite wholeBottle = Sprites.Get("start/awake");
        LoadingBackgroundSessionState.ResolveSprite(wholeBottle, sprite =>
        {
            // The sprite comes through a callback, so the picture is checked at that moment and
            // not before the request.
            if (backdrop == null)
                return;
            backdrop.Show(sprite);
            // The walker shows only over a land's picture, not over the resident one that was
            // passed in as the fallback.
            walker.Object.Active = sprite != wholeBottle;
        });
    }

    /// <summary>Moves the bar a frame's way towards the target.</summary>
    public void Approach(float target, float speed) => Progress += (target - Progress) * MathF.Min(1, speed * Time.UnscaledDelta);
}
