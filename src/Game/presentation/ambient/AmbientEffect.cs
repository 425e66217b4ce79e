using System.Collections;

namespace Game;

/// <summary>Moves its own object on unscaled time, around the pose that it had when the effect was enabled.</summary>
public abstract class AmbientEffect : Component
{
    protected Vector3 StartPosition { get; private set; }

    protected float StartRotation { get; private set; }

    protected Vector2 StartScale { get; private set; }

    protected static float Random(float low, float high) => Chance.Looks.Range(low, high);

    /// <summary>From -1 to 1, so many times a second.</summary>
    protected static float Swing(float seconds, float frequency, float phase = 0) => MathF.Sin(seconds * frequency * MathF.Tau + phase);

    /// <summary>A sine with a second, faster one that keeps it from looking like a clock.</summary>
    protected static float TwoSines(float angle, float multiplier, float weight) =>
        (MathF.Sin(angle) + weight * MathF.Sin(multiplier * angle)) / (weight + 1);

    /// <summary>Smooth noise that reaches so far to either side.</summary>
    protected static float Drift(float range, float x, float y) => range > 0 ? range * (2 * Noise.Perlin(x, y) - 1) : 0;

    protected override void OnEnabled()
    {
        StartPosition = Object.LocalPosition;
        StartRotation = Object.LocalRotation;
        StartScale = Object.LocalScale;
    }

    protected override void OnDisabled()
    {
        Pose(Vector2.Zero);
        Object.LocalScale = StartScale;
    }

    protected void Pose(Vector2 offset, float degrees = 0)
    {
        Object.LocalPosition = StartPosition + new Vector3(offset, 0);
        Object.LocalRotation = StartRotation + degrees;
    }

    /// <summary>Shows a progress from 0 to 1, one value a frame.</summary>
    protected static IEnumerator Over(float seconds, Action<float> show)
    {
        for (float elapsed = 0; elapsed < seconds; elapsed += Time.UnscaledDelta)
        {
            show(elapsed / seconds);
            yield return null;
        }
        show(1);
    }
}
