/*
 * Follows one run from BeginRun to EndRun and reports its phases, snapshots and result. The run
 * has a base phase, set by the game, and an overlay phase, taken from the open panels; the overlay
 * wins while there is one. Changes to either go through ApplyEffectiveRunPhase, which closes the
 * old phase with an event before it enters the new one. The state is saved at these steps, and a
 * later start can hand it back through restoredRunState.
 */
namespace Tevrane.Telemetry;

// The run: its phases, where it stands, and the file by which it outlasts a start of the program.
public sealed partial class TelemetryManager
{
    /// <summary>Ignored while a run is in progress.</summary>
    public void BeginRun(TelemetryRunStartContext? context)
    {
        // A second BeginRun changes nothing, not even restoredRunState.
        if (context is null || run is not null)
            return;
        TelemetryPersistedRunState? persisted = context.IsRestore ? restoredRunState : null;
        // Cleared for a fresh run too: the loaded state serves the first run of this start or
        // none, and cannot turn up in a later one.
        restoredRunState = null;
        warnings.Guard("run-begin", "Could not begin run telemetry.", () =>
        {
            run = new TelemetryRunState(persisted ?? new(), context.InitialPhase);
            UpdateStopwatches();
            // Panels may already lie over a restored run, so its phase is matched to them at once.
            if (context.IsRestore)
                SyncRunPhaseToCurrentView(run, "run_restored");
            // ApplyEffectiveRunPhase saves only when the phase changes, so the run is saved here
            // in any case. For a fresh run this also replaces what an earlier run left in the
            // file.
            Persist(run);
            Enqueue("run_start", new()
            {
                ["run_id"] = run.RunId,
                ["is_restore"] = context.IsRestore,
                ["difficulty"] = context.Difficulty.Or("default"),
                ["chaos_level"] = context.ChaosLevel,
                ["curse_level"] = context.CurseLevel,
            });
        });
    }

    public void BeginRunPhase(string phase, string exitReasonForPrevious) =>
        ChangeRun("run-phase-begin", "Could not begin run phase telemetry.", current =>
        {
            if (!TelemetryAreaMap.IsValidRunPhase(phase))
                return;
            // Only the base changes. If "combat" begins while the shop panel is open, the run
            // stays in "shop" and moves to "combat" once the panel has closed.
            current.BasePhase = phase;
            ApplyEffectiveRunPhase(current, exitReasonForPrevious);
        });

    public void EndRunPhase(string exitReason) => ChangeRun("run-phase-end", "Could not end run phase telemetry.", current =>
    {
        // With both parts empty the effective phase is "", which reports the old phase and leaves
        // the run between phases, with the phase stopwatch stopped.
        current.BasePhase = "";
        current.OverlayPhase = null;
        ApplyEffectiveRunPhase(current, exitReason);
    });

    public void UpdateRunLocation(TelemetryRunLocationContext? context) =>
        ChangeRun("run-location", "Could not update run location telemetry.", current =>
        {
            // Null keeps the last known location, but the run is still saved.
            current.Location = context ?? current.Location;
            Persist(current);
        });

    public void EndRun(TelemetryRunEndContext? context) => ChangeRun("run-end", "Could not end run telemetry.", current =>
    {
        context ??= new TelemetryRunEndContext();
        string endReason = context.EndReason.Or("unknown");
        // The last phase is reported before the run's result, and with the same reason.
        EmitRunPhaseDuration(current, endReason);
        Dictionary<string, object?> payload = [];
        AddRunTime(payload, current);
        payload["result"] = context.Result.Or("unknown");
        payload["end_reason"] = endReason;
        payload["reached_zone"] = Math.Max(0, context.ReachedZone);
        current.AddLocation(payload);
        Enqueue("run_end", payload);

        // Cleared only after the events are queued, because Enqueue takes the run's ids from this
        // field. UpdateStopwatches must follow, or gameplay time would go on counting.
        run = null;
        UpdateStopwatches();
        // Without the file, the next start has no run to restore.
        runStateStore.TryDelete();
        RequestFlush();
    });

    private void ChangeRun(string warningKey, string warning, Action<TelemetryRunState> change)
    {
        if (run is { } current)
            warnings.Guard(warningKey, warning, () => change(current));
    }

    private Dictionary<string, object?>? WithRunIds(Dictionary<string, object?>? payload)
    {
        // Outside a run the payload goes on as it is, even when null.
        if (run is null)
            return payload;
        // Works on a copy, so the caller's dictionary stays unchanged. TryAdd lets ids that the
        // payload already has win over those of the current run.
        Dictionary<string, object?> extended = payload is null ? [] : new(payload);
        extended.TryAdd("run_id", run.RunId);
        if (run.PhaseInstanceId != "")
            extended.TryAdd("phase_instance_id", run.PhaseInstanceId);
        return extended;
    }

    private void SyncRunPhaseToCurrentView(TelemetryRunState current, string exitReason)
    {
        // The topmost panel that has a phase decides, even under panels that have none: with the
        // shop open and the run menu above it, the phase is "shop". Without such a panel the
        // overlay is null and the base phase shows.
        current.OverlayPhase = views
            .Select(view => !view.IsScene && TelemetryAreaMap.TryGetRunPhase(view.Area, out string? phase) ? phase : null)
            .LastOrDefault(phase => phase is not null);
        ApplyEffectiveRunPhase(current, exitReason);
    }

    private void ApplyEffectiveRunPhase(TelemetryRunState current, string exitReason)
    {
        string effective = current.OverlayPhase ?? current.BasePhase;
        if (effective == current.CurrentPhase)
            return;
        // Must come before EnterPhase, since the event reads the phase, its id and its stopwatch
        // from the run.
        EmitRunPhaseDuration(current, exitReason);
        current.EnterPhase(effective);
        // Sets the stopwatch of the new phase running, or keeps it still when the phase is empty
        // or the game is in the background.
        UpdateStopwatches();
        Persist(current);
    }

    private void EmitRunPhaseDuration(TelemetryRunState current, string exitReason)
    {
        if (current.CurrentPhase == "")
            return;
        Enqueue("run_phase_duration", new()
        {
            ["run_id"] = current.RunId,
            ["phase_instance_id"] = current.PhaseInstanceId,
            ["phase"] = current.CurrentPhase,
            ["phase_duration_ms"] = current.PhaseDuration.ElapsedMilliseconds(Now),
            ["exit_reason"] = exitReason.Or("phase_completed"),
        });
    }

    private void EmitRunSnapshot(TelemetryRunState current)
    {
        Dictionary<string, object?> payload = new()
        {
            ["run_id"] = current.RunId,
            ["snapshot_seq"] = ++current.SnapshotSequence,
            ["run_elapsed_ms"] = current.Duration.ElapsedMilliseconds(Now),
            ["current_phase"] = current.CurrentPhase,
            ["phase_instance_id"] = current.PhaseInstanceId,
            ["phase_elapsed_ms"] = current.PhaseDuration.ElapsedMilliseconds(Now),
        };
        current.AddLocation(payload);
        Enqueue("run_snapshot", payload);
        // Refreshes the saved run time about once a minute, even when neither phase nor location
        // changes.
        Persist(current);
    }

    /// <summary>The run stays in progress, so that the next start can take it up.</summary>
    private void EmitRunExit(TelemetryRunState current, string reason)
    {
        Dictionary<string, object?> payload = [];
        AddRunTime(payload, current);
        payload["exit_reason"] = reason;
        current.AddLocation(payload);
        Enqueue("run_exit", payload);
        Persist(current);
    }

    private void AddRunTime(Dictionary<string, object?> payload, TelemetryRunState current)
    {
        payload["run_id"] = current.RunId;
        payload["run_elapsed_ms"] = current.Duration.ElapsedMilliseconds(Now);
    }

    private void Persist(TelemetryRunState current) => runStateStore.TrySave(current.ToPersisted(Now));
}
