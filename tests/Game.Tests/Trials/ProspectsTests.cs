/*
 * Checks how Prospects weighs blessings, items and event options. It is handed no state, only the
 * thing to weigh, so each test first sets up a Sparring fight with the attack power and blessings
 * that the judgement should depend on.
 */
namespace Game.Tests.Trials;

public sealed class ProspectsTests
{
    /// <summary>
    /// The first two rows turn the order round by attack power alone: ThunderAdd leads at 10,
    /// RedMistEnhance at 1000. The last two do so at the same power of 100, by owning
    /// SapphireDecree.
    /// </summary>
    [Theory]
    [InlineData(10, null, nameof(ThunderAdd), nameof(RedMistEnhance))]
    [InlineData(1000, null, nameof(RedMistEnhance), nameof(ThunderAdd))]
    [InlineData(100, null, nameof(CooperSync), nameof(SurgeCapacitor))]
    [InlineData(100, nameof(SapphireDecree), nameof(SurgeCapacitor), nameof(CooperSync))]
    public void What_a_blessing_is_worth_depends_on_what_the_player_has(float attack, string? owned, string better, string worse)
    {
        using var fight = new Sparring(change: plan => plan with { AttackPower = attack, Blessings = owned is null ? [] : [OidOf(owned)] });
        var prospects = new Prospects();

        Assert.True(prospects.BestUseOf(Fresh(better)).Gain > prospects.BestUseOf(Fresh(worse)).Gain);
    }

    [Fact]
    public void A_full_bar_gives_up_what_is_missed_least_and_not_what_others_feed_on()
    {
        string[] bar = [nameof(NectarPlinth), nameof(SurgeCapacitor), nameof(BlackTrade), nameof(MotherArbor), nameof(EmberMark)];
        using var fight = new Sparring(change: plan => plan with { Blessings = [.. bar.Select(OidOf)] });

        // If nothing were given up, the null would fail the type check too.
        Assert.IsType<BlackTrade>(new Prospects().BestUseOf(Fresh(nameof(TenOrb))).GivenUp?.rogueLogic);
    }

    [Fact]
    public void Every_blessing_item_and_option_of_an_event_can_be_weighed()
    {
        using var fight = new Sparring();
        var prospects = new Prospects();

        IEnumerable<float> gains =
        [
            .. Assets.Addresses<RogueBuffBase>().Select(address => prospects.BestUseOf(Assets.Get<RogueBuffBase>(address)!).Gain),
            .. Assets.Addresses<ItemSO>().Select(address => prospects.GainOf(ItemLore.Of(Assets.Get<ItemSO>(address)!))),
            .. EventConfigLoader.GetConfig()!.events.SelectMany(told => told.options)
                .Select(option => prospects.GainOf(r => ItemLore.Reckon(r, option.ops))),
        ];

        // NaN fails here as well, since it compares below every number.
        Assert.All(gains, gain => Assert.InRange(gain, -3, 5));
    }

    private static int OidOf(string script) => BlessingDefinitions.OidOf(script);

    private static RogueBuffBase Fresh(string script) => BattleArena.Blessing(OidOf(script));
}
