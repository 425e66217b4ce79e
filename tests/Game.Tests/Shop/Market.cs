namespace Game.Tests.Shop;

/// <summary>A run without views whose shop is open, and that can be killed and started again.</summary>
internal sealed class Market : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private readonly Action? setUp;

    /// <param name="setUp">Runs after each start.</param>
    public Market(int crystals = 1000, Action? setUp = null)
    {
        this.setUp = setUp;
        Start(isRestored: false);
        GamePlayInfo.Current.CrystalCount = crystals;
        Game.Await(DungeonShopManager.Instance.EnsureShopReadyForCurrentRoomAsync());
    }

    public TestGame Game { get; private set; } = null!;

    public static ItemSO Item(int oid) => AddressableResourceLoader<ItemSO>.Instance.GetResource(oid)!;

    public T Await<T>(Task<T> task)
    {
        Game.Await(task);
        return task.Result;
    }

    /// <param name="isWarned">The window loses its focus first, as when it is closed; otherwise the process is killed.</param>
    public void Restart(bool isWarned = false)
    {
        if (isWarned)
            Game.App.LoseFocus();
        Game.Dispose();
        Start(isRestored: true);
    }

    public void Dispose()
    {
        using (folder)
            Game.Dispose();
    }

    private void Start(bool isRestored)
    {
        Game = new TestGame(folder.Options);
        DungeonScenes.AddRules(App.Current.Scenes.Active);
        _ = isRestored ? SampleRun.Resume() : SampleRun.Start();
        Game.Await(PlayerStatusManager.Instance.QueryPlayerStatusRoom());
        Game.Await(ForestSceneLoadScript.PreparePlayerAsync(isRestored));
        MarkDeckService.Instance.OnEnterRoom();
        Game.Await(Time.After(50));
        setUp?.Invoke();
    }
}
