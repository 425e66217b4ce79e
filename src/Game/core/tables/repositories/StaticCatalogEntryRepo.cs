/*
 * Keeps collection cards by oid and finds those of one catalog type through the base table's With.
 */
namespace Persistence.TableRepo;

public sealed class StaticCatalogEntryRepo(string logicalName, IJsonProvider? provider = null)
    : JsonStaticTable<long, StaticCatalogEntryDO>(provider, logicalName, row => row.oid)
{
    public IEnumerable<StaticCatalogEntryDO> ByCatalogType(string? catalogType) => With(row => row.catalogType, catalogType);
}
