/*
 * Plays the choice of blessings from request to result: the queue behind it, the panel with its
 * cards, swaps when the slots are full, and saving across restarts. A test asks GameManager for a
 * choice and gets a task, then acts as the player through WaitForOffer and TakeFirstCard, and
 * awaits the task last; awaiting it earlier would wait for a tap that never comes. State lives in
 * the running game's singletons, so everything is read through the properties below while a game
 * is open.
 */
using static BuffSystem.BuffLogicType;
using static KelmoroScript.SceneSystem.BuffSelectionOutcome;

namespace Game.Tests.Run;

public sealed class BlessingChoiceTests
{
    private const int Owned = 530001;
    private const int Offered = 530007;

    private static GameManager Flow => GameManager.Instance;
    private static GamePlayInfo Current => GamePlayInfo.Current;
    private static RunningChooseBuffPanelUICtrl Panel => RunningChooseBuffPanelUICtrl.Instance!;
    /// <summary>
    /// The fight has views, since cards and buttons are tapped. Every blessing is put on offer
    /// before the fight, so a test that wants a narrower pool calls OfferOnly after the start.
    /// </summary>
    private static BattlePlan Seen => Fights.Plain with { HasViews = true, BeforeFight = SampleRun.OfferEveryBlessing };

    [Fact]
    public void Choices_are_shown_in_turn_and_the_end_of_the_run_ends_those_that_are_left()
    {
        using TestGame game = Fights.Start(Seen);
        // The three requests are made at once, so the second and third have to wait their turn
        // behind the first.
        Task<BuffSelectionOutcome>[] choices =
            [.. new[] { BuffType.FIRE, BuffType.WAR, BuffType.CHAOS }.Select(god => Flow.EnqueueBuffSelection(god, GraceBuff))];
        Assert.Equal(BuffType.FIRE, TakeFirstCard(game).rogueType);
        game.Await(choices[0]);
        Assert.All(WaitForOffer(game), buff => Assert.Equal(BuffType.WAR, buff.rogueType));

        Flow.PlayerDeath();
        game.Await(Flow.WaitForPendingBuffSelectionsAsync());
        // Only the choice already made counts as completed. The one on show and the one still
        // waiting both end with the run.
        Assert.Equal([Completed, RunEnded, RunEnded], choices.Select(choice => Outcome(choice)!.Value));
        // Outcome gives null for an unfinished task, so this also shows that a request after the
        // end is answered at once.
        Assert.Equal(RunEnded, Outcome(Flow.EnqueueBuffSelection(BuffType.FIRE, GraceBuff)));
        Assert.True(RunningChooseBuffPanelUICtrl.Instance == null);
    }

    [Fact]
    public void A_choice_does_not_cover_a_panel_that_halts_play_but_comes_after_it()
    {
        using TestGame game = Fights.Start(Seen);
        Component halting = BattleArena.Battle;
        // The pause is tied to the component that asked for it, and the same one is passed to
        // ResumeGame. The choice must hold back for as long as it stands.
        Flow.PauseGame(halting);

        Task<BuffSelectionOutcome> choice = Flow.EnqueueBuffSelection(BuffType.FIRE, GraceBuff);
        game.Step(60);
        Assert.True(RunningChooseBuffPanelUICtrl.Instance == null);

        Flow.ResumeGame(halting);
        TakeFirstCard(game);
        game.Await(choice);
    }

    /// <summary>
    /// An empty pool completes with 20 crystals, and a card that has become owned in the meantime
    /// with 100. A failing listener costs the player nothing: the blessing is kept and no crystals
    /// are paid. Only the missing panel reports a failure to open.
    /// </summary>
    [Theory]
    [InlineData("the pool is empty", Completed, 20)]
    [InlineData("it is owned by now", Completed, 100)]
    [InlineData("a listener fails", Completed, 0)]
    [InlineData("the panel is missing", FailedToOpen, 0)]
    public void A_choice_ends_whatever_goes_wrong(string trouble, BuffSelectionOutcome outcome, int crystals)
    {
        using TestGame game = Fights.Start(Seen);
        game.ExpectsErrors = trouble is "a listener fails" or "the panel is missing";
        BattleArena.OfferOnly(trouble == "the pool is empty" ? [] : [Offered]);
        if (trouble == "the panel is missing")
            Assets.TakeOut(ForestMainUIPanels.runningChooseBuffPanel);
        Task<BuffSelectionOutcome> choice = Flow.EnqueueBuffSelection(BuffType.THUNDER, GraceBuff);
        // Given after the request, so the blessing on the card is owned by the time it is taken.
        if (trouble == "it is owned by now")
            RogueManager.Instance.AddExtraRogueBuff(BattleArena.Blessing(Offered));
        if (trouble == "a listener fails")
            RogueManager.Instance.ReceiveBuffAction.RegisterTrigger(Fights.Fail);
        // The other two troubles never show a card, so waiting for one there would not end.
        if (trouble is "it is owned by now" or "a listener fails")
            TakeFirstCard(game);

        game.Await(choice);
        Assert.Equal((outcome, crystals), (Outcome(choice), Current.CrystalCount));
        Assert.Equal(trouble is "it is owned by now" or "a listener fails", Current.HasOwnedBuffOid(Offered));
        // Whatever the outcome, no operation may be left open that would block later choices.
        game.Await(Flow.WaitForBuffSelectionOperationsAsync());
    }

    [Theory]
    [InlineData(210000)]
    [InlineData(210011)]
    [InlineData(210024)]
    public void A_sigil_from_the_bag_brings_blessings(int sigil)
    {
        using TestGame game = Fights.Start(Seen with { Items = [sigil] });
        // The use is not awaited here, because it may need the player's answer before it can
        // finish.
        Task<bool> use = DungeonInventoryManager.Instance.UseItem(Current.DungeonInventoryConsumables.Find(item => item.oId == sigil));
        var prayers = new PrayerRevealPlay();
        var player = new AutoPlayer(game.Finger);
        game.Until(() =>
        {
            // Acts only when the finger is free. A prayer reveal is tried first, and a card is
            // chosen only if there was none to play and the panel is ready.
            if (!game.Finger.IsBusy && !prayers.TryPlay(player) && RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true })
                Panel.DoChooseOperation(Panel.Cards[0]).Forget();
            // The choices a sigil brings may outlast its use, so both must be over.
            return use.IsCompleted && Flow.WaitForPendingBuffSelectionsAsync().IsCompleted;
        });
        // Blessings and chosen prayers are kept in separate lists, and a sigil may fill either.
        Assert.NotEmpty(Current.OwnedBuffs.Concat(Current.SelectedPreyerBuffs));
        Assert.DoesNotContain(Current.DungeonInventoryConsumables, item => item.oId == sigil);
    }

    [Fact]
    public void A_swap_is_one_for_one_also_when_a_blessing_has_cost_a_slot()
    {
        const int slotEater = 530165;
        using TestGame game = Fights.Start(Seen with { Blessings = [Owned] });
        // The method takes a change, not a total: 2 minus the present maximum brings it to exactly
        // 2.
        game.Await(Current.ChangeGraceBuffCapacityAsync(2 - Current.MaxGraceBuffNum));
        game.Await(RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(slotEater)));
        // The second blessing lowers the maximum from 2 to 1 while two are held. The swap thus
        // starts above the limit and must still give up only one.
        game.Until(() => Current.MaxGraceBuffNum == 1);

        BattleArena.OfferOnly(Offered);
        Task choice = Flow.EnqueueBuffSelection(BuffType.THUNDER, GraceBuff);
        TakeFirstCard(game);
        game.Tap(RogueBuffDisplayPanel.Instance!.Slots[0].swapButton);
        game.Await(choice);
        // The new blessing stands in the place of the one swapped out, the other is untouched, and
        // 50 crystals are paid for the single loss.
        Assert.Equal([Offered, slotEater], RogueManager.Instance.getRogueBuffList(GraceBuff).Select(buff => buff.oId));
        Assert.Equal(50, Current.CrystalCount);
    }

    [Fact]
    public void A_swap_over_the_open_stall_is_not_mixed_with_its_sale()
    {
        using TestGame game = Fights.Start(Seen with { Room = 3, Blessings = [Owned] });
        // One slot, already filled, forces the later choice into a swap.
        game.Await(Current.ChangeGraceBuffCapacityAsync(1 - Current.MaxGraceBuffNum));
        game.Await(BattleArena.WinAsync());
        game.Await(BattleArena.EnterRoomAsync(RoomType.TRADE));
        game.Tap(RunningPanelNewCtrl.ShopButtonName);
        game.Tap(RunningShopPanelCtrl.ModeName);
        SceneObject ticket = RogueBuffDisplayPanel.Instance!.Slots[0].sellTicket.Object;

        BattleArena.OfferOnly(Offered);
        Task choice = Flow.EnqueueBuffSelection(BuffType.THUNDER, GraceBuff);
        WaitForOffer(game);
        game.Step(30);
        // While the choice is open, the sale ticket behind it must be out of reach.
        Assert.False(Engine.Testing.Finger.CanTap(ticket));
        TakeFirstCard(game);
        // Once a card is taken, the slot asks for a swap instead, so a tap on it cannot count as a
        // sale.
        Assert.False(ticket.Active);
        game.Tap(RogueBuffDisplaySlot.SwapButtonName);
        game.Await(choice);
        Assert.Equal(Offered, Current.OwnedBuffs.Single().oId);
    }

    [Fact]
    public void A_swap_is_saved_whole_or_not_at_all()
    {
        using var folder = new TemporaryFolder();
        using var game = new TestGame(folder.Options);
        game.Await(BattleArena.StartAsync(Seen with { Blessings = [Owned] }));
        game.Await(Current.ChangeGraceBuffCapacityAsync(1 - Current.MaxGraceBuffNum));
        BattleArena.OfferOnly(Offered);
        // The drop is set before the win, so that the room's reward is a blessing of this god.
        GameInfoManager.Instance.getCurrentRoomInfo().DropItems = [new() { BuffType = BuffType.THUNDER }];
        game.Await(BattleArena.WinAsync());
        // Counted after the win, so that the gain below comes from the swap alone.
        int crystals = Current.CrystalCount;
        game.Tap(App.Current.Scenes.FindAll<RewardItemClickCtrl>().First(reward => !reward.isMarkReward));
        TakeFirstCard(game);
        game.Tap(RogueBuffDisplaySlot.SwapButtonName);

        // A set keeps each distinct state once, however many times it is read.
        HashSet<(int Blessing, int Gain)> saved = [];
        game.Until(() =>
        {
            // Losing focus writes the save, which is then read back from disk at each look while
            // the claim runs. The blessing and the crystals must change together: (Owned, 0)
            // before, (Offered, 50) after, and no mixture such as (Owned, 50).
            game.App.LoseFocus();
            game.App.GainFocus();
            SaveDataDTO save = Current.GameSaveData.LoadFromDisk();
            saved.Add((save.selectedGraceBuffs.Single().Oid, save.crystalCount - crystals));
            return !RewardManager.Instance.IsRewardClaimInProgress;
        });
        Assert.Equal([(Owned, 0), (Offered, 50)], saved);
    }

    [Fact]
    public void A_choice_that_comes_at_the_room_cards_brings_the_bar_back_for_its_swap()
    {
        using TestGame game = Fights.Start(Seen with { Blessings = [Owned] });
        game.Await(Current.ChangeGraceBuffCapacityAsync(1 - Current.MaxGraceBuffNum));
        game.Await(BattleArena.WinAsync());
        Flow.ShowRoomCards();
        game.Step(30);

        Task choice = Flow.EnqueueBuffSelection(BuffType.FIRE, GraceBuff);
        RogueBuffBase taken = TakeFirstCard(game);
        // The swap button sits on the blessing bar, so this tap works only if the choice has
        // brought the bar back over the room cards.
        game.Tap(RogueBuffDisplaySlot.SwapButtonName);
        game.Await(choice);
        Assert.Equal([taken], Current.OwnedBuffs);
    }

    [Fact]
    public void The_first_chest_is_there_until_it_has_been_chosen_from_and_no_longer()
    {
        using var folder = new TemporaryFolder();
        List<int> offered;
        // Four sessions share one folder. The first looks into the chest and leaves without
        // choosing, and the second must find the same offer.
        using (TestGame game = Enter(folder))
        {
            OpenChest(game);
            offered = [.. WaitForOffer(game).Select(buff => buff.oId)];
            game.App.LoseFocus();
        }
        Assert.Contains(offered, GameManager.InitialRunGuaranteedBuffOids.Values.Contains);
        using (TestGame game = Enter(folder))
        {
            OpenChest(game);
            Assert.Equal(offered, WaitForOffer(game).Select(buff => buff.oId));
        }
        using (TestGame game = Enter(folder))
        {
            // As a spirit brings one at the start.
            game.Until(() => App.Current.Scenes.Find<RewardItemClickCtrl>() != null);
            game.Await(RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(offered[0])));
            OpenChest(game);
            List<int> offeredSince = [.. WaitForOffer(game).Select(buff => buff.oId)];
            // The first card's blessing is owned by now and gives way to a new one, while the
            // others keep their places.
            Assert.Equal(offered[1..], offeredSince[1..]);
            Assert.DoesNotContain(offeredSince[0], offered);
            TakeFirstCard(game);
            game.Until(() => BattleController.Instance.isCombatMapActive);
            // Saved only once the map is open, so that the next session starts behind the chest.
            game.App.LoseFocus();
        }
        using (TestGame game = Enter(folder))
        {
            game.Until(() => BattleController.InstanceOrNull is { isCombatMapActive: true });
            // The chest no longer holds the game up, and both blessings return in the order they
            // were gained.
            Assert.Equal(Current.OwnedBuffs, RogueBuffDisplayPanel.Instance!.Slots.Take(2).Select(slot => slot.LinkedBuff));
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("after a restart")]
    [InlineData("after a choice of the spirit")]
    public void What_is_taken_from_the_first_chest_is_kept_while_the_speech_about_it_waits(string when)
    {
        const int spilledInk = 610024;
        using var folder = new TemporaryFolder();
        // This earlier session opens the chest and closes without a choice, so the one below has
        // to take up the chest again.
        if (when == "after a restart")
        {
            using TestGame left = Enter(folder);
            OpenChest(left);
        }
        List<int> taken = [];
        using (var game = new TestGame(folder.Options))
        {
            GameLoadManager.EnsureRunModel();
            if (when == "after a choice of the spirit")
            {
                SpiritSO spirit = AddressableResourceLoader<SpiritSO>.Instance.GetResource(spilledInk)!;
                spirit.SpiritLevel = 1;
                // The spirit is restored before the scene loads, as its choice comes ahead of the
                // chest; the order in taken relies on that.
                Current.RestoreSpirits([spirit]);
            }
            game.Load(nameof(SceneName.GameLoadScene));
            if (when == "after a choice of the spirit")
                taken.Add(TakeFirstCard(game).oId);
            OpenChest(game);
            taken.Add(TakeFirstCard(game).oId);
            // Set only after the card is taken, so that the speech stops and asks. The session
            // closes while the question is open.
            DataMgr.HasToldEverything = false;
            game.Until(() => Listener.IsAsked);
        }

        using TestGame again = Enter(folder);
        again.Until(() => BattleController.InstanceOrNull is { isCombatMapActive: true });
        Assert.Equal(taken, Current.OwnedBuffs.Select(buff => buff.oId));
    }

    [Theory]
    [InlineData(BuffType.THUNDER)]
    [InlineData(BuffType.NOURISH)]
    [InlineData(BuffType.WAR)]
    public void With_one_god_chosen_the_first_chest_and_the_market_are_filled_by_that_god(BuffType god)
    {
        // The run is prepared before the scene loads, with a single god in its list, so that chest
        // and market are both filled from it.
        using var game = new TestGame();
        GameLoadManager.EnsureRunModel();
        MarkContainerSO? bottle = AddressableResourceLoader<MarkContainerSO>.Instance.GetResource(SampleRun.ApprenticeBottle);
        Current.SetStartGameData(0, 0, [], [god], [], bottle);
        game.Load(nameof(SceneName.GameLoadScene));
        OpenChest(game);
        Assert.Equal([god, god, god], WaitForOffer(game).Select(buff => buff.rogueType));
        Assert.Equal(4, DungeonShopManager.Instance.getBuffItem(4).Count);
        // Three hundred items make it very likely that sigils are among them. With none the
        // comparison would fail, so it cannot pass on an empty market.
        IEnumerable<ChoiceSigil> sigils =
            DungeonShopManager.Instance.GenerateShopItems(null, 300).Select(item => item.onUseEffect).OfType<ChoiceSigil>();
        Assert.Equal([god], sigils.Select(sigil => sigil.God).Distinct());
    }

    [Fact]
    public void A_prayer_choice_offers_the_prayers_of_its_god()
    {
        using TestGame game = Fights.Start(Seen);

        // The request is made without the queue, and the origin it names must still be readable
        // while the panel is open.
        Flow.OpenPrayerBuffSelectItem(BuffType.FIRE, PrayerBuff, BuffSelectionOrigin.EventReward);

        Assert.Equal([(BuffType.FIRE, PrayerBuff)], WaitForOffer(game).Select(buff => (buff.rogueType, buff.rogueLogicType)).Distinct());
        Assert.Equal(BuffSelectionOrigin.EventReward, Flow.CurrentSelectionOrigin);
    }

    /// <summary>
    /// Waits for the reward to exist, taps it and returns only when the offer can be answered.
    /// </summary>
    private static void OpenChest(TestGame game)
    {
        game.Until(() => App.Current.Scenes.Find<RewardItemClickCtrl>() != null);
        game.Tap(App.Current.Scenes.Find<RewardItemClickCtrl>()!);
        WaitForOffer(game);
    }

    private static TestGame Enter(TemporaryFolder folder)
    {
        var game = new TestGame(folder.Options);
        game.Load(nameof(SceneName.GameLoadScene));
        return game;
    }

    /// <summary>
    /// Null stands for a choice still open. Checking first matters, because Result would block on
    /// an unfinished task.
    /// </summary>
    private static BuffSelectionOutcome? Outcome(Task<BuffSelectionOutcome> choice) => choice.IsCompleted ? choice.Result : null;

    private static IReadOnlyList<RogueBuffBase> WaitForOffer(TestGame game)
    {
        // A panel that merely exists is not enough: its cards may be read or tapped only once it
        // waits for the player.
        game.Until(() => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true });
        return Panel.Offer.Buffs;
    }

    /// <summary>
    /// Choosing takes two taps, card and confirmation, and the card is noted before the panel can
    /// go. It does not wait for the choice to end: with full slots the caller still has to tap a
    /// swap.
    /// </summary>
    private static RogueBuffBase TakeFirstCard(TestGame game)
    {
        RogueBuffBase first = WaitForOffer(game)[0];
        game.Tap(Panel.Cards[0]);
        game.Tap(BuffChooseSlotUICtrl.ConfirmName);
        return first;
    }
}
