using System.Globalization;

namespace Engine;

internal enum WaveShape
{
    Sine,
    Triangle,
    Pulse,
    Saw,
    Noise,
    Bell,
}

/// <summary>
/// What swings in a layer. A bell is a sine whose pitch is shaken by a second sine of <paramref name="Ratio"/>
/// times its pitch.
/// </summary>
internal readonly record struct Wave(WaveShape Shape, float Ratio = 0, float Index = 0)
{
    private const float PulseWidth = 0.35f;

    /// <summary>Takes the constant part out of a pulse that is longer low than high.</summary>
    private const float PulseShift = 1 - 2 * PulseWidth;

    /// <summary>Reads S, T, Q, W, N, or F with ratio and index, as in "F2.7,4".</summary>
    public static Wave Parse(string text) => text switch
    {
        "S" => new Wave(WaveShape.Sine),
        "T" => new Wave(WaveShape.Triangle),
        "Q" => new Wave(WaveShape.Pulse),
        "W" => new Wave(WaveShape.Saw),
        "N" => new Wave(WaveShape.Noise),
        _ when text.StartsWith('F') => ParseBell(text),
        _ => throw new FormatException($"'{text}' is no wave (S, T, Q, W, N, F)"),
    };

    /// <summary>Writes the bare wave. <paramref name="steps"/> holds the part of a cycle that each sample advances.</summary>
    public void Fill(Span<float> samples, ReadOnlySpan<float> steps, ReadOnlySpan<float> loudness, uint seed)
    {
        switch (Shape)
        {
            case WaveShape.Sine:
                FillSine(samples, steps);
                break;
            case WaveShape.Triangle:
                FillTriangle(samples, steps);
                break;
            case WaveShape.Pulse:
                FillPulse(samples, steps);
                break;
            case WaveShape.Saw:
                FillSaw(samples, steps);
                break;
            case WaveShape.Noise:
                FillNoise(samples, seed);
                break;
            case WaveShape.Bell:
                FillBell(samples, steps, loudness);
                break;
        }
    }

    private static Wave ParseBell(string text)
    {
        string[] parts = text[1..].Split(',');
        if (parts.Length != 2
            || !float.TryParse(parts[0], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float ratio)
            || !float.TryParse(parts[1], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float index))
            throw new FormatException($"'{text}' needs a ratio and an index, as in F2.7,4");
        return new Wave(WaveShape.Bell, ratio, index);
    }

    private static void FillSine(Span<float> samples, ReadOnlySpan<float> steps)
    {
        float phase = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = MathF.Sin(phase * MathF.Tau);
            phase = Turn(phase + steps[i]);
        }
    }

    private static void FillTriangle(Span<float> samples, ReadOnlySpan<float> steps)
    {
        float phase = 0.25f;
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = 1 - 4 * MathF.Abs(phase - 0.5f);
            phase = Turn(phase + steps[i]);
        }
    }

    private static void FillPulse(Span<float> samples, ReadOnlySpan<float> steps)
    {
        float phase = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            float level = (phase < PulseWidth ? 1 : -1) + PulseShift;
            samples[i] = level + SoftenJump(phase, steps[i]) - SoftenJump(Turn(phase + 1 - PulseWidth), steps[i]);
            phase = Turn(phase + steps[i]);
        }
    }

    private static void FillSaw(Span<float> samples, ReadOnlySpan<float> steps)
    {
        float phase = 0.5f;
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = 2 * phase - 1 - SoftenJump(phase, steps[i]);
            phase = Turn(phase + steps[i]);
        }
    }

    private static void FillNoise(Span<float> samples, uint seed)
    {
        var random = new RandomSource(seed);
        for (int i = 0; i < samples.Length; i++)
            samples[i] = random.Range(-1f, 1f);
    }

    private void FillBell(Span<float> samples, ReadOnlySpan<float> steps, ReadOnlySpan<float> loudness)
    {
        float phase = 0, shake = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = MathF.Sin(phase * MathF.Tau + Index * loudness[i] * MathF.Sin(shake * MathF.Tau));
            phase = Turn(phase + steps[i]);
            shake = Turn(shake + steps[i] * Ratio);
        }
    }

    private static float Turn(float phase) => phase - (int)phase;

    // A bare jump holds pitches above half the sample rate, which would fold back as a false, harsh tone.
    // Two samples of a parabola around the jump take most of them out.
    private static float SoftenJump(float phase, float step)
    {
        if (phase < step)
        {
            float after = phase / step - 1;
            return -after * after;
        }
        if (phase > 1 - step)
        {
            float before = (phase - 1) / step + 1;
            return before * before;
        }
        return 0;
    }
}
