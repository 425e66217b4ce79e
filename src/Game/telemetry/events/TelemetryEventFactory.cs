/*
 * Turns a raw event name and payload into a TelemetryEventRecord. TryCreate cleans the name,
 * builds the id from name, time and suffix, and leaves the payload to TelemetryPayloadValidator;
 * Create does the same but throws on refusal. The clock and the suffix come from outside, so both
 * can be fixed to get predictable ids.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tevrane.Telemetry;

/// <summary>Gives an event its clean name, its id, its time and a payload that may be sent.</summary>
public sealed class TelemetryEventFactory(ITelemetryClock clock, Func<string>? eventIdSuffixFactory = null)
{
    private const int LongestName = 48;
    private const int LongestSuffix = 16;

    /// <summary>
    /// Whitespace is dropped, and other signs except letters, digits and hyphens become
    /// underscores: " Run-End!" gives "run-end_". The fallback "event" covers a name of which
    /// nothing is left, and the cut comes last.
    /// </summary>
    public static string SanitizeEventName(string? name, int longest = LongestName) => string.Concat(
            from sign in name ?? ""
            where !char.IsWhiteSpace(sign)
            select char.IsLetterOrDigit(sign) || sign == '-' ? char.ToLowerInvariant(sign) : '_')
        .Or("event").CutTo(longest);

    /// <summary>The entries before the first one that is refused.</summary>
    public static Dictionary<string, object?> CreateFlatPayload(IReadOnlyDictionary<string, object?>? source)
    {
        TelemetryPayloadValidator.TryNormalize(source, out Dictionary<string, object?> flat, out _);
        return flat;
    }

    /// <param name="record">Also made when the payload is refused, for the quarantine; absent for an event without a name.</param>
    public bool TryCreate(
        string? eventName, IReadOnlyDictionary<string, object?>? payload, string? sessionId, string? deviceId,
        [NotNullWhen(true)] out TelemetryEventRecord? record, out string? rejectionReason)
    {
        record = null;
        // Set in advance for the early return on a blank name; the validator overwrites it
        // otherwise, with null on success.
        rejectionReason = TelemetryPayloadValidator.EmptyField;
        if (string.IsNullOrWhiteSpace(eventName))
            return false;
        // Read once, so the time inside the id and the record's own time are the same.
        long time = clock.UtcNowMilliseconds;
        string name = SanitizeEventName(eventName);
        // A factory that returns null or an empty text falls back to a random id, so the suffix is
        // never empty.
        string suffix = eventIdSuffixFactory?.Invoke() is { Length: > 0 } given ? given : TelemetryTexts.NewId();
        bool isAccepted = TelemetryPayloadValidator.TryNormalize(payload, out Dictionary<string, object?> flat, out rejectionReason);
        record = new TelemetryEventRecord($"tlm_{name}_{time}_{suffix.CutTo(LongestSuffix)}", name, time, flat)
        {
            SessionId = sessionId ?? "",
            DeviceId = deviceId ?? "",
        };
        // False can come with a usable record, so callers must go by this result and not by
        // whether the record is null.
        return isAccepted;
    }

    public TelemetryEventRecord Create(
        string eventName, IReadOnlyDictionary<string, object?>? payload, string? sessionId, string? deviceId) =>
        TryCreate(eventName, payload, sessionId, deviceId, out TelemetryEventRecord? record, out string? reason)
            ? record
            : throw new ArgumentException($"Telemetry payload is invalid: {reason}", nameof(payload));
}
