namespace Tevrane.Telemetry;

/// <summary>
/// Holds uploads back until it is known whose they are: during a binding, and for a while after the start in case one comes.
/// </summary>
public sealed class TelemetryIdentityUploadGate(
    double startRealtimeSeconds, double graceSeconds = TelemetryIdentityUploadGate.DefaultGraceSeconds)
{
    public const double DefaultGraceSeconds = 180;

    private readonly double graceDeadlineSeconds = startRealtimeSeconds + Math.Max(0, graceSeconds);
    private bool resolutionCompleted;

    public bool IsBindingInProgress { get; private set; }

    public bool IsWaitingForResolution(double realtimeSeconds, bool isIdentityBound) =>
        !isIdentityBound && (IsBindingInProgress || !resolutionCompleted && realtimeSeconds < graceDeadlineSeconds);

    public bool CanUpload(double realtimeSeconds, bool isIdentityBound) => !IsWaitingForResolution(realtimeSeconds, isIdentityBound);

    public void BeginBinding()
    {
        IsBindingInProgress = true;
        resolutionCompleted = false;
    }

    /// <summary>The binding is over, with a token or as a guest.</summary>
    public void CompleteBinding()
    {
        IsBindingInProgress = false;
        resolutionCompleted = true;
    }
}
