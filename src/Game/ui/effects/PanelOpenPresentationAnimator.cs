/*
 * Flattens a dialog's frame and hides its blocks when enabled, then waits for a caller to open it.
 * PlayDefaultOpen does the whole opening; a caller that wants its own order uses
 * PlayPanelExpandAsync, FadeContentInAsync and SetAllContentRaycasts instead. Every tween passes
 * through Own, which binds it to this component, so that KillAll can stop it on a new preparation
 * or on disabling.
 */
namespace Game;

/// <summary>
/// Opens a dialog: its frame unfolds from a line, then its blocks fade in. It stays flat and hidden until it is asked to.
/// </summary>
public sealed class PanelOpenPresentationAnimator : Component
{
    /// <summary>The frame; the child "Panel" when absent.</summary>
    public RectNode? panelRoot;

    /// <summary>The blocks; the frame's children when there are none.</summary>
    public SceneObject[] contentRoots = [];
    public float panelExpandDuration = 0.1f;
    public float contentFadeDuration = 0.2f;
    public EaseFunction panelEase = Ease.OutQuad;
    public EaseFunction contentEase = Ease.OutQuad;

    private Vector2? openScale;

    private SceneObject? Frame => panelRoot != null ? panelRoot.Object : Object.Find("Panel");

    /// <summary>
    /// Given blocks take precedence, and null entries among them are skipped. With neither blocks
    /// nor a frame the list is empty, and the fade has nothing to do.
    /// </summary>
    private IEnumerable<SceneObject> Blocks =>
        contentRoots.Length > 0 ? contentRoots.Where(block => block != null) : Frame is { } frame ? frame.Children : [];

    public void PrepareForOpen()
    {
        Tween.KillAll(this);
        if (Frame is { } frame)
            frame.LocalScale = OpenScaleOf(frame) with { Y = 0 };
        foreach (SceneObject block in Blocks)
            SetRootVisible(block, visible: false, blocksRaycasts: false);
    }

    public Tween PlayDefaultOpen()
    {
        PrepareForOpen();
        // With the default durations the frame unfolds for 0.1 seconds and the blocks fade in for
        // 0.2, so taps are accepted after 0.3.
        return Own(new Sequence().Append(Expand()).Append(FadeIn([]))).OnComplete(() => SetAllContentRaycasts(true));
    }

    /// <summary>
    /// Starts from the frame's present scale, so the unfolding shows only if PrepareForOpen has
    /// flattened the frame before.
    /// </summary>
    public Task PlayPanelExpandAsync() => Own(Expand()).Completion;

    /// <summary>The blocks take no taps afterwards, until <see cref="SetAllContentRaycasts"/> says so.</summary>
    public Task FadeContentInAsync(params SceneObject?[] excludedRoots) => Own(FadeIn(excludedRoots)).Completion;

    public void SetRootVisible(SceneObject? root, bool visible, bool blocksRaycasts)
    {
        if (root != null)
            SetRaycasts(root, blocksRaycasts).Alpha = visible ? 1 : 0;
    }

    public void SetAllContentRaycasts(bool blocksRaycasts)
    {
        foreach (SceneObject block in Blocks)
            SetRaycasts(block, blocksRaycasts);
    }

    protected override void OnEnabled() => PrepareForOpen();

    protected override void OnDisabled() => Tween.KillAll(this);

    private static CanvasGroup SetRaycasts(SceneObject block, bool takesTaps)
    {
        CanvasGroup group = block.GetOrAdd<CanvasGroup>();
        group.Interactable = group.BlocksPointer = takesTaps;
        return group;
    }

    private Tween Own(Tween tween) => tween.Unscaled().BoundTo(this);

    /// <summary>
    /// The scale is remembered at the first call, before PrepareForOpen sets Y to 0; a later
    /// reading could find the frame flat or half open. A frame first found flat is taken to open to
    /// a Y of 1.
    /// </summary>
    private Vector2 OpenScaleOf(SceneObject frame) =>
        openScale ??= MathF.Abs(frame.LocalScale.Y) < 1e-6f ? frame.LocalScale with { Y = 1 } : frame.LocalScale;

    private Tween Expand()
    {
        var expand = new Sequence();
        return Frame is { } frame ? expand.Append(frame.ScaleTo(OpenScaleOf(frame), panelExpandDuration).WithEase(panelEase)) : expand;
    }

    /// <summary>
    /// Taps are turned off while the sequence is being built, not when it plays. Excluded blocks
    /// keep their alpha and their taps as they are. The others fade together, so their number does
    /// not lengthen the fade.
    /// </summary>
    private Sequence FadeIn(SceneObject?[] excluded)
    {
        var fade = new Sequence();
        foreach (SceneObject block in Blocks.Where(block => !excluded.Contains(block)))
            fade.Join(SetRaycasts(block, takesTaps: false).FadeTo(1, contentFadeDuration).WithEase(contentEase));
        return fade;
    }
}
