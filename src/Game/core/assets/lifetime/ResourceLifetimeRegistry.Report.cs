/*
 * Turns the ledger into a Markdown text of what is still held, by whom, and what was given back
 * lately. ExportMarkdown sorts the records once and passes the sorted arrays to one method per
 * section. Sections build their lines with Row and frame them with Table, so escaping and layout
 * are settled in those two places. Nothing here changes a record.
 */
namespace Game;

public static partial class ResourceLifetimeRegistry
{
    private const int NamesInCell = 6;
    private const int RecentlyReleasedRows = 80;

    public static string ExportMarkdown()
    {
        // False sorts before true, so active records come first. Ordinal comparison keeps the
        // order the same under every culture, and the filters below preserve it.
        ResourceLifetimeRecord[] all =
        [
            .. Records.OrderBy(record => record.IsFullyReleased).ThenBy(record => record.Scope)
                .ThenBy(record => record.Owner, StringComparer.Ordinal).ThenBy(record => record.Address, StringComparer.Ordinal),
        ];
        ResourceLifetimeRecord[] active = [.. all.Where(record => !record.IsFullyReleased)];
        ResourceLifetimeRecord[] pinned = [.. all.Where(record => record.LegacyPinCount > 0)];
        string[] lines =
        [
            "# Resource Lifetime Registry Report", "",
            $"Generated: {Time.UtcNow.ToLocalTime():yyyy-MM-dd HH:mm:ss}",
            $"Scene: {App.Current.Scenes.Active.Name}", $"Frame: {Time.Frame}", "",
            "This is a ledger of ownership at run time: it holds the loads of the loaders that report to it, not every use of the catalog.",
            "",
            "## Summary", "",
            $"Total records: {all.Length}", $"Active records: {active.Length}", $"Released records: {all.Length - active.Length}",
            $"Legacy pinned addresses: {pinned.Length}", "",
            .. ByScope(active), .. ByOwner(active), .. Active(active), .. Pinned(pinned), .. RecentlyReleased(all),
        ];
        return string.Join(Environment.NewLine, lines);
    }

    /// <summary>
    /// The missing releases are what is required less what was done: records at 1/3 and 0/1 add up
    /// to 3. A record made by a pin alone adds 0.
    /// </summary>
    private static string[] ByScope(ResourceLifetimeRecord[] active) => Table(
        "Active Summary By Scope", "| Scope | Count | Missing Release Calls | Legacy Pins |", "| --- | ---: | ---: | ---: |",
        active.GroupBy(record => record.Scope).OrderBy(scope => scope.Key.ToString(), StringComparer.Ordinal).Select(scope => Row(
            scope.Key, scope.Count(),
            scope.Sum(record => record.RequiredReleaseCount - record.ReleaseCount), scope.Sum(record => record.LegacyPinCount))));

    /// <summary>
    /// Owners with the most active records lead, and equal counts go by name.
    /// </summary>
    private static string[] ByOwner(ResourceLifetimeRecord[] active) => Table(
        "Active Summary By Owner", "| Owner | Count | Scope(s) | Top Addresses |", "| --- | ---: | --- | --- |",
        active.GroupBy(record => record.Owner).OrderByDescending(owner => owner.Count()).ThenBy(owner => owner.Key, StringComparer.Ordinal)
            .Select(owner => Row(
                owner.Key, owner.Count(),
                string.Join(", ", owner.Select(record => record.Scope).Distinct()), Some(owner.Select(record => record.Address)))));

    private static string[] Active(ResourceLifetimeRecord[] active) => Table(
        "Active Records", "| Id | Scope | Type | Address | Owner | Load API | Scene | Frame | Releases | Legacy Pins |",
        "| ---: | --- | --- | --- | --- | --- | --- | ---: | ---: | ---: |",
        active.Select(record => Row(
            record.Id, record.Scope, record.ResourceType, record.Address, record.Owner, record.LoadApi, record.LoadScene, record.LoadFrame,
            $"{record.ReleaseCount}/{record.RequiredReleaseCount}", record.LegacyPinCount)));

    /// <summary>
    /// A pin stays on its record after the load is released, so both states occur here and the last
    /// column tells them apart.
    /// </summary>
    private static string[] Pinned(ResourceLifetimeRecord[] pinned) => Table(
        "Legacy Pinned Addresses", "| Address | Pin Count | Owners | Active |", "| --- | ---: | --- | --- |",
        pinned.OrderByDescending(record => record.LegacyPinCount).ThenBy(record => record.Address, StringComparer.Ordinal)
            .Select(record => Row(record.Address, record.LegacyPinCount, Some(record.LegacyPinOwners), !record.IsFullyReleased)));

    /// <summary>
    /// The sort is stable, so releases of the same frame keep the order of the report. Records that
    /// MakeRoom has already dropped can't appear, neither here nor in the totals.
    /// </summary>
    private static string[] RecentlyReleased(ResourceLifetimeRecord[] all) => Table(
        "Recently Released", "| Id | Type | Address | Owner | Release Owner | Release Frame |", "| ---: | --- | --- | --- | --- | ---: |",
        all.Where(record => record.IsFullyReleased).OrderByDescending(record => record.ReleaseFrame).Take(RecentlyReleasedRows)
            .Select(record => Row(record.Id, record.ResourceType, record.Address, record.Owner, record.ReleaseOwner, record.ReleaseFrame)));

    /// <summary>
    /// The empty string at the end separates the table from the next heading, which would otherwise
    /// be read as another row.
    /// </summary>
    private static string[] Table(string title, string head, string alignment, IEnumerable<string> rows) =>
        [$"## {title}", "", head, alignment, .. rows, ""];

    /// <summary>
    /// Every cell is escaped here, so callers pass raw values; null becomes an empty cell.
    /// </summary>
    private static string Row(params object[] cells) => $"| {string.Join(" | ", cells.Select(cell => Escape($"{cell}")))} |";

    /// <summary>
    /// A table cell can't hold a line break, hence the tag, which Escape leaves alone. Names beyond
    /// the limit are dropped without a mark.
    /// </summary>
    private static string Some(IEnumerable<string> names) => string.Join("<br>", names.Distinct().Take(NamesInCell));

    /// <summary>
    /// A bare pipe would open a new cell and a line break would end the row: "a|b" becomes "a\|b".
    /// </summary>
    private static string Escape(string cell) => cell.Replace("|", "\\|").Replace('\r', ' ').Replace('\n', ' ');
}
