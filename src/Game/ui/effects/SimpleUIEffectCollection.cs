/*
 * Offers scale, colour, popup and lift effects that step a value frame by frame until their
 * duration is up, and holds the dictionaries behind the slider bars. The static routines keep
 * their progress in locals, so several can run side by side on different targets. The instance
 * methods start SimpleImageChangeColor or PlayFadeInAndOut on this component and choose black and
 * clear as the colours.
 */
using System.Collections;

namespace Game;

/// <summary>Small effects on scaled time. The routines are started by the caller; the component only hosts the fades to black.</summary>
public sealed partial class SimpleUIEffectCollection : Component
{
    private static readonly GameLocal<Dictionary<SceneObject, SliderPair>> pairs = new(() => []);
    private static readonly GameLocal<Dictionary<SceneObject, Queue<float>>> queues = new(() => []);
    private static readonly GameLocal<Dictionary<SceneObject, Routine>> processors = new(() => []);

    public static void DeleteChilds(SceneObject container) => container.Clear();

    public static IEnumerator SimpleChangeScale(SceneObject target, float targetScale, float duration)
    {
        // Read when the routine first runs, not when it is created, so the motion starts from the
        // scale of that moment. The target scale applies to both axes.
        Vector2 start = target.LocalScale;
        yield return Glide.Over(duration, t => target.LocalScale = Vector2.Lerp(start, new Vector2(targetScale), Ease.SmoothStep(t)));
    }

    /// <summary>Ends without the callback when the image is hidden or gone.</summary>
    public static IEnumerator SimpleImageChangeColor(
        Image? image, Color startColor, Color targetColor, float duration, Action? onComplete = null)
    {
        if (image == null)
        {
            Log.Error("Image is null!");
            yield break;
        }

        // A duration of zero skips the loop, and the target colour is set at once.
        for (float timer = 0; timer < duration; timer += Time.Delta)
        {
            // Tested again each frame because the image can be hidden or destroyed between two
            // yields. A timer still at 0 selects the message for an image that was inactive to
            // begin with.
            if (image == null || !image.Object.ActiveInHierarchy)
            {
                Log.Warning(timer == 0 ? "The image's object is not active!" : "Image became invalid during fade!");
                yield break;
            }

            image.Color = Color.Lerp(startColor, targetColor, timer / duration);
            yield return null;
        }

        // The loop's last step falls short of the target, at 0.59 of 0.6 seconds for instance, so
        // the exact colour is set here.
        image.Color = targetColor;
        onComplete?.Invoke();
    }

    /// <summary>
    /// Begins at endColor, goes to startColor, holds it for waitTime and returns.
    /// SimpleFadeInAndOut passes black as start and clear as end, so the image goes from clear to
    /// black and back to clear.
    /// </summary>
    public static IEnumerator PlayFadeInAndOut(Image image, Color startColor, Color endColor, float duration, float waitTime)
    {
        yield return SimpleImageChangeColor(image, endColor, startColor, duration);
        yield return Wait.Seconds(waitTime);
        yield return SimpleImageChangeColor(image, startColor, endColor, duration);
    }

    /// <summary>A copy of a template whose first label shows the text; the caller places it.</summary>
    public static SceneObject? CreatePopupAtUIPosition(Template? popupTemplate, SceneObject parent, string text, Color color)
    {
        if (popupTemplate is null)
        {
            Log.Error("The popup template is not assigned!");
            return null;
        }

        SceneObject popup = popupTemplate.Create(parent);
        // Inactive children are searched as well, so a label that the template built hidden is
        // still filled. A popup without a label is returned as it was created.
        if (popup.GetInChildren<Label>(includeInactive: true) is { } label)
        {
            label.Text = text;
            label.Color = color;
        }

        return popup;
    }

    /// <summary>Lets a popup drift, fade from a share of its time on, and destroys it.</summary>
    public static IEnumerator PlayPopupAnimation(
        SceneObject popup, Vector3 popDistance, float duration, float fadeStartTime, bool keepsRealTime = false)
    {
        popup.Active = true;
        Vector3 start = popup.LocalPosition;
        CanvasGroup? group = popup.Get<CanvasGroup>();
        Label? label = popup.GetInChildren<Label>();
        yield return keepsRealTime ? Glide.Unscaled(duration, Show) : Glide.Over(duration, Show);
        popup.Destroy();

        void Show(float t)
        {
            popup.LocalPosition = start + popDistance * t;
            // Full until fadeStartTime, then down to 0 in a straight line: with 0.6, t = 0.8 gives
            // 0.2 / 0.4 = 0.5. With 1 the division is not reached as long as t stays within 1.
            float alpha = t > fadeStartTime ? (1 - t) / (1 - fadeStartTime) : 1;
            // A group takes precedence because it fades the popup as a whole. A label's colour is
            // left alone until the fade begins, so its own alpha holds up to then.
            if (group != null)
                group.Alpha = alpha;
            else if (label != null && t > fadeStartTime)
                label.Color = label.Color.WithAlpha(alpha);
        }
    }

    public static async Task FadeAndLiftAnimationAsync(SceneObject? target, float duration, float liftDistance, bool destroyAtEnd = true)
    {
        if (target == null)
            return;

        Vector2 start = target.Position2;
        SpriteRenderer? sprite = target.Get<SpriteRenderer>();
        CanvasGroup? group = target.Get<CanvasGroup>();
        // The fade scales the group's own alpha instead of starting from 1: a group at 0.5 is at
        // 0.25 half way.
        float opacity = group != null ? group.Alpha : 1;
        // The target may be destroyed while the task awaits a frame, so this is asked before each
        // step touches it.
        for (float elapsed = 0; elapsed < duration && !target.IsDestroyed; elapsed += Time.Delta)
        {
            float t = elapsed / duration;
            target.Position2 = start + new Vector2(0, liftDistance * t);
            if (sprite != null)
                sprite.Color = sprite.Color.WithAlpha(1 - t);
            else if (group != null)
                group.Alpha = opacity * (1 - t);

            await Time.NextFrame();
        }

        if (destroyAtEnd)
            target.Destroy();
    }

    /// <summary>From clear to black.</summary>
    public void SimpleFadeIn(Image image, float duration, Action? onComplete = null) =>
        StartRoutine(SimpleImageChangeColor(image, Color.Clear, Color.Black, duration, onComplete));

    public void SimpleFadeOut(Image image, float duration, Action? onComplete = null) =>
        StartRoutine(SimpleImageChangeColor(image, Color.Black, Color.Clear, duration, onComplete));

    public void SimpleFadeInAndOut(Image image, float duration, float waitTime) =>
        StartRoutine(PlayFadeInAndOut(image, Color.Black, Color.Clear, duration, waitTime));
}
