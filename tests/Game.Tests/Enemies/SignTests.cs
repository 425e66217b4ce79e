/*
 * Checks that the damage and status signs shown before a turn ends agree with what the turn then
 * does. Most tests set up a special case, such as broken armour, a blackened mark or a worm about
 * to appear, read the forecast and then compare it with the health lost, which EndTurn returns.
 * The forecast has to be read first, because ending the turn replaces it. Bare prepares an enemy
 * whose armour breaks at the next fitting blow.
 */
namespace Game.Tests.Enemies;

/// <summary>What an enemy's signs say when the turn is ended is what happens.</summary>
public sealed class SignTests
{
    [Fact]
    public void The_spider_mother_does_not_outlive_her_last_spider_to_strike()
    {
        using var fight = new EnemyFight(820019, stats => stats.healthPoint = 20);
        // The player's attack is set to exactly the last spider's health, so this blow kills it.
        // The mother has to fall with it, before she can cost any health.
        fight.Player.attackPower = fight.Unit.ChildEnemys.Single().healthPoints;
        fight.Player.accurate = 1;
        Assert.Equal((0, true), (fight.EndTurn(), BattleArena.IsWon));
    }

    [Fact]
    public void The_brazier_foretells_each_burn_also_when_it_grows()
    {
        using var fight = new EnemyFight(810020, stats => (stats.canBreakChain, stats.chainReleaseAttackIncrement) = (true, 8));
        // Arguments are evaluated from left to right, so the announced damage is read before the
        // turn ends and changes it.
        for (int turn = 0; turn < 6; turn++)
            Assert.Equal(fight.Unit.CurrentDamage, fight.EndTurn());
        Assert.Equal(10, fight.Unit.CurrentDamage);
    }

    /// <summary>
    /// Without lava the worm called by the player's blow adds 10 to each of three strikes, 3 * 20 =
    /// 60. After four lavas the worm dies at once and the loss stays at 3 * 10 = 30.
    /// </summary>
    [Theory]
    [InlineData(0, 60)]
    [InlineData(4, 30)]
    public void The_worm_king_counts_the_worm_that_the_blow_will_call_unless_it_bursts_at_once(int lavas, float loss)
    {
        using var fight = new EnemyFight(830003);
        for (int use = 0; use < lavas; use++)
            fight.Game.Await(fight.Unit.SpecialAction(BossEnemy830003.ColdLavaItemName));
        fight.Player.accurate = 1;
        // The slots still show 10, because the worm does not exist yet; only the announced total
        // already includes it.
        Assert.Equal(("10 10 10", loss), (fight.Blows, fight.Announced));
        GameManager.Instance.AttackEnemy();
        // The total is checked again once the enemy's turn begins, when the worm has been dealt
        // with, and the real loss after that.
        fight.Game.Until(() => BattleArena.Battle.GetCurrentState() == BattleState.EnemyTurn);
        Assert.Equal(loss, fight.Announced);
        fight.Game.Until(() => BattleArena.Battle.IsWaitingForPlayer);
        Assert.Equal(EnemyFight.PlayerHealth - loss, fight.Player.healthPoints);
    }

    [Fact]
    public void What_the_monk_offers_outlasts_his_armour()
    {
        using var fight = new GuardianFight(830005);
        Bare(fight.Stats);
        // The overloaded R10 counts 20 and breaks the armour, yet the fourfold gift still covers
        // the whole attack: 4 * 23 = 92.
        Assert.Equal(4 * (1 + 20 + 1 + 1), fight.Play("R10! Y1 B1"));
    }

    [Fact]
    public void What_the_tortoise_dares_outlasts_its_armour()
    {
        using var fight = new EnemyFight(820016);
        // Turns pass until the dared slot is not slot 0, which leaves slot 0 free for the mark
        // that breaks the armour before the dared slot is reached.
        while (fight.DebuffedSlots.Single() == 0)
            fight.EndTurn();
        Bare(fight.Stats);
        fight.Player.attackPower = 10;
        fight.Block(6, 0, selfDestructs: true);
        fight.Block(11, fight.DebuffedSlots.Single());
        // The self-destructing 6 counts 12, and the 11 beats the attack of 10, so the sum of 33 is
        // doubled to 66 even though the armour is gone.
        Assert.Equal(2 * (10 + 12 + 11), fight.Attack());
        Assert.Equal(EnemyFight.PlayerHealth, fight.Player.healthPoints);
    }

    [Theory]
    [InlineData("R6:Boom", false, 2)]
    [InlineData("R6:Blackened", true, 1)]
    [InlineData("R6", true, 2)]
    public void The_liar_foretells_whether_he_will_be_lied_to(string mark, bool selfDestructs, int times)
    {
        using var fight = new EnemyFight(820009, stats => stats.enemyColor = ColorType.Red, mark);
        fight.Stats.SetArmor(3);
        // The mark goes beside the attacked slot, so it blocks nothing and the loss depends only
        // on whether the blow of 10 is doubled.
        fight.Block(6, (fight.FirstAttackedSlot + 1) % 3, selfDestructs);
        Assert.Equal((10 * times, 10 * times), (fight.Announced, fight.EndTurn()));
    }

    [Theory]
    [InlineData(820005, EnemyStatusType.Hide, "玩家下次攻击<color=#E7B252>伤害减半</color>", "下次攻击将攻击<color=#E7B252>1</color>个区域")]
    [InlineData(820003, EnemyStatusType.Drunk, "×0.90", "×1.00")]
    public void A_lost_turn_takes_the_weakness_back_that_the_last_one_announced(int oid, EnemyStatusType sign, string weak, string free)
    {
        using var fight = new EnemyFight(oid);
        fight.EndTurn();
        Assert.Contains(weak, fight.Unit.CurrentStatusDict[sign].content);
        fight.BreakArmor();
        fight.Hit(1);
        // The first pass checks the sign right after the break and the second after one more turn,
        // so the weakness must neither linger nor return.
        foreach (bool isOver in new[] { false, true })
        {
            if (isOver)
                fight.EndTurn();
            Assert.Contains(free, fight.Unit.CurrentStatusDict[sign].content);
        }
    }

    [Theory]
    [InlineData(810014, EnemyStatusType.SelfBoomEnd)]
    [InlineData(810039, EnemyStatusType.SelfBoomEnd)]
    [InlineData(820002, EnemyStatusType.ChargeUp)]
    [InlineData(820021, EnemyStatusType.ChargeUp)]
    public void A_broken_armour_takes_the_warning_back_of_what_will_not_come(int oid, EnemyStatusType warning)
    {
        using var fight = new EnemyFight(oid);
        fight.Hit(60);
        // Waits for the warning with no turn limit, so the enemies listed above must all come to
        // show it.
        while (!fight.Unit.CurrentStatusDict.ContainsKey(warning))
            fight.EndTurn();
        fight.BreakArmor();
        fight.Hit(1);
        Assert.DoesNotContain(warning, fight.Unit.CurrentStatusDict.Keys);
    }

    [Fact]
    public void The_blow_that_breaks_the_crocodiles_armour_hits()
    {
        using var fight = new EnemyFight(810025);
        fight.BreakArmor();
        Assert.Equal(1, fight.Player.accurate);
    }

    [Fact]
    public void An_enemy_without_armour_cannot_be_broken()
    {
        using var fight = new EnemyFight(810012, marks: "N6");
        fight.Block(6, (fight.FirstAttackedSlot + 1) % 3, selfDestructs: true);
        // The full 10 arrives, so the self-destructing mark did not cost this enemy its turn.
        Assert.Equal(10, fight.EndTurn());
    }

    [Theory]
    [InlineData(810004)]
    [InlineData(810015)]
    [InlineData(810017)]
    [InlineData(810044)]
    [InlineData(820002)]
    public void A_blow_that_costs_no_health_is_no_hit(int oid)
    {
        using var fight = new EnemyFight(oid);
        GamePlayInfo.Current.CrystalCount = 100;
        fight.Player.attackPower = 50;
        // The callback turns health changes into 0, so blows still land but cost nothing.
        // Crystals, attack and multiplier must then keep their starting values through eight
        // turns.
        fight.Player.HealthChangeCallbacks.Add(_ => Task.FromResult(0));
        fight.BlowsOfTurns(8);
        Assert.Equal((100, 50, 1), (GamePlayInfo.Current.CrystalCount, fight.Player.attackPower, fight.Player.attackMultiplier));
    }

    /// <summary>
    /// The first two rows differ in how a blackened 4 joins the 3 before it: added in the same
    /// colour, multiplied in another. In the last row the plain 4 is lost to the enemy's effect on
    /// that slot, so only the 3 counts.
    /// </summary>
    [Theory]
    [InlineData(810001, "R3 R4:Blackened", "+4", 3 + 4 + 20)]
    [InlineData(810001, "R3:Blackened Y4:Blackened", "×4", 3 * 4 + 40)]
    [InlineData(810068, "R3 Y4:Blackened", "+4", 3 + 4 + 20)]
    [InlineData(810068, "R3 Y4", "+0", 3)]
    public void A_slot_foretells_what_a_blackened_mark_will_do(int oid, string marks, string sign, float added)
    {
        const int SameColors = 910014;
        using var fight = new Sparring(marks, plan => plan with { EnemyOid = oid, Recipes = [SameColors] });
        // The suffix belongs to the hand's set-up and is stripped here, because Slot is given only
        // colour and number.
        fight.Slot(marks.Replace(":Blackened", ""));
        Assert.Equal(sign, WeaponCalculator.Foretell(WeaponManager.Instance.GetSlotUIController(1)!));
        Assert.Equal(10 + added, fight.Play());
    }

    /// <summary>The next overloaded red mark breaks it.</summary>
    private static void Bare(NormalEnemyStatus stats)
    {
        stats.SetEnemyColor(ColorType.Red);
        stats.SetArmor(1);
    }
}
