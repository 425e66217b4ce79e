/*
 * Keeps the open views as a stack, with the scene put in first and panels above it, and reports
 * how long each was on top. BeginView and EndView change the stack, and OnTopViewChanged then
 * resets the stopwatches and lets the run's phase follow the panels. When another scene becomes
 * active, the whole stack is reported and emptied before the new scene goes in.
 */
namespace Tevrane.Telemetry;

// How long the player looks at each scene and panel.
public sealed partial class TelemetryManager
{
    /// <summary>A view that is already open comes to the top with the time that it has.</summary>
    public void BeginView(string panelName, string instanceId, string enterReason) =>
        warnings.Guard("view-begin", "Could not begin page telemetry.", () =>
        {
            if (instanceId == "" || !TelemetryAreaMap.TryGetPanelArea(panelName, out string? area))
                return;
            // A view found again keeps its id, time and first enter reason. With scene, shop and
            // settings open, beginning the shop again gives scene, settings, shop.
            ViewState view = FindView(instanceId) ?? new ViewState(instanceId, panelName, area, enterReason.Or("open"));
            views.Remove(view);
            views.Add(view);
            OnTopViewChanged("view_changed");
        });

    public void EndView(string panelName, string instanceId, string exitReason) =>
        warnings.Guard("view-end", "Could not end page telemetry.", () =>
        {
            // An unknown or already ended instance is ignored, so ending a view twice reports it
            // once.
            if (FindView(instanceId) is not { } view)
                return;
            // Has to be found out before the removal, which makes another view the top one.
            bool wasTop = view == views[^1];
            views.Remove(view);
            EmitViewDuration(view, exitReason);
            if (wasTop)
                OnTopViewChanged("view_changed");
        });

    public void EndAllViews(string exitReason) => warnings.Guard("view-end-all", "Could not close page telemetry stack.", () =>
    {
        // From the top down, the order in which panels would be closed by hand.
        for (int index = views.Count - 1; index >= 0; index--)
            EmitViewDuration(views[index], exitReason);
        views.Clear();
        // The stack is empty now, so a phase that came from a panel ends here with the same
        // reason.
        OnTopViewChanged(exitReason);
    });

    private ViewState? FindView(string instanceId) => views.Find(view => view.RuntimeInstanceId == instanceId);

    private void OnTopViewChanged(string exitReason)
    {
        UpdateStopwatches();
        if (run is not null)
            SyncRunPhaseToCurrentView(run, exitReason);
    }

    // The engine tells of a scene before its objects start, so the panels that these open come to lie on top of it.
    private void OnSceneLoaded(Scene scene)
    {
        // Scenes loaded beside the active one do not disturb the views.
        if (scene != App.Current.Scenes.Active)
            return;
        warnings.Guard("scene-loaded", "Could not update telemetry scene state.", () =>
        {
            EndAllViews("scene_changed");
            BeginSceneView(scene, "scene_loaded");
        });
    }

    private void BeginSceneView(Scene scene, string enterReason)
    {
        sceneArea = TelemetryAreaMap.GetSceneArea(scene.Name);
        // The prefix sets the key of a scene apart from the ids of panels. The run's phase needs
        // no update, since SyncRunPhaseToCurrentView passes over scenes.
        views.Add(new ViewState($"scene:{scene.Name}", scene.Name, sceneArea, enterReason, IsScene: true));
        UpdateStopwatches();
    }

    private void EmitViewDuration(ViewState view, string exitReason) => Enqueue("view_duration", new()
    {
        ["view_instance_id"] = view.ViewInstanceId,
        ["area"] = view.Area,
        ["duration_ms"] = view.Duration.ElapsedMilliseconds(Now),
        ["enter_reason"] = view.EnterReason,
        ["exit_reason"] = exitReason.Or("close"),
    });

    private void EmitViewSnapshot(ViewState view) => Enqueue("view_snapshot", new()
    {
        ["view_instance_id"] = view.ViewInstanceId,
        ["snapshot_seq"] = ++view.SnapshotSequence,
        ["area"] = view.Area,
        ["duration_ms"] = view.Duration.ElapsedMilliseconds(Now),
        ["enter_reason"] = view.EnterReason,
    });

    /// <summary>
    /// As a record it is compared by value, which includes the Duration object. That object is
    /// compared by reference and made anew for each view, so two views are not equal even with the
    /// same names, and Remove takes the right one.
    /// </summary>
    private sealed record ViewState(string RuntimeInstanceId, string PanelName, string Area, string EnterReason, bool IsScene = false)
    {
        /// <summary>
        /// Made for each opening, while RuntimeInstanceId is the game's key and may come back when
        /// the same panel opens again.
        /// </summary>
        public string ViewInstanceId { get; } = TelemetryTexts.NewId();
        public TelemetryDurationAccumulator Duration { get; } = new();
        public int SnapshotSequence { get; set; }
    }
}
