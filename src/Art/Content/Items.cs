/*
 * Gathers the entries of the item files into one dictionary on first use, leaving out the files
 * that hold no pictured items.
 */
namespace Art;

/// <summary>The items that have a picture, by id.</summary>
internal static class Items
{
    private static readonly string[] withoutPictures = ["pools.json", "timed-buffs.json"];

    private static readonly Lazy<Dictionary<string, Entry>> all = new(Read);

    public static IEnumerable<Entry> All => all.Value.Values;

    /// <summary>
    /// Entry.Parsed turns a FormatException into a fault that names the entry and field, so this
    /// can serve as its parser.
    /// </summary>
    public static Motif MotifOf(string id) => all.Value.TryGetValue(id, out var item) ? item.Motif
        : throw new FormatException($"there is no item {id}");

    private static Dictionary<string, Entry> Read()
    {
        Dictionary<string, Entry> items = [];
        IEnumerable<Entry> files = Entry.In("items").Where(file => !withoutPictures.Contains(file.FileName));
        foreach (Entry item in files.SelectMany(file => file.List("items")))
        {
            // Ids must be unique across files, not just within one. Entries without any id share
            // "?", so a second one fails here too.
            if (!items.TryAdd(item.Id, item))
                throw item.Fault($"is taken already, by an item of {items[item.Id].FileName}");
        }
        return items;
    }
}
