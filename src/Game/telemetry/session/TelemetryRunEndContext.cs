namespace Tevrane.Telemetry;

/// <summary>How a run ends.</summary>
public sealed record TelemetryRunEndContext(string Result = "unknown", string EndReason = "unknown", int ReachedZone = 0);
