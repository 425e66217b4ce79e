/*
 * Renders short recipes through SoundBook and measures the samples, by peak, pitch, strength at a
 * frequency and sharpness of bends, instead of comparing them with stored audio. Effect and Tune
 * wrap a recipe in the smallest JSON that holds it, read a book from it and pass it to Load, which
 * insists on a book without faults. The tests of wrong recipes call SoundBook.Read themselves,
 * because there the faults are the result.
 */
namespace Engine.Tests.Sound;

public class SoundBookTests
{
    /// <summary>
    /// These are the members of a JSON object without its braces; Music puts them inside the braces
    /// of "instruments".
    /// </summary>
    private const string Instruments = """
        "box": { "reverb": 35, "layers": "S f 0/2/900 0 ; S 3f 0/2/900 -14" },
        "reed": { "reverb": 20, "layers": "Q f 0/40~120 -3 lp1800 v5,12,150" },
        "pad": { "reverb": 50, "lowest": "A3", "layers": "T f+6 0/700~1200 -6 lp1100 ; T f-6 0/700~1200 -6" },
        "bass": { "reverb": 0, "lowest": "G3", "layers": "S f 0/4/400 0" }
        """;

    [Fact]
    public void A_layer_comes_goes_and_sounds_as_its_recipe_says()
    {
        ReadOnlySpan<float> sound = Effect("S A4>A5 100/20/400 -6").Samples;

        Assert.Equal(0, Ear.Peak(sound[..Milliseconds(100)]));
        Assert.Equal(Decibels.ToGain(-6), Ear.Peak(sound), 0.01f);
        Assert.InRange(sound.Length, Milliseconds(450), Milliseconds(520));
        // The numbers are delay, attack and decay in milliseconds. 320 ms is 100 + 20 + half of
        // the 400 ms decay, and there the level is 30 dB below its peak of -6.
        Assert.Equal(Decibels.ToGain(-6 - 30), Ear.Peak(sound[Milliseconds(320)..]), 0.002f);
        Assert.Equal("A4", NameOf(Ear.NoteIn(sound.Slice(Milliseconds(100), Milliseconds(20)))));
        // About halfway through the sound the glide is halfway in pitch, not in frequency: six
        // semitones above A4 is D#5.
        Assert.Equal("D#5", NameOf(Ear.NoteIn(sound.Slice(Milliseconds(300), Milliseconds(20)))));
    }

    [Theory]
    [InlineData("lp1000", 300, 5000)]
    [InlineData("hp1000", 5000, 300)]
    [InlineData("bp1000", 1000, 12000)]
    [InlineData("lp6000>200", 100, 5000)]
    public void A_filter_lets_its_side_through(string filter, int kept, int lost)
    {
        // The slice lies late in the 900 ms attack, where the layer is near full level and the
        // sweep of lp6000>200 has come down far enough to dull 5000 Hz.
        ReadOnlySpan<float> end = Effect($"W 100 0/900/900 -12 {filter}").Samples.Slice(Milliseconds(800), Milliseconds(100));

        // Multiplying by the frequency evens out harmonics that weaken in proportion to their
        // number, so that a difference between the two comes from the filter. The frequencies
        // tested are multiples of the 100 Hz tone.
        double perHarmonic(int frequency, ReadOnlySpan<float> samples) => Ear.Strength(samples, frequency) * frequency;
        Assert.True(perHarmonic(kept, end) > 10 * perHarmonic(lost, end));
    }

    [Fact]
    public void Reverb_rings_on_and_loud_layers_stay_below_the_ceiling()
    {
        AudioClip dry = Effect("S D5 0/1/100 -6");
        AudioClip room = Effect("S D5 0/1/100 -6", reverb: 40);
        // Three layers at 0 dB add up to more than full scale, so the peak lands on the limiter's
        // ceiling.
        AudioClip loud = Effect("S 60 0/1/400 0 ; S 61 0/1/400 0 ; W 120 0/1/400 0");

        Assert.True(room.Length > 3 * dry.Length);
        Assert.Equal(Limiter.Ceiling, Ear.Peak(loud.Samples), 0.001f);
    }

    [Fact]
    public void A_tune_plays_its_melody_in_time()
    {
        AudioClip tune = Tune("""{ "instrument": "box", "play": "melody", "gain": -12 }""");

        // Two bars of four beats at tempo 120 take 4 seconds and the form has them twice. What
        // rings on after the last note must not lengthen the clip.
        Assert.Equal(8, tune.Length, 0.001f);
        Assert.Equal("D5 A4 C5 B4 D5 A4 C5 B4", NotesOf(tune, 8));
    }

    [Fact]
    public void Patterns_play_the_tones_of_each_bars_chord()
    {
        // A pattern has one sign per eighth: a digit picks a chord tone and a dot starts none.
        // With "lowest" at G3, the Dm bar starts on D4 and the G bar on G3.
        AudioClip tune = Tune("""{ "instrument": "bass", "play": "1.3.5.8.", "gain": -12, "parts": [2] }""");

        // "parts": [2] leaves the layer out of the first 4 seconds.
        Assert.Equal(0, Ear.Peak(tune.Samples[..(AudioClip.SampleRate * 4)]));
        // Each of the 16 slots is half a second, a digit and its dot. Eight two-letter names and
        // seven spaces make the last 23 characters; what is read from the silent half before them
        // does not matter.
        Assert.Equal("D4 F4 A4 D5 G3 B3 D4 G4", NotesOf(tune, 16)[^23..]);
    }

    [Theory]
    [InlineData("""{ "instrument": "pad", "play": "chords", "gain": -6 }""")]
    [InlineData("""{ "instrument": "reed", "play": "melody", "gain": -6 }""")]
    public void The_end_of_a_tune_runs_into_its_beginning(string layer)
    {
        AudioClip tune = Tune(layer);
        // Puts the last 64 samples before the first 64, as a player does when it loops.
        float[] seam = [.. tune.Samples[^64..], .. tune.Samples[..64]];

        // A click is a sudden bend: compare the seam with all the rest.
        Assert.True(tune.IsLoop);
        Assert.True(Ear.Peak(tune.Samples[..Milliseconds(100)]) > 0.05f, "what rings on at the end is missing at the beginning");
        Assert.InRange(SharpestBend(seam), 0, SharpestBend(tune.Samples));
    }

    [Theory]
    [InlineData("X D5 0/1/100 -6", "layer 1", "'X' is no wave")]
    [InlineData("S D5 0/1/100 -6 ; S H5 0/1/100 -6", "layer 2", "'H5' is no pitch")]
    [InlineData("S D5 0/100 -6", "'0/100' is not delay/attack/decay")]
    [InlineData("N 0/1/100", "its loudness is missing")]
    [InlineData("N 0/1/100 -6 xx300", "'xx' is no kind of filter")]
    [InlineData("F2 D5 0/1/100 -6", "needs a ratio and an index")]
    public void A_wrong_effect_is_named_and_the_others_sound(string layers, params string[] message)
    {
        SoundBook book = SoundBook.Read($$"""
            [
              { "address": "Wrong", "note": "", "reverb": 0, "layers": "{{layers}}" },
              { "address": "Right", "note": "", "reverb": 0, "layers": "S D5 0/1/100 -6" }
            ]
            """, Music("", ""));

        // One entry gives one fault, which names its address, and its neighbour still loads.
        string fault = Assert.Single(book.Faults);
        Assert.All(message.Prepend("Wrong"), part => Assert.Contains(part, fault));
        Assert.Null(book.Load("Wrong"));
        Assert.NotNull(book.Load("Right"));
    }

    [Theory]
    [InlineData("D5:8 / D5:7", """{ "instrument": "box", "play": "melody", "gain": 0 }""", "Part", "has 7 eighths instead of 8")]
    [InlineData("D5:8 / D5", """{ "instrument": "box", "play": "melody", "gain": 0 }""", "Part", "'D5' is no note with a length")]
    [InlineData("D5:8", """{ "instrument": "box", "play": "melody", "gain": 0 }""", "Part", "2 chords stand under 1 bars")]
    [InlineData("D5:8 / D5:8", """{ "instrument": "harp", "play": "melody", "gain": 0 }""", "Tune", "there is no instrument 'harp'")]
    [InlineData("D5:8 / D5:8", """{ "instrument": "box", "play": "x..", "gain": 0 }""", "Tune", "does not fill bars of 8 eighths")]
    [InlineData("D5:8 / D5:8", """{ "instrument": "box", "play": "medoly", "gain": 0 }""", "Tune", "neither melody")]
    [InlineData("D5:8 / D5:8", """{ "instrument": "box", "play": "melody", "gian": 0 }""", "Tune", "gian")]
    public void A_wrong_tune_is_named(string melody, string layer, string entry, string message)
    {
        SoundBook book = SoundBook.Read("[]", Music(melody, layer));

        // The fault starts with the section or the tune it belongs to. Other faults may stand
        // beside it, so the test does not ask for a single one.
        Assert.Contains(book.Faults, fault => fault.StartsWith($"{entry}: ") && fault.Contains(message));
    }

    [Fact]
    public void A_broken_file_costs_only_its_own_sounds()
    {
        SoundBook book = SoundBook.Read("[ {", Music("D5:8 / D5:8", """{ "instrument": "box", "play": "melody", "gain": 0 }"""));

        Assert.StartsWith("sounds: ", Assert.Single(book.Faults));
        Assert.Equal(["Tune"], book.Addresses);
    }

    private static AudioClip Effect(string layers, int reverb = 0) => Load(SoundBook.Read(
        $$"""[ { "address": "Effect", "note": "", "reverb": {{reverb}}, "layers": "{{layers}}" } ]""", Music("", "")), "Effect");

    private static AudioClip Tune(string layer) =>
        Load(SoundBook.Read("[]", Music("D5:4 A4:4 / C5:4 B4:4", layer)), "Tune");

    private static AudioClip Load(SoundBook book, string address)
    {
        AudioClip? clip = book.Load(address);
        // Checked after loading, so that faults which loading itself adds count too, and before
        // the clip is handed out as not null.
        Assert.Empty(book.Faults);
        return clip!;
    }

    /// <summary>Two bars of two seconds, twice.</summary>
    private static string Music(string melody, string layer) => layer == ""
        ? """{ "instruments": {}, "sections": {}, "tunes": [] }"""
        : $$"""
          {
            "instruments": { {{Instruments}} },
            "sections": { "Part": { "chords": "Dm G", "melody": "{{melody}}" } },
            "tunes": [ { "address": "Tune", "note": "", "tempo": 120, "form": ["Part", "Part"], "layers": [{{layer}}] } ]
          }
          """;

    /// <summary>
    /// Cuts the tune into equal slots and listens to the first half of each, away from the start of
    /// the next note.
    /// </summary>
    private static string NotesOf(AudioClip tune, int count)
    {
        int length = tune.Samples.Length / count;
        return string.Join(' ', Enumerable.Range(0, count).Select(i => NameOf(Ear.NoteIn(tune.Samples.Slice(i * length, length / 2)))));
    }

    /// <summary>
    /// Note 69 gives 69 % 12 = 9, the two letters "A " at position 18, and 69 / 12 - 1 = 4: A4.
    /// </summary>
    private static string NameOf(int note) =>
        $"{"C C#D D#E F F#G G#A A#B ".Substring(note % 12 * 2, 2).Trim()}{note / 12 - 1}";

    /// <summary>
    /// Takes the largest second difference: a straight run such as 0.1, 0.2, 0.3 gives 0, while
    /// 0.1, 0.2, -0.5 gives 0.8. Fewer than three samples give 0.
    /// </summary>
    private static float SharpestBend(ReadOnlySpan<float> samples)
    {
        float sharpest = 0;
        for (int i = 2; i < samples.Length; i++)
            sharpest = MathF.Max(sharpest, MathF.Abs(samples[i] - 2 * samples[i - 1] + samples[i - 2]));
        return sharpest;
    }

    private static int Milliseconds(float time) => (int)(time * AudioClip.SampleRate / 1000);
}
