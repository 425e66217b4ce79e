using System.Collections.Concurrent;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>
/// How the game reads and writes JSON. Public fields and settable properties count, names match in any case, unknown names
/// are passed over; an enumeration is read from its number or name and written as its number.
/// </summary>
public static class GameJson
{
    private static readonly ConditionalWeakTable<string, ConcurrentDictionary<Type, object?>> parsed = [];

    public static JsonSerializerOptions Options { get; } = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new EnumNumbers() },
    };

    /// <exception cref="JsonException">The text is no such value; "null" is none either.</exception>
    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Options) ?? throw Empty<T>();

    public static T Read<T>(JsonNode node) => node.Deserialize<T>(Options) ?? throw Empty<T>();

    public static T Read<T>(JsonElement element) => element.Deserialize<T>(Options) ?? throw Empty<T>();

    /// <summary>Parses a text of the catalog once for all games of the process: nobody may change the result.</summary>
    public static T ReadShared<T>(string text) => (T)parsed.GetOrCreateValue(text).GetOrAdd(typeof(T), _ => Read<T>(text))!;

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    private static JsonException Empty<T>() => new($"The text holds no {typeof(T).Name}.");

    private sealed class EnumNumbers : JsonConverterFactory
    {
        public override bool CanConvert(Type type) => type.IsEnum;

        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(EnumNumber<>).MakeGenericType(type))!;
    }

    private sealed class EnumNumber<T> : JsonConverter<T> where T : struct, Enum
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? (T)Enum.ToObject(type, reader.GetInt64()) : Parse(reader.GetString());

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Parse(reader.GetString());

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WritePropertyName(value.ToString());

        private static T Parse(string? name) =>
            Enum.TryParse(name, ignoreCase: true, out T value) ? value : throw new JsonException($"\"{name}\" is no {typeof(T).Name}.");
    }
}
