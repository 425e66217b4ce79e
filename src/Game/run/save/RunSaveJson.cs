using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace KelmoroScript.Model;

/// <summary>
/// The text form of the run save. The file comes from outside, so a value that does not fit its place is dropped alone,
/// and its member keeps the value of a new record: one bad entry never costs the run.
/// </summary>
internal static class RunSaveJson
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        WriteIndented = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
    };

    public static byte[] Write(SaveDataDTO document) => JsonChecksum.AddTo(JsonSerializer.SerializeToUtf8Bytes(document, Options));

    /// <summary>Null when the text holds no run, but another thing or nothing; a text that is no JSON throws.</summary>
    public static SaveDataDTO? Read(string text) => Mend(text)?.Deserialize<SaveDataDTO>(Options);

    /// <summary>The run of the damaged text of which most is left. Null when none can be read at all.</summary>
    public static SaveDataDTO? ReadSoundest(IEnumerable<string> damaged) =>
        damaged.Select(TryMend).OfType<JsonObject>().MaxBy(run => run.ToJsonString().Length)?.Deserialize<SaveDataDTO>(Options);

    private static JsonObject? TryMend(string text)
    {
        try
        {
            return Mend(text);
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }

    private static JsonObject? Mend(string text)
    {
        if (string.IsNullOrWhiteSpace(text) || JsonNode.Parse(text) is not JsonObject root)
            return null;
        bool isEmpty = root.Count == 0;
        JsonMisfits.Drop(root, Options.GetTypeInfo(typeof(SaveDataDTO)));
        return isEmpty || root.Count > 0 ? root : null;
    }
}
