/*
 * Starts a fight, plays a single mark, item, spell or enemy attack, and compares the outcome with
 * worked numbers. DamageOf carries most of the tests: it awaits the play, lets the game run until
 * the player may act again, and returns the health the enemy has lost. The properties at the top
 * read the current singletons on each access, so they follow the fight that the test has just
 * started.
 */
using static Game.BattleArena;

namespace Game.Tests.Battle;

/// <summary>What is played from the ground instead of through the slots, and the attacks that need no slots.</summary>
public sealed class DirectPlayTests
{
    private static GameManager Flow => GameManager.Instance;
    private static GamePlayInfo Current => GamePlayInfo.Current;
    private static BattleController Controller => BattleController.Instance;

    /// <summary>
    /// A mark of 5 takes attackPower to 6 as a normal number and to 11 as an Electro one.
    /// StrongAttack and Charge end with attackPower 1, and of these two only StrongAttack deals
    /// damage.
    /// </summary>
    [Theory]
    [InlineData(MarkType.Number, NumberType.Normal, 9, 6)]
    [InlineData(MarkType.Number, NumberType.Electro, 17, 11)]
    [InlineData(MarkType.StrongAttack, NumberType.Normal, 2, 1)]
    [InlineData(MarkType.Charge, NumberType.Normal, 0, 1)]
    public void A_mark_acts_at_once_and_ends_the_turn(MarkType kind, NumberType type, float damage, float attackPower)
    {
        MarkEntity five = new() { uid = 1, markNumber = 5, colorType = ColorType.Blue, markType = kind, numberType = [type] };
        using TestGame game = Fights.Start(Fights.Plain with { Marks = [five] });

        // Tuple elements are evaluated from left to right, so attackPower is read after the mark
        // has been played and the turn has come round.
        Assert.Equal((damage, attackPower), (DamageOf(game, () => Flow.ReceiveMistNumber(Hand[0])), Player.attackPower));
        Assert.Equal([ColorType.Blue], MagicManager.Instance.StoredElements);
        Assert.Equal((ColorType.Blue, 1, 1), (Player.lastColorType, Current.ColorCounters[ColorType.Blue], Current.LastMistNumbers.Count));
    }

    [Fact]
    public void Statuses_outlast_the_turn_and_one_can_be_taken_off_alone()
    {
        using TestGame game = Fights.Start();
        ActionManager statuses = ActionManager.Instance;
        statuses.AddStatus(ActionStatus.Charge, ColorType.Red);
        statuses.AddStatus(ActionStatus.StrongAttack, ColorType.Red);

        // Both statuses have to survive this call. If it dropped Charge, the key list below would
        // be empty; StrongAttack goes only through the call after it.
        statuses.ClearTurnEndStatuses();
        statuses.ClearStatus(ActionStatus.StrongAttack);

        Assert.Equal([ActionStatus.Charge], statuses.activeStatuses.Keys);
    }

    /// <summary>
    /// Each gold mark left lying pays 20 crystals. Choosing one of the two leaves one, so 20;
    /// choosing another mark leaves both, so 40. The chosen mark is used up, 4 - 1 = 3, unless it
    /// is the eternal one.
    /// </summary>
    [Theory]
    [InlineData(NumberEffect.Gold, 20, 3)]
    [InlineData(NumberEffect.Default, 40, 3)]
    [InlineData(NumberEffect.Eternity, 40, 4)]
    public void The_gold_marks_that_were_not_chosen_pay_and_only_an_eternal_mark_stays(NumberEffect chosen, int crystals, int marksLeft)
    {
        List<MarkEntity> marks = Marks(1, 2, 3, 4);
        // Marks 1 and 2 become gold and mark 3 eternal, while mark 4 keeps its default. Spawning
        // all four puts each effect of the cases into the offer, so First finds a match.
        marks[0].numberEffect = marks[1].numberEffect = NumberEffect.Gold;
        marks[2].numberEffect = NumberEffect.Eternity;
        using TestGame game = Fights.Start(Fights.Plain with { Marks = marks });
        Current.BasicMarkMode = false;
        List<SceneObject> offer = GameGenerateManager.Instance.SpawnMistNumber(4, init: true);

        game.Await(Flow.ReceiveMistNumber(offer.Select(mark => mark.Get<MistNumber>()!).First(mark => mark.numberEffect == chosen)));
        Assert.Equal((crystals, marksLeft), (Current.CrystalCount, Current.TempCurrentRoomMarkEntities.Count));
    }

    [Fact]
    public void An_item_is_used_before_the_attack_also_with_marks_in_the_slots()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        Slot(5, 0);
        // The whetstone adds 3 to an attack power of 1, giving 4. An attack made before the item
        // took effect would deal 1, and the mark of 5 in the slot must not add to the blow.
        Assert.Equal(4, DamageOf(game, () => Flow.ReceiveItem(new Whetstone(), ColorType.Red)));
        Assert.Equal(5, Hand.Count);
    }

    /// <summary>
    /// An accuracy of 0 makes the spell miss and deal nothing. With extraTurn the enemy gets no
    /// turn, so the player keeps all 100 hit points.
    /// </summary>
    [Theory]
    [InlineData(true, 1, 15, false)]
    [InlineData(false, 1, 15, true)]
    [InlineData(true, 0, 0, false)]
    public void A_spell_strikes_with_the_attack_power_and_may_leave_the_turn_open(
        bool extraTurn, float accuracy, float damage, bool endsTurn)
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true, AttackPower = 3 });
        Player.SetAccurate(accuracy);
        ActionManager.Instance.AddStatus(ActionStatus.StrongAttack, ColorType.Red);

        float dealt = DamageOf(game, () => PlayerController.Instance.AttackEnemy(extraTurn, extraPowerMultiplier: 2.4f, ["magic"]));
        // Whether the turn ended is read from the player's health: the enemy strikes only if it
        // was given its turn.
        Assert.Equal((damage, endsTurn), (dealt, Player.healthPoints < 100));
        // The multiplier must be back at 1 and armorBreak at 0 after a miss too, or they would
        // carry over into the next attack.
        Assert.Equal((1, 0), (Player.tempAttackMultiplier, Player.armorBreak));
    }

    [Fact]
    public void An_extra_spell_that_kills_ends_the_fight()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true, AttackPower = 1000 });
        game.Await(PlayerController.Instance.AttackEnemy(extraTurn: true));
        // The win is waited for separately because it may come after the attack's own task has
        // ended. Full health then shows that the dying enemy did not strike back.
        game.Until(() => IsWon);
        Assert.Equal((100, 5), (Player.healthPoints, Current.GoldCount));
    }

    /// <summary>
    /// Left and Middle are dangerous. Standing in Left costs the full 7, 100 - 7 = 93, and standing
    /// in Right costs nothing.
    /// </summary>
    [Theory]
    [InlineData(Area.Left, true, 93)]
    [InlineData(Area.Right, false, 100)]
    public void An_attack_on_areas_hits_only_where_the_player_has_moved(Area standsIn, bool hits, float healthPoints)
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        List<bool> told = [];
        Controller.EnemyAttackAction = gotThrough =>
        {
            told.Add(gotThrough);
            return Task.CompletedTask;
        };
        Controller.SetDangeriousArea([Area.Left, Area.Middle]);
        // The walk is awaited before the attack, since the hit depends on where the player stands
        // at that time.
        game.Await(PlayerController.Instance.PlayerMoveAsync(Controller.GetPositionForArea(standsIn)));

        Task<bool> attack = Controller.AttackPlayer(7);
        game.Await(attack);
        // Await has already completed the task, so GetResult returns at once. Assert.Single also
        // demands that the callback ran exactly once, for a miss as well as for a hit.
        Assert.Equal((hits, hits, healthPoints), (attack.GetAwaiter().GetResult(), Assert.Single(told), Player.healthPoints));
    }

    /// <summary>
    /// The enemy's health is read before play is called, and again only when the player may act.
    /// Damage that lands after the play's own task is therefore included.
    /// </summary>
    private static float DamageOf(TestGame game, Func<Task> play)
    {
        float before = Enemy.BasicData.healthPoint;
        game.Await(play());
        game.Until(() => Controller.IsWaitingForPlayer);
        return before - Enemy.BasicData.healthPoint;
    }

    /// <summary>
    /// Raises the attack power by 3 and finishes synchronously, so the attack that follows can
    /// already count on it.
    /// </summary>
    private sealed class Whetstone : OperationScript
    {
        public override Task DoEffectAsync(ItemUseContext context)
        {
            Player.ModifyAttackPower(3);
            return Task.CompletedTask;
        }
    }
}
