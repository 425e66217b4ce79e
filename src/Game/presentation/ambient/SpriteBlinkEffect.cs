/*
 * Blinks by squeezing the object's height for a moment. Enabling captures the open scale and
 * starts Watch, which waits a random time, runs Blink through Over and may repeat it after a short
 * gap.
 */
using System.Collections;

namespace Game;

/// <summary>An eye that blinks now and then, sometimes twice.</summary>
public sealed class SpriteBlinkEffect : AmbientEffect
{
    public float closeAmount = 0.9f, stretchAmount = 0.05f;
    public float blinkDuration = 0.18f;
    public float blinkIntervalMin = 2.5f, blinkIntervalMax = 5;
    public float doubleBlinkChance, doubleBlinkGap = 0.12f;
    public bool randomPhaseOnEnable = true;
    public float phaseOffsetSeconds;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(Watch());
    }

    private IEnumerator Watch()
    {
        // This comes on top of the first interval, so eyes enabled together do not blink together.
        yield return Wait.UnscaledSeconds(phaseOffsetSeconds + (randomPhaseOnEnable ? Random(0, blinkIntervalMax) : 0));
        while (true)
        {
            yield return Wait.UnscaledSeconds(Random(blinkIntervalMin, blinkIntervalMax));
            yield return Over(blinkDuration, Blink);
            if (!Chance.Looks.Chance(doubleBlinkChance))
                continue;
            yield return Wait.UnscaledSeconds(doubleBlinkGap);
            yield return Over(blinkDuration, Blink);
        }
    }

    private void Blink(float done)
    {
        float closed = MathF.Sin(done * MathF.PI);
        // Halfway the sine is 1: the width is 1.05 and the height 0.1 of the start scale. At both
        // ends it is 0 and the eye is open.
        Object.LocalScale = StartScale * new Vector2(1 + stretchAmount * closed, 1 - closeAmount * closed);
    }
}
