/*
 * Moves an object between random points around its start pose. Enabling captures that pose and
 * starts one endless routine, which waits, glides and rests by turns. Each glide goes through Over
 * and sets position and tilt together with Pose.
 */
using System.Collections;

namespace Game;

/// <summary>An insect: it moves to a point nearby, wobbling, and rests.</summary>
public sealed class BackgroundRandomWanderEffect : AmbientEffect
{
    public float rangeX = 0.35f, rangeY = 0.25f;
    public float minMoveDuration = 1.2f, maxMoveDuration = 2.4f;
    public float minWaitDuration = 0.15f, maxWaitDuration = 0.65f;
    public float initialDelayMax = 1;
    public float rotationWobbleAngle = 4, rotationWobbleSpeed = 3.5f;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(Wander(phase: Random(0, 100)));
    }

    private IEnumerator Wander(float phase)
    {
        yield return Wait.UnscaledSeconds(Random(0, initialDelayMax));
        for (Vector2 from = Vector2.Zero; ;)
        {
            var to = new Vector2(Random(-rangeX, rangeX), Random(-rangeY, rangeY));
            yield return Over(Random(minMoveDuration, maxMoveDuration), done =>
                Pose(Vector2.Lerp(from, to, Ease.SmoothStep(done)),
                    rotationWobbleAngle * Swing(Time.UnscaledNow + phase, rotationWobbleSpeed)));
            // The glide ended exactly on its target, as Over closes with a progress of 1, so the
            // next one starts there without a jump.
            from = to;
            yield return Wait.UnscaledSeconds(Random(minWaitDuration, maxWaitDuration));
        }
    }
}
