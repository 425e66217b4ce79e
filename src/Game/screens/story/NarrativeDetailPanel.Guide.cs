/*
 * Plays the lines of a guide segment: a step frames its target, places the card, types the text
 * and then waits for a tap, a set time or a press on the target itself. CoGuide runs CoGuideStep
 * for one line after another, and that picks the wait from advanceOn and from whether a hole lies
 * over the hand. While presses may pass through, findOpenHole holds a function for the hole's
 * present place, which OnStep applies to holeFilter. OpenHole and CloseHole belong together, since
 * they also lift and restore the block on World.
 */
using System.Collections;

namespace Narrative;

// The steps of a guide: a hole in the dark, a card beside it, and a wait for what the player was asked to do.
public sealed partial class NarrativeDetailPanel
{
    /// <summary>
    /// Tries after the first one, so a target is looked for up to three times before the card is
    /// placed.
    /// </summary>
    private const int GuideHighlightRetryCount = 2;
    private const float GuideHoldSeconds = 0.35f;
    private const int ProbedFrames = 5;

    private static Pointer Pointer => App.Current.Pointer;

    private static void Probe(string moment, DialogueLine line) =>
        RuntimeMemoryProbe.Log($"Narrative.Guide {moment} target={line.guideTarget}");

    private IEnumerator CoGuide(IEnumerable<DialogueLine> lines)
    {
        Log.Info("[NarrativeDetailPanel] === 进入引导模式 ===");
        RuntimeMemoryProbe.Log("Narrative.Guide segment start");
        ShowLayer(guidePanel);
        RuntimeMemoryProbe.LogNextFrames(this, "Narrative.Guide guidePanel active", ProbedFrames);
        // Runs the lazy query once to its end; the loop below runs it afresh, so a skip between
        // two steps still stops the guide.
        DialogueLine? last = lines.LastOrDefault();
        foreach (DialogueLine line in lines)
            yield return CoGuideStep(line, isLast: line == last);
        highlightMask.ClearHighlight();
        guidePanel.Active = false;
        Log.Info("[NarrativeDetailPanel] === 引导模式结束 ===");
    }

    private IEnumerator CoGuideStep(DialogueLine line, bool isLast)
    {
        Log.Info($"[NarrativeDetailPanel] 引导步骤: target={line.guideTarget}, text={line.text}");
        Probe("line start", line);
        highlightMask.ClearHighlight();
        highlightMask.Object.Active = line.guideHighlightEnabled;
        // With highlighting on, the mask does the darkening and the veil is made clear, or the
        // hole would be veiled too.
        closeBackgroundImage.Color = Palette.Ink950.WithAlpha(line.guideHighlightEnabled ? 0 : GuideVeilStrength);
        guideCard.Object.Active = false;
        GuideFocusInfo focus = line.guideHighlightEnabled ? SetGuideHighlight(line) : default;
        // Waits a frame before trying again, which gives a target that is not ready the chance to
        // become so.
        for (int retry = 0; line.guideHighlightEnabled && focus.ShouldRetry && retry < GuideHighlightRetryCount && !IsSkipped; retry++)
        {
            yield return null;
            Probe("retry SetGuideHighlight", line);
            focus = SetGuideHighlight(line);
        }
        Probe("after SetGuideHighlight", line);
        PlaceCard(line, focus);

        // Without a framed target this stays null and the line falls back to the usual tap or
        // pause; the wait for a target would find none and end after one frame. Case and outer
        // blanks do not count, so " TargetHold " is read as targethold.
        string? advance = focus.valid ? line.advanceOn?.Trim().ToLowerInvariant() : null;
        if (advance is "target" or "targethold")
        {
            // Typed before the hole is opened, so a press made during the typing does not reach
            // the target.
            yield return CoTypewriter(guideCard.text, line.text!, typeSpeed);
            yield return CoWaitForTarget(focus, line.guidePadding, isHold: advance == "targethold");
        }
        else if (isLast && HoleOverHand(line) is not null)
        {
            yield return CoTellOverHand(line);
        }
        else
        {
            yield return CoTell(line, guideCard.text, guideCard.nextMark);
        }
        Probe("after CoTypewriter", line);
    }

    /// <summary>
    /// Goes by the target the line names, the first before the second, and then by the hole cut
    /// now, so it can be null although the line names the hand.
    /// </summary>
    private Rect? HoleOverHand(DialogueLine line) =>
        line.guideTarget == Desk.HandGuideTarget ? highlightMask.FirstHole
        : line.guideTarget2 == Desk.HandGuideTarget ? highlightMask.SecondHole
        : null;

    /// <summary>Who is told to drag a mark does so: once the line stands whole, the press on it ends the line and lifts the mark.</summary>
    private IEnumerator CoTellOverHand(DialogueLine line)
    {
        yield return CoTypewriter(guideCard.text, line.text!, typeSpeed);
        OpenHole(() => HoleOverHand(line));
        // Until this is cleared, IsHurried also answers to a press in the hole and to a mark being
        // dragged.
        isHandOpen = true;
        yield return CoPauseAfter(line, guideCard.nextMark);
        isHandOpen = false;
        CloseHole();
    }

    private void OpenHole(Func<Rect?> find)
    {
        findOpenHole = find;
        // The filter gets its hole before World is unblocked, so it is in place when presses can
        // first pass.
        FollowOpenHole();
        World.Unblock(this);
    }

    private void CloseHole()
    {
        // Must be dropped along with the filter's hole, or the next OnStep would set that hole
        // again.
        findOpenHole = null;
        holeFilter.Clear();
        World.Block(this);
    }

    // The window can be resized while the player is asked for something.
    private void FollowOpenHole()
    {
        // When there is no hole to be had, the filter keeps what it has; clearing is left to
        // CloseHole.
        if (findOpenHole?.Invoke() is { } hole)
            holeFilter.SetHole(hole);
    }

    private void PlaceCard(DialogueLine line, GuideFocusInfo focus)
    {
        guideCard.Object.Active = true;
        // Changes this method's copy alone: the card is placed by both targets, while the caller
        // goes on to wait for the first.
        if (line.guideHighlightEnabled)
            focus = focus.CombineFocus(SetGuideHighlightSecondary(line));
        GuideTextPlacement side =
            line.guideHighlightEnabled ? GuideCardPlacement.Parse(line.guideTextPlacement) : GuideTextPlacement.Center;
        guideCard.Place(focus, line.text!, side, line.guideTextMargin);
    }

    private GuideFocusInfo SetGuideHighlight(DialogueLine line)
    {
        if (string.IsNullOrWhiteSpace(line.guideTarget))
            Log.Warning("[NarrativeDetailPanel] guideTarget 为空，无法高亮。");
        return Frame(line.guideTarget, line.guideShape, line.guidePadding, isSecond: false);
    }

    private GuideFocusInfo SetGuideHighlightSecondary(DialogueLine line) =>
        Frame(line.guideTarget2, line.guideShape2, line.guidePadding2, isSecond: true);

    /// <summary>
    /// Finds a target by name and cuts the first or second hole around it. If the target or its
    /// frame is missing, it cuts nothing and returns the fallback with the id and shape.
    /// </summary>
    private GuideFocusInfo Frame(string? targetName, string? shapeName, float padding, bool isSecond)
    {
        string id = GuideFocusInfo.NormalizeGuideTargetId(targetName);
        var focus = GuideFocusInfo.Fallback(id, GuideFocusInfo.ParseGuideShape(shapeName));
        string which = isSecond ? "第二 " : "";
        if (GuideTarget.Find(id) is not { } target)
        {
            // An empty name is no error here: a line need not have a second target, and
            // SetGuideHighlight has already warned about the first.
            if (id != "")
                Log.Warning($"[NarrativeDetailPanel] 找不到{(isSecond ? which : " ")}GuideTarget: {id}");
            return focus;
        }
        if (GuideElement.Of(target) is not { } element)
        {
            Log.Warning($"[NarrativeDetailPanel] {which}GuideTarget {id} 没有可用的边框组件");
            return focus;
        }
        // A negative padding stands for the mask's default, while 0 is taken as given. The
        // target's own extra can widen the hole but not narrow it: padding 12 with an extra of -5
        // gives 12.
        float margin = (padding < 0 ? GuideHighlightMask.DefaultPadding : padding) + MathF.Max(0, target.GetExtraPadding());
        if (isSecond)
            highlightMask.SetSecondTarget(element, focus.shape, margin);
        else
            highlightMask.SetTarget(element, focus.shape, margin);
        // Must follow the setting of the target, because Value throws while the mask has no such
        // hole.
        return focus with { valid = true, screenRect = (isSecond ? highlightMask.SecondHole : highlightMask.FirstHole)!.Value };
    }

    /// <summary>Lets presses through to the target, but no drags. A target that vanishes ends the wait.</summary>
    private IEnumerator CoWaitForTarget(GuideFocusInfo focus, float extraPadding, bool isHold)
    {
        // Remembered so that dragging which was already off before the wait is not switched on
        // after it.
        bool couldDrag = DraggableMarkCtrl.IsDragEnabled;
        AwaitedTarget = GuideTarget.Find(focus.targetId);
        AwaitsHold = isHold;
        OpenHole(() => highlightMask.FirstHole?.Grow(MathF.Max(0, extraPadding) * Object.CanvasScale()));
        DraggableMarkCtrl.SetDragEnabled(false);
        try
        {
            yield return isHold ? CoWaitForTargetHold() : CoWaitForTargetTap();
        }
        finally
        {
            if (couldDrag)
                DraggableMarkCtrl.SetDragEnabled(true);
        }
        AwaitedTarget = null;
        CloseHole();
    }

    private bool IsTargetAwaited() => !IsSkipped && AwaitedTarget != null && AwaitedTarget.IsRunning;

    private static bool WasPressedIn(Rect? area) => Pointer.WentDown && area is { } place && place.Contains(Pointer.Position);

    private IEnumerator CoWaitForTargetTap()
    {
        // The press that has just revealed the line is not the one that is asked for.
        do
            yield return null;
        while (IsTargetAwaited() && !WasPressedIn(highlightMask.FirstHole));
        // Waits for the release too, so that the target gets the whole tap before CloseHole blocks
        // World again.
        while (IsTargetAwaited() && Pointer.IsDown)
            yield return null;
    }

    private IEnumerator CoWaitForTargetHold()
    {
        bool wasMarkHeld = false;
        DraggableMarkCtrl.OnHandMarkLongPressed += NoteLongPress;
        try
        {
            // pressedAt is null until a press starts in the hole. Letting go after 0.2 seconds
            // clears it and the wait goes on; letting go after 0.4, or after a mark in the hand
            // reported a long press, ends it. Time alone ends nothing while the pointer is down.
            for (float? pressedAt = null; IsTargetAwaited();)
            {
                yield return null;
                if (WasPressedIn(findOpenHole?.Invoke()))
                    pressedAt = Time.UnscaledNow;
                // What the hold brings up lies below the guide.
                guideFade.Alpha = pressedAt is not null && Pointer.IsDown ? 0 : 1;
                if (pressedAt is null || Pointer.IsDown)
                    continue;
                if (wasMarkHeld || Time.UnscaledNow - pressedAt >= GuideHoldSeconds)
                    break;
                pressedAt = null;
            }
        }
        finally
        {
            // The event is static and would keep the handler after the wait. The fade is reset as
            // well, since the target can vanish in the middle of a hold, while the guide is
            // invisible.
            DraggableMarkCtrl.OnHandMarkLongPressed -= NoteLongPress;
            guideFade.Alpha = 1;
        }

        void NoteLongPress(DraggableMarkCtrl mark) => wasMarkHeld = true;
    }
}
