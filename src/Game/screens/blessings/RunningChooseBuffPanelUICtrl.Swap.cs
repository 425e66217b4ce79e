/*
 * Switches the panel between its two layouts: the offer, and the swap, in which only the picked
 * card stays in sight. PickedSlot alone decides which one holds: EnterSwapMode sets it,
 * ReturnFromSwapMode clears it, and both then call ShowMode, which animates every part from that
 * state. The blessing bar is lifted to another canvas layer for the swap, and must be put back
 * when the swap ends.
 */
namespace Game;

// With no slot free, the chosen card waits in the middle while the bar offers the owned blessings for it.
public sealed partial class RunningChooseBuffPanelUICtrl
{
    private const float SwapAnimDuration = 0.5f;
    private const float CardFadeShare = 0.8f;
    private const float ButtonFadeSeconds = 0.3f;

    /// <summary>Brings the two buttons to the middle while the magnifying glass is away.</summary>
    private const float SwapButtonsShift = 108;

    public void ReturnFromSwapMode()
    {
        if (!IsInSwapMode || isOperationRunning)
            return;
        AudioManager.PlaySfx("UI_Cancel");
        PickedSlot = null;
        WithdrawSwapButtons();
        swapLift?.Restore();
        ShowMode();
    }

    private static void WithdrawSwapButtons()
    {
        if (RogueBuffDisplayPanel.Instance is { } bar)
            bar.ExitSwapMode();
    }

    private static Tween FadeTo(SceneObject part, bool isShown, float seconds)
    {
        CanvasGroup group = part.GetOrAdd<CanvasGroup>();
        // An inactive part starts from alpha 0, so the return button and the swap hint fade in the
        // first time instead of popping up.
        if (!part.Active)
            group.Alpha = 0;
        // A part that fades out stays active at alpha 0; turning off its pointer blocking at once
        // keeps it from catching taps meanwhile.
        part.Active |= isShown;
        group.BlocksPointer = isShown;
        return group.FadeTo(isShown ? 1 : 0, Pace.Seconds(seconds));
    }

    private void EnterSwapMode(BuffChooseSlotUICtrl picked)
    {
        PickedSlot = picked;
        if (RogueBuffDisplayPanel.Instance is { } bar)
        {
            swapLift = new InspectTarget(bar.Object.GetOrAdd<Canvas>());
            swapLift.Lift(CanvasOrder.Layer);
            bar.EnterSwapMode(existing => OnSwapPicked(existing).Forget());
        }
        ShowMode();
    }

    private void ShowMode()
    {
        bool isOffering = !IsInSwapMode;
        SetArmed(null);
        // Two transitions must not move the same nodes. The new one starts from wherever the
        // killed one left them.
        swapTransition?.Kill();
        var transition = new Sequence();
        foreach ((int index, BuffChooseSlotUICtrl card) in cards.Index())
        {
            RectNode place = card.Object.Rect!;
            // Height is kept and only X changes. With three cards the offer puts them at 210, 600
            // and 990; the picked one goes to 600.
            Vector2 goal = place.AnchoredPosition with { X = 600 + (card == PickedSlot ? 0 : OffsetOf(index)) };
            transition.Join(place.MoveAnchoredTo(goal, Pace.Seconds(SwapAnimDuration)))
                .Join(FadeTo(card.Object, isOffering || card == PickedSlot, CardFadeShare * SwapAnimDuration));
        }
        RectNode row = buttonRow.Rect!;
        swapTransition = transition
            .Join(FadeTo(veil.Object, isOffering, SwapAnimDuration))
            .Join(row.MoveAnchoredTo(row.AnchoredPosition with { X = isOffering ? 0 : SwapButtonsShift }, Pace.Seconds(SwapAnimDuration)))
            .Join(FadeTo(heading, isOffering, ButtonFadeSeconds))
            .Join(FadeTo(rerollButton.Object, isOffering, ButtonFadeSeconds))
            .Join(FadeTo(inspectController.toggleButton!.Object, isOffering, ButtonFadeSeconds))
            .Join(FadeTo(swapHint, !isOffering, ButtonFadeSeconds))
            .Join(FadeTo(returnButton.Object, !isOffering, ButtonFadeSeconds))
            .Unscaled().BoundTo(this);
    }
}
