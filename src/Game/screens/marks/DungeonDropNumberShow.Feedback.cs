/*
 * Animates a mark's digits and body when its number, type or state changes. The digits are driven
 * through labelMotion and floatingText, and a new digit effect first clears the old one with
 * KillNumberChangeEffect. The body is driven through bodyMotion, and Pop finishes an earlier pop
 * before it starts the next. The two groups are independent, so a number change and a type change
 * can play together. Number effects are skipped while displayedNumber is null, which means that a
 * picture is shown.
 */
namespace Game;

// How a mark shows that something has happened to it.
public sealed partial class DungeonDropNumberShow
{
    private const float LongPressTrembleIntensity = 0.05f;
    private const float LongPressTrembleDuration = 0.2f;

    private const float LabelPeak = 1.3f;
    private const float NumberChangeDuration = 0.35f;
    private const float NumberChangeTintRatio = 0.6f;
    /// <summary>
    /// Outlasts the label's 0.35 seconds, so the difference is still drifting when the digits have
    /// settled.
    /// </summary>
    private const float DeltaTextDuration = 0.6f;
    private const float DeltaTextFontScale = 0.9f;

    private const float FlashDuration = 0.3f;
    private const float FlashBrightenRatio = 0.5f;
    private const float FlashShakeIntensity = 0.06f;

    private const string RestoreWord = "还原";
    private const float RestoreWordFontScale = 0.55f;
    private const float RestoreWordDuration = 0.4f;

    private const float NumberTypeAddDuration = 0.2f;
    private const float NumberTypeAddScaleMultiplier = 1.1f;
    private const float NumberTypeAddTrembleIntensity = 0.1f;

    private const float MarkChangedFeedbackDuration = 0.34f;
    private const float MarkChangedFeedbackScaleMultiplier = 1.24f;
    private const float MarkChangedFeedbackIconPunchScale = 1.65f;
    private const float MarkChangedFeedbackTrembleIntensity = 0.18f;

    // Words float up from the mark's rim, in world units.
    private const float FloatOffset = 0.75f;
    private const float FloatDrift = 0.4f;

    private static readonly Color NumberChangeDecreaseColor = new(0.55f, 0, 0);
    private static readonly Color DeltaIncreaseColor = new(0.3f, 1, 0.35f);
    private static readonly Color RestoreWordColor = new(0.6f, 1, 1);

    /// <summary>The number jumps and settles, while the difference floats away.</summary>
    public void PlayNumberChangeEffect(int oldValue, int newValue)
    {
        // Comes before the check, so that leftovers of an earlier effect are cleared even when
        // nothing new is played.
        KillNumberChangeEffect();
        if (displayedNumber is null || Time.Scale == 0)
            return;
        bool rises = newValue > oldValue;
        Color tint = rises ? Color.White : NumberChangeDecreaseColor;
        // The label starts at its peak and only settles: strength 1 gives 60% tint and size 1.3,
        // strength 0.5 gives 30% and 1.15.
        ShowLabel(1);
        labelMotion = Tween.Run(NumberChangeDuration, done => ShowLabel(1 - done)).BoundTo(this);
        // The format writes the sign itself: 5 to 8 floats "+3", 8 to 5 floats "-3".
        Float($"{newValue - oldValue:+0;-0}", DeltaTextFontScale, rises ? DeltaIncreaseColor : Palette.Loss, DeltaTextDuration);

        void ShowLabel(float strength) => TintLabel(tint, NumberChangeTintRatio * strength, strength);
    }

    public void KillNumberChangeEffect()
    {
        // A killed tween leaves the label wherever it was, so colour and size are put back by
        // hand.
        labelMotion?.Kill();
        TintLabel(Color.White, 0, 0);
        if (floatingText != null)
            floatingText.Destroy();
    }

    public void PlayFlashEffect()
    {
        if (displayedNumber is null)
            return;
        KillNumberChangeEffect();
        Tremble(FlashShakeIntensity, FlashDuration);
        // Two halves of 0.15 seconds, up and back. DigitColor is already 72% white, so at strength
        // 1 the label reaches 86%. OutBack overshoots, which takes the size briefly past 1.3.
        labelMotion = new Sequence()
            .Append(Tween.Run(FlashDuration / 2, Brighten).WithEase(Ease.OutBack))
            .Append(Tween.Run(FlashDuration / 2, done => Brighten(1 - done)).WithEase(Ease.InQuad))
            .BoundTo(this);

        void Brighten(float strength) => TintLabel(Color.White, FlashBrightenRatio * strength, strength);
    }

    /// <summary>What was changed for one round goes back to what it was.</summary>
    public void PlayRestoreEffect()
    {
        // Must come before Float, because the flash destroys whatever text is floating.
        PlayFlashEffect();
        if (displayedNumber is not null && Time.Scale > 0)
            Float(RestoreWord, RestoreWordFontScale, RestoreWordColor, RestoreWordDuration);
    }

    public void PlayNumberTypeAddedEffect()
    {
        Tremble(NumberTypeAddTrembleIntensity, NumberTypeAddDuration);
        Pop(new Sequence(), NumberTypeAddScaleMultiplier, NumberTypeAddDuration / 2, NumberTypeAddDuration / 2, Ease.InQuad);
    }

    /// <summary>Ends when the pop has played, is replaced by another or loses its mark.</summary>
    public Task PlayMarkChangedFeedbackAsync(float delay = 0)
    {
        // The pop takes 0.13 seconds to grow and 0.21 to settle. The icons' punch starts 0.05
        // seconds after the delay and lasts 0.27, so it ends just before the pop does.
        const float Seconds = MarkChangedFeedbackDuration;
        Sequence pop = new Sequence().AppendInterval(delay).AppendCallback(() => Tremble(MarkChangedFeedbackTrembleIntensity, Seconds));
        Pop(pop, MarkChangedFeedbackScaleMultiplier, 0.38f * Seconds, 0.62f * Seconds, Ease.OutQuad);
        // The punch is added to a scale of one, so only the excess of 0.65 is passed.
        var swell = new Vector2(MarkChangedFeedbackIconPunchScale - 1);
        // The icons are chosen at the time of the call; one that appears during the delay is not
        // swollen.
        foreach (SceneObject icon in GetActiveEffectObjects())
            pop.Insert(delay + 0.16f * Seconds, Tween.Punch(swell, 0.78f * Seconds, by => icon.LocalScale = Vector2.One + by, 6));
        return pop.Completion;
    }

    public void Tremble(float intensity, float seconds) => StartRoutine(UITrembleEffect.TrembleDecay(body, intensity, seconds));

    /// <summary>
    /// Appends to the sequence it is given, so a delay or tremble that the caller put in first
    /// plays before the growth.
    /// </summary>
    private void Pop(Sequence pop, float peak, float growSeconds, float settleSeconds, EaseFunction settle)
    {
        // Completing the old pop brings the body back to size 1; merely stopping it would start
        // the new one from a size in between.
        bodyMotion?.Kill(complete: true);
        bodyMotion = pop
            .Append(body.ScaleTo(peak, growSeconds).WithEase(Ease.OutBack))
            .Append(Tween.Value(peak, 1, settleSeconds, size => body.LocalScale = new Vector2(size)).WithEase(settle))
            .BoundTo(this);
    }

    /// <summary>
    /// Works from DigitColor and size 1, not from the current look, so zero for both strengths is
    /// the resting state and repeated calls do not add up.
    /// </summary>
    private void TintLabel(Color tint, float tinted, float grown)
    {
        markValueText.Color = Color.Lerp(DigitColor, tint, tinted);
        markValueText.Object.LocalScale = new Vector2(float.Lerp(1, LabelPeak, grown));
    }

    private void Float(string text, float size, Color color, float seconds)
    {
        // The text hangs on the pose and not on the body, so it does not shake or pop with the
        // digits. The local variable lets the sequence destroy its own text even if the field has
        // since been given another.
        SceneObject copy = floatingText = new SceneObject("Floating", pose.Object) { LocalPosition = new Vector3(0, FloatOffset, 0) };
        WorldText label = copy.Print(text, Lettering.Number.At(OneDigitSize * size).In(color), order: 7);
        new Sequence()
            .Append(copy.MoveLocalTo(new Vector3(0, FloatOffset + FloatDrift, 0), seconds))
            .Join(label.FadeTo(0, seconds).WithEase(Ease.InQuad))
            .BoundTo(copy)
            .OnComplete(copy.Destroy);
    }
}
