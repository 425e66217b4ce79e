/*
 * Renders a tune into one looping clip. The constructor turns tempo, parts and layers into a
 * length in samples, phrase starts in seconds and the notes of each layer. RenderSamples adds
 * these notes to a dry buffer and, weighed by the timbre's reverb, to a room buffer, both circles
 * as long as the loop. Only the room is reverberated before the two are joined, brought to the
 * wanted loudness and limited.
 */
namespace Engine;

/// <summary>A piece of music that runs in a circle: what rings on at its end sounds over its beginning.</summary>
internal sealed class TuneRecipe : SoundRecipe
{
    private const int BarsOfAPhrase = 4;

    private readonly double samplesPerEighth;
    private readonly int length;
    private readonly float loudness;
    private readonly IReadOnlyList<float> phrases;
    private readonly (TuneLayer Layer, TuneNote[] Notes)[] score;

    /// <param name="tempo">Quarters in a minute.</param>
    /// <param name="loudness">LUFS of the whole.</param>
    public TuneRecipe(
        string address, string source, float tempo, float loudness, IReadOnlyList<TuneSection> parts, IReadOnlyList<TuneLayer> layers)
        : base(address, source)
    {
        this.loudness = loudness;
        // An eighth lasts 30 / tempo seconds: 12000 samples at tempo 120 and 48 kHz. SampleAt
        // reads this field, so it must be set before the length and the phrases.
        samplesPerEighth = tempo > 0 ? 30.0 * AudioClip.SampleRate / tempo : throw new FormatException("it has no tempo");
        length = SampleAt(parts.Sum(part => part.Length));
        phrases = [.. PhrasesOf(parts).Select(start => (float)SampleAt(start) / AudioClip.SampleRate)];
        // ToArray runs the lazy iterators now, so a pattern they reject throws here and not during
        // rendering.
        score = layers.Select(layer => (layer, layer.NotesOf(parts).ToArray())).ToArray();
    }

    public override AudioClip ClipOf(float[] samples) => new(Address, samples, isLoop: true) { Phrases = phrases };

    protected override float[] RenderSamples()
    {
        var dry = new float[length];
        var room = new float[length];
        foreach ((TuneLayer layer, TuneNote[] notes) in score)
            Play(layer, notes, dry, room);
        Resound(room);
        Mixing.Add(dry, room, 1);
        Mixing.Scale(dry, Decibels.ToGain(loudness - Loudness.Integrated(dry)));
        Limiter.ApplyToWhole(dry);
        return dry;
    }

    /// <summary>The eighths at which they begin.</summary>
    private static IEnumerable<int> PhrasesOf(IReadOnlyList<TuneSection> parts)
    {
        int start = 0;
        foreach (TuneSection part in parts)
        {
            // Each part counts afresh: six bars of 8 eighths give phrases at 0 and 32, and the
            // next part starts one at 48.
            for (int bar = 0; bar < part.Chords.Count; bar += BarsOfAPhrase)
                yield return start + bar * part.BarLength;
            start += part.Length;
        }
    }

    private void Play(TuneLayer layer, TuneNote[] notes, float[] dry, float[] room)
    {
        Timbre timbre = layer.Instrument.Timbre;
        var struck = new Dictionary<(int Pitch, int Held), float[]>();
        foreach (TuneNote note in notes)
        {
            // Zero stands for all lengths when the timbre is not held, so such notes of one pitch
            // share one struck sound.
            int held = timbre.IsHeld ? SampleAt(note.Length) : 0;
            if (!struck.TryGetValue((note.Pitch, held), out float[]? sound))
                struck[(note.Pitch, held)] = sound = timbre.Strike(Note.Frequency(note.Pitch), held);
            int start = SampleAt(note.Start);
            float gain = layer.Gain * note.Gain;
            AddAround(dry, start, sound, gain);
            AddAround(room, start, sound, gain * timbre.Reverb);
        }
    }

    /// <summary>
    /// Rounds the whole distance, not each eighth, so that fractions of a sample do not add up over
    /// the tune.
    /// </summary>
    private int SampleAt(int eighth) => (int)Math.Round(eighth * samplesPerEighth);

    private static void AddAround(Span<float> loop, int start, ReadOnlySpan<float> sound, float gain)
    {
        while (!sound.IsEmpty)
        {
            // A sound can go round more than once: 250 samples from 90 in a loop of 100 are added
            // as 10, 100, 100 and 40.
            int fitting = Math.Min(sound.Length, loop.Length - start);
            Mixing.Add(loop[start..], sound[..fitting], gain);
            sound = sound[fitting..];
            start = 0;
        }
    }

    // The room first hears the end of the loop, so that it already rings when the beginning comes.
    private static void Resound(Span<float> loop)
    {
        var reverb = new Reverb();
        // A copy, because only the state it leaves in the reverb is wanted; the loop's own end
        // must still be dry when its turn comes.
        float[] end = loop[^Math.Min(Reverb.Tail, loop.Length)..].ToArray();
        reverb.Apply(end);
        reverb.Apply(loop);
    }
}
