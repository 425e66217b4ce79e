/*
 * Holds the oids of the guardians and a fixed table that leads from a guardian to the items made
 * against it. FearedItemsOf reads that table from the guardian's side and Fear from the item's
 * side, so a new entry takes effect in both.
 */
namespace Game;

/// <summary>The guardians of the five lands, and what each of them fears: the market of its land sells it.</summary>
public static class Guardians
{
    public const int LampEater = 830001;
    public const int SixFingers = 830002;
    public const int WormKing = 830003;
    public const int PhantomPrince = 830004;
    public const int HolyMonk = 830005;
    public const int SpiderMother = 830006;
    public const int RockCrown = 830008;
    public const int StoneKing = 830009;

    private const int BrightLight = 220001;
    private const int HotIce = 220004;
    private const int ColdLava = 220005;
    private const int TunnelDynamite = 220014;

    private static readonly IReadOnlyDictionary<int, IReadOnlyList<int>> fearedItems = new Dictionary<int, IReadOnlyList<int>>
    {
        [LampEater] = [BrightLight],
        [SixFingers] = [HotIce, ColdLava],
        [WormKing] = [HotIce, ColdLava],
        [PhantomPrince] = [Area3FactionMaterialHelper.MonkSongMaterialOid],
        [HolyMonk] = [Area3FactionMaterialHelper.PhantomPrincessMaterialOid],
        [SpiderMother] = [TunnelDynamite],
    };

    /// <summary>
    /// A guardian without an entry, such as RockCrown or StoneKing, gets an empty list and not
    /// null, so callers can loop over it.
    /// </summary>
    public static IReadOnlyList<int> FearedItemsOf(int guardian) => fearedItems.GetValueOrDefault(guardian, []);

    public static bool Fear(int item) => fearedItems.Values.Any(feared => feared.Contains(item));
}
