namespace System.Service;

/// <summary>Loads templates by the id that is their address, on the spot, and keeps them.</summary>
public sealed class PrefabLoader
{
    private static readonly GameLocal<PrefabLoader> instance = new(() => new PrefabLoader());

    private readonly Dictionary<int, AssetHandle<Template>> handles = [];

    public static PrefabLoader Instance => instance.Value;

    /// <returns>Null, and an error in the log, when there is none.</returns>
    public Template? LoadPrefab(int objectId)
    {
        if (handles.Remove(objectId, out AssetHandle<Template>? handle) && handle is not { IsValid: true, Succeeded: true })
        {
            handle.ReleaseBy("PrefabLoader.LoadPrefab stale handle");
            handle = null;
        }
        handle ??= Assets.Load<Template>($"{objectId}").Recorded("PrefabLoader.LoadPrefab", ResourceLifetimeScope.Feature);
        if (handle.Wait() is { } template)
        {
            handles[objectId] = handle;
            return template;
        }
        Log.Error($"[PrefabLoader] The catalog could not load the template {objectId}.");
        handle.ReleaseBy("PrefabLoader.LoadPrefab failed");
        return null;
    }

    /// <summary>By its address. It is neither kept here nor ever released.</summary>
    public Template? LoadRunningGameItemPrefab(string itemName) =>
        Assets.Load<Template>(itemName).Recorded("PrefabLoader.LoadRunningGameItemPrefab", ResourceLifetimeScope.Feature).Wait();

    public void ReleaseAll()
    {
        foreach (AssetHandle handle in handles.Values.Where(handle => handle.IsValid))
            handle.ReleaseBy("PrefabLoader.ReleaseAll");
        handles.Clear();
    }
}
