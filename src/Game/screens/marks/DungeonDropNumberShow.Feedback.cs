namespace Game;

// How a mark shows that something has happened to it.
public sealed partial class DungeonDropNumberShow
{
    private const float InfoTremble = 0.05f;
    private const float InfoTrembleSeconds = 0.2f;
    private const float NumberChangeSeconds = 0.35f;
    private const float LabelPeak = 1.3f;
    private const float FlashSeconds = 0.3f;
    private const float TypeAddedSeconds = 0.2f;
    private const float ChangedSeconds = 0.34f;

    private static readonly Color DecreaseColor = new(0.55f, 0, 0);
    private static readonly Color IncreaseColor = new(0.3f, 1, 0.35f);
    private static readonly Color RestoreWordColor = new(0.6f, 1, 1);

    /// <summary>The number jumps and settles, while the difference floats away.</summary>
    public void PlayNumberChangeEffect(int oldValue, int newValue)
    {
        KillNumberChangeEffect();
        if (displayedNumber is null || Time.Scale == 0)
            return;
        bool rises = newValue > oldValue;
        Color tint = rises ? Color.White : DecreaseColor;
        ShowLabel(1);
        labelMotion = Tween.Run(NumberChangeSeconds, done => ShowLabel(1 - done)).BoundTo(this);
        Float($"{newValue - oldValue:+0;-0}", 0.9f, rises ? IncreaseColor : Palette.Loss, 0.6f);

        void ShowLabel(float strength) => TintLabel(tint, 0.6f * strength, strength);
    }

    public void KillNumberChangeEffect()
    {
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
        Tremble(0.06f, FlashSeconds);
        labelMotion = new Sequence()
            .Append(Tween.Run(FlashSeconds / 2, done => TintLabel(Color.White, done / 2, done)).WithEase(Ease.OutBack))
            .Append(Tween.Run(FlashSeconds / 2, done => TintLabel(Color.White, (1 - done) / 2, 1 - done)).WithEase(Ease.InQuad))
            .BoundTo(this);
    }

    /// <summary>What was changed for one round goes back to what it was.</summary>
    public void PlayRestoreEffect()
    {
        PlayFlashEffect();
        if (displayedNumber is not null && Time.Scale > 0)
            Float("还原", 0.55f, RestoreWordColor, 0.4f);
    }

    public void PlayNumberTypeAddedEffect()
    {
        Tremble(0.1f, TypeAddedSeconds);
        Pop(new Sequence(), 1.1f, TypeAddedSeconds / 2, TypeAddedSeconds / 2, Ease.InQuad);
    }

    /// <summary>Ends when the pop has played, is replaced by another or loses its mark.</summary>
    public Task PlayMarkChangedFeedbackAsync(float delay = 0)
    {
        Sequence pop = new Sequence().AppendInterval(delay).AppendCallback(() => Tremble(0.18f, ChangedSeconds));
        Pop(pop, 1.24f, 0.38f * ChangedSeconds, 0.62f * ChangedSeconds, Ease.OutQuad);
        foreach (SceneObject icon in GetActiveEffectObjects())
        {
            pop.Insert(
                delay + 0.16f * ChangedSeconds, Tween.Punch(new Vector2(0.65f), 0.78f * ChangedSeconds, by => icon.LocalScale = Vector2.One + by, 6));
        }
        return pop.Completion;
    }

    public void Tremble(float intensity, float seconds) => StartRoutine(UITrembleEffect.TrembleDecay(body, intensity, seconds));

    private void Pop(Sequence pop, float peak, float growSeconds, float settleSeconds, EaseFunction settle)
    {
        bodyMotion?.Kill(complete: true);
        bodyMotion = pop
            .Append(body.ScaleTo(peak, growSeconds).WithEase(Ease.OutBack))
            .Append(Tween.Value(peak, 1, settleSeconds, size => body.LocalScale = new Vector2(size)).WithEase(settle))
            .BoundTo(this);
    }

    private void TintLabel(Color tint, float tinted, float grown)
    {
        markValueText.Color = Color.Lerp(DigitColor, tint, tinted);
        markValueText.Object.LocalScale = new Vector2(float.Lerp(1, LabelPeak, grown));
    }

    private void Float(string text, float size, Color color, float seconds)
    {
        SceneObject copy = floatingText = new SceneObject("Floating", pose.Object) { LocalPosition = new Vector3(0, 0.75f, 0) };
        WorldText label = copy.Print(text, Lettering.Number.At(OneDigitSize * size).In(color), order: 7);
        new Sequence()
            .Append(copy.MoveLocalTo(new Vector3(0, 1.15f, 0), seconds))
            .Join(label.FadeTo(0, seconds).WithEase(Ease.InQuad))
            .BoundTo(copy)
            .OnComplete(copy.Destroy);
    }
}
