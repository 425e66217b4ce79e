/*
 * Offers factories for tweens that hand a value to a callback. They rest on ValueTween, which
 * turns the time within a round into an eased share of the way. The base constructor registers a
 * new tween with the motion system, so it runs without a start call.
 */
namespace Engine;

/// <summary>Making tweens.</summary>
public abstract partial class Tween
{
    /// <summary>Calls back with the eased share of the way, 0 to 1.</summary>
    public static Tween Run(float seconds, Action<float> show) => new ValueTween(seconds, show);

    /// <summary>
    /// An ease that shoots over carries the value past its goal: from 2 to 10, a share of 1.1 gives
    /// 10.8.
    /// </summary>
    public static Tween Value(float from, float to, float seconds, Action<float> set) =>
        new ValueTween(seconds, t => set(from + (to - from) * t));

    public static Tween Value(Vector2 from, Vector2 to, float seconds, Action<Vector2> set) =>
        new ValueTween(seconds, t => set(from + (to - from) * t));

    public static Tween Value(Vector3 from, Vector3 to, float seconds, Action<Vector3> set) =>
        new ValueTween(seconds, t => set(from + (to - from) * t));

    public static Tween Value(Color from, Color to, float seconds, Action<Color> set) =>
        new ValueTween(seconds, t => set(Color.Lerp(from, to, t)));

    /// <summary>Swings out along a direction and back, weaker each time.</summary>
    public static Tween Punch(Vector2 by, float seconds, Action<Vector2> setOffset, int swings = 10) =>
        new ValueTween(seconds, t => setOffset(t >= 1 ? Vector2.Zero : by * (MathF.Sin(t * swings * MathF.PI) * (1 - t))))
            .WithEase(Ease.Linear);

    /// <summary>Trembles in all directions, weaker towards the end.</summary>
    public static Tween Shake(float strength, float seconds, Action<Vector2> setOffset, float perSecond = 25)
    {
        // A random place in the noise gives separate shakes different paths; it stays fixed for
        // the tween, so the path is continuous.
        float seed = Chance.Looks.Range(0f, 1000f);
        return new ValueTween(seconds, t => setOffset(Tremble(t))).WithEase(Ease.Linear);

        Vector2 Tremble(float t)
        {
            // With the linear ease t * seconds is the time passed, so perSecond is noise cells per
            // second: 0.5 seconds at 25 reach 12.5.
            float at = t * seconds * perSecond;
            return new Vector2(Noise.Perlin(seed, at) * 2 - 1, Noise.Perlin(seed + 57, at) * 2 - 1) * (2 * strength * (1 - t));
        }
    }

    /// <summary>Waits, then calls back.</summary>
    public static Tween After(float seconds, Action callback) => new ValueTween(seconds, _ => { }).OnComplete(callback);

    private sealed class ValueTween(float seconds, Action<float> show) : Tween
    {
        /// <summary>
        /// MaxNumber turns a negative length, and also NaN, into 0.
        /// </summary>
        public override float Duration { get; } = float.MaxNumber(0, seconds);

        /// <summary>
        /// Without a length there is nothing to divide by, so the end is shown at once and the ease
        /// is skipped.
        /// </summary>
        protected override void Apply(float at, bool isNewRound) => show(Duration <= 0 ? 1 : EaseWith(Math.Clamp(at / Duration, 0, 1)));
    }
}
