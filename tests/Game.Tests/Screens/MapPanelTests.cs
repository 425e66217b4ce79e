/*
 * Tests of the map between fights: the state of its paths, the choice of a node, the orb given on
 * the way and the drops a node describes. Most of them open a panel on the small forked map built
 * at the end, then complete, click or hold a node and wait until the battle is ready for the
 * player. The test of the drops needs no such map and asks the description provider about a node
 * it builds itself.
 */
using Engine.Testing;
using static Game.CombatMapPathState;

namespace Game.Tests.Screens;

public sealed class MapPanelTests
{
    /// <summary>
    /// Single makes a test fail if no panel is open, or if a second one has been left behind.
    /// </summary>
    private static CombatMapPanelCtrl Panel => App.Current.Scenes.FindAll<CombatMapPanelCtrl>().Single();

    /// <summary>
    /// Empty places in the inventory are skipped. There must be exactly one stack of orbs, even
    /// before the grant, or Single throws.
    /// </summary>
    private static int Orbs =>
        GamePlayInfo.Current.DungeonInventoryConsumables.Single(item => item?.oId == DungeonInventoryManager.ShopOrbOid)!.collapseNum;

    /// <summary>
    /// The eight states fit two paths from the start, one from each first enemy to the second, one
    /// from each second enemy to the meeting point, and two from there to the rewards. Choosing
    /// node 0 kills the three on the other side; the last two stay open because both ways share
    /// them.
    /// </summary>
    [Fact]
    public void The_ways_follow_the_player_and_who_is_passed_over_leaves()
    {
        // The test keeps the map it passes in, so it can look at the nodes behind the panel later.
        CombatMapData map = Fork();
        using TestGame game = Open(map);
        Assert.Equal([Available, Available, Future, Future, Future, Future, Future, Future], States());

        Panel.CompleteNode(0);
        // Completing a node only changes the paths here; the enemies passed over are removed by
        // this separate call. Node 1 loses its enemy, while node 2, which is next, must keep its
        // own.
        Panel.DestroyUnreachablePreSpawnedEnemies();
        Assert.Equal([Travelled, Dead, Available, Dead, Future, Dead, Future, Future], States());
        Assert.True(map.GetNode(1)!.PreSpawnedEnemy == null && map.GetNode(2)!.PreSpawnedEnemy != null);

        Panel.CompleteNode(2);
        Assert.Equal([Travelled, Dead, Travelled, Dead, Available, Dead, Available, Available], States());

        static IEnumerable<CombatMapPathState> States() => Panel.Paths.Select(path => path.State);
    }

    /// <summary>
    /// The click comes at once or after 80, 130 or 300 frames, so that it meets the opening of the
    /// map at different moments. None of them may lose the orb or give it twice.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(80)]
    [InlineData(130)]
    [InlineData(300)]
    public void The_orb_is_given_once_however_soon_a_node_is_picked(int frames)
    {
        using TestGame game = Open(Fork());
        // Counted before any frame is stepped, so that a grant during the waiting is included in
        // the difference.
        int before = Orbs;
        game.Step(frames);
        Node(0).OnClick();
        game.Until(() => BattleArena.Battle.IsWaitingForPlayer);

        Assert.Equal(before + 1, Orbs);
        // The grant must also have reached the save on disk, not just the running game.
        Assert.Equal(1, GamePlayInfo.Current.GameSaveData.LoadFromDisk().orbGrantedRoomIndex);
    }

    [Fact]
    public void A_node_is_felt_when_it_is_pressed_and_again_when_it_is_held()
    {
        using TestGame game = Open(Fork());
        game.Until(() => Finger.CanTap(Node(0).Object));
        var gamepad = new Gamepad();
        // Put in once the node can be tapped, so that shakes during the opening are not counted.
        game.App.Device = gamepad;

        game.Finger.Hold(Node(0).Object);
        // Three frames are enough for the press but not for the hold; the second shake comes
        // before the finger is lifted.
        game.Step(3);
        Assert.Equal(1, gamepad.Shakes);
        game.Until(() => !game.Finger.IsBusy);
        Assert.Equal(2, gamepad.Shakes);
    }

    /// <summary>
    /// An exception in the handler must bring the panel back to waiting instead of leaving it
    /// locked. The real handler is then put back, and the other node has to lead into a fight.
    /// </summary>
    [Fact]
    public void A_choice_that_fails_can_be_made_again()
    {
        using TestGame game = Open(Fork());
        game.ExpectsErrors = true;
        Action<CombatMapNode>? enter = Panel.OnNodeSelected;
        Panel.OnNodeSelected = _ => throw new InvalidOperationException("on purpose");
        Node(0).OnClick();
        game.Until(() => Panel.IsWaitingForPlayer);
        Panel.OnNodeSelected = enter;
        Node(1).OnClick();
        game.Until(() => BattleArena.Battle.IsWaitingForPlayer);
    }

    /// <summary>
    /// An item number of 0 stands for no item: the third row then promises 20 extra crystals
    /// instead of one piece of an item. Yellow shows both cases, as it drops an item only when
    /// enforced.
    /// </summary>
    [Theory]
    [InlineData(ColorType.Red, EnforcementLevel.None, 230012, "")]
    [InlineData(ColorType.Yellow, EnforcementLevel.None, 0, "")]
    [InlineData(ColorType.Yellow, EnforcementLevel.Enforced, 210033, "强化+50%")]
    [InlineData(ColorType.Blue, EnforcementLevel.SuperEnforced, 210034, "超强化+100%")]
    public void A_node_promises_what_its_enemy_drops(ColorType color, EnforcementLevel level, int itemOid, string enforcement)
    {
        using TestGame game = Fights.Start();
        EnemyJsonData enemy = EnemyDataLoader.GetEnemyDataByCategoryAndLocation(EnemyCategory.Minion, EnemyLocation.Shadow)
            .First(record => record.enemyColor == color);
        // The node has just the enemy's number and no spawned enemy, so the description has to
        // come from the data.
        var node = new CombatMapNode { SelectedEnemyOid = enemy.oid, Enforcement = level };
        // The icon rows belong to the last entry, in the order crystals, gold and then the item or
        // its substitute.
        List<GlossaryIconRow> rows = CombatNodeDescriptionProvider.BuildDropEntries(node)[^1].iconRows!;

        Assert.Equal([$"x{enemy.dropCrystalCount}", $"x{enemy.dropGoldCount}", itemOid > 0 ? "x1" : "x20"], rows.Select(row => row.amount));
        Assert.Contains(itemOid > 0 ? InventoryService.ParseToItemSO(itemOid, true, 1)!.ObjectName : "额外奇物水晶", rows[2].label);
        Assert.Equal(enforcement,
            string.Concat(CombatNodeDescriptionProvider.BuildEnforceEntries(node).Select(entry => entry.displayName + entry.definition)));
    }

    /// <summary>
    /// Counts the shakes whatever their strength or length, and reports each as done.
    /// </summary>
    private sealed class Gamepad : Device
    {
        public int Shakes { get; private set; }

        public override bool Vibrate(float strength, float seconds) => ++Shakes > 0;
    }

    private static CombatMapNodeCtrl Node(int id) => Panel.Nodes.Single(view => view.Node.NodeId == id);

    private static TestGame Open(CombatMapData map) => Fights.Start(new BattlePlan { Map = map });

    /// <summary>Two separate ways of two enemies each, which meet before two rewards.</summary>
    private static CombatMapData Fork() => new()
    {
        LayerCount = 3,
        AllNodes =
        [
            new(0, 0, 0) { IsSelectable = true, NextNodeIds = [2] },
            new(1, 0, 1) { IsSelectable = true, NextNodeIds = [3] },
            new(2, 1, 0) { NextNodeIds = [4, 5] },
            new(3, 1, 1) { NextNodeIds = [4, 5] },
            new(4, 2, 0) { IsRewardNode = true },
            new(5, 2, 1) { IsRewardNode = true, RewardChoice = CombatMapRewardChoice.Prayer },
        ],
    };
}
