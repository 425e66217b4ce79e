/*
 * Moves a slot and shows its words through routines that can be stopped and replaced. Slide
 * records the wanted state in IsSlid at once and lets SlideTo catch up, so other code sees where
 * the slot is going, not where it is. PlayEffectPopupAsync sets the text and colour, and
 * FloatWords then places the words, fades them in, holds them and lets them rise away. A slot has
 * one slide and one popup at a time, and a new one stops the old.
 */
using System.Collections;

namespace Game;

// How a slot slides, comes, goes and speaks.
public sealed partial class DungeonInventorySlot
{
    private const float SlideDistance = 100;
    private const float SlideSeconds = 0.15f;
    private const float AppearSeconds = 0.25f;
    private const float SettleSeconds = 0.1f;
    private const float OvershootScale = 1.2f;
    private const float PopupSeconds = 1.8f;
    private const float PopupPunchPeakScale = 1.35f;
    private const float PopupRise = 20;
    private const float WordsMargin = 20;
    private const float WordsGap = 20;

    /// <summary>
    /// False before the first slide, when there is no routine yet.
    /// </summary>
    private bool IsSliding => slide is { Completion.IsCompleted: false };

    public static Color ResolveEffectColor(BuffEffectType type, bool isPositive) => EffectColorCode(type, isPositive);

    public static string ColorizeEffectText(BuffEffectType type, string text, bool isPositive) =>
        string.IsNullOrEmpty(text) ? text : $"<color={EffectColorCode(type, isPositive)}>{text}</color>";

    public void SlideLeft() => Slide(open: true);

    public void SlideBack() => Slide(open: false);

    /// <summary>
    /// Works whatever the state. Stopping the routine matters, as it would otherwise go on moving
    /// the slot after it was put back.
    /// </summary>
    public void SlideBackImmediate()
    {
        slide?.Stop();
        IsSlid = false;
        slideRoot.LocalPosition = slideRest;
        useButton.Object.Active = false;
    }

    public void PlayTremble() => StartRoutine(UITrembleEffect.TrembleDecayRealtime(
        iconImage.Object.Parent!, LongPressButton.DefaultPressTrembleIntensity, LongPressButton.DefaultPressTrembleDuration));

    public Task PlayBlinkAsync() => StartRoutine(SlotMotion.Blink(flashOverlay)).Completion;

    public Task PlayAppearAnimationAsync() =>
        StartRoutine(SlotMotion.PopIn(slideRoot, OvershootScale, AppearSeconds, SettleSeconds)).Completion;

    /// <summary>The item stays unseen until the slot is emptied or filled anew.</summary>
    public Task PlayDisappearAnimationAsync()
    {
        // Hidden at once, so that an item that is leaving cannot be used again while it dissolves.
        useButton.Object.Active = false;
        return StartRoutine(SlotMotion.Dissolve(iconImage)).Completion;
    }

    public Task PlayEffectAsync(BuffEffect effect)
    {
        // The blink runs alongside and is not waited for; the returned task ends with the words.
        PlayBlinkAsync().Forget();
        return PlayEffectPopupAsync(effect);
    }

    /// <summary>Takes the place of the words that are showing, whose wait ends at once.</summary>
    public Task PlayEffectPopupAsync(BuffEffect effect)
    {
        // Stopped before the new text is set, or two routines would write the same fade, scale and
        // position.
        effectPopup?.Stop();
        effectPopupText.Text = effect.additionStr;
        effectPopupText.Color = ResolveEffectColor(effect.buffAdditionType, effect.isPositiveNum);
        effectPopup = StartRoutine(FloatWords(effectWords.Object));
        return effectPopup.Completion;
    }

    /// <summary>
    /// The sign is tested before the type, so a loss of attack power gets the loss colour and not
    /// the attack colour.
    /// </summary>
    private static string EffectColorCode(BuffEffectType type, bool isPositive) => type switch
    {
        _ when !isPositive => "#FF4C4C",
        BuffEffectType.AttackPowerAddition => "#33CC33",
        BuffEffectType.AttackMultiplierAddition or BuffEffectType.AttackMultiplierTempAddition => "#0080FF",
        BuffEffectType.CrystalAddition or BuffEffectType.HealthAddition => "#1ACCCC",
        _ => "#FFFFFF",
    };

    private void Slide(bool open)
    {
        // Makes repeated calls harmless, which the panel relies on when it sends SlideBack to its
        // slots.
        if (open == IsSlid)
            return;
        IsSlid = open;
        slide?.Stop();
        // Hidden while the slot moves, in either direction; SlideTo shows it again only at the end
        // of an opening.
        useButton.Object.Active = false;
        slide = StartRoutine(SlideTo(open ? slideRest - SlideDistance * Vector3.UnitX : slideRest));
    }

    private IEnumerator SlideTo(Vector3 end)
    {
        // Starts from where the slot is now, so a slide turned round halfway does not jump. It
        // still takes the full 0.15 seconds.
        Vector3 start = slideRoot.LocalPosition;
        yield return Glide.Unhalted(SlideSeconds, t => slideRoot.LocalPosition = Vector3.Lerp(start, end, Ease.SmoothStep(t)));
        useButton.Object.Active = IsSlid;
        // Who taps twice while the market buys wants to sell.
        if (SellTicket.IsShopBuying)
            Settling.Begin(useButton.Object);
    }

    /// <summary>To the left of the item, or below what the enemy intends, which must stay in sight.</summary>
    private void PlaceWords()
    {
        RectNode words = effectWords.Rect;
        // Leaves 20 at each side but only 10 above and below: a text of 100 by 30 gets a box of
        // 140 by 50.
        Vector2 size = effectPopupText.PreferredSize() + new Vector2(2 * WordsMargin, WordsMargin);
        // The right edge lies at -20 for a closed slot and at -120 for an open one, clear of the
        // item that has slid left. The 140 wide box then starts at -160 or -260.
        float right = IsSlid ? -WordsGap - SlideDistance : -WordsGap;
        // A popup stopped while growing may have left a larger scale, which would falsify the
        // screen rectangle measured below.
        effectWords.Object.LocalScale = Vector2.One;
        words.Place(right - size.X, (Size - size.Y) / 2, size.X, size.Y);
        if (BattleController.InstanceOrNull is not { currentEnemy.EnemyEffect.intent: { IsRunning: true } intent })
            return;
        Rect shown = intent.Object.Rect!.ScreenRect();
        Rect covering = words.ScreenRect();
        // The overlap is in screen pixels and is divided by the canvas scale. If the words' top is
        // at 500, the intent's bottom at 460 and the scale 2, they move down by 20 plus the gap of
        // 20.
        if (covering.Overlaps(shown))
            words.AnchoredPosition -= new Vector2(0, (covering.Max.Y - shown.Min.Y) / Object.CanvasScale() + WordsGap);
    }

    private IEnumerator FloatWords(SceneObject words)
    {
        CanvasGroup fade = words.Get<CanvasGroup>()!;
        words.Active = true;
        PlaceWords();
        // Taken after placing, so the rise starts from the final position. Of the 1.8 seconds,
        // 0.36 go to fading in and growing, 0.81 to standing still and 0.63 to fading out while
        // rising by 20.
        Vector3 rest = words.LocalPosition;
        try
        {
            yield return Glide.Unhalted(0.2f * PopupSeconds, t =>
            {
                fade.Alpha = t;
                words.LocalScale = new Vector2(float.Lerp(1, PopupPunchPeakScale, Ease.SmoothStep(t)));
            });
            // Growth ends at 1.35 and drops back to 1 in one step, which gives the punch.
            words.LocalScale = Vector2.One;
            yield return Glide.Unhalted(0.45f * PopupSeconds, _ => { });
            yield return Glide.Unhalted(0.35f * PopupSeconds, t =>
            {
                fade.Alpha = 1 - t;
                words.LocalPosition = rest + PopupRise * t * Vector3.UnitY;
            });
        }
        finally
        {
            words.Active = false;
        }
    }
}
