/*
 * Reads and writes dictionaries keyed by an enumeration, taking each member's JSON name from its
 * JsonStringEnumMemberName attribute. Read matches names against those texts, Write falls back to
 * the member's own name, and both look the text up by reflection on every call.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Persistence;

/// <summary>Stores a map by enumeration as one object whose names are the members' declared texts. Other names are passed over.</summary>
public sealed class EnumKeyDictionaryConverter<TEnum, TValue> : JsonConverter<Dictionary<TEnum, TValue?>> where TEnum : struct, Enum
{
    public override Dictionary<TEnum, TValue?> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        JsonElement written = JsonElement.ParseValue(ref reader);
        if (written.ValueKind != JsonValueKind.Object)
            throw new JsonException($"A map by {typeof(TEnum).Name} must be an object.");
        Dictionary<TEnum, TValue?> map = [];
        foreach (JsonProperty entry in written.EnumerateObject())
        {
            // At most one member is taken, so if two declare the same text the first by value
            // wins. A name without a match runs the loop zero times.
            foreach (TEnum key in Enum.GetValues<TEnum>().Where(member => DeclaredText(member) == entry.Name).Take(1))
            {
                // The parsed element keeps repeated names, so a duplicate arrives here and is
                // refused.
                if (!map.TryAdd(key, entry.Value.Deserialize<TValue>(options)))
                    throw new JsonException($"\"{entry.Name}\" stands twice.");
            }
        }
        return map;
    }

    public override void Write(Utf8JsonWriter writer, Dictionary<TEnum, TValue?> map, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, map.ToDictionary(entry => NameOf(entry.Key), entry => entry.Value), options);

    private static string NameOf(TEnum member) => DeclaredText(member) ?? member.ToString();

    private static string? DeclaredText(TEnum member)
    {
        // A number without a named member, such as 99, has no field and throws.
        FieldInfo field = typeof(TEnum).GetField(member.ToString()) ?? throw new JsonException($"{member} is no {typeof(TEnum).Name}.");
        return field.GetCustomAttribute<JsonStringEnumMemberNameAttribute>()?.Name;
    }
}
