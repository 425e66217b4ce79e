using System.Globalization;

namespace Engine;

/// <summary>A stretch of a tune: one chord a bar and a melody above them.</summary>
internal sealed class TuneSection
{
    /// <param name="chords">"Dm G Dm Am"</param>
    /// <param name="melody">"D5:4 A4:4 / -:2 C5:6": notes and rests with their eighths, bars between strokes.</param>
    public TuneSection(string chords, string melody)
    {
        Chords = chords.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Chord.Parse).ToArray();
        string[] bars = melody.Split('/');
        if (bars.Length != Chords.Count)
            throw new FormatException($"{Chords.Count} chords stand under {bars.Length} bars");
        var notes = new List<TuneNote>();
        int end = 0;
        foreach (string bar in bars)
        {
            int start = end;
            end = ReadBar(bar, start, notes);
            if (start == 0)
                BarLength = end;
            if (end == start || end - start != BarLength)
                throw new FormatException($"the bar \"{bar.Trim()}\" has {end - start} eighths instead of {BarLength}");
        }
        Melody = notes;
    }

    public IReadOnlyList<Chord> Chords { get; }

    public IReadOnlyList<TuneNote> Melody { get; }

    /// <summary>Eighths in a bar.</summary>
    public int BarLength { get; }

    /// <summary>Eighths in the section.</summary>
    public int Length => BarLength * Chords.Count;

    private static int ReadBar(string bar, int start, List<TuneNote> notes)
    {
        foreach (string word in bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = word.Split(':');
            if (parts.Length != 2
                || !int.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out int length)
                || length == 0)
                throw new FormatException($"'{word}' is no note with a length, as in D5:4");
            if (Note.TryParse(parts[0], out int pitch))
                notes.Add(new TuneNote(start, length, pitch));
            else if (parts[0] != "-")
                throw new FormatException($"'{word}' is no note");
            start += length;
        }
        return start;
    }
}
