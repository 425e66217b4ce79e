using System.Globalization;
using System.Text.Json;

namespace Art;

/// <summary>An object of a content file. What it does not say itself is looked up among the "shared" fields of its file.</summary>
internal sealed class Entry(string file, JsonElement own, JsonElement shared = default)
{
    /// <summary>Its id, or what stands for one.</summary>
    public string Id => Maybe("id") ?? Maybe("address") ?? Maybe("eventId") ?? Maybe("pageId") ?? "?";

    public string FileName => Path.GetFileName(file);

    public Motif Motif => Parsed<Motif>("art", text => text);

    public IEnumerable<string> Fields => own.EnumerateObject().Select(property => property.Name);

    public string this[string field] => Maybe(field) ?? throw Fault($"has no \"{field}\"");

    /// <summary>The whole of a file, given by its path below the content folder.</summary>
    public static Entry Of(string file)
    {
        try
        {
            return new(file, JsonDocument.Parse(File.ReadAllBytes(Path.Combine(Sources.Content, file))).RootElement);
        }
        catch (Exception error) when (error is JsonException or IOException)
        {
            throw new ContentException($"{file}: {error.Message}");
        }
    }

    /// <summary>The whole of each file in a folder.</summary>
    public static IEnumerable<Entry> In(string folder, string pattern = "*.json") =>
        Directory.GetFiles(Path.Combine(Sources.Content, folder), pattern).Order(StringComparer.Ordinal)
            .Select(path => Of($"{folder}/{Path.GetFileName(path)}"));

    public string? Maybe(string field) => Find(field) is { ValueKind: not JsonValueKind.Undefined } value ? value.ToString() : null;

    /// <summary>The object in a field; null when there is none.</summary>
    public Entry? Part(string field) => Find(field) is { ValueKind: JsonValueKind.Object } part ? new(file, part) : null;

    /// <summary>The entries of a file that is a list itself or holds one in that field.</summary>
    public IEnumerable<Entry> List(string field = "") =>
        (own.ValueKind == JsonValueKind.Array ? own : Find(field)).EnumerateArray().Select(entry => new Entry(file, entry, Find("shared")));

    public string[] Texts(string field) => [.. Find(field).EnumerateArray().Select(value => value.ToString())];

    /// <summary>A field that holds the name or the number of one of an enumeration's values.</summary>
    public T As<T>(string field) where T : struct, Enum => Parsed(field, Enum.Parse<T>);

    public T Number<T>(string field) where T : IParsable<T> => Parsed(field, digits => T.Parse(digits, CultureInfo.InvariantCulture));

    public T Parsed<T>(string field, Func<string, T> parse)
    {
        try
        {
            return parse(this[field]);
        }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            throw Fault($"has a wrong \"{field}\": {error.Message}");
        }
    }

    public ContentException Fault(string what) => new($"{file}: {Id} {what}");

    private JsonElement Find(string field) =>
        own.ValueKind == JsonValueKind.Object && own.TryGetProperty(field, out var value) ? value
        : shared.ValueKind == JsonValueKind.Object && shared.TryGetProperty(field, out value) ? value : default;
}

/// <summary>Something that a picture needs is missing or wrong; the message is one line that names the entry.</summary>
internal sealed class ContentException(string message) : Exception(message);
