namespace Narrative.Guide;

/// <summary>
/// Dims the screen but for one or two holes. A hole on a rectangle of the interface follows it; any other stays where it was cut.
/// Margins are in pixels of the design, whatever the window's size.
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

    public Rect? FirstHole => first?.Area;

    public Rect? SecondHole => second?.Area;

    public static GuideHighlightMask AddTo(SceneObject page)
    {
        SceneObject root = page.Box("HighlightMask", Zone.Inset(GameScreen.Size.X - GameScreen.WidestSize.X));
        HollowMask veil = root.Add<HollowMask>(one => one.RaycastTarget = false);
        return root.Add<GuideHighlightMask>(mask => mask.veil = veil);
    }

    /// <summary>Frames a rectangle, a renderer or a collider; without one there is no hole.</summary>
    public void SetTarget(Component? element, GuideHighlightShape shape, float padding) => first = CutAround(element, shape, padding);

    public void SetTarget(SceneObject node, Vector2 worldSize, GuideHighlightShape shape, float padding) =>
        first = CutAround(GuideElement.ScreenRect(Rect.Around(node.Position2, worldSize)), shape, padding);

    public void SetTargetScreenRect(Vector2 center, Vector2 size, GuideHighlightShape shape) =>
        first = CutAround(Rect.Around(center, size), shape, 0);

    public void SetSecondTarget(Component? element, GuideHighlightShape shape, float padding) =>
        second = CutAround(element, shape, padding);

    public void ClearHighlight() => first = second = null;

    public void ClearSecondHighlight() => second = null;

    public void SetMaskColor(Color color) => veil.Color = color;

    protected override void OnLateStep()
    {
        float scale = Object.CanvasScale();
        float breath = MathF.Sin(Time.UnscaledNow * BreathsPerSecond * MathF.Tau);
        veil.First = first?.ToHole(cornerRadius * scale);
        veil.Second = second?.ToHole(cornerRadius * scale);
        veil.Feather = feather * scale;
        veil.RimWidth = RimWidth * scale;
        veil.RimGlow = RimGlow * scale;
        veil.RimColor = Palette.Brass300.WithAlpha(0.8f + 0.2f * breath);
    }

    private Cut? CutAround(Component? element, GuideHighlightShape shape, float padding) =>
        CutAround(GuideElement.ScreenRect(element), shape, padding, element as RectNode);

    private Cut? CutAround(Rect? box, GuideHighlightShape shape, float padding, RectNode? tracked = null) =>
        box is { } seen ? new Cut(seen, shape, (padding < 0 ? DefaultPadding : padding) * Object.CanvasScale(), tracked) : null;

    private sealed class Cut(Rect box, GuideHighlightShape shape, float margin, RectNode? tracked)
    {
        public Rect Area => box.Grow(margin);

        public Hole ToHole(float corner)
        {
            if (tracked != null && tracked.Object.ActiveInHierarchy)
                box = tracked.ScreenRect();
            return new Hole(Area, shape == GuideHighlightShape.RoundedRect ? corner : 0, IsEllipse: shape == GuideHighlightShape.Circle);
        }
    }
}
