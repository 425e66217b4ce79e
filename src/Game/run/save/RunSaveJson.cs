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

    public static byte[] Write(SaveDataDTO document) => JsonSerializer.SerializeToUtf8Bytes(document, Options);

    /// <summary>Null when the text holds no document; a text that is no JSON throws.</summary>
    public static SaveDataDTO? Read(string text)
    {
        if (string.IsNullOrWhiteSpace(text) || JsonNode.Parse(text) is not JsonObject root)
            return null;
        DropMisfits(root, Options.GetTypeInfo(typeof(SaveDataDTO)));
        return root.Deserialize<SaveDataDTO>(Options);
    }

    private static void DropMisfits(JsonObject members, JsonTypeInfo shape)
    {
        foreach ((string key, JsonNode? value) in members.ToList())
        {
            Type? type = shape.ElementType
                ?? shape.Properties.FirstOrDefault(member => member.Name == key && member.Set is not null)?.PropertyType;
            if (type is null || value is null || !Keep(value, type))
                members.Remove(key);
        }
    }

    private static bool Keep(JsonNode value, Type type)
    {
        if (Fits(value, type))
            return true;
        Log.Warning($"[GameSaveData] Skipped an unusable value at {value.GetPath()}");
        return false;
    }

    private static bool Fits(JsonNode value, Type type)
    {
        JsonTypeInfo shape = Options.GetTypeInfo(type);
        switch (shape.Kind, value)
        {
            case (JsonTypeInfoKind.Object or JsonTypeInfoKind.Dictionary, JsonObject members):
                DropMisfits(members, shape);
                return true;
            case (JsonTypeInfoKind.Enumerable, JsonArray entries):
                if (entries.Contains(null))
                    Log.Warning($"[GameSaveData] Skipped empty entries at {entries.GetPath()}");
                var misfits = entries.Where(entry => entry is null || !Keep(entry, shape.ElementType!)).ToHashSet();
                entries.RemoveAll(misfits.Contains);
                return true;
            case (JsonTypeInfoKind.None, _):
                return IsValueOf(value, type);
            default:
                return false;
        }
    }

    private static bool IsValueOf(JsonNode value, Type type)
    {
        try
        {
            return value.Deserialize(type, Options) switch
            {
                Enum choice => Enum.IsDefined(type, choice),
                float number => !float.IsNaN(number),
                double number => double.IsFinite(number),
                _ => true,
            };
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
