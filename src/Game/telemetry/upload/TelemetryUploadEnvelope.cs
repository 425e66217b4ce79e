/*
 * Holds the identity that a batch's events share, and writes it with them as one JSON object.
 * TelemetryBatchBuilder creates it, asks MayCarry which events fit, and fills Events.
 * TelemetryBatch serializes it on construction, so Events has to be complete by then.
 */
namespace Tevrane.Telemetry;

/// <summary>The body of one upload.</summary>
public sealed record TelemetryUploadEnvelope(
    string? DeviceId, string? SessionId, string? IdentityContextId, string Platform, string AppVersion, string Channel, long ClientTime)
{
    public List<TelemetryWireEvent> Events { get; } = [];

    public bool MayCarry(TelemetryEventRecord record) =>
        record.DeviceId == DeviceId && record.SessionId == SessionId && record.IdentityContextId == IdentityContextId;

    public byte[] ToJson() => TelemetryJson.Object(json =>
    {
        json.WriteString("deviceId", DeviceId);
        json.WriteString("sessionId", SessionId);
        json.WriteString("identityContextId", IdentityContextId);
        json.WriteString("platform", Platform);
        json.WriteString("appVersion", AppVersion);
        json.WriteString("channel", Channel);
        json.WriteNumber("clientTime", ClientTime);
        json.WriteStartArray("events");
        // List order matters: the collector names rejected events by their place here. Each event
        // is already a complete JSON object, serialized just as the builder measured it.
        foreach (TelemetryWireEvent sent in Events)
            json.WriteRawValue(TelemetryJson.Object(sent.WriteMembers), skipInputValidation: true);
        json.WriteEndArray();
    });
}
