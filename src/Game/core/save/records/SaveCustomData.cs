/*
 * Keeps whole numbers as texts in one list; setting a key first removes its old entries, so one
 * remains.
 */
using System.Globalization;

namespace Persistence.Save;

/// <summary>Whole numbers by key, each stored as "key-value".</summary>
public sealed class SaveCustomData : ISaveObject
{
    public const string UniqueName = "customData";

    public List<string> values = [];

    public int GetInt(string key, int defaultValue = 0) =>
        values.Find(entry => IsOf(entry, key)) is { } found
            ? int.Parse(found.AsSpan(key.Length + 1), CultureInfo.InvariantCulture)
            : defaultValue;

    public void SetInt(string key, int value)
    {
        values.RemoveAll(entry => IsOf(entry, key));
        values.Add($"{key}-{value}");
    }

    /// <summary>
    /// The rest must be a number, so key "level" does not match "level-boss-3", which belongs to
    /// "level-boss".
    /// </summary>
    private static bool IsOf(string entry, string key) =>
        entry.StartsWith($"{key}-", StringComparison.Ordinal) && int.TryParse(entry.AsSpan(key.Length + 1), out _);
}
