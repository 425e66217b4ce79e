/*
 * Dims the bright parts of a strip through a material of its own and can tint and zoom the strip
 * as well. StartShowcase first swaps the material in, then plays one pulse, whose completion
 * starts the idle loops. Darken turns each pulse's share into the material's intensity and the
 * picture's colour. Stop puts back the colour and material that were saved at the swap.
 */
namespace Game;

/// <summary>The lights of the strip dim and come back, as if clouds passed.</summary>
public sealed class HighlightDarkenEffect : RunningEffect
{
    private const string HighlightDarkenMaterialPath = "Shaders/UI/UIHighlightDarken/M_UI_HighlightDarken";
    private const string AnimIntensityId = "_AnimIntensity";

    private Image darkenImage = null!;
    private Color originalDarkenColor;
    private Material? originalDarkenMaterial;
    private Material darkenMaterialInstance = null!;

    public override void Stop()
    {
        base.Stop();
        // The image is set only once the material has been applied; before that there is nothing
        // to restore.
        if (darkenImage == null)
            return;
        darkenImage.Color = originalDarkenColor;
        darkenImage.Material = originalDarkenMaterial;
    }

    protected override void StartShowcase()
    {
        // Without an image or the material only the warning is left: no pulse plays, and no idle
        // loop follows.
        if (!TryApplyHighlightDarkenMaterial())
            return;
        float half = MathF.Max(Config.highlightDarkenShowcaseDuration / 2, 0.05f);
        Sequence showcase = AppendPulse(AfterStartDelay(), half);
        if (Config.highlightDarkenIdleZoomEnabled)
        {
            Vector2 zoomed = BaseScale * MathF.Max(Config.highlightDarkenIdleZoomScale, 1);
            // Inserted at the start delay and as long as both halves, so the zoom keeps step with
            // the pulse.
            showcase.Insert(StartDelay, Target.Object.ScaleTo(zoomed, 2 * half).WithEase(Ease.InOutSine));
        }
        Play(showcase.OnComplete(StartIdle));
    }

    private void StartIdle()
    {
        Loop(AppendPulse(new Sequence(), MathF.Max(Config.highlightDarkenIdleCycleDuration / 2, 0.1f)));
        float zoomHalf = MathF.Max(Config.highlightDarkenIdleZoomCycleDuration / 2, 0.1f);
        // The showcase ended zoomed in, so the loop first goes back to the base scale.
        if (Config.highlightDarkenIdleZoomEnabled)
            Loop(Target.Object.ScaleTo(BaseScale, zoomHalf).WithEase(Ease.InOutSine), LoopMode.BackAndForth);
    }

    private bool TryApplyHighlightDarkenMaterial()
    {
        if (Target.Object.GetInChildren<Image>(includeInactive: true) is not { } image
            || Assets.Get<Material>(HighlightDarkenMaterialPath) is not { } shared)
        {
            Log.Warning($"{OpeningStoryIntroController.LogPrefix}Missing highlight darken image or material.");
            return false;
        }
        darkenImage = image;
        originalDarkenColor = image.Color;
        originalDarkenMaterial = image.Material;
        // A copy, so that the values set below do not reach other users of the shared material.
        image.Material = darkenMaterialInstance = new Material(shared) { Name = $"{shared.Name} ({image.Name})" };
        float minLum = Clamp01(Config.highlightDarkenMinLum);
        // Keeps the strip undimmed until the first pulse, even during the start delay.
        darkenMaterialInstance.Set(AnimIntensityId, 0);
        darkenMaterialInstance.Set("_MaxDarkenFactor", Clamp01(Config.highlightDarkenMaxFactor));
        darkenMaterialInstance.Set("_MinLum", minLum);
        // Keeps the upper bound above the lower one even if the settings are equal or swapped.
        darkenMaterialInstance.Set("_MaxLum", MathF.Max(Clamp01(Config.highlightDarkenMaxLum), minLum + 0.001f));
        return true;
    }

    /// <summary>
    /// Goes to full darkness and back in two equal halves, ending where it began, so that it can
    /// loop without a jump.
    /// </summary>
    private Sequence AppendPulse(Sequence sequence, float half) => sequence
        .Append(Tween.Value(0, 1, half, Darken).WithEase(Ease.InOutSine))
        .Append(Tween.Value(1, 0, half, Darken).WithEase(Ease.InOutSine));

    private void Darken(float share)
    {
        darkenMaterialInstance.Set(AnimIntensityId, share * Clamp01(Config.highlightDarkenIntensity));
        float gray = float.Lerp(1, Clamp01(Config.highlightDarkenImageGrayFactor), share);
        // Starts from the saved colour each time, so the tint does not build up: with a factor of
        // 0.72, half a pulse gives 0.86 of the original.
        if (Config.highlightDarkenImageColorBreathing)
            darkenImage.Color = originalDarkenColor * new Color(gray, gray, gray);
    }
}
