/*
 * Walks a JSON tree side by side with the type metadata of the record it is to become, and changes
 * the tree in place. Drop goes through the members or entries, and Keep logs what Fits refuses.
 * Fits sends objects and arrays back into Drop and has single values tried out by IsValueOf.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Game;

/// <summary>Takes out of a saved text each value that does not fit its place in the record, so that the rest can be read.</summary>
internal static class JsonMisfits
{
    public static void Drop(JsonObject members, JsonTypeInfo shape)
    {
        foreach ((string key, JsonNode? value) in members.ToList())
        {
            // ElementType is set for a dictionary, whose values share one type. For an object the
            // property of exactly this name counts, if it can be set. Unknown names and nulls are
            // removed without a warning.
            Type? type = shape.ElementType
                ?? shape.Properties.FirstOrDefault(member => member.Name == key && member.Set is not null)?.PropertyType;
            if (type is null || value is null || !Keep(value, shape.Options.GetTypeInfo(type)))
                members.Remove(key);
        }
    }

    // The entries of an array, unlike those of a list, are paired with others by their places: a misfit leaves a gap.
    private static void Drop(JsonArray entries, JsonTypeInfo shape)
    {
        JsonTypeInfo entryShape = shape.Options.GetTypeInfo(shape.ElementType!);
        for (int i = 0; i < entries.Count; i++)
        {
            if (entries[i] is not { } entry)
                Log.Warning($"[JsonMisfits] Skipped an empty entry of {entries.GetPath()}");
            else if (!Keep(entry, entryShape))
                entries[i] = null;
        }
        // As a string[], ["a", 5, "c"] becomes ["a", null, "c"]; as a List<string> it becomes
        // ["a", "c"].
        if (!shape.Type.IsArray)
            entries.RemoveAll(entry => entry is null);
    }

    private static bool Keep(JsonNode value, JsonTypeInfo shape)
    {
        if (Fits(value, shape))
            return true;
        Log.Warning($"[JsonMisfits] Skipped an unusable value at {value.GetPath()}");
        return false;
    }

    private static bool Fits(JsonNode value, JsonTypeInfo shape)
    {
        switch (shape.Kind, value)
        {
            case (JsonTypeInfoKind.Object or JsonTypeInfoKind.Dictionary, JsonObject members):
                // A container of the right kind fits even when parts of it were dropped, so a bad
                // member costs that member and not the whole object.
                Drop(members, shape);
                return true;
            case (JsonTypeInfoKind.Enumerable, JsonArray entries):
                Drop(entries, shape);
                return true;
            case (JsonTypeInfoKind.None, _):
                return IsValueOf(value, shape);
            default:
                return false;
        }
    }

    private static bool IsValueOf(JsonNode value, JsonTypeInfo shape)
    {
        try
        {
            // Some values can be read and are still refused: an enum number that no member has, a
            // float that is NaN, and a double that is NaN or infinite. An infinite float passes.
            return value.Deserialize(shape) switch
            {
                Enum choice => Enum.IsDefined(shape.Type, choice),
                float number => !float.IsNaN(number),
                double number => double.IsFinite(number),
                _ => true,
            };
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or FormatException)
        {
            return false;
        }
    }
}
