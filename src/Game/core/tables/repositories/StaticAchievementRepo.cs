/*
 * Keeps achievements by their string id and filters them by type or rarity, scanning all rows.
 */
namespace Persistence.TableRepo;

public sealed class StaticAchievementRepo(string logicalName, IJsonProvider? provider = null)
    : JsonStaticTable<string, StaticAchievementDO>(provider, logicalName, row => row.id)
{
    public override Task LoadAsync()
    {
        Log.Info("Loading LoadAsync StaticAchievementRepo...");
        return base.LoadAsync();
    }

    public IEnumerable<StaticAchievementDO> ByType(AchievementType type) => All.Where(row => row.type == type);

    public IEnumerable<StaticAchievementDO> ByRarity(AchievementRarity rarity) => All.Where(row => row.rarity == rarity);

    /// <summary>
    /// StaticTableTexts numbers displayOrder from 1 in file order. OrderBy is stable, so rows with
    /// equal numbers keep their incoming order.
    /// </summary>
    protected override IEnumerable<StaticAchievementDO> Order(IEnumerable<StaticAchievementDO> rows) =>
        rows.OrderBy(row => row.displayOrder);
}
