/*
 * Loads the blessings and enemies a run needs and gives them back when the player returns to town.
 * Each catalog load passes through Hold, which notes its handle in blessingHandles or
 * enemyHandles; a new load of the same kind first releases what its list holds. Loaded blessings
 * are sorted into Data.BuffSODict, enemies by name into Data.EnemyPrefabDictionary. On the way
 * back the town scene is loaded first, and only then are handles, sprites and panels released,
 * since the dungeon uses them until it is gone.
 */
namespace KelmoroScript.SceneSystem;

// What a run holds of the catalog, and giving it back on the way to the town.
public sealed partial class GameInfoManager
{
    /// <summary>
    /// A panel is released on the return to town only if it is listed here.
    /// </summary>
    private static readonly IReadOnlyList<string> DungeonRunPanels =
    [
        ForestMainUIPanels.runningPanelNew,
        ForestMainUIPanels.runningChooseBuffPanel,
        ForestMainUIPanels.runningShopPanel,
        ForestMainUIPanels.finalSettlementPanel,
        ForestMainUIPanels.runningMenuPanel,
        ForestMainUIPanels.enemyInfoPanel,
        ForestMainUIPanels.runningChooseMarkPanel,
        ForestMainUIPanels.markListDisplayPanel,
        ForestMainUIPanels.workshopChooseBallPanel,
        PlayerRoomUIPanels.mirrorUIPanel,
        UniversalUIPanels.narrativeDetailPanel,
        UniversalUIPanels.repeatInfoPanel,
    ];

    /// <summary>The label under which the catalog has the faction's blessings; empty for what is no faction.</summary>
    public static string convertBuffTypeToBuffLable(BuffType faction) => faction switch
    {
        BuffType.THUNDER => "Thunder_Buff",
        BuffType.WAR => "War_Buff",
        BuffType.HUNTER => "Hunter_Buff",
        BuffType.FIRE => "Fire_Buff",
        BuffType.NOURISH => "Nourish_Buff",
        BuffType.SPACE => "Space_Buff",
        BuffType.CHAOS => "Chaos_Buff",
        _ => "",
    };

    public void LoadMyRoomScene()
    {
        // ReturnToTownAsync sets the flag before its first await, so a second call during the
        // change does nothing. The caller is not made to wait.
        if (!IsLoadingMyRoomScene)
            ReturnToTownAsync().Forget();
    }

    /// <summary>Fails when there is no enemy at all to fight.</summary>
    public Task LoadCurrentLocationEnemies() => LoadLocationEnemies(Data.CurrentLocation);

    /// <summary>Lets the run offer a blessing.</summary>
    public void TryAddBuffToPool(BuffType faction, RogueBuffBase? buff)
    {
        // The pools lie three levels deep: faction, logic type, rarity. A level that is missing is
        // logged and not created, so the blessing is not offered. One whose oId is already in its
        // pool is passed over silently.
        if (buff is null || !Data.BuffSODict.TryGetValue(faction, out var kinds))
            Log.Error($"核心字典缺少 BuffType 配置: {faction}");
        else if (!kinds.TryGetValue(buff.rogueLogicType, out var rarities))
            Log.Error($"逻辑类型字典缺少 RogueLogicType 配置: {buff.rogueLogicType}");
        else if (!rarities.TryGetValue(buff.buffRarity, out List<RogueBuffBase>? pool))
            Log.Error("稀有度字典缺少 RogueBuffRarity 配置");
        else if (!pool.Exists(known => known.oId == buff.oId))
            pool.Add(buff);
    }

    private async Task LoadRunAssets()
    {
        // The steps run one after another, and a failure in one keeps the later ones from
        // starting.
        await LoadAllBuffSO();
        await LoadCurrentLocationEnemies();
        await SystemTagManager.EnsureReadyAsync();
    }

    private async Task LoadAllBuffSO()
    {
        // Gives back the handles of an earlier load, so that the list holds only those of the
        // current one.
        ReleaseHandles();
        try
        {
            // A faction that was chosen twice is loaded once. The factions load side by side, and
            // if one fails, the error surfaces after all have finished.
            await Task.WhenAll(Save.SelectedBuffTypes.Distinct().Select(LoadFactionAsync));
        }
        catch (Exception failure)
        {
            Log.Error($"全局异常: {failure}");
            // Passed on after logging, so that LoadRunAssets stops instead of starting a run
            // without its blessings.
            throw;
        }
    }

    private async Task LoadFactionAsync(BuffType faction)
    {
        // The label is empty for DEFAULT and for any other value without a faction, and nothing
        // can be loaded for it.
        if (convertBuffTypeToBuffLable(faction) is not { Length: > 0 } label)
            throw new InvalidOperationException($"BuffType {faction} 标签转换失败");
        var load = Assets.LoadAll<RogueBuffBase>(label, buff => Log.Info($"Loaded Buff: {buff.ObjectName}"));
        // The handle is on the list before the wait begins, so a load that fails is released with
        // the others. A null result counts as a failure.
        IReadOnlyList<RogueBuffBase> blessings = await Hold(load, blessingHandles, "GameInfoManager.LoadAllBuffSO")
            ?? throw new InvalidOperationException($"资源加载失败 [{faction}]: 未知错误");
        foreach (RogueBuffBase buff in blessings)
            TryAddBuffToPool(faction, buff);
        Log.Info($"成功加载 {faction} 数量: {blessings.Count}");
    }

    private async Task LoadLocationEnemies(EnemyLocation location)
    {
        // The location is a parameter because LoadNextLocation loads the enemies of the next one
        // before it changes Data.CurrentLocation.
        const string Owner = "GameInfoManager.LoadCurrentLocationEnemies";
        ReleaseCurrentLocationEnemyHandles();
        Dictionary<string, Template> enemies = Data.EnemyPrefabDictionary;
        // The old templates belong to the handles just released, so they must not stay in reach
        // while the new ones load.
        enemies.Clear();

        // The address is the name of the location followed by the common template's key, so Lava
        // asks for "Lava" plus that key.
        var load = Assets.LoadAll<Template>(location + EnemyTemplates.Common, enemy => Log.Info($"Loaded enemy: {enemy.Name}"));
        IReadOnlyList<Template>? own = await Hold(load, enemyHandles, Owner);
        // Only logged, because the common template below can still provide an enemy. Of two
        // enemies with the same name, the first is kept.
        if (own is null)
            Log.Error($"加载失败: {load.Address}");
        foreach (Template enemy in own ?? [])
            enemies.TryAdd(enemy.Name, enemy);
        Log.Info($"Total loaded: {enemies.Count}");

        if (await Hold(Assets.Load<Template>(EnemyTemplates.Common), enemyHandles, Owner + " common") is { } common)
            enemies.TryAdd(EnemyTemplates.Common, common);
        else
            Log.Error($"加载失败: {EnemyTemplates.Common}");
        // Reached with nothing only if both the location's own enemies and the common template are
        // missing; either is enough to go on.
        if (enemies.Count == 0)
            throw new InvalidOperationException($"{location} has no enemy to fight.");
    }

    private static AssetHandle<T> Hold<T>(AssetHandle<T> load, List<AssetHandle> held, string owner) where T : class
    {
        // Returns the handle at once, while it may still be loading; the caller awaits it.
        ResourceLifetimeRegistry.RegisterCatalogLoad(load, owner, ResourceLifetimeScope.Scene);
        held.Add(load);
        return load;
    }

    private void ReleaseHandles() => Release(blessingHandles, "GameInfoManager.ReleaseHandles");

    private void ReleaseCurrentLocationEnemyHandles() => Release(enemyHandles, "GameInfoManager.ReleaseCurrentLocationEnemyHandles");

    private static void Release(List<AssetHandle> held, string owner)
    {
        held.ForEach(handle => handle.ReleaseBy(owner));
        // Emptied so that a repeated call finds nothing to release a second time.
        held.Clear();
    }

    private async Task ReturnToTownAsync()
    {
        IsLoadingMyRoomScene = true;
        try
        {
            RuntimeMemoryProbe.Log("GameInfoManager.LoadMyRoomScene before load MyRoomScene");
            // If this throws, none of the releases below run, and the finally block still resets
            // the flag so that the return can be tried again.
            await LoadScene(SceneName.MyRoomScene);
            RuntimeMemoryProbe.Log("GameInfoManager.LoadMyRoomScene after load MyRoomScene");
            // What stood in the dungeon is destroyed by then, and has handed in what it held.
            await Time.NextFrame();
            await Time.NextFrame();
            DeferredAddressablesRelease.Flush("GameInfoManager.LoadMyRoomScene after scene load");
            ReleaseDungeonRunResourcesAfterSceneChange();
            ReleaseDungeonRunPanelHandlesAfterSceneChange();
            // A second flush, for what the releases of run resources and panels have put off since
            // the first.
            DeferredAddressablesRelease.Flush("GameInfoManager.LoadMyRoomScene after panel release");
            RuntimeMemoryProbe.Log("GameInfoManager.LoadMyRoomScene after release dungeon resources");
        }
        finally
        {
            IsLoadingMyRoomScene = false;
        }
    }

    private void ReleaseDungeonRunResourcesAfterSceneChange()
    {
        ReleaseHandles();
        ReleaseCurrentLocationEnemyHandles();
        // The templates in it came from the enemy handles just released. Without a current game
        // there is no dictionary to clear.
        GamePlayInfo?.CurrentGameData?.EnemyPrefabDictionary.Clear();
        CatalogInfoLoader.ReleaseLoadedSpriteHandles();
        Sprites.ReleasePassing();
    }

    private static void ReleaseDungeonRunPanelHandlesAfterSceneChange()
    {
        foreach (string panel in DungeonRunPanels)
        {
            GlobalUIManager.Instance.ReleasePanelWrapper(panel);
            GlobalUIManager.Instance.ReleasePanelPrefab(panel);
        }
    }

    /// <summary>
    /// If no load is handed back, the result is a completed task, and the caller goes on without
    /// waiting.
    /// </summary>
    private static Task LoadScene(SceneName scene, bool onTop = false) =>
        App.Current.Scenes.Load(scene.ToString(), onTop)?.Completion ?? Task.CompletedTask;
}
