namespace Tevrane.Telemetry;

/// <summary>How a run begins.</summary>
public sealed record TelemetryRunStartContext(bool IsRestore, string Difficulty, int ChaosLevel, int CurseLevel, string InitialPhase);
