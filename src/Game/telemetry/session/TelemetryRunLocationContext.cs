namespace Tevrane.Telemetry;

/// <summary>Where a run stands. Zones and the rooms in them count from 1.</summary>
public sealed record TelemetryRunLocationContext(string Zone, int ZoneIndex, int RoomIndex, int RoomInZone, string RoomType, string Area);
