/*
 * Keeps masters in one table by bare name, whatever their folder, and hands out shallow copies
 * whose lists and plain objects are still the master's. A folder can be read in advance; otherwise
 * GetResource falls back to LoadResource, which fetches a single address and checks its oId. No
 * handle is held here, so clearing only empties the table.
 */
namespace Game;

/// <summary>Definitions by folder and name, as shallow copies. A folder is the beginning of an address.</summary>
public sealed class ResourceLoader<T> where T : BaseSO
{
    private static readonly GameLocal<ResourceLoader<T>> instance = new(() => new ResourceLoader<T>());

    private readonly Dictionary<string, T> resourceLookupByName = [];

    public static ResourceLoader<T> Instance => instance.Value;

    public void LoadAll(string path)
    {
        // Join with an empty name ends in a slash, so "Items\Food" becomes "Items/Food/" and does
        // not match "Items/Foods/x". An empty path gives an empty prefix, which matches every
        // address.
        foreach (T master in Assets.Addresses<T>().Where(address => address.StartsWith(Join(path, ""))).Select(Assets.Get<T>).OfType<T>())
            resourceLookupByName.TryAdd(master.ObjectName, master);
    }

    public T? LoadResource(string path, string name, int expectedId)
    {
        string address = Join(path, name);
        if (!Assets.Exists<T>(address) || Assets.Get<T>(address) is not { } master)
        {
            Log.Error($"Resource '{name}' not found in path '{path}'");
            return null;
        }
        // Replaces an entry of the same name, whereas LoadAll keeps the first.
        resourceLookupByName[name] = master;
        if (master.oId == expectedId)
            return DefinitionCopier.ShallowCopy(master);
        Log.Error($"ID mismatch for resource '{name}'. Expected ID: {expectedId}, Found ID: {master.oId}");
        return null;
    }

    public T? GetResource(string path, string name, int expectedId) =>
        resourceLookupByName.TryGetValue(name, out T? master) ? DefinitionCopier.ShallowCopy(master) : LoadResource(path, name, expectedId);

    public void ClearAll() => resourceLookupByName.Clear();

    public void ClearWithCondition(Predicate<T> condition)
    {
        foreach ((string name, _) in resourceLookupByName.Where(entry => condition(entry.Value)))
            resourceLookupByName.Remove(name);
    }

    private static string Join(string path, string name) => path == "" ? name : $"{path.Replace('\\', '/').TrimEnd('/')}/{name}";
}
