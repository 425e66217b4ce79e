using System.Text.Json;

namespace KelmoroScript.SceneSystem;

/// <summary>The configuration of the rooms, and where a room lies: rooms count from 1, zones from 0.</summary>
public static class RoomConfigLoader
{
    public const int RoomsPerZone = 7;

    private static readonly GameLocal<RoomConfigData?> cachedConfig = new(() => null);

    /// <summary>A failure is logged; every lookup then finds nothing, and the next call tries again.</summary>
    public static async Task Initialize()
    {
        if (cachedConfig.Value is not null)
            return;
        if (await ConfigText.LoadAsync("roomConfig") is not { } text)
        {
            Log.Error("[RoomConfigLoader] Failed to load room config from the asset catalog.");
            return;
        }
        try
        {
            cachedConfig.Value = GameJson.ReadShared<RoomConfigData>(text);
            Log.Info("[RoomConfigLoader] Room config loaded successfully.");
        }
        catch (JsonException failure)
        {
            Log.Error($"[RoomConfigLoader] Failed to parse room config JSON: {failure.Message}");
        }
    }

    public static RoomConfigData? GetConfig()
    {
        if (cachedConfig.Value is null)
            Log.Warning("[RoomConfigLoader] Config not initialized. Call Initialize() first.");
        return cachedConfig.Value;
    }

    public static RoomTypeConfig? GetTypeConfig(RoomType type) => GetConfig()?.roomTypes.Find(kind => kind.roomTypeId == type.ToString());

    public static EnemyLocationConfig? GetEnemyLocationConfig(EnemyLocation location) =>
        GetConfig()?.enemyLocations.Find(entry => location.ToString().Equals(entry.enemyLocation, StringComparison.OrdinalIgnoreCase));

    public static int GetZoneFromRoomIndex(int roomIndex) => roomIndex < 1 ? 0 : (roomIndex - 1) / RoomsPerZone;

    /// <summary>1 to 7; 0 for what is no room.</summary>
    public static int GetRoomInZone(int roomIndex) => roomIndex < 1 ? 0 : (roomIndex - 1) % RoomsPerZone + 1;

    public static float GetZoneRarityBoost(int roomIndex) =>
        Math.Max(0, GetConfig()?.zoneRarityBoosts.ElementAtOrDefault(GetZoneFromRoomIndex(roomIndex)) ?? 0);

    /// <summary>The kind that this room always has, if it has one.</summary>
    public static RoomType? GetSpecifiedRoomType(int roomIndex) =>
        ParseRoomType(GetConfig()?.specifiedRooms.GetValueOrDefault($"{roomIndex}"));

    public static bool IsRoomTypeUnlocked(RoomTypeConfig config) => true;

    /// <summary>The configured weights of the kinds in a zone, in the order in which they are drawn.</summary>
    public static Dictionary<RoomType, float> GetBaseWeights(int zone)
    {
        Dictionary<RoomType, float> weights = [];
        ZoneWeightsConfig table = GetConfig()?.zoneWeights ?? new ZoneWeightsConfig();
        foreach ((string name, List<int> byZone) in table.combat.Concat(table.nonCombat))
        {
            if (ParseRoomType(name) is { } kind && zone < byZone.Count)
                weights[kind] = Math.Max(0, byZone[zone]);
        }
        return weights;
    }

    private static RoomType? ParseRoomType(string? name) => Enum.TryParse(name, out RoomType kind) && Enum.IsDefined(kind) ? kind : null;
}
