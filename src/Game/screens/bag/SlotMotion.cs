using System.Collections;

namespace Game;

/// <summary>Motions at the screen's edges. They follow the speed of play, and go on while a choice has halted it.</summary>
public static class SlotMotion
{
    public static IEnumerator Over(float seconds, Action<float> show) =>
        Glide.Over(seconds, show, static () => Time.Scale > 0 ? Time.Delta : Time.UnscaledDelta);

    /// <summary>Grows from nothing to beyond its size, and settles.</summary>
    public static IEnumerator PopIn(SceneObject target, float overshoot, float growSeconds, float settleSeconds)
    {
        yield return Over(growSeconds, t => target.LocalScale = new Vector2(overshoot * Ease.SmoothStep(t)));
        yield return Over(settleSeconds, t => target.LocalScale = new Vector2(float.Lerp(overshoot, 1, Ease.SmoothStep(t))));
    }
}
