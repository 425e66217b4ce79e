/*
 * Callers leave events and mutations in two lists under the base class's lock, and the writer
 * thread takes them off through TakeWork. The action that TakeWork returns runs outside that lock,
 * so callers can go on handing over work during a slow write. Waiting events are written as one
 * batch, whereas mutations run one at a time in the order they came.
 */
namespace Tevrane.Telemetry;

/// <summary>
/// Keeps the queue's file work off the game's thread. It recovers the queue first, and applies removals before new events.
/// </summary>
public sealed class TelemetryDiskWriter : TelemetryWriterThread
{
    /// <summary>
    /// Bounds only the waiting events; a batch that is already being written doesn't count towards
    /// it.
    /// </summary>
    public const int MaxPendingEvents = 5000;

    private readonly TelemetryPersistentQueue queue;
    private readonly List<TelemetryEventRecord> pending = [];
    private readonly Queue<Action> mutations = [];
    private int activeEventWrites;
    /// <summary>
    /// Counts a mutation from its queueing until it has run. The decrement happens outside the
    /// lock, hence the interlocked access.
    /// </summary>
    private int unfinishedMutations;

    public TelemetryDiskWriter(TelemetryPersistentQueue persistentQueue)
    {
        queue = persistentQueue;
        // Queued before the thread starts, so recovery is the first mutation and runs before any
        // event is stored.
        TryQueueMutation(queue.Recover);
        Start("Tevrane Telemetry Disk Writer", "disk-writer-loop", "Telemetry background persistence stopped after an error.");
    }

    public int PendingEventCount => Locked(() => pending.Count + Volatile.Read(ref activeEventWrites));

    /// <summary>The queue may still hold events that the collector has already answered for.</summary>
    public bool HasPendingMutations => Volatile.Read(ref unfinishedMutations) > 0;

    protected override int WaitingCount => pending.Count + mutations.Count;

    /// <summary>
    /// A full list still accepts: at 5000 waiting events one is dropped and the new one added,
    /// leaving 5000. False comes only after a stop.
    /// </summary>
    public bool TryEnqueue(TelemetryEventRecord record) => TryHandOver(() =>
    {
        if (pending.Count >= MaxPendingEvents)
            DropPendingSnapshotOrOldest();
        pending.Add(record);
    });

    /// <summary>
    /// The removal runs later on the writer thread and reads the list then, so the caller must not
    /// change it after handing it over.
    /// </summary>
    public bool TryComplete(IReadOnlyList<TelemetryEventRecord> completed) =>
        completed.Count == 0 || TryQueueMutation(() => queue.Remove(completed));

    public bool TryQuarantine(IReadOnlyList<TelemetryEventRecord> rejected, string? reason) =>
        rejected.Count == 0 || TryQueueMutation(() => queue.QuarantineAndRemove(rejected, reason));

    protected override Action TakeWork()
    {
        if (mutations.TryDequeue(out Action? mutation))
        {
            return () =>
            {
                mutation();
                Interlocked.Decrement(ref unfinishedMutations);
            };
        }
        // With no mutation waiting there must be events, as this is called only when something
        // waits. The copy lets the list refill during the write, and the active count keeps the
        // batch visible in PendingEventCount until it is done.
        TelemetryEventRecord[] events = [.. pending];
        pending.Clear();
        activeEventWrites = events.Length;
        return () =>
        {
            queue.Enqueue(events);
            Volatile.Write(ref activeEventWrites, 0);
        };
    }

    private bool TryQueueMutation(Action mutation) => TryHandOver(() =>
    {
        Interlocked.Increment(ref unfinishedMutations);
        mutations.Enqueue(mutation);
    });

    private void DropPendingSnapshotOrOldest()
    {
        // FindIndex gives the oldest snapshot, or -1 when there is none, which becomes index 0,
        // the oldest event.
        pending.RemoveAt(Math.Max(0, pending.FindIndex(record => record.IsSnapshot)));
        queue.HealthState.RecordQueueEvicted();
    }
}
