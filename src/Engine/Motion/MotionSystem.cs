/*
 * Holds the running tweens and moves them on once per Step, by scaled or unscaled time.
 */
namespace Engine;

/// <summary>Steps all tweens that run by themselves.</summary>
internal sealed class MotionSystem
{
    private readonly List<Tween> tweens = [];

    public void Add(Tween tween) => tweens.Add(tween);

    /// <summary>A sequence steps it from now on.</summary>
    public void Release(Tween tween) => tweens.Remove(tween);

    public void KillAll(object target, bool complete)
    {
        // Killing runs callbacks that may add or release tweens, so the loop walks a copy.
        foreach (Tween tween in tweens.ToArray())
        {
            if (ReferenceEquals(tween.Target, target))
                tween.Kill(complete);
        }
    }

    public void Step()
    {
        (float scaled, float unscaled, long frame) = (Time.Delta, Time.UnscaledDelta, Time.Frame);
        // Tweens added by callbacks during the loop lie beyond this count and wait; the second
        // bound covers a list that shrinks.
        int count = tweens.Count;
        for (int i = 0; i < count && i < tweens.Count; i++)
        {
            Tween tween = tweens[i];
            if (tween.IsRunning && tween.CreatedInFrame < frame)
                tween.Step(tween.IsUnscaled ? unscaled : scaled);
        }
        tweens.RemoveAll(tween => !tween.IsRunning);
    }
}
