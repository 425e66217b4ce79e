/*
 * Turns an address and a type into one shared, counted handle, looking first at what was put in,
 * then at blueprints for templates, then at the sources in their order. Load registers a new
 * handle and starts Begin, whose Take makes the thing and enters it in byResult; the last release
 * runs Freed, which takes both entries out again. LoadAll and Instantiate build their own
 * unregistered handles on top of Load. Put and TakeOut drop the registered loads of an address, so
 * later loads search anew while present holders keep their result.
 */
namespace Engine;

/// <summary>What one game has loaded, and its own changes to the catalog.</summary>
internal sealed class AssetCatalog(IReadOnlyList<AssetSource> sources)
{
    private readonly Dictionary<(string Address, Type Type), AssetHandle> handles = [];
    private readonly Dictionary<(string Address, Type Type), AssetHandle> kept = [];
    /// <summary>
    /// Compares by reference, so two separate text objects with equal characters stay two entries.
    /// </summary>
    private readonly Dictionary<object, AssetHandle> byResult = new(ReferenceEqualityComparer.Instance);
    private readonly List<Asset> putIn = [];
    private readonly HashSet<string> takenOut = [];

    public Dictionary<string, Task> Delays { get; } = [];

    public Asset? Find(string address, Type type)
    {
        if (putIn.FindLast(asset => asset.Address == address && asset.Is(type)) is { } own)
            return own;
        if (takenOut.Contains(address))
            return null;
        return type == typeof(Template) && Blueprints.Template(address) is { } build
            ? Asset.Of(address, () => new Template(address, build))
            : sources.Select(source => source.Find(address, type)).FirstOrDefault(asset => asset is not null);
    }

    public IEnumerable<Asset> All(Type type)
    {
        IEnumerable<Asset> listed = sources.SelectMany(source => source.All(type));
        if (type == typeof(Template))
            listed = Blueprints.TemplateAddresses.Select(address => Find(address, type)).OfType<Asset>().Concat(listed);
        // What was put in comes first and so wins its address. Only listed entries are checked
        // against takenOut, so a thing put in after TakeOut still shows.
        return putIn.Where(asset => asset.Is(type)).Concat(listed.Where(asset => !takenOut.Contains(asset.Address)))
            .DistinctBy(asset => asset.Address);
    }

    public AssetHandle<T> Load<T>(string address) where T : class
    {
        (string, Type) key = (address, typeof(T));
        if (handles.TryGetValue(key, out AssetHandle? known))
        {
            known.Acquire();
            return (AssetHandle<T>)known;
        }
        var handle = new AssetHandle<T>(address);
        if (Find(address, typeof(T)) is not { } asset)
        {
            Log.Error($"[Assets] There is no {typeof(T).Name} \"{address}\"");
            // This handle is not registered, so the next Load of the address searches again.
            handle.End(() => null);
            return handle;
        }
        handles[key] = handle;
        handle.Freed = () =>
        {
            Forget(key, handle);
            // The last release can come while the load still runs; WhenDone puts the unloading off
            // until there is a result.
            handle.WhenDone(_ => Unload(asset, handle.Result));
        };
        Begin(asset, handle).Forget();
        return handle;
    }

    public T? Keep<T>(string address) where T : class
    {
        // Only the first call loads and takes a count. A failed handle is kept too, so later calls
        // give null without another try until Put or TakeOut forgets the address.
        if (!kept.TryGetValue((address, typeof(T)), out AssetHandle? handle))
            kept[(address, typeof(T))] = handle = Load<T>(address);
        return ((AssetHandle<T>)handle).Wait();
    }

    public AssetHandle<IReadOnlyList<T>> LoadAll<T>(string label, Action<T>? onEach) where T : class
    {
        AssetHandle<T>[] parts = [.. All(typeof(T)).Where(asset => asset.Labels.Contains(label)).Select(asset => Load<T>(asset.Address))];
        var handle = new AssetHandle<IReadOnlyList<T>>(label)
        {
            Kind = AssetLoadKind.LoadAll,
            Hurry = () => Array.ForEach(parts, part => part.Wait()),
            Freed = () => Array.ForEach(parts, part => part.Release()),
        };
        // The extra one stands for the Arrive(null) after the loop, so the handle can't end before
        // each part is subscribed. Two parts that are done at once count 3, 2, 1, 0; with no parts
        // the count goes from 1 to 0 and the list is empty.
        int missing = parts.Length + 1;
        foreach (AssetHandle<T> part in parts)
            part.WhenDone(Arrive);
        Arrive(null);
        return handle;

        void Arrive(AssetHandle<T>? part)
        {
            if (part?.Result is { } thing)
                Guard.Run(onEach, thing);
            if (--missing == 0)
                handle.End(() => [.. parts.Select(one => one.Result).OfType<T>()]);
        }
    }

    public AssetHandle<SceneObject> Instantiate(string address, SceneObject? parent)
    {
        AssetHandle<Template> template = Load<Template>(address);
        var handle = new AssetHandle<SceneObject>(address) { Kind = AssetLoadKind.Instantiate, Hurry = () => template.Wait() };
        handle.Freed = () =>
        {
            template.Release();
            if (handle.Result != null)
                handle.Result.Destroy();
        };
        // If the handle was released before its template arrived, Freed has already run, so
        // nothing may be created that no one would destroy.
        template.WhenDone(_ => handle.End(() => handle.IsValid ? Try(address, () => template.Result?.Create(parent)) : null));
        return handle;
    }

    public AssetHandle? HandleOf(object loaded) => byResult.GetValueOrDefault(loaded);

    public int CountLoaded<T>() => byResult.Keys.Count(thing => thing is T);

    public void Put(Asset asset)
    {
        putIn.Add(asset);
        ForgetLoads(asset.Address);
    }

    public void TakeOut(string address)
    {
        putIn.RemoveAll(asset => asset.Address == address);
        takenOut.Add(address);
        ForgetLoads(address);
    }

    private async Task Begin<T>(Asset asset, AssetHandle<T> handle) where T : class
    {
        Task<object?>? work = asset.IsSlow ? Task.Run(asset.Make) : null;
        // WhenAny ends without throwing even when the work fails; the failure comes out in Take,
        // where Try logs it.
        Task? arrival = work is null ? null : App.Current.Work.Track(Task.WhenAny(work));
        // Wait comes through here, past any delay, and blocks on slow work. The End further down
        // then does nothing, since a handle ends once.
        handle.Hurry = () => handle.End(Take);
        if (Delays.TryGetValue(asset.Address, out Task? delay))
            await delay;
        if (arrival is not null)
            await arrival;
        handle.End(Take);

        T? Take()
        {
            var thing = Try(asset.Address, () => (T?)(work is null ? asset.Make() : work.GetAwaiter().GetResult()));
            // A failed load is not shared: the next Load tries again.
            if (thing is null)
                Forget((asset.Address, typeof(T)), handle);
            else
                byResult[thing] = handle;
            return thing;
        }
    }

    private void Unload(Asset asset, object? thing)
    {
        if (thing is not null && byResult.Remove(thing))
            asset.Unload?.Invoke(thing);
    }

    private void Forget((string, Type) key, AssetHandle handle)
    {
        // After Put or TakeOut a newer handle may stand under this key, and an older one that is
        // freed late must not remove it.
        if (handles.GetValueOrDefault(key) == handle)
            handles.Remove(key);
    }

    private void ForgetLoads(string address)
    {
        // The keys are copied because the loop changes both dictionaries; a key found in both is
        // removed twice without harm.
        foreach ((string, Type) key in handles.Keys.Concat(kept.Keys).Where(key => key.Address == address).ToArray())
        {
            handles.Remove(key);
            kept.Remove(key);
        }
    }

    private static T? Try<T>(string address, Func<T?> make) where T : class
    {
        try
        {
            return make();
        }
        catch (Exception failure)
        {
            Log.Error($"[Assets] \"{address}\" could not be made", failure);
            return null;
        }
    }
}
