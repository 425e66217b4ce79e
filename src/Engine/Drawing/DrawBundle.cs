namespace Engine;

/// <summary>Where something stands among its neighbours: sorting layer, order, then depth.</summary>
internal readonly record struct DrawKey(int Layer, int Order, float Z) : IComparable<DrawKey>
{
    // Greater z lies further away.
    public int CompareTo(DrawKey other)
    {
        int result = Layer.CompareTo(other.Layer);
        if (result == 0)
            result = Order.CompareTo(other.Order);
        return result != 0 ? result : other.Z.CompareTo(Z);
    }
}

/// <summary>Things that sort among themselves and take part further up as one thing.</summary>
internal sealed class DrawBundle
{
    private readonly List<Entry> entries = [];

    public void Add(DrawKey key, DrawItem item) => entries.Add(new Entry(key, entries.Count, item, null));

    public void Add(DrawKey key, DrawBundle inner) => entries.Add(new Entry(key, entries.Count, default, inner));

    public void Clear() => entries.Clear();

    public void SortInto(List<DrawItem> items)
    {
        entries.Sort();
        foreach (Entry entry in entries)
        {
            if (entry.Inner is null)
                items.Add(entry.Item);
            else
                entry.Inner.SortInto(items);
        }
    }

    private readonly record struct Entry(DrawKey Key, int Index, DrawItem Item, DrawBundle? Inner) : IComparable<Entry>
    {
        public int CompareTo(Entry other)
        {
            int result = Key.CompareTo(other.Key);
            return result != 0 ? result : Index.CompareTo(other.Index);
        }
    }
}
