/*
 * Presents the draw pile as a bottle that opens the list of marks, plays the draw, flashes with a
 * message and takes in the marks that leave the hand. The bottle's position for flights is moved
 * to the depth of the hand's marks, so that a flight does not drift out of their plane. The
 * feedback tasks end with their animations, and are already completed when there is nothing to
 * show or no flight animator.
 */
namespace Game;

// The draw pile: the bottle, what flies into it, and the list of its marks.
public sealed partial class RunningPanelNewCtrl
{
    private const float RefreshMarkToBottleDuration = 0.32f;
    private const float RefreshMarkToBottleStagger = 0.06f;
    private const float MarkChangedFeedbackStagger = 0.06f;
    private const float LargestMarkTilt = 25;

    private static readonly FloatingPopupStyle markBottleBeatPopupStyle = new() { textScaleMultiplier = 1.4375f, streamBeat = true };
    private static readonly Vector2 markBottleBeatPopupOffset = new(-36, 82);

    private static List<MistNumber> HandMarks => MarkDeckService.InstanceOrNull is { } deck ? deck.GetHandMistNumbers() : [];

    public async Task OpenDrawPilePanel()
    {
        Log.Info("[RunningPanelNewCtrl] OpenDrawPile button clicked");
        BasePanel? panel = await GlobalUIManager.Instance.OpenOrFocusPanelWithCameraCanvas(ForestMainUIPanels.markListDisplayPanel);
        if (panel is MarkListDisplayPanelCtrl list)
            list.ShowAllPile();
        else
            Log.Error("[RunningPanelNewCtrl] 无法生成 MarkListDisplayPanel");
    }

    /// <summary>
    /// Takes the depth of the first mark in the hand, and -1 when the hand is empty or there is no
    /// deck.
    /// </summary>
    public static float GetMarkPlaneZ() => HandMarks is [var first, ..] ? first.Object.Position.Z : -1;

    public static Vector3 AlignToMarkPlane(Vector3 position) => position with { Z = GetMarkPlaneZ() };

    public Vector3 GetDrawBottleWorldPos() => AlignToMarkPlane(openDrawPileBtn.Object.Position);

    public SceneObject GetDrawBottleDiceIconTransform() => markBottleDrawAnimator.resultIcon.Object;

    public UIFlashScaleFadeEffect EnsureBottleImpactFx() => UIFlashScaleFadeEffect.Ensure(GetDrawBottleDiceIconTransform())!;

    public void FlashDrawBottle() => EnsureBottleImpactFx().Play(emphasized: true);

    public void PlayMarkBottleDrawAnimation() => markBottleDrawAnimator.PlayRandomResult();

    public void PlayMarkBottleDrawAnimation(int pointValue) => markBottleDrawAnimator.PlayResult(pointValue);

    /// <summary>False when there is nothing to say.</summary>
    public bool ShowMarkBottleBeatPopup(string? message, Color themeColor)
    {
        if (string.IsNullOrWhiteSpace(message))
            return false;
        FlashDrawBottle();
        // The tag gets the first seven characters of the hex colour, room for a # and six digits.
        UiPresentTool.showFloatingPopup(openDrawPileBtn.Object, $"<color={themeColor.ToHex()[..7]}><b>{message}</b></color>",
            markBottleBeatPopupOffset, style: markBottleBeatPopupStyle, topMost: true);
        return true;
    }

    /// <summary>Those of the marks that are in the hand show their change one after the other, and the bottle hops for the rest.</summary>
    public Task PlayChangedMarksFeedbackAsync(IReadOnlyCollection<int> changedUids)
    {
        // Without changes even the bottle stays still; with some it hops, also when none of them
        // is in the hand.
        if (changedUids.Count == 0)
            return Task.CompletedTask;
        // Marks are filtered before they are numbered, so the delays have no gaps: 0, 0.06 and
        // 0.12 seconds for three marks in the hand. The query only runs when it is spread below,
        // which starts them all together with the bottle's hop.
        IEnumerable<Task> changes = HandMarks
            .Where(mark => changedUids.Contains(mark.uid) && mark.Object.ActiveInHierarchy)
            .Select(mark => mark.Object.Get<DungeonDropNumberShow>()!)
            .Select((look, index) => look.PlayMarkChangedFeedbackAsync(MarkChangedFeedbackStagger * index));
        return Task.WhenAll([.. changes, markBottleDrawAnimator.PlayDrawBottleRollJumpAsync()]);
    }

    /// <summary>
    /// Finds the marks by their uids among the deck's current ones, tilts each at random by up to
    /// 25 degrees to either side, and sends them off 0.06 seconds apart.
    /// </summary>
    private Task PlaySelectedMarksFlyToBottleAsync(IReadOnlyCollection<int> uids, MarkDeckService deck)
    {
        if (ObjectFlyAnimator.InstanceOrNull is not { } flights)
            return Task.CompletedTask;
        List<SceneObject> marks = [.. deck.GetCurrentMarks().Where(mark => uids.Contains(mark.Get<MistNumber>()!.uid))];
        marks.ForEach(mark => mark.LocalRotation = Chance.Looks.Range(-LargestMarkTilt, LargestMarkTilt));
        var flight = new ObjectFlyConfig
        {
            duration = RefreshMarkToBottleDuration, pathType = FlyPathType.Bezier, bezierControlOffset = new Vector3(0, 0.8f, 0),
            enableRotation = true, rotationSpeed = 720, enableScale = true, endScale = new Vector2(0.3f),
        };
        return flights.CollectFlyAnimationAsync(marks, GetDrawBottleWorldPos(), flight, RefreshMarkToBottleStagger);
    }
}
