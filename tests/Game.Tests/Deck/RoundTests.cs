/*
 * Checks the deck service over whole rounds: dealing, equipping, refreshing, removing marks and
 * clearing up at the end. The run has five marks with uids 1 to 5 and values 3 to 7, and a deal
 * brings them into the hand. From there a mark may go to a slot, the discard pile, the overload
 * result or out of the run, and the tests follow it by uid. Bonuses to a value are kept per source
 * and mark, apart from the mark's own number, so they can be taken back singly.
 */
namespace Game.Tests.Deck;

public sealed class RoundTests : TableTests
{
    [Fact]
    public void A_round_ends_with_bombs_gone_overloads_aside_and_the_table_clear()
    {
        using TestGame game = NewGame();
        Deal();
        Table.Equip(1, 2, 3);
        Deck.RegisterBoomForEndOfRound(1);
        // The bomb is registered twice on purpose; the mark must still leave the run only once and
        // without an error.
        Deck.RegisterBoomForEndOfRound(1);
        Deck.MoveToOverloadResult(2, MarkLifecycleReason.ManualOverload);
        Deck.SetRuntimeValueModifier("blessing", 4, 9);

        game.Await(Deck.EndRoundAsync());

        // Mark 1 has blown up and left the run. Mark 2 is still part of it but lies aside as
        // overloaded, so it is missing from the discard pile.
        Assert.Equal([2, 3, 4, 5], Marks.Select(mark => mark.uid));
        Assert.Equal([3, 4, 5], Deck.DiscardPile.Select(mark => mark.uid).Order());
        Assert.Empty(Deck.GetCurrentMarks());
        Assert.Empty(Weapons.GetAllEquippedMarks());
        // The hand is empty after the round, so mark 4 is dealt again to show that its bonus of 9
        // is gone and its own 6 is back.
        game.Await(Table.DealAsync());
        Assert.Equal("6", Shown(4));
    }

    [Fact]
    public void A_round_ends_though_a_hook_fails_and_the_game_is_paused()
    {
        using TestGame game = NewGame();
        game.ExpectsErrors = true;
        Deal();
        // The hook throws each time a mark changes, and the time scale is set to 0 below; neither
        // may keep the end of the round from completing.
        new SceneObject("Flow").Add<GameManager>().OnMarkChangedActions.RegisterTrigger(_ => throw new InvalidOperationException());
        Table.Equip(1, 2);
        Deck.RegisterBoomForEndOfRound(1);
        Deck.SetRuntimeValueModifier("blessing", 4, 1);
        Time.Scale = 0;

        game.Await(Deck.EndRoundAsync(), seconds: 2);

        // Five marks less the bomb: the failing hook did not stop the others from being discarded.
        Assert.Equal(4, Deck.DiscardPile.Count);
    }

    [Fact]
    public void Gold_pays_in_the_hand_and_crystal_when_it_leaves_the_run()
    {
        using TestGame game = NewGame();
        Marks.ForEach(mark => mark.numberEffect = mark.uid <= 3 ? NumberEffect.Gold : NumberEffect.Crystal);
        Deal();
        int before = Table.Run.CrystalCount;
        Table.Equip(1, 4, 5);
        Deck.RegisterBoomForEndOfRound(4);
        Deck.MoveToOverloadResult(5, MarkLifecycleReason.ManualOverload);

        game.Await(Deck.EndRoundAsync());

        // Gold pays 20 each for marks 2 and 3, which stayed in the hand, but not for the equipped
        // mark 1. Crystal pays 100 for mark 4, which leaves the run; the overloaded mark 5 stays
        // in it and pays nothing.
        Assert.Equal(2 * 20 + 100, Table.Run.CrystalCount - before);
    }

    [Fact]
    public void A_round_has_three_paid_refreshes()
    {
        using TestGame game = NewGame();
        Deal();
        // More points than needed, so the fourth refresh is refused by the limit of the round and
        // not for lack of points. The refused one costs nothing: 10 - 3 = 7.
        Table.Player.actionPoint = 10;

        bool[] granted = [.. Enumerable.Range(0, 4).Select(_ => Await(Deck.RefreshHandSelective([1], consumeEnergy: true)).Success)];

        Assert.Equal([true, true, true, false], granted);
        Assert.Equal(7, Table.Player.actionPoint);
    }

    [Fact]
    public void A_refresh_that_draws_short_leaves_no_stale_objects()
    {
        using TestGame game = NewGame();
        Deal();
        int[] dealt = [.. Deck.Hand.Select(mark => mark.uid)];
        Vector2 place = Table.Mark(dealt[1]).Object.Position2;
        // With one of the five marks set aside and the rest in the hand, the refresh of two places
        // can only draw one mark.
        Deck.MoveToOverloadResult(dealt[1], MarkLifecycleReason.Scripted);

        HandRefresh refresh = Await(Deck.RefreshHandSelective([dealt[1], dealt[3]], consumeEnergy: false));
        game.Await(Deck.RefreshMarksAtPositions(refresh.NewMarks, refresh.Positions));

        // The mark that was refreshed is drawn again and takes the first free place, that of the
        // overloaded mark. The second place closes up, which leaves four marks.
        Assert.Equal([dealt[0], dealt[3], dealt[2], dealt[4]], Deck.GetHandMistNumbers().Select(mark => mark.uid));
        Assert.Equal(place, Table.Mark(dealt[3]).Object.Position2);
        Assert.True(DraggableMarkCtrl.IsInteractionEnabled);
    }

    [Fact]
    public void A_refused_refresh_leaves_the_marks_alive()
    {
        using TestGame game = NewGame();
        Deal();
        // An empty selection is refused, and the refusal must not leave input switched off.
        Assert.False(Await(Deck.RefreshHandSelective([], consumeEnergy: false)).Success);
        Assert.True(DraggableMarkCtrl.IsInteractionEnabled);
    }

    [Fact]
    public void A_batch_removes_each_mark_once_and_tells_of_the_last()
    {
        using TestGame game = NewGame();
        Marks[0].numberEffect = NumberEffect.Union;
        Deal();
        Table.Equip(1, 2);
        List<int> told = [];
        new SceneObject("Flow").Add<GameManager>().OnMarkChangedActions.RegisterTrigger(mark =>
        {
            told.Add(mark.uid);
            return Task.CompletedTask;
        });

        // The repeated 1 is handled once, so four uids give three results; 99 is not in the run
        // and is reported as failed.
        IReadOnlyList<MarkLifecycleResult> results =
            Await(Deck.PermanentlyRemoveBatchAsync([1, 1, 5, 99], MarkLifecycleReason.EnemyEffect));

        Assert.Equal([true, true, false], results.Select(result => result.Succeeded));
        // The hook hears once for the batch, with the last mark that was really removed.
        Assert.Equal([5], told);
        Assert.False(Table.Slot(0).HasMark());
        // Mark 2 is back to its own 4, as the union mark next to it no longer contributes.
        Assert.Equal("4", Shown(2));
    }

    [Fact]
    public void A_locked_slot_gives_up_a_mark_that_leaves_the_run()
    {
        using TestGame game = NewGame();
        Marks[0].numberEffect = NumberEffect.Union;
        Deal();
        Table.Equip(1, 2);
        Table.Slot(0).bindSlot!.isLocked = true;

        game.Await(Deck.PermanentlyRemoveAsync(1, MarkLifecycleReason.EnemyEffect));

        // Removal overrides the lock. If mark 1 had stayed in its slot, its union effect would
        // still count and the value would be more than mark 2's own 4.
        Assert.Equal(4, Table.Slot(1).GetSettlementValue());
    }

    [Fact]
    public void Sources_keep_their_shares_of_a_value_apart()
    {
        using TestGame game = NewGame();
        Deal();
        MistNumber seven = Table.Mark(5);
        Deck.SetRuntimeValueModifier("b", 5, 2);
        // Sets the total, not the share: with 7 of its own and 2 from b, source a gets 3 to reach
        // 12. One more makes 13, and without a it is 9.
        Deck.SetRuntimeModifiedValue("a", seven, 12);
        Deck.AddRuntimeValueModifier("a", seven, 1);
        Assert.Equal(("13", 9), (Shown(5), Deck.GetRuntimeModifiedValueExcept("a", seven)));

        Deck.ClearRuntimeValueSource("b");
        // Only b's 2 goes, and a keeps its 4: 7 + 4 = 11.
        Assert.Equal("11", Shown(5));
    }

    [Fact]
    public void A_second_service_takes_no_listeners_with_it()
    {
        using TestGame game = NewGame();
        Deal();
        int round = 0;
        MarkDeckEvents.OnRoundStarted += started => round = started;
        // Creating another service must not clear the static event, or the listener above would
        // miss the round started by the first one.
        new SceneObject("Another").Add<MarkDeckService>();
        game.Step();

        Deck.StartRound();

        Assert.Equal(2, round);
    }

    [Fact]
    public void The_tutorial_hides_the_hand_and_shows_it_as_it_was()
    {
        using TestGame game = NewGame();
        Deal();
        List<Visual> parts = Table.Mark(1).Object.GetAllInChildren<Visual>(includeInactive: true);
        // One part is off beforehand, so that showing the hand again can be told apart from simply
        // switching everything on.
        parts[0].Enabled = false;

        Deck.ApplyOpeningBattleMarkPresentation(true);
        // The second call finds the parts already hidden and must not store that as the state to
        // return to.
        Deck.ApplyOpeningBattleMarkPresentation(true);
        Assert.DoesNotContain(parts, part => part.Enabled);

        Deck.ApplyOpeningBattleMarkPresentation(false);
        Assert.Equal(parts.Skip(1), parts.Where(part => part.Enabled));
    }

    [Fact]
    public void A_room_that_is_left_in_mid_round_forgets_its_bombs()
    {
        using TestGame game = NewGame();
        Deal();
        Deck.RegisterBoomForEndOfRound(1);

        Deck.OnLeaveRoom();
        Assert.False(Deck.IsInitialized);
        Deck.OnEnterRoom(Marks);
        game.Await(Table.DealAsync());
        game.Await(Deck.EndRoundAsync());

        // Mark 1 is discarded like the others; had its bomb survived the change of room, it would
        // be missing here.
        Assert.Equal([1, 2, 3, 4, 5], Deck.DiscardPile.Select(mark => mark.uid).Order());
    }

    [Fact]
    public void One_mark_can_lose_what_all_sources_added_to_it()
    {
        using TestGame game = NewGame();
        Deal();
        Deck.SetRuntimeValueModifier("blessing", 1, 2);
        Deck.SetRuntimeValueModifier("item", 1, 3);
        Deck.SetRuntimeValueModifier("item", 2, 3);

        Deck.ClearRuntimeValueModifiersForMark(1);

        // Mark 1 loses 2 and 3 from both sources and shows its own 3. Mark 2 keeps the item's
        // share: 4 + 3 = 7.
        Assert.Equal(("3", "7"), (Shown(1), Shown(2)));
    }

    [Fact]
    public void The_weapon_tells_what_lies_in_its_slots()
    {
        using TestGame game = NewGame();
        Deal();
        Table.Equip(1, 3);
        Deck.SetRuntimeValueModifier("blessing", 3, 2);

        // Slot 1 counts the bonus: 5 + 2 = 7. Slot 2 is empty and slot 3 does not exist, and both
        // give 0.
        Assert.Equal([3, 7, 0, 0], Enumerable.Range(0, 4).Select(Weapons.GetSlotDefenseValue));
        Assert.Equal([1, 3], Enumerable.Range(1, 5).Where(Weapons.IsMarkEquipped));
        Assert.Equal([Table.Mark(3)], Weapons.GetMarksBySlotType(WeaponSlotType.AttackMultiplier));
        Assert.Empty(Weapons.GetMarksBySlotType(WeaponSlotType.ActionPoint));
        Weapons.PrintWeaponStatus();
        // The printed status is matched by its wording, so a change to that text has to be made
        // here as well. It shows the value with the bonus included.
        Assert.Contains(game.Lines, line => line.Text.Contains("刻印数值=7, 颜色=Blue"));
    }

    [Fact]
    public void A_slot_that_has_blown_up_holds_its_mark_until_all_are_unlocked()
    {
        using TestGame game = NewGame();
        Deal();
        Weapon weapon = Weapons.GetCurrentWeapon()!;
        weapon.GetSlot(1)!.SelfDestructAndLock();
        // Only the slot that blew up holds on to its mark; its neighbours can still be emptied.
        Assert.Equal([true, false, true], weapon.GetAllSlots().Select(slot => slot.CanUnequip()));

        Weapons.UnlockAllSlots();

        // Unlocking clears the self-destructed state together with the lock, so the slot is fully
        // usable again.
        Assert.All(weapon.GetAllSlots(), slot => Assert.Equal((true, false), (slot.CanUnequip(), slot.isSelfDestructed)));
    }
}
