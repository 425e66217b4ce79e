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
        Assert.InRange(Run.MaxNumberDict[ColorType.Red], 42, 60);

        Manager.GiveUpCurrentGameProgress();
        game.Step(10);

        Assert.InRange(Save.RoomIndex, 0, firstRoom);
        Assert.NotEqual(77, Run.CrystalCount);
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
        Room.CurrentMinionEnemyIndex = beaten;

        Assert.Equal((hasCombat, isComplete), (BattleController.IsRoomCombat(Room), BattleController.IsRoomComplete(Room)));
        Assert.True(BattleController.IsRoomCombat(null) && BattleController.IsRoomComplete(null));
    }
}
