namespace Tevrane.Telemetry;

/// <summary>How an attempt to upload one batch ended.</summary>
public enum TelemetryUploadDisposition
{
    Completed = 0,
    Retry = 1,
    Quarantined = 2,
    NoWork = 3,
}
