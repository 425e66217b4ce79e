using System.Text.Json;

namespace Tevrane.Telemetry;

/// <summary>One thing that happened, as a line of the queue holds it.</summary>
public sealed record TelemetryEventRecord(string EventId, string EventName, long EventTime, Dictionary<string, object?> Payload)
{
    public string? SessionId { get; init; } = "";
    public string? DeviceId { get; init; } = "";

    /// <summary>The binding of an identity under which it was recorded; empty without one.</summary>
    public string? IdentityContextId { get; init; }

    public bool IsUsable => EventId != "" && EventName != "";

    /// <summary>A periodic report, which the next one about the same thing makes worthless.</summary>
    public bool IsSnapshot => EventName is "app_session_snapshot" or "view_snapshot" or "run_snapshot";

    /// <summary>Absent for an object without a payload; throws for anything that is no record at all.</summary>
    internal static TelemetryEventRecord? Parse(string line)
    {
        using JsonDocument document = JsonDocument.Parse(line);
        JsonElement root = document.RootElement;
        if (!root.TryGetProperty("payload", out JsonElement payload) || payload.ValueKind == JsonValueKind.Null)
            return null;
        long time = root.TryGetProperty("eventTime", out JsonElement written) ? written.GetInt64() : 0;
        var values = payload.EnumerateObject().ToDictionary(entry => entry.Name, entry => TelemetryJson.ReadScalar(entry.Value));
        return new TelemetryEventRecord(Text("eventId") ?? "", Text("eventName") ?? "", time, values)
        {
            SessionId = Text("sessionId"),
            DeviceId = Text("deviceId"),
            IdentityContextId = Text("identityContextId"),
        };

        string? Text(string key) => root.TryGetProperty(key, out JsonElement value) ? value.GetString() : null;
    }

    internal byte[] ToJson() => TelemetryJson.Object(json =>
    {
        TelemetryWireEvent.FromRecord(this).WriteMembers(json);
        json.WriteString("sessionId", SessionId);
        json.WriteString("deviceId", DeviceId);
        json.WriteString("identityContextId", IdentityContextId);
    });
}
