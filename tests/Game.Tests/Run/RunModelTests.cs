/*
 * Checks the rules by which a run's state changes in memory: balances, discounts, blessing slots,
 * and the step from room to room and land to land. Most tests start a run without a fight, bring
 * it to a room with AdvanceTo and compare Run, Save and Room afterwards. Several register handlers
 * that throw or never finish, to show which part of a change is already settled when a listener
 * fails. The last tests need loaded scenes or broken configuration instead.
 */
namespace Game.Tests.Run;

public sealed class RunModelTests : RunTest
{
    [Fact]
    public void Balances_are_announced_around_the_change_and_stored_whatever_listeners_do()
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        Run.CrystalCount = 30;
        List<string> heard = [];
        // Registered first, so the listeners after it show that one failing screen neither
        // silences the others nor stops the change.
        GamePlayInfo.OnCrystalObtain += (_, _, _) => throw new InvalidOperationException("a broken screen");
        GamePlayInfo.OnCrystalObtain += (_, balance, change) => heard.Add($"before {Run.CrystalCount} {balance} {change}");
        GamePlayInfo.OnCrystalObtainAfter += (_, balance, change) => heard.Add($"after {Run.CrystalCount} {balance} {change}");

        Run.ApplyCrystalDelta(0);
        // Only 30 can be taken from 30, so listeners hear -30 and not -50. The first one still
        // sees the old count beside the coming balance of 0; the delta of 0 before it is not
        // announced.
        Run.ApplyCrystalDelta(-50);
        Assert.Equal(["before 30 0 -30", "after 0 0 -30"], heard);

        Run.CrystalCount = int.MaxValue - 1;
        Run.ApplyCrystalDelta(10);
        Assert.Equal(int.MaxValue, Run.CrystalCount);
    }

    /// <summary>
    /// 20 and 50 percent off leave 0.8 * 0.5 = 40 percent, and the recipe takes a tenth of that:
    /// 36. A discount above 100 ends at a price of 0, not below.
    /// </summary>
    [Theory]
    [InlineData(new[] { 20, 50 }, false, 40)]
    [InlineData(new[] { 20, 50 }, true, 36)]
    [InlineData(new[] { 10 }, true, 81)]
    [InlineData(new[] { 150 }, false, 0)]
    public void Discounts_multiply(int[] percents, bool hasRecipe, int pricePercent)
    {
        using var game = StartRun();
        int changes = 0;
        GamePlayInfo.OnShopDiscountChanged += () => changes++;
        // Registers each source twice. The event count must equal the number of distinct sources,
        // so a repeated registration neither lowers the price again nor announces anything.
        foreach (int percent in percents.Concat(percents))
            Run.RegisterShopDiscount($"source {percent}", percent);
        if (hasRecipe)
            CompleteRecipe("910018");
        Assert.Equal((pricePercent, percents.Length), (Run.GetCurrentShopPricePercent(), changes));
    }

    [Fact]
    public void Changed_slots_are_announced_except_while_a_run_is_cleared()
    {
        using var game = StartRun();
        List<(int, int)> heard = [];
        RogueActionHandler.Instance.RegistRogueBuffCapacityChanged((grace, divine) =>
        {
            heard.Add((grace, divine));
            return Task.CompletedTask;
        });
        game.Await(Run.ChangeGraceBuffCapacityAsync(2));
        game.Await(Run.ChangeDivineBuffCapacityAsync(0));
        // Nine is more than there are; one slot remains. The change by 0 before it goes
        // unannounced, which leaves two entries in the list.
        game.Await(Run.ReduceBlessingSlotAsync(9));
        // While this flag is up, a change of slots reaches no handler.
        GameInfoManager.IsPreparingFreshRunState = true;
        game.Await(Run.ChangeGraceBuffCapacityAsync(1));
        Assert.Equal([(7, 2), (1, 2)], heard);
    }

    [Fact]
    public void A_fresh_run_keeps_only_what_was_chosen_before_it()
    {
        using var game = StartRun();
        AdvanceTo(9);
        Grant(Blessing(530000));
        // An increase of 500 lifts both weights out of the range 1 to 499 checked below, so a
        // leftover would show.
        Run.CurrentGameData.BuffTypeProbability[BuffType.FIRE] += 500;
        Run.CurrentGameData.NumberEffectProbability[ColorType.Red][NumberType.Burn] += 500;
        Run.GoldCount = 70;

        game.Await(Manager.PrepareFreshRunStateAsync());

        Assert.Equal(
            (1, true, 0, EnemyLocation.Shadow), (Save.RoomIndex, Save.IsNewGame, Run.GoldCount, Run.CurrentGameData.CurrentLocation));
        Assert.Empty(Run.OwnedBuffs);
        Assert.Empty(Save.SelectedGraceBuffs);
        Assert.InRange(Run.CurrentGameData.BuffTypeProbability[BuffType.FIRE], 1, 499);
        Assert.InRange(Run.CurrentGameData.NumberEffectProbability[ColorType.Red][NumberType.Burn], 1, 499);
        // The bottle was chosen before the run and must survive the clearing that empties
        // blessings and gold.
        Assert.Equal(SampleRun.ApprenticeBottle, Run.SelectedMarkContainer?.oId);
        // Were the flag left up, later changes of slots would stay silent.
        Assert.False(GameInfoManager.IsPreparingFreshRunState);
    }

    [Fact]
    public void Bosses_lead_into_the_next_land_and_the_last_one_nowhere()
    {
        using var game = StartRun();
        AdvanceTo(7);
        // Promised in the last room of one land, paid on entering the next, and then set back to 0
        // so that it cannot be paid twice.
        Save.PendingNextZoneCrystals = 25;
        AdvanceTo(8);
        Assert.Equal((EnemyLocation.Lava, 25, 0), (Run.CurrentGameData.CurrentLocation, Run.CrystalCount, Save.PendingNextZoneCrystals));
        Assert.InRange(Run.CurrentLocationBossOid, 830002, 830003);
        Assert.Contains($"{Run.CurrentLocationBossOid}", Run.CurrentGameData.EnemyPrefabDictionary.Keys);

        AdvanceTo(35);
        // Asks for a normal room after the last one; the index stays at 35 and the room is still
        // the boss's.
        Enter(RoomType.NORMAL);
        Assert.Equal((35, EnemyLocation.Rock, RoomType.BOSS), (Save.RoomIndex, Run.CurrentGameData.CurrentLocation, Room.RoomType));
    }

    [Fact]
    public void An_advance_that_fails_skips_nothing()
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        AdvanceTo(7);
        Assert.True(Manager.LoadNextRoom(null!).IsFaulted);
        // Takes out the Lava enemies and the general prefab, so nothing is left to fall back on.
        // The addresses are listed first because taking them out changes what is being searched.
        foreach (string address in Assets.Addresses<Template>("LavaEnemyPrefab").Append("EnemyPrefab").ToList())
            Assets.TakeOut(address);
        Assert.True(Manager.LoadNextRoom(Manager.getRoomList()[0]).IsFaulted);
        // Room and land move together or not at all, so the same step can be tried again.
        Assert.Equal((7, EnemyLocation.Shadow), (Save.RoomIndex, Run.CurrentGameData.CurrentLocation));

        // The general prefab alone is enough to enter the new land.
        Assets.Put("EnemyPrefab", new Template("EnemyPrefab", _ => { }));
        AdvanceTo(8);
        Assert.Equal(EnemyLocation.Lava, Run.CurrentGameData.CurrentLocation);
    }

    /// <summary>
    /// In the first row the gain handler throws before anything is paid, so the 25 stay promised.
    /// In the second it halves them to 12 and the later handler throws; the payment stands and the
    /// promise is used up.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 25)]
    [InlineData(false, 12, 0)]
    public void Promised_crystals_stay_promised_exactly_when_a_failure_kept_them_away(
        bool failsBeforeTheyArrive, int balance, int stillPromised)
    {
        using var game = StartRun();
        game.ExpectsErrors = true;
        AdvanceTo(7);
        Save.PendingNextZoneCrystals = 25;
        RogueActionHandler.Instance.RegistMageCristalGain(
            amount => failsBeforeTheyArrive ? throw new InvalidOperationException() : Task.FromResult(amount / 2));
        RogueActionHandler.Instance.RegistMageCristalGainApplied(_ => throw new InvalidOperationException());

        AdvanceTo(8);

        // Resumes first, so the balance and the promise are compared as they come back from the
        // save.
        SampleRun.Resume();
        Assert.Equal((8, balance, stillPromised), (Save.RoomIndex, Run.CrystalCount, Save.PendingNextZoneCrystals));
    }

    [Fact]
    public void Nothing_is_written_halfway_into_the_next_land()
    {
        using var game = StartRun();
        RogueBuffBase first = Blessing(530000), second = Blessing(530001);
        Grant(first);
        Grant(second);
        AdvanceTo(7);
        string written = File.ReadAllText(SavePath);
        var popup = new TaskCompletionSource();
        // The returned task stays open until the popup is closed, which holds the advance in the
        // middle of its change.
        RogueActionHandler.Instance.RegistMageCristalGainApplied(_ => popup.Task);
        Save.PendingNextZoneCrystals = 25;

        // Not awaited here: the two calls that follow must meet the half-finished advance and
        // leave the file alone.
        Task advance = Manager.LoadNextRoom(Manager.getRoomList()[0]);
        Save.SaveRunCheckpointIfSafe(RunCheckpointReason.ItemObtained);
        RogueManager.Instance.UpdateBuffOrder([second.InstanceId, first.InstanceId]);
        Assert.Equal(written, File.ReadAllText(SavePath));

        popup.SetResult();
        game.Await(advance);
        // The new order was not lost, only held back; it is on disk once the advance has ended.
        Assert.Equal([530001, 530000], Save.LoadFromDisk().selectedGraceBuffs.Select(record => record.Oid));
    }

    [Fact]
    public void A_room_that_is_a_scene_replaces_the_last_one_and_a_missing_boss_scene_nothing()
    {
        using var game = new TestGame();
        game.Await(BattleArena.StartAsync(new BattlePlan()));
        // Single throws if two content scenes are loaded, so this also proves that the old one has
        // gone.
        Scene Content() => game.App.Scenes.Loaded.Single(scene => scene.Name == nameof(SceneName.ForestContentScene));
        Scene old = Content();
        Run.IsInFinalLand = true;

        Manager.loadNextScene();
        game.Until(() => !Run.IsInFinalLand);
        Scene fresh = Content();
        Assert.NotSame(old, fresh);
        Assert.Empty(game.Errors);

        game.ExpectsErrors = true;
        Manager.enterBossScene();
        // Gives the failed change time to do harm; the scene in use must still be the same object.
        game.Step(5);
        Assert.Same(fresh, Content());
    }

    [Fact]
    public void The_way_back_to_town_is_taken_once_and_gives_the_runs_assets_back()
    {
        using var game = StartRun();
        int loads = 0;
        game.App.Scenes.SceneLoaded += scene => loads += scene.Name == nameof(SceneName.MyRoomScene) ? 1 : 0;
        Manager.LoadMyRoomScene();
        // The second call comes while the first is still under way and must not load the town
        // again.
        Manager.LoadMyRoomScene();
        game.Until(() => !GameInfoManager.IsLoadingMyRoomScene);
        Assert.Equal(1, loads);
        Assert.Empty(Run.CurrentGameData.EnemyPrefabDictionary);
    }

    [Fact]
    public void Unusable_configuration_falls_back()
    {
        using var game = new TestGame { ExpectsErrors = true };
        Assets.Put("appGameConfig", """{ "EnemyDungeonParams": [1] }""");
        // With each weight at zero there is nothing to draw by, yet the map below must still get a
        // layer of two nodes.
        Assets.Put("combatMapConfig", """{ "nodeCountWeights": { "weight1Node": 0, "weight2Nodes": 0, "weight3Nodes": 0 } }""");
        Assets.Put("roomConfig", "{ broken");
        // The broken texts are put in place before the run starts, so that it meets them while it
        // is being set up.
        SampleRun.Start();

        Assert.True(Room.EnemyInitHealthPoint > 0);
        Assert.All(Manager.getRoomList(), card => Assert.Equal(("NORMAL", true), (card.DisplayName, card.HasCombat)));
        CombatMapData map = CombatMapGenerator.GenerateMap(20, 0, 1, EnemyLocation.Shadow, 0, false);
        Assert.Contains(map.AllNodes.CountBy(node => node.LayerIndex), layer => layer.Value == 2);
    }
}
