/*
 * Keeps item rows by oid and finds them by first type, compared as text.
 */
namespace Persistence.TableRepo;

public sealed class StaticItemRepo(string logicalName, IJsonProvider? provider = null)
    : JsonStaticTable<long, StaticItemDO>(provider, logicalName, row => row.oid)
{
    public IEnumerable<StaticItemDO> ByFirstType(string? firstType) => With(row => row.firstType, firstType);
}
