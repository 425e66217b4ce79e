using System.Diagnostics.CodeAnalysis;

namespace Tevrane.Telemetry;

/// <summary>The names under which the collector knows panels, scenes and the phases of a run.</summary>
public static class TelemetryAreaMap
{
    public const string RunArea = "dungeon_run";

    /// <summary>A panel without an area is not tracked.</summary>
    public static bool TryGetPanelArea(string? panelName, [NotNullWhen(true)] out string? area) => (area = panelName switch
    {
        "SettingsUIPanel" => "settings",
        "CollectionUIPanel" => "collection",
        "StockUIPanel" => "inventory",
        "MirrorPanel" => "run_setup",
        "SelectMarkPanel" => "mark_setup",
        "SpiritPanel" => "spirit_setup",
        "MagicScentPanel" => "scent_setup",
        "AlchemyWorkshopPanel" => "alchemy",
        "WarriorsChoicePanel" => "warriors_choice",
        "TownShopPanel" => "town_shop",
        "RunningPanelNew" => RunArea,
        "RunningChooseBuffPanel" => "buff_reward",
        "RunningShopPanel" => "dungeon_shop",
        "FinalSettlementPanel" => "run_settlement",
        "RunningMenuPanel" => "run_menu",
        "RunningChooseMarkPanel" => "mark_reward",
        "MarkListDisplayPanel" => "mark_list",
        "WorkshopChooseBallPanel" => "orb_reward",
        "RunningEventPanel" => "dungeon_event",
        _ => null,
    }) is not null;

    public static string GetSceneArea(string? sceneName) => sceneName switch
    {
        "LoadingScene" => "loading",
        "LoginScence" => "login",
        "MyRoomScene" => "my_room",
        "HallScene" => "hall",
        "TownMenu" => "town",
        "DungeonEntranceScene" => "dungeon_entrance",
        "DungeonSelectScene" => "dungeon_select",
        "GameLoadScene" => "run_loading",
        "DungeonRunningScene" or "ForestContentScene" or "BaseContentScene" or "BossScene" => RunArea,
        "StoreScene" => "store",
        "TownShopScene" => "town_shop",
        "AlchemyWorkshopScene" => "alchemy",
        "WarriorsChoiceScene" => "warriors_choice",
        "SpriteScene" or "SpriteSpaceScene" => "spirits",
        "WorkshopScene" => "workshop",
        null or "" => "scene_unknown",
        _ => "scene_" + string.Concat(sceneName.Select(sign => char.IsLetterOrDigit(sign) ? char.ToLowerInvariant(sign) : '_')),
    };

    /// <summary>The phase that a run is in while a view of this area is open over it.</summary>
    public static bool TryGetRunPhase(string? area, [NotNullWhen(true)] out string? phase) => (phase = area switch
    {
        "buff_reward" or "mark_reward" or "orb_reward" => area,
        "dungeon_shop" => "shop",
        "dungeon_event" => "event",
        _ => null,
    }) is not null;

    public static bool IsValidRunPhase([NotNullWhen(true)] string? phase) =>
        phase is "run_startup" or "map" or "combat" or "reward" or "buff_reward" or "shop" or "mark_reward" or "orb_reward" or "event";

    public static string NormalizeRunPhase(string? phase) => phase == "dungeon" ? "map" : IsValidRunPhase(phase) ? phase : "run_startup";
}
