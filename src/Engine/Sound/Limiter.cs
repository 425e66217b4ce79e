namespace Engine;

/// <summary>
/// Turns a signal down before it would pass the ceiling, and slowly up again. What it lets out came in a <see cref="Delay"/> earlier:
/// so it knows of a blow before it strikes, even where the device asks for the sound in small pieces.
/// </summary>
internal sealed class Limiter
{
    /// <summary>In samples: 10 ms.</summary>
    public const int Delay = AudioClip.SampleRate / 100;

    private const float Recovery = 0.1f;
    private const float Foresight = 0.005f;

    /// <summary>Between two samples a wave can rise a decibel higher than at either: no speaker gets more than -1 dB.</summary>
    public static readonly float Ceiling = Decibels.ToGain(-2.5f);

    private static readonly float fall = MathF.Exp(-1 / (Recovery * AudioClip.SampleRate));
    private static readonly float rise = MathF.Exp(-1 / (Foresight * AudioClip.SampleRate));

    private float peak;
    private float[] waiting = new float[Delay];
    private float[] peaks = new float[Delay];

    /// <summary>Limits a sound that is there as a whole, and so needs no delay.</summary>
    public static void ApplyToWhole(Span<float> sound)
    {
        var late = new float[sound.Length + Delay];
        sound.CopyTo(late);
        new Limiter().Apply(late);
        late.AsSpan(Delay).CopyTo(sound);
    }

    public void Apply(Span<float> samples)
    {
        int known = Delay + samples.Length;
        if (waiting.Length < known)
        {
            Array.Resize(ref waiting, known);
            Array.Resize(ref peaks, known);
        }
        samples.CopyTo(waiting.AsSpan(Delay));
        for (int i = Delay; i < known; i++)
            peaks[i] = peak = MathF.Max(MathF.Abs(waiting[i]), peak * fall);

        float coming = 0;
        for (int i = known - 1; i >= 0; i--)
        {
            coming = MathF.Max(peaks[i], coming * rise);
            if (i < samples.Length)
                samples[i] = waiting[i] * MathF.Min(1, Ceiling / coming);
        }
        waiting.AsSpan(samples.Length, Delay).CopyTo(waiting);
        peaks.AsSpan(samples.Length, Delay).CopyTo(peaks);
    }
}
