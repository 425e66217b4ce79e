namespace Engine;

/// <summary>One instrument's share of a tune.</summary>
/// <param name="Play">"melody", "firsts" (each bar's first melody note), "chords", or a pattern with one sign an eighth:
/// 1, 3, 5, 8 are tones of the chord, x is a hit, o a soft one, a dot nothing.</param>
/// <param name="Parts">The parts of the tune in which it plays, counted from 1; all when empty.</param>
internal sealed record TuneLayer(Instrument Instrument, string Play, float Gain, int Octave, IReadOnlyList<int> Parts)
{
    private const string Signs = "1358xo.";

    private static readonly float soft = Decibels.ToGain(-6);

    /// <summary>All notes that it plays in a tune of these parts.</summary>
    public IEnumerable<TuneNote> NotesOf(IReadOnlyList<TuneSection> parts)
    {
        int start = 0;
        for (int i = 0; i < parts.Count; i++)
        {
            if (Parts.Count == 0 || Parts.Contains(i + 1))
            {
                foreach (TuneNote note in NotesOf(parts[i]))
                    yield return note with { Start = start + note.Start, Pitch = note.Pitch + Octave * Note.Octave };
            }
            start += parts[i].Length;
        }
    }

    private IEnumerable<TuneNote> NotesOf(TuneSection section) => Play switch
    {
        "melody" => section.Melody,
        "firsts" => section.Melody.DistinctBy(note => note.Start / section.BarLength),
        "chords" => section.Chords.SelectMany((chord, bar) => ChordNotes(chord, bar * section.BarLength, section.BarLength)),
        _ => PatternNotes(section),
    };

    private IEnumerable<TuneNote> ChordNotes(Chord chord, int start, int length) =>
        chord.TonesFrom(Instrument.Lowest).Select(pitch => new TuneNote(start, length, pitch));

    private IEnumerable<TuneNote> PatternNotes(TuneSection section)
    {
        string pattern = Play.Replace(" ", "");
        if (pattern.AsSpan().ContainsAnyExcept(Signs))
            throw new FormatException($"\"{Play}\" is neither melody, firsts, chords nor a pattern of {Signs}");
        if (pattern.Length == 0 || pattern.Length % section.BarLength != 0)
            throw new FormatException($"\"{Play}\" does not fill bars of {section.BarLength} eighths");
        for (int i = 0; i < section.Length; i++)
        {
            char sign = pattern[i % pattern.Length];
            if (sign == '.')
                continue;
            int pitch = section.Chords[i / section.BarLength].ToneFrom(Instrument.Lowest, sign);
            yield return new TuneNote(i, 1, pitch, sign == 'o' ? soft : 1);
        }
    }
}
