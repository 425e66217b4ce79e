/*
 * Swings a label's colour between rest and a shifted colour with an endless tween that runs there
 * and back. Play stores the label's present colour as the rest, and each step computes from that
 * stored colour, so rounding does not build up. Disabling the component stops the tween and, if
 * asked to, puts the resting colour back.
 */
namespace UIEffects;

/// <summary>Lets a label's colour breathe, by default darker and back, as for "tap to go on".</summary>
public sealed class TMPTextColorBreathEffect : Component
{
    private const float ShortestBreath = 0.05f;

    /// <summary>The label on the same object when absent.</summary>
    public Label? targetText;
    public bool playOnEnable = true;
    public bool resetColorOnDisable = true;
    public bool useUnscaledTime = true;
    public bool adjustSaturation;
    public float saturationOffset;
    public bool adjustBrightness = true;
    public float brightnessOffset = -0.45f;
    public bool adjustAlpha;
    public float alphaOffset;

    /// <summary>Seconds for one way.</summary>
    public float breathDuration = 1;

    private Color? baseColor;
    private Tween? colorTween;

    /// <summary>Breathes from the colour that the label has now.</summary>
    public void Play()
    {
        if (targetText == null)
            targetText = Object.Get<Label>();
        if (targetText == null)
            return;
        // The label keeps the colour it has reached, and that becomes the new rest. Call Stop with
        // true first to return to the former one.
        Stop(resetColor: false);
        (Label label, Color rest) = (targetText, targetText.Color);
        baseColor = rest;
        // The offsets are read at each step and can change during a breath; breathDuration counts
        // from the next Play, and 0 or less becomes 0.05 seconds.
        colorTween = Tween.Run(MathF.Max(breathDuration, ShortestBreath), depth => label.Color = Breathed(rest, depth))
            .WithEase(Ease.InOutSine)
            .WithLoops(-1, LoopMode.BackAndForth)
            .BoundTo(label);
        if (useUnscaledTime)
            colorTween.Unscaled();
    }

    public void Stop(bool resetColor)
    {
        colorTween?.Kill();
        if (resetColor && baseColor is { } color && targetText != null)
            targetText.Color = color;
    }

    protected override void OnEnabled()
    {
        if (playOnEnable)
            Play();
    }

    protected override void OnDisabled() => Stop(resetColorOnDisable);

    private Color Breathed(Color rest, float depth)
    {
        var light = new Vector3(rest.R, rest.G, rest.B);
        float most = MathF.Max(rest.R, MathF.Max(rest.G, rest.B));
        float least = MathF.Min(rest.R, MathF.Min(rest.G, rest.B));
        bool isGrey = most == least;
        // Stretches the channels to the range 0 to 1, so (0.8, 0.4, 0.4) gives (1, 0, 0) with
        // saturation 0.5. Grey would divide by zero and gets red instead, which shows only if the
        // saturation is raised.
        Vector3 hue = isGrey ? Vector3.UnitX : (light - new Vector3(least)) / (most - least);
        float saturation = isGrey ? 0 : 1 - least / most;
        light = Vector3.Lerp(Vector3.One, hue, Shifted(saturation, adjustSaturation, saturationOffset))
            * Shifted(most, adjustBrightness, brightnessOffset);
        return new Color(light.X, light.Y, light.Z, Shifted(rest.A, adjustAlpha, alphaOffset));

        // Clamps the far end, not the result: 0.3 with offset -0.45 heads for 0 and is 0.15 at
        // depth 0.5.
        float Shifted(float value, bool isAdjusted, float offset) =>
            isAdjusted ? float.Lerp(value, Math.Clamp(value + offset, 0, 1), depth) : value;
    }
}
