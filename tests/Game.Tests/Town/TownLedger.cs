/*
 * Drives the town's services with random acts and books by itself what each should change, so that
 * a test can compare the two after every step. ComeHomeFromARun hands out goods and opens things
 * up, and ActTwice then tries one act two times. An act that succeeds goes through Trade, which
 * changes the books; a refused one leaves them alone, so the store must not have moved either. The
 * same seed gives the same sequence of random choices.
 */
using static Game.Currencies;
using static Game.Tests.Fixtures.Towns;

namespace Game.Tests.Town;

/// <summary>
/// Acts in town at random and keeps books of its own: what must be held, and what has been had that is to be had only once.
/// </summary>
internal sealed class TownLedger(int seed)
{
    private readonly Random random = new(seed);
    /// <summary>
    /// A new town already holds one secret gem, so the books start with it.
    /// </summary>
    private readonly Dictionary<int, long> held = new() { [SecretGemOid] = 1 };
    /// <summary>
    /// The gems paid so far for each piece, which a reset must give back in full.
    /// </summary>
    private readonly Dictionary<EquipmentType, int> paidForGear = [];
    private readonly HashSet<string> hadOnce = [];

    /// <summary>How often each kind of act has succeeded.</summary>
    public Dictionary<string, int> Successes { get; } = [];

    /// <summary>
    /// Items at zero are left out of the books' side only, so the store may not list an item of
    /// which nothing is left. Both sides are sorted because their order does not matter.
    /// </summary>
    public void AssertAgrees() => Assert.Equal(
        held.Where(item => item.Value != 0).Select(item => (item.Key, item.Value)).Order(),
        UserItemDataApi.GetUserItemList().Select(item => (item.oid, item.quantity)).Order());

    public void ComeHomeFromARun()
    {
        foreach (int oid in TownTables.Current.Sellables.Keys.Concat([GoldOid, SecretGemOid, OpenGemOid, SpiritDustOid]))
        {
            // The upper bound is exclusive: up to 2499 gold, and up to 11 of anything else.
            int count = random.Next(1, oid == GoldOid ? 2500 : 12);
            Store.ObtainItem(oid, count);
            Book(oid, count);
        }
        AchievementTrigger.OnBattleWon();
        AchievementTrigger.OnZoneBossDefeated((EnemyLocation)random.Next(5));
        Workshop.SetKillCountForTesting(UnlockConditions.TotalKillCount + 50);
        TownShop.CheckUnlockConditions();
        TownShopManager.RefreshLimitedStockOnDungeonExit(50);
        // The refresh puts these goods back on sale, so buying them once more is no longer a
        // second time.
        hadOnce.ExceptWith(TownShopManager.LimitedRefreshIds);
        SpiritManager.Instance.UnlockSpiritDirect(Any(SpiritCollecService.GetAllStatic()).oid);
    }

    /// <summary>One act with a double tap.</summary>
    public void ActTwice()
    {
        // The targets are drawn before the taps, so both taps hit the same thing. That is what
        // would expose a recipe or reward handed out twice.
        RecipeStaticData recipe = Any(TownTables.Current.Recipes.Values);
        BuyItemData good = Any(TownTables.Current.Goods.Values);
        SellItemData material = Any(TownTables.Current.Sellables.Values);
        EquipmentType piece = Any(Enum.GetValues<EquipmentType>());
        long spirit = Any(SpiritCollecService.GetAllStatic()).oid;
        StaticAchievementDO achievement = Any(AchievementService.GetAllStatic());
        (string name, Func<bool> act) = Any<(string, Func<bool>)>(
        [
            ("craft", () => Workshop.TryCraft(recipe.Id)
                && Trade(recipe.Costs, recipe.ProductOid, 1, recipe.Repeatable ? null : recipe.Id)),
            ("buy", () => TownShop.TryPurchase(good.Id)
                && Trade(good.Costs, good.ProductOid, good.ProductAmount, good.Repeatable ? null : good.Id)),
            ("sell", () => Sell(material)),
            ("raise gear", () => Raise(piece)),
            ("reset gear", () => Reset(piece)),
            ("level a spirit", () => Level(spirit)),
            ("claim", () => AchievementService.ClaimReward(achievement.id) is { rewards: [var reward] }
                && Trade([], reward.itemOid, reward.count, achievement.id)),
        ]);
        for (int tap = 0; tap < 2; tap++)
        {
            // A refused act still creates its entry with 0, which lets a test find kinds that
            // never succeeded.
            Successes[name] = Successes.GetValueOrDefault(name) + (act() ? 1 : 0);
            AssertAgrees();
        }
    }

    private T Any<T>(IReadOnlyList<T> things) => things[random.Next(things.Count)];

    private void Book(int oid, long change) => held[oid] = held.GetValueOrDefault(oid) + change;

    /// <summary>
    /// Books a finished trade and returns true, so it can end a chain of conditions. A given once
    /// key may be added a single time; a product of 0 means that nothing is delivered.
    /// </summary>
    private bool Trade(List<CostItem> costs, int product = 0, long amount = 0, string? once = null)
    {
        Assert.True(once is null || hadOnce.Add(once), $"{once} was had twice");
        costs.ForEach(cost => Book(cost.Oid, -cost.Amount));
        if (product > 0)
            Book(product, amount);
        return true;
    }

    private bool Sell(SellItemData material)
    {
        bool sellsAll = random.Next(8) == 0;
        // One try in eight sells all, the others one unit. With nothing held the count is 0, so
        // the sale must pay 0 and the act counts as refused.
        int count = (int)Math.Min(held.GetValueOrDefault(material.Oid), sellsAll ? int.MaxValue : 1);
        Assert.Equal(count * material.SellPrice, sellsAll ? TownShop.TrySellAll(material.Oid) : TownShop.TrySell(material.Oid));
        return count > 0 && Trade([new CostItem(material.Oid, count)], GoldOid, count * material.SellPrice);
    }

    private bool Raise(EquipmentType type)
    {
        // The state is read first, because the price paid is the NextCost from before the step.
        // Unlocking counts as a step of one level too.
        EquipmentStatus before = WarriorsChoiceManager.GetStoredEquipmentState(type);
        bool isRaised = before.IsUnlocked ? Gear.UpgradeSlot(type, out EquipmentStatus after) : Gear.UnlockSlot(type, out after);
        Assert.Equal(before.Level + (isRaised ? 1 : 0), after.Level);
        if (isRaised)
            paidForGear[type] = paidForGear.GetValueOrDefault(type) + before.NextCost;
        return isRaised && Trade([new CostItem(SecretGemOid, before.NextCost)]);
    }

    private bool Reset(EquipmentType type)
    {
        // Remove leaves paid at 0 for a piece that was never raised. The reset runs before the
        // stat is read, since the tuple is evaluated from left to right, and the stat must then be
        // 0.
        paidForGear.Remove(type, out int paid);
        Assert.Equal((paid, 0f), (Gear.ResetSlot(type), WarriorsChoiceManager.StatOf(type)));
        return paid > 0 && Trade([], SecretGemOid, paid);
    }

    private bool Level(long oid)
    {
        // Level and cost are taken from the state before the upgrade; the check relies on that
        // object not changing with it.
        SpiritCollecData before = SpiritCollecService.Find(oid)!;
        bool isRaised = SpiritManager.Instance.UpgradeSpiritDirect(oid);
        Assert.Equal(before.level + (isRaised ? 1 : 0), SpiritManager.Instance.GetLevel(oid));
        return isRaised && Trade([new CostItem(SpiritDustOid, before.UpgradeCost)]);
    }
}
