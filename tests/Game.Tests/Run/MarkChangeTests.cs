/*
 * Checks how marks are offered, picked out and changed during a fight. Each test starts its own
 * Sparring fight, acts through the game manager or the deck service, and reads the result from the
 * hand on the table. The change tests also register a listener that collects the numbers it is
 * told, which shows both missing and surplus notices.
 */
namespace Game.Tests.Run;

public sealed class MarkChangeTests
{
    private static GameManager Flow => GameManager.Instance;

    [Fact]
    public void New_marks_stay_below_the_maximum_and_balls_never_repeat()
    {
        using var fight = new Sparring();

        // With 200 draws each number from 1 to 4 is expected to turn up, and nothing above.
        Assert.Equal([1, 2, 3, 4], Flow.GetToSelectMarkEntities(200).Select(mark => mark.markNumber).Distinct().Order());
        // Twenty are asked for but only twelve exist, 230001 to 230011 and 230018. Nothing removes
        // duplicates here, so a repeated ball would fail.
        Assert.Equal([.. Enumerable.Range(230001, 11), 230018],
            Flow.GetToSelectMarkBallEntities(20).Select(ball => ball.itemMarkSO!.oId).Order());
        Assert.Empty(Flow.GetToSelectMarkBallEntities(-1));
    }

    [Fact]
    public void Marks_to_change_come_from_the_hand_first_and_are_never_items()
    {
        using var fight = new Sparring("R1 R2 R3 R4 R5 R6 R7 R8");
        // The item lies among the marks as a decoy: asking for 20 below must still give only the
        // eight plain ones.
        Flow.AddToGameContainer(AddressableResourceLoader<ItemSO>.Instance.GetResource(230002));

        Assert.Equal(BattleArena.Hand.Take(2).Select(mark => mark.uid), Flow.GetModifiableNumberMarks(2).Select(mark => mark.uid));
        Assert.Equal(Enumerable.Range(1, 8), Flow.GetModifiableNumberMarks(20).Select(mark => mark.uid).Order());
    }

    [Fact]
    public void A_change_keeps_what_effects_have_added_and_a_refused_one_tells_nobody()
    {
        using var fight = new Sparring();
        MistNumber five = BattleArena.Hand.First(mark => mark.initialValue == 5);
        // Effects have added 2 to the 5. After the change to 8 the final value must therefore be 8
        // + 2 = 10.
        five.finalValue = 7;
        fight.Slot("B5");
        List<int> told = [];
        Flow.OnMarkChangedActions.RegisterTrigger(mark =>
        {
            told.Add(mark.markNumber);
            return Task.CompletedTask;
        });

        // The uid -1 belongs to no mark, so its change must come back false and leave no second
        // entry in the list.
        Task<bool[]> changes = Task.WhenAll(new[] { five.uid, -1 }
            .Select(uid => Flow.ChangeMarkEntity(uid, [], ColorType.Red, NumberEffect.Default, 8)));
        fight.Game.Await(changes);

        Assert.Equal([true, false], changes.Result);
        Assert.Equal((8, 10, ColorType.Red), (five.initialValue, five.finalValue, five.colorType));
        Assert.Equal([8], told);
    }

    [Fact]
    public void A_change_that_nobody_awaits_still_reaches_the_table_and_the_listeners()
    {
        using var fight = new Sparring();
        MistNumber five = BattleArena.Hand.Single(mark => mark.initialValue == 5);
        List<int> told = [];
        Flow.OnMarkChangedActions.RegisterTrigger(mark =>
        {
            told.Add(mark.markNumber);
            return Task.CompletedTask;
        });

        Flow.AddExtraFeatureToMarkEntity(new MarkEntity { uid = five.uid }, [], ColorType.Red, NumberEffect.Default, 8);
        // Null must reach no listener: only the 3 sent next and the 8 of the change are expected.
        MarkDeckService.Instance.NotifyDeckMarkChanged(null);
        MarkDeckService.Instance.NotifyDeckMarkChanged(new MarkEntity { markNumber = 3 });
        fight.Game.Step(5);

        Assert.Equal((8, ColorType.Red), (five.initialValue, five.colorType));
        // Sorted, because the order in which the two notices arrive is left open.
        Assert.Equal([3, 8], told.Order());
    }
}
