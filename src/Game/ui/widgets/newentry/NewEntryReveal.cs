namespace NewEntryRevealSystem;

/// <summary>
/// Reveals the entries of a list that the player has not seen yet. Prepare each one right after building its view, so that it never
/// flashes in its final look; play them together when the list stands.
/// </summary>
public static class NewEntryReveal
{
    private const float Stagger = 0.12f;
    private const float PauseAfterOpening = 0.05f;
    private const float ScrollDur = 0.35f;
    private const float ScrollHeadStart = 0.21f;

    /// <summary>How far down the window the first entry comes to lie.</summary>
    private const float PlaceInWindow = 0.35f;

    public static NewEntryRevealTarget? PrepareMaterialize(string id, RectNode? slot, Image? flash = null) =>
        Prepare(id, slot, NewEntryRevealKind.Materialize, null, null, flash);

    public static NewEntryRevealTarget? PrepareSealBreak(
        string id, RectNode? slot, Action? applyLocked, Action? applyUnlocked, Image? flash = null) =>
        Prepare(id, slot, NewEntryRevealKind.SealBreak, applyLocked, applyUnlocked, flash);

    /// <summary>Starts the reveals one after the other, once the panel has opened and the first one has been scrolled to.</summary>
    public static void PlayCascade(string scope, IReadOnlyList<NewEntryRevealTarget?> targets, ScrollView? scroll = null)
    {
        if (string.IsNullOrEmpty(scope) || targets.FirstOrDefault(HasSlot) is not { } first)
            return;
        float delay = first.Slot.Object.GetInParents<PanelOpenInRevealAnimator>() is { RemainingOpenDuration: > 0 and var left }
            ? left + PauseAfterOpening
            : 0;
        if (scroll != null && first == targets[0] && TryScrollIntoView(scroll, first.Slot, delay))
            delay += ScrollHeadStart;
        for (int i = 0; i < targets.Count; i++)
        {
            if (HasSlot(targets[i]))
                targets[i]!.Play(scope, delay + i * Stagger);
        }
    }

    private static bool HasSlot(NewEntryRevealTarget? target) => target is not null && target.Slot != null;

    private static NewEntryRevealTarget? Prepare(
        string id, RectNode? slot, NewEntryRevealKind kind, Action? locked, Action? unlocked, Image? flash)
    {
        if (slot == null || string.IsNullOrEmpty(id))
            return null;
        // A view that is used again in mid-reveal must be at rest before its look is remembered.
        ReplayedTween.Stop(slot.Object);
        var target = new NewEntryRevealTarget(id, slot, kind, locked, unlocked, flash);
        target.ShowPrepared();
        return target;
    }

    private static bool TryScrollIntoView(ScrollView scroll, RectNode slot, float delay)
    {
        if (scroll.Content == null || !scroll.Vertical)
            return false;
        Layout.RebuildAll();
        float hidden = scroll.Content.Height - scroll.Viewport.Height;
        if (hidden <= 1)
            return false;
        // The slot is shrunk about its pivot just now, so its resting top is found from there.
        float top = scroll.Content.Object.ToLocal(slot.Object.Position2).Y + slot.Local.Top;
        float wanted = 1 - Math.Clamp((scroll.Content.Local.Top - top - PlaceInWindow * scroll.Viewport.Height) / hidden, 0, 1);
        float from = scroll.VerticalPosition;
        if (MathF.Abs(wanted - from) < 0.001f)
            return false;
        ReplayedTween.Play(scroll.Object, () =>
            Tween.Value(from, wanted, ScrollDur, at => scroll.VerticalPosition = at).WithEase(Ease.OutCubic).WithDelay(delay));
        return true;
    }
}
