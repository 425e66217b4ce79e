/*
 * Drives the intensity, and if wanted the colour, of a light with smooth noise while it nudges the
 * object about. OnStart takes the pose, the light and its intensity as the base, and each step
 * sets values around that base. Without a light nothing happens.
 */
namespace Game;

/// <summary>Lets the <see cref="GlowLight"/> of its object flicker like a flame. Nothing is restored when it is disabled.</summary>
public sealed class LightFlickerEffect : AmbientEffect
{
    public float intensityRange = 0.5f, intensitySpeed = 3;
    public bool enableColorShift;
    public Color colorA = Color.White, colorB = Color.White;
    public float colorSpeed = 1;
    public float posRangeX, posRangeY = 0.05f, posSpeed = 2;

    private GlowLight? light;
    private float baseIntensity;
    private (float Intensity, float Color, float X, float Y) seeds;

    /// <summary>
    /// Left empty so that the base class does not capture the pose again on each enabling, when it
    /// may already have drifted.
    /// </summary>
    protected override void OnEnabled() { }

    protected override void OnDisabled() { }

    protected override void OnStart()
    {
        base.OnEnabled();
        light = Object.Get<GlowLight>();
        baseIntensity = light == null ? 1 : light.intensity;
        seeds = (Random(0, 100), Random(0, 100), Random(0, 100), Random(0, 100));
    }

    protected override void OnStep()
    {
        if (light == null)
            return;
        float now = Time.UnscaledNow;
        // With a base of 1 and a range of 0.5 this moves between about 0.5 and 1.5; the floor
        // matters once the range exceeds the base.
        light.intensity = MathF.Max(0, baseIntensity + Drift(intensityRange, seeds.Intensity + now * intensitySpeed, 0));
        if (enableColorShift)
            light.color = Color.Lerp(colorA, colorB, Math.Clamp(Noise.Perlin(seeds.Color + now * colorSpeed, 0), 0, 1));
        Pose(new Vector2(Drift(posRangeX, seeds.X + now * posSpeed, 0), Drift(posRangeY, 0, seeds.Y + now * posSpeed)));
    }
}
