/*
 * Plays the end of a run: the payout to the town, its record on disk, the summary panel, and the
 * restart after a quit or a failed write. StartRichRun gives the tests the same known run, so
 * expected amounts such as 45 gold or 4 dust follow from what it sets. The tests about files let
 * several games use one TemporaryFolder, one after another. They make a write fail by putting a
 * directory where the writer wants its temporary file, take it away again, and load GameLoadScene
 * to see what the next start makes of the folder.
 */
using static Game.Currencies;
using static Game.Tests.Fixtures.Towns;

namespace Game.Tests.Run;

public sealed class SettlementTests
{
    private const int Moss = 300001;

    private static GamePlayInfo Current => GamePlayInfo.Current;
    /// <summary>
    /// Searched anew on each read, so a wait can see the panel come and go; null while there is
    /// none.
    /// </summary>
    private static FinalSettlementPanelCtrl? Panel => App.Current.Scenes.Find<FinalSettlementPanelCtrl>();

    /// <summary>
    /// On a win the 57 crystals turn into 5 gold with 7 left over, so 40 gold becomes 45, and the
    /// scent of level 2 yields 4 dust. On a death the gold and all 57 crystals stay as they are and
    /// no dust is paid.
    /// </summary>
    [Theory]
    [InlineData(SettlementTriggerType.Completed, 45, 7, 4)]
    [InlineData(SettlementTriggerType.Death, 40, 57, 0)]
    public void Only_a_win_turns_crystals_into_gold_and_heat_into_dust(SettlementTriggerType end, int gold, int crystals, int dust)
    {
        using TestGame game = StartRichRun(hasViews: false);
        GameManager.Instance.SettleCurrentGame(end);
        // The run is settled already, so this call may neither pay again nor turn the recorded
        // death into a win.
        GameManager.Instance.PlayerWin();

        Assert.Equal((gold, 3, dust, crystals), (Held(GoldOid), Held(Moss), Held(SpiritDustOid), Current.CrystalCount));
        SettleResult result = SettlementManager.Instance.finalSettleResult;
        // The listed items add up to 45 + 3 + 4 = 52 after the win and 40 + 3 = 43 after the
        // death, which leaves no room for the remaining crystals.
        Assert.Equal((end, gold + 3 + dust), (result.settleType, result.obtainedItems.Sum(item => item.num)));
        // Dust is above zero only in the winning case, so it also serves as the expected state of
        // the achievement.
        Assert.Equal(dust > 0, AchievementTrigger.IsUnlocked(AchievementIds.WIN_UNDER_MAGIC_SCENT));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("store")]
    [InlineData("run")]
    public void The_rewards_are_granted_once_wherever_the_settlement_was_left(string? unwritten)
    {
        using var folder = new TemporaryFolder();
        using (TestGame game = StartRichRun(hasViews: false, folder.Options))
        {
            game.ExpectsErrors = unwritten is not null;
            string runFile = new RunSaveFile(folder.Path, SampleRun.UserId).FilePath;
            // A directory of this name keeps the store's temporary file from being created, and so
            // the write fails.
            string inTheWay = folder.PathOf("save.tmp");
            if (unwritten == "store")
                Directory.CreateDirectory(inTheWay);
            // Blocks the run file only once the inventory has changed, so the failure falls
            // between the grant and the record of it. The handler also points inTheWay at the new
            // directory, which the cleanup below has to delete.
            if (unwritten == "run")
                Store.OnInventoryChanged += () => Directory.CreateDirectory(inTheWay = runFile + ".tmp");
            GameManager.Instance.PlayerDeath();
            // If the store cannot be written, the grant does not stand and no gold is held. A
            // failure in the run file leaves the 40 gold in place.
            Assert.Equal(unwritten == "store" ? 0 : 40, Held(GoldOid));
            // As long as the rewards have not reached the store, a fresh run is refused with an
            // exception.
            if (unwritten == "store")
                Assert.Throws<InvalidOperationException>(GameInfoManager.Instance.PrepareFreshRunState);
            if (unwritten is not null)
                Directory.Delete(inTheWay);
        }

        // The first start may still have to finish the grant; the second proves that finishing it
        // is not repeated.
        for (int start = 0; start < 2; start++)
        {
            using var game = new TestGame(folder.Options);
            game.Load(nameof(SceneName.GameLoadScene));
            game.Until(() => Panel is { settlementIndex: 0 });
            Assert.Equal((40, 3), (Held(GoldOid), Held(Moss)));
            Assert.Equal((40, 57, 1), (Current.GoldCount, Current.CrystalCount, Current.GameSaveData.KillCount));
        }
    }

    [Theory]
    [InlineData("the run")]
    [InlineData("its last guardian")]
    [InlineData("its end")]
    public void What_the_town_could_not_write_comes_once_with_a_restart(string since)
    {
        // Three guardians are beaten below, in rooms 7, 7 and 35, and each is worth one gem and
        // one kill.
        const int guardians = 3;
        long gems;
        using var folder = new TemporaryFolder();
        string inTheWay = folder.PathOf("save.tmp");
        using (TestGame game = StartRichRun(hasViews: false, folder.Options))
        {
            game.ExpectsErrors = true;
            // Read before the first guardian is paid for, so the expected amount does not depend
            // on the gems the town starts with.
            gems = Held(SecretGemOid);
            BeatGuardianOf(room: 7);
            RefuseFrom("the run");
            game.Await(GameLoadManager.startGame());
            // Room 7 is beaten before and after startGame, and both gems count towards the three.
            BeatGuardianOf(room: 7);
            RefuseFrom("its last guardian");
            BeatGuardianOf(room: 35);
            RefuseFrom("its end");
            // Whichever moment the case names, the directory is in place by now, so the town's
            // file cannot take in the win.
            GameManager.Instance.PlayerWin();
        }
        // A start that still finds the directory in its way ends in MyRoomScene and not at the
        // summary. No check is passed, so Leave expects errors.
        Leave(folder, until: () => App.Current.Scenes.Active.Name == nameof(SceneName.MyRoomScene));
        Directory.Delete(inTheWay);

        // With the way free, the first start has to bring everything that was owed, and the second
        // has to show the same amounts again.
        for (int start = 0; start < 2; start++)
        {
            Leave(folder, until: () => Panel is { settlementIndex: 0 }, () =>
            {
                Assert.Equal((gems + guardians, 4), (Held(SecretGemOid), Held(SpiritDustOid)));
                Assert.Equal(guardians, GameManager.TotalKillCount);
                Assert.All(
                    [AchievementIds.WIN_UNDER_MAGIC_SCENT, AchievementIds.ZoneClearAchievementIds[EnemyLocation.Rock]],
                    deed => Assert.True(AchievementTrigger.IsUnlocked(deed)));
            });
        }

        // The payment takes no argument, so the room has to be set before it.
        void BeatGuardianOf(int room)
        {
            Current.GameSaveData.RoomIndex = room;
            GameManager.PayTownForGuardian();
        }

        // Saves first, so that all up to this moment is on disk, and blocks later writes only if
        // this is the moment the case names. In the other order the save itself would fail.
        void RefuseFrom(string moment)
        {
            SaveController.Save(forceSave: true);
            if (moment == since)
                Directory.CreateDirectory(inTheWay);
        }
    }

    [Fact]
    public void A_quit_between_any_two_files_of_a_won_run_loses_and_doubles_nothing()
    {
        using var folder = new TemporaryFolder();
        List<FolderCopy> quits = [];
        using (TestGame game = StartRichRun(hasViews: false, folder.Options))
        {
            // Copies the folder after each written file; each copy is what a quit at that point
            // would leave behind.
            game.App.Data.Written += _ => quits.Add(FolderCopy.Of(folder.Path));
            GameManager.Instance.PlayerWin();
        }
        // Before the run is written as over, it is simply won once more.
        quits.RemoveAll(quit => !quit.Files.Keys.Any(file => file.EndsWith(RunSaveFile.NameEnding)));

        // The exact count keeps the loop from passing with nothing to check. It has to be adapted
        // if a win comes to write more or fewer files.
        Assert.Equal(3, quits.Count);
        foreach (FolderCopy quit in quits)
        {
            using var restart = new TemporaryFolder();
            quit.WriteInto(restart.Path);
            using var game = new TestGame(restart.Options);
            game.Load(nameof(SceneName.GameLoadScene));
            game.Until(() => Panel is not null);
            Assert.Equal((45, 3, 4), (Held(GoldOid), Held(Moss), Held(SpiritDustOid)));
            Assert.True(AchievementTrigger.IsUnlocked(AchievementIds.WIN_UNDER_MAGIC_SCENT));
            // The end of the run must also be known to the narrative after the restart, and the
            // item counts would not show its loss.
            Assert.True(NarrativeDataBlackboard.Instance.TryGet(NarrativeRunContext.EndKey, out string end) && end != "");
        }
    }

    [Fact]
    public void Taps_lead_through_the_pages_and_out_once_and_a_failed_write_can_be_tried_again()
    {
        using var folder = new TemporaryFolder();
        using TestGame game = StartRichRun(hasViews: true, folder.Options);
        new SceneObject().Add<GameEndDoorClickCtrl>().OnObjectClicked();
        // After the first tap the index is 0, so three taps lead through the pages 0, 1 and 2.
        for (int page = 0; page < 3; page++)
        {
            game.Tap(FinalSettlementPanelCtrl.ContinueButton);
            Assert.Equal(page, Panel!.settlementIndex);
        }

        game.ExpectsErrors = true;
        // With the run file's temporary name taken, the next tap fails and the panel stays. Once
        // the directory is deleted, the same button has to work.
        DirectoryInfo inTheWay = Directory.CreateDirectory(new RunSaveFile(folder.Path, SampleRun.UserId).FilePath + ".tmp");
        game.Tap(FinalSettlementPanelCtrl.ContinueButton);
        inTheWay.Delete();
        game.Tap(FinalSettlementPanelCtrl.ContinueButton);
        GameSaveData fresh = Current.GameSaveData;
        // A further click while the panel is closing may not prepare another run, so the save data
        // must remain the same object.
        Panel!.OnClickContinue();
        game.Until(() => Panel == null);
        Assert.Same(fresh, Current.GameSaveData);
        Assert.Equal((true, 45), (fresh.LoadFromDisk().isNewGame, Held(GoldOid)));
        // Single also proves that only the blocked tap reported an error.
        Assert.StartsWith("[FinalSettlementPanel] Continue failed", Assert.Single(game.Errors));
    }

    [Fact]
    public void A_bottle_that_is_opened_as_the_run_ends_holds_nobody_back()
    {
        using TestGame game = StartRichRun(hasViews: true);
        GameManager.Instance.SettleCurrentGame(SettlementTriggerType.Completed);
        // Not awaited, so the panel is opening while the settlement comes up. It must be gone
        // afterwards, and time must run at normal speed.
        GlobalUIManager.Instance.OpenPanelWithOverlayCanvas(ForestMainUIPanels.markListDisplayPanel).Forget();
        game.Until(() => Panel != null);
        Assert.False(GlobalUIManager.Instance.panelDic.ContainsKey(ForestMainUIPanels.markListDisplayPanel));
        Assert.Equal(1, Time.Scale);
    }

    [Theory]
    [InlineData(SettlementTriggerType.Completed, false, false)]
    [InlineData(SettlementTriggerType.Death, false, true)]
    [InlineData(SettlementTriggerType.Death, true, false)]
    public void The_town_welcomes_everybody_and_sends_who_has_lost_to_the_workshop_while_it_has_work(
        SettlementTriggerType end, bool hasBrewedEverything, bool isComforted)
    {
        using TestGame game = StartRichRun(hasViews: true);
        // The filter ignores the recipe: it lets through either every key or none.
        foreach (string recipe in TownTables.Current.Recipes.Keys.Where(_ => hasBrewedEverything))
            CommonMapDataApi.SetString(AlchemyWorkshopManager.GetCompletedKey(recipe), "true");
        var player = new AutoPlayer(game.Finger);
        GameManager.Instance.SettleCurrentGame(end);
        game.PlayUntil(player, () => Panel is { settlementIndex: 2 }, seconds: 60);
        DataMgr.HasToldEverything = false;

        HashSet<string> heard = [];
        // The lines are gathered within the wait condition, because a line that has already given
        // way to the next could not be found afterwards.
        game.PlayUntil(player, () =>
        {
            heard.Add(Listener.Speech?.Line ?? "");
            return CameraDirector.InstanceOrNull is { CurrentView: SceneViewLayer.MainSceneView };
        }, seconds: 120);

        Assert.Contains("欢迎回来，冒险者。", heard);
        // The comfort needs both a lost run and recipes that are still to be brewed; a win or a
        // finished workshop leaves it out.
        Assert.Equal(isComforted, heard.Any(line => line.StartsWith("别灰心")));
    }

    [Fact]
    public void The_summary_waits_until_the_player_has_tapped_the_last_words_away()
    {
        using TestGame game = StartRichRun(hasViews: true);
        DataMgr.HasToldEverything = false;
        // Takes exactly the health the player has, so the run ends through the fight and not
        // through a direct call to settle it.
        BattleArena.Player.ModifyHealthPoints(-BattleArena.Player.healthPoints).Forget();

        game.Until(() => NarrativeDetailPanel.Instance != null);
        // The reward is paid while the last words are still on the screen; only the summary waits.
        Assert.Equal(40, Held(GoldOid));
        game.Step(frames: 200, seconds: 0.3f);
        Assert.True(Panel == null && NarrativeDetailPanel.Instance is { IsWaitingForTap: true });

        game.Tap(SpeechPanel.NextButton);
        game.Until(() => Panel != null);
        Assert.True(NarrativeDetailPanel.Instance == null);
    }

    [Fact]
    public void The_gems_of_the_guardians_are_shown_and_not_granted_twice()
    {
        using TestGame game = StartRichRun(hasViews: false);
        // Room 7 comes twice but counts once in the summary, so with room 14 the result shows two
        // gems.
        foreach (int room in new[] { 7, 7, 14 })
        {
            Current.GameSaveData.RoomIndex = room;
            game.Await(BattleArena.Enemy.UniqueScript.GrantBossDefeatRewardAsync());
        }
        // Read after the guardians have paid and before the run ends, so a second grant by the
        // settlement would show as a difference.
        long held = Held(SecretGemOid);

        GameManager.Instance.PlayerDeath();

        Assert.Equal(2, SettlementManager.Instance.finalSettleResult.obtainedItems.Single(item => item.oid == SecretGemOid).num);
        Assert.Equal(held, Held(SecretGemOid));
    }

    [Fact]
    public void A_run_is_settled_as_it_has_recorded_its_end()
    {
        using TestGame game = StartRichRun(hasViews: false);
        Assert.Equal(3, GameManager.Instance.GetDropItems().Single(item => item.oid == Moss).num);
        Assert.Equal(GameManager.Instance.GetDropItems(), DungeonInventoryManager.Instance.GetDropItems());
        // SettleGameResult is not told how the run ended, so the type recorded here has to decide.
        Current.FinalSettlementType = SettlementTriggerType.Death;

        GameManager.Instance.SettleGameResult();

        Assert.Equal((SettlementTriggerType.Death, 3), (SettlementManager.Instance.finalSettleResult.settleType, Held(Moss)));
    }

    /// <summary>
    /// Runs one start on the folder up to the given state and closes it. Without a check the start
    /// is expected to report errors; with one, the assertions run before the game is disposed,
    /// because they read the current game.
    /// </summary>
    private static void Leave(TemporaryFolder folder, Func<bool> until, Action? check = null)
    {
        using var game = new TestGame(folder.Options) { ExpectsErrors = check is null };
        game.Load(nameof(SceneName.GameLoadScene));
        game.Until(until);
        check?.Invoke();
    }

    /// <summary>
    /// Opens a game with a known run: 40 gold, 57 crystals, 3 Moss, one kill and a scent of level
    /// 2. Gold and crystals are assigned after the fight has started, so they replace whatever the
    /// start gave. The caller owns the returned game and has to dispose it.
    /// </summary>
    private static TestGame StartRichRun(bool hasViews, AppOptions? options = null)
    {
        TestGame game = Open(options);
        UserContainerMagicScentDataApi.SetScentLevel(310001, 640004, 2);
        game.Await(BattleArena.StartAsync(Fights.Plain with { HasViews = hasViews, Recipes = [910028] }));
        Current.GoldCount = 40;
        Current.CrystalCount = 57;
        Current.GameSaveData.RecordKilledEnemy(810001, "", EnemyCategory.Minion, EnemyLocation.Shadow, EnforcementLevel.None);
        Current.GameSaveData.AddDropItem(new Item { oid = Moss, num = 3 });
        return game;
    }
}
