/*
 * Carries one entry's view from its hidden or locked look to its resting look. The constructor
 * records the resting look, ShowPrepared sets the starting look, and Play runs the sequence that
 * Reveal builds. However the sequence ends, ShowStable restores what was recorded; only a complete
 * run marks the entry as seen. The view must therefore be at rest when the target is made.
 */
namespace NewEntryRevealSystem;

/// <summary>One entry on its way to being seen. It remembers its view's resting look when it is made.</summary>
public sealed class NewEntryRevealTarget
{
    private const float MatFadeDur = 0.2f;
    private const float MatPopDur = 0.22f;
    private const float MatSettleDur = 0.06f;
    private const float MatPopScale = 1.06f;
    private const float MatStartScale = 0.7f;
    private const float SealMaskDur = 0.18f;
    private const float SealBodyDur = 0.28f;
    private const float SealBodyDip = 0.94f;
    private const float FlashAt = 0.1f;
    private const float FlashDur = 0.45f;
    private const float FlashRise = FlashDur * 0.35f;
    private const float FlashPeak = 0.45f;
    private const float BadgeAt = 0.25f;

    /// <summary>
    /// These may run more than once, so they should set a look rather than toggle it: applyLocked
    /// runs at preparing and again as the sequence is built, applyUnlocked in the middle of a
    /// broken seal and again at the end.
    /// </summary>
    private readonly Action? applyLocked;
    private readonly Action? applyUnlocked;
    private readonly Vector2 restingScale;
    /// <summary>
    /// Stays null for SealBreak, which never fades, so its slot gets no canvas group from here.
    /// </summary>
    private readonly CanvasGroup? group;
    private readonly (float Alpha, bool Interactable, bool BlocksPointer) restingGroup;
    private readonly Image? flash;
    private readonly (bool Active, Color Color, bool RaycastTarget) restingFlash;

    internal NewEntryRevealTarget(
        string id, RectNode slot, NewEntryRevealKind kind, Action? applyLocked, Action? applyUnlocked, Image? flash)
    {
        Id = id;
        Slot = slot;
        Kind = kind;
        this.applyLocked = applyLocked;
        this.applyUnlocked = applyUnlocked;
        this.flash = flash;
        // Read before ShowPrepared shrinks the slot; all later scales are multiples of it.
        restingScale = slot.Object.LocalScale;
        if (flash != null)
            restingFlash = (flash.Object.Active, flash.Color, flash.RaycastTarget);
        if (kind != NewEntryRevealKind.Materialize)
            return;
        group = slot.Object.GetOrAdd<CanvasGroup>();
        restingGroup = (group.Alpha, group.Interactable, group.BlocksPointer);
    }

    public string Id { get; }

    public RectNode Slot { get; }

    public NewEntryRevealKind Kind { get; }

    internal void ShowPrepared()
    {
        NewEntryBadge.Clear(Slot);
        // Computed from the resting scale and not the present one, so a second call does not
        // shrink the slot further.
        Slot.Object.LocalScale = restingScale * (Kind == NewEntryRevealKind.Materialize ? MatStartScale : 1);
        if (group != null)
        {
            group.Alpha = 0;
            // A hidden entry cannot be pressed until ShowStable gives the group its state back.
            group.Interactable = false;
            group.BlocksPointer = false;
        }
        Guard.Run(applyLocked);
        if (flash != null)
        {
            flash.Object.Active = true;
            flash.Color = restingFlash.Color.WithAlpha(0);
            flash.RaycastTarget = false;
        }
    }

    /// <summary>Only a reveal that was played to its end counts as seen.</summary>
    internal void Play(string scope, float delay) => ReplayedTween.Play(Slot.Object, () => Reveal(delay), isComplete =>
    {
        // Comes before the result is looked at, so a reveal that was cut short also leaves the
        // view usable. It then loses its dot and stays unseen.
        ShowStable();
        if (isComplete)
            NewEntrySeenStore.MarkSeen(scope, Id);
        else
            NewEntryBadge.Clear(Slot);
    });

    private void ShowStable()
    {
        Slot.Object.LocalScale = restingScale;
        if (group != null)
            (group.Alpha, group.Interactable, group.BlocksPointer) = restingGroup;
        Guard.Run(applyUnlocked);
        if (flash != null)
            (flash.Object.Active, flash.Color, flash.RaycastTarget) = restingFlash;
    }

    private Sequence Reveal(float delay)
    {
        // Sets the starting look again, so that it holds through the delay even if the view has
        // changed since it was prepared.
        ShowPrepared();
        Sequence reveal = new Sequence().AppendInterval(delay);
        bool breaksSeal = Kind == NewEntryRevealKind.SealBreak;
        // The look changes at the bottom of the dip. Dip, growth and settling take 0.18 + 0.28 +
        // 0.06 = 0.52 s after the delay; Materialize needs only 0.22 + 0.06 = 0.28 s.
        if (breaksSeal)
            reveal.Append(ScaleTo(SealBodyDip, SealMaskDur, Ease.InQuad)).AppendCallback(() => applyUnlocked?.Invoke());
        reveal.Append(ScaleTo(MatPopScale, breaksSeal ? SealBodyDur : MatPopDur, Ease.OutBack));
        reveal.Append(ScaleTo(1, MatSettleDur, Ease.InOutSine));
        // Insert counts from the start of the sequence, so the delay has to be added here and
        // below.
        if (group != null)
            reveal.Insert(delay, group.FadeTo(restingGroup.Alpha, MatFadeDur));
        if (flash != null)
        {
            // Brightens from 0.1 to about 0.26 s after the delay and fades out by 0.55 s, which
            // outlasts the scaling.
            reveal.Insert(delay + FlashAt, flash.FadeTo(FlashPeak, FlashRise));
            reveal.Insert(delay + FlashAt + FlashRise, flash.FadeTo(0, FlashDur - FlashRise).WithEase(Ease.InQuad));
        }
        // The dot arrives while the entry is still growing or settling, and a complete run leaves
        // it on.
        return reveal.InsertCallback(delay + BadgeAt, () => NewEntryBadge.Attach(Slot));
    }

    private Tween ScaleTo(float factor, float seconds, EaseFunction ease) =>
        Slot.Object.ScaleTo(restingScale * factor, seconds).WithEase(ease);
}
