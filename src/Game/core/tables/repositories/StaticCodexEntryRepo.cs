namespace Persistence.TableRepo;

/// <summary>The rule book. The game can do without it, so a failed load leaves it empty.</summary>
public sealed class StaticCodexEntryRepo(string logicalName, IJsonProvider? provider = null)
    : JsonStaticTable<long, StaticCodexEntryDO>(provider, logicalName, row => row.oid)
{
    /// <summary>Of the rows that have a category.</summary>
    public int Count => Categorised.Count();

    /// <summary>Ordered by the smallest order in each.</summary>
    public IReadOnlyList<string> Categories => [.. InGroups(Categorised, row => row.category!).Select(category => category.Key)];

    private IEnumerable<StaticCodexEntryDO> Categorised => All.Where(row => !string.IsNullOrEmpty(row.category));

    public override async Task LoadAsync()
    {
        try
        {
            await base.LoadAsync();
        }
        catch (Exception failure)
        {
            Log.Warning($"[StaticCodexEntryRepo] 教学图鉴静态表加载失败，将以空表继续（不影响启动）：{failure.Message}");
        }
    }

    public IEnumerable<StaticCodexEntryDO> ByCategory(string? category) =>
        With(row => row.category, category).OrderBy(row => (row.order, row.oid));

    public List<(string SubCategory, List<StaticCodexEntryDO> Rows)> GroupedBySubCategory(string? category) =>
        [.. InGroups(ByCategory(category), row => row.subCategory ?? "").Select(group => (group.Key, group.ToList()))];

    private static IEnumerable<IGrouping<string, StaticCodexEntryDO>> InGroups(
        IEnumerable<StaticCodexEntryDO> rows, Func<StaticCodexEntryDO, string> groupOf) =>
        rows.GroupBy(groupOf).OrderBy(group => group.Min(row => row.order));
}
