/*
 * Checks what TurnPlanner lays into the slots for a given hand, enemy and set of recipes. The plan
 * is made from the state of the running battle, so hand, armour and blows must be in place before
 * Plan is called. Aim puts a blow on a slot, and Planned turns the plan into a short text to
 * compare. Two tests go further and let an AutoPlayer carry its plans out in a battle.
 */
namespace Game.Tests.Trials;

public sealed class TurnPlannerTests
{
    private const int Refresh = 910005;
    private const int Overload = 910020;
    private const int SameColor = 910014;

    /// <summary>Where an enemy hits hard enough for marks to be spent on it.</summary>
    private const int DangerousRoom = 10;

    [Fact]
    public void The_highest_mark_meets_the_blow()
    {
        using var fight = new Sparring("R1 R2 Y3 Y4 B9");
        // Slots count from 0, so this blow falls on the third and last, where the 9 has to lie.
        Aim(slot: 2, damage: 9);

        Assert.EndsWith("B9", Planned());
    }

    [Fact]
    public void A_slot_that_would_void_the_attack_stays_empty()
    {
        using var fight = new Sparring(change: plan => plan with { EnemyOid = 810065 });

        Assert.StartsWith("-", Planned());
    }

    [Fact]
    public void Marks_of_one_colour_lie_side_by_side_once_they_multiply()
    {
        using var fight = new Sparring("R3 Y4 R3 B4 R3", plan => plan with { Room = DangerousRoom, Recipes = [SameColor] });

        // The three equal reds are taken although both 4s are higher, and although they lie apart
        // in the hand.
        Assert.Equal("R3 R3 R3", Planned());
    }

    [Fact]
    public void A_deadly_blow_is_stopped_by_breaking_the_armour()
    {
        using var fight = new Sparring("R5 R5 Y5 Y5 B1", plan => plan with { Recipes = [Overload] });
        BattleArena.Enemy.BasicData.SetEnemyColor(ColorType.Blue);
        // B1 is the lowest mark but the only one in the enemy's colour, so it alone is expected to
        // be spent on the armour, overloaded.
        BattleArena.Enemy.BasicData.SetArmor(1);
        Aim(slot: 0, damage: 500);

        Assert.Contains("B1!", Planned());
    }

    [Theory]
    [InlineData(nameof(TenOrb), "Y1 Y1 R3 B3 R3", "Y1", 2)]
    [InlineData(nameof(RedMistEnhance), "R1 Y5 Y5 B5 B5", "R1", 1)]
    public void It_plays_the_marks_that_its_blessings_ask_for(string blessing, string hand, string asked, int times)
    {
        using var fight = new Sparring(hand, plan => plan with
        {
            Blessings = [BlessingDefinitions.OidOf(blessing)],
            Recipes = [Overload],
            AttackPower = 200,
        });

        // Compares the start only, so that an overloaded "Y1!" counts as well. The marks asked for
        // are the lowest in the hand, so a plan by value alone would pass them over.
        Assert.Equal(times, Planned().Split(' ').Count(placed => placed.StartsWith(asked)));
    }

    [Theory]
    [InlineData(830005, "bonus")]
    [InlineData(820016, "bonus")]
    [InlineData(830003, "gift")]
    [InlineData(830006, "gift")]
    [InlineData(810029, "toll")]
    [InlineData(810042, "toll")]
    public void It_can_read_what_hangs_over_a_slot(int enemy, string meaning)
    {
        using var fight = new GuardianFight(enemy);
        // A bonus may hang on the value of the mark, so a low and a high one are both tried.
        bool IsRead(SeenSlot slot) => meaning switch
        {
            "bonus" => slot.BonusFor(1) + slot.BonusFor(99) > 0,
            "gift" => slot.Asks is not null,
            _ => slot.Toll > 0,
        };

        // One true reading during the watch is enough, as a slot need not carry its sign on every
        // turn.
        Assert.Contains("True", fight.Watch(4, () => TurnPlanner.Slots.Any(slot => IsRead(new SeenSlot(slot, enemyAttack: 10)))));
    }

    [Fact]
    public void Hidden_marks_are_all_alike_to_it()
    {
        // Returns positions in the hand, not marks. If the planner peeked, it would pick the 9 at
        // position 0 in one hand and at position 4 in the other, and the texts would differ.
        string SlotsFilledOf(string hand)
        {
            using var fight = new Sparring(hand);
            BattleArena.Hand.ForEach(mark => mark.isVisible = false);
            Aim(slot: 0, damage: 9);
            return string.Join(' ', TurnPlanner.Plan().Placements.Select(placed => BattleArena.Hand.IndexOf(placed.Mark.Mark)));
        }

        Assert.Equal(SlotsFilledOf("B9 R1 R1 Y1 Y1"), SlotsFilledOf("R1 R1 Y1 Y1 B9"));
    }

    [Fact]
    public void The_player_refreshes_low_marks_and_overloads_by_taps()
    {
        const string deck = "R1 R9 R1 R9 R1 R9 R1 R9 R1 R9 R1 R9 R1 R9 R1 R9";
        // The views are needed because the player acts by tapping them.
        using var fight = new Sparring(deck, plan => plan with { Recipes = [Refresh, Overload], HasViews = true });
        (int refreshes, int overloads) = (0, 0);
        MarkDeckEvents.OnHandRefreshed += (_, _) => refreshes++;
        TurnPlanner.Slots.First().OnSlotSelfDestructed += (_, _) => overloads++;
        var player = new AutoPlayer(fight.Game.Finger);

        fight.Game.Until(
            () =>
            {
                // Aimed anew before every step in which the battle waits, so that there is always
                // a blow worth an overload.
                if (BattleArena.Battle.IsWaitingForPlayer)
                    Aim(slot: 0, damage: 30);
                player.Step();
                return refreshes > 1 && overloads > 0;
            },
            seconds: 120);
    }

    /// <summary>Its shelter takes the blows away as soon as an overloaded mark outweighs them, and with them the wish to overload.</summary>
    [Fact]
    public void The_player_ends_its_turns_where_an_overload_changes_the_blows()
    {
        const int archer = 820001;
        using var game = new TestGame();
        game.Await(BattleArena.StartAsync(new BattlePlan
        {
            EnemyOid = archer, Room = 2, Marks = BattleArena.Marks([.. Enumerable.Repeat(2, 12)]), HealthPoints = 91, AttackPower = 5,
            Energy = 20, Recipes = [Overload],
        }));
        var player = new AutoPlayer(game.Finger);

        // A player that kept changing its mind would never end a turn and would run into the time
        // limit.
        game.PlayUntil(player, () => player.Tally.TurnsOfFight > 6 || BattleArena.IsOver, seconds: 120);
    }

    private static void Aim(int slot, int damage) =>
        TurnPlanner.Slots.ElementAt(slot).bindSlot!.SetAttack(SlotAttackInfo.CreateDamage(damage));

    /// <summary>
    /// Writes one word for each slot, in slot order: the colour's first letter, the value, and "!"
    /// if overloaded. A red 3, an empty slot and an overloaded blue 1 give "R3 - B1!".
    /// </summary>
    private static string Planned()
    {
        IReadOnlyList<Placement> plan = TurnPlanner.Plan().Placements;
        return string.Join(' ', TurnPlanner.Slots.Select(slot => plan.Where(placed => placed.Slot.View == slot)
            .Select(placed => $"{$"{placed.Mark.Color}"[0]}{placed.Mark.Value}{(placed.IsOverloaded ? "!" : "")}")
            .FirstOrDefault("-")));
    }
}
