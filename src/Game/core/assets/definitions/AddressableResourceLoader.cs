/*
 * Serves definitions of one type from masters that it loads once and keeps, indexed by oId, by
 * address and by label. A request by number tries the oId index first and then uses the number as
 * an address, which is loaded on demand; either way the caller gets a deep copy. Loading a label
 * fills the oId index as its masters arrive, so later requests by number need no load of their
 * own. The handles keep a use for the loader itself until one of the clearing methods gives them
 * back.
 */
namespace Game;

/// <summary>The one way to a definition. It keeps the masters and hands out copies, which belong to the caller.</summary>
public sealed class AddressableResourceLoader<T> where T : BaseSO
{
    private static readonly string owner = $"AddressableResourceLoader<{typeof(T).Name}>";
    private static readonly GameLocal<AddressableResourceLoader<T>> instance = new(() => new AddressableResourceLoader<T>());

    private readonly Dictionary<int, T> byOid = [];
    private readonly Dictionary<string, AssetHandle<T>> byAddress = [];
    private readonly Dictionary<string, AssetHandle<IReadOnlyList<T>>> byLabel = [];

    private AddressableResourceLoader() => Log.Info("AddressableResourceLoader已初始化");

    public static AddressableResourceLoader<T> Instance => instance.Value;

    /// <summary>The caller releases the handle; the definitions stay with the loader all the same. Nothing for an empty label.</summary>
    public AssetHandle<IReadOnlyList<T>>? LoadAllAsync(string label)
    {
        if (string.IsNullOrEmpty(label))
        {
            Log.Error("无效标签!");
            return null;
        }
        // A known label reuses its handle. For a new one each master enters byOid as it arrives,
        // and the first with a given oId stays.
        if (byLabel.TryGetValue(label, out AssetHandle<IReadOnlyList<T>>? handle))
            Log.Warning($"标签 {label} 已在加载中");
        else
            byLabel[label] = handle = Assets.LoadAll<T>(label, master => byOid.TryAdd(master.oId, master))
                .Recorded($"{owner}.LoadAllAsync", ResourceLifetimeScope.AppGlobal);
        // Each call adds a use for its caller on top of the loader's own, and the ledger has to
        // hear of it. After two calls the record requires 3 releases: one for the load and two for
        // the callers.
        handle.Acquire();
        ResourceLifetimeRegistry.MarkAcquired(handle, $"{owner}.LoadAllAsync Acquire");
        return handle;
    }

    public T? GetResource(int oid) => byOid.TryGetValue(oid, out T? master) ? DefinitionCopier.Copy(master) : GetResource($"{oid}");

    public T? GetResource(string name)
    {
        if (GetOrLoadSingleResource(name) is { } master)
            return DefinitionCopier.Copy(master);
        Log.Error($"资源未加载: {name}");
        return null;
    }

    public T? GetResourceWithValidation(int oid, int expectedId)
    {
        T? copy = GetResource(oid);
        // A missing definition makes copy?.oId null, which equals no number, so it ends in the
        // error below too.
        if (copy?.oId == expectedId)
            return copy;
        Log.Error($"ID校验失败: {oid} (预期:{expectedId} 实际:{copy?.oId})");
        return null;
    }

    public CatalogEntryInfo GetCatalogEntry(int oid) => GetResource(oid) switch
    {
        ItemSO item => new CatalogEntryInfo(item),
        RogueBuffBase blessing => new CatalogEntryInfo(blessing),
        _ => new CatalogEntryInfo(),
    };

    public void ClearAll()
    {
        foreach (AssetHandle handle in byLabel.Values)
            handle.ReleaseBy($"{owner}.ClearAll label");
        foreach (AssetHandle handle in byAddress.Values)
            handle.ReleaseBy($"{owner}.ClearAll single");
        byLabel.Clear();
        byAddress.Clear();
        byOid.Clear();
    }

    public void ClearWithCondition(Predicate<T> condition)
    {
        // Dictionary allows Remove while it is being enumerated, so no list of keys is needed
        // first. Handles held by label are not touched.
        foreach ((int oid, _) in byOid.Where(entry => condition(entry.Value)))
            byOid.Remove(oid);
        // Result can't be null here, since only handles whose Wait gave a master are stored.
        foreach ((string address, AssetHandle<T> handle) in byAddress.Where(entry => condition(entry.Value.Result!)))
        {
            handle.ReleaseBy($"{owner}.ClearWithCondition");
            byAddress.Remove(address);
        }
    }

    public void PrintLoadedResources()
    {
        Log.Info($"已加载 {typeof(T).Name} 资源列表:");
        foreach (int oid in byOid.Keys)
            Log.Info($"- {oid}");
    }

    private T? GetOrLoadSingleResource(string address)
    {
        if (byAddress.TryGetValue(address, out AssetHandle<T>? known))
            return known.Result;
        // Asking first lets an unknown address end without a load or a record in the ledger.
        if (!Assets.Exists<T>(address))
            return null;
        AssetHandle<T> handle = Assets.Load<T>(address).Recorded($"{owner}.GetResource", ResourceLifetimeScope.AppGlobal);
        if (handle.Wait() is not { } master)
        {
            // A failed handle is given back and not stored, so the next request tries again.
            handle.ReleaseBy($"{owner}.GetResource failed");
            return null;
        }
        byAddress[address] = handle;
        // An oId of 0 counts as none; indexing it would let unrelated definitions answer for each
        // other.
        if (master.oId != 0)
            byOid.TryAdd(master.oId, master);
        return master;
    }
}
