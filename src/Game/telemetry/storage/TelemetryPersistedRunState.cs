namespace Tevrane.Telemetry;

/// <summary>What lets a restored run go on under its old id and times. The properties are the file's keys, in this order.</summary>
public sealed record TelemetryPersistedRunState
{
    public string? RunId { get; init; }
    public int SnapshotSequence { get; init; }
    public string? BasePhase { get; init; }
    public long RunElapsedMilliseconds { get; init; }
    public string? CurrentPhase { get; init; }
    public string? PhaseInstanceId { get; init; }
    public long PhaseElapsedMilliseconds { get; init; }
    public string? Zone { get; init; }
    public int ZoneIndex { get; init; }
    public int RoomIndex { get; init; }
    public int RoomInZone { get; init; }
    public string? RoomType { get; init; }
    public string? Area { get; init; }
}
