/*
 * Runs an endless cycle of waiting at the top, dropping, hanging and climbing. Enabling captures
 * the start pose, picks a phase and starts the routine. Each stage passes a depth from 0 to 1 to
 * Hang, which alone sets the pose.
 */
using System.Collections;

namespace Game;

/// <summary>Drops down its thread, hangs swaying, climbs back and rests.</summary>
public sealed class BackgroundSpiderDropEffect : AmbientEffect
{
    public float minDropDistance = 0.7f, maxDropDistance = 1;
    public float dropDuration = 1.15f, hangDuration = 1.1f, climbDuration = 1.35f;
    public float minTopWait = 1.2f, maxTopWait = 2.8f;
    public float initialDelayMax = 1;
    public float swayAmplitude = 0.08f, swayFrequency = 0.85f;
    public float rotationWobbleAngle = 4, rotationWobbleFrequency = 1.1f;
    public bool randomPhaseOnEnable = true;

    private float phase;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        phase = randomPhaseOnEnable ? Random(0, 100) : 0;
        StartRoutine(DropAgainAndAgain());
    }

    private IEnumerator DropAgainAndAgain()
    {
        yield return Wait.UnscaledSeconds(Random(0, initialDelayMax));
        while (true)
        {
            yield return Wait.UnscaledSeconds(Random(minTopWait, maxTopWait));
            float distance = Random(minDropDistance, maxDropDistance);
            yield return Over(dropDuration, done => Hang(distance, Ease.SmoothStep(done)));
            // The depth stays at 1 here, but Hang still has to run each frame for the sway to go
            // on.
            yield return Over(hangDuration, _ => Hang(distance, 1));
            yield return Over(climbDuration, done => Hang(distance, 1 - Ease.SmoothStep(done)));
        }
    }

    // The lower it hangs, the more it sways.
    private void Hang(float distance, float down)
    {
        float now = Time.UnscaledNow + phase;
        // At depth 0 this is the start pose itself. At depth 0.5 and a distance of 0.8 it hangs
        // 0.4 down and sways at most 0.04.
        Pose(new Vector2(swayAmplitude * Swing(now, swayFrequency), -distance) * down,
            rotationWobbleAngle * Swing(now, rotationWobbleFrequency, 1.17f) * down);
    }
}
