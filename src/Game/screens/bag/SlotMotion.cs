using System.Collections;

namespace Game;

/// <summary>Motions at the screen's edges. They follow the speed of play, and go on while a choice has halted it.</summary>
public static class SlotMotion
{
    private const float BlinkSeconds = 0.3f;
    private const float BlinkAlpha = 0.8f;
    private const float DisappearSeconds = 0.2f;
    private const string FadeMaterialAddress = "Shaders/UI/UIDissolve/M_UseItemSlot_UI_Dissolve";

    public static IEnumerator Blink(Image overlay) =>
        Glide.Unhalted(BlinkSeconds, t => overlay.Color = Color.White.WithAlpha(BlinkAlpha * (1 - MathF.Abs(2 * t - 1))));

    /// <summary>The picture stays unseen until its material is taken off.</summary>
    public static IEnumerator Dissolve(Image picture)
    {
        var fade = new Material(Assets.Get<Material>(FadeMaterialAddress)!);
        picture.Material = fade;
        return Glide.Unhalted(DisappearSeconds, t => fade.Set("_FadeProgress", 1 - t));
    }

    /// <summary>Grows from nothing to beyond its size, and settles.</summary>
    public static IEnumerator PopIn(SceneObject target, float overshoot, float growSeconds, float settleSeconds)
    {
        yield return Glide.Unhalted(growSeconds, t => target.LocalScale = new Vector2(overshoot * Ease.SmoothStep(t)));
        yield return Glide.Unhalted(settleSeconds, t => target.LocalScale = new Vector2(float.Lerp(overshoot, 1, Ease.SmoothStep(t))));
    }
}
