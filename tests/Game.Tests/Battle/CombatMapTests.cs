/*
 * Plays battle rooms inside a TestGame and checks how they are entered and left: by a choice on
 * the combat map, alone when the map cannot be built, and straight through when there is nothing
 * to fight. Controller, Room and Panel look their target up on each access, so a test has to start
 * a battle before using them. Open starts one without awaiting its end, and the test then steps
 * the game until the state it needs is reached.
 */
using static Game.BattleArena;

namespace Game.Tests.Battle;

public sealed class CombatMapTests
{
    private static BattleController Controller => BattleController.Instance;
    private static CurrentRoomData Room => GameInfoManager.Instance.getCurrentRoomInfo();
    private static CombatMapPanelCtrl Panel => App.Current.Scenes.Find<CombatMapPanelCtrl>(includeInactive: true)!;

    [Fact]
    public void Each_showing_of_the_map_takes_one_choice()
    {
        using var game = new TestGame();
        int enemies = 0;
        // The trigger is registered from the BeforeFight action, so the counter is in place when
        // the fight brings in its enemies.
        Open(game,
            () => GameGenerateManager.Instance.OnEnemyGeneratedActions.RegisterTrigger(_ => Task.FromResult(enemies++)));
        game.Until(() => Controller.isCombatMapActive);
        (CombatMapNode fight, CombatMapNode reward) = (Room.CombatMap!.AllNodes[0], Room.CombatMap.AllNodes[1]);

        // The reward is pressed too early, the fight twice and the reward once more through the
        // other callback. One fight may come of it, so the enemy counter has to read 1 when the
        // map returns.
        Panel.OnNodeSelected!(reward);
        Panel.OnNodeSelected(fight);
        Panel.OnNodeSelected(fight);
        Panel.OnRewardNodeSelected!(reward);
        game.Until(() => Controller.IsWaitingForPlayer);
        game.EndTurn();
        game.Until(() => Controller.isCombatMapActive);
        Assert.Equal((1, true, true), (enemies, fight.IsCompleted, reward.IsSelectable));

        // The second press must not pay again: the scene may hold one item more than DropItems,
        // not two.
        Panel.OnRewardNodeSelected(reward);
        Panel.OnRewardNodeSelected(reward);
        game.Step(600);
        Assert.Equal(
            (Room.DropItems.Count + 1, false), (App.Current.Scenes.FindAll<RewardItemClickCtrl>().Count, Controller.isCombatMapActive));
    }

    [Fact]
    public void A_map_that_cannot_be_built_is_walked_alone()
    {
        using var game = new TestGame();
        game.ExpectsErrors = true;
        // Building the panel throws. Open has switched WalksMapAlone off, so reaching the player's
        // turn shows that the failure itself leads on into the fight.
        Assets.Put(CombatMapPanelCtrl.Address, new Template("Broken", _ => throw new InvalidOperationException()));
        Open(game);
        game.Until(() => Controller.IsWaitingForPlayer);
    }

    [Fact]
    public void A_room_without_enemies_is_passed()
    {
        using var game = new TestGame();
        Action empty = () => (Room.CombatMap, Room.NormalEnemyCount, Room.EliteEnemyCount) = (null, 0, 0);
        game.Await(StartAsync(Fights.Plain with { BeforeFight = empty }));
        game.Await(NextFightAsync());
        Assert.Equal((2, 0), (GamePlayInfo.Current.GameSaveData.RoomIndex, GamePlayInfo.Current.KilledEnemyNum));
    }

    [Theory]
    [InlineData(RoomType.TRADE)]
    [InlineData(RoomType.SPRING)]
    [InlineData(RoomType.EVENT)]
    public void A_room_without_a_fight_is_left_once_and_counts_no_kill(RoomType kind)
    {
        using var game = new TestGame();
        Action enter = () => GameInfoManager.Instance.GenerateCurrentRoomData(GameInfoManager.Instance.BuildRoomParam(kind));
        game.Await(StartAsync(Fights.Plain with { HasViews = true, BeforeFight = enter }));
        // A hundred steps of 0.1 seconds give the room ten seconds to move on by itself. RoomIndex
        // must still be 2 after the explicit call, not 3.
        game.Step(100, 0.1f);
        game.Await(NextFightAsync());
        Assert.Equal((2, 0), (GamePlayInfo.Current.GameSaveData.RoomIndex, GamePlayInfo.Current.KilledEnemyNum));
    }

    [Fact]
    public void A_loading_cover_that_no_map_lifts_is_lifted_once_after_ten_seconds()
    {
        using var game = new TestGame();
        game.Await(StartAsync(Fights.Plain));
        int lifted = 0;
        Controller.QueueInitialMapCoverRelease(() => Task.FromResult(lifted++));
        // 99 steps of 0.1 seconds make 9.9, just short of the limit. The 200 after that run on to
        // 29.9, where a second release would show.
        game.Step(99, 0.1f);
        Assert.Equal(0, lifted);
        game.Step(200, 0.1f);
        Assert.Equal(1, lifted);
    }

    private static void Open(TestGame game, Action? beforeFight = null)
    {
        // Added last, so it runs after the caller's action. Adding to a null delegate is allowed,
        // which lets beforeFight be left out.
        beforeFight += () => Controller.WalksMapAlone = false;
        StartAsync(Fights.Plain with { HasViews = true, AttackPower = 1000, BeforeFight = beforeFight }).Forget();
        game.Until(() => BattleController.InstanceOrNull != null);
    }
}
