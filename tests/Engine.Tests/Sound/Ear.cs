namespace Engine.Tests.Sound;

/// <summary>Measures what a listener would notice.</summary>
internal static class Ear
{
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
}
