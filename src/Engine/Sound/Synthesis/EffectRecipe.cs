namespace Engine;

/// <summary>A timbre that is struck once, in a room.</summary>
internal sealed class EffectRecipe(string address, string source, Timbre timbre) : SoundRecipe(address, source)
{
    /// <summary>What lies below is not heard; a clip that ends there frees its source early.</summary>
    private static readonly float silence = Decibels.ToGain(-66);

    private static readonly int closingFade = Envelope.SamplesIn(5);

    public override bool IsLoop => false;

    protected override float[] RenderSamples()
    {
        float[] dry = timbre.Strike();
        var samples = new float[dry.Length + (timbre.Reverb > 0 ? Reverb.Tail : 0)];
        dry.CopyTo(samples.AsSpan());
        new Reverb().Apply(samples);
        Mixing.Scale(samples, timbre.Reverb);
        Mixing.Add(samples, dry, 1);
        new Limiter().Apply(samples);
        return WithoutSilentEnd(samples);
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
