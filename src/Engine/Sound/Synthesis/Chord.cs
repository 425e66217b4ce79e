namespace Engine;

/// <summary>A major or minor triad, by the semitones of its root above C.</summary>
internal readonly record struct Chord(int Root, bool IsMinor)
{
    private const int Fifth = 7;

    private int Third => IsMinor ? 3 : 4;

    /// <summary>Reads "Dm" or "Eb".</summary>
    public static Chord Parse(string text)
    {
        ReadOnlySpan<char> rest = text;
        if (!Note.TryParseName(ref rest, out int root) || rest is not ("" or "m"))
            throw new FormatException($"'{text}' is no chord");
        return new Chord(root, rest is "m");
    }

    /// <summary>The three tones, each as low as it can lie without going below a note.</summary>
    public int[] TonesFrom(int lowest) =>
        [Note.AtOrAbove(lowest, Root), Note.AtOrAbove(lowest, Root + Third), Note.AtOrAbove(lowest, Root + Fifth)];

    /// <summary>The tone called 1, 3, 5 or 8, counted up from a root that is not below a note.</summary>
    public int ToneFrom(int lowest, char sign) => Note.AtOrAbove(lowest, Root) + sign switch
    {
        '3' => Third,
        '5' => Fifth,
        '8' => Note.Octave,
        _ => 0,
    };
}
