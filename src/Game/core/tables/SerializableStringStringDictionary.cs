/*
 * Offers a dictionary to code and two parallel arrays to JSON; the serializer's callbacks fill the
 * arrays before writing and rebuild the dictionary after reading.
 */
using System.Text.Json.Serialization;

namespace Persistence;

/// <summary>A map of texts that is stored as two lists side by side.</summary>
public sealed class SerializableStringStringDictionary : IJsonOnSerializing, IJsonOnDeserialized
{
    [JsonInclude] private string?[] _keys = [];
    [JsonInclude] private string?[] _values = [];

    [JsonIgnore] public Dictionary<string, string> Dict { get; } = [];

    void IJsonOnSerializing.OnSerializing()
    {
        _keys = [.. Dict.Keys];
        _values = [.. Dict.Values];
    }

    void IJsonOnDeserialized.OnDeserialized()
    {
        Dict.Clear();
        // Zip stops at the shorter list, and a repeated key keeps its last value.
        foreach ((string? key, string? value) in _keys.Zip(_values))
        {
            if (key is not null && value is not null)
                Dict[key] = value;
        }
    }
}
