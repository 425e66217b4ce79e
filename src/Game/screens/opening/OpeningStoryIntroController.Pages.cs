/*
 * Runs the pages one after another on a single timeline, which is moved to each page's clip,
 * played, paused and moved on. OnStep only raises flags; WaitForAdvanceAsync clears the advance
 * flag when a wait begins and ends on a tap, a skip or the timeout. A page waits twice, first for
 * its reveal and then for the turn. A skip ends the current wait, leaves the loop and jumps to the
 * closing fade, which PlayOnceAsync plays.
 */
namespace Game;

/// <summary>Turning the pages: a tap shows the rest of a page, the next one turns it, Escape leaves the story.</summary>
public sealed partial class OpeningStoryIntroController
{
    /// <summary>Keeps a double tap from turning a page that nobody has read.</summary>
    private const float PageAdvanceInputGuard = 0.2f;
    private const float PageTransitionFadeDuration = 0.15f;
    /// <summary>
    /// Lower bound that keeps the limits given to Math.Clamp in order, since it throws when the
    /// minimum exceeds the maximum.
    /// </summary>
    private const float ShortestReveal = 0.01f;

    protected override void OnStep()
    {
        if (!_isPlaying)
            return;
        Keyboard keys = App.Current.Keyboard;
        if (keys.WentDown(Key.Escape))
            _skipRequested = true;
        else if (App.Current.Pointer.WentDown || keys.WentDown(Key.Space) || keys.WentDown(Key.Enter))
            Advance();
    }

    /// <summary>
    /// Rounds up to whole milliseconds, so a tiny positive wait is at least 1; zero or less is over
    /// at once.
    /// </summary>
    private static Task DelayUnscaledAsync(float seconds) => seconds > 0 ? Time.After(MathF.Ceiling(seconds * 1000)) : Task.CompletedTask;

    private void Advance() => _isAdvanceRequested = true;

    /// <returns>Whether the closing fade may follow.</returns>
    private async Task<bool> PlayPagesAsync(TaskCompletionSource readyTcs)
    {
        _isPlaying = true;
        for (int index = 0; index < _config.pages.Count && !_skipRequested; index++)
        {
            if (!_config.pages[index].HasCompleteStrips)
            {
                Log.Warning($"{LogPrefix}Page {index} is missing strip images and will be skipped.");
                continue;
            }
            if (_director.FirstClipOf(OpeningStoryTimeline.TrackOf(index)) is not { Seconds: > 0 } track)
                return Fail($"Timeline is missing the animation track for page {index + 1:00}.");

            // The page is posed before readiness is reported, so the waiting caller acts when it
            // is in place. Later pages report again, without effect.
            Seek(track.Start);
            _effectPlayer.PlayPage(index);
            readyTcs.TrySetResult();
            await WaitForPageAsync(index, track.Start, track.Seconds);
        }
        if (_skipRequested && !IsDestroyed)
            JumpToOverallFade();
        return !IsDestroyed;
    }

    private async Task WaitForPageAsync(int pageIndex, float start, float length)
    {
        OpeningStoryPage page = _config.pages[pageIndex];
        float limit = MathF.Max(length - OpeningStoryPageTiming.PageEndSafetyMargin, ShortestReveal);
        float main = Math.Clamp(OpeningStoryPageTiming.GetMainRevealDuration(_config, page), ShortestReveal, limit);
        float natural = Math.Clamp(OpeningStoryPageTiming.GetNaturalRevealDuration(_config, page), main, limit);

        _ = _director.Play();
        // Started before the black lifts, so that fade counts as part of the reveal; taps during
        // it are dropped.
        Task revealed = DelayUnscaledAsync(natural);
        await FadePageTransitionAsync(0);
        bool wasTapped = await WaitForAdvanceAsync(revealed);
        if (_skipRequested)
            return;

        _director.Pause();
        // With main 2 and natural 4, a tap at 1 second jumps ahead to 2, one at 3 stays at 3, and
        // without a tap the page stands at 4.
        Seek(wasTapped ? Math.Clamp(_director.Position, start + main, start + natural) : start + natural);
        if (wasTapped)
        {
            AudioManager.PlaySfx("UI_Click_Small");
            // A tap during this pause is dropped, for the next wait clears the flag.
            await DelayUnscaledAsync(PageAdvanceInputGuard);
        }
        await WaitForAdvanceAsync(DelayUnscaledAsync(_config.autoAdvanceDelay));
        if (_skipRequested)
            return;

        AudioManager.PlaySfx("Mat_Paper");
        if (pageIndex < _config.pages.Count - 1)
        {
            await FadePageTransitionAsync(1);
            if (_skipRequested)
                return;
            _effectPlayer.StopPage();
        }
        // After the last page no black covers the view, and the closing fade plays on from here.
        Seek(start + length);
    }

    /// <summary>Taps that came before this call do not count.</summary>
    /// <returns>Whether the player came before the timeout.</returns>
    private async Task<bool> WaitForAdvanceAsync(Task timeout)
    {
        _isAdvanceRequested = false;
        await Time.Until(() => _isAdvanceRequested || _skipRequested || timeout.IsCompleted);
        return _isAdvanceRequested;
    }

    private async Task FadePageTransitionAsync(float targetAlpha)
    {
        if (_pageTransitionOverlay.Alpha != targetAlpha)
            await _pageTransitionOverlay.FadeTo(targetAlpha, PageTransitionFadeDuration).WithEase(Ease.SmoothStep).Unscaled();
    }

    private void JumpToOverallFade()
    {
        _effectPlayer.StopPage();
        // A skip can come while the black is up, which would hide the fade.
        _pageTransitionOverlay.Alpha = 0;
        Seek(_director.FirstClipOf(OpeningStoryTimeline.FadeTrack) is { Seconds: > 0 } fade ? fade.Start : _director.Duration);
    }

    private void Seek(double position)
    {
        _director.Position = position;
        _director.Evaluate();
    }
}
