using Tags;

namespace System.Service;

/// <summary>Loads templates by the id that is their address, on the spot, and keeps them.</summary>
public sealed class PrefabLoader
{
    private const string Owner = "PrefabLoader.LoadPrefabWithAddressables";

    private static readonly GameLocal<PrefabLoader> instance = new(() => new PrefabLoader());

    private readonly Dictionary<int, AssetHandle<Template>> handles = [];

    public static PrefabLoader Instance => instance.Value;

    public Template? LoadBuffPrefab(int objectId) => LoadPrefabWithAddressables(objectId);

    /// <returns>Null, and an error in the log, when there is none or it is a faulty enemy.</returns>
    public Template? LoadPrefabWithAddressables(int objectId)
    {
        if (handles.TryGetValue(objectId, out AssetHandle<Template>? kept))
        {
            if (kept is { IsValid: true, Result: { } known })
                return ValidatePrefab(known, objectId);
            handles.Remove(objectId);
            kept.ReleaseBy($"{Owner} stale handle");
        }
        AssetHandle<Template> handle = Assets.Load<Template>($"{objectId}").Recorded(Owner, ResourceLifetimeScope.Feature);
        if (handle.Wait() is not { } template)
        {
            Log.Error($"[PrefabLoader] The catalog could not load the template {objectId}.");
            handle.ReleaseBy($"{Owner} failed");
            return null;
        }
        if (ValidatePrefab(template, objectId) is null)
        {
            handle.ReleaseBy($"{Owner} validation failed");
            return null;
        }
        handles[objectId] = handle;
        return template;
    }

    /// <summary>An enemy must carry the stats of the id by which it was asked for; any other template passes.</summary>
    public static Template? ValidatePrefab(Template template, int objectId)
    {
        // A template shows its parts only when it is built. Below an inactive object none of them wakes.
        var bench = new SceneObject("[PrefabLoader]") { Active = false };
        try
        {
            if (FaultOf(template.Create(bench), objectId) is not { } fault)
                return template;
            Log.Error(fault);
            return null;
        }
        finally
        {
            bench.DestroyNow();
        }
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

    private static string? FaultOf(SceneObject sample, int objectId)
    {
        if (sample.Tag != EnemyTags.Enemy)
            return null;
        if (sample.Get<EnemyBasicData>() is not { } stats)
            return "预制件缺少 BasicData 组件";
        return stats.oid == objectId ? null : $"组件OID ({stats.oid}) 与预期 ({objectId}) 不匹配";
    }
}
