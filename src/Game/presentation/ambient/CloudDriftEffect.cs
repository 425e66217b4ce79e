/*
 * Works out the position afresh from the clock in each late step, around either the start position
 * or a configured centre. Nothing adds up over time, so disabling only has to put the centre back.
 */
namespace Game;

/// <summary>Drifts slowly in a flat figure of eight.</summary>
public sealed class CloudDriftEffect : AmbientEffect
{
    private const float ShortestPeriod = 0.01f;

    public float horizontalAmplitude = 2.5f, verticalAmplitude = 0.05f;
    public float period = 20;
    public float secondaryFrequencyMul = 2.3f, secondaryWeight = 0.05f;
    public float phaseOffsetSeconds;
    public bool useConfiguredCenter;
    public Vector3 configuredCenterLocalPosition;

    private Vector3 Center => useConfiguredCenter ? configuredCenterLocalPosition : StartPosition;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        OnLateStep();
    }

    protected override void OnDisabled() => Object.LocalPosition = Center;

    protected override void OnLateStep()
    {
        // A period near zero would make the division below blow up, so the object then stays put.
        if (period < ShortestPeriod)
            return;
        float angle = (Time.UnscaledNow + phaseOffsetSeconds) * MathF.Tau / period;
        float sideways = horizontalAmplitude * TwoSines(angle, secondaryFrequencyMul, secondaryWeight);
        // The height runs at twice the angle: with a period of 20 it rises and falls every 10
        // seconds.
        Object.LocalPosition = Center + new Vector3(sideways, verticalAmplitude * MathF.Cos(2 * angle), 0);
    }
}
