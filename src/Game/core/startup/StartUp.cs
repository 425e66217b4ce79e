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
        if (DataMgr.StaticItem.IsLoaded)
            return;
        foreach (Loader loader in Loaders(loadAudio: () => Task.CompletedTask))
            loader.Run().Forget();
    }

    /// <summary>In the order in which they have to run.</summary>
    internal static Loader[] Loaders(Func<Task> loadAudio, bool withCatalogSprites = false) =>
    [
        new("enemy", EnemyDataLoader.Initialize),
        new("run configuration", CurrentGameDataLoader.Initialize),
        new("static data", DataMgr.InitializeAsync),
        new("catalog", () => CatalogInfoLoader.InitializeCatalogEntries(withCatalogSprites)),
        new("audio", loadAudio),
        new("weapon", () => WeaponLoader.LoadAllWeaponsToCacheAsync("WeaponCollection")),
    ];

    internal sealed record Loader(string Name, Func<Task> Load)
    {
        /// <summary>Never fails: what goes wrong is logged, and the game goes on with what it has.</summary>
        public async Task Run()
        {
            try
            {
                await Load();
            }
            catch (Exception failure)
            {
                Log.Error($"[StartUp] The {Name} preload failed", failure);
            }
            RuntimeMemoryProbe.Log($"LoadingManager.LoadResources after {Name} preload");
        }
    }
}
