/*
 * Fights the guardians of rooms 7 and 35, breaks the game off at a named moment around the deadly
 * blow, and compares the outcome with that of a game left undisturbed. The break is either a copy
 * of the data folder opened by a second game, or the way out through the menu. Meet prepares and
 * saves the fight, Play steps the game until a condition holds, and Has tells whether a moment has
 * come. The outcomes are compared as text, built by Describe and DescribeTown.
 */
using static Game.BattleArena;

namespace Game.Tests.Run;

/// <summary>A guardian who has fallen never stands again, and pays once, whenever the game is closed after that.</summary>
public sealed class GuardianQuitTests
{
    /// <summary>
    /// These texts are only keys that travel from the test cases to Has, and they name the case in
    /// a test report. Told has no arm of its own there and falls to the default one.
    /// </summary>
    private const string Flight = "the blow flies", LastHitPoint = "his last hit point is gone", Fall = "he falls",
        Words = "his last words wait", Told = "they are told";

    private static GamePlayInfo Current => GamePlayInfo.Current;

    [Theory]
    [InlineData(7, 830001, LastHitPoint)]
    [InlineData(7, 830001, Fall)]
    [InlineData(7, 830001, Words)]
    [InlineData(7, 830001, Told)]
    [InlineData(35, 830008, LastHitPoint)]
    [InlineData(35, 830008, Fall)]
    [InlineData(35, 830008, Words)]
    [InlineData(35, 830008, Told)]
    public void A_restart_comes_to_the_same_victory(int room, int guardian, string moment)
    {
        // Declared outside the inner block because the second game opens this folder after the
        // first game and its own folder are gone.
        using var left = new TemporaryFolder();
        string expected;
        using (var folder = new TemporaryFolder())
        using (var game = new TestGame(folder.Options))
        {
            Meet(game, room, guardian);
            // What the turn itself changes is not in the file yet when he is hit.
            if (moment != LastHitPoint)
                OverloadAShard();
            GameManager.Instance.AttackEnemy();
            Play(game, until: () => Has(moment));
            // The copy is taken while the game still runs, so it holds just what had been written
            // by this moment. The same game then plays on and supplies the expected outcome.
            FolderCopy.Of(folder.Path).WriteInto(left.Path);
            Play(game, until: IsSettledOrAtRewards);
            // Both games step on equally far past the end, so that pay which arrives late, or
            // twice, shows in the descriptions.
            game.Step(60);
            expected = Describe();
        }

        using var again = new TestGame(left.Options);
        // The second game does not go through Meet, so the flag that Meet clears has to be cleared
        // here too.
        DataMgr.HasToldEverything = false;
        again.Load(nameof(SceneName.GameLoadScene));
        Play(again, until: IsSettledOrAtRewards);
        again.Step(60);

        Assert.Equal(expected, Describe());
    }

    [Theory]
    [InlineData(7, 830001, Flight)]
    [InlineData(7, 830001, LastHitPoint)]
    [InlineData(7, 830001, Fall)]
    [InlineData(35, 830008, Flight)]
    [InlineData(35, 830008, LastHitPoint)]
    [InlineData(35, 830008, Fall)]
    public void Who_leaves_by_the_menu_brings_home_the_same_victory(int room, int guardian, string moment)
    {
        // The yardstick is a game that is left only once the victory has been settled or its
        // rewards are reached.
        string expected = LeaveWhen(IsSettledOrAtRewards);

        Assert.Equal(expected, LeaveWhen(() => Has(moment)));

        string LeaveWhen(Func<bool> isTime)
        {
            using var game = new TestGame();
            Meet(game, room, guardian);
            // It lies behind the fight: who has been at one before has no deed to miss there.
            AchievementTrigger.OnCrossroad();
            GameManager.Instance.AttackEnemy();
            Play(game, isTime);
            // A run that is already ending by itself goes to its settlement without the menu; only
            // a run still going is ended by hand.
            if (!GameManager.Instance.IsRunTerminating)
            {
                game.Tap(RunningMenuBtnCtrl.ButtonName);
                game.Until(() => App.Current.Scenes.Find<RunningMenuPanelCtrl>() != null);
                game.Tap("EndGameBtn");
                game.Tap(RunningMenuPanelCtrl.ConfirmEndButton);
            }
            // The label is kept outside the lambda because its text becomes part of the outcome
            // once the settlement shows it.
            Label? rooms = null;
            Play(game, until: () =>
                (rooms = App.Current.Scenes.FindAll<Label>().FirstOrDefault(label => label.Text.StartsWith("通关房间数"))) != null);
            return $"{Current.FinalSettlementType} {rooms!.Text} {DescribeTown()}";
        }
    }

    [Fact]
    public void A_player_who_falls_right_after_the_guardian_has_beaten_him_all_the_same()
    {
        using var game = new TestGame();
        Meet(game, 35, 830008);
        // Read before the blow, since only the difference counts: one gem more, and one kill.
        long gems = Towns.Held(Currencies.SecretGemOid);
        GameManager.Instance.AttackEnemy();
        Play(game, until: () => Has(LastHitPoint));
        // Takes exactly the health that is left. It is not awaited, because the game has to be
        // stepped for the death to run its course, which the next Play does.
        Player.ModifyHealthPoints(-Player.healthPoints).Forget();
        Play(game, until: () => HasRunEndedBy(SettlementTriggerType.Death));

        Assert.Equal((gems + 1, 1), (Towns.Held(Currencies.SecretGemOid), GameManager.TotalKillCount));
    }

    [Fact]
    public void A_guardian_who_takes_the_player_along_stays_beaten_when_the_player_is_revived()
    {
        using var left = new TemporaryFolder();
        using (var folder = new TemporaryFolder())
        using (var game = new TestGame(folder.Options))
        {
            Meet(game, 7, 830001);
            // Has to be registered before the player dies: it gives 50 health back, which turns
            // the death into a revival.
            Player.OnDeathActions.RegisterTrigger(_ => Player.ModifyHealthPoints(50));
            GameManager.Instance.AttackEnemy();
            // The player is brought down while the blow is still flying, so both deaths fall into
            // the same exchange.
            game.Until(() => Has(Flight));
            Player.ModifyHealthPoints(-Player.healthPoints).Forget();
            game.Until(() => BattleController.Instance.GetCurrentState() == BattleState.GameMoveState);
            FolderCopy.Of(folder.Path).WriteInto(left.Path);
        }

        using var again = new TestGame(left.Options);
        again.Load(nameof(SceneName.GameLoadScene));
        // Play itself is the check here: it fails when the guardian waits for the player again, or
        // when no end is reached in time.
        Play(again, until: IsSettledOrAtRewards);
    }

    private static void Meet(TestGame game, int room, int guardian)
    {
        // The tests attack only once, hence the huge attack power. Views are on because the trail
        // of the blow and the menu buttons are looked up in the scenes.
        game.Await(StartAsync(Fights.Plain with { Room = room, EnemyOid = guardian, AttackPower = 1e8f, HasViews = true }));
        Array.ForEach(Enum.GetValues<TutorialPhase>(), TutorialManager.GetOrCreate().CompletePhase);
        DataMgr.HasToldEverything = false;
        // Checkpoint and forced save come last, so that a folder copied soon after the blow
        // already holds a run that can be loaded.
        Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RoomSelected);
        SaveController.Save(forceSave: true);
    }

    /// <summary>It pays nothing in this room, unlike the others.</summary>
    private static void OverloadAShard()
    {
        // Every mark of the run becomes a shard before one is slotted, so whichever plain mark
        // comes first in the hand is a shard when it destroys itself.
        foreach (MarkEntity mark in MarkDeckService.Instance.RunMarks)
            MarkDeckService.Instance.TryUpdateMarkAttributes(mark.uid, [], mark.colorType, NumberEffect.Shard, mark.markNumber, out _);
        Assert.True(Slot(Hand.First(mark => mark.itemMarkSO is null), 0, selfDestructs: true));
    }

    /// <summary>
    /// LastHitPoint reads the living enemy, Fall the phase noted in the save, and the others what
    /// is on screen or has been heard. A moment is thus recognised by its effect and not by elapsed
    /// time.
    /// </summary>
    private static bool Has(string moment) => moment switch
    {
        Flight => App.Current.Scenes.Find<AttackTrailController>() != null,
        LastHitPoint => Enemy.BasicData.healthPoint <= 0,
        Fall => Current.GameSaveData.RestorePhase == RunRestorePhase.RewardPending,
        Words => Listener.IsAsked,
        _ => WordsHeard.Any(),
    };

    private static IEnumerable<string> WordsHeard => DataMgr.StoryRepository.GetByTrigger(TriggerPoint.OnEndBattle)
        .Select(storylet => storylet.id).Where(NarrativeDataBlackboard.Instance.HasSeen);

    /// <summary>
    /// While scenes load there may be no manager, and while a run is restored its state is not
    /// final, so both are ruled out first. Waiting at the rewards counts only below room 35; in
    /// room 35 the run itself has to be completed.
    /// </summary>
    private static bool IsSettledOrAtRewards() => GameManager.InstanceOrNull != null && !GameInfoManager.IsRestoringDungeonRun
        && (HasRunEndedBy(SettlementTriggerType.Completed) || Current.GameSaveData.RoomIndex < 35 && IsAtRoomEnd);

    /// <summary>
    /// The condition is asked before the listener acts. For Words this matters: the game stops
    /// while the question is still open, before a step of the listener could answer it.
    /// </summary>
    private static void Play(TestGame game, Func<bool> until)
    {
        var listener = new Listener();
        game.Until(() =>
        {
            Assert.False(BattleController.InstanceOrNull is { IsWaitingForPlayer: true }, "The guardian stands again.");
            if (until())
                return true;
            listener.Step();
            return false;
        }, seconds: 120);
    }

    /// <summary>
    /// Drops are listed in their stored order, so a different order counts as a difference, whereas
    /// DescribeTown sorts items and deeds first.
    /// </summary>
    private static string Describe() => string.Join(" | ",
        $"{Current.GoldCount} gold, {Current.CrystalCount} crystals, {Player.healthPoints} health",
        string.Join(' ', Current.GameSaveData.DropItems.Select(item => $"{item.oid}x{item.num}")),
        string.Join(' ', WordsHeard),
        DescribeTown());

    private static string DescribeTown() => string.Join(" | ",
        $"{Current.GameSaveData.KillCount} of {GameManager.TotalKillCount} kills",
        string.Join(' ', UserItemDataApi.GetUserItemList().Select(item => $"{item.oid}x{item.quantity}").Order()),
        string.Join(' ', UserAchievementDataApi.GetAll().Select(deed => $"{deed.id}{deed.currentStep}{deed.isUnlocked}").Order()));
}
