/*
 * Checks the bookkeeping of a run: gold, item tallies, the order of enemies and the entry into the
 * final land. The methods are called directly on the managers, after Fights.Start has set up the
 * live state that Current and Flow reach statically.
 */
namespace Game.Tests.Run;

public sealed class RunLedgerTests
{
    private static GamePlayInfo Current => GamePlayInfo.Current;
    private static GameManager Flow => GameManager.Instance;

    [Fact]
    public void Gold_is_never_spent_below_nothing()
    {
        using TestGame game = Fights.Start();
        Current.GoldCount = 10;
        DungeonInventoryManager.Instance.obtainExtraGold(5);
        // 10 + 5 - 12 leaves 3; the second 12 exceeds that and takes what is there.
        Flow.ConsumeGold(12);
        Assert.Equal(3, Current.GoldCount);
        Flow.ConsumeGold(12);
        Assert.Equal(0, Current.GoldCount);
    }

    [Fact]
    public void Tallies_add_up_by_item_and_leave_what_they_were_given_alone()
    {
        var moss = new Item { itemId = 1, oid = 300001, num = 2 };
        Dictionary<int, Item> gained = [];
        GameManager.UpdateItemMap(gained, moss);
        GameManager.UpdateItemMap(gained, moss);
        // The map must hold an item of its own: adding to moss itself would change the caller's
        // count too.
        Assert.Equal((4, 2), (gained[1].num, moss.num));

        using TestGame game = Fights.Start();
        ItemSO orb = AddressableResourceLoader<ItemSO>.Instance.GetResource(DungeonInventoryManager.ShopOrbOid)!;
        Dictionary<long, Item> used = [];
        DungeonInventoryManager.UpdateUsedItemMap(used, orb, 1);
        // 1 + int.MaxValue would wrap to a negative count, so the sum has to stop at the maximum.
        DungeonInventoryManager.UpdateUsedItemMap(used, orb, int.MaxValue);
        Assert.Equal(int.MaxValue, Assert.Single(used).Value.num);
    }

    [Theory]
    [InlineData(1, 1, false)]
    [InlineData(2, 1, true)]
    [InlineData(3, 1, false)]
    [InlineData(2, 0, false)]
    public void The_elites_come_after_the_plain_enemies(int beaten, int elites, bool isEliteNext)
    {
        using TestGame game = Fights.Start();
        CurrentRoomData room = GameInfoManager.Instance.getCurrentRoomInfo();
        room.NormalEnemyCount = 2;
        room.EliteEnemyCount = elites;
        // The total covers both kinds. With one elite, 2 beaten makes the elite next, while 3
        // beaten leaves nobody.
        room.MinionEnemyCount = 2 + elites;
        room.CurrentMinionEnemyIndex = beaten;

        Assert.Equal(isEliteNext, Flow.IsNextEliteMinion());
    }

    [Fact]
    public void The_final_land_is_entered_without_the_roads_enemies_and_paused()
    {
        using TestGame game = Fights.Start();
        SceneObject enemy = Flow.EnterNewLand(groundIndex: 2)!;
        Flow.EnterFinalLandChoose();
        game.Step();

        Assert.True(enemy == null);
        Assert.Equal(0, Time.Scale);
    }
}
