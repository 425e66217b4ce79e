/*
 * Checks how the marks in a weapon's slots turn into damage, defence and side effects. A test
 * deals a hand, equips marks by uid, starts a calculation and reads the resulting DamageContext,
 * the table's state or the log. In the expected numbers, marks 1 to 4 count 3, 4, 5 and 6; marks 1
 * and 2 share a colour, while 3 and 4 each have another. Changes to Marks must come before Deal,
 * which starts the deck from them; effects on slots and weapons are added before the attack.
 */
namespace Game.Tests.Deck;

public sealed class DamageTests : TableTests
{
    /// <summary>
    /// Slots add up: 3 + 4 + 5 = 12. The recipe multiplies neighbours of one colour, so 1, 2, 3
    /// gives 3 * 4 + 5 = 17, but 1, 3, 2 stays at 12 because mark 3 parts the pair. The sword
    /// multiplies by 1.5 only when all three colours differ: 3 + 6 + 5 = 14 becomes 21.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 2, 3 }, false, false, 12)]
    [InlineData(new[] { 1, 2, 3 }, true, false, 3 * 4 + 5)]
    [InlineData(new[] { 1, 3, 2 }, true, false, 12)]
    [InlineData(new[] { 1, 4, 3 }, false, true, 14 * 1.5f)]
    [InlineData(new[] { 1, 2, 3 }, false, true, 12)]
    [InlineData(new int[0], true, true, 0)]
    public void Slots_add_up_or_multiply(int[] uids, bool hasRecipe, bool hasSword, float expected)
    {
        using TestGame game = NewGame();
        Deal();
        if (hasRecipe)
            PracticeTable.Complete(WeaponCalculator.SameColorRecipe);
        if (hasSword)
            Weapons.currentWeapon!.AddSkill(WeaponSkillFactory.CreateSkill("ThreeColorSword")!);
        Table.Player.attackPower = 2;
        Table.Player.attackMultiplier = 3;
        Table.Equip(uids);

        // Attack power joins the sum before the multiplier applies, so even empty slots yield 3 *
        // (2 + 0) = 6.
        Assert.Equal(3 * (2 + expected), Attack().GetFinalDamage());
    }

    [Fact]
    public void An_attack_that_nobody_awaits_runs_once_and_with_the_registered_slot_effect()
    {
        using TestGame game = NewGame();
        Deal();
        Table.Equip(1);
        var effect = new RecordedSlotEffect();
        SlotEffectRegistry.RegisterEffect(Weapons.currentWeapon!.slots[0].slotType, effect);

        // The second call comes while the first calculation is still running and must be ignored;
        // otherwise the effect would record slot 0 twice.
        Weapons.calculator.StartCalculateDamage(Weapons.currentWeapon);
        Weapons.calculator.StartCalculateDamage(Weapons.currentWeapon);
        game.Until(() => !Weapons.calculator.IsCalculating);

        Assert.Single(effect.Slots, slot => slot == 0);
    }

    [Fact]
    public void A_slot_settles_in_order_and_an_attack_cannot_start_twice()
    {
        using TestGame game = NewGame();
        Deal();
        Table.Equip(4);
        List<string> heard = [];
        // The order decides the number. The hook sees 0 because the mark has not been added yet,
        // so the 2 it grants still counts: (6 + 2) * 0.5 = 4.
        Weapons.AddSlotAttack(0, SlotAttackInfo.CreateDebuff("毒", "", onPlayerAttack: _ => Hear("debuff"), dmgModifier: (_, _) => 0.5f));
        Weapons.calculator.onSlotProcessStart += (_, _, _) => Hear("start");
        Weapons.calculator.OnMarkProcessedActions.RegisterTrigger((mark, context) =>
        {
            Deck.AddRuntimeValueModifier("blessing", mark, 2);
            return Hear($"hook {context.currentDamage}");
        });
        Weapons.calculator.onCalculationComplete += context => Hear($"done {context.currentDamage}");

        Task first = Weapons.CalculateWeaponDamageAsync();
        // An attack that is asked for during another returns null at once and leaves the running
        // one undisturbed.
        Assert.Null(Await(Weapons.CalculateWeaponDamageAsync()));
        game.Await(first);

        Assert.Equal(["start", "debuff", "hook 0", "done 4"], heard);

        Task Hear(string what)
        {
            heard.Add(what);
            return Task.CompletedTask;
        }
    }

    [Fact]
    public void A_random_weapon_settles_every_slot_once_in_any_order()
    {
        using TestGame game = NewGame();
        Deal();
        Table.Equip(1, 2, 3);
        Weapon weapon = WeaponFactory.CreateCustomWeapon(2, "", new WeaponSlotType[3], WeaponCalculationOrder.Random);
        Weapons.SetCurrentWeapon(weapon);

        // Sixty attacks are enough to see all six orders: if they are equally likely, one stays
        // away in about 1 of 10,000 runs. The slots themselves must keep their places, as only the
        // order of settling is drawn.
        HashSet<string> orders = [.. Enumerable.Range(0, 60).Select(_ => string.Concat(Attack().processedMarks.Select(mark => mark.uid)))];

        Assert.Equal(["123", "132", "213", "231", "312", "321"], orders.Order());
        Assert.Equal([0, 1, 2], weapon.slots.Select(slot => slot.slotIndex));
    }

    [Fact]
    public void One_self_destruction_in_ten_pays_by_the_best_recipe()
    {
        using TestGame game = NewGame();
        Marks[0].numberEffect = NumberEffect.Eternity;
        Deal();
        PracticeTable.Complete("910022");
        PracticeTable.Complete("910024");
        Table.Equip(1);
        Table.Slot(0).SelfDestruct();

        // At one in ten, 300 tries pay about 30 times with a standard deviation near 5, so 10 to
        // 55 leaves ample room for chance. With two recipes complete, a payout is still a single
        // 50 and not a sum of both.
        List<int> gains = [.. Enumerable.Range(0, 300).Select(_ =>
        {
            int before = Table.Run.CrystalCount;
            game.Await(Table.Slot(0).ExecuteSelfDestructSettlement());
            return Table.Run.CrystalCount - before;
        })];

        Assert.Equal([0, 50], gains.Distinct().Order());
        Assert.InRange(gains.Count(gain => gain > 0), 10, 55);
    }

    [Fact]
    public void A_failing_hook_is_logged_and_its_mark_counts_all_the_same()
    {
        using var fight = new Sparring("R1 R2 Y3 Y4:Electro B5");
        fight.Game.ExpectsErrors = true;
        WeaponCalculator calculator = WeaponManager.Instance.calculator;
        calculator.OnMarkProcessedActions.RegisterTrigger((mark, _) => Fights.Fail(mark));
        calculator.OnEffectTriggeredActions.RegisterTrigger(Fights.Fail);

        // The upper bound allows the Electro mark to add up to 4 more.
        Assert.InRange(fight.Play("Y3 Y4 B5"), 10 + 3 + 4 + 5, 10 + 3 + 4 + 5 + 4);
        // Three errors come from the mark hook, one for each mark played, and the fourth from the
        // effect hook.
        Assert.Equal(4, fight.Game.Errors.Count());
        Assert.False(calculator.IsCalculating);
    }

    [Fact]
    public void Graces_contribute_in_their_order_past_one_that_fails()
    {
        using TestGame game = NewGame();
        game.ExpectsErrors = true;
        Deal();
        Table.Equip(1);
        Action<DamageContext>[] graces =
            [c => c.AddDamage(2), _ => throw new InvalidOperationException(), c => c.ApplyMultiplierToDamage(10)];
        // Order shows in the result: (3 + 2) * 10 = 50, whereas multiplying first would give 32.
        // The failing grace in between costs one logged error and changes nothing else.
        foreach ((int index, Action<DamageContext> contribute) in graces.Index())
            game.Await(RogueManager.Instance.AddRogueBuff(
                new RogueBuffBase { oId = index + 1, rogueLogic = new Grace(contribute) }, allowDuplicate: true));

        Assert.Equal(50, Attack().currentDamage);
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Iron_counts_in_the_piles_but_not_in_the_hand()
    {
        using TestGame game = NewGame();
        Marks.AddRange([new MarkEntity(), new MarkEntity()]);
        Marks.ForEach(mark => mark.numberType = [NumberType.Iron]);
        Deal();

        Attack();

        // Every mark is Iron, but only two are outside the hand: 1.25 * 1.25 = 1.5625.
        Assert.Equal(1.5625f, Table.Player.tempAttackMultiplier);
    }

    [Fact]
    public void An_item_mark_acts_instead_of_counting()
    {
        using TestGame game = NewGame();
        var effect = new CountedEffect();
        Marks[0].markType = MarkType.ItemMark;
        Marks[0].itemMarkSO = new ItemSO { useable = true, onUseEffect = effect, imageUI = Sprites.Get("220008") };
        Deal();
        PracticeTable.Complete(WeaponCalculator.SameColorRecipe);
        Table.Equip(1, 2);

        // Only mark 2 counts, so the damage is 4. Had the item's 3 counted too, the recipe would
        // have made it 12.
        Assert.Equal((4, 1), (Attack().currentDamage, effect.Uses));
    }

    /// <summary>
    /// Defence is the mark's value without its fraction and is subtracted from each blow
    /// separately: 6 lets 10 - 6 and 8 - 6 through, 5.9 defends as 5. Self-destruction doubles the
    /// defence after the fraction is dropped, so 4.9 gives 8 and not 9, although the damage is 2 *
    /// 4.9 = 9.8. A blow never goes below 0.
    /// </summary>
    [Theory]
    [InlineData(0f, false, 6, 6)]
    [InlineData(-0.1f, false, 5.9f, 5 + 3)]
    [InlineData(-1.1f, true, 9.8f, 2 + 0)]
    [InlineData(0f, true, 12, 0)]
    public void Each_blow_meets_the_whole_defence_and_the_slot_foretells_it(float change, bool selfDestructs, float worth, int through)
    {
        using TestGame game = NewGame();
        Deal();
        Table.Equip(4);
        Deck.SetRuntimeValueModifier("test", 4, change);
        if (selfDestructs)
            Table.Slot(0).SelfDestruct();
        int debuffed = -1;
        Weapons.SetSlotAttack(0, SlotAttackInfo.CreateDamage(10));
        Weapons.AddSlotAttack(0, SlotAttackInfo.CreateDamage(8));
        // Slot 2 holds no mark, yet its debuff must still fire with its own index; it brings no
        // damage and so stays out of the results below.
        Weapons.SetSlotAttack(2, SlotAttackInfo.CreateDebuff("毒", "", onEnemyDamage: slot => debuffed = slot));

        Assert.Equal(through, Weapons.GetPredictedSlotDamage(0));
        Assert.Equal(worth, Attack().currentDamage, 0.001f);
        Assert.Equal((through, 2), (Weapons.CalculateEnemyDamage(), debuffed));
        Assert.Equal([(0, through)], Weapons.ConsumeLastEnemyDamageResults());
    }

    [Fact]
    public void The_number_that_rises_from_a_sealed_mark_is_what_it_adds()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        Table.Equip(4);
        Weapons.AddSlotAttack(0, SlotAttackInfo.CreateDebuff("封锁", "", dmgModifier: (_, _) => 0));
        // Not awaited, because the popup has to be caught as soon as it appears during the attack.
        Weapons.CalculateWeaponDamageAsync().Forget();
        game.Until(() => ScreenGame.All<FloatingPopupCtrl>().Count > 0);
        Assert.Equal("+0", ScreenGame.All<FloatingPopupCtrl>().Single().messageText.Text);
    }

    [Fact]
    public void The_blows_stop_when_the_player_has_fallen()
    {
        using TestGame game = NewGame();
        Deal();
        List<int> dealt = [];
        // The blow of 0 is passed over without calling back, and the false returned for 7 stands
        // for a fallen player, so 9 is never dealt.
        game.Await(Weapons.PlayEnemyDamageFeedbackSerialAsync([(0, 0), (1, 7), (2, 9)], damage =>
        {
            dealt.Add(damage);
            return Task.FromResult(false);
        }));
        Assert.Equal([7], dealt);
    }

    [Fact]
    public void Union_marks_raise_the_others_for_as_long_as_they_sit_in_slots()
    {
        using TestGame game = NewGame();
        Marks[0].numberEffect = Marks[1].numberEffect = NumberEffect.Union;
        Deal();

        Table.Equip(1, 2, 3);
        // Each Union mark in a slot adds 5 to the other marks in slots, not to itself: 3 + 5, 4 +
        // 5 and 5 + 5 + 5. Once mark 2 is back in the hand it neither gives nor receives, which
        // leaves 3, 4 and 5 + 5.
        Assert.Equal(["8", "9", "15"], [Shown(1), Shown(2), Shown(3)]);

        Table.Slot(1).UnequipMark();
        Assert.Equal(["3", "4", "10"], [Shown(1), Shown(2), Shown(3)]);
    }

    /// <summary>
    /// Both marks blow up, doubling 3 + 5 to 16, but only the red one takes a point of armour from
    /// the red enemy. At 0 the armour breaks and the enemy's blow of 9 is cancelled. An Eternity
    /// mark does the same without ending up overloaded.
    /// </summary>
    [Theory]
    [InlineData(NumberEffect.Default, 3, 2, true)]
    [InlineData(NumberEffect.Eternity, 1, 0, false)]
    public void Self_destruction_strips_armour_of_its_colour(NumberEffect effect, int armor, int armorLeft, bool isOverloaded)
    {
        using TestGame game = NewGame();
        Marks[0].numberEffect = effect;
        Deal();
        NormalEnemyController enemy = EnemyOf(ColorType.Red, armor);
        Weapons.SetSlotAttack(2, SlotAttackInfo.CreateDamage(9));
        Table.Equip(1, 3);
        Table.Slot(0).SelfDestruct();
        Table.Slot(1).SelfDestruct();

        Assert.Equal(16, Attack().currentDamage);

        Assert.Equal((armorLeft, isOverloaded), (enemy.BasicData.currentArmor, Deck.IsMarkOverloaded(1)));
        Assert.Equal(armorLeft == 0, enemy.currentStatus == EnemyStatus.BreakArmor);
        Assert.Equal(armorLeft == 0 ? 0 : 9, Weapons.CalculateEnemyDamage());
    }

    [Fact]
    public void A_hidden_item_only_pretends_to_self_destruct()
    {
        using TestGame game = NewGame();
        Deal();
        (Table.Mark(1).markType, Table.Mark(1).isVisible) = (MarkType.ItemMark, false);
        Table.Equip(1);

        Assert.True(Table.Slot(0).SelfDestruct());

        // SelfDestruct reports success, yet the mark keeps its plain 3 for damage and defence,
        // where a real one would double both.
        Assert.Equal((3, 3, false), (Attack().currentDamage, Table.Slot(0).Defense, Table.Mark(1).boom));
        Assert.False(Deck.IsMarkOverloaded(1));
    }

    /// <summary>
    /// Steps the game until the attack is done. The result is null while another attack is running,
    /// so call this only when none is.
    /// </summary>
    private DamageContext Attack() => Await(Weapons.CalculateWeaponDamageAsync())!;

    private sealed class Grace(Action<DamageContext> contribute) : RogueLogic
    {
        public override Task ApplyDamageContribution(DamageContext context)
        {
            contribute(context);
            return Task.CompletedTask;
        }
    }

    private sealed class CountedEffect : OperationScript
    {
        public int Uses { get; private set; }

        public override Task DoEffectAsync(ItemUseContext context) => Task.FromResult(Uses++);
    }

    private sealed class RecordedSlotEffect : ISlotEffect
    {
        public List<int> Slots { get; } = [];

        public void ApplySlotEffect(WeaponSlot slot, DamageContext context) => Slots.Add(slot.slotIndex);
    }
}
