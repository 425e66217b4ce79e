/*
 * Checks the state that belongs to one run: what giving up resets, how consumable usage reaches
 * the store, when a room counts as complete, and which lookups hand back the same object. Apart
 * from the attribute test, which needs only a config object, the tests open a game, set values on
 * the run, the save or the room directly, and then call the manager or static method under test.
 * The game sits in a using declaration, so it is disposed when the test method ends, even if an
 * assertion fails.
 */
namespace Game.Tests.Run;

public sealed class RunStateTests : RunTest
{
    [Fact]
    public void A_run_that_is_given_up_leaves_nothing_to_the_next()
    {
        using TestGame game = StartRun();
        int firstRoom = Save.RoomIndex;
        AdvanceTo(3);
        Run.CrystalCount = 77;
        Run.IncrementMaxNumber(ColorType.Red, 40);
        Run.IncrementMaxNumber(ColorType.Red, 2);
        // The smaller second value must add to the first and not lose to it: 40 + 2 = 42 is the
        // lower bound, and 60 leaves room for a starting value.
        Assert.InRange(Run.MaxNumberDict[ColorType.Red], 42, 60);

        Manager.GiveUpCurrentGameProgress();
        game.Step(10);

        Assert.InRange(Save.RoomIndex, 0, firstRoom);
        Assert.NotEqual(77, Run.CrystalCount);
        // A missing key reads as 0, so a cleared dictionary passes too; 39 is the highest value
        // that rules out the 40 added above.
        Assert.InRange(Run.MaxNumberDict.GetValueOrDefault(ColorType.Red), 0, 39);
    }

    [Fact]
    public void What_a_room_has_used_up_leaves_the_store_once()
    {
        const int Moss = 300001;
        using TestGame game = StartRun();
        UserItemService.AddUserItem(Moss, 5);
        Run.DungeonCurrentRoomConsumableUsage.Add(new SubItem { Oid = Moss, Num = 2 });

        Manager.syncInventoryConsumableUsage();
        // The repetition is the point: 5 - 2 = 3 must remain, while usage applied twice would
        // leave 1.
        Manager.syncInventoryConsumableUsage();

        Assert.Equal(3, InventoryLocalService.CountOf(Moss));
    }

    [Theory]
    [InlineData(false, 0, true)]
    [InlineData(true, 1, false)]
    [InlineData(true, 2, true)]
    public void A_room_is_complete_without_a_fight_or_after_its_last_one(bool hasCombat, int beaten, bool isComplete)
    {
        using TestGame game = Fights.Start();
        Room.HasCombat = hasCombat;
        Room.MinionEnemyCount = 2;
        // Of two minion fights, index 1 leaves one to come and index 2 leaves none. Without combat
        // the room is complete even at index 0.
        Room.CurrentMinionEnemyIndex = beaten;

        Assert.Equal((hasCombat, isComplete), (BattleController.IsRoomCombat(Room), BattleController.IsRoomComplete(Room)));
        // A missing room counts as combat and as complete at the same time.
        Assert.True(BattleController.IsRoomCombat(null) && BattleController.IsRoomComplete(null));
    }

    [Fact]
    public void Only_rooms_with_fights_count_as_combat_and_their_map_ends_in_a_reward()
    {
        using TestGame game = StartRun();
        CombatMapData map = CombatMapGenerator.GenerateMap(2, 0, 1, (EnemyLocation)0, 0, false);

        Assert.Equivalent(
            new[] { RoomType.NORMAL, RoomType.DUAL_CHALLENGE, RoomType.ELITE_CHALLENGE },
            Enum.GetValues<RoomType>().Where(GameInfoManager.IsCombatRoom).ToArray(),
            strict: true);
        Assert.Empty(map.GetRewardNode()!.NextNodeIds);
        // A map without a reward node answers with null and does not throw.
        Assert.Null(new CombatMapData().GetRewardNode());
    }

    [Fact]
    public void The_run_knows_the_chosen_scents_only_while_the_dungeon_list_stands()
    {
        using TestGame game = StartRun();
        DungeonManager dungeons = new SceneObject().Add<DungeonManager>();
        var scent = new ItemSO();

        dungeons.setSelectedMagicScentInfoSos([scent]);
        Assert.Same(scent, Assert.Single(dungeons.getSelectedMagicScentInfoSos()));
        Assert.Same(scent, Assert.Single(Manager.getMagicScentInfoSos()));

        // The manager reads the scents through the living dungeon list, so once that is destroyed
        // it has to give an empty list, not null.
        dungeons.DestroyNow();
        Assert.Empty(Manager.getMagicScentInfoSos());
    }

    [Fact]
    public void A_number_type_keeps_one_state_for_the_run()
    {
        using TestGame game = StartRun();
        // Emptied first, so that the first call has to make the Burn state and the second has to
        // find it.
        Run.NumberStates.Clear();

        NumberState burn = GameManager.GetState(NumberType.Burn);

        Assert.Same(burn, GameManager.GetState(NumberType.Burn));
        Assert.NotSame(burn, GameManager.GetState(NumberType.Heal));
    }

    [Fact]
    public void The_base_attributes_keep_their_places()
    {
        // Six different values, so that two getters with swapped places cannot pass.
        var config = new AppBaseConfig { basicAttribute = new(1, 2, 3, 4, 5, 6) };
        AppBaseConfig.BasicAttribute basic = config.GetBasicAttribute()!;

        float[] read =
        [
            basic.GetMoveSpeed(), basic.GetAttackPower(), basic.GetAttackMultiplier(),
            basic.GetAttackSpeed(), basic.GetMaxHealthPoints(), basic.GetDefense(),
        ];

        Assert.Equal([1, 2, 3, 4, 5, 6], read);
    }
}
