namespace Game;

/// <summary>Lets its object breathe, whatever the game's speed; it marks the summoned unit that is hit first.</summary>
public sealed class RedCornerPulse : Component
{
    public float amplitude = 0.07f;
    public float period = 1.4f;

    private Vector2 baseScale;
    private float phase;

    public void Configure(float amp, float per)
    {
        amplitude = amp;
        period = MathF.Max(per, 0.05f);
    }

    public void CaptureBaseScale() => baseScale = Object.LocalScale;

    protected override void OnCreated()
    {
        CaptureBaseScale();
        // Neighbours pulse out of step.
        phase = (Object.Position.X + Object.Position.Y) * 1.3f;
    }

    protected override void OnStep() =>
        Object.LocalScale = baseScale * (1 + amplitude * MathF.Sin(phase + Time.UnscaledNow / period * MathF.Tau));

    protected override void OnDisabled() => Object.LocalScale = baseScale;
}
