/*
 * Hides the panel's groups, lowers its contents and brings both back in one two-stage sequence.
 * OnEnabled starts this through PlayOpen, which stops the running reveal, calls PrepareForOpen and
 * builds the new sequence from the durations. The groups take no pointer input until the sequence
 * completes and EnableAllRaycasts runs. The contents' resting places are kept from one reveal to
 * the next.
 */
namespace Game;

/// <summary>
/// Reveals a hub panel whenever it becomes active: first some groups fade in, then others while content slides up. It takes as long as
/// the camera's glide, so that both arrive together.
/// </summary>
public sealed class PanelOpenInRevealAnimator : Component
{
    /// <summary>
    /// Keeps a stage from having no length. A camera blend that is no longer than this counts as
    /// none, and fallbackDuration applies.
    /// </summary>
    private const float Shortest = 1e-4f;

    public CanvasGroup[] stage1FadeGroups = [];
    public CanvasGroup[] stage2FadeGroups = [];
    public RectNode[] stage2SlideContents = [];
    public float slideDistance = 1080;

    /// <summary>The length where no director moves the camera.</summary>
    public float fallbackDuration = 1;
    public float stage1PortionOfTotal = 0.4f;

    /// <summary>Seconds by which the second stage overlaps the first.</summary>
    public float stage2StartAdvance = 0.1f;
    public EaseFunction fadeEase = Ease.OutQuad;
    public EaseFunction slideEase = Ease.OutCubic;

    private readonly Dictionary<RectNode, Vector2> originalPositions = [];
    private Sequence? activeSequence;

    /// <summary>
    /// False before the first reveal too, because null does not match the pattern.
    /// </summary>
    public bool IsOpenComplete => activeSequence is { IsRunning: false };

    public float RemainingOpenDuration => activeSequence?.Remaining ?? BlendDuration;

    private float BlendDuration => VirtualCameraDirector.Main is { BlendTime: > Shortest and var seconds } ? seconds : fallbackDuration;

    private IEnumerable<CanvasGroup> AllGroups => stage1FadeGroups.Concat(stage2FadeGroups);

    /// <summary>Completes when the running reveal ends or is cut short.</summary>
    public Task WaitForOpenCompleteAsync() => activeSequence?.Completion ?? Task.CompletedTask;

    public Sequence PlayOpen(float? totalDuration = null)
    {
        // Must come before the preparation, or the old tweens could go on writing to the groups
        // and contents that are being reset.
        activeSequence?.Kill();
        PrepareForOpen();
        float total = totalDuration ?? BlendDuration;
        float first = MathF.Max(total * stage1PortionOfTotal, Shortest);
        float second = MathF.Max(total - first, Shortest);
        // With a total of 1 and the default values, the first stage takes 0.4 and the second 0.6.
        // The second starts at 0.4 - 0.1 = 0.3, so the sequence lasts 0.9. A negative advance
        // counts as 0, and one longer than the first stage starts both together.
        float secondStart = MathF.Max(0, first - MathF.Max(0, stage2StartAdvance));
        // The interval gives the sequence its full length even when the arrays are empty; the
        // tweens are then inserted at their own times within it.
        Sequence reveal = activeSequence = new Sequence().AppendInterval(secondStart + second);
        foreach (CanvasGroup group in stage1FadeGroups)
            reveal.Insert(0, group.FadeTo(1, first).WithEase(fadeEase));
        foreach (CanvasGroup group in stage2FadeGroups)
            reveal.Insert(secondStart, group.FadeTo(1, second).WithEase(fadeEase));
        foreach (RectNode content in stage2SlideContents)
            reveal.Insert(secondStart, content.MoveAnchoredTo(originalPositions[content], second).WithEase(slideEase));
        reveal.Unscaled().BoundTo(this).OnComplete(EnableAllRaycasts);
        return reveal;
    }

    public void PrepareForOpen()
    {
        foreach (CanvasGroup group in AllGroups)
        {
            group.Alpha = 0;
            group.Interactable = false;
            group.BlocksPointer = false;
        }
        foreach (RectNode content in stage2SlideContents)
        {
            // Only the first position seen is kept. A reveal cut short leaves its content partway,
            // and reading that as the resting place would put it lower at each opening. A content
            // moved elsewhere later still returns to the first position.
            originalPositions.TryAdd(content, content.AnchoredPosition);
            content.AnchoredPosition = originalPositions[content] - new Vector2(0, slideDistance);
        }
    }

    public void EnableAllRaycasts()
    {
        foreach (CanvasGroup group in AllGroups)
            group.Interactable = group.BlocksPointer = true;
    }

    protected override void OnEnabled() => PlayOpen();

    protected override void OnDisabled() => activeSequence?.Kill();
}
