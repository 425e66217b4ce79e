using System.Globalization;

namespace Engine;

/// <summary>Notes counted in semitones, as on a keyboard: A4 is 69 and sounds at 440 Hz.</summary>
internal static class Note
{
    public const int Octave = 12;

    private const int A4 = 69;

    /// <summary>Semitones above C, by letter from A to G.</summary>
    private static ReadOnlySpan<int> Steps => [9, 11, 0, 2, 4, 5, 7];

    public static float Frequency(int note) => 440 * MathF.Pow(2, (float)(note - A4) / Octave);

    /// <summary>Reads "D5", "Eb4" or "F#5".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out int note)
    {
        note = 0;
        if (!TryParseName(ref text, out int step) || !int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int octave))
            return false;
        note = (octave + 1) * Octave + step;
        return true;
    }

    /// <summary>Takes a letter with its sharp or flat off the front and counts its semitones above C.</summary>
    public static bool TryParseName(ref ReadOnlySpan<char> text, out int step)
    {
        step = 0;
        if (text.IsEmpty || text[0] is < 'A' or > 'G')
            return false;
        step = Steps[text[0] - 'A'];
        text = text[1..];
        if (text.IsEmpty || text[0] is not ('#' or 'b'))
            return true;
        step += text[0] == '#' ? 1 : -1;
        text = text[1..];
        return true;
    }

    /// <summary>The lowest note of that name that is not below <paramref name="lowest"/>.</summary>
    public static int AtOrAbove(int lowest, int step) => lowest + ((step - lowest) % Octave + Octave) % Octave;
}
