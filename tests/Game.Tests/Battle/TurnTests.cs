/*
 * Plays whole turns against an enemy and checks damage, hit points, the state of the battle and
 * the reward. A turn runs from the player's attack through the enemy's turn to the next hand;
 * tests place marks with Slot, end the turn through DamageOfTurn or EndTurn, and then read the
 * player, the enemy and the hand. Tests about timing call AttackEnemy or EndTurnAsync themselves
 * and advance the game with Until or Step, so that they can act in the middle of a turn.
 */
using static Game.BattleArena;

namespace Game.Tests.Battle;

public sealed class TurnTests
{
    private static BattleController Controller => BattleController.Instance;

    [Fact]
    public void A_turn_that_is_ended_by_the_dead_settles_nothing()
    {
        using var fight = new Sparring(change: plan => plan with { BottleOid = BattleController.MarkContainerOidMerchant });
        fight.Game.Await(fight.Player.ModifyHealthPoints(-1000));
        // Read after the death, so that the comparison covers only what the ended turn might add.
        int crystals = fight.Run.CrystalCount;

        BattleArena.Battle.AttackEnemy();
        // Nothing is expected to happen, so there is no event to wait for; a fixed number of steps
        // gives a wrong settlement time to show.
        fight.Game.Step(120);

        Assert.Equal(crystals, fight.Run.CrystalCount);
    }

    [Fact]
    public void Marks_add_to_the_attack_and_block_their_slot()
    {
        using TestGame game = Fights.Start();
        int aimedAt = WeaponManager.Instance.GetDamageAttackingSlotIndices().Single();
        // Read before a mark lies in the slot: the mark of 1 placed next lowers this blow by 1,
        // which the expected hit points count on.
        int blow = WeaponManager.Instance.GetPredictedSlotDamage(aimedAt);
        Slot(1, aimedAt);
        Slot(5, (aimedAt + 1) % 3);
        Player.SetTempAttackMultiplier(1.5f);

        // The attack power of 1 plus the marks 1 and 5 makes 7; times 1.5 that is 10.5, dealt as
        // 11.
        Assert.Equal(11, game.DamageOfTurn());
        Assert.Equal((100 - (blow - 1), 1, 5), (Player.healthPoints, Player.tempAttackMultiplier, Hand.Count));
    }

    [Fact]
    public void A_miss_deals_nothing_and_the_turn_goes_on()
    {
        using TestGame game = Fights.Start();
        Player.SetAccurate(0);
        Assert.Equal(0, game.DamageOfTurn());
        Assert.True(Player.healthPoints < 100);
    }

    [Fact]
    public void A_charge_costs_one_attack_and_raises_the_next_only()
    {
        using TestGame game = Fights.Start();
        ActionManager.Instance.AddStatus(ActionStatus.Charge, ColorType.Red);
        ActionManager.Instance.AddStatus(ActionStatus.StrongAttack, ColorType.Red, stacks: 2);
        // The elements are evaluated from left to right, so these are three successive turns: the
        // charge costs the first attack, raises the second to 8, and the third is back at the
        // plain 1.
        Assert.Equal([0, 8, 1], new[] { game.DamageOfTurn(), game.DamageOfTurn(), game.DamageOfTurn() });
        Assert.Equal(0, Player.armorBreak);
    }

    /// <summary>
    /// Each row plays a mark of 4 with attack power 1, so a plain hit is 5. Electro adds 4 to the
    /// attack power before the hit, giving 5 + 4 = 9. Burn costs 10 hit points and multiplies by
    /// 1.5, so 7.5 becomes 8. Heal restores 4, Blackened adds 20 attack power for 21 + 4 = 25, and
    /// Boom triples 5 to 15.
    /// </summary>
    [Theory]
    [InlineData(NumberType.Electro, 9, 5, 50)]
    [InlineData(NumberType.Burn, 8, 1, 40)]
    [InlineData(NumberType.Heal, 5, 1, 54)]
    [InlineData(NumberType.Blackened, 25, 21, 50)]
    [InlineData(NumberType.Boom, 15, 1, 50)]
    public void A_number_type_acts_when_its_slot_is_resolved(NumberType type, float damage, float attackPower, float healthPoints)
    {
        using TestGame game = Fights.Start(Fights.Plain with { Marks = [new MarkEntity { uid = 1, markNumber = 4, numberType = [type] }] });
        Player.healthPoints = 50;
        // Takes away the enemy's blows, so that a change from 50 hit points comes from the number
        // type alone.
        WeaponManager.Instance.ClearAllSlotAttacks();
        Slot(4, 0);
        // The damage must stand first in the tuple: reading it plays the turn, and the two values
        // after it are read from the result.
        Assert.Equal((damage, attackPower, healthPoints), (game.DamageOfTurn(), Player.attackPower, Player.healthPoints));
    }

    /// <summary>
    /// A burn that would cost more than the player has stops at 1, and the multiplier of 1.5 is
    /// granted even when nothing was left to pay.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(1)]
    public void A_burning_mark_never_takes_the_last_hit_point(float before)
    {
        using TestGame game = Fights.Start();
        Player.healthPoints = before;
        game.Await(GameManager.Instance.HandleBurn(Hand[0]));
        Assert.Equal((1, 1.5f), (Player.healthPoints, Player.tempAttackMultiplier));
    }

    [Fact]
    public void Ending_the_turn_counts_once_and_also_just_before_the_enemy_is_done()
    {
        using TestGame game = Fights.Start();
        int attacks = 0;
        PlayerController.Instance.OnSoulReleaseActions.RegisterTrigger(_ => Task.FromResult(attacks++));
        // The second call comes before the first has been worked off, and the third during the
        // enemy's turn. Neither may count or be saved up, or the counter would be above 1 when the
        // new hand lies ready.
        Controller.AttackEnemy();
        Controller.AttackEnemy();
        game.Until(() => Controller.GetCurrentState() == BattleState.EnemyTurn);
        Controller.AttackEnemy();
        game.Until(() => Controller.GetCurrentState() == BattleState.EnemyPrepareTurn && Hand.Count == 5);
        Assert.Equal((1, false), (attacks, Controller.IsWaitingForPlayer));

        game.EndTurn();
        Assert.Equal(2, attacks);
    }

    [Fact]
    public void An_enemy_emptied_without_a_hit_does_not_act_again()
    {
        using TestGame game = Fights.Start();
        // Charging keeps the player from attacking, so the enemy is emptied by the direct change
        // and not by a hit. Untouched hit points show that it did not strike back.
        Player.ModifyIsCharging(true);
        Enemy.BasicData.ModifyHealthPoints(-1000);
        game.EndTurn();
        Assert.Equal((true, 100), (IsWon, Player.healthPoints));
    }

    [Fact]
    public void No_hand_is_dealt_to_a_dead_player()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HealthPoints = 1 });
        int hands = 0;
        GameGenerateManager.Instance.OnGenerateMarkActions.RegisterTrigger(_ => Task.FromResult(hands++));
        game.EndTurn();
        // Keeps the game running after the death, so that a hand dealt late would still be
        // counted.
        game.Step(300);
        Assert.Equal((true, 0, BattleState.EnemyTurn), (IsLost, hands, Controller.GetCurrentState()));
    }

    [Theory]
    [InlineData(NumberType.Heal, false)]
    [InlineData(NumberType.Normal, true)]
    public void A_death_by_missing_energy_waits_for_the_attack_which_may_heal(NumberType type, bool dies)
    {
        // With no energy left, placing the mark is paid with hit points, more than the 5 there
        // are. Death is decided only with the attack: a healing 9 saves the player, who then deals
        // 1 + 9 = 10, while a normal 9 leads to defeat and no damage.
        List<MarkEntity> marks = [new() { uid = 1, markNumber = 9, numberType = NumberTypeSemantics.Normalize([type]) }];
        using TestGame game = Fights.Start(Fights.Plain with { Marks = marks, HealthPoints = 5, Energy = 0 });
        WeaponManager.Instance.ClearAllSlotAttacks();
        Slot(9, 0);
        Assert.Equal((dies ? 0 : 10, dies), (game.DamageOfTurn(), IsLost));
    }

    [Fact]
    public void The_battle_waits_for_resolutions_also_for_late_and_failing_ones()
    {
        using TestGame game = Fights.Start();
        game.ExpectsErrors = true;
        TaskCompletionSource first = new(), late = new();
        Controller.RegisterCombatResolution(first.Task);
        Task turn = EndTurnAsync();
        game.Step(10);
        // Registered while the turn is already waiting for the first task, so a wait on a list
        // copied at the start would miss it.
        Controller.RegisterCombatResolution(late.Task);
        first.SetException(new InvalidOperationException());
        // The first task has failed by now, but the late one is open, so even many steps must not
        // leave the attack turn.
        game.Step(600);
        Assert.Equal(BattleState.PlayerAttackTurn, Controller.GetCurrentState());

        late.SetResult();
        game.Await(turn);
        Assert.StartsWith("[BattleController] Combat resolution failed", Assert.Single(game.Errors));
    }

    [Fact]
    public void Failing_hooks_and_scripts_cost_neither_the_attack_nor_the_hand_nor_the_pay()
    {
        using TestGame game = Fights.Start();
        game.ExpectsErrors = true;
        PlayerController.Instance.OnSoulReleaseActions.RegisterTrigger(Fights.Fail);
        GameManager.Instance.OnKillEnemyActions.RegisterTrigger(Fights.Fail);
        // Kept in a local, since the same object is asked after its death whether it has been
        // destroyed.
        NormalEnemyController enemy = Enemy;
        enemy.PrepareAction = enemy.AntiSelectAction = enemy.CleanOnDeathAction = () => Fights.Fail(0);
        Player.ModifyTempAttackMultiplier(1);
        // The failing preparation and hooks change nothing: attack power 1 times a multiplier of 1
        // + 1 deals 2, the multiplier returns to 1 and five marks are dealt.
        Assert.Equal((2, 1, 5), (game.DamageOfTurn(), Player.tempAttackMultiplier, Hand.Count));

        enemy.BasicData.dropCrystalCount = 7;
        enemy.BasicData.dropGoldCount = 3;
        Player.attackPower = 1000;
        game.EndTurn();
        const int crystals = 7 + EnemyExtraDropService.YellowBonusCrystalAmount;
        Assert.Equal((true, crystals, 3), (enemy == null, GamePlayInfo.Current.CrystalCount, GamePlayInfo.Current.GoldCount));
    }

    [Fact]
    public void An_unchained_enemy_grows_by_each_stack_once()
    {
        using TestGame game = Fights.Start();
        NormalEnemyStatus data = Enemy.BasicData;
        data.attackPower = 10;
        data.chainReleaseAttackIncrement = 2.5f;
        // Three stacks with one already applied leave two, worth 2 * 2.5 = 5. While the chain
        // holds, nothing is added; once chainCount is 0 the attack goes from 10 to 15, and the
        // repeated call finds no stack left.
        data.fatigueCount = 3;
        data.appliedFatigueAttackStacks = 1;
        Controller.calFatigueDamage();
        Assert.Equal(10, data.attackPower);

        data.chainCount = 0;
        Controller.calFatigueDamage();
        Controller.calFatigueDamage();
        Assert.Equal(15, data.attackPower);
    }

    [Fact]
    public void An_unknown_enemy_gives_way_to_another_of_the_land()
    {
        // The flag is set before the fight starts, because the unknown id is met during the start
        // itself.
        using var game = new TestGame { ExpectsErrors = true };
        game.Await(StartAsync(Fights.Plain with { EnemyOid = 1, Room = 9, Enforcement = EnforcementLevel.Enforced }));
        Assert.Equal((EnemyLocation.Lava, EnforcementLevel.Enforced), (Enemy.BasicData.location, Enemy.BasicData.initialEnforcementLevel));
    }
}
