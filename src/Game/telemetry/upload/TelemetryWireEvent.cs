using System.Text.Json;

namespace Tevrane.Telemetry;

/// <summary>An event as it is sent. Whose it is stands once, in the envelope.</summary>
public sealed record TelemetryWireEvent(string EventId, string EventName, long EventTime, Dictionary<string, object?> Payload)
{
    public static TelemetryWireEvent FromRecord(TelemetryEventRecord record) =>
        new(record.EventId, record.EventName, record.EventTime, record.Payload);

    internal void WriteMembers(Utf8JsonWriter json)
    {
        json.WriteString("eventId", EventId);
        json.WriteString("eventName", EventName);
        json.WriteNumber("eventTime", EventTime);
        json.WritePropertyName("payload");
        json.WritePayload(Payload);
    }
}
