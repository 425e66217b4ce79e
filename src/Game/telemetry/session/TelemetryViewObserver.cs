namespace Tevrane.Telemetry;

/// <summary>Reports the dialog on its object as a view, from its opening until it is destroyed.</summary>
public sealed class TelemetryViewObserver : Component
{
    private string? panelName;

    /// <summary>Only the first call counts.</summary>
    public void Initialize(string name)
    {
        if (panelName is null)
            Telemetry.BeginView(panelName = name, InstanceId, "dialog_open");
    }

    protected override void OnDestroyed()
    {
        if (panelName is not null)
            Telemetry.EndView(panelName, InstanceId, "dialog_destroyed");
    }
}
