/*
 * Reads one layer of a timbre from its text and mixes its sound into a buffer shared with the
 * other layers. AddTo writes the loudness curve and the pitch, as a step for each sample, and the
 * wave makes samples from them. The filter runs before loudness and gain are applied, and the
 * result is added at the layer's delay. The buffer must reach to End for the same held time, which
 * is how Timbre sizes it.
 */
using System.Buffers;
using System.Globalization;

namespace Engine;

/// <summary>One voice of a sound: a wave with its pitch, its course in time, its loudness and, if any, its filter.</summary>
internal sealed record SoundLayer(Wave Wave, Tone Tone, Envelope Envelope, float Gain, Filter? Filter, Vibrato? Vibrato)
{
    /// <summary>Reads "T D6>A5 0/1/80 -7 hp4000": wave, pitch (none for noise), times, decibels, filter or vibrato.</summary>
    public static SoundLayer Parse(string text)
    {
        var words = new Queue<string>(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Wave wave = Wave.Parse(Next(words, "a wave"));
        Tone tone = wave.Shape == WaveShape.Noise ? default : Tone.Parse(Next(words, "a pitch"));
        Envelope envelope = Envelope.Parse(Next(words, "its times"));
        float gain = Decibels.Parse(Next(words, "its loudness"));
        Filter? filter = null;
        Vibrato? vibrato = null;
        // What is left may stand in either order; of two filters or two vibratos the last counts.
        foreach (string word in words)
        {
            if (word.StartsWith('v'))
                vibrato = Engine.Vibrato.Parse(word);
            else
                filter = Engine.Filter.Parse(word);
        }
        return new SoundLayer(wave, tone, envelope, gain, filter, vibrato);
    }

    /// <summary>Samples from the start of the sound to the end of this layer.</summary>
    public int End(int heldSamples) => Envelope.SamplesIn(Envelope.Delay) + Envelope.Length(heldSamples);

    public void AddTo(Span<float> sound, float playedFrequency, int heldSamples, uint seed)
    {
        int length = Envelope.Length(heldSamples);
        // One rented array serves as three. It is not cleared and may hold old values, so each
        // part must be written before it is read; for noise the steps stay unwritten.
        float[] buffer = ArrayPool<float>.Shared.Rent(3 * length);
        Span<float> loudness = buffer.AsSpan(0, length);
        Span<float> steps = buffer.AsSpan(length, length);
        Span<float> samples = buffer.AsSpan(2 * length, length);
        Envelope.Fill(loudness, heldSamples);
        if (Wave.Shape != WaveShape.Noise)
            FillSteps(steps, playedFrequency);
        Wave.Fill(samples, steps, loudness, seed);
        Filter?.Apply(samples);
        Span<float> target = sound.Slice(Envelope.SamplesIn(Envelope.Delay), length);
        for (int i = 0; i < length; i++)
            target[i] += samples[i] * loudness[i] * Gain;
        ArrayPool<float>.Shared.Return(buffer);
    }

    private void FillSteps(Span<float> steps, float playedFrequency)
    {
        (float from, float to) = Tone.Frequencies(playedFrequency);
        // A step is the share of a cycle that passes in one sample. A glide multiplies it by a
        // constant ratio: from 400 to 800 Hz over 1000 samples, each step is the last times
        // 2^(1/1000).
        double step = from / AudioClip.SampleRate;
        double factor = from == to ? 1 : Math.Pow(to / from, 1.0 / steps.Length);
        for (int i = 0; i < steps.Length; i++)
        {
            steps[i] = (float)step;
            step *= factor;
        }
        Vibrato?.Apply(steps);
    }

    private static string Next(Queue<string> words, string what) =>
        words.TryDequeue(out string? word) ? word : throw new FormatException($"{what} is missing");
}
