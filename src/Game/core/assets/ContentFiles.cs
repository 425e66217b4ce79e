using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Game;

/// <summary>The files under "content", by paths like "items/gear.json". Each is read once for all games of the process.</summary>
public static partial class ContentFiles
{
    private static readonly string root = Path.Combine(AppContext.BaseDirectory, "content");
    private static readonly ConcurrentDictionary<string, string> texts = new();

    /// <summary>The files that are read whole: texts of the catalog, with their name as address and their folder as label.</summary>
    public static AssetSource Texts { get; } = AssetSource.Of<string>(() =>
        from folder in (string[])["run", "events", "storylets", "story"]
        from file in In(folder)
        select Asset.Of(Path.GetFileNameWithoutExtension(file), () => Text(file), folder));

    /// <summary>The paths of the files that lie directly in a folder, ordered by name.</summary>
    public static IEnumerable<string> In(string folder) =>
        Directory.EnumerateFiles(Path.Combine(root, folder), "*.json").Select(file => $"{folder}/{Path.GetFileName(file)}").Order(StringComparer.Ordinal);

    public static string Text(string path) => texts.GetOrAdd(path, file => File.ReadAllText(Path.Combine(root, file)));

    /// <summary>The file as a value that all games share: nobody may change it.</summary>
    public static T Shared<T>(string path) => GameJson.ReadShared<T>(Text(path));

    /// <summary>
    /// The entries of one of the file's lists, each completed by what the file's "shared" holds; {name} in there stands
    /// for that field of the entry. They belong to the caller.
    /// </summary>
    public static IEnumerable<JsonObject> Entries(string path, string list)
    {
        JsonElement file = Shared<JsonElement>(path);
        if (!file.TryGetProperty(list, out JsonElement entries))
            yield break;
        foreach (JsonElement written in entries.EnumerateArray())
        {
            JsonObject entry = JsonObject.Create(written)!;
            if (file.TryGetProperty("shared", out JsonElement shared))
            {
                foreach (JsonProperty common in shared.EnumerateObject())
                    entry.TryAdd(common.Name, FillIn(common.Value, entry));
            }
            yield return entry;
        }
    }

    private static JsonNode? FillIn(JsonElement common, JsonObject entry) => common.ValueKind == JsonValueKind.String
        ? Field().Replace(common.GetString()!, field => entry[field.Groups[1].Value]?.ToString() ?? field.Value)
        : JsonNode.Parse(common.GetRawText());

    [GeneratedRegex(@"\{([A-Za-z]+)\}")]
    private static partial Regex Field();
}
