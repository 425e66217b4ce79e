namespace Tevrane.Telemetry;

/// <summary>The next events to send, with their request.</summary>
/// <param name="Envelope">Absent when there are no events.</param>
/// <param name="OversizedEvent">The first event of the queue, when it alone is too large for a request.</param>
public sealed record TelemetryBatch(
    IReadOnlyList<TelemetryEventRecord> Events, TelemetryUploadEnvelope? Envelope = null, TelemetryEventRecord? OversizedEvent = null)
{
    public byte[] Json { get; } = Envelope?.ToJson() ?? [];

    public int SerializedByteCount => Json.Length;
}
