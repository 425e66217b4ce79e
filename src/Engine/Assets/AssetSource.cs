namespace Engine;

/// <summary>
/// A part of the catalog. One source serves every game of the process: it lists its entries once, when it is first asked,
/// and each game makes its own things from them.
/// </summary>
public sealed class AssetSource
{
    private readonly Lazy<Asset[]> listed;
    private readonly Lazy<ILookup<string, Asset>> byAddress;
    private readonly Func<string, Asset?>? unlisted;

    /// <typeparam name="T">What all its entries are; a search for anything else leaves the source unread.</typeparam>
    /// <param name="unlisted">Answers addresses that say what they hold and are too many to list.</param>
    public static AssetSource Of<T>(Func<IEnumerable<Asset>> list, Func<string, Asset?>? unlisted = null) => new(typeof(T), list, unlisted);

    private AssetSource(Type kind, Func<IEnumerable<Asset>> list, Func<string, Asset?>? unlisted)
    {
        this.unlisted = unlisted;
        Kind = kind;
        listed = new(() => [.. list()]);
        byAddress = new(() => listed.Value.ToLookup(asset => asset.Address));
    }

    private Type Kind { get; }

    internal Asset[] Read() => listed.Value;

    internal IEnumerable<Asset> All(Type type) => MayHold(type) ? listed.Value.Where(asset => asset.Is(type)) : [];

    internal Asset? Find(string address, Type type) =>
        MayHold(type) ? byAddress.Value[address].FirstOrDefault(asset => asset.Is(type)) ?? unlisted?.Invoke(address) : null;

    private bool MayHold(Type type) => type.IsAssignableFrom(Kind) || Kind.IsAssignableFrom(type);
}
