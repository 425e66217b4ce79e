/*
 * Checks the rules by which blessings are drawn: rarity weights and fallbacks, what an offer must
 * leave out, rerolls and their price, and single draws by god. Most tests start a fight, narrow
 * the pool with OfferOnly or open it with OfferEveryBlessing, and then ask the game for offers,
 * comparing ids. The pool has to be set after the start and before the draw. Where a draw is
 * random, it is repeated, so that a rule broken only now and then still shows.
 */
using static BuffSystem.BuffLogicType;
using static BuffSystem.RogueBuffRarity;

namespace Game.Tests.Run;

public sealed class BlessingOfferTests
{
    /// <summary>
    /// These four belong to one god and stand for one rarity each, so a list of their ids shows the
    /// order in which rarities were tried.
    /// </summary>
    private const int CommonGrace = 530001;
    private const int RareGrace = 530007;
    private const int EpicGrace = 530018;
    private const int LegendaryGrace = 530024;
    private const int SpacePrayer = 530139;

    private static GameManager Flow => GameManager.Instance;

    /// <summary>
    /// The total of 100 is kept. A boost of 0.5 multiplies rare and epic by 1.5, to 45 and 15, and
    /// the 20 gained comes off common. In the last row epic doubles from 30 to 60; common can give
    /// only 20, so rare gives the other 10. A negative boost changes nothing.
    /// </summary>
    [Theory]
    [InlineData(60, 30, 10, -1f, 60, 30, 10)]
    [InlineData(60, 30, 10, 0.5f, 40, 45, 15)]
    [InlineData(20, 50, 30, 1f, 0, 40, 60)]
    public void A_boost_moves_weight_from_the_commonest_rarities_to_the_others(
        int common, int rare, int epic, float boost, float commonAfter, float rareAfter, float epicAfter)
    {
        // Legendary has a weight but is not among the rarities asked for, so it must not appear in
        // the result.
        var weights = new Dictionary<RogueBuffRarity, int> { [Common] = common, [Rare] = rare, [Epic] = epic, [Legendary] = 5 };
        Assert.Equal([commonAfter, rareAfter, epicAfter],
            GameManager.AdjustRarityWeightsWithBoost(weights, [Common, Rare, Epic], boost).Values);
    }

    /// <summary>
    /// The search starts at the wanted rarity and widens by one step at a time, lower before
    /// higher: from Epic to Rare, Legendary, then Common. A highest rarity of Rare moves the start
    /// down to Rare and shuts out what lies above. A strict request stays where it is.
    /// </summary>
    [Theory]
    [InlineData(Rare, Default, false, new[] { RareGrace, CommonGrace, EpicGrace, LegendaryGrace })]
    [InlineData(Epic, Default, false, new[] { EpicGrace, RareGrace, LegendaryGrace, CommonGrace })]
    [InlineData(Epic, Rare, false, new[] { RareGrace, CommonGrace })]
    [InlineData(Common, Default, true, new[] { CommonGrace })]
    public void A_rarity_with_nothing_left_falls_back_to_its_neighbours(
        RogueBuffRarity wanted, RogueBuffRarity highest, bool isStrict, int[] expected)
    {
        using TestGame game = Fights.Start();
        BattleArena.OfferOnly(CommonGrace, RareGrace, EpicGrace, LegendaryGrace);
        // Five are asked for with at most four to be had, so the whole fallback order comes out.
        Assert.Equal(expected,
            Flow.GetToSelectBuffObjectRandom(BuffType.THUNDER, NoPrayerBuff, wanted, 5, highest, isStrict).Select(OidOf));
        Assert.True(Flow.HasSelectableBuffForRequest(BuffType.THUNDER, NoPrayerBuff, wanted, highest, isStrict));
        // With all the expected ids excluded nothing is left, so the check must follow the same
        // limits as the draw.
        Assert.False(Flow.HasSelectableBuffForRequest(BuffType.THUNDER, NoPrayerBuff, wanted, highest, isStrict, expected.ToHashSet()));
    }

    [Fact]
    public void No_offer_holds_a_blessing_twice_or_one_that_is_owned_locked_or_of_no_use()
    {
        using TestGame game = Fights.Start(Fights.Plain with { Blessings = [CommonGrace] });
        SampleRun.OfferEveryBlessing();
        for (int roll = 0; roll < 100; roll++)
        {
            List<RogueBuffBase> first = Flow.GetInitialRunBuffOffer(BuffType.THUNDER, 3);
            // The first offer always has to include this id, beside being common grace of the one
            // god.
            Assert.Contains(530000, first.Select(OidOf));
            Assert.All(first, buff =>
                Assert.Equal((BuffType.THUNDER, GraceBuff, Common), (buff.rogueType, buff.rogueLogicType, buff.buffRarity)));
            List<RogueBuffBase> plain = Flow.GetToSelectBuffObjectRandom(BuffType.DEFAULT, DefaultBuff, Default, 3);
            foreach (List<RogueBuffBase> offer in new[] { first, plain, Flow.GetRandomMixedOfferBuffs(3) })
            {
                // Except also removes duplicates, so a count of 3 rules out repeated, owned and
                // locked blessings in one go.
                Assert.Equal(3, offer.Select(OidOf).Except([CommonGrace]).Count(oid => !SystemTagManager.Instance.IsBuffLocked(oid)));
                Assert.All(offer, buff => Assert.True(buff.rogueLogic.IsOfUseFor(price: 0), buff.ObjectName));
            }
        }
    }

    [Fact]
    public void A_reroll_brings_something_new_unless_there_is_nothing_else()
    {
        using TestGame game = Fights.Start();
        // With four in the pool and three shown, only one is unseen, and each reroll has to bring
        // it in.
        BattleArena.OfferOnly(CommonGrace, CommonGrace + 1, CommonGrace + 2, CommonGrace + 3);
        // GetOrCreate is given no god, so the open type is set before it is called.
        GamePlayInfo.Current.OpenBuffType = BuffType.THUNDER;
        BlessingOffer offer = BlessingOffer.GetOrCreate();
        for (int roll = 0; roll < 30; roll++)
        {
            BlessingOffer next = offer.Reroll();
            Assert.NotEmpty(next.Buffs.Select(OidOf).Except(offer.Buffs.Select(OidOf)));
            offer = next;
        }
        BattleArena.OfferOnly(CommonGrace);
        // With a single blessing in the pool the reroll repeats it instead of coming back empty.
        Assert.Equal([CommonGrace], BlessingOffer.GetOrCreate().Reroll().Buffs.Select(OidOf));
    }

    [Fact]
    public void Orbs_are_paid_only_for_a_reroll_that_can_show_something_else()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        DungeonShopManager.RestoreShopOrbInventoryCount(5);
        BattleArena.OfferOnly(CommonGrace, CommonGrace + 1, CommonGrace + 2);
        GameManager.Instance.EnqueueBuffSelection(BuffType.THUNDER, GraceBuff).Forget();
        // All three in the pool are already on show, so the tap must leave the 5 orbs alone.
        Assert.Equal(5, OrbsAfterReroll());

        BattleArena.OfferOnly(CommonGrace, CommonGrace + 1, CommonGrace + 2, LegendaryGrace);
        // A fourth blessing makes a reroll worthwhile: it costs one orb and must show the
        // newcomer.
        Assert.Equal(4, OrbsAfterReroll());
        Assert.Contains(LegendaryGrace, RunningChooseBuffPanelUICtrl.Instance!.Offer.Buffs.Select(OidOf));

        int OrbsAfterReroll()
        {
            game.Until(() => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true });
            game.Tap(RunningChooseBuffPanelUICtrl.RerollName);
            // The panel may still report that it is waiting right after the tap. Twenty steps of
            // 0.1 s let the reroll run before it is asked again.
            game.Step(frames: 20, seconds: 0.1f);
            game.Until(() => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true });
            return DungeonShopManager.GetShopOrbCount();
        }
    }

    [Fact]
    public void The_first_offer_leaves_out_the_gods_own_blessing_when_a_spirit_has_brought_it()
    {
        int guaranteed = GameManager.InitialRunGuaranteedBuffOids[BuffType.THUNDER];
        using TestGame game = Fights.Start(Fights.Plain with { Blessings = [guaranteed] });
        SampleRun.OfferEveryBlessing();
        List<int> offer = Flow.GetInitialRunBuffOffer(BuffType.THUNDER, 3).ConvertAll(OidOf);
        // The guaranteed blessing is already owned, so its place is filled by another and the
        // offer still has three different ones.
        Assert.Equal(3, offer.Distinct().Except([guaranteed]).Count());
    }

    [Fact]
    public void The_god_of_prayers_alone_has_no_grace_and_is_found_for_the_last_prayer()
    {
        using TestGame game = Fights.Start();
        BattleArena.OfferOnly(SpacePrayer);
        Assert.Null(Flow.GetBuffObject(BuffType.SPACE, NoPrayerBuff));
        // Without a named god the draw must find the one who still has a prayer. A god picked
        // blindly would come up empty in some of the twenty tries.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(SpacePrayer, Flow.GetBuffObject(BuffType.DEFAULT, PrayerBuff)?.oId));
    }

    [Fact]
    public void Who_insists_on_a_rarity_is_given_it_by_a_god_who_has_it()
    {
        using TestGame game = Fights.Start();
        BattleArena.OfferOnly(LegendaryGrace);
        // Strictness forbids falling back to another rarity, so the draw has to look for a god who
        // holds this one.
        Assert.All(Enumerable.Range(0, 20),
            _ => Assert.Equal(LegendaryGrace, Flow.GetBuffObject(BuffType.DEFAULT, GraceBuff, Legendary, strictRarity: true)?.oId));
    }

    [Fact]
    public void A_further_option_is_offered_only_to_who_has_lost_one()
    {
        using TestGame game = Fights.Start();
        BattleArena.OfferOnly(BlessingDefinitions.OidOf(nameof(CHaosCost)));
        Assert.False(GameInfoManager.Instance.HasSelectableBuff(BuffType.CHAOS, GraceBuff));
        // The pool is unchanged between the two checks; lowering the balance by one is all that
        // makes the blessing selectable.
        GamePlayInfo.Current.BuffOptionBalance--;
        Assert.True(GameInfoManager.Instance.HasSelectableBuff(BuffType.CHAOS, GraceBuff));
    }

    [Fact]
    public void Nothing_comes_back_worse_from_an_exchange()
    {
        using TestGame game = Fights.Start();
        BattleArena.OfferOnly(CommonGrace, EpicGrace, LegendaryGrace);
        // No rare one is available, so the exchange goes up to Epic and not down to Common.
        Assert.Equal(EpicGrace, Flow.GetGraceInExchange(BuffType.THUNDER, Rare)?.oId);
        BattleArena.OfferOnly(CommonGrace, RareGrace, LegendaryGrace);
        // For an epic one neither the lesser rarities nor Legendary are given, and the answer is
        // null.
        Assert.Null(Flow.GetGraceInExchange(BuffType.THUNDER, Epic));
    }

    private static int OidOf(RogueBuffBase buff) => buff.oId;
}
