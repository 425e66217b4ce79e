/*
 * Checks the deck's rules: marks move between draw pile, hand, slots, discard pile and overload
 * zone, and none may get lost or doubled on the way. Most tests call Start, which deals five marks
 * in a first round, then move marks by uid and compare uids or counts. The end of the draw pile's
 * list is its top. The deck's events are static and are raised by whichever deck acts.
 */
namespace Game.Tests.Deck;

public sealed class DeckModelTests
{
    /// <summary>
    /// xUnit creates the class anew for every test case, so no deck carries marks over into another
    /// test.
    /// </summary>
    private readonly MarkDeckManager deck = new();

    [Theory]
    [InlineData(310001, 12, NumberEffect.Default)]
    [InlineData(310002, 10, NumberEffect.Shard)]
    [InlineData(310004, 12, NumberEffect.Crystal)]
    public void A_bottle_starts_a_deck_of_copies(int bottle, int count, NumberEffect lastEffect)
    {
        using var game = new TestGame();
        List<MarkEntity> marks = Assets.Get<MarkContainerSO>($"{bottle}")!.MarkEntities!;
        deck.InitializeRoom(marks);

        // Uids follow from the bottle's last digit: 310002 with ten marks gives 2001 to 2010. They
        // are sorted first, so the order of the pile does not matter.
        Assert.Equal(Enumerable.Range(bottle % 10 * 1000 + 1, count), Uids(deck.DrawPile).Order());
        Assert.Empty(deck.DrawPile.Intersect(marks));
        Assert.Equal(lastEffect, marks[^1].numberEffect);
    }

    [Fact]
    public void A_draw_takes_from_the_top_and_reshuffles_when_the_pile_runs_out()
    {
        using var game = new TestGame();
        Start(13);
        deck.StartRound();
        // Round two leaves three of 13 marks in the pile, reversed here because drawing starts at
        // the end. Round three takes these three, shuffles the ten marks of the two earlier hands
        // back in and draws two more.
        int[] last = [.. Uids(deck.DrawPile).Reverse()];
        int shuffled = 0;
        MarkDeckEvents.OnShuffled += size => shuffled = size;

        deck.StartRound();

        Assert.Equal(last, Uids(deck.Hand).Take(3));
        Assert.Equal((5, 10, 3), (deck.HandCount, shuffled, deck.CurrentRound));
    }

    [Fact]
    public void Marks_come_back_from_slots_between_their_neighbours()
    {
        using var game = new TestGame();
        Start(12);
        int[] dealt = [.. Uids(deck.Hand)];
        // The marks leave and return in different orders, so the hand can match the deal only if
        // each one remembers its place.
        foreach (int place in (int[])[1, 0, 3])
            deck.SyncEquipFromWeapon(dealt[place]);
        foreach (int place in (int[])[3, 0, 1])
            deck.SyncUnequipFromWeapon(dealt[place]);

        Assert.Equal(dealt, Uids(deck.Hand));
    }

    [Fact]
    public void New_marks_inherit_the_places_of_those_refreshed()
    {
        using var game = new TestGame();
        Start(12);
        int[] dealt = [.. Uids(deck.Hand)];
        deck.SyncEquipFromWeapon(dealt[0]);

        // Positions are places in the original deal, in ascending order and not in the order asked
        // for; the slotted mark still holds place 0. The hand's own list just gets the new marks
        // at its end.
        HandRefresh first = Refresh(dealt[3], dealt[1]);
        HandRefresh second = Refresh(first.NewMarks[1].uid);

        Assert.Equal([1, 3], first.Positions);
        Assert.Equal([3], second.Positions);
        Assert.Equal([dealt[2], dealt[4], first.NewMarks[0].uid, second.NewMarks[0].uid], Uids(deck.Hand));
        // Counts the marks replaced, 2 + 1, and not the two calls.
        Assert.Equal(3, deck.CurrentRefreshCount);
    }

    [Fact]
    public void Overloaded_marks_are_never_drawn_until_they_are_restored_once()
    {
        using var game = new TestGame();
        Start(7);
        (int inSlot, int inPile) = (deck.Hand[0].uid, deck.DrawPile[^1].uid);
        deck.SyncEquipFromWeapon(inSlot);
        deck.MoveToOverloadZone(inSlot);
        deck.MoveToOverloadZone(inPile);
        // The mark overloaded out of a slot is not yet restorable in the same round, while the one
        // from the pile is at once.
        Assert.Equal([inPile], Uids(deck.GetRestorableOverloadedMarks()));

        // Five marks remain, exactly one hand, so every round draws all that can be drawn and a
        // stray overloaded mark would soon show up.
        for (int round = 0; round < 10; round++)
        {
            deck.EndRound();
            deck.StartRound();
            Assert.Empty(Uids(deck.Hand).Intersect([inSlot, inPile]));
        }

        Assert.Equal(2, deck.RestoreFinalizedOverloadedMarksToDrawPile());
        Assert.Equal(Enumerable.Range(1, 7), Uids([.. deck.Hand, .. deck.DrawPile, .. deck.DiscardPile]).Order());
    }

    [Fact]
    public void A_round_that_never_ended_loses_no_marks()
    {
        using var game = new TestGame();
        Start(5);
        deck.SyncEquipFromWeapon(1);
        deck.StartRound();
        // All five must be back, including mark 1, which was still in a slot when the next round
        // began.
        Assert.Equal(5, deck.HandCount);
    }

    [Fact]
    public void Changes_additions_and_removals_reach_the_run()
    {
        using var game = new TestGame();
        List<MarkEntity> run = Start(6);
        // Without shuffling, the mark goes on top of the pile, so the draw at the end must bring
        // it.
        deck.AddSessionMark(new MarkEntity { uid = 50, markType = MarkType.ItemMark }, shuffleInto: false);

        // Of the three number types only Iron is kept. The change is made both to the run's mark
        // and to the deck's own copy, which is why the two are equal but not the same object; item
        // marks such as 50 are refused.
        Assert.True(deck.TryUpdateMarkAttributes(
            1, [NumberType.Burn, NumberType.Iron, NumberType.Normal], ColorType.Blue, NumberEffect.Gold, 9, out MarkEntity? changed));
        Assert.False(deck.TryUpdateMarkAttributes(50, null, ColorType.Red, NumberEffect.Gold, 9, out _));
        Assert.True(deck.PermanentlyRemoveFromRun(2));

        Assert.Equal([1, 3, 4, 5, 6, 50], Uids(run));
        Assert.NotSame(run[0], changed);
        Assert.All([run[0], changed], mark => Assert.Equal((9, NumberType.Iron), (mark.markNumber, mark.numberType.Single())));
        Assert.Equal(50, deck.DrawCards(1).Single().uid);
    }

    [Fact]
    public void A_failing_listener_keeps_no_other_from_hearing_of_a_removal()
    {
        using var game = new TestGame();
        game.ExpectsErrors = true;
        bool heard = false;
        MarkDeckEvents.MarkPermanentlyRemoved += (_, _) => throw new InvalidOperationException();
        // Registered after the failing listener on purpose: a plain call of the event would stop
        // at the exception and never get here.
        MarkDeckEvents.MarkPermanentlyRemoved += (_, _) => Task.FromResult(heard = true);

        game.Await(MarkDeckEvents.PublishMarkPermanentlyRemovedAsync(default));

        Assert.True(heard);
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Hiding_the_draw_pile_leaves_the_marks_in_play_as_they_are()
    {
        using var game = new TestGame();
        Start(12);
        int[] dealt = [.. Uids(deck.Hand).Order()];
        deck.SyncEquipFromWeapon(dealt[0]);

        deck.SetDrawPileVisibility(false);

        Assert.DoesNotContain(deck.DrawPile, mark => mark.isVisible);
        Assert.All(deck.Hand, mark => Assert.True(mark.isVisible));
        // Pending marks are those in the hand together with those in slots, so the equipped one is
        // still among them.
        Assert.Equal(dealt, deck.GetPendingMarkUids().Order());
        Assert.Equal((7, 1, 0, 0), (deck.DrawPileCount, deck.EquippedCount, deck.DiscardPileCount, deck.OverloadZoneCount));
    }

    [Fact]
    public void The_end_of_a_round_shows_every_mark_again_also_those_from_slots_and_overloaded_ones()
    {
        using var game = new TestGame();
        Start(12);
        deck.SetAllMarksVisibility(false);
        // One mark stays in its slot and the other goes on to the overload zone, which covers both
        // ways out of the hand.
        int[] used = [.. Uids(deck.Hand).Take(2)];
        Array.ForEach(used, uid => deck.SyncEquipFromWeapon(uid));
        deck.MoveToOverloadZone(used[1]);

        deck.EndRound();

        Assert.DoesNotContain(deck.DrawPile.Concat(deck.DiscardPile).Concat(deck.OverloadZone), mark => !mark.isVisible);
    }

    [Fact]
    public void Nobody_hears_of_the_deck_once_its_listeners_are_cleared()
    {
        using var game = new TestGame();
        int shuffles = 0;
        MarkDeckEvents.OnShuffled += _ => shuffles++;
        MarkDeckEvents.ClearAllSubscriptions();

        Start(6);
        // One mark is left in the pile for a hand of five, so this round has to reshuffle and
        // would be heard by a listener still attached.
        deck.StartRound();

        Assert.Equal(0, shuffles);
    }

    [Fact]
    public void A_bottle_without_marks_gets_one_of_its_default_number()
    {
        var bottle = new MarkContainerSO { MarkEntities = null, DefaultMarkNumber = 4 };
        // The missing list has to be created here before the mark can be added.
        bottle.AddNewMarkEntity();
        Assert.Equal(4, Assert.Single(bottle.MarkEntities!).markNumber);
    }

    private static IEnumerable<int> Uids(IEnumerable<MarkEntity> marks) => marks.Select(mark => mark.uid);

    /// <summary>
    /// Deals the first round from marks with the uids 1 to count. Returns the very list handed to
    /// the deck, so a test can see changes that reach the run.
    /// </summary>
    private List<MarkEntity> Start(int count)
    {
        List<MarkEntity> run = [.. Enumerable.Range(1, count).Select(uid => new MarkEntity { uid = uid })];
        deck.InitializeRoom(run);
        deck.StartRound();
        return run;
    }

    /// <summary>
    /// Takes the result without stepping a game, so the refresh must not depend on a frame passing.
    /// </summary>
    private HandRefresh Refresh(params int[] uids) => deck.RefreshHandSelective(uids, consumeEnergy: false).Result;
}
