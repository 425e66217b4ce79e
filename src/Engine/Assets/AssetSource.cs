namespace Engine;

/// <summary>
/// A part of the catalog. One source serves every game of the process: it lists its entries when it is first asked,
/// and each game makes its own things from them.
/// </summary>
public sealed class AssetSource
{
    private readonly Func<IEnumerable<Asset>> list;
    private readonly Func<string, Asset?>? unlisted;
    private readonly Func<long>? revision;
    private volatile Lazy<Listing> listing;

    /// <typeparam name="T">What all its entries are; a search for anything else leaves the source unread.</typeparam>
    /// <param name="unlisted">Answers addresses that say what they hold and are too many to list.</param>
    /// <param name="revision">Changes whenever the list would; none for a list that is fixed.</param>
    public static AssetSource Of<T>(Func<IEnumerable<Asset>> list, Func<string, Asset?>? unlisted = null, Func<long>? revision = null) =>
        new(typeof(T), list, unlisted, revision);

    private AssetSource(Type kind, Func<IEnumerable<Asset>> list, Func<string, Asset?>? unlisted, Func<long>? revision)
    {
        this.list = list;
        this.unlisted = unlisted;
        this.revision = revision;
        Kind = kind;
        listing = new(List);
    }

    internal bool IsOutdated => listing.IsValueCreated && listing.Value.Revision != revision?.Invoke();

    private Type Kind { get; }

    internal Asset[] Read() => listing.Value.Entries;

    internal Asset[] ReadAnew()
    {
        listing = new(List());
        return Read();
    }

    internal IEnumerable<Asset> All(Type type) => MayHold(type) ? Read().Where(asset => asset.Is(type)) : [];

    internal Asset? Find(string address, Type type) =>
        MayHold(type) ? listing.Value.ByAddress[address].FirstOrDefault(asset => asset.Is(type)) ?? unlisted?.Invoke(address) : null;

    private bool MayHold(Type type) => type.IsAssignableFrom(Kind) || Kind.IsAssignableFrom(type);

    private Listing List() => new(revision?.Invoke(), [.. list()]);

    private sealed record Listing(long? Revision, Asset[] Entries)
    {
        public ILookup<string, Asset> ByAddress { get; } = Entries.ToLookup(asset => asset.Address);
    }
}
