using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>The files under "content", by paths like "items/gear.json". Each is read once for all games of the process.</summary>
public static partial class ContentFiles
{
    private static readonly string root = Path.Combine(AppContext.BaseDirectory, "content");
    private static readonly string[] textFolders = ["run", "events", "storylets", "story"];
    private static readonly ConcurrentDictionary<string, string> texts = new();

    /// <summary>
    /// The files that are read whole, as texts of the catalog: the name is the address, the folder ("Storylets") the label.
    /// </summary>
    public static AssetSource Texts { get; } = AssetSource.Of<string>(
        () =>
            from folder in textFolders
            from file in In(folder)
            select Asset.Of(Path.GetFileNameWithoutExtension(file), () => Text(file), char.ToUpperInvariant(folder[0]) + folder[1..]),
        revision: () => textFolders.Max(folder => Directory.GetLastWriteTimeUtc(Path.Combine(root, folder)).Ticks));

    /// <summary>The paths of the files that lie directly in a folder, ordered by name.</summary>
    public static IEnumerable<string> In(string folder) =>
        Directory.EnumerateFiles(Path.Combine(root, folder), "*.json")
            .Select(file => $"{folder}/{Path.GetFileName(file)}").Order(StringComparer.Ordinal);

    public static string Text(string path) => texts.GetOrAdd(path, file => File.ReadAllText(Path.Combine(root, file)));

    /// <summary>The file as a value that all games share: nobody may change it.</summary>
    public static T Shared<T>(string path) => GameJson.ReadShared<T>(Text(path));

    /// <summary>The entries of one of the file's lists, each completed by the file's "shared". They belong to the caller.</summary>
    public static IEnumerable<JsonObject> Entries(string path, string list)
    {
        JsonElement file = Shared<JsonElement>(path);
        if (!file.TryGetProperty(list, out JsonElement written))
            return [];
        IEnumerable<JsonObject> entries = written.EnumerateArray().Select(entry => JsonObject.Create(entry)!);
        return file.TryGetProperty("shared", out JsonElement shared) ? entries.Select(entry => Complete(entry, shared)) : entries;
    }

    /// <exception cref="InvalidDataException">A value does not fit. The message names the file and the entry.</exception>
    public static T Read<T>(string path, JsonObject entry)
    {
        try
        {
            return GameJson.Read<T>(entry);
        }
        catch (JsonException failure)
        {
            throw new InvalidDataException($"Entry {entry["id"]} of {path}: {failure.Message}", failure);
        }
    }

    /// <summary>
    /// Gives an entry the shared fields that it lacks; {name} in them stands for that field of the entry, or of its owner.
    /// </summary>
    public static JsonObject Complete(JsonObject entry, JsonElement shared, JsonObject? owner = null)
    {
        foreach (JsonProperty common in shared.EnumerateObject())
            entry.TryAdd(common.Name, FillIn(common.Value, owner ?? entry));
        return entry;
    }

    private static JsonNode? FillIn(JsonElement common, JsonObject entry) => common.ValueKind == JsonValueKind.String
        ? Field().Replace(common.GetString()!, field => Find(entry, field.Groups[1].Value)?.ToString() ?? field.Value)
        : JsonNode.Parse(common.GetRawText());

    /// <param name="path">Names with points between them, where the field belongs to a part of the entry.</param>
    private static JsonNode? Find(JsonObject entry, string path) =>
        path.Split('.').Aggregate((JsonNode?)entry, (part, name) => part?[name]);

    [GeneratedRegex(@"\{([A-Za-z.]+)\}")]
    private static partial Regex Field();
}
