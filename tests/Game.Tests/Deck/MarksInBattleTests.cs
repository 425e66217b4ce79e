/*
 * Checks marks inside a running battle: the damage they add, and how hand, table and end-of-turn
 * button stay in step when something interrupts. BattleArena starts a battle from a plan, and
 * Sparring wraps a ready fight whose plan a test can change, for example to have views. Triggers
 * on the generation of marks bring failures or deaths into the middle of a deal or refresh. Two
 * tests leave the flow of a turn aside and work directly on a damage context and a modifier
 * resolver.
 */
namespace Game.Tests.Deck;

public sealed class MarksInBattleTests
{
    private const int ToughBoss = 830001;

    /// <summary>
    /// The player's attack of 10 and the mark's 4 add up to 14. Electro counts the mark twice, Burn
    /// multiplies the sum by 1.5, Blackened adds 20 and Boom triples the sum, but costs the mark,
    /// so four of five remain.
    /// </summary>
    [Theory]
    [InlineData(NumberType.Normal, 10 + 4, 5)]
    [InlineData(NumberType.Electro, 10 + 4 + 4, 5)]
    [InlineData(NumberType.Burn, (10 + 4) * 1.5f, 5)]
    [InlineData(NumberType.Blackened, 10 + 20 + 4, 5)]
    [InlineData(NumberType.Iron, 10 + 4, 5)]
    [InlineData(NumberType.Boom, (10 + 4) * 3, 4)]
    public void A_dragged_mark_strikes_by_its_type(NumberType type, float damage, int marksLeft)
    {
        using var game = new TestGame(width: 540, height: 1200);
        List<MarkEntity> marks = BattleArena.Marks(4, 1, 1, 1, 1);
        marks[0].numberType = [type];
        game.Await(BattleArena.StartAsync(
            new BattlePlan { Room = 7, EnemyOid = ToughBoss, Marks = marks, AttackPower = 10, HealthPoints = 500 }));
        float settled = 0;
        // Subscribed before the turn ends, because the final damage is only caught at the moment
        // the calculation completes.
        WeaponManager.Instance.calculator.onCalculationComplete += context => settled = context.GetFinalDamage();

        game.Drag(MarkDeckService.Instance.GetMarkObject(1)!, WeaponManager.Instance.GetSlotUIController(1)!.Object);
        game.Await(BattleArena.EndTurnAsync(), seconds: 60);

        Assert.Equal((damage, marksLeft), (settled, GamePlayInfo.Current.RunMarkEntities.Count));
        Assert.Equal(marksLeft, BattleArena.Hand.Count);
    }

    [Fact]
    public void A_blessing_that_fails_on_the_new_hand_still_lets_the_player_end_the_turn()
    {
        // The failing trigger must show up as exactly one logged error while the battle goes on to
        // the player's turn.
        using var game = new TestGame(width: 540, height: 1200) { ExpectsErrors = true };

        game.Await(BattleArena.StartAsync(new BattlePlan
        {
            BeforeFight = () =>
                GameGenerateManager.Instance.OnGenerateMarkActions.RegisterTrigger(_ => throw new InvalidOperationException()),
        }));

        Assert.True(BattleViews.Screen!.IsEndTurnButtonVisible());
        Assert.Single(game.Errors);
    }

    [Fact]
    public void The_turn_stays_closed_when_the_enemy_falls_while_new_marks_are_acted_on()
    {
        using var fight = new Sparring(change: plan => plan with { HasViews = true });
        // Registered after the start, so it strikes during the refresh: the enemy loses its full
        // health before the refresh is over, and its end must not reopen the turn.
        GameGenerateManager.Instance.OnGenerateMarkActions.RegisterTrigger(_ => BattleArena.Enemy.onDamage(Sparring.EnemyHealth));
        fight.Game.Await(BattleViews.Screen!.RefreshHandByEffectAsync([MarkDeckService.Instance.Hand[0].uid]));

        Assert.Equal((false, false), (BattleArena.Battle.IsWaitingForPlayer, BattleViews.Screen.IsEndTurnButtonVisible()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mark_that_is_taken_from_the_run_during_a_refresh_leaves_the_right_hand(bool isNew)
    {
        using var fight = new Sparring("R1 R2 Y3 Y4 B5 B6 B7 B8", plan => plan with { HasViews = true });
        MarkDeckService deck = MarkDeckService.Instance;
        Task refresh = BattleViews.Screen!.RefreshHandByEffectAsync([deck.Hand[1].uid, deck.Hand[3].uid]);
        // The hand is read once the refresh is under way, so its last entry can be a mark that was
        // just drawn, while the first is one that was not exchanged.
        int taken = deck.Hand[isNew ? ^1 : 0].uid;
        fight.Game.Await(Task.WhenAll(refresh, deck.PermanentlyRemoveAsync(taken, MarkLifecycleReason.BottomlessPit)));

        Assert.Equal(deck.Hand.Select(mark => mark.uid).Order(), BattleArena.Hand.Select(mark => mark.uid).Order());
        // Four different positions show that the remaining marks do not lie on top of each other
        // after the removal.
        Assert.Equal((4, false), (BattleArena.Hand.DistinctBy(mark => mark.Object.Position).Count(), deck.Hand.Any(mark => mark.uid == taken)));
    }

    [Fact]
    public void The_table_tells_slotted_marks_from_held_ones_and_what_a_turn_can_afford()
    {
        using var fight = new Sparring(change: plan => plan with { HasViews = true });
        fight.Slot("R2 - B5");
        MarkDeckUIController table = MarkDeckUIController.Instance;

        Assert.Equal([2, 5], Numbers(table.GetEquippedMarks()));
        Assert.Equal([1, 3, 4], Numbers(table.GetHandMarks()));
        fight.Player.SetActionPoint(4);
        // The limit is inclusive: 4 points pay for a cost of 4 but not for 5.
        Assert.Equal((true, false), (fight.Player.HasEnoughActionPoint(4), fight.Player.HasEnoughActionPoint(5)));

        static IEnumerable<int> Numbers(List<SceneObject> marks) => marks.Select(mark => (int)mark.Get<MistNumber>()!.initialValue).Order();
    }

    [Fact]
    public void The_weapons_share_of_a_blow_leaves_out_the_players_attack()
    {
        using var fight = new Sparring();
        var blow = new DamageContext();
        MistNumber mark = BattleArena.Hand.First();

        blow.AddDamage(3);
        blow.RecordProcessedMark(mark);
        // The multiplier affects only the weapon's part: 3 × 2 = 6. The player's 10 is added
        // afterwards, which makes 16 and not 26.
        blow.ApplyMultiplierToDamage(2);

        Assert.Equal((6, 16), (blow.GetWeaponDamage(), blow.GetFinalDamage()));
        Assert.Same(mark, Assert.Single(blow.GetProcessedMarks()));
    }

    [Fact]
    public void A_source_that_is_cleared_leaves_the_bonuses_of_the_others()
    {
        var bonuses = new MarkRuntimeValueResolver();
        bonuses.SetModifier("gone", 1, 2);
        bonuses.SetModifier("gone", 2, 3);
        bonuses.SetModifier("kept", 1, 5);

        // Clearing works by source across marks: mark 1 keeps the 5 from the other source, and
        // mark 2, left with none, reads 0.
        bonuses.ClearSource("gone");

        Assert.Equal((5, 0), (bonuses.GetTotalModifier(1), bonuses.GetTotalModifier(2)));
    }

    [Fact]
    public void A_mark_in_flight_takes_no_tap_and_shows_its_own_number_again()
    {
        using var fight = new Sparring(change: plan => plan with { HasViews = true });
        MistNumber mark = BattleArena.Hand.First();
        // Show changes only the label and not the mark's value, which is why the resync below can
        // bring the real number back.
        mark.Show(77);
        Assert.Equal("77", Shown());

        RunningPanelEffect.ToggleMarkCollider(mark.Object, enable: false);
        Assert.False(mark.Object.Get<BoxCollider>()!.Enabled);
        RunningPanelEffect.ToggleMarkCollider(mark.Object, enable: true);
        RunningPanelEffect.ResyncMarkVisual(mark.Object);

        Assert.True(mark.Object.Get<BoxCollider>()!.Enabled);
        Assert.Equal($"{mark.finalValue}", Shown());

        string Shown() => mark.Object.GetAllInChildren<Label>()[0].Text;
    }
}
