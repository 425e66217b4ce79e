namespace Tevrane.Telemetry;

/// <summary>
/// The events that wait to be sent: a list, and a file with a line for each. It is bounded by count, size and age, keeps only the
/// newest snapshot of each thing, and never fails: what goes wrong is a warning.
/// </summary>
public sealed partial class TelemetryPersistentQueue
{
    public const int DefaultMaxEventCount = 5000;
    public const long DefaultMaxFileBytes = 5 << 20;

    /// <summary>A full queue loses an event with each new one. Recovery drops those lines again, so they may gather for a while.</summary>
    private const int EventsForAStaleLine = 20;

    public static readonly TimeSpan DefaultRetention = TimeSpan.FromDays(7);

    private readonly Lock sync = new();
    private readonly List<Entry> events = [];
    private readonly int maxEventCount;
    private readonly long maxFileBytes;
    private readonly long retentionMilliseconds;
    private readonly long roomForSaves;
    private readonly ITelemetryClock clock;
    private readonly TelemetryQuarantine quarantine;
    private volatile int eventCount;
    private long oldestEventTime;
    private int staleLines;

    /// <summary>The file could not be read, so it may hold events that the list lacks.</summary>
    private bool isFileUnread;

    public TelemetryPersistentQueue(
        string queuePath, string? quarantinePath = null, int maxEventCount = DefaultMaxEventCount, long maxFileBytes = DefaultMaxFileBytes,
        TimeSpan? retention = null, ITelemetryClock? clock = null, bool recoverImmediately = false,
        TelemetryHealthState? healthState = null, long roomForSaves = DataFolder.RoomForSaves)
    {
        QueuePath = queuePath;
        QuarantinePath = quarantinePath ?? Path.Combine(Path.GetDirectoryName(queuePath)!, "telemetry_quarantine.jsonl");
        HealthState = healthState ?? new TelemetryHealthState();
        this.maxEventCount = Math.Max(1, maxEventCount);
        this.maxFileBytes = Math.Max(1024, maxFileBytes);
        this.roomForSaves = roomForSaves;
        this.clock = clock ?? new TelemetryClock();
        retentionMilliseconds = (long)(retention ?? DefaultRetention).TotalMilliseconds;
        quarantine = new TelemetryQuarantine(QuarantinePath, this.clock, HealthState, Warnings);
        if (recoverImmediately)
            Recover();
    }

    public string QueuePath { get; }
    public string QuarantinePath { get; }
    public TelemetryHealthState HealthState { get; }

    /// <summary>Never waits for a write.</summary>
    public int Count => eventCount;

    public long QueueFileBytes => TelemetryFiles.GetFileLength(QueuePath);

    private bool LeavesRoomForSaves => DataFolder.FreeBytesAt(Path.GetDirectoryName(QueuePath)!) >= roomForSaves;

    private TelemetryLog Warnings { get; } = TelemetryLog.Current;

    public long OldestEventAgeMilliseconds(long now) =>
        Interlocked.Read(ref oldestEventTime) is > 0 and var oldest ? Math.Max(0, now - oldest) : 0;

    /// <summary>Events that are handed over together share one flush.</summary>
    /// <returns>True when all are stored.</returns>
    public bool Enqueue(params IReadOnlyList<TelemetryEventRecord> records)
    {
        List<TelemetryEventRecord> usable = [.. records.Where(record => record.IsUsable)];
        bool isStored = usable.Count > 0
            && Change("queue-enqueue", "Could not persist a telemetry event; the game will continue.", () => Append(usable));
        HealthState.RecordLocalRejected(records.Count - (isStored ? usable.Count : 0));
        return isStored && usable.Count == records.Count;
    }

    public void Remove(IReadOnlyList<TelemetryEventRecord> completed) =>
        Change("queue-remove", "Could not compact completed telemetry events.", () => Drop(completed));

    public void QuarantineAndRemove(IReadOnlyList<TelemetryEventRecord> rejected, string? reason) =>
        Change("queue-quarantine", "Could not isolate rejected telemetry events.", () =>
        {
            foreach (TelemetryEventRecord record in rejected)
                quarantine.Add(record, reason);
            Drop(rejected);
        });

    public void Compact() => Change("queue-compact", "Could not compact the telemetry queue.", CompactLocked);

    public IReadOnlyList<TelemetryEventRecord> Snapshot()
    {
        lock (sync)
            return events.ConvertAll(entry => entry.Record);
    }

    /// <summary>False, without waiting, while the file is being written.</summary>
    public bool TrySnapshot(out IReadOnlyList<TelemetryEventRecord> records)
    {
        records = [];
        if (!sync.TryEnter())
            return false;
        try
        {
            records = Snapshot();
            return true;
        }
        finally
        {
            sync.Exit();
        }
    }

    private bool Change(string warningKey, string warning, Action change)
    {
        lock (sync)
        {
            bool isDone = Warnings.Guard(warningKey, warning, change);
            eventCount = events.Count;
            long oldest = events.Select(entry => entry.Record.EventTime).Where(time => time > 0).DefaultIfEmpty().Min();
            Interlocked.Exchange(ref oldestEventTime, oldest);
            return isDone;
        }
    }

    private void Append(List<TelemetryEventRecord> records)
    {
        List<Entry> added = records.ConvertAll(record => new Entry(record));
        bool hasAllOthers = LeavesRoomForSaves && (events.Count == 0 || File.Exists(QueuePath));
        if (hasAllOthers)
            TelemetryFiles.AppendDurably(QueuePath, added.Select(entry => entry.Line));
        events.AddRange(added);
        staleLines += Trim();
        if (!hasAllOthers || staleLines * EventsForAStaleLine >= events.Count || QueueFileBytes > maxFileBytes)
            CompactLocked();
    }

    private void Drop(IReadOnlyList<TelemetryEventRecord> records)
    {
        HashSet<string> ids = [.. records.Select(record => record.EventId)];
        if (events.RemoveAll(entry => ids.Contains(entry.Record.EventId)) > 0)
            CompactLocked();
    }

    private void CompactLocked()
    {
        if (isFileUnread && File.Exists(QueuePath))
            File.Move(QueuePath, QueuePath + ".unread", overwrite: true);
        isFileUnread = false;
        // On a nearly full disk the events live only in memory, until there is room again.
        if (LeavesRoomForSaves)
            TelemetryFiles.ReplaceAtomically(QueuePath, TelemetryFiles.Join(events.Select(entry => entry.Line)));
        else
            File.Delete(QueuePath);
        staleLines = 0;
    }

    /// <summary>A record with its line, which is written again at every compaction.</summary>
    private sealed class Entry(TelemetryEventRecord record)
    {
        public TelemetryEventRecord Record => record;
        public byte[] Line { get; } = JsonChecksum.AddTo(record.ToJson());
        public string? SnapshotKey { get; } = GetSnapshotKey(record);
        public int Bytes => Line.Length + 1;
    }
}
