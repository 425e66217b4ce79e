/*
 * Swells an object and lets it shrink again while overlays on its image and icon, and the colour
 * of its text, flash in a tint. Play ends the pulse in progress and starts two independent
 * routines: Swell writes the scale, Flash the colours. Each drives a strength from 0 to 1 and back
 * through its own Show, and ends by showing 0, the state of rest.
 */
using System.Collections;

namespace UIEffects;

/// <summary>One pulse of size, with a flash of colour over the element, its icon and its text.</summary>
public sealed class UIScaleFlashPulse : Component
{
    public float peakScale = 1.4f;
    public float scaleUpDuration = 0.12f;
    public float scaleDownDuration = 0.2f;
    public float flashAttackDuration = 0.08f;
    public float flashHoldDuration = 0.15f;
    public float flashDecayDuration = 0.3f;
    public float flashPeakAlpha = 0.85f;
    public float overlayWhiteBlend = 0.12f;
    public Label? flashText;
    public Image? flashImage;

    /// <summary>
    /// Taken once at creation, so a pulse that interrupts another cannot mistake a swollen scale
    /// for the resting one. A scale set from outside later is overwritten by the next pulse.
    /// </summary>
    private Vector2 _baseScale;

    public void Play(Color elementTint)
    {
        StopAndReset();
        if (!IsRunning)
            return;

        StartRoutine(Swell());
        StartRoutine(Flash(elementTint));
    }

    public void StopAndReset() => StopRoutines();

    protected override void OnCreated() => _baseScale = Object.LocalScale;

    private static Image? ShowOverlay(Image? over, string name, int siblingIndex)
    {
        // An image that is missing, disabled or without a sprite gets no overlay; Flash filters
        // the null out.
        if (over == null || !over.Enabled || over.Sprite is null)
            return null;

        // Looks the layer up by name first, so repeated pulses reuse one overlay instead of
        // stacking new ones.
        SceneObject? known = over.Object.Find(name);
        SceneObject layer = known != null ? known : over.Object.Layer(name);
        layer.GetOrAdd<LayoutElement>().Ignored = true;
        layer.SiblingIndex = siblingIndex;
        layer.Active = true;
        Image overlay = layer.GetOrAdd<Image>();
        overlay.Mirror(over);
        overlay.Material = Assets.Get<Material>("UI/AlphaWhiteFlash");
        return overlay;
    }

    private IEnumerator Swell()
    {
        try
        {
            yield return Glide.Over(scaleUpDuration, Show);
            yield return Glide.Over(scaleDownDuration, t => Show(1 - t));
        }
        finally
        {
            Show(0);
        }

        // With a peakScale of 1.4, strength 0.5 gives 1.2 times the base scale.
        void Show(float strength) => Object.LocalScale = _baseScale * float.Lerp(1, peakScale, strength);
    }

    private IEnumerator Flash(Color tint)
    {
        Color glare = Color.Lerp(tint, Color.White, overlayWhiteBlend);
        // This becomes the colour to return to, so an earlier flash has to be undone before this
        // line runs, or a tinted colour would stay.
        Color textColor = flashText != null ? flashText.Color : Color.White;
        Image?[] wanted = [ShowOverlay(Object.Get<Image>(), "FlashOverlay", 0), ShowOverlay(flashImage, "FlashIconOverlay", int.MaxValue)];
        List<Image> overlays = [.. wanted.OfType<Image>()];
        try
        {
            yield return Glide.Over(flashAttackDuration, Show);
            yield return Wait.Seconds(flashHoldDuration);
            yield return Glide.Over(flashDecayDuration, t => Show(1 - t));
        }
        finally
        {
            Show(0);
            overlays.ForEach(overlay => overlay.Object.Active = false);
        }

        void Show(float strength)
        {
            foreach (Image overlay in overlays)
                overlay.Color = glare.WithAlpha(flashPeakAlpha * strength);
            if (flashText != null)
                flashText.Color = Color.Lerp(textColor, tint, strength);
        }
    }
}
