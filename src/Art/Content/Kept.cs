using System.Collections.Concurrent;

namespace Art;

/// <summary>Things that are made once, when they are first asked for; any thread may ask.</summary>
internal sealed class Kept<TKey, TValue>(Func<TKey, TValue> make) where TKey : notnull
{
    private readonly ConcurrentDictionary<TKey, Lazy<TValue>> known = new();

    public TValue this[TKey key] => known.GetOrAdd(key, k => new(() => make(k))).Value;
}
