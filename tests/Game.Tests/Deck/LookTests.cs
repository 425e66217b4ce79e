/*
 * Checks what the player sees on marks, slots and attack displays, and how their effects play.
 * Most state comes from the table fixture: a test deals, equips marks into slots from slot 0 on,
 * sets attacks or recipes, and reads labels, sprites and active objects. Displays are expected to
 * follow changes to values and attacks without being told to redraw. Effects are checked through
 * their tasks, which also shows whether they finish at once or need time.
 */
namespace Game.Tests.Deck;

public sealed class LookTests : TableTests
{
    /// <summary>
    /// Halves round to the even neighbour, so 0.5 gives 0 while 1.5 and 2.5 both give 2. The result
    /// is held between 0 and 999.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "0")]
    [InlineData(1.5f, "2")]
    [InlineData(2.5f, "2")]
    [InlineData(-3, "0")]
    [InlineData(1e12f, "999")]
    public void A_mark_shows_a_whole_number_of_three_digits_at_most(float value, string shown)
    {
        using TestGame game = NewGame();
        Deal();
        Table.Mark(1).Show(value);
        Assert.Equal(shown, Shown(1));
    }

    [Fact]
    public void Each_colour_of_a_choice_has_its_own_scheme()
    {
        using TestGame game = NewGame();
        // Runs over the enum itself, so a colour added later without a scheme of its own fails
        // here.
        Assert.All(
            Enum.GetValues<ColorType>(), color => Assert.Equal(color, DungeonDropActionShow.GetDropItemColorScheme(color).colorType));
    }

    [Fact]
    public void A_hidden_mark_gives_nothing_away_in_its_slot()
    {
        using TestGame game = NewGame();
        Marks[0].numberType = [NumberType.Burn];
        Marks[0].numberEffect = NumberEffect.Gold;
        // Type and effect are set as well as the hidden state, because either of them could betray
        // the mark through its colour or effect objects.
        Marks[0].isVisible = false;
        DealOnTheDesk();
        Weapons.SetSlotAttack(0, SlotAttackInfo.CreateDamage(10));

        Table.Equip(1);

        DungeonDropNumberShow look = Table.Mark(1).Object.Get<DungeonDropNumberShow>()!;
        Assert.Equal((ColorType.None, false), (look.colorType, look.markValueText.Object.Active));
        Assert.Empty(look.GetActiveEffectObjects());
        // The damage left over must stay blank too: with the attack of 10 known, it would let the
        // player work out the hidden value.
        Assert.Equal("", Table.Slot(0).attackDisplay!.damageThroughText.Text);
    }

    [Fact]
    public void The_shield_follows_the_marks_value_and_the_attacks()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        SlotAttackDisplay display = Table.Slot(0).attackDisplay!;
        Weapons.SetSlotAttack(0, SlotAttackInfo.CreateDamage(5));
        Weapons.AddSlotAttack(0, SlotAttackInfo.CreateDamage(8));
        // An empty slot is neither safe nor unsafe, so IsSafe is null although 5 + 8 = 13 damage
        // is coming.
        Expect(isSafe: null, through: "", framed: 2);
        Assert.Equal("13", display.enemyDamageText.Text);

        Table.Equip(1);
        // The mark covers twice its value: 13 - 2 × 3 leaves 7. With the blessing its value is 5,
        // and 13 - 2 × 5 leaves 3.
        Expect(isSafe: false, through: "-7", framed: 2);
        Deck.SetRuntimeValueModifier("blessing", 1, 2);
        Expect(isSafe: false, through: "-3", framed: 1);
        // Self-destruction raises the cover to at least the 13 that is coming, so no damage is
        // left and no frame remains.
        Table.Slot(0).SelfDestruct();
        Expect(isSafe: true, through: "", framed: 0);
        // A debuff has no damage to block, so the slot returns to the neutral state even with a
        // mark in it.
        Weapons.SetSlotAttack(0, SlotAttackInfo.CreateDebuff("毒", ""));
        Expect(isSafe: null, through: "", framed: 0);

        void Expect(bool? isSafe, string through, int framed) => Assert.Equal(
            (isSafe, through, framed),
            (display.IsSafe, display.damageThroughText.Text, display.row.GetAllInChildren<WeaponSlotFrameIndicatorAnimator>().Count));
    }

    [Fact]
    public void A_blow_that_is_called_off_does_not_look_like_a_loss()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        SlotAttackDisplay display = Table.Slot(0).attackDisplay!;
        SceneObject plate = display.damageThroughText.Object.Parent!;
        Weapons.SetSlotAttack(0, SlotAttackInfo.CreateDamage(5));

        // The slot is empty, so the whole blow gets through: 5 × 2 = 10. With a factor of 0 the
        // figure is 0 and the plate turns green.
        SlotPlacement.ChangeBlows(blow => blow.blowFactor = () => 2);
        Assert.Equal(("-10", "ui/wax-plate"), (display.damageThroughText.Text, plate.Get<SpriteRenderer>()!.Sprite!.Name));
        SlotPlacement.ChangeBlows(blow => blow.blowFactor = () => 0);
        Assert.Equal(("0", "ui/wax-plate/green"), (display.damageThroughText.Text, plate.Get<SpriteRenderer>()!.Sprite!.Name));
    }

    /// <summary>
    /// The button needs the recipe and is withheld from an item mark the player can see. A hidden
    /// item keeps it, since a missing button would give the item away.
    /// </summary>
    [Theory]
    [InlineData(false, MarkType.Number, true, false)]
    [InlineData(true, MarkType.Number, true, true)]
    [InlineData(true, MarkType.ItemMark, true, false)]
    [InlineData(true, MarkType.ItemMark, false, true)]
    public void The_self_destruct_button_needs_its_recipe_and_no_known_item(bool hasRecipe, MarkType type, bool isVisible, bool isShown)
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        (Table.Mark(1).markType, Table.Mark(1).isVisible) = (type, isVisible);
        Table.Mark(1).itemMarkSO = new ItemSO { imageUI = Sprites.Get("220008") };
        if (hasRecipe)
            PracticeTable.Complete(MarkDeckService.OverloadRecipe);

        Table.Equip(1);

        Assert.Equal(isShown, Table.Slot(0).selfDestructButton!.Active);
    }

    [Fact]
    public void A_slot_is_lit_and_redrawn_by_its_number_and_a_wrong_number_does_nothing()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        WeaponUIController panel = Table.Slot(0).Object.GetInParents<WeaponUIController>()!;
        Table.Equip(1);
        Label contribution = Table.Slot(0).look!.contributionText;
        string shown = contribution.Text;
        // A false text is planted so that the refresh has something to repair; without it, a
        // refresh that did nothing would pass.
        contribution.Text = "stale";

        // Slot 7 does not exist and must be ignored without an error. Slot 1 is left out to show
        // that only the named slots light up.
        foreach (int slot in (int[])[0, 2, 7])
        {
            panel.RefreshSlot(slot);
            panel.SetSlotHighlight(slot, true);
        }
        Assert.Equal(shown, contribution.Text);
        Assert.Equal([0, 2], Lit());
        panel.ClearAllHighlights();
        Assert.Empty(Lit());

        IEnumerable<int> Lit() => Enumerable.Range(0, 3).Where(slot => Table.Slot(slot).look!.highlightEffect.Active);
    }

    [Fact]
    public void Corners_stay_while_they_loop_and_go_after_a_single_play()
    {
        using TestGame game = NewGame();
        var corners = WeaponSlotFrameIndicatorAnimator.Build(new SceneObject(), 0).Get<WeaponSlotFrameIndicatorAnimator>()!;
        corners.PlayOnce();
        // The loop must call off the end of the single play before it, or the corners would
        // destroy themselves during the steps that follow.
        corners.PlayLoop();
        game.Step(120);
        Assert.False(corners.IsDestroyed);
        corners.PlayOnce();
        game.Until(() => corners.IsDestroyed, seconds: 1);
    }

    [Fact]
    public void An_overload_dissolves_the_slots_mark_and_an_empty_slot_keeps_nobody_waiting()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        Table.Equip(1);
        // With no mark to dissolve the task is complete on return, so a caller that awaits it is
        // not held up.
        Assert.True(Table.Slot(1).PlayOverloadDeathDissolveAsync().IsCompleted);

        Task dissolving = Table.Slot(0).PlayOverloadDeathDissolveAsync();
        // The dissolve material is in place as soon as the call returns, before the game has taken
        // a step.
        Assert.NotNull(Table.Mark(1).Object.Get<DungeonDropNumberShow>()!.background.Material);
        game.Await(dissolving, seconds: 2);
    }

    [Fact]
    public void While_the_game_is_paused_marks_still_dissolve_and_fold_at_once()
    {
        using TestGame game = NewGame();
        Deal();
        Time.Scale = 0;

        Assert.True(MarkFoldFogEffect.PlayFogOutAsync(Deck, Table.Mark(1).Object, 0.55f).IsCompleted);
        Assert.True(MarkFoldFogEffect.PlayBreakAsync(Deck, Table.Mark(2).Object).IsCompleted);
        // The destruction runs although the time scale is 0, while the two fold effects above skip
        // their animation and complete at once.
        game.Await(MarkErosionEffect.PlayDestroyAsync(Deck, null, Table.Mark(3).Object), seconds: 0.8f);

        // The fog-out leaves mark 1 at full scale despite its argument of 0.55; it is the break
        // that leaves mark 2 at 0.55.
        Assert.Equal([1, 0.55f, 0.9f], ((int[])[1, 2, 3]).Select(uid => MathF.Round(Table.Mark(uid).Object.LocalScale.X, 2)));
    }
}
