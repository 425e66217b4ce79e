/*
 * Fills one upload by measuring serialized JSON against a count limit and a byte limit. Build
 * makes an envelope from the first queued event, then adds matching events while the running size
 * fits. Events of another identity are passed over and stay in the queue for a later batch.
 */
namespace Tevrane.Telemetry;

/// <summary>Cuts the next batch off the queue: the first event, and those after it of the same device, session and binding.</summary>
public sealed class TelemetryBatchBuilder(
    ITelemetryClock clock, int maxBatchCount = TelemetryBatchBuilder.DefaultMaxBatchCount,
    int maxBatchBytes = TelemetryBatchBuilder.DefaultMaxBatchBytes)
{
    public const int DefaultMaxBatchCount = 40;
    public const int DefaultMaxBatchBytes = 128 << 10;

    public TelemetryBatch Build(IReadOnlyList<TelemetryEventRecord> queuedEvents)
    {
        if (queuedEvents is not [var first, ..])
            return new TelemetryBatch([]);
        TelemetryUploadEnvelope envelope = CreateEnvelope(first);
        List<TelemetryEventRecord> carried = [];
        // Size with no events. Each event adds its own bytes, and a comma from the second on: 200,
        // then 300 and 400, gives 200 + 300 + 1 + 400 = 901.
        int bytes = envelope.ToJson().Length;
        foreach (TelemetryEventRecord record in queuedEvents.Where(envelope.MayCarry).Take(Math.Max(1, maxBatchCount)))
        {
            var sent = TelemetryWireEvent.FromRecord(record);
            int comma = carried.Count > 0 ? 1 : 0;
            bytes += comma + TelemetryJson.Object(sent.WriteMembers).Length;
            // Stops at the first event that does not fit, even if a smaller one follows. If that
            // is the very first event, nothing is carried and it is returned as oversized.
            if (bytes > Math.Max(1024, maxBatchBytes))
                break;
            envelope.Events.Add(sent);
            carried.Add(record);
        }
        return carried.Count > 0 ? new TelemetryBatch(carried, envelope) : new TelemetryBatch([], OversizedEvent: first);
    }

    public TelemetryUploadEnvelope CreateEnvelope(TelemetryEventRecord first) => new(
        first.DeviceId, first.SessionId, first.IdentityContextId,
        TelemetryRuntimePolicy.Platform, GameSetup.Version, TelemetryRuntimePolicy.Channel, clock.UtcNowMilliseconds);
}
