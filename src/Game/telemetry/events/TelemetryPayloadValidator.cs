/*
 * Copies a payload into a new flat dictionary, entry by entry, and stops at the first entry that
 * breaks a rule, giving one of the reason codes. TryNormalize does the walk, AddOrRefuse judges a
 * single entry, and the size of the whole is measured last. The source is never changed. A refused
 * payload still yields the entries copied so far, so the result is accepted only when the method
 * returns true.
 */
using System.Collections.Frozen;

namespace Tevrane.Telemetry;

/// <summary>Lets only small, flat payloads pass, and nothing that is named like a secret or a person.</summary>
public static class TelemetryPayloadValidator
{
    public const int MaxPayloadKeys = 64;
    public const int MaxKeyLength = 64;
    public const int MaxValueBytes = 1024;
    public const int MaxPayloadBytes = 8192;

    public const string EmptyField = "EMPTY_FIELD";
    public const string LengthExceeded = "LENGTH_EXCEEDED";
    public const string SizeExceeded = "SIZE_EXCEEDED";
    public const string ReservedField = "RESERVED_FIELD";
    public const string NestedValue = "NESTED_VALUE";

    private const string SchemaVersionKey = "event_schema_version";

    /// <summary>
    /// Compared with normalized keys, so entries here must be lower case without underscores,
    /// hyphens or dots. They match whole keys: "ip" is refused, "zip" is not.
    /// </summary>
    private static readonly FrozenSet<string> ReservedKeys =
        ["userid", "deviceid", "sessionid", "eventid", "eventname", "traceid", "guestflag", "ip", "clienttime", "servertime", "requestid"];

    /// <summary>An account's ids, under whichever provider's prefix.</summary>
    private static readonly string[] ReservedEndings = ["openid", "unionid"];
    private static readonly string[] SensitiveKeywords = ["token", "password", "authorization", "secret", "credential"];

    /// <summary>
    /// Makes spellings equal before they are compared: "Device_ID" and "device-id" both become
    /// "deviceid". The payload itself keeps the key as it was written.
    /// </summary>
    public static string NormalizeKey(string key) => key.Trim().ToLowerInvariant().Replace("_", "").Replace("-", "").Replace(".", "");

    public static bool ContainsSensitiveKeyword(string normalizedKey) => Array.Exists(SensitiveKeywords, normalizedKey.Contains);

    public static bool TryValidatePayload(IReadOnlyDictionary<string, object?>? payload, out string? rejectionReason) =>
        TryNormalize(payload, out _, out rejectionReason);

    /// <param name="normalized">The entries before the first one that is refused, and the schema's version.</param>
    public static bool TryNormalize(
        IReadOnlyDictionary<string, object?>? source, out Dictionary<string, object?> normalized, out string? rejectionReason)
    {
        // A second name for the same dictionary, because a lambda can't capture an out parameter
        // and the size check below uses one.
        Dictionary<string, object?> flat = normalized = [];
        rejectionReason = null;
        foreach ((string key, object? value) in source ?? FrozenDictionary<string, object?>.Empty)
        {
            // The source's own schema version is skipped unchecked, as the line after the loop
            // sets it anyway.
            if (key != SchemaVersionKey && (rejectionReason = AddOrRefuse(flat, key, value)) is not null)
                break;
        }
        flat[SchemaVersionKey] = 1;
        // Measured as UTF-8 JSON with the version included. When this check refuses, all entries
        // are already in the result.
        if (rejectionReason is null && TelemetryJson.Bytes(json => json.WritePayload(flat)).Length > MaxPayloadBytes)
            rejectionReason = SizeExceeded;
        return rejectionReason is null;
    }

    public static bool TryNormalizeValue(object? value, out object? normalized)
    {
        // Null, NaN, infinities, lists and objects all end as null here, which AddOrRefuse reports
        // as NESTED_VALUE. A char becomes a string, so the writer treats it as text.
        normalized = value switch
        {
            char sign => sign.ToString(),
            float single when float.IsFinite(single) => value,
            double number when double.IsFinite(number) => value,
            sbyte or byte or short or ushort or int or uint or long or ulong or decimal or bool or string => value,
            _ => null,
        };
        return normalized is not null;
    }

    private static string? AddOrRefuse(Dictionary<string, object?> flat, string key, object? value)
    {
        if (string.IsNullOrWhiteSpace(key))
            return EmptyField;
        if (key.Length > MaxKeyLength)
            return LengthExceeded;
        // Leaves one place for the schema version: 63 entries and the version make 64, and a 64th
        // entry is refused.
        if (flat.Count >= MaxPayloadKeys - 1)
            return SizeExceeded;
        if (IsReserved(NormalizeKey(key)))
            return ReservedField;
        if (!TryNormalizeValue(value, out object? scalar))
            return NestedValue;
        // The limit applies to the written JSON with its quotes and escapes, so 1022 plain ASCII
        // letters just fit into 1024 bytes.
        if (scalar is string text && TelemetryJson.Bytes(json => json.WriteStringValue(text)).Length > MaxValueBytes)
            return LengthExceeded;
        flat[key] = scalar;
        return null;
    }

    /// <summary>
    /// Keywords match anywhere in the key, so "tokens_spent" is refused as well; the endings catch
    /// keys such as "tap.open-id".
    /// </summary>
    private static bool IsReserved(string key) => ReservedKeys.Contains(key) || ContainsSensitiveKeyword(key)
        || Array.Exists(ReservedEndings, ending => key.EndsWith(ending, StringComparison.Ordinal));
}
