using System.Globalization;

namespace Engine;

/// <summary>How a layer comes and goes, in milliseconds. A struck one fades after its attack, a held one after its note ends.</summary>
internal readonly record struct Envelope(float Delay, float Attack, float Decay, bool IsHeld)
{
    /// <summary>What is left of a sound when it counts as gone: 60 dB less.</summary>
    private const double Floor = 0.001;

    /// <summary>Reads "delay/attack/decay", or "delay/attack~release" for a held sound.</summary>
    public static Envelope Parse(string text)
    {
        bool isHeld = text.Contains('~');
        string[] parts = text.Split('/', '~');
        if (parts.Length != 3)
            throw new FormatException($"'{text}' is not delay/attack/decay");
        return new Envelope(ParseTime(parts[0]), ParseTime(parts[1]), ParseTime(parts[2]), isHeld);
    }

    public static int SamplesIn(float milliseconds) => (int)(milliseconds * (AudioClip.SampleRate / 1000f));

    /// <summary>Samples from the end of the delay to silence.</summary>
    public int Length(int heldSamples) => (IsHeld ? heldSamples : SamplesIn(Attack)) + SamplesIn(Decay);

    /// <summary>Writes the loudness from 0 to 1 over the sound's whole length.</summary>
    public void Fill(Span<float> loudness, int heldSamples)
    {
        int attack = SamplesIn(Attack);
        int full = IsHeld ? heldSamples : attack;
        int rising = Math.Min(attack, full);
        for (int i = 0; i < rising; i++)
            loudness[i] = (float)i / attack;
        loudness[rising..full].Fill(1);
        float reached = rising < attack ? (float)rising / attack : 1;
        Fade(loudness[full..], reached);
    }

    // The curve is shifted down by its last value, so that it ends in silence instead of a faint step.
    private static void Fade(Span<float> loudness, float from)
    {
        double left = 1;
        double factor = Math.Pow(Floor, 1.0 / loudness.Length);
        for (int i = 0; i < loudness.Length; i++)
        {
            loudness[i] = from * (float)((left - Floor) / (1 - Floor));
            left *= factor;
        }
    }

    private static float ParseTime(string text) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float milliseconds)
            ? milliseconds
            : throw new FormatException($"'{text}' is no time in milliseconds");
}
