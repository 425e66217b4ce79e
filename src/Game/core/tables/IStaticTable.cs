using System.Diagnostics.CodeAnalysis;

namespace Persistence;

/// <summary>Rows that are read once and never changed, found by a key.</summary>
public interface IStaticTable<in TKey, TRow>
{
    bool IsLoaded { get; }

    IReadOnlyList<TRow> All { get; }

    Task LoadAsync();

    /// <exception cref="KeyNotFoundException">No row has the key.</exception>
    TRow Get(TKey key);

    bool TryGet(TKey key, [MaybeNullWhen(false)] out TRow row);
}
