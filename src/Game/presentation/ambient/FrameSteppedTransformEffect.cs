/*
 * Poses its object from a clock that is cut into whole frames, so the pose holds still between
 * them. Enabling captures the start pose, restarts the clock and draws at once. After that each
 * late step counts the frames and poses only when the number has changed.
 */
namespace Game;

/// <summary>A gentle wobble that changes only a few times a second, like drawings by hand.</summary>
public sealed class FrameSteppedTransformEffect : AmbientEffect
{
    public float framesPerSecond = 4;
    public bool useUnscaledTime;
    public bool enablePositionMotion = true, enableRotationMotion = true;
    public Vector2 positionAmplitude = new(0.03f, 0.008f);
    public float positionFrequency = 0.35f;
    public float rotationAmplitude = 0.45f, rotationFrequency = 0.28f;
    public float secondaryFrequencyMultiplier = 2.15f, secondaryWeight = 0.25f;
    public bool randomPhaseOnEnable = true;
    public float phaseOffsetSeconds;

    private float startTime, phase;
    private int shownFrame;

    private float Now => useUnscaledTime ? Time.UnscaledNow : Time.Now;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        startTime = Now;
        phase = randomPhaseOnEnable ? Random(0, 100) : 0;
        // No real frame has this number, so frame 0 is drawn by the call below.
        shownFrame = -1;
        OnLateStep();
    }

    protected override void OnLateStep()
    {
        int frame = (int)(framesPerSecond * (Now - startTime));
        if (frame == shownFrame)
            return;
        shownFrame = frame;
        // The waves see the time of the frame, not of the clock: at 4 frames a second, 0.6 seconds
        // is frame 2, or 0.5 seconds.
        float seconds = phaseOffsetSeconds + phase + frame / MathF.Max(framesPerSecond, 0.01f);
        var offset = new Vector2(Wave(seconds, positionFrequency), Wave(seconds + 0.37f, 0.83f * positionFrequency));
        Pose(enablePositionMotion ? offset * positionAmplitude : Vector2.Zero,
            enableRotationMotion ? Wave(seconds + 0.71f, rotationFrequency) * rotationAmplitude : 0);
    }

    /// <summary>
    /// Dividing by the summed weights keeps the result from -1 to 1 for any weight from 0 up.
    /// </summary>
    private float Wave(float seconds, float frequency) => frequency <= 0 ? 0
        : (Swing(seconds, frequency) + secondaryWeight * Swing(seconds, frequency * secondaryFrequencyMultiplier, 1.37f))
            / (secondaryWeight + 1);
}
