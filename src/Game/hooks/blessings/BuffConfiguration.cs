/*
 * Two tables keyed by god: one lists the kinds of blessing on offer, the other the rarities for
 * each kind. Gods with equal rules share one list or config object. BuffType.DEFAULT is in neither
 * table, so a god must be rolled before the lookup.
 */
using static BuffSystem.BuffLogicType;
using static BuffSystem.RogueBuffRarity;

namespace KelmoroScript.SceneSystem;

/// <summary>Which kinds and rarities of blessings each god gives.</summary>
public static class BuffConfiguration
{
    /// <summary>
    /// The three shared values must stay above the tables: static fields are set from top to
    /// bottom, and a table placed higher would store nulls.
    /// </summary>
    private static readonly IReadOnlyList<BuffLogicType> GracesAndPrayers = [GraceBuff, PrayerBuff];
    /// <summary>
    /// The arguments are the rarities for divine, grace and prayer, in that order.
    /// </summary>
    private static readonly BuffRarityConfig WithoutEpicPrayers = new([Legendary], [Common, Rare, Epic, Legendary], [Common, Rare]);
    private static readonly BuffRarityConfig WithEpicPrayers = new([Legendary], [Common, Rare, Epic, Legendary], [Common, Rare, Epic]);

    public static readonly IReadOnlyDictionary<BuffType, IReadOnlyList<BuffLogicType>> BuffLogicMappings =
        new Dictionary<BuffType, IReadOnlyList<BuffLogicType>>
        {
            [BuffType.FIRE] = GracesAndPrayers,
            [BuffType.THUNDER] = GracesAndPrayers,
            [BuffType.NOURISH] = GracesAndPrayers,
            [BuffType.WAR] = GracesAndPrayers,
            [BuffType.HUNTER] = GracesAndPrayers,
            [BuffType.CHAOS] = GracesAndPrayers,
            [BuffType.SPACE] = [PrayerBuff],
        };

    /// <summary>
    /// SPACE passes null for divine and grace, which become empty lists; its prayers are only Epic.
    /// </summary>
    public static readonly IReadOnlyDictionary<BuffType, BuffRarityConfig> RarityMappings = new Dictionary<BuffType, BuffRarityConfig>
    {
        [BuffType.FIRE] = WithEpicPrayers,
        [BuffType.THUNDER] = WithoutEpicPrayers,
        [BuffType.NOURISH] = WithEpicPrayers,
        [BuffType.WAR] = WithoutEpicPrayers,
        [BuffType.HUNTER] = WithoutEpicPrayers,
        [BuffType.SPACE] = new(null, null, [Epic]),
        [BuffType.CHAOS] = WithEpicPrayers,
    };
}
