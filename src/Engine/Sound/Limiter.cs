namespace Engine;

/// <summary>Turns a signal down where it would pass the ceiling, and slowly up again.</summary>
internal sealed class Limiter
{
    private const float Recovery = 0.1f;

    public static readonly float Ceiling = Decibels.ToGain(-1);

    private static readonly float fall = MathF.Exp(-1 / (Recovery * AudioClip.SampleRate));

    private float peak;

    public void Apply(Span<float> samples)
    {
        for (int i = 0; i < samples.Length; i++)
        {
            peak = MathF.Max(MathF.Abs(samples[i]), peak * fall);
            if (peak > Ceiling)
                samples[i] *= Ceiling / peak;
        }
    }
}
