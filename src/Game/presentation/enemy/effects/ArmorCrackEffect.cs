/*
 * Keeps one overlay picture under the figure's object and switches it with the state of the
 * armour. SetTargetRenderer creates the overlay and must come before SetCrackSprite, which does
 * nothing without it. IsCracked is kept even with no overlay, so cracks shown early appear once
 * the renderer is set.
 */
namespace Game;

/// <summary>Lays cracks over a figure while its armour is broken.</summary>
public sealed class ArmorCrackEffect : Component
{
    private const int SortingOrderOffset = 1;

    public Color crackColor = Color.White;
    public float fadeDuration = 0.5f;
    public ParticleEffect? repairVFX;

    private SpriteRenderer? crack;
    private Tween? fade;

    public bool IsCracked { get; private set; }

    public void SetTargetRenderer(SpriteRenderer figure)
    {
        if (crack == null)
            crack = figure.Object.At("_CrackOverlay").Add<SpriteRenderer>(picture => picture.Material = new Material(Blend.Multiply));
        crack.SortingLayer = figure.SortingLayer;
        crack.Order = figure.Order + SortingOrderOffset;
        crack.Object.Active = IsCracked;
    }

    /// <summary>The cracks are a picture with the same rectangle as the figure's.</summary>
    public void SetCrackSprite(Sprite sprite)
    {
        if (crack != null)
            crack.Sprite = sprite;
    }

    public void ShowCrack() => Set(isCracked: true);

    public void HideCrack() => Set(isCracked: false);

    public void HideCrackWithFade()
    {
        if (!IsCracked || crack == null)
            return;
        fade?.Kill();
        VFXHelper.Play(repairVFX);
        // IsCracked stays true until the fade completes and HideCrack clears it.
        fade = crack.FadeTo(0, fadeDuration).WithEase(Ease.Linear).OnComplete(HideCrack);
    }

    private void Set(bool isCracked)
    {
        // A fade left running would end in HideCrack and hide cracks shown in the meantime.
        fade?.Kill();
        IsCracked = isCracked;
        if (crack != null)
        {
            crack.Object.Active = isCracked;
            // Brings back the alpha that a fade has lowered.
            crack.Color = crackColor;
        }
    }
}
