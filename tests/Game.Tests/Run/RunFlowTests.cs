/*
 * Plays runs through the game's scenes, from loading through fights to death, settlement and town,
 * and checks what a later start finds. Tests about restoring hand the options of one
 * TemporaryFolder to several games in turn, so a later game meets the save that an earlier one
 * left. The games follow one another, not side by side, because Current, Player and Enemy are
 * reached statically. The helpers at the end drive the recurring stretches: Enter goes as far as
 * the player's first turn, WinFight wins, and LeaveSettlement and FailToLoad end in the town.
 */
using static Game.BattleArena;

namespace Game.Tests.Run;

public sealed class RunFlowTests
{
    /// <summary>
    /// Asks for the current instance on each use, so a test that starts a second game does not go
    /// on reading the first one's state.
    /// </summary>
    private static GamePlayInfo Current => GamePlayInfo.Current;

    [Fact]
    public void A_run_begins_in_the_load_scene_and_is_restored_after_its_last_won_fight()
    {
        using var folder = new TemporaryFolder();
        (float, int, int, int) saved;
        using (TestGame game = Enter(folder))
        {
            Assert.Equal((15, 6, 12), (Player.healthPoints, Player.attackPower, Current.RunMarkEntities.Count));
            Assert.Equal(DungeonInventoryManager.ShopOrbOid, Current.DungeonInventoryConsumables[^1].oId);
            game.EndTurn();
            WinFight(game);
            // Read while the first game still runs. WinFight has raised the attack power to 1000,
            // so the sum cannot be mistaken for a new run's 6 + 15.
            saved = Progress();
        }
        using (Enter(folder))
        {
            Assert.Equal(saved, Progress());
            Assert.True(App.Current.Scenes.Find<RunLoadingScreen>() == null);
        }

        static (float, int, int, int) Progress() => (
            Player.attackPower + Player.healthPoints, Current.CrystalCount, Current.GameSaveData.RoomIndex,
            GameInfoManager.Instance.getCurrentRoomInfo().CombatMap!.AllNodes.Count(node => node.IsCompleted));
    }

    [Fact]
    public void Leaving_in_the_middle_of_a_fight_brings_the_same_enemy_back()
    {
        using var folder = new TemporaryFolder();
        HashSet<int> met = [];
        // The first start makes the run and the other two restore it with its fight unfinished.
        // The set swallows repeats, so a single entry means the same enemy three times.
        for (int start = 0; start < 3; start++)
        {
            using (Enter(folder))
                met.Add(Enemy.BasicData.oid);
        }
        Assert.Single(met);
    }

    [Fact]
    public void A_death_ends_the_saved_run_at_once()
    {
        using var folder = new TemporaryFolder();
        using (TestGame game = Enter(folder))
        {
            WinFight(game);
            // Far more than the 15 health points a run begins with. The game closes right
            // afterwards with its settlement untouched, so the end of the run must already be on
            // disk.
            game.Await(Player.ModifyHealthPoints(-1000));
        }
        // Enter is no use here: it waits for a fight, while the dead run leads to its settlement.
        using (var game = new TestGame(folder.Options))
        {
            game.Load(nameof(SceneName.GameLoadScene));
            LeaveSettlement(game);
        }
        // A new run has its attack power of 6 again instead of the 1000 from WinFight.
        using (Enter(folder))
            Assert.Equal((6, 0), (Player.attackPower, Current.CrystalCount));
    }

    [Fact]
    public void After_a_death_the_player_goes_on_to_the_town()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true, HealthPoints = 1 });
        // With one health point, the enemy's answer to a single ended turn is enough to kill.
        game.EndTurn();
        LeaveSettlement(game);
        Assert.True(Current.GameSaveData.LoadFromDisk().isNewGame);
    }

    [Fact]
    public void The_light_comes_back_after_a_room_that_was_crossed_without_a_fight()
    {
        using TestGame game = Fights.Start(Fights.Plain with { Room = 5, HasViews = true });
        game.Await(WinAsync());
        PassOn();
        // Waiting for the fight of room 7 after starting in room 5 makes sure that room 6 was both
        // entered and left.
        game.PlayUntil(
            new AutoPlayer(game.Finger), () => Current.GameSaveData.RoomIndex == 7 && BattleArena.Battle.IsWaitingForPlayer, seconds: 120);
        Assert.Equal((0, false), (ScreenFade.Alpha, UITransitionManager.Instance.IsTransitioning));
    }

    [Fact]
    public void A_run_left_just_after_a_boss_goes_on_in_the_next_land()
    {
        using var folder = new TemporaryFolder();
        using (var game = new TestGame(folder.Options))
        {
            game.Await(StartAsync(Fights.Plain with { Room = 7, EnemyOid = 830001, AttackPower = 1e6f }));
            GameManager.Instance.AttackEnemy();
            game.Until(() => IsWon);
            // The reason is stored as soon as the boss falls, before anyone moves on; the second
            // game has to find its way from there.
            Assert.Equal(RunCheckpointReason.BossDefeated, Current.GameSaveData.CheckpointReason);
        }
        using var again = new TestGame(folder.Options);
        // The first game stopped in room 7, so the step into room 8 and the change of land happen
        // in this second game.
        again.Await(RestoreUnseenAsync());
        again.Await(NextFightAsync());
        Assert.Equal((8, EnemyLocation.Lava), (Current.GameSaveData.RoomIndex, Enemy.BasicData.location));
    }

    [Fact]
    public void A_restored_run_that_cannot_enter_its_next_room_is_given_up_in_the_end()
    {
        using var folder = new TemporaryFolder();
        using TestGame game = Enter(folder);
        game.ExpectsErrors = true;
        // Saves the run as one that still owes its rewards, so a restore has to lead on towards
        // the next room instead of into a fight.
        Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RewardGenerated);
        // Empties the room cards whenever the content scene loads, so that each attempt finds no
        // next room to enter.
        App.Current.Scenes.SceneLoaded += scene =>
        {
            if (scene.Name == nameof(SceneName.ForestContentScene))
                GameInfoManager.Instance.getRoomList().Clear();
        };
        for (int attempt = 0; attempt < GameLoadManager.MaxConsecutiveLoadFailures; attempt++)
            FailToLoad(game);
        Assert.True(Current.GameSaveData.LoadFromDisk().isCompleted);
    }

    [Fact]
    public void A_new_run_whose_scene_fails_to_set_up_is_not_restored()
    {
        using var game = new TestGame { ExpectsErrors = true };
        // Takes away a service that the run needs while its scene is being set up, which makes the
        // setup fail after the scene itself has loaded.
        App.Current.Scenes.SceneLoaded += scene =>
        {
            if (scene.Name == nameof(SceneName.ForestContentScene))
                MarkDeckService.Instance.Object.Destroy();
        };
        game.Load(nameof(SceneName.GameLoadScene));
        // The text tells the player that loading failed and that they are back in the lobby. It is
        // awaited before the town scene because it may be gone later.
        game.Until(() => App.Current.Scenes.FindAll<Label>().Exists(label => label.Text == "加载失败，已返回大厅"));
        game.Until(() => App.Current.Scenes.Active.Name == nameof(SceneName.MyRoomScene));
        Assert.True(Current.GameSaveData.IsNewGame);
    }

    [Fact]
    public void A_strong_player_passes_all_rooms_and_wins()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HealthPoints = 1e6f, AttackPower = 1e9f });
        HashSet<EnemyLocation> bossLands = [];
        // Each pass, including one cut short by continue, ends in a step of half a second; without
        // it the game would stand still. The frame limit turns an endless wait into a failure that
        // names the room.
        for (int frames = 0; !GameManager.Instance.IsRunTerminating; game.Step(seconds: 0.5f))
        {
            Assert.True(++frames < 20_000, $"The run stands still in room {Current.GameSaveData.RoomIndex}.");
            PassOn();
            if (!BattleController.Instance.IsWaitingForPlayer)
                continue;
            // Noted before the attack, because the blow may already bring another enemy into
            // place.
            if (Enemy.BasicData.category == EnemyCategory.Boss)
                bossLands.Add(Enemy.BasicData.location);
            GameManager.Instance.AttackEnemy();
        }
        Assert.Equal(
            (35, SettlementTriggerType.Completed, 5), (Current.GameSaveData.RoomIndex, Current.FinalSettlementType, bossLands.Count));
    }

    [Fact]
    public void The_third_failed_load_in_a_row_gives_the_saved_run_up()
    {
        using var folder = new TemporaryFolder();
        using TestGame game = Enter(folder);
        game.ExpectsErrors = true;
        // Takes out the enemy prefabs that this run has loaded, so a restore can no longer get
        // them.
        Current.CurrentGameData.EnemyPrefabDictionary.Keys.ToList().ForEach(Assets.TakeOut);
        List<bool> isGivenUp = [];
        for (int attempt = 0; attempt < GameLoadManager.MaxConsecutiveLoadFailures; attempt++)
        {
            FailToLoad(game);
            isGivenUp.Add(Current.GameSaveData.LoadFromDisk().isCompleted);
        }
        // Also pins MaxConsecutiveLoadFailures to three, since the list gets one entry per
        // attempt.
        Assert.Equal([false, false, true], isGivenUp);
    }

    /// <summary>
    /// In the first row boss 830003, a Lava boss, outweighs room 20. In the last row there is
    /// neither boss nor room, and the first land is the answer.
    /// </summary>
    [Theory]
    [InlineData(830003, 20, EnemyLocation.Lava)]
    [InlineData(830007, 15, EnemyLocation.Poison)]
    [InlineData(0, 0, EnemyLocation.Shadow)]
    public void A_restored_run_lies_in_the_land_of_its_boss_or_else_of_its_room(int boss, int room, EnemyLocation land) =>
        Assert.Equal(land, GameLoadManager.calculateCurrentLocation(boss, room));

    [Fact]
    public void A_backdrop_that_comes_after_its_chain_goes_to_nobody()
    {
        using var game = new TestGame();
        var arrival = new TaskCompletionSource();
        Assets.Delay("LoadingBg/1", arrival.Task);
        // Repeats until the answer is not 0, because the picture held up above is number 1.
        while (LoadingBackgroundSessionState.BeginChain(2) == 0)
            continue;
        int answers = 0;
        LoadingBackgroundSessionState.ResolveSprite(null, _ => answers++);
        // Starting another chain while the picture is still on its way makes the earlier request
        // outdated, so its callback must stay silent.
        LoadingBackgroundSessionState.BeginChain(1);
        arrival.SetResult();
        game.Step(5);
        Assert.Equal(0, answers);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pause_lasts_until_its_last_owner_has_left_or_is_gone(bool isRoomOver)
    {
        using TestGame game = Fights.Start();
        // The pause has to behave the same whether this flag is set or not.
        Current.IsInFinalLand = isRoomOver;
        Component first = new SceneObject().Add<CanvasGroup>(), second = new SceneObject().Add<CanvasGroup>();
        GameManager.Instance.PauseGame(first);
        GameManager.Instance.PauseGame(second);
        GameManager.Instance.ResumeGame(first);
        game.Step();
        Assert.Equal(0, Time.Scale);
        // This owner goes without calling ResumeGame; its destruction alone must free the game by
        // the next step.
        second.Destroy();
        game.Step();
        Assert.Equal(1, Time.Scale);
    }

    /// <summary>
    /// Returns once the player can act. The caller owns the game and must dispose it before opening
    /// the same folder again.
    /// </summary>
    private static TestGame Enter(TemporaryFolder folder)
    {
        var game = new TestGame(folder.Options);
        game.SkipMaps();
        game.Load(nameof(SceneName.GameLoadScene));
        game.Until(() => BattleController.InstanceOrNull is { IsWaitingForPlayer: true });
        return game;
    }

    /// <summary>
    /// Waits for the first page before tapping, then needs one tap for each of three pages.
    /// </summary>
    private static void LeaveSettlement(TestGame game)
    {
        game.Until(() => App.Current.Scenes.Find<FinalSettlementPanelCtrl>() is { settlementIndex: 0 });
        for (int page = 0; page < 3; page++)
            game.Tap(FinalSettlementPanelCtrl.ContinueButton);
        game.Until(() => App.Current.Scenes.Active.Name == nameof(SceneName.MyRoomScene));
    }

    /// <summary>
    /// Waits for the loading flag as well as the scene, so that a following attempt does not start
    /// while the way back is still under way.
    /// </summary>
    private static void FailToLoad(TestGame game)
    {
        game.Load(nameof(SceneName.GameLoadScene));
        game.Until(() => App.Current.Scenes.Active.Name == nameof(SceneName.MyRoomScene) && !GameInfoManager.IsLoadingMyRoomScene);
    }

    /// <summary>
    /// Leaves the attack power at 1000, which later checks in the same game will see.
    /// </summary>
    private static void WinFight(TestGame game)
    {
        Player.attackPower = 1000;
        game.EndTurn();
        game.Until(() => IsWon && BattleController.Instance.IsWaitingForPlayer);
    }
}
