/*
 * Supplies easing curves as functions that can be handed to a tween as an EaseFunction. Many are
 * built from one ease-in: Out mirrors it, and InOut joins a half-size copy to its mirror image. A
 * change to an ease-in therefore also changes the eases derived from it.
 */
namespace Engine;

/// <summary>How a motion spreads over its time: progress 0 to 1 in, share of the way out.</summary>
public delegate float EaseFunction(float progress);

/// <summary>The eases as plain functions.</summary>
public static class Ease
{
    private const float DefaultOvershoot = 1.70158f;

    public static float Linear(float t) => t;

    /// <summary>Starts and ends at rest.</summary>
    public static float SmoothStep(float t) => t * t * (3 - 2 * t);

    public static float InSine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    public static float OutSine(float t) => MathF.Sin(t * MathF.PI / 2);
    public static float InOutSine(float t) => (1 - MathF.Cos(t * MathF.PI)) / 2;

    public static float InQuad(float t) => t * t;
    public static float OutQuad(float t) => Out(t, InQuad);

    public static float InCubic(float t) => t * t * t;
    public static float OutCubic(float t) => Out(t, InCubic);
    public static float InOutCubic(float t) => InOut(t, InCubic);

    public static float InQuint(float t) => t * t * t * t * t;
    public static float OutQuint(float t) => Out(t, InQuint);

    /// <summary>
    /// The power alone would give about 0.001 at 0, so the start is set to exactly 0.
    /// </summary>
    public static float InExpo(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));
    public static float OutExpo(float t) => Out(t, InExpo);

    public static float InBack(float t) => Back(t, DefaultOvershoot);
    public static float OutBack(float t) => Out(t, InBack);

    public static float OutBounce(float t)
    {
        // Four parabolas meet at their ends. The assignment in an arm shifts t before the second
        // factor reads it, so the shifted value is squared; at 1 the last arm gives 0.015625 +
        // 0.984375 = 1.
        const float strength = 7.5625f;
        return t switch
        {
            < 1 / 2.75f => strength * t * t,
            < 2 / 2.75f => strength * (t -= 1.5f / 2.75f) * t + 0.75f,
            < 2.5f / 2.75f => strength * (t -= 2.25f / 2.75f) * t + 0.9375f,
            _ => strength * (t -= 2.625f / 2.75f) * t + 0.984375f,
        };
    }

    /// <summary>Out-back that shoots over by a chosen strength.</summary>
    public static EaseFunction OutBackBy(float overshoot) => t => Out(t, one => Back(one, overshoot));

    /// <summary>
    /// The result is negative while t is below overshoot / (overshoot + 1), about 0.63 for the
    /// default, which is the swing backwards.
    /// </summary>
    private static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    /// <summary>
    /// Runs the ease-in backwards and upside down: OutQuad(0.25) = 1 - 0.75 * 0.75 = 0.4375.
    /// </summary>
    private static float Out(float t, EaseFunction easeIn) => 1 - easeIn(1 - t);

    private static float InOut(float t, EaseFunction easeIn) =>
        t < 0.5f ? easeIn(t * 2) / 2 : 1 - easeIn(2 - t * 2) / 2;
}
