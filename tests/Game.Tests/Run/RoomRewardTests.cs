/*
 * Checks how the rewards of a room are laid out, claimed, paid and saved, and what comes after
 * them: the cleared room's bonuses, a boss's core, the move to the next room and the text and
 * timeline of its cards. Most tests put chosen drops into the room before the fight, win it, and
 * then use RewardManager directly or through the reward objects. A claim has an order:
 * BeginPendingRewardClaim names the drop, an offer may be saved or restored for it, and
 * CompletePendingRewardClaimAsync takes the drop away. The static properties read the current
 * game, so they need a living TestGame.
 */
using static Game.BattleArena;

namespace Game.Tests.Run;

public sealed class RoomRewardTests
{
    private static GamePlayInfo Current => GamePlayInfo.Current;
    private static CurrentRoomData Room => GameInfoManager.Instance.getCurrentRoomInfo();
    private static RewardManager Claims => RewardManager.Instance;

    /// <summary>
    /// With recipe 910007 the bonus is a twentieth of the crystals: 300 give 15, and 19 give 0
    /// because 0.95 is cut off, not rounded up. The last row has no recipe and gets its 20 from two
    /// shards.
    /// </summary>
    [Theory]
    [InlineData(1000, new[] { 910007, 910009 }, 0, 50)]
    [InlineData(300, new[] { 910007 }, 0, 15)]
    [InlineData(19, new[] { 910007 }, 0, 0)]
    [InlineData(300, new int[0], 2, 20)]
    public void A_cleared_room_pays_its_bonuses_once(int crystals, int[] recipes, int shards, int bonus)
    {
        List<MarkEntity> marks = Marks(1, 2, 3, 4, 5, 6, 7);
        marks.Take(shards).ToList().ForEach(mark => mark.numberEffect = NumberEffect.Shard);
        using TestGame game = Fights.Start(Fights.Plain with { Marks = marks, Recipes = recipes });
        Current.CrystalCount = crystals;

        // The second call begins before the first has been awaited, so the payment must be marked
        // as made early enough. Paid twice, 300 crystals would end at 330 or more instead of 315.
        game.Await(Task.WhenAll(GameManager.Instance.SpawnFinalLandBonuses(), GameManager.Instance.SpawnFinalLandBonuses()));

        Assert.Equal(crystals + bonus, Current.CrystalCount);
    }

    [Fact]
    public void A_room_that_was_saved_with_its_bonuses_paid_still_lays_out_its_marks()
    {
        using TestGame game = Fights.Start(Fights.Plain with { BeforeFight = () => Room.DropItems = [new() { Type = DropType.GOLD }] });
        // Both flags are set as a loaded save would have them, although no reward object is in the
        // scene yet. The bonuses may be skipped on their account, but the marks must still be laid
        // out.
        Room.FinalLandBonusesApplied = true;
        Room.MarkRewardGenerated = true;

        game.Await(WinAsync());

        Assert.Single(App.Current.Scenes.FindAll<RewardItemClickCtrl>(), reward => reward.isMarkReward);
    }

    [Fact]
    public void The_drops_pay_what_the_cards_promise_and_the_last_claim_brings_the_cards()
    {
        using TestGame game = Win(new() { Type = DropType.GOLD }, new() { Type = DropType.CRYSTAL }, new() { Type = DropType.HEAL });
        Player.healthPoints = 10;
        (int gold, int crystals) = (Current.GoldCount, Current.CrystalCount);

        foreach (RewardItemClickCtrl reward in Lying())
        {
            reward.OnObjectClicked();
            // The second tap follows at once, while the first claim is still running, and must not
            // pay again.
            reward.OnObjectClicked();
            // The list keeps its reference; the comparison becomes true when the object is gone
            // from the scene. Waiting here lets one claim end before the next begins.
            game.Until(() => reward == null);
        }
        // The heal of 30 takes health from 10 to 40. No cards are made yet, because the mark
        // reward is still unclaimed.
        Assert.Equal((gold + 50, crystals + 50, 40, false),
            (Current.GoldCount, Current.CrystalCount, (int)Player.healthPoints, Room.RoomChoicesGenerated));

        // The mark reward is not one of the room's drops, so it is claimed with index -1.
        Claims.BeginPendingRewardClaim(default, default, isMarkReward: true, -1);
        game.Await(Claims.CompletePendingRewardClaimAsync());
        // Asks for the cards once more after the last claim has brought them; the single
        // controller below shows that no second set is laid out.
        game.Await(Claims.ProceedWithoutDropsAsync(Room));
        Assert.Single(App.Current.Scenes.FindAll<RoomSelectController>());
        Assert.Equal(RunRestorePhase.RoomSelect, Current.GameSaveData.LoadFromDisk().restorePhase);
    }

    [Fact]
    public void A_saved_offer_stays_with_its_own_drop_when_an_earlier_one_is_claimed()
    {
        using TestGame game = Win(new() { Type = DropType.GOLD }, new() { BuffType = BuffType.FIRE }, new() { BuffType = BuffType.FIRE });
        List<RewardItemClickCtrl> rewards = Lying();
        Open(rewards[2]);
        // Saved for the claim that is open now, the third drop. The second has the same type and
        // god, so only the index tells the two apart.
        Assert.True(Claims.SavePendingBuffOffer([Blessing(530032)], currentRerollCount: 2));
        Open(rewards[0]);
        // Takes the gold out of the list, so the drops behind it move up by one. The objects'
        // RewardIndex is read again in Open and must have moved along.
        game.Await(Claims.CompletePendingRewardClaimAsync());

        Open(rewards[1]);
        // Would be true if the offer had stayed at its old number or were matched by god alone.
        Assert.False(Claims.TryRestorePendingBuffOffer(out _, out _));
        Open(rewards[2]);
        Assert.True(Claims.TryRestorePendingBuffOffer(out List<RogueBuffBase> offer, out int rerolls));
        Assert.Equal((530032, 2), (Assert.Single(offer).oId, rerolls));

        static void Open(RewardItemClickCtrl reward) =>
            Claims.BeginPendingRewardClaim(reward.itemType, reward.buffType, isMarkReward: false, reward.RewardIndex);
    }

    [Fact]
    public void Each_blessing_of_a_room_keeps_its_own_offer_over_a_restart()
    {
        using TestGame game = Win(new() { Type = DropType.GOLD }, new() { BuffType = BuffType.FIRE }, new() { BuffType = BuffType.FIRE });
        Offer(1, 530032, rerolls: 2);
        Offer(2, 530033, rerolls: 1);
        // Replaces the first offer of drop 1 and must leave that of drop 2 alone.
        Offer(1, 530034, rerolls: 3);
        Claims.BeginPendingRewardClaim(DropType.GOLD, default, isMarkReward: false, 0);
        game.Await(Claims.CompletePendingRewardClaimAsync());
        // Puts the saved room state onto the living room, which stands in for a restart without
        // loading a new game.
        Current.GameSaveData.LoadFromDisk().currentRoomRuntime!.ApplyTo(Room);

        // With the gold gone, drops 1 and 2 have become 0 and 1. The offers are read in that
        // order, so the claim of drop 1 is the one left open, and the next line completes it.
        Assert.Equal(["530034 after 3", "530033 after 1"], ((int[])[0, 1]).Select(OfferOf));
        game.Await(Claims.CompletePendingRewardClaimAsync());
        // Claiming the later drop moves nothing in front of it, so the first keeps its number and
        // its offer.
        Assert.Equal("530034 after 3", OfferOf(0));

        static void Offer(int drop, int blessing, int rerolls)
        {
            Claims.BeginPendingRewardClaim(DropType.BUFF, BuffType.FIRE, isMarkReward: false, drop);
            Assert.True(Claims.SavePendingBuffOffer([Blessing(blessing)], rerolls));
        }

        static string OfferOf(int drop)
        {
            Claims.BeginPendingRewardClaim(DropType.BUFF, BuffType.FIRE, isMarkReward: false, drop);
            Claims.TryRestorePendingBuffOffer(out List<RogueBuffBase> offer, out int rerolls);
            // With no offer the number is missing from the text, so a lost offer fails the
            // comparison instead of throwing.
            return $"{offer.SingleOrDefault()?.oId} after {rerolls}";
        }
    }

    [Fact]
    public void A_reward_whose_panel_does_not_open_can_be_tapped_again()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        game.Await(WinAsync());
        game.ExpectsErrors = true;
        // Removed only after the win, so the reward lies there as usual and just the opening of
        // its panel fails.
        Assets.TakeOut(ForestMainUIPanels.runningChooseMarkPanel);
        SceneObject marks = App.Current.Scenes.FindAll<RewardItemClickCtrl>().Single(reward => reward.isMarkReward).Object;

        game.Tap(marks);
        game.Step(60);

        // The failed opening must end the claim without counting it as made, and leave the object
        // open to the finger.
        Assert.Equal((false, false, true), (Claims.IsRewardClaimInProgress, Room.MarkRewardClaimed, Engine.Testing.Finger.CanTap(marks)));
    }

    [Fact]
    public void A_drop_whose_object_cannot_be_made_is_paid_all_the_same()
    {
        using TestGame game = Fights.Start(Fights.Plain with { BeforeFight = () => Room.DropItems = [new() { Type = DropType.GOLD }] });
        game.ExpectsErrors = true;
        Assets.TakeOut("RewardGold");
        game.Await(WinAsync());
        // Nothing is tapped: the drop leaves the list by being paid without an object. The run's 5
        // gold then become 55.
        game.Until(() => Room.DropItems.Count == 0);
        Assert.Equal(5 + 50, Current.GoldCount);
    }

    [Fact]
    public void One_choice_makes_one_move_and_pays_the_heal_on_the_way()
    {
        using TestGame game = Win();
        Player.healthPoints = 10;
        Room.EndLandHealPending = true;
        // Copied before the first move, so the second choice still uses a card of the old room.
        List<RoomSelectParam> cards = [.. GameInfoManager.Instance.getRoomList()];

        game.Await(GameManager.Instance.SelectNextRoom(cards[0]));
        game.Await(GameManager.Instance.SelectNextRoom(cards[^1]));

        // A second move would give room 3, and a second heal would take health from 40 to 70.
        Assert.Equal((2, 40), (Current.GameSaveData.RoomIndex, (int)Player.healthPoints));
    }

    /// <summary>
    /// The flags stand for owned, used and dropped. The elite row has the core both owned and used
    /// and still drops it, so the rule holds back cores for bosses only.
    /// </summary>
    [Theory]
    [InlineData(EnemyCategory.Boss, false, false, true)]
    [InlineData(EnemyCategory.Boss, true, false, false)]
    [InlineData(EnemyCategory.Boss, false, true, false)]
    [InlineData(EnemyCategory.Elite, true, true, true)]
    public void A_boss_drops_its_core_until_it_is_owned_or_used(EnemyCategory category, bool isOwned, bool isUsed, bool isDropped)
    {
        const int Core = 300040, Other = 300001;
        using TestGame game = Fights.Start(Fights.Plain with { Recipes = isUsed ? [930000] : [] });
        if (isOwned)
            InventoryManager.Ensure().ObtainItem(Core, 1);

        // The null entry and the second entry of Other, which sets no num, must not add drops of
        // their own: Other is expected once.
        List<Item> drops = BossDropRewardResolver.ResolveDrops(
            category, [new() { oid = Other, num = 2 }, null, new() { oid = Other }, new() { oid = Core, num = 1 }]);

        Assert.Equal(isDropped ? [Other, Core] : [Other], drops.Select(drop => drop.oid));
    }

    /// <summary>
    /// Both enemy counts are set in every row, so the kind of room decides which one is told. A
    /// boost of 0.125 is 12.5 percent and reads 12%; the TRADE row has a boost too, but no blessing
    /// to which it could apply, and leaves it out.
    /// </summary>
    [Theory]
    [InlineData(RoomType.NORMAL, "BUFF GOLD HEAL", 0, "迎战3名敌人。通关后获得一个祝福与50 金币与恢复 30% 生命值。")]
    [InlineData(RoomType.ELITE_CHALLENGE, "PRAYER_BUFF", 0.125f, "迎战2名精英。通关后获得一个祈愿祝福，祝福品质提升 12%。")]
    [InlineData(RoomType.ELITE_CHALLENGE, "TRADE", 0.25f, "迎战2名精英。")]
    [InlineData(RoomType.WORKSHOP, "EVENT", 0, "无需战斗。离开时恢复 30% 生命值。")]
    [InlineData(RoomType.WORKSHOP, "MARK_ADJUST", 0, "无需战斗。可整备你的刻印牌组，离开时恢复 30% 生命值。")]
    [InlineData(RoomType.SPRING, "HEAL CRYSTAL", 0, "无需战斗。恢复 30% 生命值与50 奇物水晶。")]
    public void A_card_says_what_its_room_holds(RoomType kind, string drops, float boost, string sentence) =>
        Assert.Equal(sentence, RoomDescriptionProvider.BuildDescription(new RoomSelectParam
        {
            RoomType = kind,
            NormalEnemyCount = 3,
            EliteEnemyCount = 2,
            RarityBoostPercent = boost,
            ResolvedDrops = [.. drops.Split(' ').Select(drop => new ResolvedDropItem { Type = Enum.Parse<DropType>(drop) })],
        }));

    [Fact]
    public void A_timeline_plays_only_the_group_of_the_chosen_card_and_a_late_notice_picks_nothing()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        game.Await(WinAsync());
        BattleEffectController presenter = BattleEffectController.Instance;
        game.Await(presenter.OnPlayerChoiceAsync(2));
        presenter.chooseRoomGroupTrack!.TrackOverNotification();
        // Comes after the choice has been made and its track has ended. Had it counted, the room
        // index would be 3 and not 2.
        game.Await(presenter.OnPlayerChoiceAsync(7));
        Assert.Equal(2, Current.GameSaveData.RoomIndex);

        presenter.lastChooseRoomIndex = 0;
        presenter.OnPlayerEnter();
        // The light has to be in the left third of the screen, which shows that the group for card
        // 0 was played and not another. Inactive images are searched too, so a hidden one cannot
        // be missed.
        Assert.True(presenter.enterRoomGroupTrack!.Object.Parent!.GetAllInChildren<Image>(includeInactive: true)
            .Single(image => image.Name == "Light").Object.Position.X < App.Current.Screen.Width / 3f);
    }

    [Fact]
    public void A_drop_belongs_to_the_only_god_that_can_be_drawn_and_only_a_core_is_a_first_kills()
    {
        using TestGame game = Fights.Start();
        // One god with the whole probability makes the draw certain, whatever the seed.
        GamePlayInfo.Current.CurrentGameData.BuffTypeProbability = new() { [BuffType.FIRE] = 1 };

        Assert.Equal(BuffType.FIRE, GameManager.Instance.GetDropItemBuffType());
        Assert.True(BossDropRewardResolver.IsFirstKillBossCore(300065));
        Assert.False(BossDropRewardResolver.IsFirstKillBossCore(Currencies.GoldOid));
    }

    /// <summary>
    /// Leaves out the mark reward, which uses the same component. The result is a list of its own,
    /// so claims that remove objects do not disturb a loop over it; tests index it in the order of
    /// the drops.
    /// </summary>
    private static List<RewardItemClickCtrl> Lying() =>
        App.Current.Scenes.FindAll<RewardItemClickCtrl>().FindAll(reward => !reward.isMarkReward);

    /// <summary>
    /// The drops are set before the fight, since winning lays them out; without arguments the room
    /// has none. The caller owns the returned game and has to dispose of it.
    /// </summary>
    private static TestGame Win(params ResolvedDropItem[] drops)
    {
        TestGame game = Fights.Start(Fights.Plain with { BeforeFight = () => Room.DropItems = [.. drops] });
        game.Await(WinAsync());
        return game;
    }
}
