/*
 * Translates panel names, scene names and run phases into the fixed strings that telemetry events
 * carry, and keeps no state. TelemetryManager asks TryGetPanelArea when a panel opens and
 * GetSceneArea when a scene becomes a view, and stores the answer with that view. TryGetRunPhase
 * later turns the area of an open panel into a phase that covers the run's own one.
 * IsValidRunPhase checks the phases that callers hand in.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tevrane.Telemetry;

/// <summary>The names under which the collector knows panels, scenes and the phases of a run.</summary>
public static class TelemetryAreaMap
{
    /// <summary>
    /// Shared by the main panel of a run and by its scenes. TryGetRunPhase has no arm for it, so
    /// such a view leaves the run in its base phase.
    /// </summary>
    public const string RunArea = "dungeon_run";

    /// <summary>A panel without an area is not tracked.</summary>
    public static bool TryGetPanelArea(string? panelName, [NotNullWhen(true)] out string? area) => (area = panelName switch
    {
        PlayerRoomUIPanels.settingsUIPanel => "settings",
        PlayerRoomUIPanels.collectionUIPanel => "collection",
        PlayerRoomUIPanels.stockUIPanel => "inventory",
        PlayerRoomUIPanels.mirrorUIPanel => "run_setup",
        HallUIPanels.SelectMarkPanel => "mark_setup",
        HallUIPanels.SpiritPanel => "spirit_setup",
        HallUIPanels.MagicScentPanel => "scent_setup",
        TownUIPanels.alchemyWorkshopPanel => "alchemy",
        TownUIPanels.warriorsChoicePanel => "warriors_choice",
        TownUIPanels.shopPanel => "town_shop",
        ForestMainUIPanels.runningPanelNew => RunArea,
        ForestMainUIPanels.runningChooseBuffPanel => "buff_reward",
        ForestMainUIPanels.runningShopPanel => "dungeon_shop",
        ForestMainUIPanels.finalSettlementPanel => "run_settlement",
        ForestMainUIPanels.runningMenuPanel => "run_menu",
        ForestMainUIPanels.runningChooseMarkPanel => "mark_reward",
        ForestMainUIPanels.markListDisplayPanel => "mark_list",
        ForestMainUIPanels.workshopChooseBallPanel => "orb_reward",
        ForestMainUIPanels.runningEventPanel => "dungeon_event",
        _ => null,
    }) is not null;

    /// <summary>
    /// An unlisted name still gets an area: letters and digits are lowered and other characters
    /// become underscores, so "Ice Cave-2" gives "scene_ice_cave_2".
    /// </summary>
    public static string GetSceneArea(string? sceneName) => sceneName switch
    {
        nameof(SceneName.LoadingScene) => "loading",
        nameof(SceneName.LoginScence) => "login",
        nameof(SceneName.MyRoomScene) => "my_room",
        nameof(SceneName.HallScene) => "hall",
        nameof(SceneName.TownMenu) => "town",
        nameof(SceneName.DungeonEntranceScene) => "dungeon_entrance",
        nameof(SceneName.DungeonSelectScene) => "dungeon_select",
        nameof(SceneName.GameLoadScene) => "run_loading",
        nameof(SceneName.DungeonRunningScene) or nameof(SceneName.ForestContentScene) => RunArea,
        nameof(SceneName.BaseContentScene) or nameof(SceneName.BossScene) => RunArea,
        nameof(SceneName.StoreScene) => "store",
        nameof(SceneName.TownShopScene) => "town_shop",
        nameof(SceneName.AlchemyWorkshopScene) => "alchemy",
        nameof(SceneName.WarriorsChoiceScene) => "warriors_choice",
        nameof(SceneName.SpriteScene) or nameof(SceneName.SpriteSpaceScene) => "spirits",
        nameof(SceneName.WorkshopScene) => "workshop",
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

    /// <summary>
    /// Takes the five phases that TryGetRunPhase can return and four that no panel gives:
    /// "run_startup", "map", "combat" and "reward". The empty phase is not valid, so BeginRunPhase
    /// cannot be used to leave a phase; EndRunPhase does that.
    /// </summary>
    public static bool IsValidRunPhase([NotNullWhen(true)] string? phase) =>
        phase is "run_startup" or "map" or "combat" or "reward" or "buff_reward" or "shop" or "mark_reward" or "orb_reward" or "event";

    /// <summary>
    /// The result is a valid phase for any input: "dungeon" becomes "map", "combat" stays as it is,
    /// and null, empty or unknown text becomes "run_startup".
    /// </summary>
    public static string NormalizeRunPhase(string? phase) => phase == "dungeon" ? "map" : IsValidRunPhase(phase) ? phase : "run_startup";
}
