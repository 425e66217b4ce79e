/*
 * Checks how each mark container, the bottle, turns the marks in the hand and in the slots into
 * energy gained and paid. The static BattleController methods give a preview and its contributors,
 * and ending the turn then has to settle the same amounts in Player.actionPoint. The tests start
 * from 20 energy and, unless they change it, a hand of the marks 1 to 5. The costly bottle also
 * depends on the turn before, and the merchant one trades in crystals.
 */
using static Game.BattleArena;

namespace Game.Tests.Battle;

public sealed class EnergyTests
{
    /// <summary>
    /// With 2 and 5 in the slots, the standard bottle gains 1 + 3 + 4 = 8 and pays 2 + 5 = 7. The
    /// poor one counts the largest on each side, 4 and 5. The costly one gains the slotted 2 + 5 =
    /// 7 and pays nothing.
    /// </summary>
    [Theory]
    [InlineData(BattleController.MarkContainerOidStandard, 8, 7, "1 3 4")]
    [InlineData(BattleController.MarkContainerOidPoor, 4, 5, "4")]
    [InlineData(BattleController.MarkContainerOidCostly, 7, 0, "2 5")]
    public void The_bottle_decides_and_the_settlement_is_the_preview(int bottle, int gain, int payment, string contributors)
    {
        using TestGame game = Fights.Start(Fights.Plain with { BottleOid = bottle });
        Slot(2, 0);
        Slot(5, 1, selfDestructs: true);

        BattleController.GetActionPointPreviewByContainer(out int shownGain, out int shownPayment);
        Assert.Equal((gain, payment), (shownGain, shownPayment));
        IEnumerable<int> gains = BattleController.GetActionPointRecoveryContributors().Select(mark => mark.MarkValue);
        Assert.Equal(contributors, string.Join(' ', gains.Order()));
        BattleController.GetActionPointContributors(out List<SceneObject> gaining, out _);
        Assert.Equal(contributors, string.Join(' ', gaining.Select(mark => mark.Get<MistNumber>()!.finalValue).Order()));
        Assert.Equal((4, 5), (BattleController.GetMaxUnequippedMarkValue(), BattleController.GetMaxEquippedMarkValue()));
        game.EndTurn();
        // For the standard bottle this is 20 + 8 - 7 - 1 = 20. The last 1 is not part of the
        // preview.
        Assert.Equal(20 + gain - payment - 1, Player.actionPoint);
    }

    [Fact]
    public void The_dragged_mark_and_what_is_below_one_do_not_count()
    {
        using TestGame game = Fights.Start();
        // Keyed by whole value, so no two marks in the hand may share one: ToDictionary throws on
        // a duplicate key.
        Dictionary<int, MistNumber> marks = Hand.ToDictionary(mark => (int)mark.finalValue);
        BattleController.DraggingMark = marks[5];
        (marks[4].finalValue, marks[3].finalValue) = (-2, 2.9f);
        // The dragged 5 and the negative mark are left out. The rest count as whole numbers, 1 + 2
        // + 2 = 5, because 2.9 is cut down to 2; that also makes 2 the largest.
        BattleController.GetMarkEnergyStats(out int sum, out int largest, out _, out _);
        Assert.Equal((5, 2), (sum, largest));

        List<SceneObject> positive = [];
        BattleController.FilterPositiveMarks([marks[4].Object, marks[3].Object], positive);
        Assert.Equal([marks[3].Object], positive);
    }

    [Fact]
    public void The_costly_bottle_settles_the_difference_to_the_last_turn_of_the_same_battle()
    {
        using TestGame game = Fights.Start(Fights.Plain with { BottleOid = BattleController.MarkContainerOidCostly });
        List<int> energy = [];
        foreach (int number in new[] { 5, 2, 2 })
        {
            Slot(number, 0);
            game.EndTurn();
            energy.Add(Player.actionPoint);
        }
        // The first 5 is gained in full, 20 + 5 = 25. The next turn settles 2 - 5 = -3, giving 22,
        // and an equal 2 changes nothing.
        Assert.Equal([25, 22, 22], energy);

        // Makes the next blow deadly, so that a new battle can begin and the remembered sum has to
        // be gone.
        Player.attackPower = 1000;
        Slot(3, 0);
        game.EndTurn();
        game.Await(NextFightAsync());
        BattleController.GetCostlyPreviousUsedMarksSum(out _, out bool hasPrevious);
        Assert.False(hasPrevious);
    }

    /// <summary>
    /// Three energy cost 30 crystals. With 40 there are 10 left; with 25 all are taken and the
    /// missing 5 cost one hit point; with none the missing 30 cost three. Each ten begun thus costs
    /// one, and actionPoint stays at 20.
    /// </summary>
    [Theory]
    [InlineData(40, 10, 0)]
    [InlineData(25, 0, 1)]
    [InlineData(0, 0, 3)]
    public void The_merchant_bottle_pays_in_crystals_and_then_in_hit_points(int crystals, int left, int lost)
    {
        using TestGame game = Fights.Start(Fights.Plain with { BottleOid = BattleController.MarkContainerOidMerchant });
        GamePlayInfo.Current.CrystalCount = crystals;
        game.Await(BattleController.ConsumeEnergyByContainer(3));
        Assert.Equal((left, 100 - lost, 20), (GamePlayInfo.Current.CrystalCount, (int)Player.healthPoints, Player.actionPoint));

        game.Await(BattleController.RecoverEnergyByContainer(4));
        Assert.Equal((left + 40, 20), (GamePlayInfo.Current.CrystalCount, Player.actionPoint));
    }
}
