using System.Text.Json;

namespace Persistence.TableRepo;

/// <summary>A table of one row, which is any JSON value.</summary>
public sealed class StaticJsonEntryRepo(string logicalName)
{
    private readonly JsonStaticTable<string, JsonElement> table = new(null, logicalName, _ => logicalName);

    public Task LoadAsync() => table.LoadAsync();

    public JsonElement? Get() => table.All.Count > 0 ? table.All[0] : null;
}
