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

    /// <summary>Null when the text holds no document; a text that is no JSON throws.</summary>
    public static SaveDataDTO? Read(string text)
    {
        if (string.IsNullOrWhiteSpace(text) || JsonNode.Parse(text) is not JsonObject root)
            return null;
        JsonMisfits.Drop(root, Options.GetTypeInfo(typeof(SaveDataDTO)));
        return root.Deserialize<SaveDataDTO>(Options);
    }
}
