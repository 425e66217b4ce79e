/*
 * Builds two layers under a canvas on first use of Frame, a scrim and a frame for panels, and
 * reuses layers that already bear those names.
 */
namespace Game;

/// <summary>Gives a canvas a frame in the designed shape, in which its panels lie, and a scrim behind it.</summary>
public sealed class UIFrameHost : Component
{
    public const string ScrimName = "__UIScrim";
    public const string FrameName = "__UISafeFrame";

    public Color scrimColor = Color.Clear;
    public bool scrimRaycastTarget;

    private SceneObject? frame;

    public SceneObject Frame => frame != null ? frame : frame = Build();

    public static SceneObject? GetFrame(SceneObject? canvas) => canvas == null ? null : canvas.GetOrAdd<UIFrameHost>().Frame;

    private SceneObject Build()
    {
        Image scrim = TopLayer(ScrimName).GetOrAdd<Image>();
        scrim.Color = scrimColor;
        scrim.RaycastTarget = scrimRaycastTarget;
        // A clear scrim must still be on when it is to catch touches.
        scrim.Enabled = scrimColor.A > 0 || scrimRaycastTarget;

        // Must come after the scrim: TopLayer moves each layer to the end of its siblings, so the
        // later one lies in front.
        SceneObject built = TopLayer(FrameName);
        built.GetOrAdd<ContentSafeAreaFitter>().ApplySafeArea = false;
        return built;
    }

    private SceneObject TopLayer(string name)
    {
        SceneObject? found = Object.Find(name);
        SceneObject layer = found != null ? found : Object.Layer(name);
        layer.SiblingIndex = int.MaxValue;
        return layer;
    }
}
