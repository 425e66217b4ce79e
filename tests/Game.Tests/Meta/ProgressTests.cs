/*
 * Checks the progress that outlasts a run: achievements, cards, spirits and the reward for heat. A
 * test opens a game, usually through Towns.Open, acts through the static services and managers,
 * and reads the outcome from them or from the store. Listeners are attached before the action
 * whose notices they count. Where a restart matters, two games are opened one after the other on
 * the same folder.
 */
using static Game.Tests.Fixtures.Towns;

namespace Game.Tests.Meta;

public sealed class ProgressTests
{
    private const long Stove = 610000;
    private const long Cat = 610002;

    private static SpiritManager Spirits => SpiritManager.Instance;

    [Fact]
    public void Every_achievement_is_reached_by_what_the_game_reports_and_is_announced_once()
    {
        using TestGame game = Open();
        // A list rather than a set, so that an achievement announced twice makes the final
        // comparison fail.
        List<string> announced = [];
        AchievementService.OnUnlocked += reached => announced.Add(reached.Data.id);
        // Pays for the crafting, the purchase and the spirit's levels further down.
        Store.ObtainItem(DataMgr.StaticItem.All.Where(item => item.stackable).ToDictionary(item => item.oid, _ => 100_000L));

        AchievementTrigger.OnDungeonStarted();
        AchievementTrigger.OnCrossroad();
        AchievementTrigger.OnWarriorsChoiceOpened();
        AchievementTrigger.OnEnemyNodeSelected(new CombatMapNode { Enforcement = (EnforcementLevel)1 });
        for (int fight = 0; fight < 100; fight++)
            AchievementTrigger.OnBattleWon();
        Array.ForEach(Enum.GetValues<EnemyLocation>(), AchievementTrigger.OnZoneBossDefeated);
        foreach (CatalogEntryData card in CatalogService.MergeStaticAndUserData(CatalogTypeEnum.Blessing))
            AchievementTrigger.OnBuffAcquired(BattleArena.Blessing(card.oid));
        foreach (StaticCatalogEntryDO card in DataMgr.CatalogEntry.All)
            CatalogService.Unlock(card.oid);
        MagicScentManager.Instance.GetOrRestoreCurrentContainerOid();
        MagicScentManager.Instance.SetContainerScentLevel(640001, 1);
        AchievementTrigger.OnRunCompleted();

        Workshop.SetKillCountForTesting(5000);
        // Exists stops at the first recipe that TryCraft accepts, so each round crafts one and
        // then reads the statuses afresh. Repeatable recipes are skipped, as they could keep the
        // loop going while materials last. The purchase and the spirit's upgrade are still to
        // come, so the platinum achievement must stay locked throughout.
        while (Workshop.GetAllStatuses().Exists(recipe => !recipe.StaticData.Repeatable && Workshop.TryCraft(recipe.StaticData.Id)))
            Assert.False(AchievementTrigger.IsUnlocked(AchievementIds.PLATINUM_ALL));
        TownShop.TryPurchase("720011");
        Spirits.UpgradeSpiritDirect(Cat, 8);

        Assert.Equal(AchievementService.GetAllStatic().Select(row => row.id).Order(), announced.Order());
    }

    [Fact]
    public void A_reward_that_the_store_refuses_can_be_claimed_again()
    {
        using TestGame game = Open();
        game.ExpectsErrors = true;
        Assert.Null(AchievementService.ClaimReward(AchievementIds.FIRST_DUNGEON));
        AchievementTrigger.OnDungeonStarted();
        // With the gold at the largest long, the reward of 30 no longer fits and the claim returns
        // null. Once the gold is taken away the same claim succeeds and leaves exactly 30, so the
        // refusal did not use up the reward.
        Store.ObtainItem(Currencies.GoldOid, long.MaxValue);
        Assert.Null(AchievementService.ClaimReward(AchievementIds.FIRST_DUNGEON));
        UserItemService.SubUserItem(Currencies.GoldOid, long.MaxValue);
        Assert.True(AchievementService.ClaimReward(AchievementIds.FIRST_DUNGEON)!.isRewardReceived);
        Assert.Equal(30, Held(Currencies.GoldOid));
    }

    [Fact]
    public void A_card_only_moves_forward_and_counts_once()
    {
        using TestGame game = Open();
        int notices = 0;
        CatalogService.OnUnlocked += _ => notices++;
        Assert.Equal(CatalogEntryState.Locked, CatalogService.MarkDiscovered(810001)!.state);
        CatalogService.Unlock(810001);
        CatalogService.Unlock(810001);
        // Marking an unlocked card as discovered must not set it back.
        Assert.Equal(CatalogEntryState.Unlocked, CatalogService.MarkDiscovered(810001)!.state);
        // Two calls to Unlock, but one notice and one step of the achievement.
        Assert.Equal((1, 1), (notices, AchievementService.Find("CATALOG_SHADOW_COMPLETE")!.currentStep));
        Assert.Null(CatalogService.Unlock(830007));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_card_has_its_name_and_picture_also_after_the_pictures_were_given_back(bool preloads)
    {
        using TestGame game = Open();
        game.Await(CatalogInfoLoader.InitializeCatalogEntries(preloads));
        // The second look comes after the release at the end of the first, so the pictures must
        // load again.
        for (int look = 0; look < 2; look++)
        {
            Assert.All(Enum.GetValues<CatalogTypeEnum>().SelectMany(CatalogService.MergeStaticAndUserData), card =>
                Assert.True(card.entry is { name: not "", image: not null } && card.entry.oid == card.oid, $"{card.oid}"));
            CatalogInfoLoader.ReleaseLoadedSpriteHandles();
        }
    }

    [Fact]
    public void A_spirit_wakes_with_its_recipe_even_when_a_listener_fails()
    {
        using TestGame game = Open();
        game.ExpectsErrors = true;
        // Attached before the recipe is completed, so it throws while the spirit wakes; the spirit
        // and its achievement must come through all the same.
        SpiritCollecService.OnUnlocked += _ => throw new InvalidOperationException("on purpose");
        Assert.False(Spirits.SelectSingleSpirit(Cat));
        PracticeTable.Complete("930002");
        Assert.Equal([(Cat, 1)], SpiritSelectionService.GetAvailableSpirits().Select(spirit => (spirit.oid, spirit.level)));
        Assert.True(AchievementTrigger.IsUnlocked(AchievementIds.FIRST_SPIRIT));
    }

    /// <summary>
    /// Five levels from 3 cost 12 dust in all. With 11 nothing is bought, not even the levels that
    /// could be paid for. From 8, a request for three levels stops at 9 and takes only the 3 dust
    /// for that one level. At 9 the upgrade is refused and the dust stays.
    /// </summary>
    [Theory]
    [InlineData(3, 5, 12, 8, 0)]
    [InlineData(3, 5, 11, 3, 11)]
    [InlineData(8, 3, 10, 9, 7)]
    [InlineData(9, 1, 10, 9, 10)]
    public void A_spirit_pays_for_each_level_that_it_passes(int from, int by, int dust, int level, int left)
    {
        using TestGame game = Open();
        // A spirit starts at level 1, so from - 1 levels bring it to the starting level. This
        // happens before the dust is handed out and therefore costs none of it.
        SpiritCollecService.Upgrade(Stove, from - 1);
        Store.ObtainItem(Currencies.SpiritDustOid, dust);
        Assert.Equal(level > from, Spirits.UpgradeSpiritDirect(Stove, by));
        SpiritCollecData spirit = SpiritCollecService.Find(Stove)!;
        // One extra opens at every third level, by whole division: level 8 has 8 / 3 = 2.
        Assert.Equal((level, left, level / 3), (spirit.level, Held(Currencies.SpiritDustOid), spirit.unlockedExtras.Count));
    }

    [Fact]
    public void One_spirit_is_selected_and_stays_so_after_a_restart()
    {
        using var folder = new TemporaryFolder();
        using (Open(folder.Options))
        {
            int changes = 0;
            SpiritManager.OnSelectionChanged += _ => changes++;
            Assert.True(Spirits.UnlockSpiritDirect(Cat) && Spirits.UnlockSpiritDirect(Stove) && Spirits.SelectSpirit(Cat));
            // SelectSpirit does not push out the spirit already chosen, whereas SelectSingleSpirit
            // replaces it.
            Assert.False(Spirits.SelectSpirit(Stove));
            Assert.True(Spirits.SelectSingleSpirit(Stove) && Spirits.SelectSingleSpirit(Stove));
            // One change for Cat and one for Stove. Selecting Stove again succeeds but raises no
            // notice.
            Assert.Equal(2, changes);
            // Saved before the first game closes, as the second one reads the selection from the
            // same folder.
            SaveController.Save();
        }
        using (Open(folder.Options))
            Assert.Equal((Stove, 1), (Spirits.GetSelectedSpiritSO()!.oId, Spirits.GetSelectedSpiritSO()!.SpiritLevel));
    }

    [Fact]
    public void Heat_is_paid_once_for_each_bottle_and_at_most_ten_a_run()
    {
        using TestGame game = Open();
        (int Bottle, int Heat)[] wins = [(310001, 4), (310001, 17), (310001, 17), (310001, 12), (310002, 12)];
        // Each heat pays 2 dust, counted from the heat already paid for that bottle. The first win
        // pays 4 heat, so 8. The win at 17 has 13 left but pays ten, up to 14, so 20. The next
        // pays the remaining 3, so 6, and 12 lies below what is paid, so 0. The other bottle
        // starts from nothing and again pays ten of its 12.
        Assert.Equal([8, 20, 6, 0, 20], wins.Select(win => MagicScentManager.Instance.SettleContainerReward(win.Bottle, win.Heat)));
        Assert.Equal(54, Held(Currencies.SpiritDustOid));
    }

    [Fact]
    public void A_registered_handler_replaces_the_one_of_its_scent_and_the_chosen_bottle_is_remembered()
    {
        using var game = new TestGame();
        var handler = new PassiveScentHandler(MagicScentEffectType.ShopPriceIncrease);

        MagicScentEffectRegistry.RegisterHandler(handler);
        MagicScentManager.Instance.SetCurrentContainer(310002);

        // Compares the instance, so another handler for the same effect would not pass.
        Assert.Same(handler, MagicScentEffectRegistry.GetHandler(MagicScentEffectType.ShopPriceIncrease));
        Assert.Equal(310002, MagicScentManager.Instance.GetCurrentContainerOid());
    }
}
