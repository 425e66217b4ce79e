namespace Art;

/// <summary>The items that have a picture, by id.</summary>
internal static class Items
{
    private static readonly string[] withoutPictures = ["pools.json", "timed-buffs.json"];

    private static readonly Lazy<Dictionary<string, Entry>> all = new(() => Entry.In("items")
        .Where(file => !withoutPictures.Contains(file.FileName)).SelectMany(file => file.List("items")).ToDictionary(item => item.Id));

    public static IEnumerable<Entry> All => all.Value.Values;

    public static Motif MotifOf(string id) => all.Value.TryGetValue(id, out var item) ? item.Motif
        : throw new FormatException($"there is no item {id}");
}
