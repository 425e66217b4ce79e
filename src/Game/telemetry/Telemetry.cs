namespace Tevrane.Telemetry;

/// <summary>The one way in which the game reports what happens in it. It never fails into its caller.</summary>
public static class Telemetry
{
    // TODO: nothing is recorded or sent until there is a queue for the events.
    public static void Track(string eventName, Dictionary<string, object?>? payload = null) { }

    public static void BeginRun(Func<TelemetryRunStartContext?> describe) { }

    public static void EndRun(Func<TelemetryRunEndContext> describe) { }

    public static void UpdateRunLocation(Func<TelemetryRunLocationContext> describe) { }

    public static void BeginRunPhase(string phase, string exitReasonForPrevious) { }

    public static void BeginView(string panelName, int viewInstanceId, string enterReason) { }

    public static void EndView(string panelName, int viewInstanceId, string exitReason) { }

    public static void EndAllViews(string exitReason) { }

    public static void ObserveViewObject(SceneObject view, string panelName) { }

    public static void NotifyPrivacyConsentGranted() { }

    public static void BindIdentity(string channel, string accessToken) { }

    public static void ClearIdentity() { }
}
