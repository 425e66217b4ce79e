/*
 * Plays single fights against enemies chosen by number and checks their turn rhythm, their damage
 * and their special powers. Each test opens its own EnemyFight, acts on it with Hit, Block or
 * BreakArmor, and compares what the enemy announces with what EndTurn reports as damage to the
 * player. Announcements belong to the current turn, so they have to be read before EndTurn, which
 * moves the fight on to the next one. Outcome and run data come from BattleArena and
 * GamePlayInfo.Current, which are reached statically and not through the fight, so a fight is
 * disposed before another one starts.
 */
namespace Game.Tests.Enemies;

public sealed class EnemyScriptTests
{
    /// <summary>
    /// A rhythm separates turns by " | " and the blows of one turn by spaces; "-" is a turn without
    /// a blow. For 810018 the first turn "10 10" must announce 10 as its current damage and cost
    /// the player 20, the second turn 10 and 10.
    /// </summary>
    [Theory]
    [InlineData(810006, "10 | 10 | 10")]
    [InlineData(810004, "10 | 10")]
    [InlineData(810013, "10 10 10 | 10 10 10")]
    [InlineData(810018, "10 10 | 10 | 10 10")]
    [InlineData(810019, "- | -")]
    [InlineData(810021, "10 | 10 | 10 10 10")]
    [InlineData(810022, "10 10 | 10 10")]
    [InlineData(810035, "10 | 10")]
    [InlineData(810045, "10 10 | 10 | 10 10")]
    [InlineData(810055, "10 10 | 10 10")]
    [InlineData(810058, "10 10 10 | 10 10 10")]
    [InlineData(810062, "10 10 | 10 10")]
    [InlineData(810072, "10 | 10")]
    [InlineData(810073, "20 20 20 | 20 20 20")]
    [InlineData(810075, "10 10 | 10 | 10 10")]
    [InlineData(810043, "- | 10 | 10")]
    [InlineData(810049, "10 | 10")]
    [InlineData(810074, "- | -")]
    [InlineData(820002, "- | 10 10 10 | 10 | - | 10 10 10")]
    [InlineData(820004, "10 10 10 | 10 | 30 30 30 | 10 | 50 50 50")]
    [InlineData(820007, "10 10 10 | 10 | 10 | 10 10 10")]
    [InlineData(820011, "11 | 12 | 13 13 | 14 14 | 15 15 | 16 16 16")]
    [InlineData(820024, "10 10 | 10 | 10 10")]
    [InlineData(820006, "10 10 | 10 10")]
    [InlineData(820009, "10 | 10")]
    [InlineData(820010, "10 10 | 10 10")]
    [InlineData(820017, "10 | 10 10 | 10")]
    [InlineData(820020, "10 10 10 | 10 | 10 10 10")]
    [InlineData(820021, "- | 10 10 10 | - | 10 10 10")]
    public void Left_alone_it_strikes_in_its_rhythm_and_deals_what_it_showed(int oid, string rhythm)
    {
        using var fight = new EnemyFight(oid);
        foreach (string blows in rhythm.Split(" | "))
        {
            Assert.Equal(blows, fight.Blows);
            // "-" has to become an empty array, since int.Parse would throw on it. FirstOrDefault
            // and Sum then both give 0, which is what a turn without a blow has to announce and
            // deal.
            int[] values = blows == "-" ? [] : [.. blows.Split(' ').Select(int.Parse)];
            Assert.Equal(values.FirstOrDefault(), fight.Unit.CurrentDamage);
            Assert.Equal(values.Sum(), fight.EndTurn());
        }
        // 810021 is the only one here whose battle is won without a hit from the player: it is
        // over after the three blows of its third turn. The others must still be fighting.
        Assert.Equal(oid == 810021, BattleArena.IsWon);
    }

    /// <summary>
    /// The hit falls in the first turn, whose announced blows stay as they were; the change shows
    /// from the second turn on. The pairs of 50 and 51 mark the border: exactly 50 damage changes
    /// nothing, one more does. For 810061 a single point is enough.
    /// </summary>
    [Theory]
    [InlineData(810003, 50, "10 | 10")]
    [InlineData(810003, 51, "10 | 20 | 20")]
    [InlineData(810019, 50, "- | -")]
    [InlineData(810019, 51, "- | 10 | 10")]
    [InlineData(810014, 50, "10 | 10")]
    [InlineData(810014, 51, "10 | -")]
    [InlineData(810039, 50, "10 | 10")]
    [InlineData(810039, 51, "10 | 10 10 10")]
    [InlineData(810061, 1, "- | 10 10 | 10 10")]
    [InlineData(810074, 50, "- | -")]
    [InlineData(810074, 51, "- | 10 | 10")]
    public void A_wound_changes_it_from_the_next_turn_on(int oid, float damage, string rhythm)
    {
        using var fight = new EnemyFight(oid);
        fight.Hit(damage);
        // Turns are one more than the bars between them: "- | 10 10 | 10 10" has two bars and asks
        // for three turns.
        Assert.Equal(rhythm, fight.BlowsOfTurns(rhythm.Count(sign => sign == '|') + 1));
    }

    [Theory]
    [InlineData(810003, 60, "bear-head")]
    [InlineData(810019, 60, "gooey-daemon")]
    [InlineData(810061, 1, "lynx-head")]
    [InlineData(810074, 60, "tree-roots")]
    public void A_wound_changes_its_form_but_a_killing_blow_does_not(int oid, float damage, string form)
    {
        // Both outcomes need a fresh fight, because the form cannot be compared after the first
        // hit has already changed it. The hit of 100 kills, and then the sprite must not carry the
        // name of the new form.
        foreach (bool kills in new[] { false, true })
        {
            using var fight = new EnemyFight(oid);
            fight.Hit(kills ? 100 : damage);
            Assert.Equal(!kills, fight.Unit.EnemyEffect!.spriteRenderer!.Sprite!.Name.Contains(form));
        }
    }

    /// <summary>
    /// The same hit of 7 costs 810035 7 in its first turn and 14 in its second, whereas 820017
    /// loses 3 and then 7. The weakening is no fixed share: 100 damage still takes 820017 from 100
    /// to 0 in its first form.
    /// </summary>
    [Theory]
    [InlineData(810035, 0, 7, 93)]
    [InlineData(810035, 1, 7, 86)]
    [InlineData(820017, 0, 7, 97)]
    [InlineData(820017, 0, 100, 0)]
    [InlineData(820017, 1, 7, 93)]
    public void Its_form_of_the_turn_decides_what_a_hit_costs_it(int oid, int turnsBefore, float damage, float left)
    {
        using var fight = new EnemyFight(oid);
        // BlowsOfTurns stays in the last turn it reads, so one more than turnsBefore ends exactly
        // turnsBefore turns; with 0 the hit lands in the opening turn.
        fight.BlowsOfTurns(turnsBefore + 1);
        fight.Hit(damage);
        Assert.Equal(left, fight.Stats.healthPoint);
    }

    /// <summary>
    /// The amounts fit a share of the maximum rounded to the nearest whole: a fifth of 37 is 7.4
    /// and gives 7, a fifth of 38 is 7.6 and gives 8, a tenth of 95 is 9.5 and gives 10. The health
    /// must exceed 30, or the hit would kill before anything heals.
    /// </summary>
    [Theory]
    [InlineData(810056, 37, 7)]
    [InlineData(810056, 38, 8)]
    [InlineData(810075, 100, 20)]
    [InlineData(820018, 95, 10)]
    public void It_heals_each_turn_even_after_a_broken_armour(int oid, float health, float healed)
    {
        using var fight = new EnemyFight(oid, stats => stats.healthPoint = stats.maxHealthPoint = health);
        fight.BreakArmor();
        fight.Hit(30);
        fight.EndTurn();
        Assert.Equal(health - 30 + healed, fight.Stats.healthPoint);
    }

    /// <summary>Whoever could break it anew each turn would neither lose nor ever get past its healing.</summary>
    [Theory]
    [InlineData(810056)]
    [InlineData(810075)]
    [InlineData(820018)]
    [InlineData(820027)]
    public void The_armour_of_what_heals_itself_outlasts_a_turn_of_overloads(int oid)
    {
        using var fight = new EnemyFight(oid);
        // Strictly more layers than slots: with equal numbers one overload in each slot would
        // already use them up.
        Assert.True(fight.Stats.currentArmor > fight.Slots.Count);
    }

    /// <summary>
    /// A hit of 60 percent sets the blast up and the following turn brings it. The last case still
    /// has 2,000,000 health left at that moment and must die all the same, so the kill may not
    /// depend on how much health remains.
    /// </summary>
    [Theory]
    [InlineData(810014, 10, 100)]
    [InlineData(810039, 4, 100)]
    [InlineData(810039, 4, 5_000_000)]
    public void It_blows_up_and_counts_as_a_kill(int oid, float throughFullSlots, float health)
    {
        using var fight = new EnemyFight(oid, stats => stats.healthPoint = stats.maxHealthPoint = health);
        fight.Hit(0.6f * health);
        fight.EndTurn();
        // Index yields the position first and the mark second, while Block takes them the other
        // way round. 810039 puts a blow of 10 on each slot, so marks of 6, 10 and 11 let 4 + 0 + 0
        // through. 810014 shows no blow on the slots, and its 10 arrive in full despite the marks.
        foreach ((int slot, int number) in new[] { 6, 10, 11 }.Index())
            fight.Block(number, slot);
        Assert.Equal(throughFullSlots, fight.EndTurn());
        Assert.True(BattleArena.IsWon);
    }

    /// <summary>
    /// 810015 takes 10 of 25 crystals. 810017 finds only 4 and must stop at 0 instead of going
    /// negative. A mark of 10 on the attacked slot stops the blow, and with it the theft.
    /// </summary>
    [Theory]
    [InlineData(810015, 25, false, 15)]
    [InlineData(810015, 25, true, 25)]
    [InlineData(810017, 4, false, 0)]
    [InlineData(810017, 25, true, 25)]
    public void A_thief_takes_crystals_only_with_a_blow_that_lands(int oid, int crystals, bool isBlocked, int left)
    {
        using var fight = new EnemyFight(oid);
        GamePlayInfo.Current.CrystalCount = crystals;
        if (isBlocked)
            fight.Block(10, fight.FirstAttackedSlot);
        fight.EndTurn();
        Assert.Equal(left, GamePlayInfo.Current.CrystalCount);
    }

    /// <summary>
    /// These enemies do something after their blow, such as stealing or drinking. With 1 health the
    /// player dies of the first blow, and the follow-up must not run into a battle that is already
    /// over.
    /// </summary>
    [Theory]
    [InlineData(810008)]
    [InlineData(810010)]
    [InlineData(810015)]
    [InlineData(810017)]
    [InlineData(810020)]
    [InlineData(820003)]
    [InlineData(820005)]
    public void What_would_follow_its_blow_is_left_out_when_the_player_dies_of_it(int oid)
    {
        using var fight = new EnemyFight(oid);
        fight.Player.healthPoints = 1;
        fight.EndTurn();
        Assert.True(BattleArena.IsLost);
        // Running on after the defeat gives a step that is still pending the time to fail, so that
        // its error would be found in the list.
        fight.Game.Step(300);
        Assert.Empty(fight.Game.Errors);
    }

    /// <summary>
    /// The first EndTurn leads to the turn of the blast, and the gold is noted only then, so the
    /// comparison covers the blast alone. When the blast kills the player, the enemy must not count
    /// as dead and no gold may be paid.
    /// </summary>
    [Theory]
    [InlineData(810014)]
    [InlineData(810039)]
    public void A_blast_that_ends_the_run_is_no_kill(int oid)
    {
        using var fight = new EnemyFight(oid);
        fight.Hit(60);
        fight.EndTurn();
        GamePlayInfo run = GamePlayInfo.Current;
        int gold = run.GoldCount;
        fight.Player.healthPoints = 1;
        fight.EndTurn();
        fight.Game.Step(300);
        Assert.Equal((true, false, gold), (BattleArena.IsLost, fight.Stats.isDead, run.GoldCount));
    }

    [Fact]
    public void The_freed_lynx_promises_no_blow_before_it_has_aimed()
    {
        using var fight = new EnemyFight(810061);
        fight.Hit(1);
        Assert.Equal(("猎物释放", 0), (fight.Unit.CurrentStatusDict[EnemyStatusType.ToChange].title, fight.Unit.CurrentDamage));
        // The tuple is evaluated from left to right: EndTurn first plays the turn without a blow
        // and returns 0, then CurrentDamage is read in the next turn, where the lynx has aimed and
        // announces 10.
        Assert.Equal((0, 10), (fight.EndTurn(), fight.Unit.CurrentDamage));
    }

    /// <summary>
    /// Whether it curls up is read from the announcement at the start of a turn, and the hit, the
    /// status and the damage dealt must all agree with it. Curled up, a hit of 7 is halved to 3.5
    /// and rounded up to 4.
    /// </summary>
    [Fact]
    public void The_slime_halves_hits_and_spares_the_player_in_the_turns_in_which_it_curls_up()
    {
        using var fight = new EnemyFight(810002);
        HashSet<bool> seen = [];
        for (int turn = 0; turn < 10; turn++)
        {
            bool isCurled = fight.Blows == "-";
            seen.Add(isCurled);
            float before = fight.Stats.healthPoint;
            fight.Hit(7);
            Assert.Equal(isCurled ? 4 : 7, before - fight.Stats.healthPoint);
            Assert.Equal(isCurled, fight.Unit.CurrentStatusDict.ContainsKey(EnemyStatusType.ArmorUp));
            Assert.Equal(isCurled ? 0 : 10, fight.EndTurn());
        }
        // Both kinds of turn must have come up within the ten, otherwise one half of the
        // expectations above would never have been checked.
        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void The_lantern_turns_through_the_colours_and_pays_once_for_each_broken_armour()
    {
        using var fight = new EnemyFight(810008);
        foreach (ColorType next in new[] { ColorType.Blue, ColorType.Red, ColorType.Yellow })
        {
            fight.EndTurn();
            Assert.Equal(next, fight.Stats.enemyColor);
        }
        // The first hit after the break brings the payment, the second costs only its own point; 8
        // health are left after both.
        fight.BreakArmor();
        fight.Hit(1);
        fight.Hit(1);
        Assert.Equal(8, fight.Stats.healthPoint);
        fight.EndTurn();
        // EndTurn has made the armour whole, so it can be broken a second time. A hit of 1 alone
        // would leave 7 of the 8 health, so Dying proves that the second break was paid as well.
        fight.BreakArmor();
        fight.Hit(1);
        Assert.Equal(EnemyStatus.Dying, fight.Unit.currentStatus);
    }

    /// <summary>
    /// From 67 health the blow of 10 leaves 57, and a tenth of that is 5.7, cut to 5. The
    /// announcement must already contain this extra part. A fully blocked blow tears nothing, so
    /// the second turn announces and deals 0.
    /// </summary>
    [Fact]
    public void The_wolf_tears_a_tenth_of_what_its_blow_left()
    {
        using var fight = new EnemyFight(810010);
        fight.Player.healthPoints = 67;
        Assert.Equal((15, 10 + 5), (fight.Announced, fight.EndTurn()));
        fight.Block(10, fight.FirstAttackedSlot);
        Assert.Equal((0, 0), (fight.Announced, fight.EndTurn()));
    }

    /// <summary>
    /// The burn of 3, at an attack power of 11, has already been taken when the fight stands ready.
    /// EndTurn returns 3 again because the burn that opens the next turn falls within it, although
    /// no slot ever showed a blow.
    /// </summary>
    [Fact]
    public void The_brazier_burns_before_each_turn_and_touches_no_slot()
    {
        using var fight = new EnemyFight(810020, stats => stats.attackPower = 11);
        Assert.Equal((EnemyFight.PlayerHealth - 3, "-"), (fight.Player.healthPoints, fight.Blows));
        Assert.Equal(3, fight.EndTurn());
    }

    /// <summary>
    /// The hit of 51 cancels the blows of the running turn at once. The later hit of 1 finds it
    /// still below half but must not cost it another turn, so all three blows of 20 land.
    /// </summary>
    [Fact]
    public void The_paper_tiger_loses_one_turn_below_half_health()
    {
        using var fight = new EnemyFight(810073);
        fight.Hit(51);
        Assert.Equal("-", fight.Blows);
        Assert.Equal(0, fight.EndTurn());
        fight.Hit(1);
        Assert.Equal(60, fight.EndTurn());
    }

    /// <summary>
    /// An equal mark of 10 only stops the blow on its own slot, so the other two still deal 20. A
    /// mark of 11 beats the attack and stops all three, and so does an overloaded 6.
    /// </summary>
    [Theory]
    [InlineData(10, false, 20)]
    [InlineData(11, false, 0)]
    [InlineData(6, true, 0)]
    public void A_mark_above_the_archers_attack_on_the_shelter_stops_the_whole_volley(int mark, bool selfDestructs, float taken)
    {
        using var fight = new EnemyFight(820001);
        while (fight.Blows != "10 10 10")
            fight.EndTurn();
        // The slot of the shelter is the one with two entries: a blow like the others and one
        // more.
        fight.Block(mark, fight.Slots.FindIndex(slot => slot.currentAttacks.Count == 2), selfDestructs);
        Assert.Equal((taken, taken), (fight.Announced, fight.EndTurn()));
    }

    /// <summary>
    /// The undisturbed round comes first to show that aiming is followed by "15 15"; only then does
    /// its absence after the broken armour prove anything. The hit of 1 is needed for the break to
    /// take effect in the same turn.
    /// </summary>
    [Fact]
    public void The_archer_aims_for_a_turn_and_a_broken_armour_spoils_the_shot()
    {
        using var fight = new EnemyFight(820001);
        UntilAiming();
        Assert.Equal("- | 15 15", fight.BlowsOfTurns(2));
        UntilAiming();
        fight.BreakArmor();
        fight.Hit(1);
        Assert.Empty(fight.Unit.CurrentStatusDict);
        Assert.NotEqual("- | 15 15", fight.BlowsOfTurns(2));

        void UntilAiming()
        {
            while (!fight.Unit.CurrentStatusDict.ContainsKey(EnemyStatusType.ChargeUp))
                fight.EndTurn();
        }
    }

    /// <summary>
    /// The tenth turn checks the lower limit: nine drinks leave 1 - 0.9 = 0.1, and a tenth drink
    /// may neither lower that nor raise the count. The tolerance absorbs the rounding of repeated
    /// float steps.
    /// </summary>
    [Fact]
    public void Each_drink_cuts_the_next_attack_by_another_tenth_down_to_one()
    {
        using var fight = new EnemyFight(820003);
        for (int turn = 1; turn <= 10; turn++)
        {
            fight.EndTurn();
            int drinks = Math.Min(turn, 9);
            Assert.Equal(1 - 0.1f * drinks, fight.Player.tempAttackMultiplier, 0.001f);
            Assert.Equal(drinks, fight.Unit.CurrentStatusDict[EnemyStatusType.Drunk].countdownValue);
        }
    }

    /// <summary>
    /// Marks of 10, 11 and 20 fill all slots, so the blows of 10 are stopped wherever they fall.
    /// Each blocked turn adds a blow up to three. The last turn has no marks: the blow lands, the
    /// attack falls back to one blow and the player's multiplier to 0.5.
    /// </summary>
    [Fact]
    public void The_seer_widens_its_attack_while_it_is_blocked_and_halves_the_next_blow_when_it_lands()
    {
        using var fight = new EnemyFight(820005);
        foreach (string next in new[] { "10 10", "10 10 10", "10 10 10" })
        {
            foreach ((int slot, int number) in new[] { 10, 11, 20 }.Index())
                fight.Block(number, slot);
            fight.EndTurn();
            Assert.Equal((next, 1), (fight.Blows, fight.Player.tempAttackMultiplier));
        }
        fight.EndTurn();
        Assert.Equal(("10", 0.5f), (fight.Blows, fight.Player.tempAttackMultiplier));
    }

    /// <summary>
    /// Only a red liar facing the overloaded mark reacts: two hits of 7 then cost 28 instead of 14,
    /// and it strikes for 20 instead of 10 and keeps two blows for the next turn.
    /// </summary>
    [Theory]
    [InlineData(ColorType.Red, true, 72, 20, "10 10")]
    [InlineData(ColorType.Red, false, 86, 10, "10")]
    [InlineData(ColorType.Blue, true, 86, 10, "10")]
    public void The_liar_answers_only_an_overloaded_mark_of_its_colour(
        ColorType color, bool selfDestructs, float left, float taken, string next)
    {
        using var fight = new EnemyFight(820009, stats => stats.enemyColor = color);
        // The mark goes to the slot next to the attacked one, wrapped round at 3, so it blocks
        // nothing and the damage shows the liar's answer alone.
        fight.Block(6, (fight.FirstAttackedSlot + 1) % 3, selfDestructs);
        fight.Hit(7);
        fight.Hit(7);
        // The order within the tuple matters: health and announcement are read before EndTurn, the
        // blows after it.
        Assert.Equal((left, taken, taken, next), (fight.Stats.healthPoint, fight.Announced, fight.EndTurn(), fight.Blows));
    }
}
