/*
 * Trims the in-memory list by three rules: one snapshot for each key, limits on count and bytes,
 * and an age limit. All of it runs inside Change and so under the queue's lock. Only the list
 * shrinks here; the lines stay in the file until a compaction, which is why Trim returns its
 * losses for Append to count as stale lines.
 */
namespace Tevrane.Telemetry;

// What leaves the queue without having been sent.
public sealed partial class TelemetryPersistentQueue
{
    /// <summary>Lower values are evicted first.</summary>
    private static int RetentionPriority(TelemetryEventRecord record) => record.IsSnapshot ? 0 : record.EventName switch
    {
        "app_session_start" or "run_start" => 1,
        "run_phase_duration" or "app_session_end" => 2,
        "view_duration" or "run_end" => 4,
        _ => 3,
    };

    /// <summary>Two snapshots with the same key tell of the same thing.</summary>
    private static string? GetSnapshotKey(TelemetryEventRecord record) => record.EventName switch
    {
        "app_session_snapshot" => $"session:{record.SessionId}",
        "view_snapshot" when record.Payload.GetValueOrDefault("view_instance_id") is { } view => $"view:{view}",
        "run_snapshot" when record.Payload.GetValueOrDefault("run_id") is { } run => $"run:{run}",
        _ => null,
    };

    /// <returns>How many events the list has lost.</returns>
    private int Trim()
    {
        // Collapsing comes first, so that outdated snapshots don't use up room and push out other
        // events.
        int superseded = CollapseSnapshots();
        int evicted = EnforceBounds();
        HealthState.RecordSnapshotSuperseded(superseded);
        HealthState.RecordQueueEvicted(evicted);
        return superseded + evicted;
    }

    private int CollapseSnapshots()
    {
        // Later entries overwrite earlier ones, so list order decides which is newest, not the
        // event time. From A1, B1, A2 only A1 goes.
        Dictionary<string, Entry> newest = [];
        foreach (Entry entry in events.Where(entry => entry.SnapshotKey is not null))
            newest[entry.SnapshotKey!] = entry;
        return events.RemoveAll(entry => entry.SnapshotKey is { } key && newest[key] != entry);
    }

    private int EnforceBounds()
    {
        // Summed as long, because Sum over int throws on overflow.
        long bytes = events.Sum(entry => (long)entry.Bytes);
        HashSet<Entry> evicted = [];
        bool Fits() => events.Count - evicted.Count <= maxEventCount && bytes <= maxFileBytes;
        if (Fits())
            return 0;
        // Evicts by priority, then by oldest time, and stops as soon as both limits hold. With
        // room for 3 and the events run_end, run_start and two view_duration, run_start goes. An
        // event that was just added can be the one evicted.
        foreach (Entry entry in events.OrderBy(entry => RetentionPriority(entry.Record)).ThenBy(entry => entry.Record.EventTime))
        {
            evicted.Add(entry);
            bytes -= entry.Bytes;
            if (Fits())
                break;
        }
        return events.RemoveAll(evicted.Contains);
    }

    private void RemoveExpired()
    {
        // With a retention of 600,000 ms at time 1,000,000 the cutoff is 400,000: an event from
        // 399,999 goes, one from 400,000 stays. Events without a positive time are kept, and a
        // retention of 0 or less turns expiry off.
        long cutoff = clock.UtcNowMilliseconds - retentionMilliseconds;
        if (retentionMilliseconds > 0)
            events.RemoveAll(entry => entry.Record.EventTime > 0 && entry.Record.EventTime < cutoff);
    }
}
