/*
 * Filters a layer's samples in place with a low, high or band pass whose frequency may glide.
 * Parse turns a word of a recipe into a kind, two end frequencies and a sweep time. Apply then
 * walks the samples in short blocks, tuning the filter at the start of each and running it through
 * the block. The filter's memory lives in a State local to Apply, so each call starts from rest.
 */
using System.Globalization;

namespace Engine;

internal enum FilterKind
{
    LowPass,
    HighPass,
    BandPass,
}

/// <summary>
/// A two-pole filter whose frequency may move, in <paramref name="Sweep"/> milliseconds or, when that is 0, over
/// the whole sound.
/// </summary>
internal readonly record struct Filter(FilterKind Kind, float From, float To, float Sweep)
{
    /// <summary>
    /// About 1/√2, the quality at which a two-pole low or high pass has no bump at its corner.
    /// </summary>
    private const float FlatQuality = 0.7071f;
    private const float BandQuality = 1.4f;
    private const float HighestFrequency = 0.45f * AudioClip.SampleRate;

    /// <summary>Samples between two settings of a moving filter.</summary>
    private const int Stride = 32;

    /// <summary>Reads "lp1400", "bp900>400" or "lp2600>500/180".</summary>
    public static Filter Parse(string text)
    {
        // Without a '>' both ends are the same word, so "lp1400" stays at 1400. In
        // "lp2600>500/180" the 180 is the sweep.
        string[] parts = text[2..].Split('/');
        string[] ends = parts[0].Split('>');
        float sweep = 0;
        if (parts.Length > 2 || ends.Length > 2
            || !TryParseNumber(ends[0], out float from)
            || !TryParseNumber(ends[^1], out float to)
            || parts.Length == 2 && !TryParseNumber(parts[1], out sweep))
            throw new FormatException($"'{text}' is no filter");
        return new Filter(ParseKind(text[..2]), from, to, sweep);
    }

    public void Apply(Span<float> samples)
    {
        float quality = Kind == FilterKind.BandPass ? BandQuality : FlatQuality;
        int moving = Sweep > 0 ? Envelope.SamplesIn(Sweep) : samples.Length;
        var state = new State(1 / quality);
        for (int at = 0; at < samples.Length; at += Stride)
        {
            state.Tune(FrequencyAt(MathF.Min(1, (float)at / moving)));
            Span<float> block = samples.Slice(at, Math.Min(Stride, samples.Length - at));
            state.Run(Kind, block);
        }
    }

    /// <summary>
    /// Moves by equal ratios, not equal hertz: half way from 400 to 1600 lies 800. The cap keeps
    /// Tune's tangent away from its pole at half the sample rate.
    /// </summary>
    private float FrequencyAt(float progress) =>
        MathF.Min(HighestFrequency, From == To ? From : From * MathF.Pow(To / From, progress));

    private static FilterKind ParseKind(string text) => text switch
    {
        "lp" => FilterKind.LowPass,
        "hp" => FilterKind.HighPass,
        "bp" => FilterKind.BandPass,
        _ => throw new FormatException($"'{text}' is no kind of filter (lp, hp, bp)"),
    };

    /// <summary>
    /// Zero is refused, as FrequencyAt divides by From.
    /// </summary>
    private static bool TryParseNumber(string text, out float number) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number) && number > 0;

    /// <summary>A state variable filter: it stays stable while its frequency moves.</summary>
    private struct State(float damping)
    {
        private float band, low;
        private float a1, a2, a3;

        /// <summary>
        /// Must come before the first Run, as the coefficients start at 0. It leaves band and low
        /// alone, so the sound runs on from block to block.
        /// </summary>
        public void Tune(float frequency)
        {
            float g = MathF.Tan(MathF.PI * frequency / AudioClip.SampleRate);
            a1 = 1 / (1 + g * (g + damping));
            a2 = g * a1;
            a3 = g * a2;
        }

        public void Run(FilterKind kind, Span<float> samples)
        {
            for (int i = 0; i < samples.Length; i++)
            {
                float input = samples[i];
                float rest = input - low;
                float newBand = a1 * band + a2 * rest;
                float newLow = low + a2 * band + a3 * rest;
                // The state kept for the next sample is twice the new value less the old state,
                // not the output itself.
                band = 2 * newBand - band;
                low = 2 * newLow - low;
                samples[i] = kind switch
                {
                    FilterKind.LowPass => newLow,
                    FilterKind.BandPass => newBand,
                    _ => input - damping * newBand - newLow,
                };
            }
        }
    }
}
