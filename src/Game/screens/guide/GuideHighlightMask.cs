namespace Narrative.Guide;

/// <summary>
/// Dims the screen but for one or two holes. A hole on a rectangle of the interface follows it; one around a thing of the world stays
/// on that place of the world. Margins are in pixels of the design. So both are right in whatever size the window is given meanwhile.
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

    public Rect? FirstHole => AreaOf(first);

    public Rect? SecondHole => AreaOf(second);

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
        first = new Cut(() => null, shape, 0, Rect.Around(center, size));

    public void SetSecondTarget(Component? element, GuideHighlightShape shape, float padding) =>
        second = CutAround(element, shape, padding);

    public void ClearHighlight() => first = second = null;

    public void ClearSecondHighlight() => second = null;

    public void SetMaskColor(Color color) => veil.Color = color;

    protected override void OnLateStep()
    {
        float scale = Object.CanvasScale();
        float breath = MathF.Sin(Time.UnscaledNow * BreathsPerSecond * MathF.Tau);
        veil.First = HoleOf(first);
        veil.Second = HoleOf(second);
        veil.Feather = feather * scale;
        veil.RimWidth = RimWidth * scale;
        veil.RimGlow = RimGlow * scale;
        veil.RimColor = Palette.Brass300.WithAlpha(0.8f + 0.2f * breath);
    }

    private static Cut? CutAround(Component? element, GuideHighlightShape shape, float padding)
    {
        if (element is RectNode rect && rect != null)
            return new Cut(() => rect != null && rect.Object.ActiveInHierarchy ? rect.ScreenRect() : null, shape, padding, rect.ScreenRect());
        return GuideElement.WorldBox(element) is { } box ? CutAround(box, shape, padding) : null;
    }

    private static Cut? CutAround(Rect worldBox, GuideHighlightShape shape, float padding) =>
        GuideElement.ScreenRect(worldBox) is { } seen ? new Cut(() => GuideElement.ScreenRect(worldBox), shape, padding, seen) : null;

    private Rect? AreaOf(Cut? cut)
    {
        if (cut is null)
            return null;
        cut.Seen = cut.Find() ?? cut.Seen;
        return cut.Seen.Grow((cut.Padding < 0 ? DefaultPadding : cut.Padding) * Object.CanvasScale());
    }

    private Hole? HoleOf(Cut? cut) => AreaOf(cut) is not { } area ? null : new Hole(
        area,
        cut!.Shape == GuideHighlightShape.RoundedRect ? cornerRadius * Object.CanvasScale() : 0,
        IsEllipse: cut.Shape == GuideHighlightShape.Circle);

    /// <param name="Find">Where its element is now, in pixels of the screen; null leaves the hole where it was.</param>
    private sealed record Cut(Func<Rect?> Find, GuideHighlightShape Shape, float Padding, Rect Seen)
    {
        public Rect Seen { get; set; } = Seen;
    }
}
