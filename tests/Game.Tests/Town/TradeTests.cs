/*
 * Tests the town's trade: shop, workshop, gear, bottles and the item store beneath them. The first
 * theory runs a TownLedger through several visits to one save folder and compares balances. The
 * others open a fresh town, often replace its tables with a few rows through UseTable, and then
 * check balances and states after an act. Many assertions compare tuples whose parts are evaluated
 * from left to right, so an act in the first part has happened when the next part is read.
 */
using static Game.Currencies;
using static Game.Tests.Fixtures.Towns;

namespace Game.Tests.Town;

public sealed class TradeTests
{
    private const int Moss = 300001;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_is_done_in_town_and_whenever_it_is_left_the_balances_stay_right(int seed)
    {
        // Folder and ledger outlive the visits, while each visit opens a new game. The check at
        // the start of a visit therefore compares what was loaded with what the visit before had
        // booked.
        using var folder = new TemporaryFolder();
        var ledger = new TownLedger(seed);
        for (int visit = 0; visit < 6; visit++)
        {
            using TestGame game = Open(folder.Options);
            ledger.AssertAgrees();
            ledger.ComeHomeFromARun();
            for (int act = 0; act < 200; act++)
                ledger.ActTwice();
            // Saved before the game is disposed, so the next visit can find the balances.
            SaveController.Save();
        }
        // Each kind of act that was tried must have succeeded at least once, or the run would have
        // proved nothing about it.
        Assert.All(ledger.Successes.Values, count => Assert.InRange(count, 1, int.MaxValue));
    }

    /// <summary>
    /// The two costs of the same item add up to 3 + 4 = 7, and the negative one does not lower the
    /// sum: 6 gold is too little, 7 is enough. In the last row the gold would do, but the product
    /// can not be delivered, so the gold must stay.
    /// </summary>
    [Theory]
    [InlineData(6, 300028, false)]
    [InlineData(7, 300028, true)]
    [InlineData(7, 399999, false)]
    public void Costs_are_added_up_and_taken_only_together_with_the_delivery(int gold, int product, bool succeeds)
    {
        using TestGame game = Open();
        game.ExpectsErrors = product == 399999;
        string row = $$"""
            { "id": "a", "displayOrder": 1, "startUnlocked": true, "productOid": {{product}},
              "costs": [{ "oid": 300019, "amount": 3 }, { "oid": 300019, "amount": 4 }, { "oid": 300001, "amount": -5 }] }
            """;
        UseTable($$"""{ "rows": [{ "townShop": { "items": [{{row}}] } }, { "alchemyWorkshop": { "recipes": [{{row}}] } }] }""");

        Store.ObtainItem(GoldOid, gold);
        Assert.True(TownShop.CanAfford("a"));
        Assert.Equal((succeeds, succeeds), (TownShop.TryPurchase("a"), TownShop.GetBuyStatus("a")!.RuntimeState.IsPurchased));
        // The purchase has used up the first 7, so crafting needs its own. After both, no gold and
        // two products are left; after failures the gold is untouched.
        if (succeeds)
            Store.ObtainItem(GoldOid, gold);
        Assert.Equal((succeeds, succeeds), (Workshop.TryCraft("a"), AlchemyWorkshopManager.IsCompleted("a")));
        Assert.Equal(succeeds ? (0, 2) : (gold, 0), (Held(GoldOid), Held(product)));
    }

    /// <summary>
    /// Seven at 3 bring 21. A price of 0 sells nothing, and 5,000,000,000 at 3 would exceed what an
    /// int can hold, so all of it stays.
    /// </summary>
    [Theory]
    [InlineData(3, 7, 21)]
    [InlineData(0, 7, 0)]
    [InlineData(3, 5_000_000_000, 0)]
    public void A_sale_that_can_not_be_paid_takes_nothing(int price, long held, int gold)
    {
        using TestGame game = Open();
        UseTable($$"""{ "townShop": { "sellItems": [{ "oid": {{Moss}}, "sellPrice": {{price}} }] } }""");
        Store.ObtainItem(Moss, held);
        // The count on the item's row stops at int.MaxValue, while Held still reports the full
        // long amount.
        Assert.Equal(Math.Min(held, int.MaxValue), Store.findItemInMaterialByOid(Moss)!.collapseNum);
        Assert.Equal((gold, gold, gold > 0 ? 0 : held), (TownShop.TrySellAll(Moss), Held(GoldOid), Held(Moss)));
    }

    [Fact]
    public void Each_unit_of_what_does_not_stack_is_delivered_and_a_batch_is_taken_whole_or_not_at_all()
    {
        using TestGame game = Open();
        game.ExpectsErrors = true;
        int single = DataMgr.StaticItem.All.First(item => !item.stackable).oid;
        Store.ObtainItem(new Dictionary<int, long> { [single] = 3, [Moss] = 2 });
        // Three units must come as three entries with ids of their own, not as one entry with a
        // count of 3.
        Assert.Equal(3, InventoryLocalService.QueryItem(single).DistinctBy(item => item.serverId).Count());

        // There is moss but no gold, so the batch must throw without taking the moss; the count of
        // 2 at the end confirms it.
        Assert.Throws<VvgException>(() =>
            InventoryLocalService.UseItemBatch([new SubItem { Oid = Moss, Num = 1 }, new SubItem { Oid = GoldOid, Num = 1 }]));
        // Moss is already owned, so its 5 are not added, while the item not yet owned arrives
        // once.
        Assert.True(Store.ObtainSpecialItemsIfNotOwned(new Dictionary<int, long> { [Moss] = 5, [300204] = 1 }));
        Assert.Equal((2, 1), (Held(Moss), Held(300204)));
    }

    [Fact]
    public void Recipes_unlock_by_kills_by_the_recipe_before_and_by_beaten_guardians()
    {
        using TestGame game = Open();
        Store.ObtainItem(GoldOid, 1000);
        // Stands one kill below the threshold, so the next call shows that the tenth kill opens
        // exactly two more recipes.
        Workshop.SetKillCountForTesting(9);
        Assert.Equal(["910005", "910020"], Unlocked());
        Workshop.SetKillCountForTesting(10);
        Assert.Equal(["910005", "910010", "910011", "910020"], Unlocked());

        // The beaten guardian of the lava opens only its own recipe; 910004 stays shut until
        // 910020 has been crafted.
        AchievementTrigger.OnZoneBossDefeated(EnemyLocation.Lava);
        Workshop.CheckUnlockConditions();
        Assert.Equal((true, false, false), (Unlocked().Contains("920002"), Unlocked().Contains("920001"), Unlocked().Contains("910004")));
        Assert.True(Workshop.TryCraft("910020"));
        Assert.Contains("910004", Unlocked());

        static List<string> Unlocked() =>
            [.. Workshop.GetAllStatuses().Where(one => one.RuntimeState.IsUnlocked).Select(one => one.StaticData.Id)];
    }

    [Fact]
    public void The_short_cuts_of_developers_open_everything_and_can_be_taken_back()
    {
        using TestGame game = Open();
        UseTable("""
            { "alchemyWorkshop": { "recipes": [{ "id": "once" }, { "id": "often", "repeatable": true }] },
              "townShop": { "items": [{ "id": "early", "displayOrder": 1, "unlockConditions": { "killCount": 3 } },
                  { "id": "late", "displayOrder": 2, "unlockConditions": { "killCount": 4 } }] } }
            """);
        TownShop.inspectorKillCount = 3;
        // Three kills reach the condition of the early good but not the 4 of the late one.
        TownShop.SetKillCountFromInspector();
        Assert.Equal(["early"], OnSale());
        TownShop.UnlockAllItems();
        Assert.Equal(["early", "late"], OnSale());
        // After the reset even the early good is off sale, although the kill count had opened it
        // before.
        TownShop.ResetAllItems();
        Assert.Empty(OnSale());

        string[] ids = ["once", "often", "unknown"];
        // The cheat completes the recipes in the table, repeatable or not, and gives 10000 gold.
        // The id that is not in the table must gain no state.
        SettingsUIPanelCtrl.OnCheatClicked();
        Assert.Equal(["once", "often"], ids.Where(AlchemyWorkshopManager.HasCrafted));
        Assert.Equal(["once", "often"], AlchemyWorkshopManager.GetRuntimeStatesFromStorage(ids).Keys);
        Assert.Equal(10000, Held(GoldOid));
        SettingsUIPanelCtrl.OnRestoreCheatClicked();
        Assert.DoesNotContain(ids, AlchemyWorkshopManager.HasCrafted);

        static List<string> OnSale() =>
            [.. TownShop.GetAllBuyStatuses().Where(good => good.IsOnSale).Select(good => good.StaticData.Id).Order()];
    }

    /// <summary>
    /// Five kills are the threshold. Both goods are bought first, so the second purchase succeeds
    /// only if the refresh has restocked the good; 720001 must stay sold out either way.
    /// </summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void Only_the_goods_of_the_day_come_back_after_a_run_with_enough_kills(int kills, bool isBack)
    {
        using TestGame game = Open();
        TownShop.UnlockAllItems();
        Store.ObtainItem(GoldOid, 1000);
        Assert.True(TownShop.TryPurchase("720005") && TownShop.TryPurchase("720001"));
        TownShopManager.RefreshLimitedStockOnDungeonExit(kills);
        Assert.Equal((isBack, false), (TownShop.TryPurchase("720005"), TownShop.TryPurchase("720001")));
    }

    [Fact]
    public void Gear_follows_its_row_and_is_not_traded_without_one()
    {
        using TestGame game = Open();
        // Levels 0 to 15 must lead to five different icons that have a sprite.
        Assert.All(Gear.GetAllEquipmentStatuses(), piece =>
            Assert.Equal(5,
                Enumerable.Range(0, 16).Select(piece.StaticData.GetIconKey).Distinct().Count(key => Sprites.Find(key) is not null)));
        UseTable("""
            { "warriorsChoice": { "equipment": { "Weapon":
                { "maxLevel": 3, "baseStat": 5, "levelIncrease": 2, "levelStats": [7],
                    "levelCosts": [{ "level": 2, "cost": 250 }, { "level": 4 }] } } } }
            """);
        EquipmentStaticData weapon = WarriorsChoiceManager.GetStaticData(EquipmentType.Weapon);
        // Index 0 is the locked piece. Level 1 takes the 7 from levelStats; the levels beyond that
        // list are computed as 5 + 2 = 7 and 5 + 2 × 2 = 9.
        Assert.Equal([0, 7, 7, 9], weapon.LevelStats);
        // One cost per step up to level 3: only level 2 has a price of its own, the others fall
        // back to 100, and the entry for level 4 lies beyond the maximum.
        Assert.Equal([100, 250, 100], weapon.LevelCosts);
        WarriorsChoiceManager.SetLevel(EquipmentType.Helmet, 7);
        EquipmentStatus helmet = WarriorsChoiceManager.GetStoredEquipmentState(EquipmentType.Helmet);
        // At level 7 the piece still shows the look that began at level 6, and 700 agrees with
        // seven levels at 100 each.
        Assert.Equal(("icon_equipment_helmet_100011", 6, 700), (helmet.IconKey, helmet.VisualTierStartLevel, helmet.Refund));

        UseTable("{}");
        game.ExpectsErrors = true;
        // Without a row the reset refunds nothing, and the one gem of a new town is all that is
        // held.
        Assert.Equal((0, 1), (Gear.ResetSlot(EquipmentType.Helmet), Held(SecretGemOid)));
    }

    [Fact]
    public void A_bottle_comes_with_its_recipe_and_stays_while_its_run_is_unfinished()
    {
        using TestGame game = Open();
        Assert.Equal([310001], MarkContainerSelectionService.GetAvailableContainerSOs().Select(bottle => bottle.oId));
        PracticeTable.Complete("910002");
        List<MarkContainerSO> bottles = MarkContainerSelectionService.GetAvailableContainerSOs();
        // There is no bottle before the first one, and the search does not wrap round to the last.
        Assert.False(MarkContainerSelectionService.TryGetAdjacentContainer(bottles, -1, false, out _, out _));
        Assert.True(MarkContainerSelectionService.TryGetAdjacentContainer(bottles, 1, false, out _, out MarkContainerSO? next));
        MarkContainerSelectionService.SelectContainer(next.oId);

        SampleRun.Start();
        // Marks the run as already begun. The choice of another bottle is then ignored, and 310003
        // stays selected.
        GamePlayInfo.Current.GameSaveData.IsNewGame = false;
        MarkContainerSelectionService.SelectContainer(310001);
        Assert.Equal(310003, MarkContainerSelectionService.GetSelectedContainerOid());
    }

    [Fact]
    public void The_builder_answers_an_order_and_the_workshop_tells_its_kills()
    {
        using TestGame game = Towns.Open();
        int answers = 0;
        Towns.Workshop.SetKillCountForTesting(12);

        // The counter shows that the callback comes exactly once, already by the time the call
        // returns.
        new SceneObject().Add<ConstructionManager>().SubmitBuyItem(new ShopItemModel { shopItem = new() }, () => answers++);
        Towns.Workshop.LogCurrentKillCount();

        Assert.Equal(1, answers);
        Assert.EndsWith("kill count: 12", game.Lines[^1].Text);
    }
}
