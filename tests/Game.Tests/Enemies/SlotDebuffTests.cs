/*
 * Checks enemies that tamper with the player's slots: blocked or worthless slots, traps, fruits,
 * spells and heads. Fill places marks by number and Press places one with a chosen colour; the
 * tests then end the turn or attack and compare damage, lost health and the slots still affected.
 * Several tests set the player's attack to 10, so the share of the marks can be read from the
 * total.
 */
namespace Game.Tests.Enemies;

public sealed class SlotDebuffTests
{
    private const string Hand = "R6 Y7 B8 R10 R11";

    // The player's own attack is 10, and each mark adds its number.
    [Theory]
    [InlineData(810065, "6 - -", 0)]
    [InlineData(810065, "- 6 7", 23)]
    [InlineData(810066, "7 6 -", 0)]
    [InlineData(810066, "6 - 7", 23)]
    [InlineData(810067, "6 - 7", 0)]
    [InlineData(810067, "6 7 -", 23)]
    [InlineData(810068, "6 7 8", 24)]
    [InlineData(810069, "6 7 8", 23)]
    [InlineData(810070, "6 7 8", 25)]
    [InlineData(810071, "6 - 8", 12)]
    public void What_it_lays_on_the_player_leaves_so_much_of_each_attack(int oid, string slots, float damage)
    {
        // For "6 7 8", 24 is 10 + 6 + 8 with the middle mark ignored, 23 drops the last and 25 the
        // first. The 12 is half of 10 + 6 + 8, and a 0 means that using the forbidden slot spoils
        // the whole attack.
        using var fight = new EnemyFight(oid, marks: Hand);
        fight.Player.attackPower = 10;
        // The same marks are played on two turns, so the effect has to be there on both.
        for (int turn = 0; turn < 2; turn++)
        {
            Fill(fight, slots);
            Assert.Equal(damage, fight.Attack());
        }
    }

    [Fact]
    public void The_revealed_priest_strikes_the_middle_and_lets_only_that_mark_count()
    {
        using var fight = new EnemyFight(810074, marks: Hand);
        fight.Hit(51);
        Assert.Equal(0, fight.EndTurn());
        Assert.Equal([0, 2], fight.DebuffedSlots);
        fight.Player.attackPower = 10;
        Fill(fight, "6 7 8");
        // Only the middle 7 counts, for 10 + 7 = 17. It also blocks the strike of 10 there, which
        // leaves a loss of 3.
        Assert.Equal((17, EnemyFight.PlayerHealth - 3), (fight.Attack(), fight.Player.healthPoints));
    }

    [Fact]
    public void The_bull_also_strikes_each_slot_with_a_red_mark()
    {
        using var fight = new EnemyFight(810026, marks: Hand);
        int struck = WeaponManager.Instance.GetDamageAttackingSlotIndices().Single();
        fight.Block(10, struck);
        // The red 6 draws a strike onto its slot and lets 10 - 6 = 4 through. The 10 stops the
        // first strike completely, and the 7 is not red and draws none.
        fight.Block(6, (struck + 1) % 3);
        fight.Block(7, (struck + 2) % 3);
        Assert.Equal((4, 4), (fight.Announced, fight.EndTurn()));
    }

    [Fact]
    public void The_fruit_costs_the_marks_value_gives_a_tenth_and_grows_every_third_turn()
    {
        // With an attack of 0, the loss of 7 can come only from the fruit, which takes the value
        // of the mark laid on it.
        using var fight = new EnemyFight(810027, stats => stats.attackPower = 0, Hand);
        fight.Player.attackPower = 10;
        fight.Block(7, fight.DebuffedSlots.Single());
        Assert.Equal((7, 11), (fight.EndTurn(), fight.Player.attackPower));
        foreach (int fruits in new[] { 0, 0, 1 })
        {
            Assert.Equal(fruits, fight.DebuffedSlots.Length);
            fight.EndTurn();
        }
    }

    [Theory]
    [InlineData(810029, 1, true)]
    [InlineData(810042, 7, false)]
    public void A_trap_lies_where_it_struck_last(int oid, float price, bool outlastsBreak)
    {
        using var fight = new EnemyFight(oid, stats => stats.attackPower = 7);
        Assert.Empty(fight.DebuffedSlots);
        // The struck slot is noted before the turn ends, because the trap appears there afterwards
        // while the enemy picks its next target.
        int struck = fight.FirstAttackedSlot;
        fight.EndTurn();
        Assert.Equal([struck], fight.DebuffedSlots);
        // The marks are all at least 7, so the enemy's own blow is blocked everywhere and the loss
        // is the price of the trap alone.
        Fill(fight, "10 11 20");
        Assert.Equal(price, fight.EndTurn());
        fight.BreakArmor();
        fight.Hit(1);
        fight.EndTurn();
        Assert.Equal(outlastsBreak, fight.DebuffedSlots.Length == 1);
    }

    /// <summary>
    /// A 10 only equals the attack and gives 10 + 10 = 20. An 11 exceeds it and gives 2 * 21 = 42,
    /// and a self-destructing 6 counts as 12, giving 2 * 22 = 44.
    /// </summary>
    [Theory]
    [InlineData(10, false, 20)]
    [InlineData(11, false, 42)]
    [InlineData(6, true, 44)]
    public void The_tortoise_takes_double_from_a_mark_above_its_attack(int number, bool selfDestructs, float damage)
    {
        using var fight = new EnemyFight(820016);
        fight.Player.attackPower = 10;
        fight.Block(number, fight.DebuffedSlots.Single(), selfDestructs);
        Assert.Equal(damage, fight.Attack());
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(2, false)]
    public void Only_all_three_colours_solve_the_spell_and_break_the_examiner(int matched, bool isSolved)
    {
        using var fight = new EnemyFight(820007, marks: "R6 R7 R8");
        var examiner = (ElitEnemy820007)fight.Unit.UniqueScript;
        // Slots below the matched count get the colour they ask for and the others get none, so 2
        // leaves only the third slot wrong.
        foreach ((int slot, ColorType color) in examiner.RequiredColors.Index())
            Press(slot, slot < matched ? color : ColorType.None);
        bool broke = false;
        // The armour is back at 3 when the turn is over, so its moment at 0 has to be caught by an
        // event and remembered. In the tuple below, broke is read after EndTurn has run.
        fight.Stats.OnCurrentArmorChanged += layers => broke |= layers == 0;
        int taken = isSolved ? 0 : 9;
        Assert.Equal((taken, taken, isSolved), (fight.Announced, fight.EndTurn(), broke));
        Assert.Equal(("10", 3, 0), (fight.Blows, fight.Stats.currentArmor, examiner.leftPosition!.Children.Count));
        Assert.True(examiner.AreAllSpellsInactive());
    }

    [Fact]
    public void Heads_come_one_a_turn_fall_to_their_own_colour_and_all_three_break_the_body()
    {
        using var fight = new EnemyFight(820008, stats => stats.healthPoint = stats.maxHealthPoint = 1001, "R6 R7 R8");
        var hydra = (ElitEnemy820008)fight.Unit.UniqueScript;
        Press(fight.DebuffedSlots.Single(), ColorType.Red);
        fight.BlowsOfTurns(4);
        Assert.Equal([ColorType.Yellow, ColorType.Blue, ColorType.Red], hydra.OccupiedSlots.Values);
        foreach ((int slot, ColorType color) in hydra.OccupiedSlots)
            Press(slot, color);
        // The three heads fall together before they can strike, and the body drops from 1001 to
        // 701, a loss of 300.
        Assert.Equal((0, 0, 701), (fight.Announced, fight.EndTurn(), fight.Stats.healthPoint));
        Assert.Equal([ColorType.Yellow], hydra.OccupiedSlots.Values);
        Assert.Equal((3, 1), (hydra.GetAliveHeadCount(), hydra.GetOccupiedHeadCount()));
    }

    private static void Fill(EnemyFight fight, string numbers)
    {
        // Slots are numbered before the dashes are filtered out, so a dash keeps its place: "6 -
        // 7" fills slots 0 and 2.
        foreach ((int slot, string number) in numbers.Split(' ').Index().Where(written => written.Item != "-"))
            fight.Block(int.Parse(number), slot);
    }

    private static void Press(int slot, ColorType color)
    {
        MistNumber mark = BattleArena.Hand[0];
        mark.colorType = color;
        // The assertion stops a test whose mark was refused, which would otherwise fail later with
        // a misleading number.
        Assert.True(BattleArena.Slot(mark, slot));
    }
}
