/*
 * Plays pointer gestures against a dealt table and checks where the marks end up, what is selected
 * and whether input is given back. A test creates a game, deals, then sends presses, moves and
 * releases through Report, which turns a world point into a screen point and steps the game once.
 * The helpers work on the current game and table, so both must exist before a gesture. Press and
 * DragToSlot first wait until interaction is enabled, because a deal switches it off while the
 * marks roll. InSlots reads the outcome from the weapon, not from the picture.
 */
namespace Game.Tests.Deck;

public sealed class DraggingTests : TableTests
{
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1200, 2670)]
    [InlineData(1600, 900)]
    public void Marks_go_into_slots_swap_and_come_home(int width, int height)
    {
        using TestGame game = NewGame(width, height);
        DealOnTheDesk();
        // Home positions are taken before the first drag, as the last assertion needs them to tell
        // whether the marks came back.
        Vector2[] homes = [.. Marks.Select(mark => Table.Mark(mark.uid).Object.Position2)];
        // Five marks lie 1.7 apart around the centre. Adding 0 turns a negative zero left by
        // rounding into a plain zero.
        Assert.Equal([-3.4f, -1.7f, 0, 1.7f, 3.4f], Deck.GetCurrentMarks().Select(mark => MathF.Round(mark.Position.X, 1) + 0));

        DragToSlot(1, 0);
        DragToSlot(2, 1);
        // Slot 1 already holds mark 2, so the two slotted marks change places and the slots go
        // from 1, 2, 0 to 2, 1, 0.
        DragToSlot(1, 1);
        Assert.Equal([2, 1, 0], InSlots());

        // Mark 3 comes from the hand and has no slot to trade, so mark 2 is sent home instead of
        // swapped.
        DragToSlot(3, 0);
        Press(1);
        // The point is away from the slots, so letting go here takes mark 1 out of slot 1 and back
        // to its home.
        MoveTo(new Vector2(0, 6));
        Release();
        Assert.Equal([3, 0, 0], InSlots());
        Assert.Equal([3], Deck.EquippedSlots.Select(mark => mark.uid));
        Assert.Equal((homes[0], homes[1]), (Table.Mark(1).Object.Position2, Table.Mark(2).Object.Position2));
    }

    [Fact]
    public void A_flick_within_one_frame_counts()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        Press(1);
        // No move is reported between press and release, so the drop has to use the position that
        // arrives with the release itself.
        Report(PointerAction.Release, Table.Slot(2).Object.Position2);
        Assert.Equal([0, 0, 1], InSlots());
    }

    [Fact]
    public void A_tap_selects_and_a_long_press_explains()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        int explained = 0;
        DraggableMarkCtrl.OnHandMarkLongPressed += _ => explained++;
        float y = Table.Mark(1).Object.Position.Y;

        game.Tap(Table.Mark(1));
        Press(2);
        // Mark 2 is held without moving, which must count as a long press and not also select it;
        // hence only mark 1 is selected below.
        game.Step(20);
        Release();

        Assert.Equal([1], Deck.GetSelectedMarkUids());
        Assert.Equal((y + 0.3f, 1), (Table.Mark(1).Object.Position.Y, explained));
        // Putting a selected mark into a slot also ends its selection.
        DragToSlot(1, 0);
        Assert.Empty(Deck.GetSelectedMarkUids());
    }

    [Fact]
    public void Locked_slots_and_filth_refuse()
    {
        using TestGame game = NewGame();
        Marks[4].markType = MarkType.ItemMark;
        Marks[4].itemMarkSO = new ItemSO { oId = WeaponSlotUICtrl.FilthyMarkOid, imageUI = Sprites.Get("220015") };
        DealOnTheDesk();
        DragToSlot(1, 0);
        // The lock comes after mark 1 has gone in. It must then refuse both ways: mark 1 may not
        // leave for slot 1, and mark 2 may not push it out.
        Table.Slot(0).bindSlot!.isLocked = true;

        DragToSlot(1, 1);
        DragToSlot(2, 0);
        DragToSlot(5, 2);

        Assert.Equal([1, 0, 0], InSlots());
        Assert.Equal(Table.Slot(0).Object.Position2, Table.Mark(1).Object.Position2);
    }

    [Theory]
    [InlineData("popup")]
    [InlineData("end of turn")]
    [InlineData("removal")]
    public void An_interrupted_drag_leaves_nothing_behind(string interruption)
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        Vector2 home = Table.Mark(1).Object.Position2;
        DragToSlot(1, 0);
        // The slot is marked for self-destruction before its mark is lifted out, so the test can
        // see that this state does not outlive the interrupted drag.
        Table.Slot(0).SelfDestruct();
        Press(1);
        MoveTo(Table.Slot(1).Object.Position2);
        Assert.True(Table.Slot(1).look!.IsInviting);

        // Three ways to break off a drag while the pointer is still down. The release that follows
        // must not drop the mark into the inviting slot.
        if (interruption == "popup")
            World.Block(Deck);
        else if (interruption == "end of turn")
            DraggableMarkCtrl.CancelActiveDrag();
        else
            Deck.PermanentlyRemoveAsync(1, MarkLifecycleReason.EnemyEffect).Forget();
        Release();

        Assert.Equal([0, 0, 0], InSlots());
        Assert.False(
            Table.Slot(1).look!.IsInviting || Table.Slot(0).bindSlot!.isMarkedForSelfDestruct || BattleController.DraggingMark != null);
        // A removed mark has no object left to look at. In the other cases it must be home and
        // show its own value of 3 again.
        if (interruption != "removal")
            Assert.Equal((home, "3"), (Table.Mark(1).Object.Position2, Shown(1)));
    }

    [Fact]
    public void A_hand_that_is_destroyed_while_it_rolls_gives_the_input_back()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        Task deal = Table.DealAsync();
        game.Step(5);
        Assert.False(DraggableMarkCtrl.IsInteractionEnabled);

        // The objects vanish halfway through the roll. The deal must still finish, since its end
        // is what enables input again.
        Deck.ClearManagedMarksForRespawn();
        game.Await(deal, seconds: 1);

        Assert.True(DraggableMarkCtrl.IsInteractionEnabled);
    }

    /// <summary>
    /// An empty slot is given as 0, so the position in the sequence remains the slot number.
    /// </summary>
    private IEnumerable<int> InSlots() => Weapons.GetAllSlotInfo().Select(slot => slot.mark != null ? slot.mark.uid : 0);

    private void DragToSlot(int uid, int slot)
    {
        Game.Until(() => DraggableMarkCtrl.IsInteractionEnabled);
        Game.Drag(Table.Mark(uid).Object, Table.Slot(slot).Object);
    }

    private void Press(int uid)
    {
        Game.Until(() => DraggableMarkCtrl.IsInteractionEnabled);
        Report(PointerAction.Press, Table.Mark(uid).Object.Position2);
    }

    private void MoveTo(Vector2 world)
    {
        Report(PointerAction.Move, world);
        Game.Step(10);
    }

    /// <summary>
    /// Lets go where the pointer already is; the position goes to world space because Report
    /// converts it back to the screen.
    /// </summary>
    private void Release() => Report(PointerAction.Release, Camera.Main!.ScreenToWorld(Game.App.Pointer.Position));

    private void Report(PointerAction action, Vector2 world)
    {
        Game.App.Pointer.Report(new PointerChange(action, Camera.Main!.WorldToScreen(world)));
        Game.Step();
    }
}
