/*
 * Checks the rules of the shop: prices, the make-up of its stock, who may buy what, and what
 * survives a restart or a change of room. Most tests open a Market, which has no views and starts
 * with 1000 crystals, so expected balances are reckoned from there. Those that need the bag panel
 * or a fight use Fights.Start and set the crystals themselves where they matter. Purchases return
 * whether they succeeded, and the tests compare that with the crystals and with the offer's
 * availability.
 */
namespace Game.Tests.Shop;

public sealed class ShopTests
{
    private const int Potion = 210002;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static DungeonShopManager Shop => DungeonShopManager.Instance;

    /// <summary>
    /// The discount is a percentage: 100 brings the price to 0. The first two rows share an item,
    /// and the second combines a smaller discount with the completed recipe.
    /// </summary>
    [Theory]
    [InlineData(210004, 30, false, 118)]
    [InlineData(210004, 20, true, 122)]
    [InlineData(210005, 100, false, 0)]
    [InlineData(ItemSO.ShopOrbOid, 0, false, 10)]
    public void Discounts_multiply_and_the_rest_is_cut_off(int oid, int discount, bool hasRecipe, int price)
    {
        using var market = new Market();
        Run.RegisterShopDiscount("test", discount);
        // The flag is stored as the text "True" or "False", which is how C# writes a bool into a
        // string.
        CommonMapDataApi.SetString(AlchemyWorkshopManager.GetCompletedKey("910018"), $"{hasRecipe}");

        Assert.Equal(price, DungeonShopManager.getItemPrice(Market.Item(oid), enableDiscount: true, applyMagicScent: true));
        // The selling price is the same 85 in every row, so neither the discount nor the recipe
        // touches it.
        Assert.Equal(85, DungeonShopManager.GetSellPriceForItem(Market.Item(210004)));
    }

    [Fact]
    public void Stocks_follow_their_chances()
    {
        using var market = new Market();
        // The boss is set before the special items are added, as item 220001 depends on it.
        Run.CurrentLocationBossOid = 830001;
        Shop.AddSpecialItemListToShopList();
        List<DungeonShopItemModel> offers = [];
        for (int stock = 0; stock < 1000; stock++)
        {
            Shop.GenerateShopStock();
            offers.AddRange(Shop.ShopPresentList);
        }

        // Item 220001 comes by its own chance and is left out, so that it does not distort the
        // rarities.
        List<DungeonShopItemModel> goods =
            offers.FindAll(offer => offer is { shopItemType: DungeonShopItemType.ITEM, item.oId: not 220001 });
        // Over 1000 stocks the ranges lie around the expected counts with room for luck: about 600
        // goods used at once, 100 of item 220001 and 1200 ordinary goods, half of them common.
        Assert.InRange(offers.Count(offer => offer.shopItemType == DungeonShopItemType.ITEM_ONUSE), 510, 690);
        Assert.InRange(offers.Count(offer => offer.item?.oId == 220001), 65, 135);
        Assert.InRange(goods.Count, 1090, 1310);
        Assert.InRange(goods.Count(offer => offer.rarity == ItemRarityEnum.Common), 510, 690);
        Assert.InRange(goods.Count(offer => offer.rarity == ItemRarityEnum.Legendary), 15, 60);
    }

    [Fact]
    public void No_more_is_offered_than_the_stall_can_show_and_the_guardians_item_keeps_its_place()
    {
        using var market = new Market();
        // Asks for a larger stock, to press against the limit of StallPlaces.
        Run.ShopItemNum = 7;
        Run.CurrentLocationBossOid = 830001;
        Shop.AddSpecialItemListToShopList();
        int lamps = 0;
        for (int stock = 0; stock < 200; stock++)
        {
            Shop.GenerateShopStock();
            Assert.InRange(Shop.ShopPresentList.Count, 0, DungeonShopManager.StallPlaces);
            lamps += Shop.ShopPresentList.Count(offer => offer.item?.oId == 220001);
        }
        // At the one in ten of the test above, 200 stocks should hold about 20. The lower bound
        // would catch the item being cut off when the stall is full.
        Assert.InRange(lamps, 5, 40);
    }

    [Fact]
    public void A_full_bag_refuses_an_item_before_it_is_paid_but_takes_a_material()
    {
        using var market = new Market();
        // The purchases run one after another. Three potions fill the bag, the fourth is refused,
        // and the material still goes in because it needs no place there.
        bool[] bought = [.. new[] { Potion, Potion, Potion, Potion, 300030 }
            .Select(oid => market.Await(Shop.buyItem(DungeonShopItemModel.Of(Market.Item(oid), price: 10))))];

        Assert.Equal([true, true, true, false, true], bought);
        // Four of the five were paid at 10 each: 1000 - 40 = 960.
        Assert.Equal(960, Run.CrystalCount);
    }

    /// <summary>
    /// Each prayer has its own condition: DimensionForge sells with one potion in the bag but not
    /// with two, while BackupStore sells with two. LatticeReplicate sells at 260 but not at 1000,
    /// which would take the whole purse.
    /// </summary>
    [Theory]
    [InlineData(nameof(DimensionForge), 1, true)]
    [InlineData(nameof(DimensionForge), 2, false)]
    [InlineData(nameof(BackupStore), 2, true)]
    [InlineData(nameof(SalesRehearsal), 0, false)]
    [InlineData(nameof(LatticeReplicate), 0, true)]
    [InlineData(nameof(LatticeReplicate), 0, false, 1000)]
    public void A_prayer_is_sold_only_to_whom_it_gives_something(string prayer, int potions, bool isSold, int price = 260)
    {
        using var market = new Market();
        DungeonShopManager.RestoreShopOrbInventoryCount(1);
        for (int held = 0; held < potions; held++)
            market.Await(DungeonInventoryManager.Instance.ObtainItemByOid(Potion, 1));
        var offer = DungeonShopItemModel.Of(BattleArena.Blessing(BlessingDefinitions.OidOf(prayer)), price);

        Assert.Equal(isSold, market.Await(Shop.buyItem(offer)));
        // A refusal must leave the crystals untouched, and a sale must change them.
        Assert.Equal(isSold, Run.CrystalCount != 1000);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void A_toy_ball_that_is_used_where_it_is_sold_needs_a_place_in_the_bag(int places, bool isSold)
    {
        using TestGame game = Fights.Start(new BattlePlan { Items = [Potion] });
        (Run.CrystalCount, Run.MaxConsumableNum) = (1000, Run.DungeonInventoryConsumables.Count + places);
        // The bag was sized from its present contents, so exactly the given number of places is
        // free.
        Task<bool> deal = Shop.buyItem(DungeonShopItemModel.Of(Market.Item(230001), DungeonShopItemType.ITEM_ONUSE, 320), Vector3.Zero);
        game.Await(deal);

        Assert.Equal((isSold, isSold), (deal.Result, Run.CrystalCount != 1000));
        // The panel has to show as many filled slots as the run holds items, whether the deal went
        // through or not.
        Assert.Equal(Run.DungeonInventoryConsumables.Count,
            DungeonInventoryPanel.Instance!.Slots.Count(slot => !slot.IsEmpty && slot.slideRoot.ActiveInHierarchy));
    }

    /// <summary>
    /// The rows pair two items, two blessings, and an item with a blessing. The last shows that
    /// goods of different kinds can compete for one place as well.
    /// </summary>
    [Theory]
    [InlineData(Potion, 210003)]
    [InlineData(530000, 530032)]
    [InlineData(Potion, 530135)]
    public void Of_two_that_are_bought_at_once_for_the_last_place_one_is_paid_and_the_other_stays_on_offer(int first, int second)
    {
        using TestGame game = Fights.Start(new BattlePlan());
        (Run.CrystalCount, Run.MaxConsumableNum) = (1000, Run.DungeonInventoryConsumables.Count + 1);
        // The method takes a difference, not a new value: with a capacity of 5, 1 - 5 = -4 brings
        // it to 1.
        game.Await(Run.ChangeGraceBuffCapacityAsync(1 - Run.MaxGraceBuffNum));
        // Ids below 500000 are looked up as items, the others as blessings.
        DungeonShopItemModel[] offers = [.. new[] { first, second }.Select(oid => oid < 500000
            ? DungeonShopItemModel.Of(Market.Item(oid), price: 100)
            : DungeonShopItemModel.Of(BattleArena.Blessing(oid), 100))];

        // Both purchases are started before either is awaited, so the second cannot count on the
        // first being finished.
        Task<bool[]> deals = Task.WhenAll(offers.Select(offer => Shop.buyItem(offer, Vector3.Zero)).ToList());
        game.Await(deals);

        Assert.Equal([true, false], deals.Result);
        // Only one price of 100 has gone, and the offer that lost is still available for another
        // try.
        Assert.Equal((900, false, true), (Run.CrystalCount, offers[0].avaliable, offers[1].avaliable));
    }

    [Fact]
    public void Goods_that_fail_to_arrive_are_refunded_and_stay_on_offer()
    {
        using var market = new Market();
        ItemSO ball = Market.Item(230009);
        // The effect runs as part of the purchase and fails, so the 70 crystals have to come back
        // and the offer has to stay.
        ball.onUseEffect = new Fails();
        market.Game.ExpectsErrors = true;
        var offer = DungeonShopItemModel.Of(ball, DungeonShopItemType.ITEM_ONUSE, 70);

        Assert.False(market.Await(Shop.buyItem(offer)));

        Assert.Equal((1000, true), (Run.CrystalCount, offer.avaliable));
    }

    [Fact]
    public void A_restart_finds_the_stock_what_was_sold_and_the_marks_of_a_removal()
    {
        using var market = new Market();
        // Put first so that the purchase below hits a known offer. The blessing added at the end
        // makes the restart carry a buff as well as items.
        Shop.ShopPresentList.Insert(0, DungeonShopItemModel.Of(Market.Item(Potion), price: 70));
        Shop.ShopPresentList.Add(DungeonShopItemModel.Of(BattleArena.Blessing(530000), 100));
        market.Await(Shop.buyItem(Shop.ShopPresentList[0]));
        // Gives the run marks, so that the removal has some to choose from.
        market.Game.Await(GameManager.Instance.AddToGameContainerBatchAsync(GameManager.Instance.GetToSelectMarkEntities(200)));
        Shop.BeginRemoveMarkAction(cost: 70);
        string before = Describe();

        market.Restart();
        market.Game.Await(Shop.EnsureShopReadyForCurrentRoomAsync());

        Assert.Equal(before, Describe());
        // No mark has the uid -1, so the purchase is refused and must change neither the crystals
        // nor the pending marks.
        Assert.False(market.Await(Shop.BuyRemovalAsync([-1])));
        Assert.Equal(before, Describe());

        // Gathers all that must survive in one text: the crystals, the marks on offer, and each
        // offer's ids, price and availability. It throws when no removal is pending, so a lost
        // removal can't pass as two equal texts.
        static string Describe() => Shop.TryRestorePendingRemoveMarkAction(out List<MarkEntity>? marks, out _, out _)
            ? $"{Run.CrystalCount} {string.Join(" ", marks.Select(mark => mark.uid))} "
                + string.Join(" ", Shop.ShopPresentList.Select(offer => (offer.item?.oId, offer.buff?.oId, offer.price, offer.avaliable)))
            : throw new InvalidOperationException("No removal is pending.");
    }

    [Fact]
    public void Nothing_of_one_room_follows_into_the_next()
    {
        using var market = new Market();
        Shop.BeginRemoveMarkAction(cost: 100);
        // Exported before the room changes, so the record belongs to the old room and must be
        // refused in the new one.
        ShopRuntimeDTO saved = Shop.ExportShopRuntime()!;

        Run.GameSaveData.RoomIndex++;

        Assert.False(Shop.RestoreShopRuntime(saved));
        Assert.False(Shop.HasShopStockForCurrentRoom());
        market.Game.Await(Shop.EnsureShopReadyForCurrentRoomAsync());
        // Asked only after the new room has its stock: preparing the shop must not bring the old
        // removal back.
        Assert.False(Shop.TryRestorePendingRemoveMarkAction(out _, out _, out _));
    }

    [Fact]
    public void An_edited_save_loses_its_unknown_offers_and_pays_nobody_for_buying()
    {
        using var market = new Market();
        ShopRuntimeDTO saved = Shop.ExportShopRuntime()!;
        market.Game.ExpectsErrors = true;
        saved.refreshCount = -3;
        // Three entries must be dropped: an unknown item, an undefined type, and a buff without an
        // id. The fourth names a real item and is kept, with its price raised to 0 and its
        // undefined rarity turned into Common.
        saved.stock =
        [
            new() { itemOid = 1 }, new() { itemOid = Potion, shopItemType = (DungeonShopItemType)9 },
            new() { shopItemType = DungeonShopItemType.BUFF }, new() { itemOid = Potion, price = -50, itemRarity = (ItemRarityEnum)7 },
        ];

        Assert.True(Shop.RestoreShopRuntime(saved));

        DungeonShopItemModel offer = Assert.Single(Shop.ShopPresentList);
        // The negative refresh count is raised to 0 as well, so nothing below zero gets through.
        Assert.Equal((0, ItemRarityEnum.Common, 0), (offer.price, offer.rarity, Shop.refreshCount));
    }

    [Fact]
    public void A_rolled_cost_stands_until_it_is_paid_and_the_last_orb_leaves_its_entry()
    {
        using var market = new Market();
        ShopRuntimeDTO saved = Shop.ExportShopRuntime()!;
        saved.pendingRefreshCost = 2;
        Shop.RestoreShopRuntime(saved);
        // One orb is not enough for the cost of 2, so the first refresh fails.
        DungeonShopManager.RestoreShopOrbInventoryCount(1);

        Assert.False(market.Await(Shop.RefreshShopList()));
        market.Restart();
        // The cost is still 2 after a failed attempt and a restart; neither rolls it again.
        Assert.Equal(2, Shop.GetRefreshCostPreview());

        DungeonShopManager.RestoreShopOrbInventoryCount(2);
        Assert.True(market.Await(Shop.RefreshShopList()));
        // Two orbs paid the cost of 2. The entry stays in the bag with a count of 0, and the next
        // refresh is back to 1.
        Assert.Equal((0, 1), (Assert.Single(Run.DungeonInventoryConsumables).collapseNum, Shop.GetRefreshCostPreview()));
    }

    [Theory]
    [InlineData(2, 1, 2)]
    [InlineData(4, 2, 2)]
    public void The_scent_of_closed_doors_raises_the_refresh_and_charges_at_most_once_a_room(int level, int least, int most)
    {
        using var market = new Market();
        Run.GameSaveData.RunMagicScentSnapshotCaptured = true;
        Run.GameSaveData.RunMagicScentSelections = [new ContainerScentSelection { scentOid = 640007, selectedLevel = level }];
        DungeonShopManager.RestoreShopOrbInventoryCount(9);
        // Market has already stocked the first room, so a new one is entered to have the shop
        // prepared with the scent in force.
        Run.GameSaveData.RoomIndex++;

        // Each visit is followed by a restart, so a charge that was not remembered in the save
        // would be taken up to five times.
        for (int visit = 0; visit < 5; visit++)
        {
            market.Game.Await(Shop.EnsureShopReadyForCurrentRoomAsync());
            market.Restart();
        }

        Assert.Equal((least, most), (Shop.GetRefreshCostPreview(), Shop.GetRefreshCostPreviewMax()));
        // With a least cost of 1 the room may have taken no orb or one; with 2 it must have taken
        // exactly one.
        Assert.InRange(9 - DungeonShopManager.GetShopOrbCount(), least - 1, 1);
    }

    [Fact]
    public void A_special_item_leaves_the_pool_by_its_id_and_takes_no_other_along()
    {
        using TestGame game = Fights.Start();
        DungeonShopManager shop = DungeonShopManager.Instance;
        shop.ClearSpecialItemShopList();
        shop.AddSpecialItemToShopList(new ItemSO { oId = 1 });
        shop.AddSpecialItemToShopList(new ItemSO { oId = 2 });

        // A separate object with the same id, so the removal has to compare ids and not
        // references.
        shop.RemoveSpecialItemFromShopList(new ItemSO { oId = 1 });

        Assert.Equal(2, Assert.Single(shop.SpecialItemPoolSO.items).oId);
    }

    private sealed class Fails : OperationScript
    {
        /// <summary>
        /// Throws at the call itself and returns no task, so the exception arises before there is
        /// anything to await.
        /// </summary>
        public override Task DoEffectAsync(ItemUseContext context) => throw new InvalidOperationException("on purpose");
    }
}
