/*
 * Plays short stories against single blessings and compares the outcome as text. The tables in the
 * other parts of this class feed one theory, which builds a Situation from blessing and story and
 * reads back the names that the expected text asks for. The remaining tests cover items among the
 * marks, events after the player is gone and a shrunken bar, and one makes sure that no blessing
 * is left untried.
 */
namespace Game.Tests.Blessings;

/// <summary>Each row is a blessing, a <see cref="Situation"/> and the numbers that must come of it.</summary>
public sealed partial class EffectTests
{
    /// <summary>
    /// A table runs only if it is named here. A new one for a god belongs in
    /// Every_blessing_has_a_row as well.
    /// </summary>
    [Theory]
    [MemberData(nameof(Thunder))]
    [MemberData(nameof(Fire))]
    [MemberData(nameof(Nourish))]
    [MemberData(nameof(Hunter))]
    [MemberData(nameof(Space))]
    [MemberData(nameof(War))]
    [MemberData(nameof(Chaos))]
    [MemberData(nameof(Together))]
    public void A_blessing_does_what_its_card_says(string blessing, string story, string expected)
    {
        using var situation = new Situation(blessing, story);
        // Read answers in the form of the expected text, so a row must spell values as Situation
        // prints them, such as "spent=True".
        Assert.Equal(expected, situation.Read(expected));
    }

    /// <summary>
    /// The item is Y0. In the first row R1 rises to R2 while the item beside it stays Y0.
    /// </summary>
    [Theory]
    [InlineData(nameof(ThunderBase), "hand R1 Y0:Item; play", "hand=R2,Y0")]
    [InlineData(nameof(ThunderMarkMistNumber), "hand R1 Y0:Item; play", "hand=R3,Y0")]
    [InlineData(nameof(VeinAlignment), "hand R1 Y0:Item; play", "hand=R1:Heal,Y0")]
    [InlineData(nameof(InfernoDecree), "hand R1 Y0:Item; play", "hand=R1:Burn,Y0")]
    [InlineData(nameof(ThunderChainTrigger), "hand Y0:Item Y3; roll 0.1; play Y0 Y3", "deck=Y0,Y3:Electro")]
    [InlineData(nameof(ArcaneFlow), "hand Y0:Item R1; play Y0 R1", "deck=Y0,R6 counter=4/5")]
    [InlineData(nameof(EternalMark), "hand Y0:Item Y3; set yellowCounter 14; play Y3", "deck=Y0,Y4")]
    public void An_item_among_the_marks_takes_nothing_that_a_number_could_have(string blessing, string story, string expected) =>
        A_blessing_does_what_its_card_says(blessing, story, expected);

    [Theory]
    [InlineData(nameof(AmmoOptimize))]
    [InlineData(nameof(EmergencyService))]
    public void A_blessing_that_hears_of_an_item_only_after_the_run_was_left_does_nothing(string blessing)
    {
        // The player is destroyed before the event is raised. There is no assert: the test passes
        // when nothing throws.
        using var fight = new BlessingFight(BlessingDefinitions.OidOf(blessing));
        fight.Player.Object.Destroy();
        fight.Game.Step();
        fight.Game.Await(DungeonInventoryManager.Instance.OnUseItemAction.InvokeTriggersSafely(new ItemSO()));
    }

    [Fact]
    public void An_exchange_of_all_blessings_melts_none_on_a_bar_that_has_shrunk()
    {
        // Three blessings are on the bar before 4 slots are taken away. Ending with 3 blessings
        // and 0 crystals means that none was turned into crystals.
        using var fight = new Sparring(change: plan => plan with { Blessings = [530001, 530032, 530069] });
        fight.Game.Await(fight.Run.ReduceBlessingSlotAsync(4));
        fight.Game.Await(RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(BlessingDefinitions.OidOf(nameof(AnnihilationRebirth)))));
        Assert.Equal((3, 0), (fight["blessings"], fight["crystals"]));
    }

    [Fact]
    public void Every_blessing_has_a_row()
    {
        // The first value of a row is the blessing's class name, which OidOf turns into its oid.
        // Together is not counted, so a blessing tried only there is still reported.
        IEnumerable<int> tried = new[] { Thunder, Fire, Nourish, Hunter, Space, War, Chaos }
            .SelectMany(table => table.Select(row => BlessingDefinitions.OidOf((string)row[0])));
        Faults.None(BlessingDefinitions.Oids.Except(tried).Select(oid =>
            $"{oid}: what it does is tried by no row of {nameof(EffectTests)}.GOD.cs"));
    }
}
