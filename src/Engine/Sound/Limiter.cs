namespace Engine;

/// <summary>Turns a signal down before it would pass the ceiling, and slowly up again.</summary>
internal sealed class Limiter
{
    private const float Recovery = 0.1f;
    private const float Foresight = 0.01f;

    /// <summary>Between two samples a wave can rise a decibel higher than at either: no speaker gets more than -1 dB.</summary>
    public static readonly float Ceiling = Decibels.ToGain(-2.5f);

    private static readonly float fall = MathF.Exp(-1 / (Recovery * AudioClip.SampleRate));
    private static readonly float rise = MathF.Exp(-1 / (Foresight * AudioClip.SampleRate));

    private float peak;
    private float[] peaks = [];

    /// <summary>It sees ahead as far as the samples go: a blow is turned down before it strikes instead of being cut flat.</summary>
    public void Apply(Span<float> samples)
    {
        if (peaks.Length < samples.Length)
            peaks = new float[samples.Length];
        for (int i = 0; i < samples.Length; i++)
            peaks[i] = peak = MathF.Max(MathF.Abs(samples[i]), peak * fall);
        float coming = 0;
        for (int i = samples.Length - 1; i >= 0; i--)
        {
            coming = MathF.Max(peaks[i], coming * rise);
            if (coming > Ceiling)
                samples[i] *= Ceiling / coming;
        }
    }
}
