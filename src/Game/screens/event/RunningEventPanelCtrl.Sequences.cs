/*
 * Plays the panel's entrance as a chain of awaited stages and its exit as a single timeline.
 * PrepareEntranceState hides everything, PlayEntranceAsync brings it in stage by stage, and input
 * is given only at the end. The flag _isEntering is the entrance's licence to go on:
 * CancelEntrance lowers it, stops what is playing and releases those who wait for the background.
 * PlayChoiceExitAsync reports whether the exit ran through, and the caller executes the option
 * only then.
 */
namespace Game;

// How the tale comes and goes. Seconds are real ones: what is read does not follow the speed setting.
public sealed partial class RunningEventPanelCtrl
{
    private const float StageGap = 0.08f;
    private const float BackgroundFadeDuration = 0.32f;
    private const float ArtFadeDuration = 0.2f;
    private const float TitleFadeDuration = 0.16f;
    private const float TitleSlideDuration = 0.48f;
    private const float TitleMinimumSlideDistance = 1200;
    private const float ConfirmBarFadeDuration = 0.3f;

    private const float CardFadeDuration = 0.2f;
    private const float CardSlideDuration = 0.32f;
    private const float CardSlideDistance = 36;
    private const float CardStagger = 0.12f;

    private const float HiddenRevealHold = 0.35f;
    private const float HiddenRevealSlideDistance = 58;
    private const float HiddenRevealDuration = 0.34f;
    private const float HiddenRevealStagger = 0.18f;

    private const float SelectedCardScale = 1.02f;
    private const float ChoiceCommitDuration = 0.14f;
    private const float SelectedCardHoldDuration = 0.32f;
    private const float SelectedCardExitRiseDistance = 36;
    private const float UnselectedCardExitDuration = 0.27f;
    private const float UnselectedCardDropDistance = 48;
    private const float ContentFadeOutDuration = 0.22f;
    private const float ContentExitStagger = 0.07f;
    private const float SupportingContentStartRatio = 0.8f;
    private const float ArtExitRiseDistance = 32;

    /// <summary>
    /// Left of the resting place by the parent's width, but by 1200 at least, so a narrow parent
    /// still gets a full slide. The entrance starts here and the exit ends here.
    /// </summary>
    private Vector2 TitleOutsidePosition =>
        _titleTargetPosition - Vector2.UnitX * MathF.Max(Object.Parent!.Rect!.Width, TitleMinimumSlideDistance);

    /// <summary>
    /// The goal is fixed at the call from the position at that moment, so the rect must already
    /// stand where the motion begins. A negative distance lowers it.
    /// </summary>
    private static Tween Rise(RectNode rect, float distance, float seconds) =>
        rect.MoveAnchoredTo(rect.AnchoredPosition + Vector2.UnitY * distance, seconds);

    /// <summary>
    /// The card is put below its place as soon as the sequence is built, not when its turn comes,
    /// and this must precede Rise, which reads the position: from -36 a rise of 36 ends at 0. The
    /// fade ends at the card's own resting alpha, which need not be 1.
    /// </summary>
    private static Sequence SlideIn(EventOptionCardCtrl card, float distance, float slideSeconds, float fadeSeconds)
    {
        card.body.AnchoredPosition = -Vector2.UnitY * distance;
        return new Sequence()
            .Append(Rise(card.body, distance, slideSeconds).WithEase(Ease.OutCubic))
            .Join(card.canvasGroup.FadeTo(card.RestingAlpha, fadeSeconds));
    }

    private static Tween FadeOut(CanvasGroup group, float seconds = ContentFadeOutDuration) =>
        group.FadeTo(0, seconds).WithEase(Ease.InQuad);

    private void PrepareEntranceState()
    {
        _isEntering = true;
        artImage.Color = Color.White.WithAlpha(0);
        titleText.Color = titleText.Color.WithAlpha(0);
        storyGroup.Alpha = 0;
        // The text is already laid out in full, so the parchment has its final size while the
        // typewriter uncovers the letters.
        storyTypewriter.Target!.MaxVisibleCharacters = 0;
        confirmBar.Alpha = 0;
        _cards.ForEach(card => card.canvasGroup.Alpha = 0);
        TakeInput(false);
    }

    private async Task PlayEntranceAsync()
    {
        Func<Task>[] stages = [FadeInBackgroundAsync, BringInTitleAsync, TellStoryAsync, BringInCardsAsync, RevealHiddenCardsAsync];
        foreach (Func<Task> stage in stages)
        {
            await stage();
            // A cancelled stage also lets this method go on, so the flag is asked after each one;
            // otherwise the next stage would start on a hidden or closed panel.
            if (!_isEntering)
                return;
        }
        await PlayStageAsync(confirmBar.FadeTo(1, ConfirmBarFadeDuration), gap: 0);
        if (!_isEntering)
            return;
        _isEntering = false;
        TakeInput(true);
    }

    /// <summary>
    /// Only the current stage is remembered, which is enough for CancelEntrance because stages
    /// never overlap. The gap belongs to the tween, so killing it ends the pause as well.
    /// </summary>
    private Task PlayStageAsync(Tween motion, float gap = StageGap) =>
        (_activeEntranceTween = new Sequence().Append(motion).AppendInterval(gap).Unscaled().BoundTo(this)).Completion;

    private async Task FadeInBackgroundAsync()
    {
        await PlayStageAsync(
            new Sequence().Append(backdrop.FadeTo(1, BackgroundFadeDuration)).Join(health.group.FadeTo(1, BackgroundFadeDuration)));
        // Lets ShowResultOverlay go on. CancelEntrance may have done this already, hence the Try.
        _backgroundReadySource.TrySetResult();
    }

    private Task BringInTitleAsync()
    {
        titleText.Rect.AnchoredPosition = TitleOutsidePosition;
        // The story's parchment starts to fade in at 0.48 - 0.2 = 0.28 seconds, so that it is
        // fully there just as the title comes to rest.
        return PlayStageAsync(new Sequence()
            .Append(titleText.Rect.MoveAnchoredTo(_titleTargetPosition, TitleSlideDuration).WithEase(Ease.OutCubic))
            .Join(titleText.FadeTo(1, TitleFadeDuration))
            .Join(artImage.FadeTo(1, ArtFadeDuration))
            .Insert(TitleSlideDuration - ArtFadeDuration, storyGroup.FadeTo(1, ArtFadeDuration)));
    }

    private async Task TellStoryAsync()
    {
        await storyTypewriter.PlayAsync(_eventDef!.story);
        // The typewriter is no tween and is cancelled on its own. The empty sequence only adds the
        // usual gap, and must not start after a cancel, which would have nothing left to kill it.
        if (_isEntering)
            await PlayStageAsync(new Sequence());
    }

    private Task BringInCardsAsync()
    {
        // With no plain card the stage is left out altogether, so no gap is spent on it.
        if (_cards.FindAll(card => !card.IsHiddenReveal) is not [_, ..] plain)
            return Task.CompletedTask;
        var stage = new Sequence();
        // Cards overlap: the third starts at 0.24 seconds and rests at 0.56.
        foreach ((int place, EventOptionCardCtrl card) in plain.Index())
            stage.Insert(place * CardStagger, SlideIn(card, CardSlideDistance, CardSlideDuration, CardFadeDuration));
        return PlayStageAsync(stage);
    }

    private Task RevealHiddenCardsAsync()
    {
        if (_cards.FindAll(card => card.IsHiddenReveal) is not [_, ..] hidden)
            return Task.CompletedTask;
        var stage = new Sequence();
        foreach ((int place, EventOptionCardCtrl card) in hidden.Index())
        {
            // The first hidden card starts at 0.35 seconds and bursts on arrival at 0.69; the
            // second starts at 0.53 and bursts at 0.87.
            float start = HiddenRevealHold + place * HiddenRevealStagger;
            card.Reveal!.PrepareForReveal();
            stage.Insert(start, SlideIn(card, HiddenRevealSlideDistance, HiddenRevealDuration, HiddenRevealDuration))
                .InsertCallback(start + HiddenRevealDuration, card.Reveal.PlayBurst);
        }
        return PlayStageAsync(stage);
    }

    private void CancelEntrance()
    {
        // Lowered first, so that whatever resumes when the typewriter and the tween stop finds the
        // entrance over.
        _isEntering = false;
        storyTypewriter.Cancel();
        _activeEntranceTween?.Kill();
        backdrop.Alpha = health.group.Alpha = 1;
        _backgroundReadySource.TrySetResult();
        SettleCards();
    }

    private void SettleCards()
    {
        // This also runs while the panel is being disabled, when cards may be gone; those are
        // passed over.
        foreach (EventOptionCardCtrl card in _cards.Where(card => IsRunning && card != null))
            card.Settle();
    }

    /// <returns>Whether it ran to its end; the content is hidden then.</returns>
    private async Task<bool> PlayChoiceExitAsync(EventOptionCardCtrl chosen)
    {
        // The list must stand still and the cards be at rest, because the exit measures its goals
        // from where they are now.
        _optionScrollTween?.Kill();
        SettleCards();
        bool hasEnded = await (_activeExitTween = BuildChoiceExit(chosen).Unscaled().BoundTo(this));
        if (hasEnded)
            SetContentHidden(true);
        return hasEnded;
    }

    private Sequence BuildChoiceExit(EventOptionCardCtrl chosen)
    {
        // With the pivot at the middle of the left edge, the chosen card grows to the right and
        // evenly up and down.
        chosen.body.Pivot = new Vector2(0, 0.5f);
        Sequence exit = new Sequence()
            .Append(chosen.body.Object.ScaleTo(SelectedCardScale, ChoiceCommitDuration).WithEase(Ease.OutCubic))
            .AppendInterval(SelectedCardHoldDuration);

        float othersLeave = exit.Duration;
        foreach (EventOptionCardCtrl other in _cards.Where(card => card != chosen))
        {
            exit.Insert(othersLeave, FadeOut(other.canvasGroup, UnselectedCardExitDuration))
                .Insert(othersLeave, Rise(other.body, -UnselectedCardDropDistance, UnselectedCardExitDuration).WithEase(Ease.InCubic));
        }
        // The chosen card has grown and held by 0.14 + 0.32 = 0.46 seconds, and the others are
        // gone at 0.73. The tale follows at 0.46 + 0.27 * 0.8 = 0.676 and takes 0.29, so the
        // chosen card leaves last, from 0.966 to 1.186. With no other cards the tale leaves at
        // 0.46.
        return exit.Insert(othersLeave + (exit.Duration - othersLeave) * SupportingContentStartRatio, SendTaleAway())
            .Append(FadeOut(chosen.canvasGroup))
            .Join(Rise(chosen.body, SelectedCardExitRiseDistance, ContentFadeOutDuration).WithEase(Ease.InCubic));
    }

    private Sequence SendTaleAway() => new Sequence()
        .Append(titleText.Rect.MoveAnchoredTo(TitleOutsidePosition, ContentFadeOutDuration).WithEase(Ease.InCubic))
        .Join(FadeOut(storyGroup))
        .Insert(ContentExitStagger, Rise(artImage.Rect, ArtExitRiseDistance, ContentFadeOutDuration).WithEase(Ease.OutCubic))
        .Insert(ContentExitStagger, artImage.FadeTo(0, ContentFadeOutDuration).WithEase(Ease.InQuad))
        .Insert(ContentExitStagger, FadeOut(confirmBar));
}
