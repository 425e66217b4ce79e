namespace Game;

/// <summary>Floats and tilts by smooth noise, and pulses if wanted. It stays where it is when it is disabled.</summary>
public sealed class FloatingEffect : AmbientEffect
{
    public float rangeX, rangeY = 0.3f, rangeZ;
    public float speedX = 1, speedY = 1, speedZ = 1;
    public float rangeScale, speedScale = 1;

    private Vector3 seeds;

    protected override void OnEnabled() { }

    protected override void OnDisabled() { }

    protected override void OnStart()
    {
        base.OnEnabled();
        seeds = new Vector3(Random(0, 100), Random(0, 100), Random(0, 100));
    }

    protected override void OnStep()
    {
        float now = Time.UnscaledNow;
        Pose(new Vector2(Drift(rangeX, seeds.X + now * speedX, 0), Drift(rangeY, 0, seeds.Y + now * speedY)),
            Drift(rangeZ, seeds.Z + now * speedZ, seeds.Z));
        if (rangeScale > 0)
            Object.LocalScale = StartScale * (1 + rangeScale * MathF.Sin(now * speedScale));
    }
}
