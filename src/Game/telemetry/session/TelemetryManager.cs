/*
 * Holds the state that the parts of the manager share and ties its life to the scene object that
 * carries it. TryGetOrCreate makes the object once the player has consented; OnCreated then runs
 * StartUp, which loads the saved state, builds the queue, writers and upload worker, and begins
 * the session. OnStep takes snapshots and starts uploads when they are due. Events pass through
 * Enqueue, which validates them and hands them to the disk writer. ShutDown ends the session
 * before it disposes the writers.
 */
namespace Tevrane.Telemetry;

/// <summary>
/// Runs telemetry on the game's thread, from the player's consent to the end of the program: it records the session, its views and
/// its run, and starts the uploads. The game reaches it only through <see cref="Telemetry"/>.
/// </summary>
public sealed partial class TelemetryManager : GameManagerBase<TelemetryManager>
{
    public const double UploadCheckIntervalSeconds = 20;
    public const double SnapshotIntervalSeconds = 60;
    /// <summary>
    /// Once a full batch is waiting, an upload does not wait for the timer.
    /// </summary>
    public const int ImmediateUploadThreshold = TelemetryBatchBuilder.DefaultMaxBatchCount;

    private const int RequestTimeoutSeconds = 12;

    /// <summary>
    /// The game's thread stands still during a drain, so this also bounds the hitch that the player
    /// may notice.
    /// </summary>
    private static readonly TimeSpan longestDrain = TimeSpan.FromMilliseconds(200);

    private readonly TelemetryClock clock = new();
    private readonly TelemetryLog warnings = TelemetryLog.Current;
    private readonly string sessionId = TelemetryTexts.NewId();
    private readonly TelemetryDurationAccumulator sessionElapsed = new(), foregroundElapsed = new(), gameplayElapsed = new();

    /// <summary>The bottom one first.</summary>
    private readonly List<ViewState> views = [];

    private TelemetryIdentity identity = null!;
    private TelemetryEventFactory eventFactory = null!;
    private TelemetryPersistentQueue queue = null!;
    private TelemetryDiskWriter diskWriter = null!;
    private TelemetryRunStateStore runStateStore = null!;
    private TelemetryUploadWorker uploadWorker = null!;
    private TelemetryIdentityState identityState = null!;
    private TelemetryIdentityUploadGate identityUploadGate = null!;
    private CancellationTokenSource? runningBinding;
    /// <summary>
    /// The run found on disk at the start, kept until the first BeginRun takes or discards it.
    /// </summary>
    private TelemetryPersistedRunState? restoredRunState;
    private TelemetryRunState? run;
    /// <summary>
    /// Stamped on each queued event; empty while no identity has been asked for or after it was
    /// cleared.
    /// </summary>
    private string identityContextId = "";
    private string sceneArea = "";
    private bool sessionEnded;
    private bool isPaused;
    private bool isForeground = true;
    /// <summary>
    /// The last answer of MaySend, kept so that CanUpload can be asked cheaply.
    /// </summary>
    private bool maySend;
    private bool flushRequested;
    private bool uploadLoopRunning;
    private int sessionSnapshotSequence;
    private double nextUploadCheckSeconds, nextSnapshotSeconds, nextLookAtSettingsSeconds;

    /// <summary>False for one whose start-up has failed: that one ignores everything.</summary>
    public bool IsInitialized { get; private set; }

    public TelemetryHealthState HealthState { get; } = new();

    private double Now => clock.RealtimeSeconds;

    public static void EnsureCreatedIfConsented() => TryGetOrCreate();

    public static TelemetryManager? TryGetExisting() => InstanceOrNull;

    public static TelemetryManager? TryGetOrCreate()
    {
        // Without consent the caller gets null even if a manager exists; TryGetExisting would
        // still return it.
        if (!PrivacyConsentManager.HasAcceptedCurrentVersion())
            return null;
        if (InstanceOrNull == null)
        {
            TelemetryLog.Current.Guard(
                "manager-create", "Could not create TelemetryManager.",
                () => new SceneObject(nameof(TelemetryManager)).Add<TelemetryManager>());
        }
        // Still null if the creation failed. A manager whose start-up failed is returned, but with
        // IsInitialized false.
        return InstanceOrNull;
    }

    public void Track(string eventName, Dictionary<string, object?>? payload) =>
        warnings.Guard("manager-track", "Could not queue telemetry event.", () => Enqueue(eventName, payload));

    /// <returns>True when the event is on its way to the disk.</returns>
    public bool Enqueue(string eventName, Dictionary<string, object?>? payload)
    {
        // Consent is asked for with each event, so withdrawing it stops the recording at once.
        if (!IsInitialized || sessionEnded || !PrivacyConsentManager.HasAcceptedCurrentVersion())
            return false;
        HealthState.RecordGenerated();
        // The run's ids are added here, in one place, so events sent through Track get them as
        // well.
        bool isValid = eventFactory.TryCreate(
            eventName, WithRunIds(payload), sessionId, identity.DeviceId, out TelemetryEventRecord? record, out string? reason);
        // The context id is fixed now: an event queued before a new binding keeps the old id, even
        // if it is uploaded later.
        if (isValid && diskWriter.TryEnqueue(record! with { IdentityContextId = identityContextId }))
        {
            HealthState.RecordEnqueued();
            return true;
        }
        // Counts events that failed validation and events that the writer did not take. Only the
        // former go to quarantine, and only if the factory could still build a record.
        HealthState.RecordLocalRejected();
        if (!isValid && record is not null)
            diskWriter.TryQuarantine([record], $"local_validation:{reason}");
        return false;
    }

    /// <summary>Waits, in real time, until both threads have written all that they were handed.</summary>
    public bool DrainLocalWrites(TimeSpan timeout) => TelemetryWriterThread.WaitUntilDrained(timeout, diskWriter, runStateStore);

    protected override void OnCreated()
    {
        base.OnCreated();
        // A second instance stays uninitialized, so the first one remains the only one that
        // records.
        if (InstanceOrNull != this)
            return;
        Object.KeepAcrossScenes();
        // StartUp sets IsInitialized itself on the way, but the result of Guard has the last word:
        // a failure late in StartUp puts it back to false.
        if (PrivacyConsentManager.HasAcceptedCurrentVersion())
            IsInitialized = warnings.Guard("manager-initialize", "Telemetry initialization failed; gameplay will continue.", StartUp);
    }

    protected override void OnStep()
    {
        if (!IsInitialized)
            return;
        try
        {
            if (IsDue(ref nextSnapshotSeconds, SnapshotIntervalSeconds))
                EmitSnapshots();
            StartUploadIfWanted();
        }
        catch (Exception failure)
        {
            warnings.Warning("manager-update", "Telemetry update failed for this frame.", failure);
        }
    }

    protected override void OnDestroyed()
    {
        warnings.Guard("manager-destroy", "Telemetry shutdown failed.", ShutDown);
        base.OnDestroyed();
    }

    private void StartUp()
    {
        string folder = App.Current.Data.PathOf("telemetry");
        identity = TelemetryIdentity.LoadOrCreate(folder);
        runStateStore = new TelemetryRunStateStore(Path.Combine(folder, "telemetry_run_state.json"));
        // Read before the session begins, and so before a new run can be saved over it.
        restoredRunState = runStateStore.Load();
        eventFactory = new TelemetryEventFactory(clock);
        queue = new TelemetryPersistentQueue(Path.Combine(folder, "telemetry_queue.jsonl"), healthState: HealthState);
        diskWriter = new TelemetryDiskWriter(queue);
        identityState = new TelemetryIdentityState(clock);
        identityUploadGate = new TelemetryIdentityUploadGate(Now);
        // The transport gets the identity state as its source of headers, so a token bound later
        // needs no new transport.
        var transport = new TelemetryHttpTransport(identityState, RequestTimeoutSeconds);
        uploadWorker = new TelemetryUploadWorker(queue, diskWriter, transport, clock);
        nextUploadCheckSeconds = Now + UploadCheckIntervalSeconds;
        nextSnapshotSeconds = Now + SnapshotIntervalSeconds;
        // Read now so that the first look at the settings does not take the normal state for a
        // change and request a flush.
        maySend = MaySend();
        // Has to be set before BeginSession, because Enqueue would drop the session's first
        // events.
        IsInitialized = true;
        BeginSession();
    }

    private void ShutDown()
    {
        StopListening();
        runningBinding?.Cancel();
        // Needs IsInitialized and the living writers, so it comes before both are taken away.
        // After an ordinary quit the session has already ended and this does nothing.
        EndSession("manager_destroyed");
        IsInitialized = false;
        // Null when the start-up failed before the writers were made, or never ran.
        diskWriter?.Dispose();
        runStateStore?.Dispose();
    }

    /// <summary>Periods that a long hitch has swallowed are not made up for.</summary>
    private bool IsDue(ref double next, double period)
    {
        if (Now < next)
            return false;
        // Steps to the first due time after now and keeps the rhythm: with next 20, period 20 and
        // now 65, it adds 20 * (2 + 1) and gives 80, so the times 40 and 60 are skipped.
        next += period * (Math.Floor((Now - next) / period) + 1);
        return true;
    }
}
