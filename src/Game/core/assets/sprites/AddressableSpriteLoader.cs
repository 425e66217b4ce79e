/*
 * Keeps one entry for each picture address, from the start of its load until Free takes it out.
 * Requests go through Use, which joins the load that exists or starts one. OnLoadCompleted then
 * stores the picture, frees it if the load failed or was cancelled, and calls the callbacks that
 * wait. An entry whose Sprite is null is still in flight, and Release, TrimUnowned and the printed
 * counts rely on that.
 */
namespace Game;

/// <summary>
/// Pictures by address. The Get operations pin a picture for good; <see cref="AcquireAsync"/> and <see cref="Release"/> count,
/// and the last release unloads it.
/// </summary>
public sealed class AddressableSpriteLoader
{
    private const string Owner = nameof(AddressableSpriteLoader);

    private static readonly GameLocal<AddressableSpriteLoader> instance = new(() => new AddressableSpriteLoader());

    private readonly Dictionary<string, Entry> entries = [];

    private AddressableSpriteLoader() => Log.Info("AddressableSpriteLoader已初始化");

    public static AddressableSpriteLoader Instance => instance.Value;

    public bool IsCached(string address) => entries.GetValueOrDefault(address) is { Sprite: not null };

    public Sprite? GetSprite(string? address) => Pin(address, $"{Owner}.GetSprite")?.Wait();

    public async Task<Sprite?> GetSpriteAsync(string? address) => Pin(address, $"{Owner}.GetSpriteAsync") is { } load ? await load : null;

    public void GetSpriteWithCallback(string? address, Action<Sprite?> onComplete)
    {
        if (Pin(address, $"{Owner}.GetSpriteWithCallback") is { } load)
            load.WhenDone(_ => onComplete(load.Result));
        else
            onComplete(null);
    }

    /// <summary>Loads without owning: <see cref="TrimUnowned"/> takes the picture away again.</summary>
    public void Preload(string? address)
    {
        if (!string.IsNullOrEmpty(address))
            Use(address, _ => { });
    }

    public void AcquireAsync(string? address, Action<Sprite?>? onLoaded)
    {
        if (string.IsNullOrEmpty(address))
        {
            // An empty address takes no reference, and Release ignores one too, so callers need
            // not check.
            onLoaded?.Invoke(null);
            return;
        }
        Use(address, entry =>
        {
            // The reference counts from the request on, not from the end of the load, so a caller
            // may release while the load still runs. With a cached picture the callback runs
            // before AcquireAsync returns.
            entry.References++;
            if (entry.Sprite is null)
                entry.Waiting.Add(onLoaded);
            else
                onLoaded?.Invoke(entry.Sprite);
        });
    }

    /// <param name="onLoaded">The callback that came with the reference: it is not called any more if it still waits.</param>
    public void Release(string? address, Action<Sprite?>? onLoaded = null)
    {
        if (string.IsNullOrEmpty(address))
            return;
        if (entries.GetValueOrDefault(address) is not { References: > 0 } entry)
        {
            Log.Warning($"AddressableSpriteLoader: Release 与 Acquire 不匹配 - {address}");
            return;
        }
        entry.Waiting.Remove(onLoaded);
        // Two acquires make 2: the first Release leaves 1 and returns, the second leaves 0 and
        // goes on to unload, unless the picture is pinned.
        if (--entry.References > 0)
            return;
        entry.Waiting.Clear();
        if (entry.IsPinned)
            return;
        // A load in flight is marked and its entry stays, so that a new request before the end can
        // clear the mark in Use and share the same load.
        if (entry.Sprite is null)
            entry.IsCancelled = true;
        else
            Free(entry, "FreeAddress");
    }

    public void TrimUnowned()
    {
        // Free removes from the dictionary that is being enumerated. Dictionary allows a removal
        // there in current .NET, but an entry added in the loop would make it throw.
        foreach (Entry entry in entries.Values.Where(entry => entry is { Sprite: not null, IsPinned: false, References: 0 }))
            Free(entry, "TrimUnowned");
    }

    /// <summary>Unloads at once, whoever holds it.</summary>
    public void ReleaseSprite(string address)
    {
        if (entries.TryGetValue(address, out Entry? entry))
            Free(entry, "ReleaseSprite");
    }

    public void ClearAll()
    {
        foreach (Entry entry in entries.Values)
            Free(entry, entry.Sprite is null ? "ClearAll inFlight" : "ClearAll active");
        Log.Info("AddressableSpriteLoader: 已清空所有缓存");
    }

    public void PrintCachedSprites()
    {
        Entry[] cached = [.. entries.Values.Where(entry => entry.Sprite is not null)];
        int pinned = entries.Values.Count(entry => entry.IsPinned);
        Log.Info($"AddressableSpriteLoader 当前缓存 {cached.Length} 个 Sprite (pinned={pinned}, inFlight={entries.Count - cached.Length}):");
        foreach (Entry entry in cached)
            Log.Info($"  - {entry.Load.Address} (ref={entry.References}, pinned={entry.IsPinned})");
    }

    private AssetHandle<Sprite>? Pin(string? address, string owner)
    {
        if (string.IsNullOrEmpty(address))
        {
            Log.Error("AddressableSpriteLoader: address 不能为空");
            return null;
        }
        // Read before Use, since a load that ends at once would make a new picture look cached.
        bool wasCached = IsCached(address);
        Entry pinned = Use(address, entry => entry.IsPinned = true);
        ResourceLifetimeRegistry.MarkLegacyPinned(address, wasCached ? $"{owner} cached" : owner);
        return pinned.Load;
    }

    // The claim is made before a new load reports its end, which it may do at once.
    private Entry Use(string address, Action<Entry> claim)
    {
        if (entries.TryGetValue(address, out Entry? entry))
        {
            entry.IsCancelled = false;
            claim(entry);
            return entry;
        }
        // Stored before WhenDone is called, because OnLoadCompleted looks the entry up and passes
        // over one that it does not find.
        entries[address] = entry =
            new Entry(Assets.Load<Sprite>(address).Recorded($"{Owner}.StartOrGetLoad", ResourceLifetimeScope.Feature));
        claim(entry);
        entry.Load.WhenDone(_ => OnLoadCompleted(entry));
        return entry;
    }

    private void OnLoadCompleted(Entry entry)
    {
        // ReleaseSprite or ClearAll may have freed the entry in flight, and the address may
        // already have a new one, so it is this very object that must be found.
        if (entries.GetValueOrDefault(entry.Load.Address) != entry)
            return;
        entry.Sprite = entry.Load.Result;
        if (entry.Sprite is null)
        {
            Log.Error($"AddressableSpriteLoader: 加载失败 - {entry.Load.Address}");
            // The references go with the failed entry: the next request loads again, and the
            // callbacks below get null with nothing to give back.
            Free(entry, "OnLoadCompleted failed");
        }
        else if (entry.IsCancelled)
        {
            Free(entry, "OnLoadCompleted cancelled");
        }
        // Copied first, because a callback may call Release for this entry, which changes the
        // list.
        Action<Sprite?>?[] waiting = [.. entry.Waiting];
        entry.Waiting.Clear();
        foreach (Action<Sprite?>? callback in waiting)
            Guard.Run(callback, entry.Sprite);
    }

    private void Free(Entry entry, string reason)
    {
        entries.Remove(entry.Load.Address);
        entry.Load.ReleaseBy($"{Owner}.{reason}");
    }

    private sealed class Entry(AssetHandle<Sprite> load)
    {
        public readonly AssetHandle<Sprite> Load = load;
        public readonly List<Action<Sprite?>?> Waiting = [];

        /// <summary>Nothing while the load is in flight.</summary>
        public Sprite? Sprite;
        public int References;
        public bool IsPinned;

        /// <summary>Its last reference was given back in flight.</summary>
        public bool IsCancelled;
    }
}
