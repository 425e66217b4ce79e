/*
 * Keeps scents by oid, sorted by displayOrder; oid breaks ties, so the order does not depend on
 * the source.
 */
namespace Persistence.TableRepo;

public sealed class StaticMagicScentRepo(string logicalName, IJsonProvider? provider = null)
    : JsonStaticTable<long, StaticMagicScentDO>(provider, logicalName, row => row.oid)
{
    protected override IEnumerable<StaticMagicScentDO> Order(IEnumerable<StaticMagicScentDO> rows) =>
        rows.OrderBy(row => (row.displayOrder, row.oid));
}
