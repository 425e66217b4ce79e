/*
 * Plays random deals against the shop and checks after each round that Worth has not moved. Deals
 * are started without waiting for one another, some twice, and now and then the game is restarted
 * while they run. Worth prices everything a deal can move, and AnyDeal offers only deals at prices
 * that match it, so any difference means something was paid without delivery or delivered without
 * payment.
 */
namespace Game.Tests.Shop;

/// <summary>With sales at the full price, nothing that is done in the shop changes what the player is worth.</summary>
public sealed class ConservationTests
{
    private const int OrbPrice = 10;
    private const int UsedAtOnceOid = 230009;
    private const int BlessingOid = 530000;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static DungeonShopManager Shop => DungeonShopManager.Instance;

    /// <summary>
    /// Each term offsets what its deal costs. Energy counts half because 50 points are exchanged
    /// against 25. An orb spent on a refresh reappears in refreshCount, and orbs are left out of
    /// the item sum because they are counted here. A removed mark raises the total by the base cost
    /// that was paid for it. A new kind of deal needs its own term.
    /// </summary>
    private static int Worth => Run.CrystalCount + Run.GoldCount + PlayerStatusController.Instance.actionPoint / 2
        + Run.DungeonInventoryConsumables.Where(item => item.oId != ItemSO.ShopOrbOid).Sum(PriceOf)
        + Run.OwnedBuffs.Sum(PriceOf)
        + OrbPrice * (DungeonShopManager.GetShopOrbCount() + Shop.refreshCount)
        - DungeonShopManager.RemoveMarkActionBaseCost * Run.RunMarkEntities.Count;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void After_any_order_of_deals_double_taps_and_restarts_the_player_has_paid_for_what_they_hold(ulong seed)
    {
        // The seed fixes the sequence of choices, so each row draws its own order of deals.
        var whims = new RandomSource(seed);
        using var market = new Market(crystals: 1500, SetUp);
        PlayerStatusController.Instance.actionPoint = 400;
        DungeonShopManager.RestoreShopOrbInventoryCount(20);
        // Saved so that a restart in the first round comes back to the energy and orbs just set,
        // which the starting worth includes.
        Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.ShopOpened);
        int worth = Worth;
        int deals = 0;

        for (int round = 0; round < 40; round++)
        {
            List<Task<bool>> running = [];
            for (int taps = whims.Range(1, 5); taps > 0; taps--)
            {
                Func<Task<bool>> deal = AnyDeal(whims);
                // Calling the same deal twice is the double tap: both calls concern one and the
                // same offer.
                running.AddRange(whims.Chance(0.3f) ? [deal(), deal()] : [deal()]);
                // The wait may be shorter than the 100 of a single trigger, so the next deal can
                // begin in the middle of the last.
                market.Game.Await(Time.After(whims.Range(0, 150)));
            }

            // A restart abandons the running deals, so they are not counted, but whatever they did
            // must still balance.
            if (whims.Chance(0.2f))
                market.Restart(isWarned: whims.Chance(0.5f));
            else
                deals += market.Await(Task.WhenAll(running)).Count(isDone => isDone);
            Assert.True(worth == Worth, $"Round {round}: {worth} became {Worth}");
        }

        // Keeps the test from passing merely because the shop refused nearly everything.
        Assert.True(deals > 25, $"Only {deals} deals were made");
    }

    /// <summary>
    /// Both switches are off, so the result is the undiscounted price that the offers in AnyDeal
    /// use too.
    /// </summary>
    private static int PriceOf(ItemSO item) => DungeonShopManager.getItemPrice(item, false, false);

    private static int PriceOf(RogueBuffBase buff) => DungeonShopManager.getRogueBuffBoughtPrice(buff, false, false);

    // Every step takes a while, so that deals overlap and restarts fall between their halves.
    private static void SetUp()
    {
        // Triggers have to be registered anew for each game; Market calls this method after every
        // start.
        DungeonInventoryManager.Instance.OnItemObtained.RegisterTrigger((_, _) => Time.After(100));
        DungeonInventoryManager.Instance.OnItemAbandon.RegisterTrigger(_ => Time.After(100));
        DungeonInventoryManager.Instance.OnUseItemAction.RegisterTrigger(_ => Time.After(100));
        RogueManager.Instance.ReceiveBuffAction.RegisterTrigger(_ => Time.After(100));
        RogueManager.Instance.LostBuffAction.RegisterTrigger(_ => Time.After(100));
        GameManager.Instance.OnMarkChangedActions.RegisterTrigger(_ => Time.After(100));
        Shop.ItemPoolSO = new SpecialPoolSO { items = [.. new[] { 210002, 210003, 210004, ItemSO.ShopOrbOid }.Select(Market.Item)] };
        Shop.ClearSpecialItemShopList();
    }

    /// <summary>
    /// Returns the deal unstarted, so that the caller can run it twice. A draw whose condition
    /// fails, such as 4 with nothing to sell, ends in the default and refreshes the stock.
    /// </summary>
    private static Func<Task<bool>> AnyDeal(RandomSource whims)
    {
        List<DungeonShopItemModel> goods = Shop.ShopPresentList.FindAll(offer => offer.shopItemType == DungeonShopItemType.ITEM);
        switch (whims.Range(0, 9))
        {
            case 0 or 1 when goods.Count > 0:
                return Buy(whims.Pick(goods));
            case 2:
                return Buy(DungeonShopItemModel.Of(BattleArena.Blessing(BlessingOid), PriceOf(BattleArena.Blessing(BlessingOid))));
            case 3:
                ItemSO ball = Market.Item(UsedAtOnceOid);
                // The ball gives its price back as gold: crystals fall and gold rises by the same
                // amount.
                ball.onUseEffect = new TurnsIntoGold(PriceOf(ball));
                return Buy(DungeonShopItemModel.Of(ball, DungeonShopItemType.ITEM_ONUSE, PriceOf(ball)));
            case 4 or 5 when DungeonShopManager.getSellList() is [_, ..] owned:
                DungeonShopItemModel sale = whims.Pick(owned);
                // The shop pays half the price for a sale. Doubling it makes the sale neutral,
                // where otherwise each one would lower Worth.
                sale.price *= 2;
                return () => Shop.sellItem(sale);
            case 6:
                return () => Shop.ExchangeEnergyAsync(50, 25);
            // With a removal pending, its first mark is bought off; without one, the next case
            // begins a removal at the base cost that Worth reckons with.
            case 7 when Shop.TryRestorePendingRemoveMarkAction(out List<MarkEntity>? marks, out _, out _):
                return () => Shop.BuyRemovalAsync([marks[0].uid]);
            case 7:
                return () => Task.FromResult(Shop.BeginRemoveMarkAction(DungeonShopManager.RemoveMarkActionBaseCost));
            default:
                return Shop.RefreshShopList;
        }

        static Func<Task<bool>> Buy(DungeonShopItemModel offer) => () => Shop.buyItem(offer);
    }

    private sealed class TurnsIntoGold(int amount) : OperationScript
    {
        public override async Task DoEffectAsync(ItemUseContext context)
        {
            // Separates the payment from the gold, so that a restart can fall between them.
            await Time.After(100);
            Run.GoldCount += amount;
        }
    }
}
