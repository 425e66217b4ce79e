namespace Game;

// The draw pile: the bottle, what flies into it, and the list of its marks.
public sealed partial class RunningPanelNewCtrl
{
    private const float MarkStaggerSeconds = 0.06f;
    private const float LargestMarkTilt = 25;

    private static readonly FloatingPopupStyle markBottleBeatPopupStyle = new() { textScaleMultiplier = 1.4375f, streamBeat = true };
    private static readonly Vector2 markBottleBeatPopupOffset = new(-36, 82);

    private static List<MistNumber> HandMarks => MarkDeckService.InstanceOrNull is { } deck ? deck.GetHandMistNumbers() : [];

    public async Task OpenDrawPilePanel()
    {
        Log.Info("[RunningPanelNewCtrl] OpenDrawPile button clicked");
        if (await GlobalUIManager.Instance.OpenOrFocusPanelWithCameraCanvas(ForestMainUIPanels.markListDisplayPanel) is MarkListDisplayPanelCtrl list)
            list.ShowAllPile();
        else
            Log.Error("[RunningPanelNewCtrl] 无法生成 MarkListDisplayPanel");
    }

    public static float GetMarkPlaneZ() => HandMarks is [var first, ..] ? first.Object.Position.Z : -1;

    public Vector3 GetDrawBottleWorldPos() => openDrawPileBtn.Object.Position with { Z = GetMarkPlaneZ() };

    public UIFlashScaleFadeEffect EnsureBottleImpactFx() => UIFlashScaleFadeEffect.Ensure(markBottleDrawAnimator.resultIcon.Object)!;

    public void FlashDrawBottle() => EnsureBottleImpactFx().Play(emphasized: true);

    public void PlayMarkBottleDrawAnimation() => markBottleDrawAnimator.PlayRandomResult();

    /// <summary>False when there is nothing to say.</summary>
    public bool ShowMarkBottleBeatPopup(string? message, Color themeColor)
    {
        if (string.IsNullOrWhiteSpace(message))
            return false;
        FlashDrawBottle();
        UiPresentTool.showFloatingPopup(openDrawPileBtn.Object, $"<color={themeColor.ToHex()[..7]}><b>{message}</b></color>",
            markBottleBeatPopupOffset, style: markBottleBeatPopupStyle, topMost: true);
        return true;
    }

    /// <summary>Those of the marks that are in the hand show their change one after the other, and the bottle hops for the rest.</summary>
    public Task PlayChangedMarksFeedbackAsync(IReadOnlyCollection<int> changedUids) => changedUids.Count == 0 ? Task.CompletedTask : Task.WhenAll(
    [
        .. HandMarks
            .Where(mark => changedUids.Contains(mark.uid) && mark.Object.ActiveInHierarchy)
            .Select((mark, index) => mark.Object.Get<DungeonDropNumberShow>()!.PlayMarkChangedFeedbackAsync(MarkStaggerSeconds * index)),
        markBottleDrawAnimator.PlayRollJumpAsync(),
    ]);

    private Task PlaySelectedMarksFlyToBottleAsync(IReadOnlyCollection<int> uids, MarkDeckService deck)
    {
        if (ObjectFlyAnimator.InstanceOrNull is not { } flights)
            return Task.CompletedTask;
        List<SceneObject> marks = [.. deck.GetCurrentMarks().Where(mark => uids.Contains(mark.Get<MistNumber>()!.uid))];
        marks.ForEach(mark => mark.LocalRotation = float.Lerp(-LargestMarkTilt, LargestMarkTilt, Chance.Looks.Value()));
        var flight = new ObjectFlyConfig
        {
            duration = 0.32f, pathType = FlyPathType.Bezier, bezierControlOffset = new Vector3(0, 0.8f, 0),
            enableRotation = true, rotationSpeed = 720, enableScale = true, endScale = new Vector2(0.3f),
        };
        return flights.CollectFlyAnimationAsync(marks, GetDrawBottleWorldPos(), flight, MarkStaggerSeconds);
    }
}
