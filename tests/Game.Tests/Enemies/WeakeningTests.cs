/*
 * Checks enemies that weaken the player, by cutting attack or accuracy or hiding marks, and a few
 * effects tied to broken armour. Enemy numbers are tested in an EnemyFight; tests that need the
 * player's own attack or a visible scene use Sparring, with the enemy set in its plan.
 */
namespace Game.Tests.Enemies;

public sealed class WeakeningTests
{
    /// <summary>
    /// 1.030301 is 1.01 cubed, one cut for each of three turns; 0.81 is 0.9 squared, two cuts
    /// within five turns.
    /// </summary>
    [Theory]
    [InlineData(810044, 3, 1 / 1.030301f)]
    [InlineData(820002, 5, 0.81f)]
    public void Blows_that_land_cut_the_multiplier_and_blocked_ones_do_not(int oid, int turns, float multiplier)
    {
        foreach (bool blocks in new[] { false, true })
        {
            using var fight = new EnemyFight(oid);
            for (int turn = 0; turn < turns; turn++)
            {
                // Index pairs each number with its slot, so 10, 11 and 20 go to slots 0, 1 and 2.
                // The other pass blocks nothing.
                foreach ((int slot, int number) in (blocks ? [10, 11, 20] : Array.Empty<int>()).Index())
                    fight.Block(number, slot);
                fight.EndTurn();
            }
            Assert.Equal(blocks ? 1 : multiplier, fight.Player.attackMultiplier, 0.0001f);
        }
    }

    [Fact]
    public void The_beaver_gnaws_with_about_half_of_its_blows()
    {
        using var fight = new EnemyFight(810004);
        fight.Player.attackPower = 100;
        fight.BlowsOfTurns(21);
        // Only a band can be checked: a loss of 4 to 16, around 10 for 21 turns.
        Assert.InRange(fight.Player.attackPower, 84, 96);
    }

    /// <summary>
    /// A tenth of the maximum, rounded to the nearest whole: 15.5 gives 16 and 15.4 gives 15.
    /// </summary>
    [Theory]
    [InlineData(155, 16)]
    [InlineData(154, 15)]
    public void The_witch_drinks_a_tenth_from_a_blow_that_lands(float health, float drunk)
    {
        using var fight = new EnemyFight(820002, stats => stats.maxHealthPoint = health);
        fight.BlowsOfTurns(3);
        Assert.Equal(100 + drunk, fight.Stats.healthPoint);
    }

    /// <summary>
    /// It takes 50 but leaves at least 1, so from 30 it takes only 29 and must return 29.
    /// </summary>
    [Theory]
    [InlineData(30, 1)]
    [InlineData(80, 30)]
    public void The_statue_gives_back_exactly_what_it_took(float attack, float left)
    {
        using var fight = new Sparring(change: plan => plan with { EnemyOid = 810063, AttackPower = attack });
        fight.Play();
        Assert.Equal((left, 0.9f), (fight.Player.attackPower, fight.Player.tempAttackMultiplier));
        // A gain in between shows that the loss is added back and the old value is not simply
        // restored.
        fight.Player.ModifyAttackPower(3);
        fight.Game.Await(BattleArena.Enemy.onDamage(Sparring.EnemyHealth));
        fight.Game.EndTurn();
        Assert.Equal(attack + 3, fight.Player.attackPower);
    }

    [Theory]
    [InlineData(810059, 0.5f, 0.5f)]
    [InlineData(810025, 0.7f, 1)]
    public void It_makes_the_player_miss(int oid, float accuracy, float afterBreak)
    {
        using var fight = new Sparring(change: plan => plan with { EnemyOid = oid });
        Assert.Equal(accuracy, fight.Player.accurate);
        BattleArena.Enemy.currentStatus = EnemyStatus.BreakArmor;
        fight.Play();
        Assert.Equal(afterBreak, fight.Player.accurate);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_crocodile_announces_the_end_of_its_bath_at_its_death_also_when_its_armour_had_broken_before(bool isBroken)
    {
        using var fight = new Sparring(change: plan => plan with { EnemyOid = 810025, HasViews = true });
        if (isBroken)
            BattleArena.Enemy.BasicData.SetCurrentArmor(0);
        // Not awaited, because the label has to be found while the death is still playing.
        BattleArena.Enemy.onDamage(Sparring.EnemyHealth).Forget();
        fight.Game.Until(() => App.Current.Scenes.FindAll<Label>().Exists(label => label.Text.Contains("水下环境解除")));
    }

    [Fact]
    public void The_broken_knight_takes_double()
    {
        using var fight = new EnemyFight(810071);
        fight.BreakArmor();
        fight.Hit(7);
        Assert.Equal(86, fight.Stats.healthPoint);
    }

    [Fact]
    public void The_chime_hides_the_marks_for_three_attacks_and_a_lost_one_does_not_count()
    {
        using var fight = new EnemyFight(810064);
        fight.BreakArmor();
        fight.Hit(1);
        // Four hidden checks for three attacks: the turn lost to the broken armour uses up none of
        // them.
        foreach (bool isVisible in new[] { false, false, false, false, true })
        {
            Assert.All(BattleArena.Hand, mark => Assert.Equal(isVisible, mark.isVisible));
            fight.EndTurn();
        }
    }
}
