/*
 * Appends each rejected event or damaged line as a JSON object with the time and the reason,
 * through Append, which both entry points share. Failures are caught by the log's guard, so
 * trouble here doesn't stop the queue from dropping the rejected events.
 */
using System.Text.Json;

namespace Tevrane.Telemetry;

/// <summary>Keeps what must never be sent, for whoever wants to know why. The game never reads it.</summary>
internal sealed class TelemetryQuarantine(string path, ITelemetryClock clock, TelemetryHealthState health, TelemetryLog log)
{
    private const long LargestFile = 1 << 20;
    private const int LongestRawLine = 4096;

    public void Add(TelemetryEventRecord record, string? reason)
    {
        // The event is already JSON, so it is embedded raw as an object rather than as an escaped
        // string.
        log.Guard("queue-quarantine-write", "Could not write a rejected event to the quarantine log.", () => Append(reason, json =>
        {
            json.WritePropertyName("event");
            json.WriteRawValue(record.ToJson());
        }));
        // Guarded separately, so rotation is tried even when the write failed.
        log.Guard("quarantine-trim", "Could not rotate the telemetry quarantine log.", TrimIfNeeded);
    }

    public void AddCorruptLine(string line, Exception failure) => log.Guard(
        "queue-corrupt-quarantine", "Could not isolate a corrupt queue line.",
        () => Append($"corrupt_queue_line: {failure.Message}", json => json.WriteString("raw", line.CutTo(LongestRawLine))));

    private void Append(string? reason, Action<Utf8JsonWriter> writeSubject)
    {
        byte[] line = TelemetryJson.Object(json =>
        {
            json.WriteNumber("quarantinedAt", clock.UtcNowMilliseconds);
            json.WriteString("reason", reason ?? "unknown");
            writeSubject(json);
        });
        TelemetryFiles.AppendDurably(path, [line]);
        // Reached only when the append succeeded, so failed writes aren't counted.
        health.RecordQuarantined();
    }

    private void TrimIfNeeded()
    {
        // Checked after writing, so the file can pass 1,048,576 bytes before it is moved. The move
        // replaces the previous ".old" file, leaving one older generation.
        if (TelemetryFiles.GetFileLength(path) > LargestFile)
            File.Move(path, path + ".old", overwrite: true);
    }
}
