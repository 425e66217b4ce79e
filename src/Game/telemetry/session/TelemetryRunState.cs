/*
 * Holds the live state of one run, seeded from a persisted state and turned back into one by
 * ToPersisted, so a restored run keeps its id, numbering and elapsed times. Where the persisted
 * state lacks an id or a phase, a new id or the initial phase steps in. The phase's name, instance
 * id and duration belong together and change only through EnterPhase, while locations pass through
 * Normalize whichever way they arrive.
 */
namespace Tevrane.Telemetry;

/// <summary>The run in progress as telemetry sees it.</summary>
internal sealed class TelemetryRunState(TelemetryPersistedRunState persisted, string? initialPhase)
{
    public string RunId { get; } = persisted.RunId.Or(TelemetryTexts.NewId());
    /// <summary>
    /// A negative number from the file counts as 0, so numbering never starts below that.
    /// </summary>
    public int SnapshotSequence { get; set; } = Math.Max(0, persisted.SnapshotSequence);
    public TelemetryDurationAccumulator Duration { get; } = new(persisted.RunElapsedMilliseconds);

    /// <summary>The phase that the run flow has set; empty for none.</summary>
    public string BasePhase { get; set; } = TelemetryAreaMap.NormalizeRunPhase(persisted.BasePhase.Or(initialPhase ?? ""));

    /// <summary>The phase of a panel that lies over the run, which counts instead of the base phase.</summary>
    public string? OverlayPhase { get; set; }
    public string CurrentPhase { get; private set; } = TelemetryAreaMap.NormalizeRunPhase(persisted.CurrentPhase.Or(initialPhase ?? ""));
    public string PhaseInstanceId { get; private set; } = persisted.PhaseInstanceId.Or(TelemetryTexts.NewId());
    public TelemetryDurationAccumulator PhaseDuration { get; private set; } = new(persisted.PhaseElapsedMilliseconds);

    /// <summary>
    /// The initializer writes the backing field without running the setter, so it has to normalize
    /// the persisted values itself.
    /// </summary>
    public TelemetryRunLocationContext Location
    {
        get;
        set => field = Normalize(value);
    } = Normalize(new(
        persisted.Zone ?? "", persisted.ZoneIndex, persisted.RoomIndex, persisted.RoomInZone,
        persisted.RoomType ?? "", persisted.Area ?? ""));

    /// <summary>
    /// Replaces all three phase values at once, so time spent in the old phase can't count towards
    /// the new one. Read the old duration before calling this. An empty phase means none and gets
    /// no instance id.
    /// </summary>
    public void EnterPhase(string phase)
    {
        CurrentPhase = phase;
        PhaseInstanceId = phase == "" ? "" : TelemetryTexts.NewId();
        PhaseDuration = new TelemetryDurationAccumulator();
    }

    public void AddLocation(Dictionary<string, object?> payload)
    {
        payload["zone"] = Location.Zone;
        payload["zone_index"] = Location.ZoneIndex;
        payload["room_index"] = Location.RoomIndex;
        payload["room_in_zone"] = Location.RoomInZone;
        payload["room_type"] = Location.RoomType;
        payload["area"] = Location.Area;
    }

    /// <summary>
    /// OverlayPhase isn't carried over, so a restored run begins without an overlay. Both durations
    /// are measured at the same moment.
    /// </summary>
    public TelemetryPersistedRunState ToPersisted(double now) => new()
    {
        RunId = RunId,
        SnapshotSequence = SnapshotSequence,
        BasePhase = BasePhase,
        RunElapsedMilliseconds = Duration.ElapsedMilliseconds(now),
        CurrentPhase = CurrentPhase,
        PhaseInstanceId = PhaseInstanceId,
        PhaseElapsedMilliseconds = PhaseDuration.ElapsedMilliseconds(now),
        Zone = Location.Zone,
        ZoneIndex = Location.ZoneIndex,
        RoomIndex = Location.RoomIndex,
        RoomInZone = Location.RoomInZone,
        RoomType = Location.RoomType,
        Area = Location.Area,
    };

    /// <summary>
    /// Zones and rooms count from 1, so 0 lies outside the real range; an index of -1 becomes 0.
    /// </summary>
    private static TelemetryRunLocationContext Normalize(TelemetryRunLocationContext place) => new(
        Normalize(place.Zone, "unknown"), Math.Max(0, place.ZoneIndex), Math.Max(0, place.RoomIndex), Math.Max(0, place.RoomInZone),
        Normalize(place.RoomType, "unknown"), Normalize(place.Area, TelemetryAreaMap.RunArea));

    /// <summary>
    /// With the fallback "unknown", " Shop " becomes "shop" and a blank text becomes "unknown".
    /// </summary>
    private static string Normalize(string value, string fallback) => value.Trim().ToLowerInvariant().Or(fallback);
}
