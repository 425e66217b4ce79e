/*
 * Shows spoken lines beside scene objects, with EnemySpeechBubbleDriver holding the open bubbles
 * and the pool of their controls. ShowBubble has Open find a place, then starts the intro and a
 * timer that ends in RetireBubble. Open first retires what is in the way, then tries a few
 * distances on one side of the speaker. CalculatePlacement is the geometry shared by Open, which
 * picks a place, and Follow, which works out the next one as the speaker moves. Y grows upwards
 * throughout, so Top is the larger edge of a rectangle.
 */
namespace Game;

/// <summary>Lets enemies speak: one bubble for each speaker, above it where there is room, and clear of the bubbles of others.</summary>
public static class EnemySpeechBubbleService
{
    public const int MaxConcurrentBubbles = 4;

    // In pixels of the screen.
    public const float SpeakerGapPx = 12;
    public const float ScreenEdgeMarginPx = 12;
    public const float CollisionAvoidStep = 56;

    private const int MaxAvoidSteps = 2;
    private const float MinShowDuration = 1;
    private const float NominalIntroDuration = 0.3f;
    private const float IntroShareOfShortLine = 0.6f;

    /// <summary>What a bubble must stay inside.</summary>
    private static Rect Room => GameScreen.ViewportPixels.Grow(-ScreenEdgeMarginPx);

    /// <summary>Holds the caller for the shorter of the two times; false, and at once, when the line could not be shown.</summary>
    public static async Task<bool> ShowBubble(SceneObject? speaker, string? line, float second, float awaitSecond)
    {
        if (speaker == null || string.IsNullOrEmpty(line))
            return false;
        Log.Info($"[EnemySpeechBubble] ShowBubble called: line='{line}', second={second}, speaker={speaker.Name}");
        // The screen is checked first because Open may retire other bubbles before it knows
        // whether the new one fits.
        if (!GlobalUIManager.Instance.HasScreen || Open(speaker, line) is not { } bubble)
            return false;

        float intro = CalculateIntroDuration(second);
        // The intro is part of this time. With second = 0.2 the bubble lives 1 s, of which the
        // intro takes 0.12 s.
        float lifetime = MathF.Max(second, MinShowDuration);
        bubble.Ctrl.PlayIntro(intro);
        Log.Info($"[EnemySpeechBubble] Bubble created: lifetime={lifetime}s, introDuration={intro}s, visible duration={lifetime - intro}s");
        // The timer holds the handle, not just the control, since the control may serve another
        // line later. For a handle that is no longer registered, RetireBubble does nothing.
        _ = Tween.After(lifetime, () =>
        {
            Log.Info($"[EnemySpeechBubble] Retiring bubble for '{line}'");
            RetireBubble(bubble, immediate: false);
        }).Unscaled().For(bubble.Ctrl).BoundTo(bubble.Ctrl);

        // Only the caller waits here; the timer above ends the bubble on its own. Zero or less
        // means no wait at all.
        if (UiPresentTool.ResolveAwaitMillis(second, awaitSecond) is > 0 and int milliseconds)
            await Pace.After(milliseconds);
        return true;
    }

    public static void ClearAll()
    {
        if (EnemySpeechBubbleDriver.InstanceOrNull is not { } driver)
            return;
        // Walks a copy, because RetireBubble takes bubbles off the list that is being read.
        foreach (BubbleHandle bubble in driver.GetActiveBubbles().ToList())
            RetireBubble(bubble, immediate: true);
    }

    /// <param name="immediate">Without fading out.</param>
    public static void RetireBubble(BubbleHandle bubble, bool immediate)
    {
        // Unregistering is the gate that lets a bubble retire only once. It comes before the test
        // of the control, so a bubble whose control is gone still leaves the list.
        if (EnemySpeechBubbleDriver.InstanceOrNull is not { } driver || !driver.UnregisterBubble(bubble) || bubble.Ctrl == null)
            return;
        // Stops the intro and the pending timer before the outro starts on the same control. While
        // it fades, the bubble is off the list and no longer counts as an obstacle or towards the
        // maximum.
        Tween.KillAll(bubble.Ctrl);
        if (immediate)
            driver.PutAway(bubble.Ctrl);
        else
            bubble.Ctrl.PlayOutro(() => driver.PutAway(bubble.Ctrl));
    }

    /// <summary>
    /// Lines of 0.5 s or more get the full 0.3 s.
    /// </summary>
    public static float CalculateIntroDuration(float second) => MathF.Min(NominalIntroDuration, IntroShareOfShortLine * second);

    /// <summary>Beside the speaker's upper or lower edge, and pushed sideways into the screen.</summary>
    public static BubblePlacement CalculatePlacement(SceneObject speaker, bool placeBelowSpeaker, float avoidanceDistance, Vector2 size)
    {
        Vector2 anchor = AnchorOf(speaker, placeBelowSpeaker);
        // Measured from the anchor to the bubble's center. A bubble 100 high, pushed away by 56,
        // gets 50 + 12 + 56 = 118, so its near edge is 68 from the speaker.
        float distance = size.Y / 2 + SpeakerGapPx + avoidanceDistance;
        // Only X is kept inside the screen here; callers must test or correct Y.
        var center = new Vector2(
            ClampCenter(anchor.X, size.X / 2, Room.X, Room.Right), anchor.Y + (placeBelowSpeaker ? -distance : distance));
        // The anchor's place along the bubble's width, from 0 at the left to 1 at the right. An
        // anchor 60 left of the center of a bubble 200 wide gives 0.2.
        float tail = Math.Clamp((anchor.X - center.X) / MathF.Max(size.X, 1) + 0.5f, 0, 1);
        return new BubblePlacement(Rect.Around(center, size), tail, placeBelowSpeaker);
    }

    public static bool FitsVerticalScreenBounds(Rect candidate) => candidate.Y >= Room.Y && candidate.Top <= Room.Top;

    /// <summary>Where a bubble goes after its speaker: on its side, else on the other, else pushed into the screen.</summary>
    internal static BubblePlacement Follow(BubbleHandle bubble)
    {
        Vector2 size = bubble.Ctrl.ScreenSize;
        // The side used last is tried first, so a bubble doesn't flip while it still fits.
        // Overlaps with other bubbles are tested only in Open.
        BubblePlacement same = CalculatePlacement(bubble.Speaker, bubble.Placement.IsBelowSpeaker, bubble.AvoidanceDistance, size);
        if (FitsVerticalScreenBounds(same.ScreenRect))
            return same;
        BubblePlacement other = CalculatePlacement(bubble.Speaker, !same.IsBelowSpeaker, bubble.AvoidanceDistance, size);
        if (FitsVerticalScreenBounds(other.ScreenRect))
            return other;
        // Neither side fits, so the first one is kept and only its height corrected; the bubble
        // may then cover its speaker.
        Vector2 center = same.ScreenRect.Center;
        return same with { ScreenRect = Rect.Around(center with { Y = ClampCenter(center.Y, size.Y / 2, Room.Y, Room.Top) }, size) };
    }

    private static BubbleHandle? Open(SceneObject speaker, string line)
    {
        EnemySpeechBubbleDriver driver = EnemySpeechBubbleDriver.Instance;
        IReadOnlyList<BubbleHandle> shown = driver.GetActiveBubbles();
        if (shown.FirstOrDefault(bubble => bubble.Speaker == speaker) is { } earlier)
            RetireBubble(earlier, immediate: false);
        // The list is live: each retirement shortens it at once, which is what ends this loop. The
        // first entry is the oldest.
        while (shown.Count >= MaxConcurrentBubbles)
            RetireBubble(shown[0], immediate: false);

        EnemySpeechBubbleCtrl ctrl = driver.TakeBubble();
        // The text must be set before ScreenSize is read, as a long line makes the bubble taller.
        ctrl.SetMessage(line);
        // Above is preferred. The side is settled here once, and the steps below only move further
        // out on it, by 0, 56 and 112.
        bool isBelow = CalculatePlacement(speaker, placeBelowSpeaker: false, 0, ctrl.ScreenSize).ScreenRect.Top > Room.Top;
        for (int step = 0; step <= MaxAvoidSteps; step++)
        {
            BubblePlacement place = CalculatePlacement(speaker, isBelow, CollisionAvoidStep * step, ctrl.ScreenSize);
            if (!FitsVerticalScreenBounds(place.ScreenRect) || shown.Any(other => other.Placement.ScreenRect.Overlaps(place.ScreenRect)))
                continue;
            var bubble = new BubbleHandle(speaker, ctrl, CollisionAvoidStep * step) { Placement = place };
            driver.RegisterBubble(bubble);
            return bubble;
        }
        // Never registered, so the control goes straight back instead of through RetireBubble.
        driver.PutAway(ctrl);
        return null;
    }

    private static Vector2 AnchorOf(SceneObject speaker, bool atLowerEdge)
    {
        // The slot view's own sprite comes first, then one found among the children; without
        // either, the bare position serves as anchor.
        SpriteRenderer? figure = speaker.Get<RunningEnemySlotUICtrl>() is { } view && view.spriteRenderer != null
            ? view.spriteRenderer
            : speaker.GetInChildren<SpriteRenderer>();
        Vector2 point = figure == null ? speaker.Position2 : figure.Bounds.At(new Vector2(0.5f, atLowerEdge ? 0 : 1));
        return Camera.Main is { } camera ? camera.WorldToScreen(point) : Vector2.Zero;
    }

    /// <summary>
    /// With a range of 12 to 1188 and a half size of 100, a center of 50 becomes 112. A bubble
    /// larger than the range is centered in it, since Math.Clamp throws when its lower limit
    /// exceeds the upper.
    /// </summary>
    private static float ClampCenter(float center, float halfSize, float low, float high) =>
        high - low < 2 * halfSize ? (low + high) / 2 : Math.Clamp(center, low + halfSize, high - halfSize);
}
