/*
 * Covers the running part of the game: laying the road, picking up marks, the runner's movement
 * and states, blows, the camera and the boss at the end. Start loads a lane scene and returns once
 * the runner is on the ground; a few tests build single components in an empty TestGame instead.
 * Scenes, routines and timers advance only while the game is stepped, so tests act, then step or
 * wait, then assert. Destroyed objects compare equal to null, and several checks rely on that.
 */
using WeaponDamage;
using static Game.BattleArena;

namespace Game.Tests.Battle;

public sealed class LaneTests
{
    private static PlayerMotionController Motion => PlayerMotionController.Instance;

    [Fact]
    public void The_first_groups_are_laid_once_and_the_others_again_and_again()
    {
        using var game = new TestGame();
        var generator = new SceneObject().Add<GroundGenerator>();
        generator.groundScripts = new() { scriptInitialLands = Groups("ab"), scriptLands = Groups("123") };
        // Nine pieces are two initial ones, then 123 twice and the first of a third round: ab,
        // 123, 123, 1.
        Assert.Equal("ab1231231", string.Concat(Enumerable.Range(0, 9).Select(_ => generator.getNextLandsModel()!.name)));

        static List<LandsGroupModel> Groups(string names) => [.. names.Select(name => new LandsGroupModel { name = $"{name}" })];
    }

    [Fact]
    public void The_road_is_one_unbroken_row_that_ends_with_the_gate_and_is_cleared_behind_the_runner()
    {
        using TestGame game = Start(LaneScenes.LaneRun);
        // Keeps the runner alive, whatever strikes on the way, until the last piece has been laid.
        Player.healthPoints = Player.maxHealthPoints = 9999;
        game.Until(() => GroundGenerator.Instance.finalState);
        List<LandInfo> pieces = game.App.Scenes.FindAll<LandInfo>();
        Assert.Equal([9], pieces.Where(piece => piece.isFinalLand).Select(piece => piece.LandIndex));
        // Each piece has to start where the one before it ends, within 0.001, or the road would
        // show a gap or an overlap.
        Assert.All(pieces.Zip(pieces.Skip(1)), pair => Assert.Equal(pair.First.Ender.Position.Y, pair.Second.Starter.Position.Y, 0.001f));
        Assert.Equal([0, 1, 2], pieces[2].SlotsList.Select(spot => spot.tookedGameObject!.Get<MistNumber>()!.markIndex).Order());
        Assert.Equal(3, game.App.Scenes.FindAll<RoadEnemy>().Count);

        // A destroyed piece equals null, yet its SlotsList can still be read below. The extra 120
        // steps leave time for what lay on it to go as well.
        game.Until(() => pieces[2] == null);
        game.Step(120);
        Assert.All(pieces[2].SlotsList, spot => Assert.True(spot.tookedGameObject == null));
    }

    [Fact]
    public void Marks_that_are_touched_together_are_played_in_order_also_after_a_failure()
    {
        using TestGame game = Start(LaneScenes.LaneRun);
        game.Until(() => GroundGenerator.Instance.finalState);
        List<MistNumber> marks = [.. game.App.Scenes.FindAll<MistNumber>().Take(3)];
        List<MistNumber> played = [];
        GameManager.Instance.OnReceiveMistNumberActions += mark => played.Add(mark!);
        // The first mark becomes an item whose effect takes a while and then throws, so the other
        // two have to wait for it and must still be played.
        marks[0].markType = MarkType.ItemMark;
        marks[0].itemMarkSO = new ItemSO { useable = true, onUseEffect = new SlowDud() };
        game.ExpectsErrors = true;

        // All three are picked up without a step in between. Only the first may have been told by
        // then; the others are still queued.
        marks.ForEach(mark => PlayerOnSelectItemController.Instance.PickUp(mark.Object.Get<Collider>()!));
        Assert.Single(played);
        game.Until(() => marks.TrueForAll(mark => mark == null), seconds: 1);
        // The marks are destroyed by now and would compare as null, so they are matched by
        // reference.
        Assert.Equal(marks, played, ReferenceEqualityComparer.Instance);
    }

    /// <summary>
    /// A defence of 1000 saves 10 hit points out of a blow of 20 compared with none, so even a very
    /// high value does not cancel the blow.
    /// </summary>
    [Theory]
    [InlineData(0, 30)]
    [InlineData(1000, 40)]
    public void Defence_softens_a_blow(float defense, float left)
    {
        using TestGame game = Start(LaneScenes.ElementMagic);
        Player.defense = defense;
        game.Await(PlayerOnAttackController.Instance.OnAttack(20, ["test"]));
        Assert.Equal(left, Player.healthPoints);
    }

    [Fact]
    public void A_runner_who_is_struck_down_on_the_road_comes_to_the_settlement()
    {
        using TestGame game = Start(LaneScenes.LaneRun);
        // Not awaited, because the test waits for the settlement panel that the death leads to
        // instead.
        PlayerOnAttackController.Instance.OnAttack(999, ["test"]).Forget();
        game.Until(() => game.App.Scenes.Find<FinalSettlementPanelCtrl>() != null);
        Assert.True(IsLost);
    }

    [Fact]
    public void Every_fifth_piece_is_decorated_and_a_piece_without_a_place_does_not_count()
    {
        using var game = new TestGame();
        var environment = new SceneObject().Add<EnvironmentManager>(one => one.EnvironmentPools = [new Template("Tree", _ => { })]);
        List<SceneObject> pieces = [.. Enumerable.Range(0, 8).Select(index => new SceneObject().Add<LandInfo>(land =>
            land.EnvironmentTransforms = index == 0 ? [] : [new SpotInfo(land.Object)]).Object)];
        pieces.ForEach(environment.GenerateEnvironmentByGround);
        // Piece 0 has no place and is not counted. Piece 1 is then the first that counts and gets
        // a tree, and the next one comes five pieces later, at 6.
        Assert.Equal([0, 1, 0, 0, 0, 0, 1, 0], pieces.Select(piece => piece.Children.Count));
    }

    [Fact]
    public void A_special_attack_cannot_be_stunned_unless_by_force_and_a_stunned_runner_cannot_move()
    {
        using TestGame game = Start(LaneScenes.ElementMagic);
        Assert.True(Motion.PerformSpecialAttack());
        // Ignored, because the special attack is still running.
        Motion.GetStunned();
        Assert.Equal(PlayerActionState.SpecialAttack, Motion.Action);

        game.Until(() => Motion.Action == PlayerActionState.None, seconds: 1);
        // Now the stun takes hold: neither the jump nor the landing changes the movement, and
        // AttackAnime refuses with false.
        Motion.GetStunned();
        Motion.MoveJumping();
        Motion.MoveLanding();
        Assert.Equal((PlayerMovementState.Idle, false), (Motion.Movement, Motion.AttackAnime()));

        // Hitting an obstacle takes the runner out of the stun, so running and a special attack
        // are possible again.
        Motion.TransitionToHitObstacle();
        Motion.MoveNormalRunning();
        Motion.PerformSpecialAttack();
        Assert.Equal(PlayerMovementState.NormalRunning, Motion.Movement);
        // Unlike GetStunned, this direct transition breaks off a special attack, and it also
        // brings the runner to a halt.
        Motion.TransitionToStunned();
        Assert.Equal((PlayerMovementState.Idle, PlayerActionState.Stunned), (Motion.Movement, Motion.Action));
    }

    [Fact]
    public void A_pool_of_blows_never_runs_dry_and_gets_them_back()
    {
        using TestGame game = Start(LaneScenes.LaneRun);
        PlayerAttackController attack = PlayerAttackController.Instance;
        var blow = new Template("Blow", root => root.Add<BaseWeapon>(weapon => weapon.sensor = root.Add<EventSensorBase>()));
        Queue<SceneObject> pool = attack.InitializePool(blow, 2, isClose: true);
        // Three blows are drawn from a pool of two, so the pool has to grow. Distinct counts a
        // blow that came back twice only once, so the 4 stand for different objects.
        for (int i = 0; i < 3; i++)
            attack.SetupWeaponAttack(attack.GetPooledObject(pool));
        game.Step(3);
        Assert.Equal(4, pool.Distinct().Count());
    }

    [Fact]
    public void A_player_who_falls_before_the_elder_has_lost_the_run()
    {
        using TestGame game = Start(LaneScenes.BossRun);
        // The player's blows do no damage, so the boss still has its 40 hit points after 600 steps
        // and cannot fall before the player does.
        Player.attackMultiplier = 0;
        game.Until(() => BossManager.Instance.GameBoard != null);
        game.Step(600);
        Assert.Equal(40, BossManager.Instance.currentBoss!.getStatus().healthPoint);
        // Health is set directly, without a blow, so the boss scene has to notice the death by
        // itself within three seconds.
        Player.healthPoints = 0;
        game.Until(() => IsLost, seconds: 3);
    }

    [Theory]
    [InlineData(true, "路……让给你了。")]
    [InlineData(false, "歇着吧，路还在。")]
    public void The_elder_has_a_last_word_for_either_end(bool isBeaten, string line)
    {
        using TestGame game = Start(LaneScenes.BossRun);
        BossManager manager = BossManager.Instance;
        game.Until(() => manager.currentBoss != null);
        if (isBeaten)
            manager.triggerBossDefeat();
        else
            manager.triggerPlayerLose();
        // The text must match a whole label in a bubble that is active, and it has to appear
        // within a second of the end being triggered.
        game.Until(() => EnemySpeechBubbleDriver.Instance.GetActiveBubbles()
            .Any(bubble => bubble.Ctrl.Object.GetAllInChildren<Label>().Exists(label => label.Text == line)), seconds: 1);
    }

    [Fact]
    public void Without_its_boss_the_scene_leads_back_to_town()
    {
        using TestGame game = Start(LaneScenes.BossRun);
        game.ExpectsErrors = true;
        game.Until(() => BossManager.Instance.currentBoss != null);
        // Waiting for the boss first matters: this removes one that had arrived, so the way back
        // to town is the answer to its loss.
        BossManager.Instance.currentBoss!.Object.Destroy();
        game.Until(() => game.App.Scenes.Active.Name == nameof(SceneName.MyRoomScene));
    }

    [Fact]
    public void A_road_that_is_cut_short_ends_with_the_room_choice_in_its_place()
    {
        using TestGame game = Start(LaneScenes.LaneRun);
        GroundGenerator generator = GroundGenerator.Instance;
        // With no limit the generator would go on laying pieces. The count staying the same over
        // ten steps shows that GenerateFinalRoad stopped it.
        generator.setMaxGenerateNum(GroundGenerator.Endless);
        generator.GenerateFinalRoad();
        int laid = generator.GroundCollector.Children.Count;
        game.Step(10);
        Assert.Equal(laid, generator.GroundCollector.Children.Count);

        // A last piece with a known spot at (1, 4), so that the place of the doors can be worked
        // out below.
        generator.groundScripts!.FinalLand = new Template("End", root => root.Add<LandInfo>(land =>
        {
            land.Starter = root;
            land.Ender = root.At("Ender", 0, 9);
            land.RoomSelectPosition = new SpotInfo(root.At("Spot", 1, 4));
        }));
        GenerateManager.Instance.AssignFinalResources(new Template("Doors", _ => { }), RoadPieces.BossGate);
        GenerateManager.Instance.GenerateEndTerrian();

        // The old child count is the index of the next child, which is the piece that
        // GenerateEndTerrian has just added.
        SceneObject end = generator.GroundCollector.Children[laid];
        // The spot is relative to its piece: the doors stand at the piece's own position plus (1,
        // 4).
        Assert.Equal(end.Position2 + new Vector2(1, 4), end.Children.Single(child => child.Name == "Doors").Position2);
        game.Until(() => BossManager.Instance.currentBoss != null);
    }

    [Fact]
    public void A_camera_that_keeps_its_place_replaces_the_one_on_the_runner()
    {
        using TestGame game = Start(LaneScenes.ElementMagic);
        PlayerCamera first = PlayerManager.Instance.GetPlayerCamera()!;
        Assert.Same(PlayerManager.Instance.PlayerCameraTransform, first.Object.Parent);

        // The flag is set in the callback of Add, before the game takes its next step, so the
        // camera is never seen here with the default binding.
        PlayerCamera second = new SceneObject().Add<PlayerCamera>(camera => camera.shouldBindToPlayerCamera = false);
        game.Step(2);

        Assert.Same(second, PlayerManager.Instance.GetPlayerCamera());
        // Two steps later the first camera is destroyed, and the second stands free instead of
        // hanging on the runner.
        Assert.True(first == null && second.Object.Parent == null);
    }

    [Fact]
    public void A_runner_who_has_sunk_into_the_road_is_lifted_and_lands_again()
    {
        using TestGame game = Start(LaneScenes.ElementMagic);
        RunnerBody body = game.App.Scenes.Find<RunnerBody>()!;
        body.Height = -3;
        body.Velocity = -20;
        // Lifts the body from -3 to 1.2 and cancels the fall of -20. Left as it was, that speed
        // would carry it straight back down; from 1.2 it then settles at RestHeight.
        PlayerMoveController.Instance.checkHeight();
        Assert.Equal((1.2f, 0), (body.Height, body.Velocity));
        game.Until(() => body.Height == RunnerBody.RestHeight, seconds: 1);
    }

    [Fact]
    public void A_close_blow_appears_and_is_told_after_its_wind_up()
    {
        using TestGame game = Start(LaneScenes.LaneRun);
        PlayerAttackController attack = PlayerAttackController.Instance;
        var blow = new SceneObject { Active = false };
        List<bool> wasOut = [];
        // Notes whether the blow is visible at the time the trigger fires. A single true means
        // that it was shown first and told once.
        attack.triggerAttackPool.RegisterTrigger(_ =>
        {
            wasOut.Add(blow.Active);
            return Task.CompletedTask;
        });
        attack.StartRoutine(attack.WaitAndSetupWeaponAttack(blow));
        // Five steps are still within the wind-up, so the blow has to be hidden; it must be out at
        // most 0.2 seconds later.
        game.Step(5);
        Assert.False(blow.Active);
        game.Until(() => blow.Active, seconds: 0.2f);
        Assert.Equal([true], wasOut);
    }

    /// <summary>
    /// Only the two ends are certain, 0 for never and 100 for always. 500 draws each would reveal a
    /// comparison that is off by one at either end.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(100, true)]
    public void The_run_says_in_percent_how_often_an_action_is_offered(int percent, bool isOffered)
    {
        using TestGame game = Start(LaneScenes.ElementMagic);
        GamePlayInfo.Current.CurrentGameData.GenerateActionProbability = percent;
        Assert.All(Enumerable.Range(0, 500), _ => Assert.Equal(isOffered, GameManager.Instance.CheckGenerateAction()));
    }

    [Fact]
    public void A_runner_stops_only_on_the_ground_and_a_blow_does_not_stop_it()
    {
        using TestGame game = Start(LaneScenes.ElementMagic);
        Motion.RecoverToNormalMove();
        // A blow changes Action alone; Movement goes on as NormalRunning.
        Motion.TransitionToAttacked();
        Assert.Equal((PlayerMovementState.NormalRunning, PlayerActionState.Attacked), (Motion.Movement, Motion.Action));

        Motion.MoveJumping();
        // Has no effect in mid-air. The runner must land before MoveIdle can stop it.
        Motion.MoveIdle();
        Assert.Equal(PlayerMovementState.Jumping, Motion.Movement);
        Motion.MoveLanding();
        Motion.MoveIdle();
        Assert.Equal(PlayerMovementState.Idle, Motion.Movement);
    }

    [Fact]
    public void A_swipe_changes_the_lane_only_while_input_is_on()
    {
        using TestGame game = Start(LaneScenes.ElementMagic);
        RunningOperationCtrl controls = game.App.Scenes.Find<RunningOperationCtrl>()!;
        // Read once before the loop. The swipe with input off must leave the lane alone, so the
        // same start value holds for the second round.
        int lane = PlayerMoveController.Instance.currentLineIndex;

        foreach (bool isOn in new[] { false, true })
        {
            controls.SetInputEnabled(isOn);
            game.Finger.Drag(controls.Object.ToScreen(), controls.Object.ToScreen() + new Vector2(400, 0));
            // The drag takes several frames, and one more step lets the controls act on the
            // finished swipe before the lane is read.
            game.Until(() => !game.Finger.IsBusy);
            game.Step();
            Assert.Equal(isOn ? lane + 1 : lane, PlayerMoveController.Instance.currentLineIndex);
        }
    }

    [Fact]
    public void The_road_keeps_count_of_its_enemies_and_knows_its_last_land()
    {
        using TestGame game = Start(LaneScenes.ElementMagic);
        var enemy = new SceneObject();
        GameManager.Instance.AddEnemy(enemy);
        GameManager.Instance.RemoveEnemy(enemy);
        Assert.DoesNotContain(enemy, GamePlayInfo.Current.CurrentEnemies);

        Assert.True(PlayerStatusController.IsSceneOpen(nameof(SceneName.ForestContentScene)));
        // Taken before EnterFinalLandChoose, so that the true asserted at the end is known to come
        // from that call.
        Assert.False(PlayerStatusController.IsSceneOpen(LaneScenes.BossRun) || GameInfoManager.Instance.getIsInFinalLand());
        GameManager.Instance.EnterFinalLandChoose();
        Assert.True(GameInfoManager.Instance.getIsInFinalLand());
    }

    [Fact]
    public void A_boss_without_a_greeting_or_a_farewell_holds_nobody_up()
    {
        using var game = new TestGame();
        BossController boss = new SceneObject().Add<BossController>();

        // The boss is bare, without a scene or any words set. Both routines have to end by
        // themselves within two steps, or a battle would wait on them.
        Routine[] routines = [boss.StartRoutine(boss.onStartBattle()), boss.StartRoutine(boss.onEndBattle())];
        game.Step(2);

        Assert.DoesNotContain(routines, routine => routine.IsRunning);
    }

    /// <summary>
    /// The caller owns the returned game and disposes it. The pattern is also false while no
    /// controller exists, so the wait covers both the loading of the scene and the first landing.
    /// </summary>
    private static TestGame Start(string scene)
    {
        var game = new TestGame();
        game.App.Scenes.Load(scene);
        game.Until(() => PlayerMoveController.InstanceOrNull is { isGrounded: true });
        return game;
    }

    /// <summary>
    /// Fails only after a delay, so the exception arrives when the pick-up call has long returned
    /// and other marks are waiting.
    /// </summary>
    private sealed class SlowDud : OperationScript
    {
        public override async Task DoEffectAsync(ItemUseContext context)
        {
            await Time.After(100);
            throw new InvalidOperationException("A dud.");
        }
    }
}
