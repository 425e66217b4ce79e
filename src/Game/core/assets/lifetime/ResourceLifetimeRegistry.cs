/*
 * Keeps one record per reported load and counts its releases against the number it requires.
 * Loads, acquisitions and releases are matched by the handle's id, pins by address because they
 * come without a handle. All state sits in one Ledger, whose list and two indexes refer to the
 * same record objects, so a change made through one is seen through the others. Before a record is
 * added, a full ledger drops those that are fully released.
 */
namespace Game;

/// <summary>A ledger of who loaded what and who released it. It keeps and frees nothing, and no rule depends on it.</summary>
public static partial class ResourceLifetimeRegistry
{
    private const int LeastRoom = 4096;
    private const string PinApi = "AddressableSpriteLoader legacy pin";

    private static readonly GameLocal<Ledger> ledger = new(() => new Ledger());

    /// <summary>In the order in which they were made.</summary>
    public static IReadOnlyList<ResourceLifetimeRecord> Records => ledger.Value.Records;

    /// <param name="owner">Class and method, as in "AudioManager.LoadSfxAsync".</param>
    /// <returns>The id of the new record.</returns>
    public static int RegisterCatalogLoad(AssetHandle handle, string owner, ResourceLifetimeScope scope, SceneObject? context = null)
    {
        ResourceLifetimeRecord record = CreateRecord(handle.Address, handle.AssetType.Name, owner, scope, $"Assets.{handle.Kind}");
        record.HandleHash = handle.Id;
        record.Context = context == null ? "" : context.Name;
        // A list, because one handle id can be registered more than once.
        ListOf(ledger.Value.ByHandle, handle.Id).Add(record);
        return record.Id;
    }

    public static void MarkAcquired(AssetHandle handle, string owner)
    {
        // A handle that was never reported, or whose records are all settled, is passed over in
        // silence.
        if (NewestActive(handle) is not { } record)
            return;
        // A load starts at 1, so two acquisitions make it 3 and the record stays active until the
        // third release.
        record.RequiredReleaseCount++;
        AddOnce(record.AcquireOwners, owner);
    }

    public static void MarkReleased(AssetHandle handle, string owner)
    {
        if (NewestActive(handle) is not { } record)
            return;
        record.ReleaseCount++;
        record.ReleaseApi = handle.Kind == AssetLoadKind.Instantiate ? "Assets.ReleaseInstance" : "Assets.Release";
        // The details of the latest release replace the earlier ones, but an empty owner leaves
        // the last known name in place.
        if (owner != "")
            record.ReleaseOwner = owner;
        record.ReleaseScene = App.Current.Scenes.Active.Name;
        record.ReleaseFrame = Time.Frame;
        record.ReleaseTime = Time.UtcNow.ToLocalTime();
    }

    /// <summary>Notes that a picture was taken for good.</summary>
    public static void MarkLegacyPinned(string address, string owner)
    {
        if (address == "")
            return;
        List<ResourceLifetimeRecord> ofAddress = ListOf(ledger.Value.ByAddress, address);
        // TrueForAll also holds for an empty list, so an address never seen and one fully released
        // both get a record for the pin. Requiring 0 releases keeps that record active for good,
        // as IsFullyReleased demands more than 0.
        if (ofAddress.TrueForAll(record => record.IsFullyReleased))
            CreateRecord(address, "Sprite", owner, ResourceLifetimeScope.AppGlobal, PinApi).RequiredReleaseCount = 0;
        foreach (ResourceLifetimeRecord record in ofAddress)
        {
            // Settled records keep the pins they had; new ones count only where the picture is
            // still held.
            if (record.IsFullyReleased)
                continue;
            record.LegacyPinCount++;
            AddOnce(record.LegacyPinOwners, owner);
        }
    }

    /// <summary>
    /// Ids start again at 1, and releases of handles loaded before this find no record and are
    /// ignored.
    /// </summary>
    public static void Clear() => ledger.Value = new Ledger();

    private static ResourceLifetimeRecord CreateRecord(string address, string type, string owner, ResourceLifetimeScope scope, string api)
    {
        // Comes before the new record is added, so the sweep deals only with older ones.
        ledger.Value.MakeRoom();
        var record = new ResourceLifetimeRecord(++ledger.Value.LastId, OrUnknown(address), type, OrUnknown(owner), scope, api);
        ledger.Value.Records.Add(record);
        ListOf(ledger.Value.ByAddress, record.Address).Add(record);
        return record;
    }

    /// <summary>
    /// Searches from the end, so when an id has several open records the latest is settled first.
    /// </summary>
    private static ResourceLifetimeRecord? NewestActive(AssetHandle handle) =>
        ledger.Value.ByHandle.GetValueOrDefault(handle.Id)?.FindLast(record => !record.IsFullyReleased);

    /// <summary>
    /// On a miss the new list is stored in the index as well as returned, so what the caller adds
    /// to it is kept.
    /// </summary>
    private static List<ResourceLifetimeRecord> ListOf<TKey>(Dictionary<TKey, List<ResourceLifetimeRecord>> index, TKey key)
        where TKey : notnull =>
        index.TryGetValue(key, out List<ResourceLifetimeRecord>? known) ? known : index[key] = [];

    private static string OrUnknown(string text) => text == "" ? "<unknown>" : text;

    private static void AddOnce(List<string> owners, string owner)
    {
        if (owner != "" && !owners.Contains(owner))
            owners.Add(owner);
    }

    public sealed class ResourceLifetimeRecord(
        int id, string address, string resourceType, string owner, ResourceLifetimeScope scope, string loadApi)
    {
        public int Id { get; } = id;

        /// <summary>0 for the pin of a picture whose load is not in the ledger.</summary>
        public int HandleHash { get; internal set; }
        public string Address { get; } = address;
        public string ResourceType { get; } = resourceType;
        public string Owner { get; } = owner;
        public ResourceLifetimeScope Scope { get; } = scope;
        public string LoadApi { get; } = loadApi;
        /// <summary>
        /// The scene, frame and time of a load are read when the record is constructed, so it has
        /// to be made at the moment of the load.
        /// </summary>
        public string LoadScene { get; } = App.Current.Scenes.Active.Name;
        public string Context { get; internal set; } = "";
        public long LoadFrame { get; } = Time.Frame;
        public DateTime LoadTime { get; } = Time.UtcNow.ToLocalTime();
        public int RequiredReleaseCount { get; internal set; } = 1;
        public int ReleaseCount { get; internal set; }
        public string ReleaseApi { get; internal set; } = "";
        public string ReleaseOwner { get; internal set; } = "";
        public string ReleaseScene { get; internal set; } = "";
        public long ReleaseFrame { get; internal set; }
        public DateTime ReleaseTime { get; internal set; }
        public int LegacyPinCount { get; internal set; }
        public List<string> LegacyPinOwners { get; } = [];
        public List<string> AcquireOwners { get; } = [];

        /// <summary>
        /// Loaded once and released once is true, 1 of 2 is false, and a pin's 0 of 0 is false.
        /// </summary>
        public bool IsFullyReleased => RequiredReleaseCount > 0 && ReleaseCount >= RequiredReleaseCount;
    }

    private sealed class Ledger
    {
        public readonly List<ResourceLifetimeRecord> Records = [];
        public readonly Dictionary<int, List<ResourceLifetimeRecord>> ByHandle = [];
        public readonly Dictionary<string, List<ResourceLifetimeRecord>> ByAddress = [];
        public int LastId;

        private int room = LeastRoom;

        /// <summary>Each floating text of a fight makes a record, so a full ledger forgets what has been given back.</summary>
        public void MakeRoom()
        {
            if (Records.Count < room)
                return;
            // The list and both indexes must be swept together, or an index would keep forgotten
            // records in memory and still find them.
            Records.RemoveAll(record => record.IsFullyReleased);
            DropReleased(ByHandle);
            DropReleased(ByAddress);
            // Doubling what is left keeps a ledger of mostly active records from being swept at
            // every load. With 3000 left the next sweep comes at 6000, with 1000 left at 4096.
            room = Math.Max(LeastRoom, 2 * Records.Count);
        }

        private static void DropReleased<TKey>(Dictionary<TKey, List<ResourceLifetimeRecord>> index) where TKey : notnull
        {
            // Removing the current key is allowed during this enumeration; dropping empty lists
            // keeps the index from growing with every id ever seen.
            foreach ((TKey key, List<ResourceLifetimeRecord> records) in index)
            {
                records.RemoveAll(record => record.IsFullyReleased);
                if (records.Count == 0)
                    index.Remove(key);
            }
        }
    }
}
