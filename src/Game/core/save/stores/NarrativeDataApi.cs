/*
 * Stores story values as texts in one saved dictionary, with numbers converted on the way in and
 * out; reading or writing needs a loaded save.
 */
namespace Persistence.TableRepo;

public sealed class NarrativeData : ISaveObject
{
    public long version;
    public SerializableStringStringDictionary NarrativePresetMap = new();
}

/// <summary>What the story remembers, by key. Whoever changes it calls SaveDelay.</summary>
public abstract class NarrativeDataApi : SaveStore<NarrativeData>
{
    private static Dictionary<string, string> Map => Data.NarrativePresetMap.Dict;

    public static bool HasKey(string key) => Map.ContainsKey(key);

    /// <summary>
    /// A missing key and a text that is no whole number both give the default, so the two can't be
    /// told apart here.
    /// </summary>
    public static int GetInt(string key, int defaultValue = 0) => int.TryParse(GetString(key), out int value) ? value : defaultValue;

    public static void SetInt(string key, int value) => SetString(key, $"{value}");

    public static string GetString(string key, string defaultValue = "") => Map.GetValueOrDefault(key, defaultValue);

    public static void SetString(string key, string value) => Map[key] = value;

    public static bool Remove(string key) => Map.Remove(key);
}
