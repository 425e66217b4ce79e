/*
 * Varies a light's opacity, colour, place and size, each with its own switch and seed. OnStart
 * captures the pose, the visual and its colour once, and each step computes everything from the
 * clock around those values. Without a visual nothing happens.
 */
namespace Game;

/// <summary>
/// A glow that flickers and may drift in colour, place and size. Its colour goes to the "_Color" of its material, M_Glow.
/// </summary>
public sealed class SpriteLightEffect : AmbientEffect
{
    public bool enableAlphaFlicker = true;
    public float baseAlpha = 0.6f, alphaRange = 0.3f, alphaSpeed = 0.25f;
    public bool enableColorShift;
    public Color colorA = new(1, 0.95f, 0.8f), colorB = new(1, 0.85f, 0.65f);
    public float colorSpeed = 0.2f;
    public bool enablePositionWobble;
    public float posRangeX, posRangeY = 0.05f, posSpeed = 2;
    public bool enableScaleBreathing;
    public float scaleRange, scaleSpeed = 0.2f;

    private Visual? light;
    private Color ownColor;
    private (float Alpha, float Color, float X, float Y, float Scale) seeds;

    /// <summary>
    /// Left empty, so that enabling again does not take a shifted pose for the start pose.
    /// </summary>
    protected override void OnEnabled() { }

    protected override void OnDisabled() { }

    protected override void OnStart()
    {
        base.OnEnabled();
        seeds = (Random(0, 100), Random(0, 100), Random(0, 100), Random(0, 100), Random(0, 100));
        light = Object.Get<Visual>();
        if (light == null)
            return;
        // Kept before the visual may turn white, as ColorAt and AlphaAt fall back on it.
        ownColor = light.Color;
        // From now on the material brings the colour; it would be laid on twice.
        if (enableAlphaFlicker || enableColorShift)
            light.Color = Color.White;
    }

    protected override void OnStep()
    {
        if (light == null)
            return;
        float now = Time.UnscaledNow;
        // One switch is enough to need both parts, since the visual itself is white by then; the
        // part that is off comes from the captured colour.
        if (enableAlphaFlicker || enableColorShift)
            light.Overrides.Set("_Color", ColorAt(now).WithAlpha(AlphaAt(now)));
        if (enablePositionWobble)
            Pose(new Vector2(posRangeX * MathF.Sin(now * posSpeed + seeds.X), posRangeY * MathF.Sin(now * posSpeed * 0.73f + seeds.Y)));
        if (enableScaleBreathing && scaleRange > 0)
        {
            // The weights add up to 1, so the breath stays from -1 to 1, and a range of 0.1 scales
            // between 0.9 and 1.1.
            float breath = 0.6f * Swing(now, scaleSpeed, seeds.Scale) + 0.4f * Swing(now, 1.55f * scaleSpeed, 1.3f * seeds.Scale);
            Object.LocalScale = StartScale * (1 + scaleRange * breath);
        }
    }

    /// <summary>
    /// Halving and shifting turns the swing of -1 to 1 into a share of 0 to 1 between the two
    /// colours.
    /// </summary>
    private Color ColorAt(float now) => enableColorShift ? Color.Lerp(colorA, colorB, 0.5f + 0.5f * Swing(now, colorSpeed, seeds.Color))
        : ownColor;

    private float AlphaAt(float now)
    {
        float flicker = 0.7f * Swing(now, alphaSpeed, seeds.Alpha) + 0.3f * Swing(now, 1.65f * alphaSpeed, 1.7f * seeds.Alpha);
        // With the defaults this moves between 0.3 and 0.9; the clamp matters only for wider
        // settings.
        return enableAlphaFlicker ? Math.Clamp(baseAlpha + alphaRange * flicker, 0, 1) : ownColor.A;
    }
}
