using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tevrane.Telemetry;

/// <summary>The compact JSON of telemetry's files and requests, and the wrapping of the collector's replies.</summary>
internal static class TelemetryJson
{
    private static readonly JsonWriterOptions compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static byte[] Bytes(Action<Utf8JsonWriter> write)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var json = new Utf8JsonWriter(buffer, compact))
            write(json);
        return buffer.WrittenSpan.ToArray();
    }

    public static byte[] Object(Action<Utf8JsonWriter> writeMembers) => Bytes(json =>
    {
        json.WriteStartObject();
        writeMembers(json);
        json.WriteEndObject();
    });

    /// <summary>The values are those that the validator lets pass.</summary>
    public static void WritePayload(this Utf8JsonWriter json, Dictionary<string, object?> payload)
    {
        json.WriteStartObject();
        foreach ((string key, object? value) in payload)
        {
            json.WritePropertyName(key);
            json.WriteScalar(value);
        }
        json.WriteEndObject();
    }

    public static void WriteScalar(this Utf8JsonWriter json, object? value)
    {
        switch (value)
        {
            case string text:
                json.WriteStringValue(text);
                break;
            case bool truth:
                json.WriteBooleanValue(truth);
                break;
            case float single:
                json.WriteNumberValue(single);
                break;
            case double number:
                json.WriteNumberValue(number);
                break;
            case JsonElement nested:
                nested.WriteTo(json);
                break;
            default:
                json.WriteNumberValue(Convert.ToDecimal(value, CultureInfo.InvariantCulture));
                break;
        }
    }

    /// <summary>Whole numbers come back as 64-bit integers; what is no scalar stays an element, which the validator refuses.</summary>
    public static object? ReadScalar(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => value.GetString(),
        JsonValueKind.True or JsonValueKind.False => value.GetBoolean(),
        JsonValueKind.Number when value.TryGetInt64(out long whole) => whole,
        JsonValueKind.Number when value.GetDouble() is var number && double.IsFinite(number) => number,
        _ => value.Clone(),
    };

    /// <summary>The reply's object, taken out of the game service's wrapping if it has one. Throws when it is none.</summary>
    public static JsonObject ParseReply(string body)
    {
        JsonObject reply = JsonNode.Parse(body) as JsonObject ?? throw new JsonException("The reply is no object.");
        return reply[ApiSocketKeyWords.responseData] is JsonValue wrapped && wrapped.TryGetValue(out string? inner)
            ? ParseReply(inner)
            : reply;
    }

    /// <summary>The "data" of a reply, which may come as an object or as the text of one.</summary>
    public static JsonObject? DataOf(JsonObject reply) => reply["data"] is JsonValue value && value.TryGetValue(out string? text)
        ? string.IsNullOrWhiteSpace(text) ? null : JsonNode.Parse(text) as JsonObject
        : reply["data"] as JsonObject;

    /// <summary>Absent unless the member is a true JSON truth value.</summary>
    public static bool? SuccessOf(JsonObject reply) =>
        reply["isSuccess"] is JsonValue value && value.TryGetValue(out bool isSuccess) ? isSuccess : null;
}
