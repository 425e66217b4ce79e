/*
 * Fades the player's figure along one edge by feeding four edge alphas and a power to the sprites'
 * material. Every change goes through Show, which keeps the last state in edges so that a reversal
 * or a reset can go on from it. SetGradientValue has to choose a direction first; without one the
 * fade changes nothing. SelfFadeInAndOut runs the whole course: fade out, swap the edges, return
 * to opaque.
 */
using System.Collections;

namespace Game;

/// <summary>The figure fades out from one edge and comes back from the opposite one.</summary>
public sealed partial class Player2DEffect
{
    public void SetGradientValue(GradientDirection direction) => gradientDirection = direction;

    /// <summary>
    /// Starts from Opaque and not from the last state, so the same progress gives the same picture.
    /// With the default values of 0 and 2, a progress of 0.25 gives an edge alpha of 0.75 and a
    /// power of 0.5.
    /// </summary>
    public void LerpGradientValue(float progress)
    {
        progress = Math.Clamp(progress, 0, 1);
        float power = gradientDirection == GradientDirection.None ? edges.Power : gradientTransparentPowerValue * progress;
        Show(EdgeFade.Opaque.Leaving(gradientDirection, float.Lerp(1, gradientTransparentAlphaValue, progress)) with { Power = power });
    }

    /// <summary>
    /// The power is kept. For Up the bottom alpha returns to 1 and the top alpha drops to 0.
    /// </summary>
    public void ReverseGradientValue() => Show(edges.Leaving(gradientDirection, 1).Leaving(Opposite(gradientDirection), 0));

    public IEnumerator GradientSelfCoroutine(float duration) => Smoothly(duration, LerpGradientValue);

    public IEnumerator ResetGradientValue(float duration)
    {
        // Show overwrites edges at each step, so the starting point is held here.
        EdgeFade from = edges;
        yield return Smoothly(duration, progress =>
            Show(new EdgeFade(Vector4.Lerp(from.Alphas, Vector4.One, progress), from.Power * (1 - progress))));
        // Ends on exactly Opaque, which is what makes Show take the edge material off again.
        ResetGradientValueImmediate();
    }

    public void ResetGradientValueImmediate()
    {
        gradientDirection = GradientDirection.None;
        Show(EdgeFade.Opaque);
    }

    public IEnumerator SelfFadeInAndOut()
    {
        yield return GradientSelfCoroutine(gradientDuration);
        ReverseGradientValue();
        yield return ResetGradientValue(resetDuration);
    }

    private static IEnumerator Smoothly(float duration, Action<float> show) =>
        Glide.Over(duration, progress => show(Ease.SmoothStep(progress)));

    private static GradientDirection Opposite(GradientDirection direction) => direction switch
    {
        GradientDirection.Up => GradientDirection.Down,
        GradientDirection.Down => GradientDirection.Up,
        GradientDirection.Left => GradientDirection.Right,
        GradientDirection.Right => GradientDirection.Left,
        _ => GradientDirection.None,
    };

    private void Show(EdgeFade fade)
    {
        edges = fade;
        foreach (SpriteRenderer picture in (ReadOnlySpan<SpriteRenderer>)[playerBGRenderer, playerIconRenderer])
        {
            picture.Material = fade == EdgeFade.Opaque ? null : Assets.Get<Material>("M_PlayerEdge");
            picture.Overrides.Set("_BottomAlpha", fade.Alphas.X);
            picture.Overrides.Set("_TopAlpha", fade.Alphas.Y);
            picture.Overrides.Set("_LeftAlpha", fade.Alphas.Z);
            picture.Overrides.Set("_RightAlpha", fade.Alphas.W);
            picture.Overrides.Set("_Power", fade.Power);
        }
    }

    /// <param name="Alphas">Of the bottom, top, left and right edge: those that fade for up, down, left and right.</param>
    private readonly record struct EdgeFade(Vector4 Alphas, float Power)
    {
        public static EdgeFade Opaque => new(Vector4.One, 0);

        /// <summary>
        /// The direction is turned into an index of the vector, so Up, Down, Left and Right must
        /// keep this order and follow each other without gaps.
        /// </summary>
        public EdgeFade Leaving(GradientDirection direction, float alpha) =>
            direction == GradientDirection.None ? this : this with { Alphas = Alphas.WithElement(direction - GradientDirection.Up, alpha) };
    }
}
