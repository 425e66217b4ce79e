/*
 * Keeps ItemConfig rows by oid and finds them by first type or name; unlike StaticItemRepo, it
 * requires a provider argument.
 */
namespace Persistence.TableRepo;

public sealed class ItemTable(string logicalName, IJsonProvider provider)
    : JsonStaticTable<long, ItemConfig>(provider, logicalName, row => row.oid)
{
    public IEnumerable<ItemConfig> ByFirstType(string? firstType) => With(row => row.firstType, firstType);

    public IEnumerable<ItemConfig> ByName(string? name) => With(row => row.name, name);
}
