/*
 * Reads a vibrato from text and bends a row of per-sample pitch steps with it, by a sine that
 * multiplies each step from the start onwards.
 */
using System.Globalization;

namespace Engine;

/// <summary>A player's trembling pitch: so many times a second, so many cents up and down, from so many milliseconds on.</summary>
internal readonly record struct Vibrato(float Speed, float Cents, float Start)
{
    private const float CentsPerOctave = 1200;

    /// <summary>Reads "v5,12,150".</summary>
    public static Vibrato Parse(string text)
    {
        string[] parts = text[1..].Split(',');
        Span<float> numbers = stackalloc float[3];
        for (int i = 0; i < 3; i++)
        {
            // The count is checked before parts[i] is read, and the number style lets no minus
            // sign through.
            if (parts.Length != 3
                || !float.TryParse(parts[i], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out numbers[i]))
                throw new FormatException($"'{text}' is not speed, cents and start, as in v5,12,150");
        }
        return new Vibrato(numbers[0], numbers[1], numbers[2]);
    }

    public void Apply(Span<float> steps)
    {
        // Cents become a factor: 12 give 2^0.01 - 1, about 0.007, so steps swing between 0.993 and
        // 1.007 times their size.
        float depth = MathF.Pow(2, Cents / CentsPerOctave) - 1;
        float turn = MathF.Tau * Speed / AudioClip.SampleRate;
        // The sine counts from here and begins at zero, so the pitch does not jump when the
        // trembling sets in.
        int start = Envelope.SamplesIn(Start);
        for (int i = start; i < steps.Length; i++)
            steps[i] *= 1 + depth * MathF.Sin((i - start) * turn);
    }
}
