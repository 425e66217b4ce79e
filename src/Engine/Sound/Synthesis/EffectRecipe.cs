namespace Engine;

/// <summary>A timbre that is struck once, in a room.</summary>
/// <param name="loudness">LUFS of its loudest moment; as its layers make it when absent.</param>
/// <param name="stray">Cents by which the pitch of each playing may differ.</param>
internal sealed class EffectRecipe(string address, string source, Timbre timbre, float? loudness, float stray)
    : SoundRecipe(address, source)
{
    /// <summary>Seconds over which an ear takes in the strength of a short sound.</summary>
    private const float Moment = 0.1f;

    private const int Attempts = 5;

    /// <summary>From this amplitude on, peaks are bent over.</summary>
    private const float Bend = 0.4f;

    /// <summary>What lies below is not heard; a clip that ends there frees its source early.</summary>
    private static readonly float silence = Decibels.ToGain(-66);

    private static readonly int closingFade = Envelope.SamplesIn(5);

    public override AudioClip ClipOf(float[] samples) => new(Address, samples) { Stray = stray };

    protected override float[] RenderSamples()
    {
        float[] dry = timbre.Strike();
        var samples = new float[dry.Length + (timbre.Reverb > 0 ? Reverb.Tail : 0)];
        dry.CopyTo(samples.AsSpan());
        new Reverb().Apply(samples);
        Mixing.Scale(samples, timbre.Reverb);
        Mixing.Add(samples, dry, 1);
        if (loudness is { } wanted)
            samples = BroughtTo(wanted, samples);
        Limiter.ApplyToWhole(samples);
        return WithoutSilentEnd(samples);
    }

    /// <summary>What the rounding takes from the loudness, the next attempt makes up for.</summary>
    private static float[] BroughtTo(float wanted, float[] samples)
    {
        float gain = 1;
        float[] levelled = samples;
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            gain *= Decibels.ToGain(wanted - Loudness.Loudest(levelled, Moment));
            levelled = [.. samples.Select(sample => Rounded(sample * gain))];
        }
        return levelled;
    }

    /// <summary>Noise has peaks far above what is heard of it; bent over, they leave room for a strong blow.</summary>
    private static float Rounded(float sample)
    {
        float excess = (MathF.Abs(sample) - Bend) / (Limiter.Ceiling - Bend);
        return excess <= 0 ? sample : MathF.CopySign(Bend + (Limiter.Ceiling - Bend) * MathF.Tanh(excess), sample);
    }

    private static float[] WithoutSilentEnd(float[] samples)
    {
        int length = samples.AsSpan().LastIndexOfAnyExceptInRange(-silence, silence) + 1;
        float[] kept = samples[..Math.Min(length + closingFade, samples.Length)];
        int fade = Math.Min(closingFade, kept.Length);
        for (int i = 0; i < fade; i++)
            kept[^(i + 1)] *= (float)i / fade;
        return kept;
    }
}
