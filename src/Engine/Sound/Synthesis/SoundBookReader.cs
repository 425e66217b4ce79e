/*
 * Parses the two JSON texts into named recipes and gathers what goes wrong as lines of text. Read
 * wraps each file in a Try and ReadEntry wraps each named entry in another, so a fault inside such
 * an entry is noted under its name and the reading goes on. The Add method for each kind checks
 * the entry and files it in a dictionary. Instruments and sections must be read before the tunes,
 * which look them up by name. The dictionaries and the fault list are never emptied, so a reader
 * serves for one Read.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>Turns the two recipe files into a book. A faulty entry costs only itself and what is built from it.</summary>
internal sealed class SoundBookReader
{
    /// <summary>
    /// Unknown members, missing required ones and nulls where none is allowed make the entry fail,
    /// so a misspelt name shows up as a fault. Parameters with a default value may be left out.
    /// </summary>
    private static readonly JsonSerializerOptions format = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectRequiredConstructorParameters = true,
        RespectNullableAnnotations = true,
    };

    private readonly Dictionary<string, SoundRecipe> recipes = [];
    private readonly Dictionary<string, Instrument> instruments = [];
    private readonly Dictionary<string, TuneSection> sections = [];
    private readonly List<string> faults = [];

    public SoundBook Read(string sounds, string music)
    {
        // Each text has its own Try, so effects that cannot be parsed do not cost the tunes.
        Try("sounds", () =>
        {
            foreach (JsonElement entry in JsonElement.Parse(sounds).EnumerateArray())
                ReadEntry<SoundEntry>(NameOf(entry), entry, AddSound);
        });
        Try("music", () =>
        {
            JsonElement file = JsonElement.Parse(music);
            foreach (JsonProperty entry in file.GetProperty("instruments").EnumerateObject())
                ReadEntry<InstrumentEntry>(entry.Name, entry.Value, AddInstrument);
            foreach (JsonProperty entry in file.GetProperty("sections").EnumerateObject())
                ReadEntry<SectionEntry>(entry.Name, entry.Value, AddSection);
            // A tune's source is the whole music text, since its sound also depends on instruments
            // and sections that stand elsewhere in it. Any change to that text therefore gives the
            // tunes new keys in the cache.
            foreach (JsonElement entry in file.GetProperty("tunes").EnumerateArray())
                ReadEntry<TuneEntry>(NameOf(entry), entry, (name, tune, _) => AddTune(name, tune, music));
        });
        return new SoundBook(recipes, faults);
    }

    private void ReadEntry<T>(string name, JsonElement entry, Action<string, T, string> add) =>
        Try(name, () => add(name, entry.Deserialize<T>(format)!, entry.GetRawText()));

    /// <summary>
    /// Catches what bad text leads to: broken JSON, a missing property, an element of the wrong
    /// kind, or a word that a parser refuses. Other exceptions go on to the caller.
    /// </summary>
    private void Try(string name, Action read)
    {
        try
        {
            read();
        }
        catch (Exception fault) when (fault is FormatException or JsonException or KeyNotFoundException or InvalidOperationException)
        {
            faults.Add($"{name}: {fault.Message}");
        }
    }

    /// <summary>
    /// Timbre parses the layers in its constructor, so a bad layer throws before anything is filed.
    /// </summary>
    private void AddSound(string address, SoundEntry entry, string source) =>
        Add(recipes, address, new EffectRecipe(address, source, new Timbre(entry.Layers, entry.Reverb), entry.Loudness, entry.Stray));

    private void AddInstrument(string name, InstrumentEntry entry, string source)
    {
        if (!Note.TryParse(entry.Lowest, out int lowest))
            throw new FormatException($"'{entry.Lowest}' is no note");
        Add(instruments, name, new Instrument(new Timbre(entry.Layers, entry.Reverb), lowest));
    }

    private void AddSection(string name, SectionEntry entry, string source) =>
        Add(sections, name, new TuneSection(entry.Chords, entry.Melody));

    private void AddTune(string address, TuneEntry entry, string source)
    {
        // ToArray makes the lookups happen here, inside this tune's Try. A section that was left
        // out as faulty is not found, so the tune fails as well, with a line of its own.
        TuneSection[] parts = entry.Form.Select(name => Find(sections, name, "section")).ToArray();
        TuneLayer[] layers = entry.Layers.Select(LayerOf).ToArray();
        Add(recipes, address, new TuneRecipe(address, source, entry.Tempo, entry.Loudness, parts, layers));
    }

    private TuneLayer LayerOf(LayerEntry entry) =>
        new(Find(instruments, entry.Instrument, "instrument"), entry.Play, Decibels.ToGain(entry.Gain), entry.Octave, entry.Parts ?? []);

    /// <summary>
    /// Read by hand because the name is needed before the entry is deserialised, to label its
    /// faults.
    /// </summary>
    private static string NameOf(JsonElement entry) =>
        entry.TryGetProperty("address", out JsonElement address) && address.GetString() is string name
            ? name
            : throw new FormatException($"an entry has no address: {entry.GetRawText()}");

    /// <summary>
    /// The first entry of a name stays; a second one becomes a fault.
    /// </summary>
    private static void Add<T>(Dictionary<string, T> known, string name, T value)
    {
        if (!known.TryAdd(name, value))
            throw new FormatException("stands there twice");
    }

    private static T Find<T>(Dictionary<string, T> known, string name, string kind) =>
        known.TryGetValue(name, out T? found) ? found : throw new FormatException($"there is no {kind} '{name}'");

    /// <param name="Note">For people who change the game, like that of a tune.</param>
    private sealed record SoundEntry(string Address, string Note, string Layers, float Reverb, float? Loudness = null, float Stray = 0);

    private sealed record InstrumentEntry(string Layers, float Reverb, string Lowest = "C3");

    private sealed record SectionEntry(string Chords, string Melody);

    private sealed record TuneEntry(string Address, string Note, float Tempo, string[] Form, LayerEntry[] Layers, float Loudness = -20);

    private sealed record LayerEntry(string Instrument, string Play, float Gain, int Octave = 0, int[]? Parts = null);
}
