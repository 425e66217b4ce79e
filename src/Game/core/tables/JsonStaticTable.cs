using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

namespace Persistence;

/// <summary>
/// A table from a JSON text: an object with "rows", or a bare list. Until a load has succeeded it is empty.
/// Its rows are shared by all games of the process: nobody may change them.
/// </summary>
public class JsonStaticTable<TKey, TRow>(IJsonProvider? provider, string logicalName, Func<TRow, TKey> keyOf) : IStaticTable<TKey, TRow>
    where TKey : notnull
{
    private const int SnippetLength = 256;

    private Dictionary<TKey, TRow> byKey = [];

    public bool IsLoaded { get; private set; }

    /// <summary>In the order of the file, unless the table has one of its own.</summary>
    public IReadOnlyList<TRow> All { get; private set; } = [];

    public virtual async Task LoadAsync()
    {
        if (IsLoaded)
            return;
        string text = await (provider ?? new AddressableJsonProvider()).LoadJsonAsync(logicalName);
        try
        {
            List<TRow> rows = ReadRows(text);
            byKey = rows.ToDictionary(keyOf);
            All = [.. Order(rows)];
            IsLoaded = true;
        }
        catch (Exception failure)
        {
            string snippet = text[..Math.Min(SnippetLength, text.Length)];
            throw new InvalidDataException(
                $"JsonStaticTable Load failed for '{logicalName}': {failure.Message}\nJSON snippet: {snippet}", failure);
        }
    }

    public TRow Get(TKey key) => byKey[key];

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TRow row) => byKey.TryGetValue(key, out row);

    public List<TRow> ListAll() => [.. All];

    protected virtual IEnumerable<TRow> Order(IEnumerable<TRow> rows) => rows;

    /// <summary>The rows that carry a text; none for an empty one.</summary>
    protected IEnumerable<TRow> With(Func<TRow, string?> column, string? text) =>
        string.IsNullOrEmpty(text) ? [] : All.Where(row => column(row) == text);

    private static List<TRow> ReadRows(string text) => text.AsSpan().Trim() switch
    {
        "" or "null" => [],
        ['{', ..] => GameJson.ReadShared<TableWrapper>(text).rows is { Count: > 0 } rows
            ? rows
            : throw new JsonException("The object has no rows."),
        _ => GameJson.ReadShared<List<TRow>>(text),
    };

    private sealed record TableWrapper(long version, List<TRow>? rows);
}
