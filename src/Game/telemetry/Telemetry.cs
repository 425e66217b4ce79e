namespace Tevrane.Telemetry;

/// <summary>
/// The one way in which the game reports what happens in it. It never fails into its caller, and does nothing before the player
/// has consented. What begins something creates the manager; what ends or updates something needs one to exist.
/// </summary>
public static class Telemetry
{
    public static void BootstrapAfterSceneLoad() => SafeCall("bootstrap", TelemetryManager.EnsureCreatedIfConsented);

    public static void NotifyPrivacyConsentGranted() => SafeCall("privacy-granted", TelemetryManager.EnsureCreatedIfConsented);

    /// <param name="payload">Numbers, texts and truth values only.</param>
    public static void Track(string eventName, Dictionary<string, object?>? payload = null) =>
        Begin("track", manager => manager.Track(eventName, payload));

    /// <summary>For a payload whose making may fail: that costs the event, and never what the caller was doing.</summary>
    public static void TrackDescribed(string eventName, Func<Dictionary<string, object?>> describe)
    {
        try
        {
            Track(eventName, describe());
        }
        catch (Exception failure)
        {
            ReportFailure($"{eventName.Replace('_', '-')}-payload", failure);
        }
    }

    public static void BeginView(string panelName, int viewInstanceId, string enterReason) =>
        Begin("begin-view", manager => manager.BeginView(panelName, $"{viewInstanceId}", enterReason));

    public static void EndView(string panelName, int viewInstanceId, string exitReason) =>
        Update("end-view", manager => manager.EndView(panelName, $"{viewInstanceId}", exitReason));

    public static void EndAllViews(string exitReason) => Update("end-all-views", manager => manager.EndAllViews(exitReason));

    /// <summary>Counts a dialog as a view until its object is destroyed.</summary>
    public static void ObserveViewObject(SceneObject view, string panelName)
    {
        if (view != null && TelemetryAreaMap.TryGetPanelArea(panelName, out _))
            Begin("observe-view-object", _ => view.GetOrAdd<TelemetryViewObserver>().Initialize(panelName));
    }

    public static void BeginRun(bool isRestore, string difficulty, int chaosLevel, int curseLevel, string initialPhase) => Begin(
        "begin-run", manager => manager.BeginRun(new(isRestore, difficulty, chaosLevel, curseLevel, initialPhase)));

    public static void BeginRun(Func<TelemetryRunStartContext?> describe) =>
        Begin("begin-run-context", manager => manager.BeginRun(describe()));

    public static void BeginRunPhase(string phase, string exitReasonForPrevious) =>
        Update("begin-run-phase", manager => manager.BeginRunPhase(phase, exitReasonForPrevious));

    public static void EndRunPhase(string exitReason) => Update("end-run-phase", manager => manager.EndRunPhase(exitReason));

    public static void UpdateRunLocation(Func<TelemetryRunLocationContext?> describe) =>
        Update("update-run-location", manager => manager.UpdateRunLocation(describe()));

    public static void EndRun(string result, string endReason, int reachedZone) =>
        Update("end-run", manager => manager.EndRun(new(result, endReason, reachedZone)));

    public static void EndRun(Func<TelemetryRunEndContext?> describe) => Update("end-run-context", manager => manager.EndRun(describe()));

    /// <summary>Nothing happens for an account without a token, such as the local one.</summary>
    public static void BindIdentity(string clientId, AccessToken? accessToken)
    {
        if (accessToken is not null)
            Begin("bind-identity", manager => manager.BindIdentity(clientId, accessToken));
    }

    public static void ClearIdentity() => Update("clear-identity", manager => manager.ClearIdentity());

    public static void RequestFlush() => Update("request-flush", manager => manager.RequestFlush());

    /// <summary>For a caller that failed while it put its payload together.</summary>
    public static void ReportFailure(string operation, Exception failure) =>
        TelemetryLog.Current.Warning($"integration-{operation}", $"Telemetry integration {operation} failed.", failure);

    private static void Begin(string operation, Action<TelemetryManager> work) =>
        SafeCall(operation, () => With(TelemetryManager.TryGetOrCreate(), work));

    private static void Update(string operation, Action<TelemetryManager> work) =>
        SafeCall(operation, () => With(TelemetryManager.TryGetExisting(), work));

    private static void With(TelemetryManager? manager, Action<TelemetryManager> work)
    {
        if (manager != null && manager.IsInitialized)
            work(manager);
    }

    private static void SafeCall(string operation, Action work) =>
        TelemetryLog.Current.Guard($"facade-{operation}", $"Telemetry {operation} failed without affecting gameplay.", work);
}
