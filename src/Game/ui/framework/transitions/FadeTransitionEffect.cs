/*
 * Fades by moving the alpha of a CanvasGroup from 0 to 1 to cover and back to uncover, in unscaled
 * time, so that a paused game does not halt it.
 */
namespace Game;

/// <summary>The screen fades to ink and back.</summary>
public sealed class FadeTransitionEffect : Component, IUITransitionEffect
{
    public float fadeDuration = 0.5f;

    private CanvasGroup Group => Object.GetOrAdd<CanvasGroup>();

    public void Setup() => Group.Alpha = 0;

    public Task PlayOutAsync() => Fade(0, 1);

    public Task PlayInAsync() => Fade(1, 0);

    private Task Fade(float from, float to)
    {
        // Looked up once here, because the property searches the object on each read.
        CanvasGroup group = Group;
        return StartRoutine(Glide.Unscaled(fadeDuration, t => group.Alpha = float.Lerp(from, to, t))).Completion;
    }
}
