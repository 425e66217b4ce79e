namespace Engine.Tests.Sound;

/// <summary>Measures what a listener would notice.</summary>
internal static class Ear
{
    private static readonly string[] pitchRanges =
        [.. Enumerable.Range(0, 18).Select(step => $"bp{80 * Math.Pow(2, step * 0.4):0}")];

    public static float Peak(ReadOnlySpan<float> samples)
    {
        float peak = 0;
        foreach (float sample in samples)
            peak = MathF.Max(peak, MathF.Abs(sample));
        return peak;
    }

    /// <summary>The strongest of the notes from C3 to B6.</summary>
    public static int NoteIn(ReadOnlySpan<float> samples)
    {
        int best = 0;
        double most = 0;
        for (int note = 48; note < 96; note++)
        {
            double strength = Strength(samples, Note.Frequency(note));
            if (strength > most)
            {
                best = note;
                most = strength;
            }
        }
        return best;
    }

    /// <summary>The decibels that a sound loses on a speaker that gives little below a frequency.</summary>
    public static float LossBelow(int frequency, ReadOnlySpan<float> samples) =>
        10 * MathF.Log10(Energy(samples) / Energy(Through($"hp{frequency}", samples)));

    /// <summary>How strong each range of pitches is in each moment of the first half second.</summary>
    public static float[] ShapeOf(ReadOnlySpan<float> samples)
    {
        var half = new float[AudioClip.SampleRate / 2];
        samples[..Math.Min(half.Length, samples.Length)].CopyTo(half);
        return
        [
            .. from range in pitchRanges
               from moment in Through(range, Through(range, half)).Chunk(AudioClip.SampleRate / 40)
               select MathF.Sqrt(Energy(moment)),
        ];
    }

    /// <summary>1 for shapes that differ in loudness alone.</summary>
    public static float Alikeness(float[] one, float[] other) =>
        one.Zip(other, (a, b) => a * b).Sum() / MathF.Sqrt(Energy(one) * Energy(other));

    /// <summary>How much of a frequency is in the samples: the amplitude of its sine.</summary>
    public static double Strength(ReadOnlySpan<float> samples, double frequency)
    {
        double turn = Math.Tau * frequency / AudioClip.SampleRate;
        double x = 0, y = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            x += samples[i] * Math.Cos(i * turn);
            y += samples[i] * Math.Sin(i * turn);
        }
        return 2 * Math.Sqrt(x * x + y * y) / samples.Length;
    }

    private static float[] Through(string filter, ReadOnlySpan<float> samples)
    {
        float[] heard = samples.ToArray();
        Filter.Parse(filter).Apply(heard);
        return heard;
    }

    private static float Energy(ReadOnlySpan<float> samples)
    {
        float energy = 0;
        foreach (float sample in samples)
            energy += sample * sample;
        return energy;
    }
}
