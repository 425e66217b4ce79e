namespace Tevrane.Telemetry;

/// <summary>How a run ends. Zones count from 1.</summary>
public sealed record TelemetryRunEndContext(string Result, string EndReason, int ReachedZone);
