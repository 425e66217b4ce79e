using System.Collections;

namespace Game;

/// <summary>Routines that show a progress from 0 to 1, beginning in this frame and ending on exactly 1.</summary>
public static class Glide
{
    /// <summary>Scaled seconds since the last frame, but real ones while play is halted.</summary>
    public static float UnhaltedDelta => Time.Scale > 0 ? Time.Delta : Time.UnscaledDelta;

    /// <summary>On scaled time.</summary>
    public static IEnumerator Over(float seconds, Action<float> show) => Over(seconds, show, static () => Time.Delta);

    public static IEnumerator Unscaled(float seconds, Action<float> show) => Over(seconds, show, static () => Time.UnscaledDelta);

    /// <summary>On scaled time, but on real time while play is halted: for what must not hang over the halting panel.</summary>
    public static IEnumerator Unhalted(float seconds, Action<float> show) =>
        Over(seconds, show, static () => UnhaltedDelta);

    public static IEnumerator UnhaltedPause(float seconds) => Unhalted(seconds, static _ => { });

    public static IEnumerator Over(float seconds, Action<float> show, Func<float> frameTime)
    {
        for (float elapsed = 0; elapsed < seconds;)
        {
            elapsed += frameTime();
            show(MathF.Min(1, elapsed / seconds));
            yield return null;
        }

        show(1);
    }
}
