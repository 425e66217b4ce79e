using System.Text;

namespace Tevrane.Telemetry;

// Reading the file that an earlier game left, however that game ended.
public sealed partial class TelemetryPersistentQueue
{
    public void Recover() => Change("queue-recover", "Could not recover the telemetry queue; collection remains fail-open.", () =>
    {
        events.Clear();
        if (!File.Exists(QueuePath))
            return;
        isFileUnread = true;
        // A character for each byte: damage must not move what follows it, or the checksum is not found.
        string[] lines = Encoding.Latin1.GetString(File.ReadAllBytes(QueuePath)).Split('\n');
        isFileUnread = false;

        // What follows the last line end is an append that was interrupted.
        HashSet<string> seen = [];
        foreach (string line in lines[..^1].Where(line => !string.IsNullOrWhiteSpace(line)))
            RecoverLine(line, seen);
        RemoveExpired();
        Trim();
        if (lines[^1] != "")
            Warnings.Warning("queue-recover-torn", "Dropped an event that was not written to its end.");
        if (lines[^1] != "" || events.Count < lines.Length - 1 || QueueFileBytes > maxFileBytes)
            CompactLocked();
    });

    private void RecoverLine(string line, HashSet<string> seen)
    {
        byte[] bytes = Encoding.Latin1.GetBytes(line);
        try
        {
            string sound = Encoding.UTF8.GetString(JsonChecksum.TakeFrom(bytes));
            if (TelemetryEventRecord.Parse(sound) is not { IsUsable: true } record || seen.Contains(record.EventId))
                return;
            if (TelemetryPayloadValidator.TryValidatePayload(record.Payload, out string? reason))
            {
                events.Add(new Entry(record));
                seen.Add(record.EventId);
            }
            else
            {
                quarantine.Add(record, $"local_validation_recovery:{reason}");
            }
        }
        catch (Exception failure)
        {
            Warnings.Warning("queue-recover-corrupt", "Left out an event that was damaged.", failure);
            quarantine.AddCorruptLine(Encoding.UTF8.GetString(bytes), failure);
        }
    }
}
