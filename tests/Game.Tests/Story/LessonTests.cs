/*
 * Plays the opening lessons with an AutoPlayer and disturbs them by quitting, resizing, stray
 * gestures, early kills and deaths. Start has to come first in those tests: it sets the game and
 * player that PlayUntil and the other helpers use, and loads the first scene. The temporary folder
 * outlives each game, so a second Start in the same test goes on from what the first has saved.
 * FinishLessons plays on to the won lesson and checks the state that has to be left behind. The
 * tests of saved states and of bind points use a bare TestGame without a player.
 */
namespace Game.Tests.Story;

/// <summary>Whatever a new player does, both lessons are given and every lock is released.</summary>
public sealed class LessonTests : IDisposable
{
    private const string FirstHit = "STL_0_2_OnTutorialOpeningBattleAfterFirstAttack";
    private const string Intercept = "STL_0_14_OnTutorialBattleInterceptDrill";
    private const string Rest = "STL_0_16_OnTutorialCombatHoldDrill";

    /// <summary>
    /// FinishLessons requires each of these to have been seen, whatever has disturbed the lessons
    /// before.
    /// </summary>
    private static readonly string[] neverSkipped =
    [
        "STL_0_1_OnTutorialOpeningBattleFullLock", FirstHit, "STL_0_21_OnTutorialOpeningBattleChainBreak", Intercept,
        .. LessonStorylets.OpeningReward, .. LessonStorylets.OpeningCombat, LessonStorylets.MarkBottleIntro,
    ];

    /// <summary>
    /// xUnit creates the class anew for each test case, so saves are shared between the games of
    /// one case but not between cases.
    /// </summary>
    private readonly TemporaryFolder folder = new();
    private TestGame game = null!;
    private AutoPlayer player = null!;

    private static TutorialManager Tutorial => TutorialManager.Instance;

    /// <summary>
    /// A line on show counts as not yet asked, even if the battle already waits.
    /// </summary>
    private static bool IsAskedForTurn => BattleController.InstanceOrNull is { IsWaitingForPlayer: true } && Listener.Speech == null;

    private static bool IsInMaze => BattleController.InstanceOrNull != null;

    /// <summary>
    /// Gives "" while there is no display or its summary is hidden, so a search for a forbidden
    /// number finds nothing then.
    /// </summary>
    private static string ShownEnergy =>
        App.Current.Scenes.Find<EnergyDisplay>() is { Summary.Object.ActiveInHierarchy: true } display ? display.Summary.Text : "";

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData(FirstHit)]
    [InlineData(Intercept)]
    [InlineData("STL_0_24_OnTutorialItemDropHint")]
    [InlineData("STL_BUFF_1_OnChooseBuffPanel")]
    [InlineData("STL_BUFF_2_OnBuffSelected")]
    [InlineData(LessonStorylets.AllInDrill)]
    [InlineData(Rest)]
    public void A_player_who_quits_goes_on_with_the_lessons(string lastHeard)
    {
        using (Start())
        {
            PlayUntilHeard(lastHeard);
            // Losing focus comes before the game is disposed. The second game is a new TestGame on
            // the same folder and knows only what has been written there.
            game.App.LoseFocus();
        }

        using (Start())
            FinishLessons();
    }

    [Fact]
    public void A_player_who_quits_at_every_new_line_still_hears_all_lessons_and_gets_one_gift()
    {
        HashSet<string> quitAt = [];
        for (bool isOver = false; !isOver;)
        {
            using TestGame started = Start();
            // Add is true only for a line that is not yet in the set, so each line causes one quit
            // at most and the loop comes to an end. It stands last in the condition, so a line is
            // noted only when the player is asked and a battle exists.
            PlayUntil(() => player.Tally.Lesson is { IsWon: true } || Listener.IsAsked && IsInMaze && quitAt.Add(Listener.Speech!.Line));
            isOver = player.Tally.Lesson is { IsWon: true };
            if (isOver)
                FinishLessons();
            else
                Assert.InRange(DungeonInventoryManager.Instance.GetItemNumInInventoryByOId(210032), 0, 1);
            game.App.LoseFocus();
        }
    }

    [Theory]
    [InlineData("把刻印拖进武器槽", 1200, 2670)]
    [InlineData("放一枚试试", 1600, 900)]
    [InlineData("三个槽全放满", 456, 1015)]
    public void The_drag_that_a_line_asks_for_can_be_made_while_it_is_shown(string asking, int width, int height)
    {
        using TestGame started = Start();
        // Waits until the pointer is up, so that the player's own gesture is not cut off halfway
        // before the finger is withdrawn from it.
        PlayUntil(() => Listener.Speech is { } speech && speech.Line.Contains(asking) && !game.App.Pointer.IsDown);
        game.Finger.Withdraw();
        game.Step(frames: 120);
        game.App.Screen.Resize(width, height);
        game.Step(frames: 2);
        // The mark and the slot are looked up only after the resize and two frames, so that the
        // drag follows the new layout.
        MistNumber mark = BattleArena.Hand[0];
        game.Finger.Drag(mark.Object, TurnPlanner.Slots.First().Object);
        game.Until(() => mark.Object.Get<DraggableMarkCtrl>()!.IsEquipped);
    }

    /// <summary>Light, card and button keep together in whatever window, and the player can always go on.</summary>
    [Fact]
    public void A_window_that_is_resized_while_a_line_is_shown_holds_no_lesson_up()
    {
        (int Width, int Height)[] sizes = [(1600, 900), (456, 1015), (900, 1200), (1200, 2670)];
        HashSet<string> heard = [];
        using TestGame started = Start();
        // The condition itself does the work: at each new line it resizes the window, steps the
        // game and asserts, and only then answers whether the lesson is won.
        PlayUntil(() =>
        {
            if (Listener.IsAsked && heard.Add(Listener.Speech!.Line))
            {
                bool wasClear = IsCardClear();
                (int width, int height) = sizes[heard.Count % sizes.Length];
                game.App.Screen.Resize(width, height);
                game.Step(frames: 3);
                // Fails only where the resize has brought the card over the light; a card that
                // already overlapped before is let pass.
                Assert.True(IsCardClear() || !wasClear, $"{Listener.Speech!.Line} at {width}x{height}");
            }
            return player.Tally.Lesson is { IsWon: true };
        });
        FinishLessons();

        // True without a shown card or without a hole. Otherwise the overlap of the two must have
        // no width or no height.
        static bool IsCardClear() => NarrativeDetailPanel.Instance is not { guideCard.Object.ActiveInHierarchy: true } guide
            || guide.highlightMask.FirstHole is not { } hole
            || guide.guideCard.Object.Rect!.ScreenRect().Intersect(hole) is { Width: <= 0 } or { Height: <= 0 };
    }

    [Fact]
    public void A_restart_before_the_first_chest_shows_it_at_once_and_gives_no_second_gift()
    {
        using (Start())
        {
            PlayUntilHeard("STL_0_24_OnTutorialItemDropHint");
            // Saves the checkpoint by hand at the hint, so that the second game begins with the
            // item already obtained and the chest not yet opened.
            GamePlayInfo.Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.ItemObtained);
            game.App.LoseFocus();
        }

        using TestGame restarted = Start();
        PlayUntil(() => RunningChooseBuffPanelUICtrl.Instance != null);

        Assert.Single(GamePlayInfo.Current.DungeonInventoryConsumables, item => item.oId == 210032);
        Assert.DoesNotContain(game.Lines, line => line.Text.Contains("cover release timed out"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_restart_on_the_map_or_in_the_fight_after_it_never_shows_the_energy_that_was_held_back(bool hasMetEnemy)
    {
        using (Start())
        {
            // False stops the first game while the second battle is set but its phase is still
            // open, true once that phase is completed.
            PlayUntil(() => TutorialManager.ForcedSecondBattleActive && Tutorial.IsCompleted(TutorialPhase.OpeningCombat) == hasMetEnemy);
            game.App.LoseFocus();
        }

        using TestGame restarted = Start();
        // The assertion sits inside the condition and is therefore repeated each time it is asked,
        // which also catches a number that shows only for a moment.
        PlayUntil(() =>
        {
            Assert.DoesNotContain($"{PlayerStatusController.TutorialLockedActionPoint}", ShownEnergy);
            return TutorialManager.ForcedSecondBattleActive && IsAskedForTurn;
        });
        Assert.Equal(TutorialManager.OpeningCombatInitialActionPoint, BattleArena.Player.actionPoint);
    }

    [Fact]
    public void What_a_quick_kill_passed_by_is_taught_in_the_first_real_run()
    {
        using TestGame started = Start();
        PlayUntilHeard(LessonStorylets.AllInDrill);
        // With one health point left, the next hit ends the fight before the remaining drills can
        // be told.
        BattleArena.Battle.currentEnemy!.BasicData.SetHealthPoint(1);
        PlayUntil(() => player.Tally.Lesson is { IsWon: true });
        // FinishLessons cannot be used here: it wants MarkBottleIntro seen and STL_REST_1 unseen,
        // while in this case the first comes only in the next run, after the second.
        Assert.True(TutorialManager.NeedsMarkBottleLesson);

        PlayUntilHeard("STL_REST_1");
        PlayUntilHeard(LessonStorylets.MarkBottleIntro);
        game.Tap(MarkBottleDrawAnimator.ButtonName);
        PlayUntilHeard(LessonStorylets.MarkBottleAvailable);

        Assert.DoesNotContain(game.Lines, line => line.Text.Contains("GuideTarget"));
    }

    [Fact]
    public void The_order_of_blessings_is_told_when_there_are_two()
    {
        using TestGame started = Start();

        // Goes past PlayUntil and its 400 seconds, because a second blessing lies well beyond the
        // lessons.
        game.PlayUntil(player, () => TutorialManager.IsStoryletSeen("STL_BUFF_3_OnBuffSelected"), seconds: 3000);

        Assert.True(GamePlayInfo.Current.OwnedBuffs.Count() >= 2);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Taps_and_drags_all_over_the_screen_pass_no_lesson_by(ulong seed)
    {
        using TestGame started = Start(seed);
        PlayUntil(() => NarrativeDetailPanel.Instance != null);
        // The same seed drives the game and the gestures, so a failing case can be repeated.
        var whims = new RandomSource(seed);

        // Ends at the rest drill or after 2500 gestures. Whatever is still open then is played by
        // the AutoPlayer in FinishLessons.
        for (int gesture = 0; gesture < 2500 && !TutorialManager.IsStoryletSeen(Rest); gesture++)
            Fidget(whims);

        FinishLessons();
    }

    /// <summary>
    /// Each drill has its own rule for ending a turn: the attacked slot must be covered, then every
    /// slot filled, then all slots left empty. AssertRefused breaks the rule of the moment and
    /// looks for the matching reason.
    /// </summary>
    [Fact]
    public void The_drills_refuse_a_turn_until_it_is_played_as_told()
    {
        using TestGame started = Start();
        PlayUntilHeard(Intercept);
        AssertRefused("请先将刻印放入被攻击的槽位。");
        PlayUntilHeard(LessonStorylets.AllInDrill);
        Assert.Equal(TutorialManager.OpeningCombatInitialActionPoint, BattleArena.Player.actionPoint);
        AssertRefused("请为每个槽位放上刻印。");
        PlayUntilHeard(Rest);

        // The rest drill wants empty slots, so a mark has to be put in first to make the turn a
        // wrong one.
        BattleArena.Slot(BattleArena.Hand[0], 0);
        AssertRefused("请将槽中的刻印拖回手中。");
        Assert.True(GuideGestureHand.IsShown);
        FinishLessons();
    }

    [Fact]
    public void A_slot_that_takes_no_mark_does_not_hold_the_turn()
    {
        using TestGame started = Start();
        PlayUntilHeard(Intercept);
        WeaponManager weapon = WeaponManager.Instance;

        // Locks the slot that the drill wants covered. A null reason means that the turn may end;
        // otherwise the player would be asked for a move that cannot be made.
        weapon.GetSlotUIController(weapon.GetDamageAttackingSlotIndices()[0])!.bindSlot!.isLocked = true;

        Assert.Null(Tutorial.GetEndTurnBlockReason());
    }

    [Theory]
    [InlineData(Intercept)]
    [InlineData(LessonStorylets.AllInDrill)]
    public void Who_dies_in_a_lesson_is_brought_back(string lastHeard)
    {
        using TestGame started = Start();
        PlayUntilHeard(lastHeard);

        // The call is not awaited: the loss takes effect while PlayUntil steps the game, and the
        // line that announces the healing shows that the defeat was caught.
        BattleArena.Player.ModifyHealthPoints(-1000).Forget();
        PlayUntil(() => Listener.Speech is { Line: "这次帮你恢复生命，下不为例。" });

        FinishLessons();
    }

    [Fact]
    public void A_lesson_that_is_given_up_in_the_menu_comes_again_with_the_next_run()
    {
        using TestGame started = Start();
        PlayUntilHeard(FirstHit);
        game.Tap(RunningMenuBtnCtrl.ButtonName);
        game.Step(frames: 300);
        Assert.True(Listener.Speech == null);

        // Ends the run directly, after the menu has had 300 frames to open and the line on show
        // has gone.
        game.App.Scenes.Find<RunningMenuPanelCtrl>()!.EndGame();

        FinishLessons();
    }

    [Fact]
    public void Without_its_enemy_the_opening_battle_leaves_an_ordinary_run()
    {
        using TestGame started = Start();
        // Has to be set before the battle is looked for, since the unknown enemy id makes the game
        // report errors.
        game.ExpectsErrors = true;
        TutorialManager.GetOrCreate().openingBattleEnemyOid = 1;

        PlayUntil(() => player.Tally.FightsWon > 0);

        // The run must not be left half in the lesson: no lock is held and the energy lies in its
        // ordinary range. The phase stays open, as the lesson was not given.
        Assert.DoesNotContain(Enum.GetValues<TutorialLockKey>(), TutorialManager.Holds);
        Assert.InRange(BattleArena.Player.actionPoint, 0, BattleArena.Player.maxActionPoint);
        Assert.False(Tutorial.IsCompleted(TutorialPhase.OpeningBattle));
    }

    /// <summary>
    /// Text that is not JSON holds no lock. A completed phase holds none either, even with null
    /// Locks; the 3 in the third row belongs to the combat phase, which that state does not mention
    /// and which so counts as unfinished. Releasing energy in the battle phase alone still leaves 3
    /// to 7 held.
    /// </summary>
    [Theory]
    [InlineData("no state", "")]
    [InlineData("""{"Phases":{"opening_battle":{"Locks":{"energy":{"Released":true}}}}}""", "3 4 5 6 7")]
    [InlineData("""{"Phases":{"opening_battle":{"Completed":true,"Locks":null}}}""", "3")]
    [InlineData("""{"Phases":{"opening_battle":{"Completed":true},"opening_combat":{"Completed":true}}}""", "")]
    public void A_saved_state_holds_the_locks_of_its_unfinished_phases(string saved, string held)
    {
        using var plain = new TestGame();
        // Must be stored before GetOrCreate, which reads the state when it makes the manager.
        CommonMapDataApi.SetString("Tutorial_State", saved);

        TutorialManager.GetOrCreate();

        Assert.Equal(held, string.Join(' ', Enum.GetValues<TutorialLockKey>().Where(TutorialManager.Holds).Select(key => (int)key)));
    }

    [Fact]
    public void A_lock_released_early_falls_for_good_when_the_opening_fight_is_completed()
    {
        using var lesson = new TestGame();
        TutorialManager.GetOrCreate();
        var bottle = new SceneObject();
        TutorialBindTarget[] targets = Enum.GetValues<TutorialBindTarget>();
        TutorialBindPoint.AddTo(bottle, targets[1], TutorialLockKey.MarkBottle);
        // A second bind point with another target and no lock, so that the search for targets[1]
        // below has something to leave out.
        TutorialBindPoint.AddTo(new SceneObject(), targets[2]);
        Tutorial.BeginRuntimePhase(TutorialPhase.OpeningBattle, firstStep: 2);
        Assert.True(Tutorial.IsRuntimePhaseStep(TutorialPhase.OpeningBattle, 2));
        Assert.False(Tutorial.IsRuntimePhaseStep(TutorialPhase.OpeningBattle, 0));
        Assert.False(Tutorial.IsRuntimePhaseStep(TutorialPhase.OpeningReward, 0));

        Tutorial.ReleaseLocks(TutorialLockKey.MarkBottle);
        // A release during the phase does not show the bottle yet; only completing the phase does.
        // The bind point can be found all the same while its object is inactive.
        Assert.False(bottle.Active);
        Assert.Same(bottle, Assert.Single(TutorialManager.GetBindPoints(targets[1])).Object);
        Tutorial.MarkCompleted(TutorialPhase.OpeningBattle);

        Assert.True(bottle.Active);
        // Energy stays held because the combat phase is still unfinished.
        Assert.True(TutorialManager.Holds(TutorialLockKey.Energy));
    }

    /// <summary>
    /// Replaces both fields on each call. The player must be made anew as well, because it acts
    /// through the finger of one particular game. HasToldEverything is cleared before the first
    /// scene loads, so that the stories are told from the start.
    /// </summary>
    private TestGame Start(ulong seed = 1)
    {
        game = new TestGame(folder.Options with { Seed = seed });
        DataMgr.HasToldEverything = false;
        player = new AutoPlayer(game.Finger);
        game.App.Scenes.Load(GameSetup.FirstScene);
        return game;
    }

    private void PlayUntil(Func<bool> condition) => game.PlayUntil(player, condition, seconds: 400);

    private void PlayUntilHeard(string storylet) => PlayUntil(() => TutorialManager.IsStoryletSeen(storylet));

    /// <summary>
    /// Waits for an idle finger, so that the tap is not mixed with a gesture the player has left
    /// behind. A refused turn is one that is still being asked for 30 frames later, with the reason
    /// as the exact text of some label.
    /// </summary>
    private void AssertRefused(string reason)
    {
        game.Until(() => IsAskedForTurn && !game.Finger.IsBusy);
        game.Tap(SpellButton.ButtonName);
        game.Step(frames: 30);
        Assert.True(IsAskedForTurn);
        Assert.Contains(game.App.Scenes.FindAll<Label>(), label => label.Text == reason);
    }

    /// <summary>
    /// Also proves that the lesson counts as one won fight towards the achievement but as no kill,
    /// however often it was broken off. It therefore fails if a further fight has been won, or
    /// STL_REST_1 seen, before the call.
    /// </summary>
    private void FinishLessons()
    {
        PlayUntil(() => player.Tally.Lesson is { IsWon: true });
        Assert.DoesNotContain(Enum.GetValues<TutorialLockKey>(), TutorialManager.Holds);
        Assert.False(TutorialManager.ForcedSecondBattleActive || GuideGestureHand.IsShown);
        Assert.DoesNotContain(neverSkipped, id => !TutorialManager.IsStoryletSeen(id));
        Assert.False(TutorialManager.IsStoryletSeen("STL_REST_1"));
        Assert.DoesNotContain(game.Lines, line => line.Text.Contains("GuideTarget"));
        Assert.True(AchievementTrigger.IsUnlocked(AchievementIds.FIRST_BATTLE_WIN));
        int wonFights = UserAchievementDataApi.GetAll().Find(deed => deed.id == AchievementIds.BATTLE_COUNT_30)!.currentStep;
        Assert.Equal((1, 0), (wonFights, GameManager.TotalKillCount));
    }

    // Anywhere but at the very top: the menu could end the run.
    private void Fidget(RandomSource whims)
    {
        Vector2 from = Anywhere();
        // Six gestures in ten are taps that end where they began; the others are drags.
        Vector2 to = whims.Chance(0.6f) ? from : Anywhere();
        foreach (PointerChange change in new PointerChange[]
            { new(PointerAction.Press, from), new(PointerAction.Move, to), new(PointerAction.Release, to) })
        {
            game.App.Pointer.Report(change);
            // About 3 in 100 pointer changes are followed by 30 frames instead of one, so that
            // some presses are held long.
            game.Step(frames: whims.Chance(0.03f) ? 30 : 1);
        }

        Vector2 Anywhere() => new(whims.Range(0, 1200), whims.Range(0, 2440));
    }
}
