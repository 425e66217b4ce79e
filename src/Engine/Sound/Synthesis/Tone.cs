/*
 * Turns a pitch word of a recipe into two end frequencies, kept either in hertz or as factors of
 * the played note. Parse reads both ends by the same rules and wants them to be of one kind, since
 * a single flag serves both. Frequencies multiplies by the played note only when that flag is set.
 */
using System.Globalization;

namespace Engine;

/// <summary>A pitch that may glide: in hertz, or in multiples of the note that an instrument plays.</summary>
internal readonly record struct Tone(float From, float To, bool FollowsNote)
{
    private const float CentsPerOctave = 1200;

    /// <summary>Reads "D6", "260", "D6>A5", or, with f for the played note, "f", "3f", "f/2", "f+6" (cents).</summary>
    public static Tone Parse(string text)
    {
        string[] ends = text.Split('>');
        if (ends.Length > 2)
            throw new FormatException($"'{text}' glides more than once");
        // Without a '>' both calls read the same word, so the pitch stands still.
        float from = ParseEnd(ends[0], out bool fromFollows);
        float to = ParseEnd(ends[^1], out bool toFollows);
        if (fromFollows != toFollows)
            throw new FormatException($"'{text}' glides between a fixed pitch and a played one");
        return new Tone(from, to, fromFollows);
    }

    public (float From, float To) Frequencies(float played) => FollowsNote ? (From * played, To * played) : (From, To);

    private static float ParseEnd(string text, out bool followsNote)
    {
        followsNote = text.Contains('f');
        if (followsNote && TryParseMultiple(text, out float multiple))
            return multiple;
        // "D6" becomes (6 + 1) * 12 + 2 = 86, 17 semitones above A4, or about 1175 Hz. A bare
        // number has no letter, so it falls through to hertz.
        if (Note.TryParse(text, out int note))
            return Note.Frequency(note);
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float hertz) && hertz > 0)
            return hertz;
        throw new FormatException($"'{text}' is no pitch");
    }

    private static bool TryParseMultiple(string text, out float multiple)
    {
        int at = text.IndexOf('f');
        multiple = 1;
        if (at > 0 && !float.TryParse(text.AsSpan(0, at), NumberStyles.Float, CultureInfo.InvariantCulture, out multiple))
            return false;
        ReadOnlySpan<char> change = text.AsSpan(at + 1);
        if (change.IsEmpty)
            return true;
        bool divides = change[0] == '/';
        if (!float.TryParse(divides ? change[1..] : change, NumberStyles.Float, CultureInfo.InvariantCulture, out float amount))
            return false;
        // "f/2" gives 0.5, "2f+1200" gives 2 * 2 = 4, and "f+6" about 1.0035.
        multiple *= divides ? 1 / amount : MathF.Pow(2, amount / CentsPerOctave);
        return true;
    }
}
