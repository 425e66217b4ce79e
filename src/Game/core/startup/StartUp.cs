namespace Game;

/// <summary>The loaders that have to run before anything is played.</summary>
public static class StartUp
{
    /// <summary>
    /// Loads save, tables and configuration without the loading screen, and leaves the game silent: for tests, step scenes and
    /// the bench. It ends inside the call, and a second one changes nothing.
    /// </summary>
    public static void LoadAll()
    {
        if (!DataMgr.StaticItem.IsLoaded)
            LoadAsync(() => Task.CompletedTask).Forget();
    }

    /// <summary>Runs the loaders one after the other. One that fails is logged, and the next one runs.</summary>
    internal static async Task LoadAsync(Func<Task> loadAudio, bool withCatalogSprites = false)
    {
        await Run("enemy", EnemyDataLoader.Initialize);
        await Run("game data", CurrentGameDataLoader.Initialize);
        await Run("static data", DataMgr.InitializeAsync);
        await Run("catalog", () => CatalogInfoLoader.InitializeCatalogEntries(withCatalogSprites));
        await Run("audio", loadAudio);
        await Run("weapon", () => WeaponLoader.LoadAllWeaponsToCacheAsync("WeaponCollection"));
    }

    private static async Task Run(string name, Func<Task> load)
    {
        try
        {
            await load();
        }
        catch (Exception failure)
        {
            Log.Error($"[StartUp] The {name} preload failed", failure);
        }
        RuntimeMemoryProbe.Log($"LoadingManager.LoadResources after {name} preload");
    }
}
