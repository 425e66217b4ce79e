/*
 * Keeps spirits by oid and filters them by rarity.
 */
namespace Persistence.TableRepo;

public sealed class StaticSpiritRepo(string logicalName, IJsonProvider? provider = null)
    : JsonStaticTable<long, StaticSpiritDO>(provider, logicalName, row => row.oid)
{
    public IEnumerable<StaticSpiritDO> ByRarity(SpiritRarity rarity) => All.Where(row => row.rarity == rarity);

    /// <summary>
    /// The pair compares displayOrder first, then oid: (1, 20) comes before (2, 10).
    /// </summary>
    protected override IEnumerable<StaticSpiritDO> Order(IEnumerable<StaticSpiritDO> rows) =>
        rows.OrderBy(row => (row.displayOrder, row.oid));
}
