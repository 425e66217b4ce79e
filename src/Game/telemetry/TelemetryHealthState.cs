/*
 * Keeps running totals of what becomes of telemetry events, from their creation to the server's
 * answer, so that telemetry can report on its own health. Each Record method passes its count to
 * Add, the matching property reads the total back, and AddToPayload copies the totals into an
 * event's payload beside live figures from the queue and the disk writer. The totals are held in
 * memory alone, start at zero with each instance and have no reset. No lock spans two counters, so
 * a report made while another thread counts can mix older and newer totals.
 */
namespace Tevrane.Telemetry;

/// <summary>What became of the events so far. Both threads count; a count below 1 changes nothing.</summary>
public sealed class TelemetryHealthState
{
    /// <summary>
    /// Written through Interlocked.Add and read through Interlocked.Read, because a plain read of a
    /// 64-bit field may be torn in a 32-bit process.
    /// </summary>
    private long generatedTotal, enqueuedTotal, localRejectedTotal, queueEvictedTotal, snapshotSupersededTotal, quarantinedTotal;
    private long uploadBatchesTotal, serverAcceptedTotal, serverDuplicateTotal, serverRejectedTotal, completedTotal, retryBatchesTotal;

    public long GeneratedTotal => Interlocked.Read(ref generatedTotal);
    public long EnqueuedTotal => Interlocked.Read(ref enqueuedTotal);
    public long LocalRejectedTotal => Interlocked.Read(ref localRejectedTotal);
    public long QueueEvictedTotal => Interlocked.Read(ref queueEvictedTotal);
    public long SnapshotSupersededTotal => Interlocked.Read(ref snapshotSupersededTotal);
    public long UploadBatchesTotal => Interlocked.Read(ref uploadBatchesTotal);
    public long ServerAcceptedTotal => Interlocked.Read(ref serverAcceptedTotal);
    public long ServerDuplicateTotal => Interlocked.Read(ref serverDuplicateTotal);
    public long ServerRejectedTotal => Interlocked.Read(ref serverRejectedTotal);
    public long CompletedTotal => Interlocked.Read(ref completedTotal);
    public long RetryBatchesTotal => Interlocked.Read(ref retryBatchesTotal);
    public long QuarantinedTotal => Interlocked.Read(ref quarantinedTotal);

    public void RecordGenerated(int count = 1) => Add(ref generatedTotal, count);

    public void RecordEnqueued(int count = 1) => Add(ref enqueuedTotal, count);

    public void RecordLocalRejected(int count = 1) => Add(ref localRejectedTotal, count);

    public void RecordQueueEvicted(int count = 1) => Add(ref queueEvictedTotal, count);

    public void RecordSnapshotSuperseded(int count = 1) => Add(ref snapshotSupersededTotal, count);

    public void RecordUploadBatch(int count = 1) => Add(ref uploadBatchesTotal, count);

    public void RecordCompleted(int count = 1) => Add(ref completedTotal, count);

    public void RecordRetryBatch(int count = 1) => Add(ref retryBatchesTotal, count);

    public void RecordQuarantined(int count = 1) => Add(ref quarantinedTotal, count);

    /// <summary>
    /// Three separate atomic steps, so a reader in between can see the accepted events before the
    /// duplicates. With 5, 2 and -1 the first two totals grow by 5 and 2 and the third stays.
    /// </summary>
    public void RecordServerResult(int accepted, int duplicate, int rejected)
    {
        Add(ref serverAcceptedTotal, accepted);
        Add(ref serverDuplicateTotal, duplicate);
        Add(ref serverRejectedTotal, rejected);
    }

    /// <summary>
    /// Sets 16 entries by indexer, so existing entries with these keys are overwritten, not
    /// refused. They count towards the key limit if the payload then passes through
    /// TelemetryPayloadValidator.
    /// </summary>
    public void AddToPayload(Dictionary<string, object?> payload, TelemetryPersistentQueue queue, TelemetryDiskWriter writer, long utcNow)
    {
        payload["telemetry_generated_total"] = GeneratedTotal;
        payload["telemetry_enqueued_total"] = EnqueuedTotal;
        payload["telemetry_local_rejected_total"] = LocalRejectedTotal;
        payload["telemetry_queue_evicted_total"] = QueueEvictedTotal;
        payload["telemetry_snapshot_superseded_total"] = SnapshotSupersededTotal;
        payload["telemetry_upload_batches_total"] = UploadBatchesTotal;
        payload["telemetry_server_accepted_total"] = ServerAcceptedTotal;
        payload["telemetry_server_duplicate_total"] = ServerDuplicateTotal;
        payload["telemetry_server_rejected_total"] = ServerRejectedTotal;
        payload["telemetry_completed_total"] = CompletedTotal;
        payload["telemetry_retry_batches_total"] = RetryBatchesTotal;
        payload["telemetry_quarantined_total"] = QuarantinedTotal;
        // From here on the values are the state at this moment, not totals, and may fall again.
        payload["telemetry_queue_depth"] = queue.Count;
        payload["telemetry_pending_disk_count"] = writer.PendingEventCount;
        payload["telemetry_queue_file_bytes"] = queue.QueueFileBytes;
        payload["telemetry_oldest_event_age_ms"] = queue.OldestEventAgeMilliseconds(utcNow);
    }

    /// <summary>
    /// Takes the field by reference so that the atomic add reaches the counter itself. Clamping at
    /// 0 keeps the totals from ever being lowered by a negative count.
    /// </summary>
    private static void Add(ref long counter, int count) => Interlocked.Add(ref counter, Math.Max(0, count));
}
