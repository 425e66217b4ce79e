using System.Collections;

namespace UIEffects;

/// <summary>Trembles that add to whatever else moves their target, and take off only what they added.</summary>
public static class UITrembleEffect
{
    public static IEnumerator TrembleDecay(SceneObject target, float intensity, float duration) =>
        TrembleDecayWithRotation(target, intensity, duration, maxRotation: 0);

    /// <summary>Trembles while the game is paused, too.</summary>
    public static IEnumerator TrembleDecayRealtime(SceneObject target, float intensity, float duration) =>
        Tremble(target, intensity, 0, duration, duration, restore: true, static () => Time.UnscaledDelta);

    /// <summary>Dies down over <paramref name="envelopeDuration"/>; without <paramref name="restore"/> it stays where it ended.</summary>
    public static IEnumerator TrembleDecayWithRotation(
        SceneObject target, float intensity, float duration, float maxRotation, float envelopeDuration = 0, bool restore = true)
    {
        float envelope = envelopeDuration > 0 ? envelopeDuration : duration;
        if (Time.Scale > 0)
            yield return Tremble(target, intensity, maxRotation, duration, envelope, restore, static () => Time.Delta);
    }

    /// <summary>Never ends: stop it, then hand the last reported offset to <see cref="StopContinuous"/>.</summary>
    public static IEnumerator TrembleContinuous(SceneObject target, Action<Vector2>? onCleanup, float intensity, float speed)
    {
        if (Time.Scale == 0)
            yield break;

        for (Vector2 last = Vector2.Zero; ;)
        {
            Vector2 offset = new Vector2(MathF.Sin(Time.Now * speed), MathF.Cos(Time.Now * speed * 1.3f) * 0.5f) * intensity;
            target.LocalPosition += new Vector3(offset - last, 0);
            last = offset;
            onCleanup?.Invoke(offset);
            yield return null;
        }
    }

    public static void StopContinuous(SceneObject target, Vector2 lastOffset) => target.LocalPosition -= new Vector3(lastOffset, 0);

    /// <summary>Offset and turn of a tremble of strength 1 after so many seconds.</summary>
    internal static (Vector2 Offset, float Turn) Jitter(float seconds) =>
        (new Vector2(MathF.Sin(50 * seconds), MathF.Cos(65 * seconds) * 0.5f), MathF.Sin(40 * seconds));

    private static IEnumerator Tremble(
        SceneObject target, float intensity, float maxRotation, float duration, float envelope, bool restore, Func<float> frameTime)
    {
        (Vector2 lastOffset, float lastTurn) = (Vector2.Zero, 0);
        try
        {
            for (float elapsed = 0; elapsed < duration && target != null;)
            {
                elapsed += frameTime();
                float strength = 1 - elapsed / envelope;
                (Vector2 offset, float turn) = Jitter(elapsed);
                Show(offset * intensity * strength, turn * maxRotation * strength);
                yield return null;
            }
        }
        finally
        {
            if (restore)
                Show(Vector2.Zero, 0);
        }

        void Show(Vector2 offset, float turn)
        {
            target!.LocalPosition += new Vector3(offset - lastOffset, 0);
            target.LocalRotation += turn - lastTurn;
            lastOffset = offset;
            lastTurn = turn;
        }
    }
}
