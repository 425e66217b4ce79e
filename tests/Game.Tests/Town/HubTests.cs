/*
 * Plays the town as a finger would: houses on turning rings, their panels, the speeches, and the
 * way into a run and back. Enter starts a game and waits until the town is reached, PlayIntoFight
 * leads from there or from a loading scene to the first turn of the player, and DescribeRun turns
 * the running fight into text for comparison. Since turns and panels take time, the tests step
 * frames or wait for a condition between a tap and a check. Those that span two sessions share a
 * temporary folder and dispose the first game before they start the second.
 */
using Engine.Testing;

namespace Game.Tests.Town;

public sealed class HubTests
{
    /// <summary>
    /// Looked up anew at each use, because the manager lives only as long as the town does.
    /// RingRotationManager.IsAlive is what the tests ask to learn whether the town is there.
    /// </summary>
    private static RingRotationManager Rings => RingRotationManager.Instance;

    [Fact]
    public void Runs_and_stays_in_town_leave_nothing_behind()
    {
        using var game = new TestGame();
        var laps = new TownLaps(game);
        // Two laps go before the count, so that whatever is created once and then kept belongs to
        // the baseline and does not look like a leak.
        laps.Walk();
        laps.Walk();
        int before = laps.CountHeldScenes();
        for (int lap = 0; lap < 3; lap++)
            laps.Walk();

        // A field may still point into the last town or run. What gathers them holds one more for each lap.
        Assert.InRange(laps.CountHeldScenes() - before, int.MinValue, 2);
    }

    [Fact]
    public void Who_has_ended_a_run_is_led_from_the_start_button_into_the_town_and_its_music()
    {
        using var folder = new TemporaryFolder();
        // The first session ends a run by death and is disposed once the town stands. The second
        // knows of that run only through the folder, and has to lead from the start button
        // straight to the town.
        using (var game = new TestGame(folder.Options))
        {
            game.App.Scenes.Load(GameSetup.FirstScene);
            PlayIntoFight(game);
            var player = new AutoPlayer(game.Finger);
            GameManager.Instance.SettleCurrentGame(SettlementTriggerType.Death);
            game.PlayUntil(player, () => RingRotationManager.IsAlive, seconds: 120);
        }
        using (var game = new TestGame(folder.Options))
        {
            game.App.Scenes.Load(GameSetup.FirstScene);
            game.Tap("StartButton");
            game.Until(() => RingRotationManager.IsAlive && AudioManager.Instance.CurrentBgm == "HallSceneBGM");
        }
    }

    /// <summary>
    /// Each row names the ending of the files to damage, the notice expected and, if need be, the
    /// damaged text. "nothing" matches no file, so that veteran is told nothing. The last row is
    /// readable as JSON, which leads to a mended run where the unreadable text leads to a lost one.
    /// </summary>
    [Theory]
    [InlineData(RunSaveFile.NameEnding, DamageNotice.RunLost)]
    [InlineData(SaveController.SAVE_FILE_NAME, DamageNotice.TownOutOfDate)]
    [InlineData("preferences.json", DamageNotice.SettingsLost)]
    [InlineData("nothing", null)]
    [InlineData(RunSaveFile.NameEnding, DamageNotice.RunMended, """{"checksum":"0123456789abcdef","roomIndex":5,"goldCount":7}""")]
    public void A_veteran_is_told_what_damage_has_cost_and_finds_the_town_even_without_a_run(
        string ending, string? notice, string damaged = "{ damaged")
    {
        using var folder = new TemporaryFolder();
        using (new TestGame(folder.Options))
        {
            SampleTown.SaveFor(TownProgress.Midway);
            SaveController.Save(forceSave: true);
            PrivacyConsentManager.AcceptCurrentVersion();
            AccountManager.Instance.Service.LoginWithScopes().Forget();
        }
        // The setup above never starts a run, so a run file is made here for the rows that expect
        // a notice. The row without one also covers a veteran who has no run at all.
        if (notice is not null)
            File.WriteAllText(new RunSaveFile(folder.Path, "local").FilePath, "{}");
        // The ending of a copy is stripped before the comparison, so copies are damaged along with
        // the file itself and cannot stand in for it. The list is completed before the first
        // write, as writing touches the folder being listed.
        foreach (string file in folder.Files.Where(name => name.Replace(DataFolder.CopyEnding, "").EndsWith(ending)).ToList())
            File.WriteAllText(folder.PathOf(file), damaged);

        using var game = new TestGame(folder.Options) { ExpectsErrors = true };
        game.App.Scenes.Load(GameSetup.FirstScene);
        var player = new AutoPlayer(game.Finger);
        string? told = null;
        game.PlayUntil(player, () =>
        {
            // The panel is read on each poll, because the player closes it on the way and it may
            // be gone when the town appears. Only the last line of its text is kept.
            if (App.Current.Scenes.Find<ErrorPanelCtrl>() is { } panel)
                told = panel.errText.Text.Split('\n')[^1];
            return RingRotationManager.IsAlive;
        }, seconds: 60);
        Assert.Equal(notice, told);
    }

    [Fact]
    public void The_entrance_opens_without_a_game_service()
    {
        using TestGame game = Enter(TownProgress.New);

        // Loads the entrance scene by hand and lets the loader finish before the house is tapped.
        // The list of dungeons stays empty, and the start button must become usable all the same.
        game.Load(nameof(SceneName.DungeonEntranceScene));
        game.Step(10);
        game.Await(LoaderManager.Instance.LoadAllAsync());
        game.Tap(nameof(StartGameObjectScript));

        game.Until(() => Finger.CanTap(HuntedPanelCtrl.StartButton));
        Assert.Empty(DungeonManager.Instance.mainDungeonList);
    }

    [Fact]
    public void The_counter_takes_no_tap_while_a_house_is_on_its_way()
    {
        using TestGame game = Enter(TownProgress.New);
        game.Tap(nameof(StartGameObjectScript));
        // Without a step in between, the rings are already turning, and the counter has to refuse
        // taps from this moment until the house is closed again.
        Assert.True(Rings.IsAnimating);
        Assert.False(Finger.CanTap(nameof(ReadyBottleObjectScript)));

        game.Step(120);
        game.Tap("Close");
        game.Until(() => Finger.CanTap(nameof(ReadyBottleObjectScript)));
    }

    [Theory]
    [InlineData(nameof(StartGameObjectScript))]
    [InlineData(nameof(GoToShopObjectScript))]
    [InlineData(nameof(GoToAchievementObjectScript))]
    public void Whoever_leaves_a_house_at_once_finds_the_rings_at_home(string house)
    {
        using TestGame game = Enter(TownProgress.Midway);
        game.Tap(house);
        game.Tap("Close");

        // Closing comes while the rings may still be on their way out. After they first stand
        // still another 120 frames pass, so that a turn that was merely waiting would show up in
        // the angles.
        game.Until(() => !World.IsBlocked && !Rings.IsAnimating);
        game.Step(120);
        Assert.All(Rings.ringLayers, ring => Assert.Equal(0, ring.Object.LocalRotation, 0.01f));
    }

    [Fact]
    public void The_rings_do_not_wait_for_the_words_of_a_house_that_has_nothing_to_tell()
    {
        using TestGame game = Enter(TownProgress.Midway);
        game.Tap(nameof(GoToGuildObjectScript));
        // The town must be at rest within 2.2 seconds while the dialog of the guild is still open,
        // so the way home does not depend on the player closing it.
        game.Until(() => HallRootUIPanelCtrl.IsTownAtRest, seconds: 2.2f);
        Assert.All(Rings.ringLayers, ring => Assert.Equal(0, ring.Object.LocalRotation, 0.01f));
        Assert.NotNull(App.Current.Scenes.Find<BossDialogPanelCtrl>());
    }

    /// <summary>Whatever is tapped while the rings turn to something else, one thing opens at a time and the town comes home.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(27)]
    public void Two_quick_taps_open_one_thing_and_leave_the_town_as_it_was(int framesBetween)
    {
        using var game = new TestGame();
        game.Await(SampleTown.EnterAsync(TownProgress.Everything, hearsStories: true));
        var listener = new Listener();
        List<SceneObject> things = [.. App.Current.Scenes.FindAll<BaseSceneObjectButton>().Select(thing => thing.Object)];
        things.Add(App.Current.Scenes.FindAll<Button>().Single(button => button.Name == HallRootUIPanelCtrl.SettingsButton).Object);
        // Goes through all ordered pairs, including a thing tapped twice. The same town is used
        // throughout, so each pair has to leave it at rest for the next.
        foreach ((SceneObject first, SceneObject second) in from one in things from other in things select (one, other))
        {
            game.Finger.Poke(first);
            game.Step(framesBetween);
            game.Finger.Poke(second);
            game.Step(90);
            // The condition also acts: on each poll it moves the listener on, counts the open
            // panels and closes what can be closed. The speech panel is left out of the count, as
            // it may lie over another panel.
            game.Until(() =>
            {
                listener.Step();
                int open = GlobalUIManager.Instance.panelDic.Keys.Count(name => name != UniversalUIPanels.narrativeDetailPanel);
                Assert.True(open < 2, $"{first}, {second}");
                // Close is tapped only when neither the finger nor the listener is busy and no
                // speech is up, so that the two do not tap across each other.
                if (!game.Finger.IsBusy && !listener.IsBusy && Listener.Speech == null && Finger.CanTap("Close"))
                    game.Finger.Tap("Close");
                return HallRootUIPanelCtrl.IsTownAtRest && Listener.Speech == null;
            });
            Assert.All(Rings.ringLayers, ring => Assert.Equal(0, ring.Object.LocalRotation, 0.01f));
        }
    }

    [Fact]
    public void The_town_speaks_as_soon_as_it_stands_still_and_a_tap_meant_for_a_house_passes_nothing_by()
    {
        using var game = new TestGame();
        game.Await(SampleTown.EnterAsync(TownProgress.Midway, hearsStories: true));
        // One more run is counted before the return to the main view. The speech must then open
        // within 0.2 seconds of the rings standing still.
        NarrativeDataBlackboard.Instance.Add(NarrativeRunContext.RunCountKey, 1);
        HallRootUIPanelCtrl.ReturnToMainScene();
        game.Until(() => !Rings.IsAnimating);
        game.Until(() => NarrativeDetailPanel.Instance != null, seconds: 0.2f);
        NarrativeDetailPanel speech = NarrativeDetailPanel.Instance!;

        game.Finger.Poke(App.Current.Scenes.Find<GoToShopObjectScript>()!.Object);
        game.Step(30);
        // After the stray tap the first line is still being spoken, so the tap has not cut it
        // short. The tap on the next button below then has to lead to exactly the following line.
        Assert.False(speech.IsWaitingForTap);
        game.Until(() => speech.IsWaitingForTap);
        game.Tap(SpeechPanel.NextButton);
        game.Until(() => speech.Line.StartsWith("下面是迷宫"));
    }

    [Fact]
    public void A_turn_opens_just_before_it_ends_arrives_after_its_pause_and_drops_what_is_asked_meanwhile()
    {
        using TestGame game = Enter(TownProgress.Midway);
        List<(string What, double Seconds)> heard = [];
        float start = Time.Now;
        RingItemSlot shop = Rings.FindRegistration(App.Current.Scenes.Find<GoToShopObjectScript>()!)!;
        // Replaces what the shop does by itself with notes of the time, so no panel opens and only
        // the turn is measured.
        shop.onPreRotationComplete = () => Hear("open");
        shop.onRotationComplete = () => Hear("arrive");

        Rings.OnRingItemClicked(shop);
        // Ten frames in, the turn is still running. The second click and the way home are both
        // dropped, not queued: "home" is never heard and each of the two moments comes only once.
        game.Step(10);
        Rings.OnRingItemClicked(shop);
        Rings.ReturnToHome(() => Hear("home"));
        game.Step(180);

        // Times are rounded to tenths of a second. The house opens at 0.7, and arrival follows at
        // 1.1.
        Assert.Equal([("open", 0.7), ("arrive", 1.1)], heard);
        Assert.Equal([25, -110], Rings.ringLayers.Select(ring => MathF.Round(ring.Object.LocalRotation)));

        void Hear(string what) => heard.Add((what, Math.Round(Time.Now - start, 1)));
    }

    [Fact]
    public void A_house_on_a_fixed_ring_opens_at_once_and_nothing_turns()
    {
        using TestGame game = Enter(TownProgress.Midway);
        // With all rings fixed there is no turn to wait for, so the panel must be there within
        // half a second, sooner than the 0.7 of a turning ring. The angles are compared without
        // tolerance, as nothing may have moved them.
        Rings.ringLayers.ForEach(ring => ring.isFixed = true);
        game.Tap(nameof(GoToShopObjectScript));
        game.Until(() => GlobalUIManager.Instance.panelDic.ContainsKey(TownUIPanels.shopPanel), seconds: 0.5f);
        game.Step(120);
        Assert.All(Rings.ringLayers, ring => Assert.Equal(0, ring.Object.LocalRotation));
    }

    [Theory]
    [InlineData(false, "forced, plain")]
    [InlineData(true, "")]
    public void Going_back_to_the_main_view_drops_what_waited_for_the_camera(bool goesBack, string called)
    {
        using TestGame game = Enter(TownProgress.New);
        CameraDirector director = CameraDirector.Instance;
        List<string> heard = [];
        director.SwitchToViewWithCallbackForce(SceneViewLayer.ShopView, () => heard.Add("forced"));
        director.StartRoutine(director.WaitAndExecuteCallback(() => heard.Add("plain")));
        // Neither callback may run at once, not even the forced one. Both wait for the camera, and
        // going back to the main view before it arrives cancels them.
        Assert.Empty(heard);
        if (goesBack)
            director.SwitchToView(SceneViewLayer.MainSceneView);
        game.Step(180);
        // Sorted before joining, so the test does not depend on which callback comes first.
        Assert.Equal(called, string.Join(", ", heard.Order()));
    }

    [Fact]
    public void Chaos_stays_between_none_and_what_is_open_and_changes_the_backdrop_every_three_levels()
    {
        using TestGame game = Enter(TownProgress.New);
        game.Tap(nameof(StartGameObjectScript));
        game.Until(() => Finger.CanTap(HuntedPanelCtrl.StartButton));
        HuntedPanelCtrl hatch = App.Current.Scenes.Find<HuntedPanelCtrl>()!;
        // With the limit at 4, levels 1 to 3 show backdrop 0 and level 4 shows backdrop 1, which
        // is (level - 1) / 3. Seven steps up end at 4; without the limit the seventh would show
        // backdrop 2.
        hatch.chaosLevelThreshold = 4;
        hatch.bgEffects = [new SceneObject("Low"), new SceneObject("Middle"), new SceneObject("High")];

        Assert.Equal([0, 0, 0, 1, 1, 1, 1], Backdrops(hatch.ChaosLevelPlus, times: 7));
        // From 4 down the levels are 3, 2, 1, 0 and 0 again. At level 0 no backdrop is active, and
        // FindIndex answers -1.
        Assert.Equal([0, 0, 0, -1, -1], Backdrops(hatch.ChaosLevelMinus, times: 5));
        // A single step up must show a backdrop again. Had the level slipped below zero, this step
        // would only reach 0 and show none.
        Assert.Equal([0], Backdrops(hatch.ChaosLevelPlus, times: 1));

        List<int> Backdrops(Action step, int times) => [.. Enumerable.Range(0, times).Select(_ =>
        {
            step();
            return hatch.bgEffects.FindIndex(backdrop => backdrop.Active);
        })];
    }

    [Fact]
    public void A_press_that_slips_off_a_spirit_chooses_nothing()
    {
        using TestGame game = Enter(TownProgress.Everything);
        SpiritManager.Instance.ClearSelection();
        game.Tap(nameof(ReadySpriteObjectScript));
        game.Step(120);
        SceneObject card = App.Current.Scenes.Find<SpiritPanelCtrl>()!.Cards.First().Object;
        LongPressButton press = card.Get<LongPressButton>()!;
        int answers = 0;
        // Both answers count into the same number, so a click and a long press are equally
        // noticed, and the card's own actions are replaced.
        press.onClick = () => answers++;
        press.onLongPressStart = () => answers++;

        game.Finger.Hold(card, seconds: 0.05f);
        game.Until(() => !game.Finger.IsBusy);
        // The finger is still down when the pointer leaves the card. Sixty frames and the release
        // follow, so neither a late long press nor a click at the end may be counted.
        press.OnPointerExit(default!);
        game.Step(60);
        game.Finger.LetGo();
        game.Step(5);
        Assert.Equal(0, answers);

        // An ordinary tap has to work afterwards, or the check above would also pass on a button
        // that no longer reacts.
        game.Finger.Tap(card);
        game.Until(() => answers == 1);
    }

    [Fact]
    public void Continuing_from_the_town_gives_the_run_that_a_restart_gives_and_locks_its_choices()
    {
        using var folder = new TemporaryFolder();
        string continued;
        using (TestGame game = Enter(TownProgress.Everything, folder.Options))
        {
            game.SkipMaps();
            // Spirit, bottle and scent are chosen before the run starts. DescribeRun reads all
            // three back, so a continued run that lost one of them would differ.
            SpiritManager.Instance.SelectSingleSpirit(SpiritSelectionService.GetAvailableSpirits()[0].oid);
            MarkContainerSelectionService.SelectContainer(310002);
            MagicScentManager.Instance.SetContainerScentLevel(640001, 2);
            PlayIntoFight(game);
            // Gives the player a health that stands out. If continuing from the town and
            // restarting took it from different places, the two descriptions would not match.
            BattleArena.Player.healthPoints = 1;
            GameInfoManager.Instance.LoadMyRoomScene();
            game.Tap(nameof(StartGameObjectScript));

            // Tries to change the bottle and to take the scent off while the run is unfinished.
            // The taps are accepted, but bottle 310002 and heat 2 must remain, and only restoring
            // is offered instead of a new start.
            game.Tap("NextBottle");
            game.Tap("ChooseMagicScent");
            game.Tap(MagicScentPanelCtrl.UnequipAllButton);
            game.Tap(MagicScentPanelCtrl.ConfirmButton);
            Assert.Equal((310002, 2), (MarkContainerSelectionService.GetSelectedContainerOid(), MagicScentPanelCtrl.CurrentHeat));
            Assert.False(Finger.CanTap(HuntedPanelCtrl.StartButton));
            PlayIntoFight(game);
            continued = DescribeRun();
        }
        using (var game = new TestGame(folder.Options))
        {
            game.SkipMaps();
            // No town is entered in this session, so PlayIntoFight skips the panel and simply
            // plays on until the fight waits for the player.
            game.Load(nameof(SceneName.GameLoadScene));
            PlayIntoFight(game);
            Assert.Equal(continued, DescribeRun());
        }
    }

    [Theory]
    [InlineData(BuffType.SPACE)]
    [InlineData(BuffType.HUNTER)]
    public void A_run_goes_on_when_the_only_god_that_was_asked_has_nothing_to_offer(BuffType god)
    {
        using TestGame game = Enter(TownProgress.New);
        game.Tap(nameof(StartGameObjectScript));
        game.Tap($"God_{god}");
        game.Tap(HuntedPanelCtrl.StartButton);
        var player = new AutoPlayer(game.Finger, isStrong: true);

        // Success is either getting past room 2 or finishing a run, since a run that has ended
        // would no longer raise the room index. A run that got stuck for lack of offers would
        // reach neither and use up the time.
        game.PlayUntil(player, () => GamePlayInfo.Current.GameSaveData.RoomIndex > 2 || player.Tally.Runs.Count > 0, seconds: 900);
    }

    [Fact]
    public void Quick_taps_on_a_god_ask_it_and_send_it_away_in_turn()
    {
        using TestGame game = Enter(TownProgress.Midway);
        game.Tap(nameof(StartGameObjectScript));
        game.Step(90);
        HuntedPanelCtrl hatch = App.Current.Scenes.Find<HuntedPanelCtrl>()!;
        SceneObject god = App.Current.Scenes.Find<BuffTypeSlotUICtrl>()!.Object;
        // Six frames lie between the taps, and each has to count: asked, sent away, asked, sent
        // away. A tap swallowed by an animation would break the alternation.
        foreach (int asked in new[] { 1, 0, 1, 0 })
        {
            game.Finger.Poke(god);
            game.Step(6);
            Assert.Equal(asked, hatch.selectedBuffTypes.Count);
        }
    }

    /// <summary>
    /// 79 to the left is too short and 81 is enough, even with 60 upwards. With 100 to the left and
    /// 140 upwards the swipe is more steep than flat and is ignored. A swipe of 200 to the right
    /// finds no neighbour before the first bottle.
    /// </summary>
    [Theory]
    [InlineData(79, 0, 310001)]
    [InlineData(81, 60, 310002)]
    [InlineData(100, 140, 310001)]
    [InlineData(-200, 0, 310001)]
    public void Only_a_long_flat_swipe_towards_a_neighbour_changes_the_bottle(float leftwards, float upwards, int bottle)
    {
        using TestGame game = Enter(TownProgress.Midway);
        game.Tap(nameof(StartGameObjectScript));
        game.Step(90);
        MarkContainerSwitcher switcher = App.Current.Scenes.Find<MarkContainerSwitcher>()!;
        Vector2 home = switcher.containerIcon.Rect.AnchoredPosition;
        // Leftwards is negated because screen x grows to the right. The drag ends relative to the
        // centre of the switcher, so the numbers in the rows are the distances swiped.
        Vector2 end = switcher.Object.ToScreen(switcher.Object.Rect!.Local.Center) + new Vector2(-leftwards, upwards);

        game.Finger.Drag(switcher.Object, () => end);
        game.Step(120);

        Assert.Equal(bottle, MarkContainerSelectionService.GetSelectedContainerOid());
        // The icon follows the drag, so it has to be back in its place whether or not the bottle
        // changed.
        Assert.Equal(home, switcher.containerIcon.Rect.AnchoredPosition);
    }

    [Fact]
    public void The_curse_stays_between_none_and_what_is_open()
    {
        using TestGame game = Enter(TownProgress.New);
        game.Tap(nameof(StartGameObjectScript));
        game.Until(() => Finger.CanTap(HuntedPanelCtrl.StartButton));
        HuntedPanelCtrl hatch = App.Current.Scenes.Find<HuntedPanelCtrl>()!;
        hatch.curseLevelThreshold = 2;
        hatch.curseLevelImage = hatch.Object.Layer("Curse").Add<Image>();
        Action up = hatch.CurseLevelPlus, down = hatch.CurseLevelMinus;
        List<int> levels = [];
        List<Sprite> badges = [Sprite.White, Sprites.Get("ui/glow"), Sprites.Get("ui/disc")];
        // Puts three distinguishable sprites under the names the panel loads for levels 0 to 2, so
        // the level can be read back from the picture shown.
        foreach ((int level, Sprite badge) in badges.Index())
            Assets.Put($"{DungeonEntranceUIImages.curselv}{level}", badge);

        foreach (Action step in new[] { down, up, up, up, down })
        {
            step();
            levels.Add(badges.IndexOf(hatch.curseLevelImage.Sprite!));
        }

        // The first step down stays at 0 and the third step up stays at 2. The last step down
        // gives 1, which shows that the surplus step up was not remembered.
        Assert.Equal([0, 1, 2, 2, 1], levels);
    }

    [Theory]
    [InlineData(-1, EquipmentType.Weapon)]
    [InlineData(9, EquipmentType.Shoes)]
    public void A_number_beyond_the_gear_means_its_nearest_piece(int index, EquipmentType piece)
    {
        using TestGame game = Enter(TownProgress.Everything);
        // Plenty of the cost item and level 1 for each piece make sure that an upgrade can be paid
        // for and has room to rise.
        Towns.Store.ObtainItem(WarriorsChoiceManager.GetStoredEquipmentState(piece).CostItemOid, 999);
        foreach (EquipmentType type in Enum.GetValues<EquipmentType>())
            WarriorsChoiceManager.SetLevel(type, 1);
        game.Await(GlobalUIManager.Instance.OpenPanelWithOverlayCanvas(TownUIPanels.warriorsChoicePanel));
        WarriorsChoiceStatusPanelCtrl room = App.Current.Scenes.Find<WarriorsChoiceStatusPanelCtrl>()!;
        // Taken before the upgrade. Except then leaves just the entries whose value differs, so
        // Assert.Single proves that one piece changed and no other.
        Dictionary<EquipmentType, float> before = Towns.Gear.GetTotalStats();

        room.OnClickUpgradeByIndex(index);
        (EquipmentType changed, float raised) = Assert.Single(Towns.Gear.GetTotalStats().Except(before));
        Assert.Equal(piece, changed);

        room.OnClickResetByIndex(index);
        Assert.True(WarriorsChoiceManager.StatOf(piece) < raised);
    }

    /// <summary>
    /// With nothing chosen the first spirit is returned, but it is selected only when saving is
    /// asked for. A spirit already chosen wins over the first, and an empty list gives null.
    /// </summary>
    [Theory]
    [InlineData(false, false, 0, false)]
    [InlineData(false, true, 0, true)]
    [InlineData(true, true, 1, true)]
    public void The_first_spirit_stands_in_only_where_none_is_chosen(bool hasChosen, bool saves, int expected, bool isSelected)
    {
        using TestGame game = Enter(TownProgress.Everything);
        List<SpiritCollecData> spirits = SpiritSelectionService.GetAvailableSpirits();
        SpiritManager.Instance.ClearSelection();
        if (hasChosen)
            SpiritManager.Instance.SelectSingleSpirit(spirits[1].oid);

        Assert.Same(spirits[expected], SpiritSelectionService.GetCurrentOrDefaultSpirit(spirits, saves));
        Assert.Equal(isSelected, SpiritManager.Instance.IsSelected(spirits[expected].oid));
        Assert.Null(SpiritSelectionService.GetCurrentOrDefaultSpirit([], saves));
    }

    [Fact]
    public void A_house_waits_its_own_time_for_a_camera_that_names_none()
    {
        using TestGame game = Enter(TownProgress.Midway);
        GoToShopObjectScript shop = App.Current.Scenes.Find<GoToShopObjectScript>()!;
        // A value set by the test itself, so that the measured time can be traced to this field.
        // The tolerance of 0.05 allows for whole frames.
        shop.fallbackWaitTime = 0.7f;
        float start = Time.Now;

        game.Await(shop.StartRoutine(shop.WaitForCameraBlend()).Completion);

        Assert.Equal(0.7f, Time.Now - start, 0.05f);
    }

    /// <summary>
    /// There are two places. In "a b c" the row is full and c is dropped. In "a b a c" the second a
    /// frees the first place and c moves into it, while b stays where it is. "a a a" turns the icon
    /// on, off and on again.
    /// </summary>
    [Theory]
    [InlineData("a b", "a b")]
    [InlineData("a b c", "a b")]
    [InlineData("a b a", "- b")]
    [InlineData("a b a c", "c b")]
    [InlineData("a a a", "a -")]
    public void A_chosen_icon_takes_the_first_free_place_and_leaves_it_when_chosen_again(string chosen, string row)
    {
        using var game = new ScreenGame();
        Dictionary<string, Sprite> icons = new() { ["a"] = Sprites.Get("ui/glow"), ["b"] = Sprites.Get("ui/disc"), ["c"] = Sprite.White };
        ConsumablesTakePanelCtrl list = ScreenGame.Page.Layer("List").Add<ConsumablesTakePanelCtrl>();
        list.selectedIcons = [EmptyPlace(), EmptyPlace()];

        foreach (string name in chosen.Split(' '))
            list.UpdateSelectedIcons(icons[name]);

        // A "-" is no key in the dictionary and becomes null, which matches a place that is
        // disabled. The sprite left in a disabled place does not matter.
        Assert.Equal(
            row.Split(' ').Select(icons.GetValueOrDefault), list.selectedIcons.Select(place => place.Enabled ? place.Sprite : null));

        Image EmptyPlace() => list.Object.Layer("Icon").Add<Image>(place => place.Enabled = false);
    }

    [Fact]
    public void The_nest_switches_between_looking_and_raising()
    {
        using TestGame game = Enter(TownProgress.Everything);
        game.Tap(nameof(ReadySpriteObjectScript));
        game.Step(120);
        SpiritPanelCtrl nest = App.Current.Scenes.Find<SpiritPanelCtrl>()!;

        // The nest opens for looking, so the first switch has to lead to raising and the second
        // back.
        nest.ToggleMode();
        Assert.Equal(SpiritPanelCtrl.PanelMode.Upgrade, nest.CurrentMode);
        nest.ToggleMode();
        Assert.Equal(SpiritPanelCtrl.PanelMode.View, nest.CurrentMode);
    }

    /// <summary>
    /// Returns only when the town has been entered, so Rings and the houses can be used at once.
    /// The caller owns the game and has to dispose it.
    /// </summary>
    private static TestGame Enter(TownProgress progress, AppOptions? options = null)
    {
        var game = new TestGame(options);
        game.Await(SampleTown.EnterAsync(progress));
        return game;
    }

    /// <summary>
    /// Works from the town as well as from a scene that leads to a fight by itself. In the town the
    /// panel may already be open, in which case the house is not tapped a second time.
    /// </summary>
    private static void PlayIntoFight(TestGame game)
    {
        var player = new AutoPlayer(game.Finger);
        if (RingRotationManager.IsAlive)
        {
            if (App.Current.Scenes.Find<HuntedPanelCtrl>() == null)
                game.Tap(nameof(StartGameObjectScript));
            // An unfinished run can only be restored, as the start button takes no tap then.
            // Waiting for the rings to vanish keeps the player from acting in the town that is
            // being left.
            game.Tap(GameLoadManager.HasUnfinishedRun ? HuntedPanelCtrl.RestoreButton : HuntedPanelCtrl.StartButton);
            game.Until(() => !RingRotationManager.IsAlive);
        }
        game.PlayUntil(player, () => BattleController.InstanceOrNull is { IsWaitingForPlayer: true }, seconds: 120);
    }

    /// <summary>
    /// Needs a running fight with an enemy, a chosen bottle and exactly one spirit, or it throws.
    /// The ids of the marks are joined in their order, so the same marks in another order count as
    /// a different run.
    /// </summary>
    private static string DescribeRun()
    {
        GamePlayInfo run = GamePlayInfo.Current;
        PlayerStatusController player = BattleArena.Player;
        return string.Join(
            " ", player.healthPoints, player.attackPower, run.CrystalCount, run.MarkContainerSo!.oId, run.Spirits.Single().oId,
            run.OwnedBuffs.Count(), run.DungeonInventoryConsumables.Count, string.Join(",", run.RunMarkEntities.Select(mark => mark.uid)),
            BattleArena.Enemy.BasicData.oid, MagicScentManager.Instance.GetCurrentRunTotalHeat());
    }
}
