namespace KelmoroScript.Model;

/// <summary>The rooms of a run as the content tells them.</summary>
public sealed class RoomConfigData
{
    public List<EnemyLocationConfig> enemyLocations { get; set; } = [];
    public List<RoomTypeConfig> roomTypes { get; set; } = [];
    public ZoneWeightsConfig? zoneWeights { get; set; }
    public List<float> zoneRarityBoosts { get; set; } = [];

    /// <summary>Rooms whose kind never changes: room index → kind.</summary>
    public Dictionary<string, string> specifiedRooms { get; set; } = [];
    public List<int> legendaryRoomPositions { get; set; } = [];
}

/// <summary>How often each kind of room is offered: kind → weight in zone 0, 1, …; drawn in the order of the keys.</summary>
public sealed class ZoneWeightsConfig
{
    public Dictionary<string, List<int>> nonCombat { get; set; } = [];
    public Dictionary<string, List<int>> combat { get; set; } = [];
}

public sealed class EnemyLocationConfig
{
    public string enemyLocation { get; set; } = "";
    public string locationName { get; set; } = "";
    public string locationDescription { get; set; } = "";
}
