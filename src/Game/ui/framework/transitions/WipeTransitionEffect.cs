/*
 * Drives a wipe through two overrides on the image's material, one for the progress and one for
 * the direction, and rests for a moment once the screen is covered.
 */
using System.Collections;

namespace Game;

/// <summary>Ink pours over the screen from the upper left, and runs off to the lower right.</summary>
public sealed class WipeTransitionEffect : Component, IUITransitionEffect
{
    public Image wipeImage = null!;
    public float transitionDuration = 0.8f;
    public float holdDuration = 0.2f;

    public void Setup() => Show(progress: 0, uncovers: false);

    public async Task PlayOutAsync()
    {
        await StartRoutine(Wipe(uncovers: false));
        if (holdDuration > 0)
            await Time.After((int)(holdDuration * 1000));
    }

    public Task PlayInAsync() => StartRoutine(Wipe(uncovers: true)).Completion;

    /// <summary>
    /// The clock ignores slow motion and pause but follows a speed-up: at scale 0 the wipe keeps
    /// its normal pace, at scale 2 it takes half the time.
    /// </summary>
    private IEnumerator Wipe(bool uncovers) =>
        Glide.Over(transitionDuration, t => Show(t, uncovers), () => Time.UnscaledDelta * MathF.Max(Time.Scale, 1));

    private void Show(float progress, bool uncovers)
    {
        // Set per image, and always as a pair, so that no progress is shown with the direction of
        // the previous wipe.
        wipeImage.Overrides.Set("_Progress", progress);
        wipeImage.Overrides.Set("_WipeOut", uncovers ? 1f : 0f);
    }
}
