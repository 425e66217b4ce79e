/*
 * Opens and closes the session, reports its state in between, and decides which stopwatches count.
 * BeginSession subscribes to the application's events; focus and pause events lead to
 * UpdateForeground, which stops the stopwatches and brings the data to disk when the game goes to
 * the background. EndSession closes the views, reports the run and queues the last event, after
 * which Enqueue refuses further ones. UpdateStopwatches has to be called after each change to the
 * foreground, the run, its phase or the views.
 */
namespace Tevrane.Telemetry;

// The session from its start to its end, and which of its stopwatches run.
public sealed partial class TelemetryManager
{
    public void EmitSnapshots()
    {
        if (!IsInitialized || sessionEnded)
            return;
        warnings.Guard("snapshot", "Could not create telemetry snapshot.", () =>
        {
            // Goes from the session to its views, bottom first, and then to the run. Covered views
            // are reported too, with their stopped time.
            EmitSessionSnapshot();
            views.ForEach(EmitViewSnapshot);
            if (run is not null)
                EmitRunSnapshot(run);
        });
    }

    private void BeginSession()
    {
        App.Current.Scenes.SceneLoaded += OnSceneLoaded;
        App.Current.Quitting += OnQuitting;
        App.Current.PauseChanged += OnPauseChanged;
        App.Current.FocusGained += OnFocusChanged;
        App.Current.FocusLost += OnFocusChanged;

        // This stopwatch is not touched by UpdateStopwatches, so session time includes time in the
        // background.
        sessionElapsed.Start(Now);
        Scene scene = App.Current.Scenes.Active;
        // Puts the scene that is already active on the stack before the first event. The
        // UpdateStopwatches call inside also gives the foreground stopwatch its first start.
        BeginSceneView(scene, "session_start");
        Dictionary<string, object?> payload = BuildDeviceProfilePayload();
        payload["entry_scene"] = scene.Name;
        payload["is_first_install"] = identity.IsFirstInstall;
        Enqueue("app_session_start", payload);
    }

    private void StopListening()
    {
        // Mirrors the subscriptions in BeginSession. A handler left here would keep this manager
        // alive and be called after its writers are disposed.
        App.Current.Scenes.SceneLoaded -= OnSceneLoaded;
        App.Current.Quitting -= OnQuitting;
        App.Current.PauseChanged -= OnPauseChanged;
        App.Current.FocusGained -= OnFocusChanged;
        App.Current.FocusLost -= OnFocusChanged;
    }

    private void OnQuitting() => EndSession("application_quit");

    private void OnFocusChanged() =>
        warnings.Guard("application-focus", "Could not update telemetry focus state.", UpdateForeground);

    private void OnPauseChanged(bool paused)
    {
        isPaused = paused;
        warnings.Guard("application-pause", "Could not update telemetry pause state.", UpdateForeground);
    }

    private void UpdateForeground()
    {
        // Focus and pause can change one after the other. Only a change of the combined value
        // counts, so losing focus and then being paused gives one set of snapshots.
        bool foreground = App.Current.HasFocus && !isPaused;
        if (!IsInitialized || foreground == isForeground)
            return;
        isForeground = foreground;
        // Done before the snapshots, so that they report stopped times.
        UpdateStopwatches();
        if (foreground)
            return;
        EmitSnapshots();
        RequestFlush();
        // Blocks the game's thread for up to longestDrain, so that the events are on disk in case
        // the program does not come back from the background.
        DrainLocalWrites(longestDrain);
    }

    /// <summary>Time counts only in the foreground, and among the views only for the top one.</summary>
    private void UpdateStopwatches()
    {
        // SetRunning may be repeated without losing time, so each stopwatch is simply set to what
        // it should be now.
        foregroundElapsed.SetRunning(isForeground, Now);
        gameplayElapsed.SetRunning(isForeground && run is not null, Now);
        run?.Duration.SetRunning(isForeground, Now);
        run?.PhaseDuration.SetRunning(isForeground && run.CurrentPhase != "", Now);
        foreach (ViewState view in views)
            view.Duration.SetRunning(isForeground && view == views[^1], Now);
    }

    private void EmitSessionSnapshot()
    {
        ViewState? top = views.LastOrDefault();
        Dictionary<string, object?> payload = new() { ["snapshot_seq"] = ++sessionSnapshotSequence };
        AddSessionTimes(payload);
        // The stack can be empty, for instance after EndAllViews; then the last scene's area, an
        // empty id and 0 ms are sent.
        payload["current_area"] = top?.Area ?? sceneArea;
        payload["current_view_instance_id"] = top?.ViewInstanceId ?? "";
        payload["current_view_elapsed_ms"] = top?.Duration.ElapsedMilliseconds(Now) ?? 0;
        AddRuntimeDeviceState(payload, isForeground);
        if (run is not null)
            AddRunTime(payload, run);
        HealthState.AddToPayload(payload, queue, diskWriter, clock.UtcNowMilliseconds);
        Enqueue("app_session_snapshot", payload);
    }

    private void EndSession(string reason)
    {
        if (!IsInitialized || sessionEnded)
            return;
        // Stays false while the body runs, because Enqueue would refuse the closing events
        // otherwise. If the body fails it remains false, and a later call tries again.
        sessionEnded = warnings.Guard("session-end", "Could not finish telemetry session.", () =>
        {
            // Before the run's exit: closing the panels takes away an overlay phase, which is then
            // reported with this same reason.
            EndAllViews(reason);
            if (run is not null)
                EmitRunExit(run, reason);
            Dictionary<string, object?> payload = [];
            AddSessionTimes(payload);
            payload["end_reason"] = reason;
            HealthState.AddToPayload(payload, queue, diskWriter, clock.UtcNowMilliseconds);
            Enqueue("app_session_end", payload);
            DrainLocalWrites(longestDrain);
        });
    }

    private void AddSessionTimes(Dictionary<string, object?> payload)
    {
        payload["session_elapsed_ms"] = sessionElapsed.ElapsedMilliseconds(Now);
        payload["foreground_ms"] = foregroundElapsed.ElapsedMilliseconds(Now);
        payload["gameplay_ms"] = gameplayElapsed.ElapsedMilliseconds(Now);
    }
}
