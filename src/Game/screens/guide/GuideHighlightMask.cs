namespace Narrative.Guide;

/// <summary>
/// Dims the screen but for one or two holes. A hole on a rectangle of the interface follows it; any other stays on its place in the
/// world, whatever size the window is given meanwhile. Margins are in pixels of the design.
/// </summary>
public sealed class GuideHighlightMask : Component
{
    public const float DefaultPadding = 15;

    private const float RimWidth = 4;
    private const float RimGlow = 30;
    private const float BreathsPerSecond = 0.6f;

    public float feather = 14;
    public float cornerRadius = 28;

    private HollowMask veil = null!;
    private Cut? first;
    private Cut? second;

    public Rect? FirstHole => first?.AreaAt(Object.CanvasScale());

    public Rect? SecondHole => second?.AreaAt(Object.CanvasScale());

    public static GuideHighlightMask AddTo(SceneObject page)
    {
        SceneObject root = page.Box("HighlightMask", Zone.Inset(GameScreen.Size.X - GameScreen.WidestSize.X));
        HollowMask veil = root.Add<HollowMask>(one => one.RaycastTarget = false);
        return root.Add<GuideHighlightMask>(mask => mask.veil = veil);
    }

    /// <summary>Frames a rectangle, a renderer or a collider; without one there is no hole.</summary>
    public void SetTarget(Component? element, GuideHighlightShape shape, float padding) => first = CutAround(element, shape, padding);

    public void SetTarget(SceneObject node, Vector2 worldSize, GuideHighlightShape shape, float padding) =>
        first = CutAround(Rect.Around(node.Position2, worldSize), shape, padding);

    public void SetTargetScreenRect(Vector2 center, Vector2 size, GuideHighlightShape shape) =>
        first = new Cut(Rect.Around(center, size), () => null, shape, 0);

    public void SetSecondTarget(Component? element, GuideHighlightShape shape, float padding) =>
        second = CutAround(element, shape, padding);

    public void ClearHighlight() => first = second = null;

    public void ClearSecondHighlight() => second = null;

    public void SetMaskColor(Color color) => veil.Color = color;

    protected override void OnLateStep()
    {
        float scale = Object.CanvasScale();
        float breath = MathF.Sin(Time.UnscaledNow * BreathsPerSecond * MathF.Tau);
        veil.First = first?.ToHole(cornerRadius, scale);
        veil.Second = second?.ToHole(cornerRadius, scale);
        veil.Feather = feather * scale;
        veil.RimWidth = RimWidth * scale;
        veil.RimGlow = RimGlow * scale;
        veil.RimColor = Palette.Brass300.WithAlpha(0.8f + 0.2f * breath);
    }

    private static Cut? CutAround(Component? element, GuideHighlightShape shape, float padding)
    {
        if (element is not RectNode rect || rect == null)
            return GuideElement.WorldBox(element) is { } box ? CutAround(box, shape, padding) : null;
        return new Cut(rect.ScreenRect(), Find, shape, padding);

        Rect? Find() => rect != null && rect.Object.ActiveInHierarchy ? rect.ScreenRect() : null;
    }

    private static Cut? CutAround(Rect worldBox, GuideHighlightShape shape, float padding) =>
        GuideElement.ScreenRect(worldBox) is { } seen ? new Cut(seen, () => GuideElement.ScreenRect(worldBox), shape, padding) : null;

    /// <param name="find">Where its element is now, in pixels of the screen; null leaves the hole where it was seen last.</param>
    private sealed class Cut(Rect seen, Func<Rect?> find, GuideHighlightShape shape, float padding)
    {
        public Rect AreaAt(float scale)
        {
            seen = find() ?? seen;
            return seen.Grow((padding < 0 ? DefaultPadding : padding) * scale);
        }

        public Hole ToHole(float corner, float scale) => new(
            AreaAt(scale), shape == GuideHighlightShape.RoundedRect ? corner * scale : 0, IsEllipse: shape == GuideHighlightShape.Circle);
    }
}
